#include "ui/ListNew.h"

#include <algorithm>
#include <cstdlib>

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

void ListNew::setToX(int to) { cmtoX = std::min(std::max(to, 0), cmxLim); }

void ListNew::update_Pos_UP_DOWN() { followPointer(GameCanvas::py); }

void ListNew::updatePos_LEFT_RIGHT() { followPointer(GameCanvas::px); }

void ListNew::followPointer(int p) {
    if (GameCanvas::isPointerDown) {
        if (!pointerIsDowning) {
            // A finger that slides in from outside moves something else.
            if (!GameCanvas::isPointLast(x, y, maxW, maxH) || !GameCanvas::isPointer(x, y, maxW, maxH)) return;
            pointerDownLastX.fill(p);
            pointerDownFirstX = p;
            pointerIsDowning = true;
            isDownWhenRunning = cmRun != 0;
            cmRun = 0;
            return;
        }
        // Held still for long: no tap.
        if (++pointerDownTime > 5 && pointerDownFirstX == p && !isDownWhenRunning) pointerDownFirstX = -1000;
        const int d = p - pointerDownLastX[0];
        if (d != 0) value = -1;
        pointerDownLastX = {p, pointerDownLastX[0], pointerDownLastX[1]};
        setToX(cmtoX - d);
        const bool isPastEnd = cmx < 0 || cmx > cmxLim || (cmx == 0 && d > 0) || (cmx == cmxLim && d < 0);
        cmx -= isPastEnd ? d / 2 : d;
    }
    if (GameCanvas::isPointerClick && pointerIsDowning) letGo(p);
    // Something that came over the list took the release.
    if (!GameCanvas::isPointerDown) pointerIsDowning = false;
}

void ListNew::letGo(int p) {
    GameCanvas::isPointerClick = false;
    const bool isStill = std::abs(p - pointerDownLastX[0]) <= 19 && std::abs(p - pointerDownFirstX) <= 19;
    if (isStill && !isDownWhenRunning && GameCanvas::isPointerSelect) {
        cmRun = 0;
        pointerDownFirstX = -1000;
        cmtoX = cmx;
    } else if (value == -1 && !isDownWhenRunning) {
        const int flick = p - pointerDownLastX[2];
        if (cmx < 0)
            cmtoX = 0;
        else if (cmx > cmxLim)
            cmtoX = cmxLim;
        else
            cmRun = flick < -10 ? 1000 : flick > 10 ? -1000 : 0;
    }
    pointerDownTime = 0;
    pointerIsDowning = false;
}

void ListNew::moveCamera() {
    if (pointerIsDowning) return;
    if (cmRun != 0) {
        cmtoX += cmRun / 100;
        if (cmtoX < 0 || cmtoX > cmxLim)
            setToX(cmtoX);
        else
            cmx = cmtoX;
        cmRun = cmRun * 9 / 10;
        if (std::abs(cmRun) < 100) cmRun = 0;
    }
    if (cmtoX == cmx) return;
    const int way = cmdx + (cmtoX - cmx) * 4;
    cmdx = way & 15;
    cmx += way >> 4;
}

void ListNew::updateMenuKey() {
    const auto pressed = [](int slot, int other) {
        if (!GameCanvas::keyMyPressed[slot]) return false;
        GameCanvas::clearKeyPressed(slot);
        GameCanvas::clearKeyPressed(other);
        return true;
    };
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
