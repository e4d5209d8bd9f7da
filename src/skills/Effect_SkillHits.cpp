#include "skills/Effect_Skill.h"

void Effect_Skill::setHP_New(const Ref<mVector<Object_Effect_Skill>>& vec, const Ref<MainObject>& objFire, bool isAdd) {
    PENDING("hits lower hit points");
}

void Effect_Skill::AddNumAndEffPlus(const Ref<mVector<Object_Effect_Skill>>& vec) { PENDING("hits are shown"); }

bool Effect_Skill::setAddEffPlus(const Ref<Object_Effect_Skill>& objEff, const Ref<MainObject>& obj,
                                 const Ref<MainObject>& objFire, const Ref<MainObject>& OBJMainEff) {
    PENDING("further effects of a hit");
    return {};
}

int Effect_Skill::HasHapThuEffPlus(const Ref<Object_Effect_Skill>& objEff, const Ref<MainObject>& obj,
                                   const Ref<MainObject>& objFire, const Ref<MainObject>& OBJMainEff) {
    PENDING("hits that are absorbed");
    return -1;
}

void Effect_Skill::replaceHP(const Ref<mVector<Object_Effect_Skill>>& vec) { PENDING("results for a running skill"); }
