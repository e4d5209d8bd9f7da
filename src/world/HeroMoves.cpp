#include "world/HeroMoves.h"

#include "map/Ground.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

void HeroMoves::setPlacedByServer() {
    mayLeaveMap = isMovedBySkill = false;
    isArriving = true;
    // The server knows where it has put the hero, and -1 keeps this place from being reported. Only the hero's first
    // place in the world is reported; then xStand and yStand are still 0.
    if (hero.xStand != 0 || hero.yStand != 0) hero.timeStand = -1;
    setGroundHere();
}

void HeroMoves::returnToReachableGround() {
    const bool isCasting = hero.Action == Player::AC_FIRE, isOnFoot = hero.typeActionBoat == Player::ACTIONBOAT_NORMAL;
    // Notes where the hero is, unless that is at an exit or on ground that blocks the way.
    if (!isMovedBySkill && Player::isSendMove && isOnFoot && !Ground::isAtExit(hero.x, hero.y) &&
        !LoadMap::Tile_Stand(GameCanvas::loadmap->getTile(hero.x, hero.y)))
        setGroundHere();
    isMovedBySkill = isMovedBySkill || isCasting;
    if (!isMovedBySkill || isCasting || !isOnFoot) return;
    isMovedBySkill = false;
    // Moves the hero back towards the noted place, by 1/32 of the way at a time, until `reachable` contains him.
    constexpr int steps = 32;
    const auto reachable = ground();
    const int dx = hero.x - xGround, dy = hero.y - yGround;
    for (int stepsLeft = steps - 1; stepsLeft >= 0 && !reachable.contains(hero.x, hero.y); stepsLeft--) {
        hero.x = xGround + dx * stepsLeft / steps;
        hero.y = yGround + dy * stepsLeft / steps;
        hero.resetBeginFire();
    }
}

void HeroMoves::runAndNoteIfHeroMoves(void (*effects)()) {
    const int x = hero.x, y = hero.y;
    effects();
    if (hero.x != x || hero.y != y) setMovedBySkill();
}

void HeroMoves::setGroundHere() {
    xGround = hero.x;
    yGround = hero.y;
}

Ground HeroMoves::ground() const { return {xGround, yGround}; }

// Returns whether the hero is still on his way to his place on a new map. If something has stopped him at an exit, this
// sends him on as soon as he can move.
bool HeroMoves::continueArrival() {
    const bool isOnFoot = hero.typeActionBoat == Player::ACTIONBOAT_NORMAL;
    const bool isAstray = !mayLeaveMap && Ground::isAtExit(hero.x, hero.y) && !Ground::isAtExit(xGround, yGround);
    if (!hero.posTransRoad.empty()) return isArriving || isAstray || !isOnFoot;
    const bool isHeld = !isOnFoot || hero.Hp < 1 || hero.Action == Player::AC_FIRE || hero.Action == Player::AC_DIE;
    return isAstray && (isHeld || hero.check_Move_EffSpec() || hero.walkOrJumpTo(xGround, yGround));
}

void HeroMoves::sendPlaceIfDue() {
    constexpr int stillTicks = 21, reportedDistance = 50;
    if (!Player::isSendMove && !continueArrival()) {
        Player::isSendMove = true;
        isArriving = false;
        hero.xStand = hero.x;
        hero.yStand = hero.y;
    }
    // The server is told no position while a skill moves the hero, or if anything but the player has led him to an
    // exit.
    if (isMovedBySkill || (!mayLeaveMap && Ground::isAtExit(hero.x, hero.y))) return;
    const bool isFar = Player::getDistance(hero.xStand, hero.yStand, hero.x, hero.y) >= reportedDistance;
    const bool isStill = hero.timeStand >= stillTicks;
    // tickAfterSkill counts down after a cast. At 0 the hero's place is sent, and then it is -1.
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
    if (mayLeaveMap || !Ground::isAtExit(x, y)) GlobalService::gI()->Obj_Move(int16_t(x), int16_t(y));
}
