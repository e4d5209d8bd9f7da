#include "ui/Glide.h"

#include <algorithm>
#include <cstdlib>

#include "ui/GameCanvas.h"

void Glide::setToX(int value) { cmtoX = std::min(std::max(value, 0), cmxLim); }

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
    cmvx = (cmtoX - cmx) * 4;
    const int way = cmdx + cmvx;
    cmdx = way & 15;
    cmx += way >> 4;
}

void Glide::beginDrag(int p) {
    pointerDownLastX.fill(p);
    pointerDownFirstX = p;
    pointerIsDowning = true;
    isDownWhenRunning = cmRun != 0;
    cmRun = 0;
}

bool Glide::drag(int p) {
    const int d = p - pointerDownLastX[0];
    pointerDownLastX = {p, pointerDownLastX[0], pointerDownLastX[1]};
    setToX(cmtoX - d);
    cmx -= cmx < 0 || cmx > cmxLim ? d / 2 : d;
    return d != 0;
}

bool Glide::isTap(int p) const {
    return std::abs(p - pointerDownLastX[0]) <= 19 && std::abs(p - pointerDownFirstX) <= 19 && !isDownWhenRunning &&
           GameCanvas::isPointerSelect;
}

void Glide::stayHere() {
    cmRun = 0;
    cmtoX = cmx;
    pointerDownFirstX = -1000;
}

void Glide::letGo(int p) {
    if (cmx < 0 || cmx > cmxLim) {
        setToX(cmx);
        return;
    }
    const int way = p - pointerDownLastX[2];
    cmRun = way < -10 ? 1000 : way > 10 ? -1000 : 0;
}

void Glide::endDrag() {
    pointerDownTime = 0;
    pointerIsDowning = false;
}
