#include "world/AutoSuperBoss.h"

#include "game/GameScreen.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

bool isSuperBoss(const MainObject& obj) {
    return obj.typeObject == MainObject::CAT_MONSTER && obj.typeSpecMonSter == 1 && obj.typeBossMonster == 2 &&
           obj.Hp > 0;
}

void giveUp(const std::string& why) {
    AutoSuperBoss::stopAuto();
    AutoRunner::tell(why);
}

}  // namespace

void AutoSuperBoss::StartAutoSuperBoss() {
    checkKillBoss();
    if (stopHeroIfDead()) return;
    if (isStart && !isKillBoss) {
        switchOnAutoFight();
        startAuto();
    }
    if (!isMove) return;
    switchOnAutoFight();
    const auto boss = first(isSuperBoss);
    // If others have beaten the boss meanwhile, the hero has nowhere to go.
    isCome = !boss || walkToAndGetDistance(boss->x, boss->y) < wFocus;
    isMove = !isCome;
    isStart = isCome;
}

void AutoSuperBoss::startAuto() {
    constexpr int attackDistance = 180;
    const auto boss = first(isSuperBoss);
    if (!boss) {
        if (lastName.empty()) giveUp(T::notifyNoSuperBoss);
        return;
    }
    auto& focus = GameScreen::objFocus;
    if (!focus || isBeaten(*focus) || !isSuperBoss(*focus)) focus = boss;
    hunted = focus;
    lastName = focus->name;
    if (distanceTo(*focus) <= attackDistance) return attack();
    isMove = true;
    isStart = false;
}

// Stops the routine when a boss with a 10 in its name has fallen. After any other boss the routine goes on.
void AutoSuperBoss::checkKillBoss() {
    if (!hunted || lastName.find("10") == std::string::npos) return;
    if (hunted->isDie || hunted->Hp < 1) giveUp(T::notifyKillSuperBoss);
}

void AutoSuperBoss::stopAuto() {
    Player::AutoFireCur = 0;
    lastName.clear();
    GameScreen::isOnSuperBoss = isMove = isStart = isKillBoss = false;
    GameCanvas::clearAll();
}
