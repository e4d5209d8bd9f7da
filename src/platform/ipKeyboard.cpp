/*
 * Opens the on-screen keyboard and, from repeated calls of update(), passes the finished text to
 * the stored action once.
 */
#include "platform/ipKeyboard.h"

#include "engine/Keyboard.h"
#include "platform/IKAction.h"

using engine::Keyboard;

void ipKeyboard::openKeyBoard(const std::string& caption, int type, const std::string& text,
                              const Ref<IKAction>& action) {
    act = action;
    Keyboard::hideInput = false;
    Keyboard::Options options;
    // Any type but TEXT and PASS asks for numbers.
    options.kind = type == TEXT || type == PASS ? Keyboard::Text : Keyboard::Numbers;
    options.secure = type == PASS;
    options.placeholder = caption;
    tk = Ref<Keyboard>(Keyboard::open(text, options));
}

void ipKeyboard::update() {
    if (!tk || !tk->takeDone()) return;
    // The action may open the keyboard again, so `tk` is emptied before the action runs.
    const auto keyboard = std::exchange(tk, nullptr);
    // Held separately, because openKeyBoard() called from within perform() overwrites `act`.
    const auto action = act;
    if (action) action->perform(keyboard->text());
    keyboard->clear();
}
