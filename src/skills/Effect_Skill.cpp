#include "skills/Effect_Skill.h"

void Effect_Skill::create(const Ref<MainSkill>& skill, const Ref<MainObject>& objEffFire, int x, int y,
                          const Ref<mVector<Point_Focus>>& vec) {
    PENDING("a skill strikes at given spots");
}

void Effect_Skill::create(const Ref<MainSkill>& skill, const Ref<MainObject>& objEffFire) {
    PENDING("a skill shows on somebody");
}

void Effect_Skill::create(int typeKill, int subtype, const Ref<MainObject>& objEffFire,
                          const Ref<mVector<Object_Effect_Skill>>& vec) {
    PENDING("a skill is cast");
}

void Effect_Skill::create(int typeKill, int subtype, const Ref<MainObject>& objEffFire,
                          const Ref<mVector<Object_Effect_Skill>>& vec, int x, int y) {
    PENDING("a skill is cast from a point");
}

void Effect_Skill::paint(mGraphics& g) { PENDING("skills, drawn"); }

bool Effect_Skill::CreateEffectSkill() {
    PENDING("a skill enters the world");
    return {};
}

void Effect_Skill::update() { PENDING("skills live on for a tick"); }

void Effect_Skill::removeEff() { PENDING("a skill ends"); }
