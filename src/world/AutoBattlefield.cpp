/*
 * Picks an enemy player for the hero on certain maps and starts the attack on him.
 * StartAutoBattlefield() acts only while GameScreen::isOnAutoPB and isChangeFocus are both set,
 * and it clears isChangeFocus once it has attacked, so one request for a new target gives one
 * attack.
 */
#include "world/AutoBattlefield.h"

#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "social/MainClan.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

int clanOf(const MainObject& obj) { return obj.clan ? obj.clan->ID : -1; }

bool isHostile(const MainObject& obj) {
    const auto& hero = *GameScreen::player;
    if (obj.typeObject != MainObject::CAT_PLAYER || obj.ID == hero.ID || hero.typePK < 1) return false;
    if (obj.isRemove || (obj.isDie && obj.Hp < 1)) return false;
    // Players with the same typePK are enemies only under PK_CHIENDAU and only if their clans
    // differ. Two players without a clan both give -1 and so spare each other.
    if (obj.typePK != hero.typePK) return obj.typePK != -1;
    return obj.typePK == MainObject::PK_CHIENDAU && clanOf(obj) != clanOf(hero);
}

}  // namespace

bool AutoBattlefield::checkMapPb() {
    const int map = GameCanvas::loadmap->idMap;
    return map == 157 || map == 159 || map == 161 || map == 163 || map == 165;
}

void AutoBattlefield::CheckMapAutoBattlefield() {
    GameScreen::isOnAutoPB = checkMapPb();
    if (!GameScreen::isOnAutoPB) StopAutoBattlefield();
    GameCanvas::Start_Normal_Only_CmdClose_DiaLog(GameScreen::isOnAutoPB ? T::notifyOnAutoPB : T::noAutoPB);
}

void AutoBattlefield::StopAutoBattlefield() { GameScreen::isOnAutoPB = isChangeFocus = false; }

void AutoBattlefield::StartAutoBattlefield() {
    if (!GameScreen::isOnAutoPB || !isChangeFocus) return;
    auto target = first([](const MainObject& obj) { return isHostile(obj) && distanceTo(obj) < dFocus; });
    isFar = !target;
    if (isFar) target = first(isHostile);
    if (!target) return;
    GameScreen::objFocus = target;
    // Returning here leaves isChangeFocus set, so the next call chooses a target again.
    if (stopHeroIfDead()) return;
    attack();
    isChangeFocus = false;
}
