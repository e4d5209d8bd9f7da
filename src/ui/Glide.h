#pragma once
#include <array>

// The scrolling of a list. The list follows the finger, moves at half the speed past its ends, coasts after a flick,
// and eases to its target. The holder draws the rows shifted by `cmx`, upwards or to the left.
struct Glide {
    void setToX(int value);
    // The holder's `update` calls this once per tick.
    void moveCamera();

    // How many pixels the list is scrolled, where it is going, and the end of its way.
    int cmx = 0;
    int cmtoX = 0;
    int cmxLim = 0;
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
    // Called while the finger is down. A touch that began inside the area moves the list; returns whether it does.
    bool pull(int p, int x, int y, int w, int h);
    bool isMoving() const { return pointerDownLastX[0] != pointerDownLastX[1]; }
    bool isHeld(int p, int ticks) const {
        return pointerDownTime > ticks && pointerDownFirstX == p && !isDownWhenRunning;
    }
    bool isTap(int p) const;
    void stay();
    // After the finger is lifted: lets the list spring back from beyond an end, or coast.
    void swing(int p);
    void endPull();
};
