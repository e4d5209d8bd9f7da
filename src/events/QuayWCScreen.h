#pragma once
#include "events/LuckyScreen.h"

// The wheel of a tournament. Its tickets are not in the bag: the server counts them.
class QuayWCScreen : public LuckyScreen {
public:
    void create();
    // Takes the server's picture of the ticket, once it has arrived.
    void loadIconVongQuay();

    void paint(mGraphics& g) override;
    void commandPointer(int index, int subIndex) override;
    void setPosPotion() override;
    void loadImgVongQuay() override;
    int updateNumve() override { return numVe; }

    int16_t idIconVongQuay = -1;
    int16_t numLanDaQuay = 0;  // how many spins the player has made
    int16_t numVe = 0;         // how many tickets he has left

    inline static ofHero<Ref<QuayWCScreen>> instance;
};
