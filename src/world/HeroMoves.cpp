#include "world/HeroMoves.h"

#include "map/Ground.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

void HeroMoves::setPlacedByServer() {
    mayLeaveMap = isMovedBySkill = false;
    isArriving = true;
    // A timeStand of -1 means that the server need not be told where the hero stands. The server itself has put him
    // there. Only his first place in the world is reported: then xStand and yStand are still 0.
    if (hero.xStand != 0 || hero.yStand != 0) hero.timeStand = -1;
    notePlace();
}

void HeroMoves::returnToReachableGround() {
    const bool isCasting = hero.Action == Player::AC_FIRE, isOnFoot = hero.typeActionBoat == Player::ACTIONBOAT_NORMAL;
    // Notes where the hero is, unless that is at an exit or on ground that blocks the way.
    if (!isMovedBySkill && Player::isSendMove && isOnFoot && !Ground::isAtExit(hero.x, hero.y) &&
        !LoadMap::Tile_Stand(GameCanvas::loadmap->getTile(hero.x, hero.y)))
        notePlace();
    isMovedBySkill = isMovedBySkill || isCasting;
    if (!isMovedBySkill || isCasting || !isOnFoot) return;
    isMovedBySkill = false;
    // Moves the hero back towards the noted place, by 1/32 of the way at a time, until `reachable` contains him.
    constexpr int steps = 32;
    const auto reachable = ground();
    const int dx = hero.x - xNoted, dy = hero.y - yNoted;
    for (int stepsLeft = steps - 1; stepsLeft >= 0 && !reachable.contains(hero.x, hero.y); stepsLeft--) {
        hero.x = xNoted + dx * stepsLeft / steps;
        hero.y = yNoted + dy * stepsLeft / steps;
        hero.resetBeginFire();
    }
}

void HeroMoves::runAndNoteIfHeroMoves(void (*effects)()) {
    const int x = hero.x, y = hero.y;
    effects();
    if (hero.x != x || hero.y != y) setMovedBySkill();
}

void HeroMoves::notePlace() {
    xNoted = hero.x;
    yNoted = hero.y;
}

Ground HeroMoves::ground() const { return {xNoted, yNoted}; }

// Returns whether the player still has to wait before he can steer the hero.
bool HeroMoves::mustPlayerWait() {
    const bool isOnFoot = hero.typeActionBoat == Player::ACTIONBOAT_NORMAL;
    // The hero may have walked into the map at an exit. He must not stay there.
    const bool mustMoveOffExit = !mayLeaveMap && Ground::isAtExit(hero.x, hero.y) && !Ground::isAtExit(xNoted, yNoted);
    if (!hero.posTransRoad.empty()) return isArriving || mustMoveOffExit || !isOnFoot;
    const bool isBusy = !isOnFoot || hero.Hp < 1 || hero.Action == Player::AC_FIRE || hero.Action == Player::AC_DIE;
    // walkOrJumpTo returns whether he still has to walk.
    return mustMoveOffExit && (isBusy || hero.check_Move_EffSpec() || hero.walkOrJumpTo(xNoted, yNoted));
}

void HeroMoves::sendPlaceIfDue() {
    constexpr int stillTicks = 21, reportedDistance = 50;
    if (!Player::isSendMove && !mustPlayerWait()) {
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
    // tickAfterSkill counts down after a cast. At 0 the hero's place is sent, and tickAfterSkill is set to -1.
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
