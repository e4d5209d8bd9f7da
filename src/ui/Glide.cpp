/*
 * Scrolls a list along one axis by moving its position cmx towards a target, cmtoX, which is
 * limited to the range from 0 to cmxLim. While a finger is down, pull shifts both and moveCamera
 * stands still. After the release, springOrCoast chooses the nearer end as the target or sets a
 * speed, and moveCamera acts on it once endPull has cleared pointerIsDowning.
 */
#include "ui/Glide.h"

#include <algorithm>
#include <cstdlib>

#include "ui/GameCanvas.h"

void Glide::setToX(int to) { cmtoX = std::min(std::max(to, 0), cmxLim); }

void Glide::moveCamera() {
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
    // Each tick covers a quarter of the distance, and cmdx carries the rest in sixteenths. From
    // cmdx 0, a distance of 1 gives 4, 8, 12, then 16, which moves cmx by 1.
    const int sixteenths = cmdx + (cmtoX - cmx) * 4;
    cmdx = sixteenths & 15;
    cmx += sixteenths >> 4;
}

bool Glide::pull(int p, int x, int y, int w, int h) {
    if (!pointerIsDowning) {
        // A touch that began outside the list does not move the list, even when the finger slides over it.
        if (!GameCanvas::isPointLast(x, y, w, h) || !GameCanvas::isPointer(x, y, w, h)) return false;
        pointerDownLastX.fill(p);
        pointerDownFirstX = p;
        pointerIsDowning = true;
        isDownWhenRunning = cmRun != 0;
        cmRun = 0;
        return false;
    }
    pointerDownTime++;
    const int d = p - pointerDownLastX[0];
    pointerDownLastX = {p, pointerDownLastX[0], pointerDownLastX[1]};
    setToX(cmtoX - d);
    // Past an end the list follows at half the finger's pace: a move of 10 shifts cmx by 5.
    const bool isPastEnd = cmx < 0 || cmx > cmxLim || (cmx == 0 && d > 0) || (cmx == cmxLim && d < 0);
    cmx -= isPastEnd ? d / 2 : d;
    return true;
}

bool Glide::isTap(int p) const {
    return std::abs(p - pointerDownLastX[0]) <= 19 && std::abs(p - pointerDownFirstX) <= 19 && !isDownWhenRunning &&
           GameCanvas::isPointerSelect;
}

void Glide::stopHere() {
    cmRun = 0;
    pointerDownFirstX = -1000;
    cmtoX = cmx;
}

void Glide::springOrCoast(int p) {
    const int lastMove = p - pointerDownLastX[2];
    if (cmx < 0)
        cmtoX = 0;
    else if (cmx > cmxLim)
        cmtoX = cmxLim;
    else
        cmRun = lastMove < -10 ? 1000 : lastMove > 10 ? -1000 : 0;
}

void Glide::endPull() {
    pointerDownTime = 0;
    pointerIsDowning = false;
}
