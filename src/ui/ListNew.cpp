#include "ui/ListNew.h"

#include <algorithm>

#include "ui/GameCanvas.h"

void ListNew::create(int xList, int yList, int w, int h, int hItem, int size, int limX, bool isLim0) {
    x = xList;
    y = yList;
    maxW = w;
    maxH = h;
    itemH = hItem;
    maxSize = size;
    cmxLim = isLim0 ? std::max(limX, 0) : limX;
}

void ListNew::update_Pos_UP_DOWN() { followPointer(GameCanvas::py); }

void ListNew::updatePos_LEFT_RIGHT() { followPointer(GameCanvas::px); }

void ListNew::followPointer(int p) {
    if (GameCanvas::isPointerDown) {
        if (!pull(p, x, y, maxW, maxH)) return;
        // A finger that rests for more than 5 ticks makes no tap.
        if (isHeld(p, 5)) pointerDownFirstX = -1000;
        if (isMoving()) value = -1;
    }
    if (GameCanvas::isPointerClick && pointerIsDowning) {
        GameCanvas::isPointerClick = false;
        if (isTap(p))
            stopHere();
        else if (value == -1 && !isDownWhenRunning)
            springOrCoast(p);
        endPull();
    }
    // A window that has opened over the list may have used the release of the finger.
    if (!GameCanvas::isPointerDown) pointerIsDowning = false;
}

void ListNew::updateMenuKey() {
    const auto pressed = [](int slot, int other) {
        if (!GameCanvas::keyMyPressed[slot]) return false;
        GameCanvas::clearKeyPressed(slot);
        GameCanvas::clearKeyPressed(other);
        return true;
    };
    // The arrow keys have the slots 2 (up), 4 (left), 6 (right) and 8 (down). Up also drops a waiting press of left.
    // Down also drops a waiting press of right.
    int row = value;
    if (pressed(2, 4))
        row = value > 0 ? value - 1 : maxSize - 1;
    else if (pressed(8, 6))
        row = std::min(value + 1, maxSize - 1);
    else
        return update_Pos_UP_DOWN();
    value = row;
    cmtoX = std::max(std::min(itemH * (value + 1) - maxH / 2, cmxLim), 0);
    if (value == 0 || value == maxSize - 1) cmx = cmtoX;
    update_Pos_UP_DOWN();
}

void ListNew::updateMenu() {
    moveCamera();
    updateMenuKey();
}
