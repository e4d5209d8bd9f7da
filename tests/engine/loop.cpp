// The loop that turns for players: what happens at the window reaches the game.
#include <SDL.h>

#include <cstring>

#include "engine/Keyboard.h"
#include "tests/support/Gallery.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/TField.h"

namespace {

using engine::App;

struct Loop : Gallery {
    static void post(SDL_EventType type) {
        SDL_Event event{};
        event.type = type;
        SDL_PushEvent(&event);
    }
    static void type(const char* text) {
        SDL_Event event{};
        event.type = SDL_TEXTINPUT;
        std::strcpy(event.text.text, text);
        SDL_PushEvent(&event);
    }
    // Down and up again before the game has its next tick.
    static void stroke(SDL_Keycode key) {
        for (const auto way : {SDL_KEYDOWN, SDL_KEYUP}) {
            SDL_Event event{};
            event.type = way;
            event.key.keysym.sym = key;
            SDL_PushEvent(&event);
        }
    }
    static void click(const iCommand& button) {
        Uint32 window = 1;
        while (!SDL_GetWindowFromID(window)) window++;
        for (const auto way : {SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP}) {
            SDL_Event event{};
            event.type = way;
            event.button.windowID = window;
            event.button.button = SDL_BUTTON_LEFT;
            event.button.x = button.xCmd * mGraphics::zoomLevel;
            event.button.y = button.yCmd * mGraphics::zoomLevel;
            SDL_PushEvent(&event);
        }
    }
};

INSTANTIATE_TEST_SUITE_P(, Loop, testing::Values(places()[3]), nameOf);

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
                      EXPECT_EQ(sea->told, 1);
                      click(*form->okCMD);
                  }},
                 {0.1,
                  [&] {
                      EXPECT_EQ(sea->told, 2);
                      post(SDL_APP_WILLENTERBACKGROUND);
                  }},
                 {0.1,
                  [] {
                      EXPECT_FALSE(engine::Keyboard::isVisible());
                      post(SDL_QUIT);
                  }},
                 {0.1, [&] {
                      hasGoneOn = true;
                      App::quit();
                  }}});
    App::run();
    EXPECT_FALSE(hasGoneOn);
}

}  // namespace
