#pragma once
#include "world/AutoRunner.h"

// Walks to the great boss and fights it.
class AutoSuperBoss : public AutoRunner {
public:
    void StartAutoSuperBoss();
    static void stopAuto();

    static constexpr int wFocus = 160;
    bool isCome = false;
    inline static ofHero<bool> isMove = false, isStart = false, isKillBoss = false;
    inline static ofHero<std::string> lastName;

private:
    void startAuto();
    void checkKillBoss();

    // The one that `lastName` names. The focus will not do: the hero drops it when the boss falls.
    Ref<MainObject> hunted;
};
