#pragma once
#include <array>

// The scrolling of a list. The list follows the finger, moves at half the speed past its ends, coasts after a flick,
// and eases to its target. The window with the list draws the rows shifted by `cmx`, upwards or to the left.
struct Glide {
    void setToX(int value);
    // The window's `update` calls this once per tick.
    void moveCamera();

    // In pixels: how far the list is scrolled, the target to which it eases, and how far it can be scrolled.
    int cmx = 0;
    int cmtoX = 0;
    int cmxLim = 0;
    // For how many ticks the finger has been down.
    int pointerDownTime = 0;
    // Where the touch began; -1000 when it can't be a tap any more.
    int pointerDownFirstX = 0;
    // The last places of the finger, newest first.
    std::array<int, 3> pointerDownLastX{};
    bool pointerIsDowning = false;
    // This touch has stopped a coasting list, so it is neither a tap nor a flick.
    bool isDownWhenRunning = false;
    // The speed of a coasting list, in hundredths of a pixel per tick.
    int cmRun = 0;
    // What the last step of easing has left over, in sixteenths of a pixel.
    int cmdx = 0;

protected:
    // In these functions `p` is the place of the finger: its y for a list that scrolls upwards, else its x.

    // Called in each tick while the finger is down. For a touch that began inside the area, the first call only notes
    // the place, and further calls move the list and return true.
    bool pull(int p, int x, int y, int w, int h);
    bool isMoving() const { return pointerDownLastX[0] != pointerDownLastX[1]; }
    bool isHeld(int p, int ticks) const {
        return pointerDownTime > ticks && pointerDownFirstX == p && !isDownWhenRunning;
    }
    bool isTap(int p) const;
    void stopHere();
    // Called when the finger is lifted. Lets the list return from beyond an end, or coast after a flick.
    void springOrCoast(int p);
    void endPull();
};
