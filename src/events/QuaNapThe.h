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
    // While it runs, the caller clips it.
    void paint(mGraphics& g, int x, int y);
    void update();

    // What has been gathered towards it.
    int rubyDaNap = 0;
    int cost = 0;
    int8_t statusNhan = 0;
    int16_t numQua = 0;
    Ref<mVector<ItemQuaNT>> vecQua;
    // How far the strip has moved to the left, and how far it may.
    int xplus = 0, limit = 0;
    bool isRun = false;
    // On its way back.
    bool isLeftRight = false;
    int time = 0;
    // It rests at an end until `time` is past `t`.
    bool isDelay = false;
    int t = 0;
};
