// How objects move: speeds, straight steps, blocked ground, and going to the places that the server gives.
#include "effects/Effect_End.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "platform/CRes.h"
#include "ui/GameCanvas.h"
#include "world/Boat.h"
#include "world/ObjMove.h"

namespace {

// Returns a speed of `step` pixels in each tick, in the direction of `to`.
int speedTowards(int from, int to, int step) { return to >= from ? step : -step; }

bool isLogin() { return GameCanvas::loginScr && GameCanvas::currentScreen == GameCanvas::loginScr; }

}  // namespace

void MainObject::setSpeed(int vM, int vySeaM) {
    vMax = vM * (100 + GameCanvas::percent) / 100;
    vMaxYSea = vySeaM * (100 + GameCanvas::percent) / 100;
}

void MainObject::getSpeedforRun(int max) {
    vx = Dir == DIR_LEFT ? -max : Dir == DIR_RIGHT ? max : 0;
    vy = Dir == DIR_UP ? -max : Dir == DIR_DOWN ? max : 0;
}

void MainObject::resetAction() {
    resetBeginFire();
    f = 0;
    if (Action != AC_FIRE && Action != AC_AVA && Action != AC_DIE) Action = AC_STAND;
}

void MainObject::resetBeginFire() {
    vx = vy = 0;
    toX = x;
    toY = y;
}

// -- Steps -----------------------------------------------------------------------------------------------------------

void MainObject::move_to_XY() {
    if (CRes::abs(x - toX) > vMax) {
        Action = AC_MOVE;
        vx = speedTowards(x, toX, vMax);
        vy = 0;
        Dir = vx > 0 ? DIR_RIGHT : DIR_LEFT;
        return;
    }
    vx = 0;
    if (CRes::abs(y - toY) <= vMax) {
        vy = 0;
        return;
    }
    Action = AC_MOVE;
    const bool isDown = toY >= y;
    const bool isOnWater =
        isDown ? LoadMap::specMap == LoadMap::MAP_SEA || typeActionBoat != ACTIONBOAT_NORMAL || isLogin()
               : checkBoatSea();
    vy = speedTowards(y, toY, isOnWater ? vMaxYSea : vMax);
    Dir = isDown ? DIR_DOWN : DIR_UP;
}

void MainObject::move_to_XY_Normal() {
    const bool isFarX = CRes::abs(x - toX) >= vMax, isFarY = CRes::abs(y - toY) >= vMax;
    if (isFarX && (isDirMove || !isFarY))
        moveX();
    else if (isFarY)
        moveY();
    else
        vx = vy = 0;
}

void MainObject::moveX() {
    Action = AC_MOVE;
    vy = 0;
    if (CRes::abs(x - toX) < vMax) {
        vx = toX - x;
        return;
    }
    vx = speedTowards(x, toX, vMax);
    Dir = toX >= x ? DIR_RIGHT : DIR_LEFT;
}

void MainObject::moveY() {
    Action = AC_MOVE;
    vx = 0;
    const int step = checkBoatSea() ? vMaxYSea : vMax;
    if (CRes::abs(y - toY) < step) {
        vy = toY - y;
        return;
    }
    vy = speedTowards(y, toY, step);
    Dir = toY >= y ? DIR_DOWN : DIR_UP;
}

// On blocked ground the object stops, and then tries the other axis first. timeFreeMove counts these stops, and each
// tick without a stop takes one off. When it is 9 or more, the next stop sets it to 25. While it is above 11, the
// object walks through blocked ground, to get out of a corner.
void MainObject::setMove(int8_t MonWater, int t) {
    constexpr int mostStops = 9, freeFrom = 25, freeUntil = 11;
    if (typeActionBoat != ACTIONBOAT_NORMAL) return;
    if (LoadMap::Tile_Stand(t) && timeFreeMove <= freeUntil) {
        vx = vy = 0;
        isDirMove = !isDirMove;
        timeFreeMove = timeFreeMove < mostStops ? timeFreeMove + 1 : freeFrom;
    } else if (timeFreeMove > 0) {
        timeFreeMove--;
    }
}

void MainObject::updateDirPaint() {
    if (Dir == DIR_UP) {
        if (toX > x) type_left_right = DIR_RIGHT;
        if (toX < x) type_left_right = DIR_LEFT;
    } else if (Dir == DIR_LEFT || Dir == DIR_RIGHT) {
        type_left_right = Dir;
    }
}

// -- Following the places that the server gives ----------------------------------------------------------------------

void MainObject::Move_to_Focus_Person() {
    if (timeBeginUpdateMove == 0) {
        toX = toXNew;
        toY = toYNew;
    }
    if (x == toX && y == toY) return;
    if (CRes::abs(x - toX) > vMax || CRes::abs(y - toY) > vMax) return move_to_XY_Normal();
    if (Action == AC_FIRE || Action == AC_AVA || Action == AC_DIE) return;
    Action = AC_STAND;
    resetBeginFire();
}

void MainObject::getPosLast() {
    if (const auto move = GameScreen::getObjMove(ID, typeObject)) {
        xLast = move->x;
        yLast = move->y;
    }
}

void MainObject::moveToLastPos() {
    if (xLast >= 0 && yLast >= 0 && getDistance(x, y, xLast, yLast) > 2 * LoadMap::wTile) {
        GameScreen::addEffectEnd_ObjTo(Effect_End::END_TELEPORT_BOSS, 0, x, y, ID, typeObject, int8_t(type_left_right),
                                       self(this));
        x = toX = xLast;
        y = toY = yLast;
    }
    xLast = yLast = -1;
}

// -- Rocking on the sea, and bouncing --------------------------------------------------------------------------------

void MainObject::updateDySea() {
    const bool isMoving = Action == AC_MOVE;
    const int opposite = type_left_right == DIR_LEFT ? 2 : 0;
    const auto foam = [this](int kind, int side) {
        if (boatSea) boatSea->addEffSea(x, y, kind, side, 0);
    };
    if (CRes::random(40) == 0) vySea = CRes::random(2) == 0 ? -4 : 4;
    if (dySea <= 0) {
        if (dySea < -50 && vySea < 0) {
            vySea = 4;
            if (isMoving)
                foam(Boat::EFF_SONG_MANG_THUYEN_MOVE, opposite);
            else
                foam(Boat::EFF_SONG_MANG_THUYEN_STAND, 0);
        }
    } else if (vySea > 0) {
        vySea = -4;
    }
    dySea += vySea;
    if (isMoving) {
        if (GameCanvas::gameTick % 8 == 0) foam(Boat::EFF_SONG_DAU_THUYEN_MOVE, type_left_right);
        if (CRes::random(8) == 0) foam(Boat::EFF_SONG_MANG_THUYEN_MOVE, opposite);
        if (GameCanvas::gameTick % 6 == 0) foam(Boat::EFF_VET_NUOC_MANG_THUYEN_STAND, type_left_right);
    } else if (CRes::random(20) == 0) {
        foam(Boat::EFF_SONG_MANG_THUYEN_STAND, 0);
    }
    if (vy != 0 && boatSea) boatSea->setLevelPaint();
}

void MainObject::updateDy() {
    if (dy > 0) {
        vDy -= 2;
        dy += vDy;
    }
    if (dy < 0) {
        dy = -dy;
        vDy = 0;
    }
    if (dy < 3) dy = 0;
}

void MainObject::updatevXEffAva() {
    if (returnAction() || vXEffAva == 0) return;
    const int to = x + vXEffAva;
    if (to < 1 || to > GameCanvas::loadmap->maxWMap - 1) return;
    x = to;
    // When the push is over, the figure stays where it is, and does not walk back.
    if (CRes::abs(vXEffAva) <= 1) {
        toX = x;
        toY = y;
    }
    vXEffAva /= 2;
}
