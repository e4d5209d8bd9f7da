#include "world/Start_Skill.h"

#include <algorithm>

#include "character/MainSkill.h"
#include "effects/Effect_End.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "map/Ground.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "skills/Effect_Skill.h"
#include "skills/Object_Effect_Skill.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

namespace {

using Obj = MainObject;

constexpr int tileSize = LoadMap::wTile;

struct Spot {
    int x, y;
};

Spot onCircle(const Obj& target, int radius, int angle) {
    angle = CRes::fixangle(angle);
    return {target.x + radius * CRes::getcos(angle) / 1000, target.y + radius * CRes::getsin(angle) / 1000};
}

// Returns a place from which to strike: the first free one of six on the caster's side of the target and six on the
// other side. If none is free, returns a place to the right of the target.
Spot findSpot(Obj& caster, const Obj& target, int range) {
    const bool isPlayersHero = GameScreen::player.pointer() == &caster;
    constexpr int tries = 6, degreesAside[tries] = {0, 7, -14, 21, -28, 35};
    const int farthest = range - 8;
    int angle = caster.x < target.x ? 180 : 360;  // as seen from the target: 180 is left, 360 is right
    int radius = std::min(farthest, 64);
    for (int i = 0; i < 2 * tries; i++) {
        const auto spot = onCircle(target, radius, angle + degreesAside[i % tries]);
        const bool isBlocked = LoadMap::Tile_Stand(GameCanvas::loadmap->getTile(spot.x, spot.y));
        if (!isBlocked && !(isPlayersHero && Ground::isAtExit(spot.x, spot.y))) return spot;
        if (i == tries - 1) {
            radius = std::min(farthest, 40);
            angle += 180;
        }
        if (i % 2 == 1 && radius < farthest - tileSize / 2) radius += tileSize / 2;
    }
    caster.posTransRoad = {};
    return onCircle(target, radius, 0);
}

void teleport(const Ref<Obj>& obj, int x, int y, int dir) {
    GameScreen::addEffectEnd_ObjTo(Effect_End::END_TELEPORT_BOSS, 0, x, y, obj->ID, obj->typeObject, int8_t(dir), obj);
}

// Makes room between a caster and a target that stand too close. A gunner steps back, and all others push the target
// away. Now and then the caster leaps to the other side of the target instead.
void makeRoom(const Ref<Obj>& caster, Obj& target) {
    const bool isGunner = caster->clazz == Obj::CLASS_GUNNER;
    const int room = isGunner ? 48 : 32;
    if (Obj::getDistance(caster->x, caster->y, target.x, target.y) > room) return;
    const int newDistance = caster->x >= target.x ? room : -room;  // below 0: the caster stands on the left
    const bool leaps = CRes::random(8) == 0;
    // The player's hero does not go into a wall or to an exit to make room.
    if (caster == GameScreen::player && (leaps || isGunner)) {
        const int newX = target.x + (leaps ? -newDistance : newDistance);
        if (!Ground(caster->x, caster->y).contains(newX, caster->y)) return;
    }
    if (leaps) {
        caster->x = target.x - newDistance;
        caster->type_left_right = caster->type_left_right == Obj::DIR_LEFT ? Obj::DIR_RIGHT : Obj::DIR_LEFT;
        teleport(caster, caster->x, caster->y, caster->type_left_right);
    } else if (isGunner) {
        caster->x = target.x + newDistance;
    } else {
        target.x = caster->x - newDistance;
    }
}

// Whether the caster (objFire) can strike the target (objBefire) from where it stands.
bool isInReach(Start_Skill& cast) {
    const int dx = cast.objFire->x - cast.objBefire->x, dy = cast.objFire->y - cast.objBefire->y;
    return Obj::getDistance(dx, dy) < cast.skill->range && cast.setGoc(CRes::angle(dx, dy));
}

// Whether the hero has set off for a target that died, left or ceased to be a foe before he could strike.
bool isTooLate(const Start_Skill& cast) {
    const auto& hero = GameScreen::player;
    return cast.objFire == hero && cast.indexMove > 0 && (cast.objBefire->Hp < 1 || !hero->setFightPk(cast.objBefire));
}

// Takes the mana for the hero's cast, begins the cooldown, and tells the server of the cast.
void payAndReport(const Start_Skill& cast) {
    const auto& hero = GameScreen::player;
    const auto& skill = cast.skill;
    hero->setUseMana(skill->mana);
    hero->setDelaySkill(skill->indexHotKey, skill->timeDelay, skill->isBuffSpecNew, true);
    if (!cast.objBefire) return;
    auto& service = *GlobalService::gI();
    if (skill->typeBuff != MainSkill::BUFF_NULL)
        return service.Buff(skill->ID, cast.objBefire->typeObject, cast.vecObjBeFire);
    hero->moves.sendPlace(hero->x, hero->y);
    service.Player_Fire(skill->ID, cast.objBefire->typeObject, cast.vecObjBeFire);
    if (skill->typeRelic != 0) return;  // the skill of a relic does not count for the combo
    Interface_Game::indexEffCombo = ++Player::indexCombo;
    Interface_Game::frameCombo = 0;
}

}  // namespace

void Start_Skill::create(const Ref<MainObject>& objMain, const Ref<mVector<Object_Effect_Skill>>& vec,
                         const Ref<MainSkill>& skill) {
    objFire = objMain;
    vecObjBeFire = vec;
    this->skill = skill;
    objBefire = Effect_Skill::firstTarget(vec);
    if (skill->typeBuff != MainSkill::BUFF_NULL) return;
    isRemove = !objFire || objFire->returnAction() || !objBefire || objBefire->returnAction();
    if (isRemove || objFire == GameScreen::player) return;
    skill->getData();
    objFire->timeBeginUpdateMove = -1;
}

bool Start_Skill::setGoc(int gocCur) {
    const int angle = CRes::fixangle(gocCur);
    return angle <= 45 || (angle >= 135 && angle <= 225) || angle >= 315;
}

void Start_Skill::setMoveFire() {
    constexpr int mostApproaches = 2, ticksTargetWaits = 10;
    if (skill->typeBuff != MainSkill::BUFF_NULL) return beginSkill();
    if (!objBefire || isVeryFar || isTooLate(*this)) isRemove = true;
    if (isRemove) return;
    if ((isInReach(*this) && objFire->posTransRoad.empty()) || indexMove >= mostApproaches) return beginSkill();
    indexMove++;
    const auto spot = findSpot(*objFire, *objBefire, skill->range);
    if (objFire == GameScreen::player) {
        objBefire->timeBeFire = ticksTargetWaits;
        return movePlayer(0, spot.x, spot.y);
    }
    objFire->toX = spot.x;
    objFire->toY = spot.y;
}

// Lets the player's hero walk to a place from which to strike. `distant` is not used.
void Start_Skill::movePlayer(int distant, int toX, int toY) {
    constexpr int mostSteps = 16;
    const auto& hero = GameScreen::player;
    hero->moves.forbidLeavingMap();
    hero->xStopMove = hero->yStopMove = 0;
    hero->toX = hero->x;
    hero->toY = hero->y;
    hero->countAutoMove = hero->posTransRoad.empty() ? 0 : 1;
    hero->posTransRoad = GameCanvas::loadmap->updateFindRoad(toX / tileSize, toY / tileSize, hero->x / tileSize,
                                                             hero->y / tileSize, mostSteps, hero);
    if (hero->posTransRoad.size() > mostSteps) {
        isVeryFar = true;
        hero->posTransRoad = {};
        return;
    }
    hero->Dir = hero->x < toX ? Obj::DIR_RIGHT : Obj::DIR_LEFT;
    if (!hero->posTransRoad.empty()) return;
    hero->toX = toX;
    hero->toY = toY;
    if (Obj::getDistance(hero->x, hero->y, toX, toY) >= 2 * hero->vMax) {
        hero->isMoveNor = true;
        return;
    }
    hero->x = toX;
    hero->y = toY;
    beginSkill();
}

// Lets a MonsterHuman or another player's hero cast. If the caster has to run somewhere first, this is called again
// when it has arrived there.
void Start_Skill::setMonsterMoveFire() {
    const auto runTo = [this](Spot spot) {
        indexMove = 1;
        objFire->toX = spot.x;
        objFire->toY = spot.y;
    };
    if (skill->typeBuff == MainSkill::BUFF_SPEC) {
        if (indexMove == 0) return runTo({skill->x, skill->y});  // where the skill's effect begins
        if (Obj::getDistance(objFire->x, objFire->y, skill->x, skill->y) >= tileSize)
            teleport(objFire, skill->x, skill->y, objFire->Dir);
    } else if (skill->typeBuff == MainSkill::BUFF_NULL) {
        if (!objBefire) {
            isRemove = true;
            return;
        }
        // Once the caster has run, or if more attacks wait, it strikes from where it is.
        if (indexMove == 1 || objFire->vecSkillFires->size() > 0) {
            beginSkill();
            objFire->toX = objFire->x;
            objFire->toY = objFire->y;
            return;
        }
        if (!isInReach(*this)) return runTo(onCircle(*objBefire, skill->range - 5, CRes::random(2) * 180));
    }
    beginSkill();
}

void Start_Skill::beginSkill() {
    // The caster drops this object only in the next tick. Until then the skill must not be cast or paid for again.
    if (isRemove) return;
    isRemove = true;
    if (!objFire || isTooLate(*this)) return;
    if (objFire == GameScreen::player) GameScreen::player->moves.setMovedBySkill();
    if (skill->typeBuff != MainSkill::BUFF_SHOW) {
        if (skill->typeBuff == MainSkill::BUFF_NULL && objBefire && LoadMap::specMap != LoadMap::MAP_SEA)
            makeRoom(objFire, *objBefire);
        if (objFire == GameScreen::player && LoadMap::specMap != LoadMap::MAP_TRAIN) payAndReport(*this);
    }
    objFire->setDataBeginSkill(skill, vecObjBeFire);
}
