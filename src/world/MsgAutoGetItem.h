#pragma once
#include "ui/MsgDialog.h"

// What the hero picks up by itself.
class MsgAutoGetItem : public MsgDialog {
public:
    void setinfoAuto_Get_Item();
    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void setSelect(int delta);

    // Items: 0 all, 1 purple and better, 2 orange and better, 3 none. Potions: 0 all, 1 healing, 2 energy, 3 none.
    // Gold: 0 yes, 1 no.
    inline static Array<int> mValue{0, 0, 0};
    int hItem = 28;
};
