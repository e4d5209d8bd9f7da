#include "game/Hotkey.h"

#include "character/MainSkill.h"
#include "character/Skill_Info.h"

void Hotkey::setPotion(const Ref<MainItem>& item) {
    itemcur = item;
    skill = nullptr;
}

void Hotkey::setSkill(const Ref<MainSkill>& skill, int16_t IdIcon) {
    this->skill = skill;
    itemcur = nullptr;
    skill->idIcon = IdIcon;
    const auto learnt = Skill_Info::getSkillFromID(skill->ID);
    if (!learnt) return;
    constexpr int16_t lookOfBuffs = 46;
    if (learnt->typeSkill == Skill_Info::SKILL_BUFF) skill->setTypeBuff(MainSkill::BUFF_NOR, lookOfBuffs, 0);
    skill->lvRelic = learnt->LvRelicSkill;
}

int Hotkey::getIndexDelay() {
    PENDING("the cooldown of a hot key");
    return {};
}

void Hotkey::paint(mGraphics& g, int x, int y, int w) { PENDING("a hot key, drawn"); }

void Hotkey::checkUpdatePotion(const Ref<MainItem>& itemcheck) { PENDING("hot keys of a changed item"); }
