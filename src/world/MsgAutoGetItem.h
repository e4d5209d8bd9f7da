#pragma once
#include "ui/MsgSettings.h"

// The dialog that sets what the hero picks up by himself.
class MsgAutoGetItem : public MsgSettings {
public:
    void setinfoAuto_Get_Item();
    void commandPointer(int index, int subIndex) override;
    void updatePointer() override;
    void setSelect(int delta) override;

    // What the hero picks up; quest items and materials he always takes.
    // The first entry is for equipment. 0: all, 1: purple and better, 2: orange and better, 3: none.
    // The second entry is for potions. 0: all, 1: healing, 2: mana, 3: none.
    // The third entry is for gold. 0: yes, 1: no.
    inline static ofHabit<Array<int>> mValue{0, 0, 0};

private:
    void paintRows(mGraphics& g) override;
    void choose(int row, int choice);
    int xChoice(int choice) const { return xDia + 85 + choice * wItem; }
};
