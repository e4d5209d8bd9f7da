#pragma once
#include <span>
#include <vector>

class Effect_Skill;
class mGraphics;

// What a skill of one kind is made of, what it does each tick and how it looks.
struct SkillKind {
    using Family = std::span<const SkillKind>;

    int type;
    // Ticks that it lives; `make` may know better.
    int life;
    void (*make)(Effect_Skill&);
    // Ends the effect itself. Without it the effect ends with its life.
    void (*step)(Effect_Skill&);
    void (*paint)(Effect_Skill&, mGraphics&) = nullptr;

    // Empty for a number that no skill has.
    static const SkillKind* find(int type);
    static std::vector<const SkillKind*> all();

    // The families, one file each: ofChefs() is in SkillKindsChefs.cpp, usual() in SkillKinds.cpp. all() lists them.
    static Family usual();
    static Family ofFighters();
    static Family ofSwordmen();
    static Family ofChefs();
    static Family ofNavigators();
    static Family ofGunners();
    static Family ofTechniques();
    // The families of monsters, bosses and special powers.
    static Family ofMonsters();
    static Family ofCastAtPlaces();
    static Family ofEarlyBosses();
    static Family ofWarlords();
    static Family ofMiddleBosses();
    static Family ofLateBosses();
    static Family ofFireIceSmokeSand();
    static Family ofLightningMagmaBeast();
    static Family ofStretchKnifeWaxWeight();
    static Family ofGreatBlows();
};
