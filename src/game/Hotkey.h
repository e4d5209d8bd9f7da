#pragma once
#include "platform/handles.h"

class MainItem;
class MainSkill;
class mGraphics;

// A slot that holds an item, a skill or nothing.
class Hotkey : public Object {
public:
    // The key in the middle of a row: it holds the plain blow.
    static constexpr int mainAttack = 2;

    void setPotion(const Ref<MainItem>& item);
    void setSkill(const Ref<MainSkill>& skill, int16_t IdIcon);
    // Which cooldown it shows; -1 for none.
    int getIndexDelay();
    // 0 an item, 1 a skill, -1 nothing.
    int8_t getTypeHotKey() const { return itemcur ? 0 : skill ? 1 : -1; }
    void paint(mGraphics& g, int x, int y, int w);
    // A new record of an item takes the place of the old one.
    static void checkUpdatePotion(const Ref<MainItem>& itemcheck);

    Ref<MainItem> itemcur;
    Ref<MainSkill> skill;
};
