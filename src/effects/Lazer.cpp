/*
 * Draws a straight coloured beam with a white core, whose half-width paint reads from the
 * countdown that create starts and update runs.
 */
#include "effects/Lazer.h"

#include "platform/CRes.h"
#include "platform/mGraphics.h"

void Lazer::create(int8_t type, int x, int y, int xTo, int yTo) {
    this->type = type;
    this->x = x;
    this->y = y;
    xlim = xTo;
    ylim = yTo;
    xkc = xTo - x;
    ykc = yTo - y;
    angle0 = CRes::angle(xkc, ykc);
    lim = time = 10;
}

void Lazer::paint(mGraphics& g) {
    // Steep beams are thickened sideways, because copies of a vertical line shifted along y would
    // mostly cover one another.
    const bool isSteep = (angle0 > 60 && angle0 < 120) || (angle0 > 240 && angle0 < 300);
    const auto line = [&](int aside) {
        const int fromX = isSteep ? x + aside : x, fromY = isSteep ? y : y + aside;
        g.drawLine(fromX, fromY, fromX + xkc, fromY + ykc);
    };
    const auto band = [&](int rgb, int width) {
        g.setColor(rgb);
        for (int i = 0; i < width; i++) {
            line(i);
            line(-i);
        }
    };
    band(color[idColor], lim);
    // White goes on last to stay visible: at lim 10 it covers offsets -4 to 4, the colour -9 to 9.
    band(0xFFFFFF, lim / 2);
}

void Lazer::update() {
    if (type == 1) {
        update2();
        return;
    }
    // Full width lasts nine updates; then lim drops by one each time, reaching 0 on the
    // nineteenth.
    if (time-- >= 2) return;
    if (--lim <= 0) removeEff();
}

void Lazer::update2() {
    if (time <= 1) removeEff();
    if (time >= 0) time--;
    if (lim-- < 2) lim = maxlim;
}

void Lazer::removeEff() {
    f = -1;
    isStop = true;
}
