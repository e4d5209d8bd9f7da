/*
 * Sizes the pad's zone by the screen's width, where 300 to 380 counts as medium, and clears
 * pointer and held keys on request.
 */
#include "platform/GamePad.h"

#include "platform/MotherCanvas.h"
#include "ui/GameCanvas.h"

void GamePad::create() {
    isSmallGamePad = MotherCanvas::w < 300;
    isLargeGamePad = MotherCanvas::w > 380;
    isMediumGamePad = !isSmallGamePad && !isLargeGamePad;
    yZone = MotherCanvas::hh / 2;
    // On a large pad, an hw of 200 gives 200 / 4 * 3 - 20 = 130.
    wZone = isLargeGamePad ? MotherCanvas::hw / 4 * 3 - 20 : MotherCanvas::hw;
    hZone = isLargeGamePad ? MotherCanvas::h : MotherCanvas::h - 80;
}

void GamePad::resetHold() {
    GameCanvas::isPointerDown = false;
    GameCanvas::isPointerRelease = false;
    for (int i = 0; i < GameCanvas::keyMyHold.size(); i++) GameCanvas::keyMyHold[i] = false;
}
