#pragma once
#include <array>

#include "platform/handles.h"

// The scroll state of a list that follows the finger, stretches past its ends, and coasts after a flick.
// Its holder draws the rows, shifted by `cmx`, whichever way the list runs.
class ListNew : public Object {
public:
    void create() {}
    void create(int x, int y, int maxW, int maxH, int itemH, int maxSize, int limX, bool isLim0);
    void setToX(int value);
    // Once per tick from the holder's pointer handling.
    void update_Pos_UP_DOWN();
    void updatePos_LEFT_RIGHT();
    // Once per tick from the holder's update.
    void moveCamera();
    void updateMenuKey();
    void updateMenu();

    // The touch area.
    int x = 0;
    int y = 0;
    int maxW = 0;
    int maxH = 0;
    int itemH = 0;
    int maxSize = 0;
    // The row that the keys have chosen; -1 once a finger has moved the list.
    int value = 0;
    int cmtoX = 0;
    int cmx = 0;
    int cmxLim = 0;
    int pointerDownTime = 0;
    // Where the touch began; -1000 when it can't be a tap any more.
    int pointerDownFirstX = 0;
    // The last places of the finger, newest first.
    std::array<int, 3> pointerDownLastX{};
    bool pointerIsDowning = false;
    bool isDownWhenRunning = false;
    // Hundredths of a pixel per tick.
    int cmRun = 0;
    // What the easing has left over, in sixteenths of a pixel.
    int cmdx = 0;

private:
    void followPointer(int p);
    void letGo(int p);
};
