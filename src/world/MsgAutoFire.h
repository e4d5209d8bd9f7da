#pragma once
#include "ui/MsgSettings.h"

// Which skills the hero uses when it fights by itself.
class MsgAutoFire : public MsgSettings {
public:
    void setinfoAuto_Fire();
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatePointer() override;
    void setSelect(int delta) override;

    // Buffs, each a skill's id and 1 when it is cast by itself. Empty until there is one.
    inline static ofHero<Array<Array<int16_t>>> value;
    // 0 all skills, 1 the basic one, 2 none.
    int valueFire = 0;
    int valueRevice = 0;
    int xbeginSkill = 0, xbeginBuff = 0;
    int indexBuff = 0;
    Ref<iCommand> cmdOK;

private:
    void paintRows(mGraphics& g) override;
    void paintBuffs(mGraphics& g);
    void confirm() override;
    void flipBuff(int row);
    void chooseFight(int choice);
    void flipRevival();
    static int linesOfBuffs();
};
