#include "items/Item_Skill_Eff.h"

#include "world/MainObject.h"
#include "world/Player.h"

void Item_Skill_Eff::create(int16_t idIcon, int16_t id, int hardcode_Index) {
    MainItem::create();
    this->idIcon = idIcon;
    ID = id;
    indexHotKey = int16_t(id + hardcode_Index);
    typeObject = MainObject::CAT_EFF_ITEM;
    colorName = hardcode_Index == Player::HARDCODE_INDEX_EFF_SPEC ? 6 : 0;
}

void Item_Skill_Eff::paintHotkey(mGraphics& g, int x, int y, int w, int yLech) { PENDING("the icon of a buff"); }

Ref<MainImage> Item_Skill_Eff::getImage() {
    PENDING("the picture of a buff's icon");
    return {};
}
