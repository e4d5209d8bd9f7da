#pragma once
#include "platform/handles.h"

class MainItem;
class MainSkill;
class mGraphics;

// A hot key. It holds an item, a skill or nothing.
class Hotkey : public Object {
public:
    // The index of the hot key that normally holds the hero's basic attack: the third one of each row.
    static constexpr int mainAttack = 2;

    void setPotion(const Ref<MainItem>& item);
    void setSkill(const Ref<MainSkill>& skill, int16_t IdIcon);
    // Returns the index of the cooldown that the key shows; -1 for none.
    int getIndexDelay();
    // Returns 0 for an item, 1 for a skill, -1 for nothing.
    int8_t getTypeHotKey() const { return itemcur ? 0 : skill ? 1 : -1; }
    void paint(mGraphics& g, int x, int y, int w);
    // Puts `itemcheck` on all hot keys that hold an older object of the same item.
    static void checkUpdatePotion(const Ref<MainItem>& itemcheck);

    Ref<MainItem> itemcur;
    Ref<MainSkill> skill;
};
