#pragma once
#include "platform/handles.h"
#include "platform/mGraphics.h"

// The area of an on-screen pad for the thumb, which depends on the screen's size. Nothing draws the pad.
class GamePad : public Object {
public:
    void create();
    void update() {}
    void paint(mGraphics& g) {}
    bool checkPointerMove(int distance) const { return true; }
    bool disableClickMove() const { return false; }
    bool disableCheckDrag() const { return isGamePad; }
    void resetHold();

    // The pad's outer radius in logical pixels.
    int R = 28;
    int xZone = 0, yZone = 0, wZone = 0, hZone = 0;
    bool isGamePad = false, isSmallGamePad = false, isMediumGamePad = false, isLargeGamePad = false;
};
