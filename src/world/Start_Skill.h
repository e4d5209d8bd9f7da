#pragma once
#include "platform/handles.h"

class MainObject;
class MainSkill;
class Object_Effect_Skill;

// A cast that is about to begin: the caster may have to come closer first.
class Start_Skill : public Object {
public:
    // How many casts of one caster may wait.
    static constexpr int mostWaiting = 100;

    void create(const Ref<MainObject>& objMain, const Ref<mVector<Object_Effect_Skill>>& vec,
                const Ref<MainSkill>& skill);

    void setMoveFire();
    void setMonsterMoveFire();
    void beginSkill();
    void movePlayer(int distant, int toX, int toY);
    bool setGoc(int gocCur);  // whether the angle is at most 45 degrees from the horizontal

    Ref<MainObject> objFire;
    Ref<MainObject> objBefire;
    Ref<mVector<Object_Effect_Skill>> vecObjBeFire;
    Ref<MainSkill> skill;
    // The cast has begun or has been given up.
    bool isRemove = false;
    bool isVeryFar = false;
    int indexMove = 0;  // how often the caster has set off towards the target
};
