#pragma once
#include "ui/PaintListScreen.h"

// The player's party.
class PartyScreen : public PaintListScreen {
public:
    static const Ref<PartyScreen>& gI();

    inline static Ref<PartyScreen> instance;
};
