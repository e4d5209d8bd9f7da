// How a monster carries out the attacks that the server orders, one after the other.
#include "character/MainSkill.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "platform/CRes.h"
#include "platform/lists.h"
#include "skills/Object_Effect_Skill.h"
#include "skills/Plash.h"
#include "ui/GameCanvas.h"
#include "world/MainMonster.h"
#include "world/Player.h"
#include "world/Start_Skill.h"

void MainMonster::addSkillFire(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) {
    if (const auto current = skillCurrent) current->beginSkill();
    addWithin(Start_Skill::mostWaiting, vecSkillFires, make<Start_Skill>(self(this), vec, skill));
    isRunAttack = true;
}

void MainMonster::setNextSkill() {
    if (vecSkillFires->size() == 0) return;
    const auto next = vecSkillFires->elementAt(0);
    vecSkillFires->removeElementAt(0);
    skillCurrent = next;
    objMainFocus = next->objBefire;
    resetBeginFire();
    timeBeginMoveAttack = GameCanvas::timeNow;
    if (!isRunAttack) strikeFromHere();
}

// Strikes without coming nearer to the target. An ordinary attack then looks like the monster's default skill.
void MainMonster::strikeFromHere() {
    const auto attack = skillCurrent;
    if (Skilldefault && attack->skill->typeBuff == MainSkill::BUFF_NULL) attack->skill = Skilldefault;
    beginFire();
}

void MainMonster::Move_to_Focus() {
    const auto attack = skillCurrent;
    if (!attack) return;
    if (GameCanvas::timeNow - timeBeginMoveAttack > timeMaxMoveAttack) return strikeFromHere();
    const auto target = attack->objBefire;
    if (!target) {
        skillCurrent = nullptr;
        return;
    }
    toX = target->x;
    toY = target->y;
    if (getDistance(x + vx, y + vy, toX, toY) <= limitAttack)
        return setDataBeginSkill(attack->skill, attack->vecObjBeFire);
    if (CRes::abs(x - toX) > 3 || CRes::abs(y - toY) > 3) move_to_XY_Normal();
}

void MainMonster::setDataBeginSkill(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) {
    beginFire();
}

void MainMonster::beginFire() {
    const auto attack = skillCurrent;
    if (!attack || !attack->skill || !attack->vecObjBeFire) return;
    if (attack->skill->typeBuff == MainSkill::BUFF_SPEC)
        GameScreen::addEffectSkillSpec(attack->skill, self(this));
    else
        GameScreen::addEffectSkill(attack->skill, self(this), attack->vecObjBeFire);
    skillCurrent = nullptr;
    f = 0;
    // Stops the monster, which would otherwise slide on into its target.
    vx = vy = 0;
    Action = AC_FIRE;
}

void MainMonster::updateActionFire() {
    if (plashNow) {
        const int shown = plashNow->update();
        if (shown != -1) {
            frame = shown;
            return;
        }
        finishCast();
    }
    // The monster may have to run to its next target, which it can't while it is still in AC_FIRE.
    if (skillCurrent) {
        Action = AC_STAND;
        return;
    }
    setNextSkill();
    if (skillCurrent) return;
    Action = AC_STAND;
    resetAction();
}

// --- The hero attacks the monster ---

bool MainMonster::isSafeFromHero() {
    return Action == AC_DIE || GameCanvas::loadmap->mapLang() || (isTru() && typePK == GameScreen::player->typePK);
}

void MainMonster::setTouchPoint() {
    if (!isSafeFromHero()) GameScreen::player->beginPlayerFirePoint();
}

void MainMonster::setFireObject(int value) {
    if (!isSafeFromHero()) GameScreen::player->beginPlayerFire(value);
}
