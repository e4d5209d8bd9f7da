#pragma once
#include "platform/handles.h"

class mGraphics;

// The crossing to the temple, under swinging axes.
class MapGotoTemple {
public:
    static void setPos();
    static void update();
    static void paint(mGraphics& g);
    static void updateKeyRhythm();
    static void paintRhythm(mGraphics& g);
    static void SetPosNextMove();
    static void setTypeMoveStrait(int8_t type);

    inline static int xHardCode = 0, yHardCode = 0, vxHardCode = 6;
    inline static int8_t finalMove = 0;
};
