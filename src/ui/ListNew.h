#pragma once
#include <array>

#include "platform/handles.h"

class iCommand;

// The scroll state of a list that follows the finger, stretches past its ends, and coasts after a flick.
// Its holder draws the rows, shifted by `cmx`.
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

    int maxW = 0;
    int itemH = 0;
    int maxH = 0;
    int maxSize = 0;
    int x = 0;
    int y = 0;
    int value = 0;
    int cmtoX = 0;
    int cmx = 0;
    int cmdy = 0;
    int cmvy = 0;
    int cmxLim = 0;
    int pointerDownTime = 0;
    int pointerDownFirstX = 0;
    std::array<int, 3> pointerDownLastX{};
    bool pointerIsDowning = false;
    bool isDownWhenRunning = false;
    int cmRun = 0;
    Ref<mVector<iCommand>> vecCmd;
    int w = 0;
    int cmvx = 0;
    int cmdx = 0;

private:
    void followPointer(int p);
};
