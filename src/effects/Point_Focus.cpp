/*
 * Moves a point to its target with a speed that changes gradually, so it may overshoot and turn
 * back.
 */
#include "effects/Point_Focus.h"

#include "platform/CRes.h"

namespace {

// Raises the speed towards the target by one, up to 4.
void speedUp(int& speed, bool isAhead) {
    if (isAhead) {
        if (speed <= 3) speed++;
    } else if (speed >= -3) {
        speed--;
    }
}

}  // namespace

bool Point_Focus::update() {
    speedUp(vx, x < toX);
    speedUp(vy, y < toY);
    // Checked before moving, so an arriving point stops where it is.
    if (CRes::abs(toX - x) < maxdis && CRes::abs(toY - y) < maxdis) {
        vx = vy = 0;
        return true;
    }
    x += vx;
    y += vy;
    return false;
}

void Point_Focus::createNormal() {
    vx = CRes::random_Am(0, 5);
    vy = CRes::random_Am(0, 5);
}
