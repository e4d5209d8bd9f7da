#pragma once
#include "platform/handles.h"

class mGraphics;

// The crossing up a waterfall into the sky.
class MapGotoSky {
public:
    static void setPos();
    static void update();
    static void paint(mGraphics& g);
    static void updateKeyRhythm();
    static void paintRhythm(mGraphics& g);
    static void SetPosNextMove();
    static void setTypeMoveStrait(int8_t type);

    inline static int hMax = 0, wMax = 0;
    // The ship has reached the rising water: its wake looks like the sky.
    inline static bool isBeginEffBoat = false;
    inline static bool isStopUpdateCamera = false;
};
