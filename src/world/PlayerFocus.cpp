// Whom the hero has chosen as his target, and whom he may attack.
#include <algorithm>

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "map/LoadMap.h"
#include "social/MainClan.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "world/Player.h"

namespace {

using S = GameScreen;
using Obj = MainObject;

bool isDead(const Obj& obj) { return obj.Action == Obj::AC_DIE || obj.isDie; }

int distance(const Obj& a, const Obj& b) { return Obj::getDistance(a.x, a.y, b.x, b.y); }

void choose(const Ref<Obj>& obj) {
    S::objFocus = obj;
    if (!GameCanvas::isTouch) GameCanvas::gameScr->center = obj->getCenterCmd();
}

void dropFocus() {
    S::objFocus = nullptr;
    GameCanvas::gameScr->center = nullptr;
    Interface_Game::isPaintInfoFocus = false;
}

// Whether the hero may attack the other player because of the ranks that typePirate gives them: gold and white pirates
// attack black ones, and black pirates attack all pirates.
bool mayAttackAsPirate(const Obj& hero, const Obj& other) {
    if (hero.typePirate == Obj::PIRATE_BLACK) return other.typePirate != Obj::PIRATE_NORMAL;
    return (hero.typePirate == Obj::PIRATE_GOLD || hero.typePirate == Obj::PIRATE_WHITE) &&
           other.typePirate == Obj::PIRATE_BLACK;
}

}  // namespace

// -- Choosing --------------------------------------------------------------------------------------------------------

void Player::setFocus(bool allFocus) {
    constexpr int extraDistance = 60;
    // The routines that play for the player choose their own targets, however far these are.
    const bool isRoutineOn = S::isOnAutoPB || S::isOnRepeatQuest || S::isOnSuperBoss;
    if (const auto focus = S::objFocus) {
        const bool isSlain = focus->typeObject == CAT_MONSTER && isDead(*focus);
        if (isSlain || (!isRoutineOn && distance(*this, *focus) > wFocus + extraDistance)) dropFocus();
    }
    if (isRoutineOn || Action == AC_FIRE || Action == AC_DIE || S::objFocus) return;

    const int count = S::vecPlayers->size();
    if (count < 1) return;
    indexFocus = std::clamp(indexFocus, 0, count - 1);
    const int first = indexFocus;
    Ref<Obj> best;
    int bestRank = -1, bestDistance = 1000;
    for (int i = 0; i < count; i++) {
        const auto& obj = S::vecPlayers->elementAt((first + i) % count);
        if (CheckSkipFocus(obj) || (allFocus && obj->typeObject == CAT_NPC)) continue;
        const int away = distance(*this, *obj), rank = setTypeFocus(obj->typeObject);
        if (away > wFocus || rank < bestRank || (rank == bestRank && away >= bestDistance)) continue;
        best = obj;
        indexFocus = i;
        bestRank = rank;
        bestDistance = away;
    }
    if (best) choose(best);
}

void Player::nextFocus() {
    setStart_EndAutoFire(false);
    if (Action == AC_FIRE) return;
    const int count = S::vecPlayers->size();
    const int listed = S::objFocus ? S::vecPlayers->indexOf(S::objFocus) : -1;
    const int here = listed < 0 ? count : listed;
    const auto chooseAmong = [&](int from, int to, auto fits) {
        for (int i = from; i < to; i++) {
            const auto& obj = S::vecPlayers->elementAt(i);
            if (CheckSkipFocus(obj) || distance(*this, *obj) >= wFocus || !fits(*obj)) continue;
            choose(obj);
            return true;
        }
        return false;
    };
    // A hero who may attack everybody first looks for a player further on in the list. If there is none, he takes the
    // next target that is no player. Any other hero takes the next target of any kind.
    const bool attacksFreely = typePK == PK_DOSAT;
    const auto isHero = [](const Obj& obj) { return obj.typeObject == CAT_PLAYER; };
    const auto mayBeNext = [&](const Obj& obj) { return !attacksFreely || !isHero(obj); };
    if (attacksFreely && chooseAmong(here, count, isHero)) return;
    if (!chooseAmong(here, count, mayBeNext)) chooseAmong(0, here, mayBeNext);
}

bool Player::CheckSkipFocus(const Ref<MainObject>& obj) {
    return !obj || obj.pointer() == this || (obj->typeObject != CAT_PLAYER && isDead(*obj)) || obj->isRemove ||
           obj == S::objFocus || obj->typeObject == CAT_PET;
}

int Player::setTypeFocus(int8_t typeObj) {
    switch (typeObj) {
        case CAT_PLAYER:
            return 0;
        case CAT_MONSTER:
            return 1;
        case CAT_ITEM:
        case CAT_POTION:
            return 2;
        case CAT_NPC:
            return 3;
        default:
            return -1;
    }
}

// -- Friend and foe --------------------------------------------------------------------------------------------------

bool Player::setFightPk(const Ref<MainObject>& obj) {
    if (!obj || obj->returnAction() || obj->Action == AC_DIE || GameCanvas::loadmap->mapLang()) return false;
    if (obj->typeObject == CAT_MONSTER) return !obj->isTru() || obj->typePK != typePK;
    if (obj->typeObject != CAT_PLAYER || obj.pointer() == this) return false;
    if (typePirate != PIRATE_NORMAL && obj->typePirate == typePirate && obj->IDMainShiper == ID) return false;
    if (mayAttackAsPirate(*this, *obj)) return true;
    if (obj->Lv < LvMinPk) return false;
    if (typePK == PK_DOSAT || obj->typePK == PK_DOSAT || obj->typePK == PK_SATNHAN) return true;
    if (typePK == PK_SATNHAN) return std::ranges::find(mSatnhan, obj->ID) != mSatnhan.end();
    // All other fights need a typePK on both sides.
    if (obj->typePK < 0) return false;
    if (typePK == PK_CHIENDAU) return !checkCungClan(obj);
    return typePK == PK_DAUTRUONG || (typePK >= PK_COLOR && obj->typePK != typePK && obj->isHuman());
}

bool Player::checkCungClan(const Ref<MainObject>& obj) { return clan && obj->clan && clan->ID == obj->clan->ID; }
