#pragma once
#include "items/MainItem.h"

// The icon of one of the hero's buffs or hidden powers.
class Item_Skill_Eff : public MainItem {
public:
    void create(int16_t idIcon, int16_t id, int hardcode_Index);
    void setColorKickAn() { colorName = ID == 9 || ID == 10 ? 1 : 6; }
    void paintHotkey(mGraphics& g, int x, int y, int w, int yLech) override;
    Ref<MainImage> getImage() override;
};
