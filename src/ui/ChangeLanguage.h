#pragma once
#include "ui/IAction.h"

class iCommand;

// Switches the game to its other language: stores the choice, and starts the game again.
struct ChangeLanguage : IAction {
    // Returns the button that switches the language. Its caption is in the other language, for those who can't read the
    // current one.
    static Ref<iCommand> cmd();
    void perform() override;
};
