#pragma once
#include <array>

// How a list follows the finger: it stretches past its ends at half the speed, coasts after a flick and eases to where
// it should be. The holder draws its rows, shifted by `cmx`.
struct Glide {
    // Where it is, where it is going, and how far it may.
    int cmx = 0;
    int cmtoX = 0;
    int cmxLim = 0;
    int pointerDownTime = 0;
    // -1000 when the press has been used.
    int pointerDownFirstX = 0;
    // Newest first.
    std::array<int, 3> pointerDownLastX{};
    bool pointerIsDowning = false;
    // The finger stopped a list that was coasting: no tap, and no flick.
    bool isDownWhenRunning = false;
    // Hundredths of a pixel a tick.
    int cmRun = 0;
    int cmvx = 0;
    // What the easing left over, in sixteenths.
    int cmdx = 0;

    void setToX(int value);
    // Once per tick from the holder's update.
    void moveCamera();

protected:
    void beginDrag(int p);
    // False while the finger keeps still.
    bool drag(int p);
    bool isTap(int p) const;
    void stayHere();
    // Springs back, or coasts.
    void letGo(int p);
    void endDrag();
};
