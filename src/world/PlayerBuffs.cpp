// Buffs and cooldowns of the player's hero.
#include <algorithm>

#include "character/MainSkill.h"
#include "effects/Effect_Spec.h"
#include "effects/MainBuff.h"
#include "game/DelaySkill.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/Item_Skill_Eff.h"
#include "skills/Object_Effect_Skill.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"
#include "world/Start_Skill.h"

void Player::AddBuff(const Ref<MainBuff>& buff) {
    for (int i = 0; i < vecBuffCur->size(); i++)
        if (vecBuffCur->elementAt(i)->IdBuff == buff->IdBuff) CheckBuffinEffCur(buff->IdBuff);
    MainPlayer::AddBuff(buff);
    GameScreen::interfaceGame->addEffCurrent(make<Item_Skill_Eff>(buff->idIcon, buff->IdBuff, HARDCODE_INDEXPASSIVE));
    setDelaySkill(HARDCODE_INDEXPASSIVE + buff->IdBuff, buff->timeBuff, true, false);
}

void Player::AddBuffNew2(const Ref<MainBuff>& buff) { MainPlayer::AddBuffNew2(buff); }

void Player::CheckBuffinEffCur(int idbuff) {
    for (int i = 0; i < Interface_Game::vecEffCurrent->size(); i++) {
        const auto& item = Interface_Game::vecEffCurrent->elementAt(i);
        if (item && item->typeObject == CAT_EFF_ITEM && item->ID == idbuff) item->isRemove = true;
    }
}

// Casts a buff on the hero at once. A cast that was still waiting is begun first.
void Player::addEffBuff(int typeBuff, int effBuff, int time) {
    // A cast would make a dead hero stand up.
    if (Action == AC_DIE) return;
    if (skillCurrent) skillCurrent->beginSkill();
    const auto target = make<Object_Effect_Skill>(ID, typeObject);
    const auto targets = make<mVector<Object_Effect_Skill>>();
    targets->addElement(target);
    const auto skill = make<MainSkill>(int16_t(-1), int16_t(effBuff));
    skill->setTypeBuff(int8_t(typeBuff), int16_t(effBuff), int16_t(time));
    setDataBeginSkill(skill, targets);
}

void Player::setDelaySkill(int index, int time, bool isNotCooldown, bool isSkill) {
    constexpr int leastTime = 1000, extraTime = 200;
    const auto delay = DelaySkill::getDelay(index);
    // The server may send the greatest `int` as a cooldown, so the calculation below needs 64 bits.
    int64_t duration = time;
    if (!isNotCooldown) {
        if (checkEffSpec(Effect_Spec::TROI_CHAN)) duration += duration / 2;
        duration -= duration * GiamCountDownCur / 1000;
    }
    delay->typeSkill = isSkill;
    delay->timebegin = GameCanvas::timeNow;
    delay->value = delay->limit = int(std::clamp<int64_t>(duration, leastTime, INT32_MAX - extraTime)) + extraTime;
}
