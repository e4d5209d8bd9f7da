/*
 * Holds the state of one giant, from its place and current action to its bars and offsets for
 * effects. The action constants run from 0 to 3, and a new giant stands.
 */
#pragma once
#include "platform/handles.h"

class MainEffect;
class mGraphics;

// One of the two giants who fight each other in the background of the glade's map.
class BigBossGlade : public Object {
public:
    static constexpr int8_t ACTION_BIG_BOSS_STAND = 0, ACTION_BIG_BOSS_FIRE = 1, ACTION_BIG_BOSS_AVA = 2,
                            ACTION_BIG_BOSS_DIE = 3;

    void create(int8_t type);
    void update();
    void paint(mGraphics& g, int xCam);
    void paintINFO(mGraphics& g);
    void setActionBigBoss(int action);
    void addEffFire(const Ref<BigBossGlade>& obj);

    int type = 0;
    int x = 0, y = -40;
    int yEff = 0, vyEff = 1;
    int indexAction = 0;
    int vxFire = 0, vxAva = 0;
    int f = 0;
    int wNameFocus = 54;
    int yInfo = 0;
    int vyDie = 10, yDie = 0;
    int action = ACTION_BIG_BOSS_STAND;
    // Health starts at half, 10 of 20, while mp starts full at 10 of 10.
    int hp = 10, MaxHP = 20, mp = 10, MaxMP = 10;
    int dam = 0;
    std::string name;
    // Has no initial value here, unlike the numbers above.
    Ref<mVector<MainEffect>> vecEff;

private:
    void bob();
    void beginAction(int next);
    void jumpHome();
    void strike();
};
