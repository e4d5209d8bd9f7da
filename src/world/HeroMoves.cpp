#include "world/HeroMoves.h"

#include "map/Ground.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

void HeroMoves::setPlacedByServer() {
    isLeaving = isMovedBySkill = false;
    isArriving = true;
    // The server knows this place, as it has put the hero there. So the place is reported only if the hero has just
    // entered the world, when xStand and yStand are still 0.
    if (hero.xStand != 0 || hero.yStand != 0) hero.timeStand = -1;
    setGroundHere();
}

void HeroMoves::returnToGround() {
    const bool isCasting = hero.Action == Player::AC_FIRE, isOnFoot = hero.typeActionBoat == Player::ACTIONBOAT_NORMAL;
    if (!isMovedBySkill && Player::isSendMove && isOnFoot && !Ground::isAtExit(hero.x, hero.y) &&
        !LoadMap::Tile_Stand(GameCanvas::loadmap->getTile(hero.x, hero.y)))
        setGroundHere();
    isMovedBySkill = isMovedBySkill || isCasting;
    if (!isMovedBySkill || isCasting || !isOnFoot) return;
    isMovedBySkill = false;
    constexpr int steps = 32;
    const auto reachable = ground();
    const int xFar = hero.x - xGround, yFar = hero.y - yGround;
    for (int left = steps - 1; left >= 0 && !reachable.contains(hero.x, hero.y); left--) {
        hero.x = xGround + xFar * left / steps;
        hero.y = yGround + yFar * left / steps;
        hero.resetBeginFire();
    }
}

void HeroMoves::runEffects(void (*effects)()) {
    const int x = hero.x, y = hero.y;
    effects();
    if (hero.x != x || hero.y != y) setMovedBySkill();
}

void HeroMoves::setGroundHere() {
    xGround = hero.x;
    yGround = hero.y;
}

Ground HeroMoves::ground() const { return {xGround, yGround}; }

// Returns whether the hero is still walking in from the edge of the map. If something has stopped him at the exit
// through which he came, this sends him on, because he may not stay at an exit.
bool HeroMoves::continuesArrival() {
    const bool isOnFoot = hero.typeActionBoat == Player::ACTIONBOAT_NORMAL;
    const bool isAstray = !isLeaving && Ground::isAtExit(hero.x, hero.y) && !Ground::isAtExit(xGround, yGround);
    if (!hero.posTransRoad.empty()) return isArriving || isAstray || !isOnFoot;
    const bool isHeld = !isOnFoot || hero.Hp < 1 || hero.Action == Player::AC_FIRE || hero.Action == Player::AC_DIE;
    return isAstray && (isHeld || hero.check_Move_EffSpec() || hero.walkOrJumpTo(xGround, yGround));
}

void HeroMoves::reportPlace() {
    constexpr int stillTicks = 21, reportedDistance = 50;
    if (!Player::isSendMove && !continuesArrival()) {
        Player::isSendMove = true;
        isArriving = false;
        hero.xStand = hero.x;
        hero.yStand = hero.y;
    }
    // While a skill moves the hero, or something has led him to an exit, the server is told no position.
    if (isMovedBySkill || (!isLeaving && Ground::isAtExit(hero.x, hero.y))) return;
    const bool isFar = Player::getDistance(hero.xStand, hero.yStand, hero.x, hero.y) >= reportedDistance;
    const bool isStill = hero.timeStand >= stillTicks;
    if (!isFar && !isStill && hero.tickAfterSkill != 0) return;
    if (isStill) hero.timeStand = -1;
    if (hero.tickAfterSkill == 0) hero.tickAfterSkill = -1;
    hero.xStand = hero.x;
    hero.yStand = hero.y;
    if (Player::isSendMove && !hero.check_Move_EffSpec() && LoadMap::specMap != LoadMap::MAP_TRAIN &&
        hero.typeActionBoat == Player::ACTIONBOAT_NORMAL)
        sendPlace(hero.x, hero.y);
}

void HeroMoves::sendPlace(int x, int y) {
    if (isLeaving || !Ground::isAtExit(x, y)) GlobalService::gI()->Obj_Move(int16_t(x), int16_t(y));
}
