#pragma once
#include "platform/handles.h"
#include "platform/mGraphics.h"

// Where a pad for the thumb lies on screens of three widths.
class GamePad : public Object {
public:
    void create();
    void update() {}
    void paint(mGraphics& g) {}
    bool checkPointerMove(int distance) const { return true; }
    bool disableClickMove() const { return false; }
    bool disableCheckDrag() const { return isGamePad; }
    void resetHold();

    // Outer radius.
    int R = 28;
    int xZone = 0, yZone = 0, wZone = 0, hZone = 0;
    bool isGamePad = false, isSmallGamePad = false, isMediumGamePad = false, isLargeGamePad = false;
};
