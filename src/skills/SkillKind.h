#pragma once
#include <span>
#include <vector>

class Effect_Skill;
class mGraphics;

// A kind of Effect_Skill: how long it lives, and the functions that make, move and draw it.
struct SkillKind {
    using Family = std::span<const SkillKind>;

    int type;
    // How many ticks the skill lives, if `make` does not set another number.
    int life;
    void (*make)(Effect_Skill&);
    // Called in each tick. This function must also end the skill. nullptr stands for endWhenTicksOver().
    void (*step)(Effect_Skill&);
    void (*paint)(Effect_Skill&, mGraphics&) = nullptr;

    // Returns nullptr for a number that no skill has.
    static const SkillKind* find(int type);
    static std::vector<const SkillKind*> all();

    // The families, one file each: ofChefs() is in SkillKindsChefs.cpp, ofBuffsAndShots() in SkillKinds.cpp. A new
    // family must be added to the list in all().
    static Family ofBuffsAndShots();
    static Family ofFighters();
    static Family ofSwordmen();
    static Family ofChefs();
    static Family ofNavigators();
    static Family ofGunners();
    static Family ofTechniques();  // heroes' skills that belong to no class
    // The families of monsters, bosses and special powers.
    static Family ofMonsters();
    static Family ofCastAtPlaces();  // skills that monsters cast at places of the map
    static Family ofEarlyBosses();
    static Family ofWarlords();
    static Family ofMiddleBosses();
    static Family ofLateBosses();
    static Family ofFireIceSmokeSand();
    static Family ofLightningMagmaBeast();
    static Family ofStretchKnifeWaxWeight();
    static Family ofGreatBlows();  // storms, strikes from the sky, black holes and blasts
};
