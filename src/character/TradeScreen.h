#pragma once
#include "ui/MainScreen.h"

// Two heroes exchange things.
class TradeScreen : public MainScreen {
public:
    // Puts the chosen item in.
    Ref<iCommand> cmdBovao;
    inline static Ref<TradeScreen> instance;
};
