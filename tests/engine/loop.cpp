// The loop that runs the game for players: whatever happens at the window reaches the game.
#include <SDL.h>

#include <cstring>

#include "engine/Keyboard.h"
#include "engine/MainThread.h"
#include "tests/support/Gallery.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/TField.h"

namespace {

using engine::App;

void post(SDL_EventType type) {
    SDL_Event event{};
    event.type = type;
    SDL_PushEvent(&event);
}
// Presses a key and releases it, before the game has its next tick.
void stroke(SDL_Keycode key) {
    for (const auto way : {SDL_KEYDOWN, SDL_KEYUP}) {
        SDL_Event event{};
        event.type = way;
        event.key.keysym.sym = key;
        SDL_PushEvent(&event);
    }
}
void mouse(SDL_EventType way, int x, int y) {
    Uint32 window = 1;
    while (!SDL_GetWindowFromID(window)) window++;
    SDL_Event event{};
    event.type = way;
    if (way == SDL_MOUSEMOTION) {
        event.motion.windowID = window;
        event.motion.x = x;
        event.motion.y = y;
    } else {
        event.button.windowID = window;
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = x;
        event.button.y = y;
    }
    SDL_PushEvent(&event);
}

struct Loop : Gallery {
    static void type(const char* text) {
        SDL_Event event{};
        event.type = SDL_TEXTINPUT;
        std::strcpy(event.text.text, text);
        SDL_PushEvent(&event);
    }
    static void click(const iCommand& button) {
        for (const auto way : {SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP})
            mouse(way, button.xCmd * mGraphics::zoomLevel, button.yCmd * mGraphics::zoomLevel);
    }
};

INSTANTIATE_TEST_SUITE_P(, Loop, testing::Values(testDevices()[3]), nameOf);

TEST_P(Loop, LettersKeysAndClicksArriveUntilTheWindowCloses) {
    const auto form = make<InputDialog>();
    form->setinfo("Name", make<iCommand>("OK", 0, sea), false, "");
    GameCanvas::Start_Sub_Dialog(form);
    bool hasGoneOn = false;
    App::addJob({{0.1, [] { type("Ahoy"); }},
                 {0.1,
                  [&] {
                      EXPECT_EQ(form->tfInput->text, "Ahoy");
                      stroke(SDLK_RETURN);
                  }},
                 {0.1,
                  [&] {
                      EXPECT_EQ(sea->commandsReceived, 1);
                      click(*form->okCMD);
                  }},
                 {0.1,
                  [&] {
                      EXPECT_EQ(sea->commandsReceived, 2);
                      post(SDL_APP_WILLENTERBACKGROUND);
                  }},
                 {0.1,
                  [] {
                      EXPECT_TRUE(engine::Keyboard::isVisible()) << "the field still has the focus";
                      post(SDL_QUIT);
                  }},
                 {0.1, [&] {
                      hasGoneOn = true;
                      App::quit();
                  }}});
    App::run();
    EXPECT_FALSE(hasGoneOn);
}

// A program that only notes what the loop tells it.
struct Diary : engine::Program {
    void onStart() override {}
    void onTick() override { told.emplace_back("tick"); }
    void onGui(const engine::Event& event) override {
        using engine::Input;
        const auto where = [] { return " " + std::to_string(int(Input::x)) + " " + std::to_string(int(Input::y)); };
        switch (event.kind) {
            case engine::Event::Idle:
                isIdleTold = true;
                break;
            case engine::Event::Repaint:
                told.emplace_back("repaint");
                break;
            case engine::Event::KeyPressed:
            case engine::Event::KeyReleased:
                told.push_back(std::string(1, char(event.key)) + (event.kind == engine::Event::KeyPressed ? "+" : "-"));
                break;
            default:
                told.push_back((Input::pressed ? "down" : Input::released ? "up" : "move") + where());
        }
    }
    void onPause(bool paused) override { told.emplace_back(paused ? "pause" : "resume"); }
    void onQuit() override {}
    void onEnd() override {}

    std::vector<std::string> told;
    bool isIdleTold = false;
};

TEST(LoopOfAnyProgram, TellsTheProgramEverythingInOrder) {
    engine::Device::width = 200;
    engine::Device::height = 100;
    engine::MainThread::claim();
    Diary diary;
    App::start(diary, "diary");
    constexpr double next = 1.0 / App::ticksPerSecond;
    App::addJob({{0, [] { stroke(SDLK_a); }},
                 {next,
                  [] {
                      mouse(SDL_MOUSEBUTTONDOWN, 10, 40);
                      mouse(SDL_MOUSEMOTION, 30, 40);
                      mouse(SDL_MOUSEBUTTONUP, 30, 40);
                  }},
                 {next,
                  [] {
                      post(SDL_APP_WILLENTERBACKGROUND);
                      post(SDL_APP_DIDENTERFOREGROUND);
                  }},
                 // Then nothing happens for ten ticks.
                 {10 * next, App::quit}});
    App::run();
    diary.told.resize(13);
    // The game asks in its tick which keys are held, so it is told of a release only after that tick.
    EXPECT_EQ(diary.told, (std::vector<std::string>{"tick", "repaint", "a+", "tick", "a-", "repaint", "down 10 60",
                                                    "move 30 60", "up 30 60", "tick", "repaint", "pause", "resume"}));
    EXPECT_TRUE(diary.isIdleTold) << "received messages would wait for the next tick";
    App::stop();
}

}  // namespace
