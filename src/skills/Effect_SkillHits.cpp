/*
 * Here every Effect_Skill method hands a short description of its feature to PENDING and has no
 * other effect; checkNullObject also yields false for any type whenever PENDING returns.
 */
#include "skills/Effect_Skill.h"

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
