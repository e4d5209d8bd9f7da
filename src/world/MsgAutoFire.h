#pragma once
#include "ui/MsgSettings.h"

// The dialog that sets which skills the hero uses when he fights by himself.
class MsgAutoFire : public MsgSettings {
public:
    void setinfoAuto_Fire();
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatePointer() override;
    void setSelect(int delta) override;

    // For each buff that the hero has learnt, the skill's id, and 1 if he casts it by himself.
    inline static ofHero<Array<Array<int16_t>>> value;
    // With which skills the hero attacks. 0: all, 1: the basic one, 2: none.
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
