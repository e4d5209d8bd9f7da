/*
 * Connects the engine's callbacks with the game. onStart sets the device type and the screen,
 * onTick counts ticks and drives the updates, and onGui passes on input and paints. The safe area
 * ties these together: checkSetSafeArea measures it, checkInput subtracts its origin from the
 * pointer, and paint clips to it. isRun separates the time before the game's objects exist from
 * the time after, and onGui does nothing until it is set.
 */
#include "game/Main.h"

#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Input.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/Video.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "net/Net.h"
#include "net/Session_ME.h"
#include "platform/iPhoneSettings.h"
#include "platform/ipKeyboard.h"
#include "platform/Key.h"
#include "platform/MotherCanvas.h"
#include "platform/mSound.h"
#include "platform/MyKeyMap.h"
#include "platform/ScaleGUI.h"
#include "platform/SMS.h"
#include "ui/GameCanvas.h"
#include "ui/TField.h"

using engine::App;
using engine::Device;
using engine::Event;
using engine::Input;

// An area equal to the default one means no cropping, so the device's own size is used. A cropped
// size loses its fraction.
int Main::scWidth() { return safeArea == engine::Area() ? Device::width : int(safeArea.width); }
int Main::scHeight() { return safeArea == engine::Area() ? Device::height : int(safeArea.height); }

bool Main::IsSafeToUseGUI() { return engine::MainThread::isCurrent(); }

void Main::AddJob(engine::Job job) { App::addJob(std::move(job)); }

// False for the four models listed; any other value, including an unknown one, counts as compact.
bool Main::detectCompactDevice() {
    switch (iPhoneSettings::generation) {
        case iPhoneGeneration::iPhone:
        case iPhoneGeneration::iPhone3G:
        case iPhoneGeneration::iPodTouch1Gen:
        case iPhoneGeneration::iPodTouch2Gen:
            return false;
        default:
            return true;
    }
}

bool Main::checkCanSendSMS() {
    const int generation = int(iPhoneSettings::generation);
    // Compares the numeric values of the enum, so inserting or reordering generations changes the
    // answer: 9 gives false, 10 gives true.
    return generation == 3 || generation == 8 || generation > 9;
}

std::string Main::GetMacAddress() { return Device::hardwareAddress(); }

void Main::HandleLog(const std::string& logString, const std::string& stackTrace, const std::string& type) {
    // Other types, such as plain messages and warnings, are not written.
    if (type != "Error" && type != "Exception") return;
    const time_t now = engine::Clock::date() / 1000;
    char date[32];
    std::strftime(date, sizeof date, "%Y-%m-%d %H:%M:%S", std::localtime(&now));
    guarded("crash log", [&] {
        // The whole log is read, extended and written back, so each entry costs more as the file
        // grows. If there is nothing to read, the log starts empty.
        auto log = engine::Files::read("crash_log.txt").value_or(Bytes());
        const std::string entry = "[" + std::string(date) + "] " + type + "\n" + logString + "\n" + stackTrace + "\n\n";
        log.insert(log.end(), entry.begin(), entry.end());
        engine::Files::write("crash_log.txt", log);
    });
}

// -- Start-up --------------------------------------------------------------------------------------------------------

void Main::onStart() {
    // Set first, since the static exit() reaches onQuit through it.
    main = self(this);
    safeArea = {};
    switch (Device::platform) {
        case Device::Keypad:
            GameMidlet::DEVICE = GameMidlet::JAVA;
            break;
        case Device::Android:
            GameMidlet::DEVICE = GameMidlet::ANDROID;
            break;
        case Device::Ios:
            GameMidlet::DEVICE = GameMidlet::IOS;
            break;
        case Device::WindowsPhone:
            GameMidlet::DEVICE = GameMidlet::WP;
            break;
        case Device::Pc:
            GameMidlet::DEVICE = GameMidlet::PC;
            break;
    }
    GameMidlet::isPC = GameMidlet::DEVICE == GameMidlet::PC;
    if (GameMidlet::isPC) {
        GameCanvas::readGraphicsPC();
        if (GameCanvas::lv != 0)
            App::setResolution(1024, 550);
        else
            App::setResolution(600, 355);
    } else {
        App::forceLandscape();
        // The game is not running yet, so this stores the area without rescaling; setsizeChange
        // does the scaling later.
        guarded("safe area", [&] { checkSetSafeArea(); });
    }
}

// Starts the game on the tenth tick, when the device has settled on the size of its screen.
void Main::setsizeChange() {
    // onTick calls this on each tick from the tenth on, and the flag lets the rest happen once.
    if (isRun) return;
    isRun = true;
    isCompactDevice = detectCompactDevice();
    ScaleGUI::initScaleGUI();
    g = make<mGraphics>();
    midlet = make<GameMidlet>();
    Key::mapKeyPC();
    g->CreateLineMaterial();
}

// -- Tick ------------------------------------------------------------------------------------------------------------

void Main::onTick() {
    // Comes before the count test, so work requested by other threads is also done during the
    // first nine ticks.
    engine::MainThread::runRequestedWork();
    if (++count <= 9) return;
    setsizeChange();
    updateCount++;
    ipKeyboard::update();
    GameMidlet::gameCanvas->update();
    SMS::update();
    Net::update();
    GameCanvas::checkDisconnect();
    // Last, so that nothing else in this tick runs after a restart.
    GameMidlet::updateRestart();
}

// -- GUI events ------------------------------------------------------------------------------------------------------

void Main::onGui(const Event& event) {
    if (count < 10 || !isRun) return;
    // Input and received messages are handled before painting, so a repaint already shows their
    // effect.
    guarded("input", [&] { checkInput(); });
    Session_ME::gI()->update();
    if (event.kind == Event::Repaint) paint();
}

// Turns the engine's pointer and key state into calls on the canvas. It runs for each GUI event,
// so the same press can be seen several times.
void Main::checkInput() {
    const auto& canvas = GameMidlet::gameCanvas;
    const float zoom = float(mGraphics::zoomLevel);
    const int x = int((Input::x - safeArea.x) / zoom);
    // The input's y counts from the bottom and the game's from the top. With a height of 720, no
    // offset and zoom 2, a y of 700 becomes (720 - 700) / 2 = 10.
    const int y = int((float(scHeight()) - (Input::y - safeArea.y)) / zoom) + mGraphics::addYWhenOpenKeyBoard;
    // valueKey lets one press through until its release, and a release without a press before it
    // is ignored.
    if (Input::pressed && valueKey == 0) {
        valueKey = 1;
        canvas->onPointerPressed(x, y);
    }
    if (Input::held) canvas->onPointerDragged(x, y);
    if (Input::released && valueKey == 1) {
        valueKey = 0;
        canvas->onPointerReleased(x, y);
    }

    int code = MyKeyMap::map(Input::event.key);
    // The pointer is already dealt with, so an event without a mapped key can end here.
    if (code == 0) return;
    if (Input::event.kind == Event::KeyPressed) {
        if (Input::shift && code == '-') code = '_';
        if (Input::shift && code == '2') code = '@';
        // Most keyboards have * and # on these two keys.
        if (Input::shift && code == '8' && GameMidlet::DEVICE == GameMidlet::JAVA) code = '*';
        if (Input::shift && code == '3' && GameMidlet::DEVICE == GameMidlet::JAVA) code = '#';
        canvas->keyPressed(code);
    } else if (Input::event.kind == Event::KeyReleased) {
        canvas->keyReleased(code);
    }
}

void Main::paint() {
    checkSetSafeArea();
    const bool isCropped = safeArea != engine::Area();
    if (isCropped)
        engine::video::beginClip({int(safeArea.x), int(safeArea.y), int(safeArea.width), int(safeArea.height)});
    // Taken after the safe area's clip is opened. closeClips then removes whatever clips the
    // game's painting left open, but keeps that one.
    const int depth = engine::video::clipDepth();
    guarded("paint", [&] { GameMidlet::gameCanvas->paint(*g); });
    engine::video::closeClips(depth);
    paintCount++;
    g->reset();
    if (!isCropped) return;
    // Must come before the strips are filled, as they lie outside this clip.
    engine::video::endClip();
    // The strips beside the safe area are black.
    const int right = int(safeArea.x + safeArea.width);
    // The side that is not cropped gets a strip of width 0.
    engine::video::fill({0, 0, int(safeArea.x), Device::height}, 0xFF000000);
    engine::video::fill({right, 0, Device::width - right, Device::height}, 0xFF000000);
}

// Measures the safe area, once a second. Only the side with the cut-out is cropped; the game keeps the full height.
void Main::checkSetSafeArea() {
    const int64_t now = engine::Clock::now();
    if (now - timeCheckSafe < 1000) return;
    timeCheckSafe = now;
    App::forceLandscape();
    const auto& safe = Device::safeArea;
    const float width = float(Device::width), height = float(Device::height);
    // Stays at the default, the whole screen, unless one of the two cases below applies. With a
    // width of 2400 and safe.x 90 in LandscapeLeft, the area starts at 90 and is 2310 wide.
    engine::Area area;
    if (Device::orientation == Device::LandscapeLeft && safe.x > 0)
        area = {safe.x, 0, width - safe.x, height};
    else if (Device::orientation == Device::LandscapeRight && safe.width < width)
        area = {0, 0, safe.x + safe.width, height};
    // Rescaling and reloading below are needed only when the area has really changed.
    if (area == safeArea) return;
    safeArea = area;
    if (!isRun) return;
    ScaleGUI::initScaleGUI();
    MotherCanvas::instance->checkZoomLevel();
    // The game's interface may not have been created yet.
    if (GameScreen::interfaceGame) GameScreen::interfaceGame->load_Image_Pointer();
}

// -- Pause and end ---------------------------------------------------------------------------------------------------

void Main::closeKeyBoard() { TField::dropKeyboard(); }

// The keyboard is closed on pausing and on resuming alike.
void Main::onPause(bool paused) { closeKeyBoard(); }

void Main::exit() {
    App::quit();
    if (GameMidlet::isPC && main) main->onQuit();
}

void Main::onQuit() {
    engine::log("APP QUIT");
    Session_ME::gI()->close();
    if (GameMidlet::isPC) App::quit();
}

// Stops the session, the canvas and the sound before the program's span is ended.
void Main::onEnd() {
    Session_ME::gI()->stop();
    GameCanvas::stop();
    mSound::close();
    spans::end(spans::Program);
}
