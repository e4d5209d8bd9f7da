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

    inline static bool isFar = false, isChangeFocus = false;
    inline static int dFocus = 140;
};
