// Text fields: a phone's keys, the system's keyboard, and dialogs that ask for input.
#include <gtest/gtest.h>

#include <SDL.h>

#include "engine/Clock.h"
#include "engine/Device.h"
#include "engine/Input.h"
#include "engine/InputLine.h"
#include "engine/MainThread.h"
#include "engine/Video.h"
#include "game/GameMidlet.h"
#include "platform/mFont.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/ListNew.h"
#include "ui/T.h"
#include "ui/TField.h"

namespace {

using engine::Device;
using engine::InputLine;

// The tests type into TField in three ways: with a phone's number keys, through the system
// keyboard behind InputLine, and inside input dialogs. Keys go straight to a field or through the
// canvas, and updates let time pass, which settles a letter or carries the keyboard's line into
// its field. The typing mode, the last key, the platform and the screen size are statics, so the
// fixture sets them before a test and clears up after it. Keyboards and InputDialogs build on this
// fixture with a touch screen and with forms.
class Typing : public testing::Test {
protected:
    Typing() {
        engine::MainThread::claim();
        engine::video::open(240, 320, "typing");
        mFont::loadmFont();
        T::loadT();
        GameCanvas::start();
        canvas = Ref<GameCanvas>(std::make_shared<GameCanvas>());
        canvas->g = make<mGraphics>();
        setScreen(240, 320, false);
        TField::setVendorTypeMode(TField::KEYPAD_A);
        // The last key and the mode are shared by all fields, so they would otherwise still hold
        // what an earlier test typed.
        TField::lastKey = TField::noKey;
        TField::mode = TField::abc;
        field = make<TField>(0, 0, 100);
        field->setFocus(true);
    }
    ~Typing() override {
        field = nullptr;
        // A test may end with the keyboard open. It is closed while the video it is drawn on still
        // exists.
        if (const auto keyboard = InputLine::keyboard()) keyboard->close();
        GameCanvas::clearAll();
        GameCanvas::stop();
        setScreen(0, 0, false);
        // This has to follow setScreen(), which picks the keypad platform and turns isQwerty off.
        Device::platform = Device::Pc;
        TField::isQwerty = true;
        engine::video::close();
    }
    static void setScreen(int w, int h, bool isTouch) {
        MotherCanvas::w = w;
        MotherCanvas::h = h;
        MotherCanvas::hw = w / 2;
        GameCanvas::isTouch = isTouch;
        TField::isQwerty = false;
        // Touch decides the platform as well, so a test cannot mix a touch screen with a phone's
        // keypad by accident.
        Device::platform = isTouch ? Device::Android : Device::Keypad;
    }
    // Presses the keys of a phone, one for each character of `keys`. Two letters are no keys:
    //   c   waits for 11 ticks
    //   t   waits until a tone can no longer be changed
    void press(const std::string& keys) {
        for (const char key : keys) {
            // Ticks settle a letter, while tones go by the clock. So `c` runs updates (these and
            // the one below) and leaves timeNow alone, and `t` moves timeNow on and runs a single
            // update.
            for (int i = 0; key == 'c' && i < 11; i++) field->update();
            if (key == 't') GameCanvas::timeNow += 700;
            if (key == 'c' || key == 't')
                field->update();
            else
                field->keyPressed(key);
        }
    }
    std::string typed(const std::string& keys) {
        field->setText("");
        // A # among the keys changes the mode for good, so each text starts again from small
        // letters.
        TField::mode = TField::abc;
        press(keys);
        return field->text;
    }
    Ref<GameCanvas> canvas;
    Ref<TField> field;
};

// Repeated presses walk through the letters of a key: five on 3 reach đ, and the # before them
// makes it Đ. Where two neighbouring letters share a key, as in "ờn", the `c` between them is
// needed, or the next press would go on changing the first letter.
TEST_F(Typing, APhonesKeysWriteVietnamese) {
    // The text is typed by its letters alone, and then with the key for tones.
    EXPECT_EQ(typed("#33333"
                    "8888888888"
                    "666666666666666666"
                    "c66"
                    "4"
                    "0"
                    "777"
                    "2"
                    "0"
                    "22c444"
                    "33333333333333"
                    "c66"),
              "Đường ra biển");
    // Here 16 presses stop at ơ and *** makes it ờ, where 18 presses were needed above. In the
    // last word, 11 presses stop at ê and **** makes it ể.
    EXPECT_EQ(typed("#33333"
                    "8888888888"
                    "6666666666666666"
                    "***"
                    "c66"
                    "4"
                    "0"
                    "777"
                    "2"
                    "0"
                    "22c444"
                    "33333333333"
                    "****"
                    "c66"),
              "Đường ra biển");
}

TEST_F(Typing, SeveralPressesOfAKeyChooseItsLetter) {
    const struct {
        const char *keys, *text;
    } cases[] = {{"222", "c"},    {"2222", "2"},
                 {"22222", "á"},  {"2c2", "aa"},
                 {"23", "ad"},    {"00", "0"},
                 {"0", " "},      {"##22222", "Á"},
                 {"#2c2", "Aa"},  {"#23", "Ad"},
                 {"##2c2", "AA"}, {"###2c5", "25"},
                 {"####2", "a"},  {"1111111111111111", "+"}};
    for (const auto& c : cases) EXPECT_EQ(typed(c.keys), c.text) << c.keys;

    // In a numeric field each press writes its digit straight away, so 22 stays two digits, and *
    // writes a colon.
    field->setIputType(TField::INPUT_TYPE_NUMERIC);
    EXPECT_EQ(typed("1223*"), "1223:");
    field->setIputType(TField::INPUT_TYPE_PASSWORD);
    EXPECT_EQ(typed("22"), "b");
    // The newest letter stays readable while it can still change, and turns into a star once it
    // has settled.
    EXPECT_EQ(field->passwordText, "b") << "not settled yet";
    press("c33");
    EXPECT_EQ(field->passwordText, "*e");
    press("c");
    EXPECT_EQ(field->passwordText, "**");
}

TEST_F(Typing, TheLastFieldsLetterDoesNotSettleTheNext) {
    const auto next = make<TField>(0, 0, 100);
    press("2");
    field->setFocus(false);
    next->setFocus(true);
    next->keyPressed('7');
    // The first field's letter is still unsettled when it loses the focus. Its updates must not
    // end the letter in `next`: the second 7 has to turn p into q and not add another p.
    for (int i = 0; i < 11; i++) field->update();
    next->keyPressed('7');
    EXPECT_EQ(next->text, "q");
}

TEST_F(Typing, TonesWalkAroundTheChosenVowel) {
    const struct {
        const char *before, *keys, *after;
    } cases[] = {{"ban", "*", "ban"},       {"ban", "**", "bán"},      {"ban", "***", "bàn"}, {"ban", "******", "bạn"},
                 {"ban", "*******", "ban"}, {"á", "**", "à"},          {"á", "******", "a"},  {"á", "*******", "á"},
                 {"đ", "***", "đ"},         {"NGƯỜI", "***", "NGƯỜÌ"}, {"ba", "**t**", "bà"}, {"ba", "**c*", "bà"}};
    for (const auto& c : cases) {
        field->setText(c.before);
        press(c.keys);
        EXPECT_EQ(field->text, c.after) << c.before << " " << c.keys;
    }
}

TEST_F(Typing, TheCaretKeepsWhatStandsBehindIt) {
    constexpr int left = -3, right = -4, del = -8;
    field->setText("ường");
    for (const int key : {left, left}) field->keyPressed(key);
    // Two steps left put the caret at 2, and clear() takes the letter before it, ờ, which leaves
    // the caret at 1.
    field->clear();
    EXPECT_EQ(field->text, "ưng");
    EXPECT_EQ(field->caretPos, 1);
    press("555");
    EXPECT_EQ(field->text, "ưlng");
    field->keyPressed(right);
    // The caret went past the n, so it is the n that is deleted and the g behind it stays.
    field->keyPressed(del);
    EXPECT_EQ(field->text, "ưlg");
    field->insertText("ờ");
    EXPECT_EQ(field->text, "ưlờg");
    field->lockArrow = true;
    // With lockArrow set, the arrow does not move the caret from where insertText() left it.
    field->keyPressed(left);
    EXPECT_EQ(field->caretPos, 3);
    // Positions count letters, not bytes, and the end is not included. An end past the text is cut
    // back, and a negative start gives nothing.
    EXPECT_EQ(TField::subString("đường", 1, 3), "ườ");
    EXPECT_EQ(TField::subString("đường", 3, 99), "ng");
    EXPECT_EQ(TField::subString("đường", -1, 2), "");
}

TEST_F(Typing, AFullFieldStaysAsItIs) {
    field->setMaxTextLenght(3);
    // The fourth letter finds the field full, and its presses change nothing.
    EXPECT_EQ(typed("2c2c2c33"), "aaa");
    EXPECT_EQ(typed("2c2c222"), "aac") << "a letter that is not settled may change";
    TField::isQwerty = true;
    field->keyPressed('x');
    EXPECT_EQ(field->text, "aac");
    field->setIputType(TField::INPUT_TYPE_PASSWORD);
    field->setText("");
    // The password field drops the '!'. The limit of 3 is not the cause, as two letters leave
    // room.
    for (const int key : {'a', '!', '7'}) field->keyPressed(key);
    EXPECT_EQ(field->text, "a7");
}

// -- On-screen keyboard ----------------------------------------------------------------------------------------------

class Keyboards : public Typing {
protected:
    Keyboards() {
        setScreen(427, 240, true);
        // The field of the base fixture is replaced, so both fields here are made with the touch
        // screen already set and neither has the focus yet.
        field = make<TField>(100, 100, 100);
        other = make<TField>(100, 150, 100);
    }
    ~Keyboards() override { other = nullptr; }
    void tap(int x, int y) {
        canvas->onPointerPressed(x, y);
        canvas->onPointerReleased(x, y);
        tick();
    }
    void tick() {
        // Both fields see the touch before either one updates. The canvas comes last, because it
        // closes a keyboard whose field has not been updated.
        for (const auto& f : {field, other}) f->updatePointer();
        for (const auto& f : {field, other}) f->update();
        canvas->update();
    }
    Ref<TField> other;
};

TEST_F(Keyboards, WhatIsPastedArrivesWhole) {
    tap(110, 110);
    ASSERT_TRUE(InputLine::keyboard());
    const std::string line = "Đường ra biển, qua đảo Chim Én rồi về lại bến cũ trước khi trời tối";
    for (const auto& text : {std::string("Đường ra biển"), line}) {
        TField::clearKb();
        SDL_SetClipboardText(text.c_str());
        InputLine::paste();
        tick();
        EXPECT_EQ(field->text, text);
    }
    // The limit counts letters: "Đường ra biển" has 13, though it takes more bytes. The line
    // already in the field is cut to that length.
    field->setMaxTextLenght(13);
    tick();
    InputLine::type("!");
    tick();
    EXPECT_EQ(field->text, "Đường ra biển");
    EXPECT_EQ(InputLine::keyboard()->text(), field->text) << "the player sees what will be sent";

    // Emptying the field has to empty the keyboard's line too, or the next tick would copy the old
    // line back.
    field->setText("");
    tick();
    EXPECT_EQ(field->text, "") << "a line that was sent must not come back";
}

TEST_F(Keyboards, TheKeyboardServesOneFieldAndGoesWithIt) {
    // The field starts at 100, but touches count from 7 above it.
    tap(110, 94);
    InputLine::type("ab");
    // No tick has passed since "ab" was typed, so the letters must reach the first field before
    // the keyboard changes over.
    tap(110, 150);
    EXPECT_EQ(field->text, "ab");
    EXPECT_EQ(other->text, "");
    InputLine::type("c");
    tick();
    EXPECT_EQ(field->text, "ab");
    EXPECT_EQ(other->text, "c");

    // This comes to 135, just below the reach of the first field and still above that of the
    // second.
    tap(110, 93 + 7 + 28 + 7);
    EXPECT_FALSE(InputLine::keyboard()) << "a tap beside both";
    tap(110, 110);
    EXPECT_TRUE(InputLine::keyboard());
    // The canvas runs without the fields, as it would after their screen had gone.
    canvas->update();
    EXPECT_FALSE(InputLine::keyboard()) << "its field is no longer on the screen";
}

TEST_F(Keyboards, AClosedKeyboardLeavesNothingToTheNextField) {
    tap(110, 110);
    InputLine::type("Anne");
    // Return closes the keyboard, with "Anne" not yet taken over by the field.
    EXPECT_TRUE(InputLine::key(engine::KeyReturn));
    other->setFocus(true);  // before the first field's tick
    field->setFocus(false);
    tick();
    EXPECT_EQ(field->text, "Anne");
    tap(110, 160);
    // The second field must get this alone, with nothing left over from the first line.
    InputLine::type("secret");
    tick();
    EXPECT_EQ(other->text, "secret");
}

TEST_F(Keyboards, OnAPcOneTypesIntoTheFieldItself) {
    GameMidlet::isPC = true;
    field->setFocus(true);
    tick();
    InputLine::type("Đò");
    // Letters and arrow keep their order: the caret steps back in front of ò, so à lands between
    // the two letters.
    EXPECT_TRUE(InputLine::key(engine::KeyLeft));
    EXPECT_FALSE(InputLine::key(engine::KeyReturn)) << "for the dialog's OK";
    InputLine::type("à");
    // No tick has passed since the typing, so this key has to take in the waiting letters before
    // it acts.
    field->keyPressed(-5);
    EXPECT_EQ(field->text, "Đàò") << "the letters before Enter count";
    EXPECT_EQ(field->caretPos, 2);
    GameMidlet::isPC = false;
}

TEST_F(Keyboards, NobodyReadsAPasswordThatAnInputMethodIsPuttingTogether) {
    Device::width = 240;
    Device::height = 320;
    engine::Clock::set(0);  // the caret does not blink
    field->setIputType(TField::INPUT_TYPE_PASSWORD);
    tap(110, 110);
    const auto painted = [&](const std::string& letters) {
        InputLine::compose(letters);
        engine::video::fill({0, 0, Device::width, Device::height}, 0xFF000000);
        // Set again for each picture, so that two pictures can differ by the letters alone.
        field->timeFocus = 0;
        field->paint(*canvas->g);
        InputLine::paint();
        return engine::video::pixels();
    };
    // Three letters look like any other three, whatever their width or bytes. The second check,
    // with two letters, shows that the pictures do change with the count.
    EXPECT_EQ(painted("ill"), painted("mờm"));
    EXPECT_NE(painted("ill"), painted("mờ"));
    engine::Clock::release();
}

TEST_F(Keyboards, TheLineStandsBesideTheCutOut) {
    constexpr int cut = 40;
    Device::width = 240;
    Device::height = 320;
    const int y = Device::height - 5;
    // The free part is 200 wide, first with the cut-out at the right edge and then at the left.
    for (const int left : {0, cut}) {
        SCOPED_TRACE(left);
        Device::safeArea = {float(left), 0, float(Device::width - cut), float(Device::height)};
        tap(110, 110);
        ASSERT_TRUE(InputLine::keyboard());
        engine::video::fill({0, 0, Device::width, Device::height}, 0xFF000000);
        InputLine::paint();
        const auto pixels = engine::video::pixels();
        for (const int x : {0, cut - 1, Device::width - cut, Device::width - 1}) {
            // For left = 0 the columns 0 and 39 belong to the line and 200 and 239 stay black; for
            // left = 40 it is the other way round.
            const bool isFree = x >= left && x < left + Device::width - cut;
            EXPECT_EQ(pixels.at(size_t(y * Device::width + x)) != 0xFF000000, isFree) << x;
        }
        // OK sits at the right end of the free part and moves with it. Closing the keyboard here
        // also lets the next round open it afresh.
        EXPECT_TRUE(InputLine::tap(left + Device::width - cut - 10, y));
        EXPECT_FALSE(InputLine::keyboard()) << "OK";
    }
    Device::safeArea = {0, 0, float(Device::width), float(Device::height)};
}

// -- Dialogs ---------------------------------------------------------------------------------------------------------

class InputDialogs : public Typing {
protected:
    Ref<InputDialog> form(int fields) {
        Array<std::string> labels(fields, "Answer");
        const auto dialog = GameCanvas::Start_Input_Dialog_Server(labels, "Form", 7);
        GameCanvas::Start_Sub_Dialog(dialog);
        return dialog;
    }
    static int focused(const InputDialog& dialog) {
        int found = -1;
        for (int i = 0; i < dialog.mtfInput.size(); i++)
            if (dialog.mtfInput[i]->isFocus) found = found == -1 ? i : 99;
        return found;
    }
    void hold(int slot) {
        GameCanvas::keyMyHold[slot] = true;
        canvas->update();
    }
};

TEST_F(InputDialogs, ATallFormScrollsWithTheChosenField) {
    // Set before the form is made, since its height and the need for a list depend on the screen.
    setScreen(240, 200, false);
    const auto dialog = form(9);
    EXPECT_EQ(dialog->yDia, 15);
    EXPECT_EQ(dialog->hDia, 150);
    ASSERT_TRUE(dialog->listnew);
    // This comes to 238. Each field takes 38 pixels, and what the window of 150 shows is taken
    // off.
    EXPECT_EQ(dialog->listnew->cmxLim, 25 + 9 * 38 + 15 + 6 - 150);
    constexpr int up = 2, down = 8;
    const struct {
        int key, field, offset;
    } moves[] = {{down, 1, 1}, {down, 2, 39}, {up, 1, 1}, {up, 0, 0}, {up, 8, 238}, {down, 0, 0}};
    for (const auto& move : moves) {
        hold(move.key);
        EXPECT_EQ(focused(*dialog), move.field);
        EXPECT_EQ(dialog->listnew->cmtoX, move.offset);
        EXPECT_EQ(dialog->right, dialog->mtfInput[move.field]->cmdClear);
    }
    // A key goes to the focused field alone.
    canvas->keyPressed('2');
    EXPECT_EQ(dialog->mtfInput[0]->text, "a");
    EXPECT_EQ(dialog->mtfInput[1]->text, "");
    canvas->keyReleased('2');
    hold(13);
    EXPECT_EQ(dialog->mtfInput[0]->text, "") << "the right soft key deletes";
    // By the same sum two fields need 25 + 2 * 38 + 15 + 6 = 122 pixels, so nothing has to scroll.
    EXPECT_FALSE(form(2)->listnew);
}

TEST_F(InputDialogs, AFormIsSentOnceAndWaits) {
    const auto dialog = form(2);
    // The third text has no field and must be ignored.
    dialog->setNameDefaul({"Anne", "", "more texts than fields"});
    // OK has no effect in the form's first tick; after the ticks below it does.
    hold(5);
    EXPECT_EQ(GameCanvas::subDialog, dialog) << "nobody can have read it";
    for (int ticks = 0; ticks < 15; ticks++) canvas->update();
    hold(5);
    EXPECT_FALSE(GameCanvas::subDialog);
    EXPECT_TRUE(GameCanvas::currentDialog) << "waits for the answer";
    GameCanvas::end_Dialog();

    const auto again = form(2);
    // Unlike OK, closing works at once.
    hold(12);
    EXPECT_FALSE(GameCanvas::subDialog) << "closed";
}

TEST_F(InputDialogs, ThePriceFollowsTheQuantity) {
    const auto dialog = GameCanvas::Start_ShopInput_Dialog("How many?", nullptr, true, -1, 2'000'000'000, "", "peso");
    // Looked up anew on each call, because the last line changes with the quantity.
    const auto line = [&] { return dialog->strinfo[dialog->strinfo.size() - 1]; };
    EXPECT_EQ(dialog->tfInput->text, "");
    // Before anything is typed the line shows the price of one. Once the dialog runs, an empty
    // field counts as 0.
    EXPECT_EQ(line(), T::price + " 2000000000 peso");
    GameCanvas::Start_Current_Dialog(dialog);
    // 12 * 2,000,000,000 does not fit into 32 bits, so the total needs a wider type. A quantity
    // that is no number or is too large counts as 0.
    for (const auto& [typed, total] : {std::pair{"12", "24000000000"}, {"", "0"}, {"x", "0"}, {"99999999999", "0"}}) {
        dialog->tfInput->setText(typed);
        canvas->update();
        EXPECT_EQ(line(), T::price + " " + total + " peso");
    }
}

}  // namespace
