// The loop that runs the game for players: whatever happens at the window reaches the game.
#include <SDL.h>

#include <cctype>
#include <cstring>

#include "engine/Keyboard.h"
#include "engine/MainThread.h"
#include "tests/support/Gallery.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/TField.h"

namespace {

using engine::App;

// SDL copies the event into its queue, so the local one may go. The game meets it there like a
// real one, when the loop next reads the queue.
void post(SDL_EventType type) {
    SDL_Event event{};
    event.type = type;
    SDL_PushEvent(&event);
}
// `place` tells where the key lies.
void key(SDL_EventType way, SDL_Keycode code, SDL_Scancode place = SDL_SCANCODE_UNKNOWN, Uint16 modifiers = 0) {
    SDL_Event event{};
    event.type = way;
    event.key.keysym.sym = code;
    event.key.keysym.scancode = place;
    event.key.keysym.mod = modifiers;
    SDL_PushEvent(&event);
}
// Presses a key and releases it, before the game has its next tick.
void stroke(SDL_Keycode code, SDL_Scancode place = SDL_SCANCODE_UNKNOWN) {
    for (const auto way : {SDL_KEYDOWN, SDL_KEYUP}) key(way, code, place);
}
void mouse(SDL_EventType way, int x, int y) {
    // SDL counts its windows from 1 and gives no number twice, so the number of the present window
    // depends on how many were opened before. A window has to be open, for nothing else ends the
    // search.
    Uint32 window = 1;
    while (!SDL_GetWindowFromID(window)) window++;
    SDL_Event event{};
    event.type = way;
    // Movements and buttons use different members of SDL's union, so each kind has to fill its
    // own.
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
        // SDL's array holds 32 bytes with the closing zero. A piece of text may therefore have 31
        // bytes at most, and a letter such as "à" takes two of them or more.
        std::strcpy(event.text.text, text);
        SDL_PushEvent(&event);
    }
    // Shows letters that an input method is still putting together.
    static void compose(const char* text, int start = 0) {
        SDL_Event event{};
        event.type = SDL_TEXTEDITING;
        event.edit.start = start;
        std::strcpy(event.edit.text, text);
        SDL_PushEvent(&event);
    }
    static void click(const iCommand& button) {
        // The button's place is given in the game's units and the mouse's in pixels of the window,
        // hence the zoom level.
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
    // Every step waits its seconds after the one before it. What a step posts has therefore passed
    // through the loop when the next step checks it.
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
                      // Closing the window has to end the loop before the next step is due. That
                      // step quits by itself only so that the test comes to an end, and fails, if
                      // the closing went unnoticed.
                      post(SDL_QUIT);
                  }},
                 {0.1, [&] {
                      hasGoneOn = true;
                      App::quit();
                  }}});
    App::run();
    EXPECT_FALSE(hasGoneOn);
}

TEST_P(Loop, TheWordOfAnInputMethodCountsOnceWhateverEndsIt) {
    const auto form = make<InputDialog>();
    const auto ask = [&] {
        form->setinfo("Name", make<iCommand>("OK", 0, sea), false, "");
        GameCanvas::Start_Sub_Dialog(form);
    };
    // The step runs long after this call, so it keeps its own copy of the text; a reference to the
    // argument would be dead by then.
    const auto expect = [&](const std::string& text) { return [=, this] { EXPECT_EQ(form->tfInput->text, text); }; };
    ask();
    App::addJob({{0.1,
                  [] {
                      compose("cha");
                      compose("chào");
                  }},
                 {0.1,
                  [] {
                      // The method sends the word after the key that ends it, and behind the next key if that waits.
                      stroke(SDLK_LEFT);
                      // Both keys have to wait for the word. Behind "chào" two steps to the left
                      // lead to the place after "ch", where the dash goes in. Had the keys gone
                      // first, into an empty field, the result would be "chào-".
                      stroke(SDLK_LEFT);
                      type("chào");
                      compose("");
                      type("-");
                  }},
                 {0.1, expect("ch-ào")},
                 {0, [] { compose("x"); }},
                 {0.1, [&] { click(*form->okCMD); }},
                 {0.1,
                  [&] {
                      // The x was only being put together when the click came. It counts all the
                      // same, and at the cursor, which stood behind the dash.
                      EXPECT_EQ(sea->commandsReceived, 1);
                      EXPECT_EQ(form->tfInput->text, "ch-xào");
                      GameCanvas::end_Dialog();
                  }},
                 {0.1, ask},
                 {0.1,
                  [] {
                      // Now the method sends the x that the click has already counted. It must not
                      // get into the form that was opened anew, so of these two only the second
                      // one appears.
                      compose("");
                      type("x");  // as late as this
                      type("x");
                  }},
                 {0.1, expect("x")},
                 // Without an input method the letters behind a key come after it.
                 {0,
                  [] {
                      stroke(SDLK_LEFT);
                      type("y");
                  }},
                 {0.1, expect("yx")},
                 {0, [] { compose("lv"); }},
                 {0.1,
                  [] {
                      // This key brings a letter of its own, and that arrives ahead of the word
                      // that the key ended. The word still goes in first: "y", "lv", "5", "x".
                      stroke(SDLK_KP_5);
                      type("5");
                      type("lv");
                  }},
                 {0.1, expect("ylv5x")},
                 // Between two ticks of a busy machine somebody types two words and a key that ends them.
                 {0,
                  [] {
                      // The key stands first in the queue but was pressed last. Both words go in
                      // at the cursor, behind the 5, and only then does the cursor go to the
                      // start, where the next step pastes.
                      stroke(SDLK_HOME);
                      for (const auto word : {"à ", "ơi"}) {
                          compose("a");
                          type(word);
                          compose("");
                      }
                  }},
                 {0.1, expect("ylv5à ơix")},
                 {0,
                  [] {
                      SDL_SetClipboardText("!");
                      // The key's own letter is not a v, so the shortcut has to go by the place of
                      // the key. The letter that arrives with it must not be typed.
                      key(SDL_KEYDOWN, 0x43C, SDL_SCANCODE_V, KMOD_LCTRL);  // on a Russian keyboard
                      type("м");
                  }},
                 {0.1, expect("!ylv5à ơix")},
                 // A long word comes in pieces.
                 {0,
                  [] {
                      // These 31 letters fill one event. The other two come in a second one, whose
                      // start of 31 says that they continue the first.
                      compose("abcdefghijklmnopqrstuvwxyzabcde");
                      compose("fg", 31);
                  }},
                 {0.1,
                  [] {
                      // The key has to wait for both pieces. If it went to the start after the
                      // first, "fg" would land in front of the exclamation mark.
                      stroke(SDLK_HOME);
                      type("abcdefghijklmnopqrstuvwxyzabcde");
                      type("fg");
                      compose("");
                  }},
                 {0.1, expect("!abcdefghijklmnopqrstuvwxyzabcdefgylv5à ơix")},
                 {0, App::quit}});
    App::run();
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
                // Idle calls are only noted as a flag, because their number depends on the machine
                // and would upset the exact list in the test below.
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
                // Whatever is left is taken for the mouse. Its kind is read from the state in
                // Input, so this also proves that the state is up to date when the event is told.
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
                      // Input counts y from the lower edge: with a height of 100, 40 from the top
                      // is told as 60. All three events fall between two ticks and none may be
                      // merged or lost.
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
    // The ten quiet ticks may add further entries, which do not matter here. If there were fewer
    // than 13, the empty ones added would make the comparison fail.
    diary.told.resize(13);
    // The game asks in its tick which keys are held, so it is told of a release only after that tick.
    EXPECT_EQ(diary.told, (std::vector<std::string>{"tick", "repaint", "a+", "tick", "a-", "repaint", "down 10 60",
                                                    "move 30 60", "up 30 60", "tick", "repaint", "pause", "resume"}));
    EXPECT_TRUE(diary.isIdleTold) << "received messages would wait for the next tick";
    App::stop();
}

TEST(LoopOfAnyProgram, AKeyKeepsItsLetterUntilItIsReleasedAndHasALatinOneInEveryAlphabet) {
    engine::MainThread::claim();
    Diary diary;
    App::start(diary, "diary");
    App::addJob({{0,
                  [] {
                      // A letter outside the Latin alphabet is replaced by the one that belongs to
                      // the key's place, which gives b and i for these two.
                      stroke(0x438, SDL_SCANCODE_B);   // Russian
                      stroke(0x131, SDL_SCANCODE_I);   // the Turkish i without a dot
                      // A Latin letter counts as it is, so this is q and not a. The comma below is
                      // no letter, but it must not become the m of its place either.
                      stroke(SDLK_q, SDL_SCANCODE_A);  // French
                      stroke(SDLK_COMMA, SDL_SCANCODE_M);
                      // The release will name z. It still has to be told as y, because the same
                      // place was pressed as y; otherwise the program would hold y down for good.
                      key(SDL_KEYDOWN, SDLK_y, SDL_SCANCODE_Z);  // German, and then another layout
                  }},
                 {0.1, [] { key(SDL_KEYUP, SDLK_z, SDL_SCANCODE_Z); }},
                 {0.1, App::quit}});
    App::run();
    std::string keys;
    // Entries for keys are a letter and a sign; ticks and repaints are longer, and the comma fails
    // the test for a letter.
    for (const auto& entry : diary.told)
        if (entry.size() == 2 && std::isalpha(entry[0])) keys += entry;
    EXPECT_EQ(keys, "b+i+q+y+b-i-q-y-");
    App::stop();
}

}  // namespace
