#pragma once
#include <array>

// How a list follows the finger: it stretches past its ends at half the speed, coasts after a flick and eases to where
// it should be. The holder draws its rows, shifted by `cmx`, whichever way the list runs.
struct Glide {
    void setToX(int value);
    // Once per tick from the holder's update.
    void moveCamera();

    // Where it is, where it is going, and how far it may.
    int cmx = 0;
    int cmtoX = 0;
    int cmxLim = 0;
    int pointerDownTime = 0;
    // Where the touch began; -1000 when it can't be a tap any more.
    int pointerDownFirstX = 0;
    // The last places of the finger, newest first.
    std::array<int, 3> pointerDownLastX{};
    bool pointerIsDowning = false;
    // The finger stopped a list that was coasting: no tap, and no flick.
    bool isDownWhenRunning = false;
    // Hundredths of a pixel per tick.
    int cmRun = 0;
    // What the easing has left over, in sixteenths of a pixel.
    int cmdx = 0;

protected:
    // While the finger is down: a touch that began inside the area moves the list. True once it does.
    bool pull(int p, int x, int y, int w, int h);
    bool isMoving() const { return pointerDownLastX[0] != pointerDownLastX[1]; }
    bool isHeld(int p, int ticks) const {
        return pointerDownTime > ticks && pointerDownFirstX == p && !isDownWhenRunning;
    }
    bool isTap(int p) const;
    void stay();
    // Springs back from beyond an end, or coasts.
    void swing(int p);
    void endPull();
};
