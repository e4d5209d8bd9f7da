#pragma once
#include <cstdint>

#include "platform/handles.h"

class ItemQuaNT;
class mGraphics;

// A tier of rewards: what it costs, and a strip of its gifts that runs back and forth when they are many.
class QuaNapThe : public Object {
public:
    static constexpr int speed = 1, sizeItem = 29, wPaintQua = 93, timeDelay = 20;

    void create(int cost, int8_t status, int16_t sizeQ);
    // Paints the strip of gifts. While it moves (`isRun`), the caller must clip it.
    void paint(mGraphics& g, int x, int y);
    void update();

    // How much has been topped up for this tier. It stays 0 in lists whose tiers share one sum, TierList::rubyDaNap.
    int rubyDaNap = 0;
    int cost = 0;
    int8_t statusNhan = 0;  // one of the TYPE_ values of TierList
    int16_t numQua = 0;
    Ref<mVector<ItemQuaNT>> vecQua;
    // How far the strip has moved to the left, and how far it can, in pixels.
    int xplus = 0, limit = 0;
    bool isRun = false;
    bool isLeftRight = false;  // true while the strip moves back
    int time = 0;              // ticks since the strip began to run
    bool isDelay = false;      // true while the strip rests at an end
    int t = 0;                 // the strip moves on when `time` is past this
};
