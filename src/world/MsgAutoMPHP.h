#pragma once
#include "ui/MsgSettings.h"

// When a potion is drunk by itself, and which one.
class MsgAutoMPHP : public MsgSettings {
public:
    void setinfoAuto_MP_HP();
    void commandPointer(int index, int subIndex) override;
    void updatePointer() override;
    void setSelect(int delta) override;

    // Per cent, 0 to 90.
    static constexpr int usualPercent = 30;
    inline static ofHabit<int> mp = usualPercent, hp = usualPercent;
    // 0 smaller potions first, 1 bigger ones.
    inline static ofHabit<int> typeUu = 0;

private:
    void paintRows(mGraphics& g) override;
    void setThreshold(int row, int percent);
    void setPriority(int priority);
};
