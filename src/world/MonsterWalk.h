#pragma once
#include "world/MainMonster.h"

// A monster drawn from a strip of frames.
class MonsterWalk : public MainMonster {
public:
    // One row of frames for each action: stand, move, attack, flinch, die.
    using Frames = Array<Array<int>>;
    static const Frames mMon12, mMon234, mMon2345, mMon2345Long, mMon012, mMon1234, mMon23, mMon123, mMon0Move,
        mMonBuNhin, mMonMove01, mMon2343, mMonBingo, mMonKungfu, mMon1232, mMonIceSnow, mMonCritter, mMonTru,
        mMonBanhKem, mMonLoSuoi;

    void create(int16_t ID, int x, int y, const Ref<CatalogyMonster>& cata);

    void paint(mGraphics& g) override;
    void update() override;
    void loadInfoAgain(const Ref<CatalogyMonster>& cata) override;
    bool isTru() override { return typeMoveMonster == MONSTER_MOVE_TRU; }
    void paintFrame(mGraphics& g, const Ref<mImage>& img, int actest);
    void addEff();
    static bool isMonsterCritter(int idMonster);

    bool isFly = false;
    // What the monster gives off. 0: nothing, 1: ice, 2: snow.
    int8_t isAddEff = 0;

private:
    bool isStationary() const;
    void moveOrAttack();
    void setLookByMoveType();
    // Returns the monster's picture, or an empty handle while the picture is being loaded. When the picture comes, the
    // monster takes its size from it.
    Ref<mImage> picture();

    int heightInTemplate = 0;
};
