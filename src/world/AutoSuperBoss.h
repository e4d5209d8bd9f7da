#pragma once
#include "world/AutoRunner.h"

// Walks to the great boss and fights it.
class AutoSuperBoss : public AutoRunner {
public:
    void StartAutoSuperBoss();
    static void stopAuto();

    static constexpr int wFocus = 160;
    bool isCome = false;
    inline static bool isMove = false, isStart = false, isKillBoss = false;
    inline static std::string lastName;
    // The hero's focus lets go of a boss in the tick in which it falls.
    inline static Ref<MainObject> hunted;

private:
    void startAuto();
    void checkKillBoss();
};
