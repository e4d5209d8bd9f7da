/*
 * Turns a buff or hidden power into an item whose icon comes from the cache of small skill
 * pictures, both in a hotkey slot and elsewhere.
 */
#include "items/Item_Skill_Eff.h"

#include "game/ObjectData.h"
#include "world/MainObject.h"
#include "world/Player.h"

void Item_Skill_Eff::create(int16_t idIcon, int16_t id, int hardcode_Index) {
    MainItem::create();
    this->idIcon = idIcon;
    ID = id;
    // The offset keeps equal ids of different kinds from sharing one cooldown entry.
    indexHotKey = int16_t(id + hardcode_Index);
    typeObject = MainObject::CAT_EFF_ITEM;
    colorName = hardcode_Index == Player::HARDCODE_INDEX_EFF_SPEC ? 6 : 0;
}

void Item_Skill_Eff::paintHotkey(mGraphics& g, int x, int y, int w, int yLech) { paintPicture(g, getImage(), x, y); }

Ref<MainImage> Item_Skill_Eff::getImage() {
    return ObjectData::getImageAll(idIcon, ObjectData::hashImageSkillSmall, ObjectData::SKILL_SMALL);
}
