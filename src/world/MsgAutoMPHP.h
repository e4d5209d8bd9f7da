#pragma once
#include "ui/MsgSettings.h"

// The dialog that sets when the hero drinks a potion by himself, and which one.
class MsgAutoMPHP : public MsgSettings {
public:
    void setinfoAuto_MP_HP();
    void commandPointer(int index, int subIndex) override;
    void updatePointer() override;
    void setSelect(int delta) override;

    static constexpr int usualPercent = 30;
    // The hero drinks when his mana or health is at most this percentage, from 0 to 90.
    inline static ofHabit<int> mp = usualPercent, hp = usualPercent;
    // Which potions the hero drinks first. 0: smaller ones, 1: bigger ones.
    inline static ofHabit<int> typeUu = 0;

private:
    void paintRows(mGraphics& g) override;
    void setThreshold(int row, int percent);
    void setPriority(int priority);
};
