#include "engine/App.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cstring>
#include <exception>
#include <list>
#include <map>
#include <utility>

#include "engine/Audio.h"
#include "engine/Device.h"
#include "engine/InputLine.h"
#include "engine/Leaving.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/Video.h"

namespace engine {

namespace {

Program* program = nullptr;
std::string windowTitle;
bool windowOpen = false;
bool quitting = false;

struct RunningJob {
    Job steps;
    size_t next = 0;
    // Seconds since the previous step or, before the first, since the job's start.
    double waited = 0;
};
std::list<RunningJob> jobs;

// Runs `work`, and logs an error that it throws. Then destroys the objects whose last handle has gone.
template <class F>
void runGuarded(const char* name, F&& work) {
    try {
        work();
    } catch (const std::exception& e) {
        logUnlessRepeated(std::string(name) + ": " + e.what());
    }
    Leaving::destroyAll();
}

void runJobs() {
    constexpr double roundingError = 1e-9;
    // A step may add jobs. These begin with the next tick.
    const auto jobCount = jobs.size();
    auto job = jobs.begin();
    for (size_t i = 0; i < jobCount; i++) {
        while (job->next < job->steps.size() && job->waited >= job->steps[job->next].wait - roundingError) {
            job->waited -= job->steps[job->next].wait;
            runGuarded("job", job->steps[job->next++].work);
        }
        job->waited += 1.0 / App::ticksPerSecond;
        job = job->next < job->steps.size() ? std::next(job) : jobs.erase(job);
    }
}

// Returns the KeyCode of a key; 0 when the game does not use that key.
int codeOf(const SDL_Keysym& key) {
    if (key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z) {
        // With Greek or Russian letters a key counts as the Latin one that it has on a US keyboard.
        const SDL_Keycode latin = 'a' + key.scancode - SDL_SCANCODE_A;
        if (key.sym >= 128 || SDL_GetScancodeFromKey(latin) == SDL_SCANCODE_UNKNOWN) return latin;
    }
    switch (key.sym) {
        case SDLK_UP:
            return KeyUp;
        case SDLK_DOWN:
            return KeyDown;
        case SDLK_LEFT:
            return KeyLeft;
        case SDLK_RIGHT:
            return KeyRight;
        case SDLK_HOME:
            return KeyHome;
        case SDLK_END:
            return KeyEnd;
        case SDLK_F1:
            return KeyF1;
        case SDLK_F2:
            return KeyF2;
        case SDLK_F3:
            return KeyF3;
        // A phone's back button.
        case SDLK_AC_BACK:
            return KeyEscape;
        // The Enter of the number pad only serves to end an input.
        case SDLK_KP_ENTER:
            return InputLine::keyboard() ? int(KeyReturn) : 0;
        default:
            return key.sym < 128 ? int(key.sym) : 0;
    }
}

// Passes on an event of the mouse or a finger. (x, y) is its place in the window. The game gets its place in the
// picture that it draws, which may be shown smaller or larger.
void passOnPointer(Event::Kind kind, Uint32 windowId, int x, int y) {
    int w = 0, h = 0;
    if (SDL_Window* const window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSize(window, &w, &h);
    const Box place = video::framePlaceIn(w, h);
    if (place.empty()) return;
    // No touch begins on the black margins, but a drag may end there.
    if (kind == Event::PointerDown && intersect(place, {x, y, 1, 1}).empty()) return;
    App::pointer(kind, (x - place.x) * Device::width / place.w, (y - place.y) * Device::height / place.h);
}

// The keys that went down since the last tick, and whether they are up again. The game asks in its ticks which keys are
// held. So that it does not miss a quick press, it is told of the release of these keys only after the next tick.
std::map<int, bool> freshKeys;

void passOnKey(int code, bool down, bool shift) {
    if (down || freshKeys.contains(code)) freshKeys[code] = !down;
    const bool isReleaseDelayed = !down && freshKeys.contains(code);
    if (!isReleaseDelayed) App::key(code, down, shift);
}

// The codes with which the held keys went down. A key goes up with the same code, even if the player has changed the
// keyboard's layout or closed the text field in between.
std::map<SDL_Scancode, int> heldKeys;

void releaseFreshKeys() {
    for (const auto& [code, isUp] : std::exchange(freshKeys, {}))
        if (isUp) App::key(code, false);
}

void passOnText(const SDL_Event& e) {
    std::string text = e.edit.text;
    // SDL cuts a long word into several events, of which all but the last are full.
    SDL_Event next = e;
    while (std::strlen(next.edit.text) + 4 >= sizeof(next.edit.text) &&
           SDL_PeepEvents(&next, 1, SDL_PEEKEVENT, SDL_TEXTEDITING, SDL_TEXTINPUT) > 0 && next.type == e.type &&
           (e.type == SDL_TEXTINPUT || next.edit.start > 0)) {
        SDL_PeepEvents(&next, 1, SDL_GETEVENT, e.type, e.type);
        text += next.edit.text;
    }
    if (e.type == SDL_TEXTINPUT)
        App::type(text);
    else
        InputLine::compose(text);
}

// When a key ends a word of an input method, the method sends the word only after the key. This fetches the word, so
// that the key finds it in the text. On a busy machine several words may wait. What is typed without an input method
// stays behind the key.
void fetchEndedWords() {
    SDL_Event e[2]{};
    const auto take = [&](int count, SDL_eventaction how) {
        return SDL_PeepEvents(e, count, how, SDL_TEXTEDITING, SDL_TEXTINPUT);
    };
    const auto word = Keyboard::composing();
    bool isWord = !word.empty();
    // A digit of the number pad also ends a word, and is sent before it.
    if (isWord && take(2, SDL_PEEKEVENT) == 2 && e[0].type == SDL_TEXTINPUT && e[1].type == SDL_TEXTINPUT &&
        word == e[1].text.text) {
        take(2, SDL_GETEVENT);
        passOnText(e[1]);
        return passOnText(e[0]);
    }
    while (SDL_HasEvent(SDL_TEXTINPUT) && take(1, SDL_PEEKEVENT) == 1 && (isWord || e->type == SDL_TEXTEDITING)) {
        take(1, SDL_GETEVENT);
        passOnText(*e);
        isWord = e->type == SDL_TEXTEDITING && *e->edit.text;
    }
}

void handle(const SDL_Event& e) {
    switch (e.type) {
        case SDL_QUIT:
        case SDL_APP_TERMINATING:
            quitting = true;
            break;
        case SDL_APP_WILLENTERBACKGROUND:
            runGuarded("pause", [] { program->onPause(true); });
            break;
        case SDL_APP_DIDENTERFOREGROUND:
            runGuarded("resume", [] { program->onPause(false); });
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (e.button.button == SDL_BUTTON_LEFT)
                passOnPointer(e.type == SDL_MOUSEBUTTONDOWN ? Event::PointerDown : Event::PointerUp, e.button.windowID,
                              e.button.x, e.button.y);
            break;
        case SDL_MOUSEMOTION:
            passOnPointer(Event::PointerMove, e.motion.windowID, e.motion.x, e.motion.y);
            break;
        case SDL_KEYDOWN:
        case SDL_KEYUP: {
            const bool down = e.type == SDL_KEYDOWN;
            const auto keyboard = InputLine::keyboard();  // empty unless the player is typing
            if (down && keyboard) fetchEndedWords();
            const auto& key = e.key.keysym;
            int code = codeOf(key);
            if (down && keyboard && key.mod & (KMOD_CTRL | KMOD_GUI)) {
                if (code == 'v') InputLine::paste();
                if (code == 'c') InputLine::copy();
                // A Greek or Russian letter is sent even with Ctrl, right behind its key.
                SDL_Event next{};
                if (SDL_PeepEvents(&next, 1, SDL_PEEKEVENT, SDL_FIRSTEVENT, SDL_LASTEVENT) > 0 &&
                    next.type == SDL_TEXTINPUT)
                    SDL_PeepEvents(&next, 1, SDL_GETEVENT, SDL_TEXTINPUT, SDL_TEXTINPUT);
            } else if (!e.key.repeat || keyboard) {  // a held key repeats itself only while the player is typing
                if (down)
                    heldKeys[key.scancode] = code;
                else if (const auto held = heldKeys.extract(key.scancode))
                    code = held.mapped();
                passOnKey(code, down, (key.mod & KMOD_SHIFT) != 0);
            }
            break;
        }
        case SDL_TEXTINPUT:
        case SDL_TEXTEDITING:
            passOnText(e);
            break;
        case SDL_DISPLAYEVENT:
            if (e.display.event == SDL_DISPLAYEVENT_ORIENTATION && e.display.data1 != SDL_ORIENTATION_UNKNOWN)
                Device::orientation = e.display.data1 == SDL_ORIENTATION_LANDSCAPE           ? Device::LandscapeLeft
                                      : e.display.data1 == SDL_ORIENTATION_LANDSCAPE_FLIPPED ? Device::LandscapeRight
                                      : e.display.data1 == SDL_ORIENTATION_PORTRAIT          ? Device::Portrait
                                                                                    : Device::PortraitUpsideDown;
            break;
        default:
            break;
    }
}

void openOrResizeWindow() {
    video::open(Device::width, Device::height, windowTitle);
    if (std::exchange(windowOpen, true)) return;
    // SDL is to report typed letters only while the on-screen keyboard is open.
    SDL_StopTextInput();
}

}  // namespace

void App::start(Program& p, const std::string& title) {
    program = &p;
    windowTitle = title;
    quitting = false;
    MainThread::claim();
    runGuarded("start", [] { program->onStart(); });
    openOrResizeWindow();
}

void App::stop() {
    if (!program) return;
    runGuarded("quit", [] { program->onQuit(); });
    runGuarded("end", [] { program->onEnd(); });
    program = nullptr;
    jobs.clear();
    Input::held = Input::pressed = Input::released = Input::shift = false;
    if (const auto keyboard = InputLine::keyboard()) keyboard->close();
    Leaving::destroyAll();
    closeAudio();
    video::close();
    SDL_Quit();
    windowOpen = false;
}

void App::run() {
    using namespace std::chrono;
    constexpr microseconds period(1'000'000 / ticksPerSecond);
    auto due = steady_clock::now();
    while (!quitting) {
        tick();
        releaseFreshKeys();
        repaint();
        // After a long delay, the game makes up for three ticks at most.
        due = std::max(due + period, steady_clock::now() - 3 * period);
        SDL_Event event;
        do {
            // When the player does nothing, the game gets an empty event at least every 8 ms, to read the server's
            // messages.
            const auto left = duration_cast<milliseconds>(due - steady_clock::now()).count();
            if (SDL_WaitEventTimeout(&event, int(std::clamp<int64_t>(left, 1, 8))))
                handle(event);
            else
                sendGuiEvent();
        } while (!quitting && steady_clock::now() < due);
        while (!quitting && SDL_PollEvent(&event)) handle(event);
    }
}

void App::quit() { quitting = true; }

bool App::isQuitting() { return quitting; }

void App::tick() {
    if (!program) return;
    runJobs();
    runGuarded("tick", [] { program->onTick(); });
}

void App::sendGuiEvent(const Event& event) {
    if (!program) return;
    Input::event = event;
    runGuarded("event", [&] { program->onGui(event); });
}

void App::repaint() {
    if (!program) return;
    video::begin();
    sendGuiEvent({Event::Repaint});
    video::closeClips(0);  // after an error, drawing may still be confined to a part of the frame
    runGuarded("input line", InputLine::paint);
    video::present();
}

void App::pointer(Event::Kind kind, int x, int y) {
    if (kind == Event::PointerDown && InputLine::tap(x, y)) return;
    Input::x = float(x);
    Input::y = float(Device::height - y);  // from the bottom of the screen
    Input::pressed = kind == Event::PointerDown && !Input::held;
    Input::released = kind == Event::PointerUp && Input::held;
    if (Input::pressed) Input::held = true;
    if (Input::released) Input::held = false;
    sendGuiEvent({kind});
    Input::pressed = Input::released = false;
}

void App::key(int code, bool down, bool shift) {
    Input::shift = shift;
    // The game gets each release, as the key may have gone down before the on-screen keyboard opened. It gets a press
    // only if the on-screen keyboard has not used it.
    if (!down || !InputLine::key(code)) sendGuiEvent({down ? Event::KeyPressed : Event::KeyReleased, code});
}

void App::type(const std::string& text) { InputLine::type(text); }

void App::addJob(Job job) { jobs.push_back({std::move(job)}); }

void App::setResolution(int width, int height) {
    if (Device::isSizeFixed) return;
    Device::width = width;
    Device::height = height;
    Device::safeArea = {0, 0, float(width), float(height)};
    if (windowOpen) openOrResizeWindow();
}

void App::forceLandscape() {
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    const bool turns = Device::platform != Device::Pc && Device::platform != Device::Keypad;
    if (!turns || Device::orientation == Device::LandscapeLeft || Device::orientation == Device::LandscapeRight) return;
    Device::orientation = Device::LandscapeLeft;
    if (Device::width >= Device::height) return;
    std::swap(Device::width, Device::height);
    Device::safeArea = {0, 0, float(Device::width), float(Device::height)};
    if (windowOpen) openOrResizeWindow();
}

}  // namespace engine
