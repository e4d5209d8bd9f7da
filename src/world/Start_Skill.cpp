#include "world/Start_Skill.h"

void Start_Skill::create(const Ref<MainObject>& objMain, const Ref<mVector<Object_Effect_Skill>>& vec,
                         const Ref<MainSkill>& skill) {
    objFire = objMain;
    vecObjBeFire = vec;
    this->skill = skill;
    PENDING("the main target of a cast");
}

void Start_Skill::setMoveFire() { PENDING("the hero comes close enough to cast"); }

void Start_Skill::setMonsterMoveFire() { PENDING("others come close enough to cast"); }

void Start_Skill::beginSkill() { PENDING("the cast begins"); }

void Start_Skill::movePlayer(int distant, int toX, int toY) { PENDING("the hero walks to where it casts"); }

bool Start_Skill::setGoc(int gocCur) {
    PENDING("whether the target is beside the caster");
    return {};
}
