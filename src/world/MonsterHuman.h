#pragma once
#include "world/MainMonster.h"

// A monster drawn from body parts, like a hero.
class MonsterHuman : public MainMonster {
public:
    void create(int16_t ID, int x, int y, const Ref<CatalogyMonster>& cata);

    void paint(mGraphics& g) override;
    void update() override;
    void setDataBeginSkill(const Ref<MainSkill>& skill, const Ref<mVector<Object_Effect_Skill>>& vec) override;
    void updateAva() override;
    void loadInfoAgain(const Ref<CatalogyMonster>& cata) override;
    void ReveiceMonster() override;
    void beginFire() override;
    // Moves a monster that has come back to life and is walking in, and returns whether it is still on its way.
    bool updateXuatHien();

private:
    void moveOrAttack();
    void moveToServerPlace();
};
