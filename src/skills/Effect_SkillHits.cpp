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

void Effect_Skill::addSound(int idS) { PENDING("sounds of skills"); }

void Effect_Skill::addSoundBuff() { PENDING("sounds of buffs"); }

void Effect_Skill::addSoundBuffShort() { PENDING("short sounds of buffs"); }

void Effect_Skill::addVir(int ran, int min, int max, bool isPlayer) { PENDING("skills shake the world"); }

bool Effect_Skill::checkNullObject(int type) {
    PENDING("whether caster and target are there");
    return {};
}

void Effect_Skill::sendMove(int x, int xto, int y, int yto) { PENDING("skills that move their caster"); }

void Effect_Skill::addPoint(int x, int y) { PENDING("particles of skills"); }
