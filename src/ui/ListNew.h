#pragma once
#include "platform/handles.h"
#include "ui/Glide.h"

// The scrolling of a list in a window, with its touch area and the row that the keys have chosen.
class ListNew : public Object, public Glide {
public:
    void create() {}
    // `limX` is how many pixels the list can be scrolled. With `isLim0` a number below 0 counts as 0.
    void create(int x, int y, int maxW, int maxH, int itemH, int maxSize, int limX, bool isLim0);
    // The window's updatePointer calls update_Pos_UP_DOWN or updatePos_LEFT_RIGHT once per tick.
    void update_Pos_UP_DOWN();
    void updatePos_LEFT_RIGHT();
    void updateMenuKey();
    void updateMenu();

    // The touch area.
    int x = 0;
    int y = 0;
    int maxW = 0;
    int maxH = 0;
    // A row's height and the number of rows, for updateMenuKey.
    int itemH = 0;
    int maxSize = 0;
    // The row that the keys have chosen; -1 once a finger has moved the list.
    int value = 0;

private:
    void followPointer(int p);
};
