#include "world/MainPlayer.h"

#include "character/MainSkill.h"
#include "game/GameScreen.h"
#include "map/Ground.h"
#include "map/LoadMap.h"
#include "platform/CRes.h"
#include "platform/lists.h"
#include "skills/Object_Effect_Skill.h"
#include "skills/Plash.h"
#include "ui/GameCanvas.h"
#include "world/Boat.h"
#include "world/Player.h"
#include "world/Start_Skill.h"

namespace {

constexpr int tileSize = LoadMap::wTile;

bool isPassable(int x, int y) { return !LoadMap::Tile_Stand(GameCanvas::loadmap->getTile(x, y)); }

void stand(MainObject& obj) {
    if (obj.Action != MainObject::AC_DIE) obj.Action = MainObject::AC_STAND;
}

// Moves the hero to the nearest free place for which `fits` returns true, searching on wider and wider rings. Returns
// false if there is no such place.
template <class Fits>
bool moveToFreePlace(MainPlayer& hero, Fits fits) {
    constexpr int stepAngle = 44;
    const auto& map = GameCanvas::loadmap;
    const int farthest = map->maxWMap + map->maxHMap;
    for (int r = tileSize; r <= farthest; r += tileSize)
        for (int a = 0; a < 360; a += stepAngle) {
            const int x = (hero.x * 1000 + r * CRes::getcos(a)) / 1000;
            const int y = (hero.y * 1000 + r * CRes::getsin(a)) / 1000;
            if (x < 0 || y < 0 || !isPassable(x, y) || !fits(x, y)) continue;
            hero.x = x;
            hero.y = y;
            hero.resetAction();
            return true;
        }
    return false;
}

// Moves a hero out of a wall to the nearest free place. If the map has none, he stays in the wall.
void leaveWall(MainPlayer& hero) {
    moveToFreePlace(hero, [](int, int) { return true; });
}

// Moves the player's own hero out of a wall, if possible to a place to which he could have walked, so that he is not
// caught on an islet.
void leaveWallOnFoot(Player& own) {
    const auto ground = own.moves.ground();
    if (!moveToFreePlace(own, [&](int x, int y) { return ground.contains(x, y); })) leaveWall(own);
    if (own.posTransRoad.empty()) return;
    // Something has pushed him off his way, which would lead him back into the wall. So he takes another.
    constexpr int mostSteps = 100;
    const int goal = own.posTransRoad[own.posTransRoad.size() - 1];
    own.walkTo(int8_t(goal >> 8) * tileSize, int8_t(goal) * tileSize, mostSteps, 0);
}

bool sailsOwnShip(const MainObject& obj) { return obj.boatSea && obj.boatSea->ID == obj.ID; }

}  // namespace

void MainPlayer::create() {
    vecAllInfo = make<mVector<MainInfoItem>>();
    vecAllInfoParty = make<mVector<MainInfoItem>>();
    MainObject::create();
}

void MainPlayer::resetAction() {
    // A hop onto or off a ship is not cut short, even if a window opens meanwhile.
    if (Action == AC_UP_BOAT) return;
    resetBeginFire();
    if (Action == AC_FIRE || Action == AC_DIE) return;
    weapon_frame = 0;
    Action = AC_STAND;
}

Ref<iCommand> MainPlayer::getCenterCmd() { return GameCanvas::loadmap->mapLang() ? GameScreen::cmdGiaoTiep : nullptr; }

// -- On foot ---------------------------------------------------------------------------------------------------------

void MainPlayer::setMove(bool isAutomove) {
    if (typeActionBoat != ACTIONBOAT_NORMAL) return;
    const auto& map = GameCanvas::loadmap;
    if (map->getTile(x + vx, y + vy) != LoadMap::T_MAP_STAND) {
        if (LoadMap::specMap == LoadMap::MAP_SEA) setMoveSea(self(this));
    } else if (isAutomove) {
        setAutoMoveNear();
    } else {
        stand(*this);
        vx = vy = 0;
    }
    if (vx != 0 || vy != 0 || !LoadMap::Tile_Stand(map->getTile(x, y))) return;
    if (const auto& own = GameScreen::player; own.pointer() == this)
        leaveWallOnFoot(*own);
    else
        leaveWall(*this);
}

// Leads the hero round an obstacle, if there is room beside it.
void MainPlayer::setAutoMoveNear() {
    const int xTo = x + vx, yTo = y + vy;
    if (vy != 0) {
        const auto& map = GameCanvas::loadmap;
        const int column = mod(map->getIndex(xTo, yTo), map->mapW);
        const auto isFree = [&](int px) { return isPassable(px, yTo) && isPassable(px, y); };
        vy = 0;
        if (column > 0 && isFree(xTo - tileSize)) {
            Dir = DIR_LEFT;
            vx = -vMax;
        } else if (column < map->mapW - 1 && isFree(xTo + tileSize)) {
            Dir = DIR_RIGHT;
            vx = vMax;
        }
    } else if (vx != 0) {
        const auto isFree = [&](int py) { return isPassable(xTo, py) && isPassable(x, py); };
        vx = 0;
        if (isFree(y - tileSize)) {
            Dir = DIR_UP;
            vy = -vMax;
        } else if (isFree(y + tileSize)) {
            Dir = DIR_DOWN;
            vy = vMax;
        }
    }
    if (vx == 0 && vy == 0) stand(*this);
}

// Stops a ship before it runs into another.
void MainPlayer::setMoveSea(const Ref<MainObject>& objMain) {
    if (!sailsOwnShip(*objMain)) return;
    objMain->boatSea->boatSetVaCham(objMain->vx, objMain->vy);
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& other = GameScreen::vecPlayers->elementAt(i);
        if (!other || other == objMain || !sailsOwnShip(*other)) continue;
        if (!other->setIsInScreen(other->x, other->y, 50, 50)) continue;
        other->boatSea->boatSetVaCham(0, 0);
        if (!CRes::setVaCham(objMain->boatSea, other->boatSea)) continue;
        const int dx = other->x - objMain->x, dy = other->y - objMain->y;
        const bool isAhead = (objMain->vx > 0 && dx > 0) || (objMain->vx < 0 && dx < 0) ||
                             (objMain->vy > 0 && dy >= 0) || (objMain->vy < 0 && dy < 0);
        if (!isAhead) continue;
        stand(*objMain);
        objMain->vx = objMain->vy = 0;
        return;
    }
}

// -- Casting ---------------------------------------------------------------------------------------------------------

void MainPlayer::addSkillFire(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) {
    if (skillCurrent) skillCurrent->beginSkill();
    addWithin(Start_Skill::mostWaiting, vecSkillFires, make<Start_Skill>(self(this), vec, skill));
}

void MainPlayer::setDataBeginSkill(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) {
    finishCast();
    plashNow = make<Plash>(skill, self(this), vec);
    resetBeginFire();
    Action = AC_FIRE;
}

// -- On the training map ---------------------------------------------------------------------------------------------

// Makes other heroes on the training map look busy: they walk from place to place and strike at monsters nearby.
void MainPlayer::updateMapTrain() {
    constexpr int ticksBetweenCasts = 80;
    const bool isRestless = (tickMapTrain + GameCanvas::gameTick) % 75 == 0;
    if (isRestless && CRes::random(3) == 0 && Action != AC_FIRE && skillCurrent) {
        const auto& place = mPosMapTrain[CRes::random(mPosMapTrain.size())];
        toX = place[0] * tileSize + tileSize / 2;
        toY = place[1] * tileSize + tileSize / 2;
        return;
    }
    if (++timeFireMapTrain <= ticksBetweenCasts || mSkillMapTrain.empty()) return;
    timeFireMapTrain = 0;
    toX = x;
    toY = y;
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& beast = GameScreen::vecPlayers->elementAt(i);
        if (!beast || beast->typeObject != CAT_MONSTER || getDistance(x, y, beast->x, beast->y) >= Player::wFocus)
            continue;
        const auto hit = make<Object_Effect_Skill>(beast->ID, CAT_MONSTER);
        hit->setHP(beast->maxHp / 10, int(int64_t(beast->Hp) - beast->maxHp / 10), 0);
        const auto targets = make<mVector<Object_Effect_Skill>>();
        targets->addElement(hit);
        if (indexSkillFireMapTrain >= mSkillMapTrain.size()) indexSkillFireMapTrain = 0;
        const auto effect = mSkillMapTrain[indexSkillFireMapTrain++];
        return addSkillFire(make<MainSkill>(int16_t(-1), effect), targets);
    }
}
