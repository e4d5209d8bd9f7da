// How heroes board their ships and land: they walk to the ship, hop aboard and sail off, or hop ashore and walk on.
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "ui/GameCanvas.h"
#include "world/Boat.h"
#include "world/Player.h"

namespace {

Ref<Boat> shipOf(int16_t owner) {
    for (int i = 0; i < GameScreen::vecBoat->size(); i++)
        if (const auto& ship = GameScreen::vecBoat->elementAt(i); ship && ship->ID == owner) return ship;
    return {};
}

// Begins a hop onto or off a ship. The figure always faces right.
void beginHop(MainPlayer& hero, int vx, int vy) {
    hero.f = 0;
    hero.tickTypeActionBoat = 0;
    hero.Action = MainObject::AC_UP_BOAT;
    hero.Dir = hero.type_left_right = MainObject::DIR_RIGHT;
    hero.vx = vx;
    hero.vy = vy;
}

int hopHeight(int f) { return f < 2 ? 5 * f + 5 : f < 4 ? 12 : 27 - 5 * f; }

void endHop(MainPlayer& hero) {
    hero.stepUpboat = 1;
    hero.Action = MainObject::AC_STAND;
    hero.dy = 0;
    hero.vx = hero.vy = 0;
}

int distanceToShip(const MainPlayer& hero) {
    return MainObject::getDistance(hero.x, hero.y, hero.xUpBoat, hero.yUpBoat);
}

bool isLanding(const MainPlayer& hero) {
    return hero.typeActionBoat == MainObject::ACTIONBOAT_DOWN || hero.typeActionBoat == MainObject::ACTIONBOAT_DOWN_2;
}

bool isDry(int x, int y) { return GameCanvas::loadmap->getTile(x, y) == LoadMap::T_MAP_NORMAL; }

// Whether the hero is at the place (xAnchor, yAnchor) where he is to stand. On dry ground it is enough to be near.
bool isAtPlace(const MainPlayer& hero) {
    const int near = isDry(hero.x, hero.y) ? 48 : 10;
    return MainObject::getDistance(hero.x, hero.y, hero.xAnchor, hero.yAnchor) <= near;
}

// Ends a landing, however it went: the hero is ashore, where the server has placed him.
void endLanding(MainPlayer& hero) {
    hero.typeActionBoat = MainObject::ACTIONBOAT_NORMAL;
    hero.boatSea = nullptr;
    hero.dy = 0;
    hero.setSpeed(7, 7);
    hero.posTransRoad = {};
    if (!isAtPlace(hero)) {
        hero.x = hero.xAnchor;
        hero.y = hero.yAnchor;
    }
    if (hero.Action == MainObject::AC_UP_BOAT) hero.Action = MainObject::AC_STAND;
    hero.resetAction();
}

// One tick of boarding. `isFarShore`: the shore lies behind the ship, further up on the screen, not in front of it.
void board(MainPlayer& hero, bool isFarShore) {
    constexpr int ticksToWait = 41, hopTicks = 6, sailTick = 20, leaveTick = 50;
    if (hero.Action == MainObject::AC_UP_BOAT) {
        if (!isFarShore || hero.f < 4 || hero.dy > 3) hero.dy = hopHeight(hero.f);
        hero.Dir = hero.type_left_right = MainObject::DIR_RIGHT;
        if (hero.f < hopTicks) return;
        endHop(hero);
        hero.x = hero.xUpBoat;
        hero.y = hero.yUpBoat;
        if (!isFarShore) {
            hero.toX = hero.x;
            hero.toY = hero.y;
        }
        hero.setSpeed(3, 3);
        if (const auto ship = shipOf(hero.ID)) {
            hero.boatSea = ship;
            ship->isPaint = false;
        } else if (!hero.boatSea) {
            hero.setNextSea();
        }
        return;
    }
    if (hero.stepUpboat == 0) {
        hero.tickTypeActionBoat++;
        if (!hero.posTransRoad.empty()) return;
        const bool isAtWater = !isDry(hero.x + hero.vx, hero.y + hero.vy);
        const bool isNear = distanceToShip(hero) <= (isFarShore ? 72 : 48);
        if (!isNear && !isAtWater && hero.tickTypeActionBoat < ticksToWait) return;
        return beginHop(hero, (hero.xUpBoat - hero.x) / hopTicks, (hero.yUpBoat - hero.y) / hopTicks);
    }
    if (++hero.tickTypeActionBoat == sailTick) hero.setXtoYto(hero.x + 120, hero.y);
    if (hero.tickTypeActionBoat >= leaveTick) hero.setNextSea();
}

// One tick of landing.
void land(MainPlayer& hero, bool isFarShore) {
    constexpr int hopTicks = 5;
    const int ticksToWait = isFarShore ? 40 : 10;
    const bool isHopping = hero.Action == MainObject::AC_UP_BOAT;
    if (isHopping && hero.f < hopTicks) {
        if (!isFarShore || hero.f < 4 || hero.dy > 3) hero.dy = hopHeight(hero.f);
        return;
    }
    if (isHopping ||                                // the hop ends in this tick
        (hero.stepUpboat == 0 && !hero.boatSea)) {  // another action has cut the hop short
        endHop(hero);
        hero.setSpeed(7, 7);
        return hero.setXtoYto(hero.xAnchor, hero.yAnchor);
    }
    if (!hero.posTransRoad.empty()) return;
    if (hero.stepUpboat != 0) {
        // The player's own hero has walked his road to its end by now, so his landing is over wherever he is.
        if (isAtPlace(hero) || GameScreen::player.pointer() == &hero) endLanding(hero);
        return;
    }
    // A ship that has run ashore goes no further.
    const bool isAground = isDry(hero.x, hero.y);
    const bool isNear = distanceToShip(hero) <= (isFarShore ? 48 : 72);
    if (++hero.tickTypeActionBoat < ticksToWait && !isNear && !isAground) return;
    // The hero hops straight up or down the screen. If he would not land on dry ground there, he hops to the place
    // where he is to stand.
    if (const int vy = isFarShore ? -12 : 6; isDry(hero.x, hero.y + hopTicks * vy))
        beginHop(hero, 0, vy);
    else
        beginHop(hero, (hero.xAnchor - hero.x) / hopTicks, (hero.yAnchor - hero.y) / hopTicks);
    // The empty ship stays at the shore.
    GameScreen::addBoatVec_And_mItem(hero.boatSea, true);
    hero.boatSea = nullptr;
}

}  // namespace

void MainPlayer::setActionSea(int8_t type, int xSea, int ySea) {
    // While a hero boards or lands he neither fights nor walks elsewhere.
    finishAllAttacks();
    if (Action != AC_DIE) Action = AC_STAND;
    isMoveNor = false;
    if (GameScreen::player.pointer() == this) Player::setStart_EndAutoFire(false);
    stepUpboat = tickTypeActionBoat = tickJoinSea = 0;
    typeActionBoat = type;
    posTransRoad = {};
    maxTimeUpsea = 0;
    xUpBoat = yUpBoat = 0;
    if (type == ACTIONBOAT_UP || type == ACTIONBOAT_UP_2) {
        // Heroes board at the stern.
        if (const auto ship = shipOf(ID)) {
            xUpBoat = ship->Dir == DIR_RIGHT ? ship->x - ship->wlech : ship->x + ship->wlech;
            yUpBoat = ship->y;
        }
        if (xUpBoat != 0 && yUpBoat != 0) return setPosUpBoat();
        setNextSea();
        typeActionBoat = ACTIONBOAT_NORMAL;
    } else if (type == ACTIONBOAT_DOWN || type == ACTIONBOAT_DOWN_2) {
        xAnchor = x;
        yAnchor = y;
        x = xSea - 80;
        y = ySea;
        xUpBoat = xSea;
        yUpBoat = ySea;
        if (type == ACTIONBOAT_DOWN_2) setPosDownBoat();
        boatSea = make<Boat>(ID, x, y, 0, int8_t(type_left_right));
        boatSea->setPartImage(myBoat, typePirate);
        if (type == ACTIONBOAT_DOWN) setPosDownBoat();
        GameScreen::removeBoatVec_And_mItem(shipOf(ID));
        setSpeed(3, 3);
        vySea = 4;
    }
}

void MainPlayer::updateActionUpBoat() {
    if (Action == AC_DIE) return;
    switch (typeActionBoat) {
        case ACTIONBOAT_UP:
            updateActionUp();
            break;
        case ACTIONBOAT_DOWN:
            updateActionDown();
            break;
        case ACTIONBOAT_UP_2:
            updateActionUp_2();
            break;
        case ACTIONBOAT_DOWN_2:
            updateActionDown_2();
            break;
        default:
            return;
    }
    maxTimeUpsea++;
}

void MainPlayer::updateActionUp() { board(*this, false); }

void MainPlayer::updateActionUp_2() { board(*this, true); }

void MainPlayer::updateActionDown() { land(*this, false); }

void MainPlayer::updateActionDown_2() { land(*this, true); }

// Ends the boarding or landing of a hero who gets stuck or dies on the way.
void MainPlayer::checkRemoveBoat() {
    constexpr int mostTicks = 121;
    if (typeActionBoat == ACTIONBOAT_NORMAL || (Action != AC_DIE && maxTimeUpsea < mostTicks)) return;
    if (isLanding(*this))
        endLanding(*this);
    else
        setNextSea();
}

void MainPlayer::setPosUpBoat() {
    if (typeActionBoat != ACTIONBOAT_UP && typeActionBoat != ACTIONBOAT_UP_2) return;
    toX = xUpBoat - 24;
    toY = typeActionBoat == ACTIONBOAT_UP ? yUpBoat - 12 : yUpBoat + 12;
}

void MainPlayer::setPosDownBoat() {
    toX = xUpBoat;
    toY = yUpBoat;
}

void MainPlayer::setXtoYto(int xto, int yto) {
    toX = xto;
    toY = yto;
}

// Makes a hero who is boarding leave this map, even if he has not reached his ship. If the hero is landing instead,
// this ends the landing.
void MainPlayer::setNextSea() {
    if (isLanding(*this))
        endLanding(*this);
    else
        isRemove = true;
}
