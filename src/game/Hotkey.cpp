#include "game/Hotkey.h"

void Hotkey::setPotion(const Ref<MainItem>& item) {
    itemcur = item;
    skill = nullptr;
}

void Hotkey::setSkill(const Ref<MainSkill>& skill, int16_t IdIcon) { PENDING("a skill on a hot key"); }

int Hotkey::getIndexDelay() {
    PENDING("the cooldown of a hot key");
    return {};
}

void Hotkey::paint(mGraphics& g, int x, int y, int w) { PENDING("a hot key, drawn"); }

void Hotkey::checkUpdatePotion(const Ref<MainItem>& itemcheck) { PENDING("hot keys of a changed item"); }
