#pragma once
#include "ui/MsgDialog.h"

// When a potion is drunk by itself, and which one.
class MsgAutoMPHP : public MsgDialog {
public:
    void setinfoAuto_MP_HP();
    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void setSelect(int delta);

    // Per cent, 0 to 90.
    inline static int mp = 30, hp = 30;
    // 0 smaller potions first, 1 bigger ones.
    inline static int typeUu = 0;
};
