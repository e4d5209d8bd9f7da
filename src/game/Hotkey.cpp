/*
 * Fills a hot key, draws it and keeps its item current. Each setter clears the other's field, so a
 * key set through them holds an item or a skill but not both, and the other methods choose by
 * whichever is present. Setting a skill also writes its icon, buff type and relic level into the
 * skill object itself, and paint() reads `lvRelic` back from there.
 */
#include "game/Hotkey.h"

#include "character/MainSkill.h"
#include "character/Skill_Info.h"
#include "skills/Effect_Skill.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

void Hotkey::setPotion(const Ref<MainItem>& item) {
    itemcur = item;
    skill = nullptr;
}

void Hotkey::setSkill(const Ref<MainSkill>& skill, int16_t IdIcon) {
    this->skill = skill;
    itemcur = nullptr;
    skill->idIcon = IdIcon;
    const auto info = Skill_Info::getSkillFromID(skill->ID);
    if (!info) return;
    if (info->typeSkill == Skill_Info::SKILL_BUFF) skill->setTypeBuff(MainSkill::BUFF_NOR, Effect_Skill::EFF_BUFF, 0);
    skill->lvRelic = info->LvRelicSkill;
}

int Hotkey::getIndexDelay() { return skill ? skill->indexHotKey : itemcur ? itemcur->indexHotKey : -1; }

void Hotkey::paint(mGraphics& g, int x, int y, int w) {
    if (skill)
        skill->paint(g, x, y, skill->lvRelic);
    else if (itemcur)
        // On a touch screen the item's count stands higher: on the lowest key the screen's edge would cut into it.
        itemcur->paintHotkey(g, x, y, w, GameCanvas::isTouch ? -6 : 0);
}

void Hotkey::checkUpdatePotion(const Ref<MainItem>& itemcheck) {
    for (const auto& row : Player::hotkeyPlayer)
        for (const auto& hot : row) {
            // Keys with a skill or nothing have no item and are passed over.
            const auto& item = hot->itemcur;
            if (item && item->typeObject == itemcheck->typeObject && item->ID == itemcheck->ID)
                hot->setPotion(itemcheck);
        }
}
