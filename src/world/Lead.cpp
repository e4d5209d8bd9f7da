/*
 * Decides where the hero ends up when something other than the player has moved him, and which
 * places the server hears of. xGround and yGround hold the place to fall back on: comeDown renews
 * it while he walks normally, and brings him back to ground connected with it after a skill.
 * report turns sending on once comesIn no longer holds it back, and passes places to tell, which
 * drops an exit that the player has not chosen.
 */
#include "world/Lead.h"

#include "map/Ground.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

void Lead::byServer() {
    isLeaving = isThrown = false;
    isArriving = true;
    // The server knows where it has sent him. Only a newcomer says that he is there.
    if (hero.xStand != 0 || hero.yStand != 0) hero.timeStand = -1;
    standHere();
}

void Lead::comeDown() {
    const bool isCasting = hero.Action == Player::AC_FIRE, isOnFoot = hero.typeActionBoat == Player::ACTIONBOAT_NORMAL;
    if (!isThrown && Player::isSendMove && isOnFoot && !Ground::isAtExit(hero.x, hero.y) &&
        !LoadMap::Tile_Stand(GameCanvas::loadmap->getTile(hero.x, hero.y)))
        standHere();
    // A cast counts as a throw until it is over. The ground is renewed above this line, so it
    // still holds the place from before the cast.
    isThrown = isThrown || isCasting;
    if (!isThrown || isCasting || !isOnFoot) return;
    isThrown = false;
    constexpr int steps = 32;
    const auto reach = ground();
    const int xFar = hero.x - xGround, yFar = hero.y - yGround;
    // Goes back on a straight line in 32 parts and stops at the first place that can be reached.
    // With the ground at 100 and the hero at 420, it tries 410, then 400. The last try, with left
    // at 0, is the ground itself.
    for (int left = steps - 1; left >= 0 && !reach.contains(hero.x, hero.y); left--) {
        hero.x = xGround + xFar * left / steps;
        hero.y = yGround + yFar * left / steps;
        hero.resetBeginFire();
    }
}

void Lead::watch(void (*effects)()) {
    const int x = hero.x, y = hero.y;
    effects();
    if (hero.x != x || hero.y != y) bySkill();
}

void Lead::standHere() {
    xGround = hero.x;
    yGround = hero.y;
}

Ground Lead::ground() const { return {xGround, yGround}; }

// Whatever has stopped him on the way in, he does not stay at the exit that he came from.
bool Lead::comesIn() {
    const bool isOnFoot = hero.typeActionBoat == Player::ACTIONBOAT_NORMAL;
    const bool isAstray = !isLeaving && Ground::isAtExit(hero.x, hero.y) && !Ground::isAtExit(xGround, yGround);
    if (!hero.posTransRoad.empty()) return isArriving || isAstray || !isOnFoot;
    const bool isHeld = !isOnFoot || hero.Hp < 1 || hero.Action == Player::AC_FIRE || hero.Action == Player::AC_DIE;
    // comeTo stands last, so it is called only when he is astray and nothing holds him.
    return isAstray && (isHeld || hero.check_Move_EffSpec() || hero.comeTo(xGround, yGround));
}

void Lead::report() {
    constexpr int stillTicks = 21, reportedDistance = 50;
    if (!Player::isSendMove && !comesIn()) {
        Player::isSendMove = true;
        isArriving = false;
        hero.xStand = hero.x;
        hero.yStand = hero.y;
    }
    // He is told of when he has come down, or has gone on.
    if (isThrown || (!isLeaving && Ground::isAtExit(hero.x, hero.y))) return;
    const bool isFar = Player::getDistance(hero.xStand, hero.yStand, hero.x, hero.y) >= reportedDistance;
    const bool isStill = hero.timeStand >= stillTicks;
    if (!isFar && !isStill && hero.tickAfterSkill != 0) return;
    if (isStill) hero.timeStand = -1;
    // Makes the report after a cast happen only once.
    if (hero.tickAfterSkill == 0) hero.tickAfterSkill = -1;
    hero.xStand = hero.x;
    hero.yStand = hero.y;
    if (Player::isSendMove && !hero.check_Move_EffSpec() && LoadMap::specMap != LoadMap::MAP_TRAIN &&
        hero.typeActionBoat == Player::ACTIONBOAT_NORMAL)
        tell(hero.x, hero.y);
}

void Lead::tell(int x, int y) {
    if (isLeaving || !Ground::isAtExit(x, y)) GlobalService::gI()->Obj_Move(int16_t(x), int16_t(y));
}
