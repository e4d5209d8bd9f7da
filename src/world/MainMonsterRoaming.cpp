// How a monster roams around its home.
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "platform/CRes.h"
#include "ui/GameCanvas.h"
#include "world/MainMonster.h"
#include "world/Player.h"

namespace {
// Returns true one time in `oneIn`.
bool chance(int oneIn) { return CRes::random(oneIn) == 0; }
}  // namespace

bool MainMonster::isSelfOrHomeInScreen() {
    return isInScreen(self(this)) || setIsInScreen(xAnchor, yAnchor, wOne, hOne);
}

// Sets the destination as well, so that no old one draws the monster away again.
void MainMonster::jumpHome() {
    x = toX = xAnchor;
    y = toY = yAnchor;
}

void MainMonster::auto_Move() {
    const bool isSeen = isSelfOrHomeInScreen();
    if (!isSeen) return jumpHome();
    // Strays return in two stages: with a limitMove of 100, a monster more than 150 away heads
    // straight home, while one at 101 to 150 is only turned homewards at the end.
    if (getDistance(x, y, xAnchor, yAnchor) > limitMove + limitMove / 2) {
        toX = xAnchor;
        toY = yAnchor;
        return move_to_XY();
    }
    timeMove++;
    if (Action == AC_DIE) return;

    constexpr int near = 50;
    const auto& hero = GameScreen::player;
    const int nextDistanceFromHome = getDistance(x + vx, y + vy, xAnchor, yAnchor);
    if (getDistance(x + vx, y + vy, hero->x, hero->y) < near)
        roamNearHero(hero->x, nextDistanceFromHome);
    else
        roamAlone(nextDistanceFromHome);

    // Overrides the speed that the roaming step has just chosen.
    if (getDistance(x, y, xAnchor, yAnchor) <= limitMove) return;
    if (CRes::abs(x - xAnchor) > CRes::abs(y - yAnchor))
        Dir = xAnchor < x ? DIR_LEFT : DIR_RIGHT;
    else
        Dir = yAnchor < y ? DIR_UP : DIR_DOWN;
    setSpeed8Huong(vMax);
}

void MainMonster::stopRoaming() {
    timeMove = 0;
    Action = AC_STAND;
    vx = vy = 0;
}

void MainMonster::startRoaming(int speed) {
    timeMove = 0;
    Action = AC_MOVE;
    Dir = CRes::random(4);
    setSpeed8Huong(speed);
}

// Near the hero the monster stops to look at him, and goes on a little slower.
void MainMonster::roamNearHero(int xHero, int nextDistanceFromHome) {
    if (Action == AC_MOVE) {
        // For the first third of timeAutoAction only the border can stop the monster; after that
        // each call also has a 1 in 20 chance.
        const bool movesOn = timeMove <= timeAutoAction / 3 || !chance(20);
        if (movesOn && nextDistanceFromHome < limitMove - vMax) return;
        stopRoaming();
    } else if (Action == AC_STAND) {
        vx = vy = 0;
        if (timeMove > timeAutoAction) startRoaming(vMax - 2);
    } else {
        return;
    }
    // Replaces the random Dir of startRoaming but keeps its speed, so the monster may walk
    // backwards while it faces the hero.
    Dir = xHero < x ? DIR_LEFT : DIR_RIGHT;
}

// timeMove restarts at 0 with each change. With a timeAutoAction of 100, a standing monster sets
// off at 51 at the latest, and a walking one can stop by chance only from 51 on, but stops at once
// near the border.
void MainMonster::roamAlone(int nextDistanceFromHome) {
    const bool isLong = timeMove > timeAutoAction / 2;
    if (Action == AC_MOVE) {
        if ((isLong && chance(timeRanChangeAction)) || nextDistanceFromHome >= limitMove - vMax) stopRoaming();
    } else if (Action == AC_STAND) {
        vx = vy = 0;
        if (isLong || chance(timeRanChangeAction)) startRoaming(vMax);
    }
}

// Leaves Dir at left or right even for a way up or down: with DIR_UP, max 4 and aside 2, vx is 2,
// vy is -3 and Dir becomes DIR_RIGHT.
void MainMonster::setSpeed8Huong(int max) {
    const int aside = CRes::random_Am_0(3);
    if (CRes::abs(aside) == 2) max--;
    const bool isHorizontal = Dir == DIR_LEFT || Dir == DIR_RIGHT;
    const int ahead = Dir == DIR_LEFT || Dir == DIR_UP ? -max : max;
    vx = isHorizontal ? ahead : aside;
    vy = isHorizontal ? aside : ahead;
    if (vx != 0) {
        Dir = vx < 1 ? DIR_LEFT : DIR_RIGHT;
        return;
    }
    if (chance(3)) stopRoaming();
    Dir = DIR_LEFT;
}

void MainMonster::updateDirFocusPlayer() {
    constexpr int tooNear = 23;
    if (Action != AC_STAND && Action != AC_MOVE) return;
    const auto& hero = GameScreen::player;
    const int distance = getDistance(x, y, hero->x, hero->y);
    if (distance < 3 * LoadMap::wTile) type_left_right = x < hero->x ? DIR_RIGHT : DIR_LEFT;
    // Aims away from the hero: at x 100 with the hero at 110, toX becomes 76.
    if (distance <= tooNear && Action == AC_STAND) toX = x < hero->x ? x - 24 : x + 24;
}
