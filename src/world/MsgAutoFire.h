#pragma once
#include "ui/MsgDialog.h"

// Which skills the hero uses when it fights by itself.
class MsgAutoFire : public MsgDialog {
public:
    void setinfoAuto_Fire();
    void paint(mGraphics& g) override;
    void paintSelect(mGraphics& g, int x, int y, int w, int h) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void setSelect(int delta);

    // Buffs, each a skill's id and 1 when it is cast by itself. Empty until there is one.
    inline static Array<Array<int16_t>> value;
    int hItem = 28;
    // 0 all skills, 1 the basic one, 2 none.
    int valueFire = 0;
    int valueRevice = 0;
    int xbeginSkill = 0, xbeginBuff = 0;
    int indexBuff = 0;
    Ref<iCommand> cmdOK;
};
