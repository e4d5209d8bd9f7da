#pragma once
#include <string>

#include "platform/handles.h"

namespace engine {
class Keyboard;
}
struct IKAction;

// Asks the player for a text with the on-screen keyboard, and hands it to an action.
struct ipKeyboard {
    static constexpr int TEXT = 0, NUMBERIC = 1, PASS = 2;
    inline static ofRun<Ref<engine::Keyboard>> tk;  // the open keyboard
    inline static ofRun<Ref<IKAction>> act;         // gets the text that was typed

    // Opens the keyboard with `text` in it. Another call before the player has finished replaces the first.
    static void openKeyBoard(const std::string& caption, int type, const std::string& text,
                             const Ref<IKAction>& action);
    static void update();
};
