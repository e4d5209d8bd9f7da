/*
 * Lays out a row of gifts and slides it when it is wider than its window; create() fixes the
 * range, update() moves `xplus` within it, and paint() subtracts `xplus`.
 */
#include "events/QuaNapThe.h"

#include <algorithm>

#include "items/ItemQuaNT.h"
#include "platform/mGraphics.h"

namespace {

constexpr int gap = 3, pitch = QuaNapThe::sizeItem + gap;
constexpr int giftsInView = 3;

}  // namespace

void QuaNapThe::create(int price, int8_t status, int16_t sizeQ) {
    cost = price;
    statusNhan = status;
    numQua = sizeQ;
    vecQua = make<mVector<ItemQuaNT>>();
    // Three gifts take 3 * 32 - 3 = 93 pixels, just the window, so the limit is 0; five give 157 -
    // 93 = 64.
    limit = std::max(numQua * pitch - gap - wPaintQua, 0);
    isRun = limit > 0;
}

void QuaNapThe::paint(mGraphics& g, int x, int y) {
    const bool isMoving = isRun && numQua > giftsInView;
    for (int i = 0; i < vecQua->size() && (isMoving || i < giftsInView); i++)
        vecQua->elementAt(i)->paint(g, x + sizeItem / 2 + pitch * i - (isMoving ? xplus : 0), y + sizeItem / 2,
                                    sizeItem);
}

void QuaNapThe::update() {
    if (!isRun) {
        isDelay = false;
        time = xplus = 0;
        return;
    }
    time++;
    if (isDelay && t >= time) return;
    if (time > 10) xplus += isLeftRight ? -speed : speed;
    // The turn comes one pixel past the end, and the first step back returns into range.
    isDelay = xplus < 0 || xplus > limit;
    if (!isDelay) return;
    isLeftRight = !isLeftRight;
    t = time + timeDelay;
}
