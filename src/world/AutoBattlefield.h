#pragma once
#include "world/AutoRunner.h"

// Fights for the player on the battlefields: chooses the targets and attacks them.
class AutoBattlefield : public AutoRunner {
public:
    static void StartAutoBattlefield();
    static void StopAutoBattlefield();
    // Switches the routine on if this map is a battlefield, otherwise off, and tells the player.
    static void CheckMapAutoBattlefield();
    // Returns whether this map is a battlefield.
    static bool checkMapPb();

    // isChangeFocus: the routine has to choose a new target. isFar: at its last choice no enemy was within dFocus
    // pixels of the hero.
    inline static ofHero<bool> isFar = false, isChangeFocus = false;
    inline static ofHero<int> dFocus = 140;
};
