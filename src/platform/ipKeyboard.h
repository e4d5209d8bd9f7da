#pragma once
#include <string>

#include "platform/handles.h"

namespace engine {
class Keyboard;
}
struct IKAction;

// Asks for one text with the on-screen keyboard and hands it to an action.
struct ipKeyboard {
    static constexpr int TEXT = 0, NUMBERIC = 1, PASS = 2;
    inline static ofRun<Ref<engine::Keyboard>> tk;
    inline static ofRun<Ref<IKAction>> act;

    // Asking again drops the question before.
    static void openKeyBoard(const std::string& caption, int type, const std::string& text,
                             const Ref<IKAction>& action);
    static void update();
};
