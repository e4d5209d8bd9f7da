#pragma once
#include "events/LuckyScreen.h"

// The wheel of shells.
class QuayOcSenScreen : public LuckyScreen {
public:
    // The potion that is its ticket.
    int16_t idVe = 0;
    inline static Ref<QuayOcSenScreen> instance;
};
