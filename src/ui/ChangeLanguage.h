#pragma once
#include "ui/IAction.h"

class iCommand;

// The game in its other language. It starts again for that, and remembers.
struct ChangeLanguage : IAction {
    // Names the other language in its own words, for those who can't read this one.
    static Ref<iCommand> cmd();
    void perform() override;
};
