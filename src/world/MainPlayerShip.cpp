// How heroes board their ships and land: they walk to the ship, hop aboard and sail off, or hop ashore and walk on.
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "ui/GameCanvas.h"
#include "world/Boat.h"
#include "world/MainPlayer.h"

namespace {

Ref<Boat> shipOf(int16_t owner) {
    for (int i = 0; i < GameScreen::vecBoat->size(); i++)
        if (const auto& ship = GameScreen::vecBoat->elementAt(i); ship && ship->ID == owner) return ship;
    return {};
}

// The figure hops to the right, whichever way it came.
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

void board(MainPlayer& hero, bool isFarShore) {
    constexpr int patience = 41, hopTicks = 6, sailsAt = 20, leavesAt = 50;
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
        if (distanceToShip(hero) > (isFarShore ? 72 : 48) && hero.tickTypeActionBoat < patience) return;
        return beginHop(hero, (hero.xUpBoat - hero.x) / hopTicks, (hero.yUpBoat - hero.y) / hopTicks);
    }
    if (++hero.tickTypeActionBoat == sailsAt) hero.setXtoYto(hero.x + 120, hero.y);
    if (hero.tickTypeActionBoat >= leavesAt) hero.setNextSea();
}

void land(MainPlayer& hero, bool isFarShore) {
    constexpr int patience = 10, hopTicks = 5, near = 48;
    if (hero.Action == MainObject::AC_UP_BOAT) {
        if (hero.f < hopTicks) {
            if (!isFarShore || hero.f < 4 || hero.dy > 3) hero.dy = hopHeight(hero.f);
            return;
        }
        endHop(hero);
        hero.setSpeed(7, 7);
        return hero.setXtoYto(hero.xAnchor, hero.yAnchor);
    }
    if (!hero.posTransRoad.empty()) return;
    if (hero.stepUpboat != 0) {
        if (MainObject::getDistance(hero.x, hero.y, hero.xAnchor, hero.yAnchor) <= near)
            hero.typeActionBoat = MainObject::ACTIONBOAT_NORMAL;
        return;
    }
    if (isFarShore) {
        if (distanceToShip(hero) > near) return;
    } else if (++hero.tickTypeActionBoat < patience && distanceToShip(hero) > 72) {
        return;
    }
    beginHop(hero, 0, isFarShore ? -12 : 6);
    // The empty ship stays at the shore.
    if (const auto ship = hero.boatSea) GameScreen::addBoatVec_And_mItem(ship, true);
    hero.boatSea = nullptr;
}

}  // namespace

void MainPlayer::setActionSea(int8_t type, int xSea, int ySea) {
    stepUpboat = tickTypeActionBoat = 0;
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

// Whoever gets stuck on the way goes on without it.
void MainPlayer::checkRemoveBoat() {
    constexpr int longest = 121;
    if (!boatSea || LoadMap::specMap == LoadMap::MAP_SEA || maxTimeUpsea < longest) return;
    if (typeActionBoat == ACTIONBOAT_DOWN || typeActionBoat == ACTIONBOAT_DOWN_2) {
        setSpeed(7, 7);
        maxTimeUpsea = 0;
        boatSea = nullptr;
    } else if (typeActionBoat == ACTIONBOAT_UP || typeActionBoat == ACTIONBOAT_UP_2) {
        setNextSea();
    } else {
        return;
    }
    typeActionBoat = ACTIONBOAT_NORMAL;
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

// The other hero and the ship leave this map.
void MainPlayer::setNextSea() { isRemove = true; }
