// The focus of text fields, the on-screen keyboard, and what a field looks like.
#include <algorithm>
#include <utility>

#include "engine/Keyboard.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/Main.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/ChatDetail.h"
#include "social/ChatTabScreen.h"
#include "social/ChatTextField.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/TField.h"
#include "world/Player.h"

using engine::Keyboard;

namespace {

// The width of the OK button at the end of a chat's field.
constexpr int wButton = 30;

}  // namespace

// -- Focus -----------------------------------------------------------------------------------------------------------

void TField::setFocus(bool focus) {
    if (focus != isFocus) mode = abc;
    // From now on, pressing the same key again does not change the last letter.
    lastKey = noKey;
    keyInActiveState = 0;
    setPasswordTest();
    timeChangeMode = GameCanvas::timeNow / 1000;
    // The field that had the focus takes its last letters from the on-screen keyboard.
    if (const auto last = currentTField.get()) last->takeKeyboardText();
    isFocus = focus;
    if (!focus) return;
    if (kb && kb->isOpen()) return openKeyboard();
    // All fields share `kb`. A text that was typed for another field must not get into this one.
    if (!hasKeyboard()) kb = nullptr;
    currentTField = self(this);
}

void TField::setFocusWithKb(bool focus) {
    isOpenKey = false;
    setFocus(focus);
    if (focus) openKeyboard();
}

void TField::setPoiter() {
    isOpenTextBox = true;
    GameCanvas::isPointerSelect = false;
    if (GameCanvas::isTouch)
        setFocusWithKb(true);
    else
        setFocus(true);
}

// -- On-screen keyboard ----------------------------------------------------------------------------------------------

bool TField::hasKeyboard() { return kb && currentTField.get() == self(this); }

void TField::openKeyboard() {
    if (!Main::IsSafeToUseGUI()) return;
    currentTField = self(this);
    isKeyboardUsedThisTick = true;
    // On a PC the player types into the field itself, and needs no input line at the edge of the window.
    Keyboard::hideInput = !showSubTextField || GameMidlet::isPC;
    Keyboard::Options options;
    options.kind = inputType == INPUT_TYPE_NUMERIC ? Keyboard::Numbers : Keyboard::Text;
    options.secure = inputType == INPUT_TYPE_PASSWORD;
    options.placeholder = name;
    kb = Keyboard::open(text, options);
}

void TField::takeKeyboardText() {
    if (!isFocus || !hasKeyboard()) return;
    const auto& typed = kb->text();
    // A text that is too long is cut on the keyboard as well, so that the player sees what will be sent.
    if (typed != text) setText(subString(typed, 0, maxTextLenght));
    if (kb->isOpen() && kb->caretPosition() != caretPos) moveCaret(kb->caretPosition());
}

void TField::followKeyboard() {
    if (isFocus && !isCovered) {
        if (GameMidlet::isPC && !Keyboard::isVisible()) openKeyboard();
        isKeyboardUsedThisTick |= hasKeyboard();
    }
    takeKeyboardText();
    if (!hasKeyboard() || kb->isOpen()) return;
    const auto closed = std::exchange(kb, nullptr);
    // What follows happens only if the player has pressed Enter or the keyboard's "done" button.
    if (!closed->takeDone()) return;
    const auto alive = self(this);
    if (cmdDoneAction)
        cmdDoneAction->perform();
    else if (chatLine() == alive)
        closeInput();
}

void TField::dropUnusedKeyboard() {
    if (!isKeyboardUsedThisTick) dropKeyboard();
    isKeyboardUsedThisTick = false;  // until a field uses it in the next tick
}

void TField::dropKeyboard() {
    if (!kb) return;
    kb->close();
    if (const auto field = currentTField.get()) field->takeKeyboardText();
    kb = nullptr;
}

// -- Chats -----------------------------------------------------------------------------------------------------------

Ref<TField> TField::chatLine() {
    if (ChatTextField::isShow) {
        const auto chat = ChatTextField::gI();
        return chat ? chat->tfChat : Ref<TField>();
    }
    const auto window = as<ChatTabScreen>(GameCanvas::currentScreen);
    return window && window->tabCur ? window->tabCur->tfchat : Ref<TField>();
}

bool TField::closeInput() {
    const auto line = chatLine();
    if (!line) return false;
    line->takeKeyboardText();
    if (ChatTextField::isShow) {
        if (!line->text.empty()) ChatTextField::gI()->sendChat();
        line->setFocus(false);
        ChatTextField::isShow = false;
        GameCanvas::isSendChatpopup = true;
        return true;
    }
    const auto tab = as<ChatTabScreen>(GameCanvas::currentScreen)->tabCur;
    if (GameCanvas::currentScreen == GameCanvas::chatTabScr) {
        tab->addStartChat(GameScreen::player->name);
        return true;
    }
    tab->sendChat();
    return false;
}

// -- Touch -----------------------------------------------------------------------------------------------------------

bool TField::isUnderPointer(int camY) const { return GameCanvas::isPoint(x, y - camY - 6, width, height + 12); }

void TField::updatePointers(const Array<Ref<TField>>& form, int camY) {
    const auto isTapped = [&](const auto& field) { return field->isUnderPointer(camY); };
    if (GameCanvas::isTouchNoOrPC() && std::ranges::none_of(form, isTapped)) return;
    for (const auto& field : form) field->updatePointer(camY);
}

// A tap in the band of the soft keys leaves the focus where it is.
void TField::setTextBox(int camY) {
    if (!GameCanvas::isPointSelect(0, 0, MotherCanvas::w, MotherCanvas::h - GameCanvas::hCommand / 2)) return;
    if (isPaintPerform && GameCanvas::isPoint(x + width - wButton, y - camY, wButton, height))
        closeInput();
    else if (isUnderPointer(camY))
        setFocusWithKb(true);
    else
        setFocus(false);
}

// -- Paint -----------------------------------------------------------------------------------------------------------

int TField::textWidth() const { return isPaintPerform ? width - wButton : width; }

// Scrolls a long text so that the caret is in the middle of the field, but not beyond the text's beginning or end.
void TField::scrollToCaret() {
    xCamText = 0;
    if (!isFocus) return;
    const auto& font = mFont::sans_7_black;
    const int before = font->getWidth(subString(shown(), 0, caretPos));
    const int limit = std::max(0, font->getWidth(shown()) - textWidth() + 8);
    xCamText = std::clamp(before - textWidth() / 2 + 4, 0, limit);
}

void TField::paint(mGraphics& g) {
    isPaintPerform = chatLine() == self(this);
    paintBox(g);
    const int tx = g.getTranslateX(), ty = g.getTranslateY();
    g.clipRect(x + 2, y + 2, textWidth() - 4, height - 3);
    paintText(g);
    GameCanvas::resetTrans(g);
    g.translate(tx, ty);
    if (!isPaintPerform) return;
    AvMain::paintImgButton(g, x + width - wButton, y, wButton, height, 1);
    mFont::sans_7b_black->drawString(g, "OK", x + width - wButton / 2, y + height / 2 - 5, mFont::CENTER);
}

void TField::paint(mGraphics& g, bool isSetClip) {
    isPaintPerform = false;
    paintBox(g);
    const int tx = g.getTranslateX(), ty = g.getTranslateY();
    if (isSetClip) g.clipRect(x + 2, y + 2, width - 4, height - 3);
    paintText(g);
    GameCanvas::resetTrans(g);
    g.translate(tx, ty);
}

void TField::paintNew(mGraphics& g) {
    isPaintPerform = false;
    paintBox(g);
    const mGraphics before = g;
    g.clipRect(x + 2, y + 2, width - 4, height - 3);
    paintText(g);
    g = before;
}

void TField::paintBox(mGraphics& g) {
    AvMain::paintRect(g, x, y, width, height + 1, AvMain::BOR_NO, !GameCanvas::isTouch && !isFocus ? 1 : 0);
}

void TField::paintText(mGraphics& g) {
    timeFocus++;
    const auto& font = mFont::sans_7_black;
    std::string text = shown();
    std::string before = subString(text, 0, caretPos);
    if (isFocus && hasKeyboard() && kb->isOpen()) {
        std::string letters = Keyboard::composing();
        if (inputType == INPUT_TYPE_PASSWORD) {
            std::erase_if(letters, [](char c) { return (c & 0xC0) == 0x80; });  // leaves a byte of each character
            std::ranges::fill(letters, '*');
        }
        text.insert(before.size(), letters);
        before += letters;
    }
    const int middle = y + height / 2;
    g.translate(-xCamText, 0);
    if (text.empty())
        mFont::sans_7_white->drawString(g, strnull, x + 4, middle - 5, mFont::LEFT);
    else
        font->drawString(g, text, x + 4, middle - 5 + (inputType == INPUT_TYPE_PASSWORD ? 3 : 0), mFont::LEFT);
    if (isFocus && timeFocus % 16 >= 13) {
        g.setColor(0);
        g.fillRect(x + 3 + font->getWidth(before), middle - 7, 1, 14);
    }
    // Shows whether a phone's keys type small letters (nothing is shown), capitals or digits.
    static constexpr const char* modes[] = {"", "Abc", "ABC", "123"};
    if (isFocus && mode != abc && !isQwerty && !GameCanvas::isTouch)
        mFont::sans_7_white->drawString(g, modes[mode], x + xCamText + width - 4, middle - 5, mFont::RIGHT);
}
