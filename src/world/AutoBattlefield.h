#pragma once
#include "world/MainObject.h"

// Chooses targets on the battlefields.
class AutoBattlefield : public MainObject {
public:
    void create() { MainObject::create(); }
    static void StartAutoBattlefield();
    static void StopAutoBattlefield();
    // Switches it on where there is a battlefield.
    static void CheckMapAutoBattlefield();
    static bool checkMapPb();

    inline static bool isFar = false, isChangeFocus = false, isGoBack = false, isComeTarget = false;
    inline static int dFocus = 140;
};
