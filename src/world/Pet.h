#pragma once
#include "world/MainMonster.h"

// A companion that follows its hero.
class Pet : public MainMonster {
public:
    static constexpr int8_t PET_CUB = 0, PET_SEAL = 1, PET_HOUND = 2, PET_GHOST = 3, PET_BAT = 4, PET_GHOST_BONES = 5;
    static constexpr int smallVipDog = 55, bigVipDog = 56;  // values of IdIcon
    static const Array<Array<int>> mCub, mHound, mGhost, mBat, mDog;
    static const Array<int> mPlayStandCub, mPlayStandDogVip;

    static bool isVipDog(int picture) { return picture == smallVipDog || picture == bigVipDog; }
    void create(int16_t ID, int16_t idMain, int16_t idImage, int8_t type);

    void paint(mGraphics& g) override;
    void update() override;
    void setDataPet(int16_t ID, int16_t idImage, int8_t type) override;
    void setPetActionFire() override;
    // A pet strikes nobody: setPetActionFire only shows it in the posture of an attack.
    void addSkillFire(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) override {}
    void setInfoObjMain();
    // Chooses where the pet walks next, if anywhere.
    void setBeginMove();

private:
    void chooseFrames();
    void findOwner();
    void rideAlong();
};
