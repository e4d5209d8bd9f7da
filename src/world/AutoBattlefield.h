#pragma once
#include "world/AutoRunner.h"

// Chooses targets on the battlefields.
class AutoBattlefield : public AutoRunner {
public:
    static void StartAutoBattlefield();
    static void StopAutoBattlefield();
    // Switches it on where there is a battlefield.
    static void CheckMapAutoBattlefield();
    static bool checkMapPb();

    inline static ofHero<bool> isFar = false, isChangeFocus = false;
    inline static ofHero<int> dFocus = 140;
};
