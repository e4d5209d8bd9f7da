/*
 * Turns a list's scroll offset into the place of a thumb and draws it in its frame, after setInfo
 * has given the bar its height.
 */
#include "ui/Scroll.h"

#include <algorithm>
#include <cstdlib>

#include "platform/mGraphics.h"

void Scroll::setInfo(int px, int py, int ph, int rgb) {
    x = px;
    y = py;
    h = ph;
    color = rgb;
    hRectScroll = maxRectScroll;
    hScroll = h - maxRectScroll;
}

void Scroll::setYScrool(int yS, int yMax) {
    if (yMax < 1) return;
    const int yThumb = int(int64_t(yS) * hScroll / yMax);
    yScroll = std::max(std::min(yThumb, hScroll), 0);
    // Past an end the excess is divided by 18: with hScroll 100, an offset of 272 of 200 gives
    // 136, so 36 / 18 = 2.
    hEffScroll = yThumb > hScroll ? (yThumb - hScroll) / 18 : yThumb < 0 ? -(-yThumb / 18) : 0;
    sethEff();
}

void Scroll::sethEff() { hEffScroll = std::clamp(hEffScroll, -12, 12); }

void Scroll::paint(mGraphics& g) {
    g.setColor(color);
    g.fillRect(x - 2, y - 1, 3, 1);
    g.fillRect(x - 3, y, 1, h - 1);
    g.fillRect(x + 1, y, 1, h - 1);
    g.fillRect(x - 2, y + h - 1, 3, 1);
    g.fillRect(x - 2, y + yScroll + std::max(hEffScroll, 0), 3, hRectScroll - std::abs(hEffScroll));
}
