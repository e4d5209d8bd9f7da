#pragma once
#include "ui/MainScreen.h"

// Where things are taken apart, joined and rebuilt.
class SplitScreen : public MainScreen {
public:
    // Puts the chosen item in.
    Ref<iCommand> cmdBovao;
    int8_t typeRebuild = 0;
    inline static Ref<SplitScreen> instance;
};
