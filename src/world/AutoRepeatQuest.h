#pragma once
#include "world/AutoRunner.h"

// Takes the repeatable quest, hunts for it, hands it in, and starts again.
class AutoRepeatQuest : public AutoRunner {
public:
    void StartAutoRepeatQuest();
    static void stopAuto();
    // False, and a message, when there is no quest to repeat.
    static bool fBeginAuto();

    static constexpr int timeStep1 = 1000, timeStep2 = 2000, timeStep3 = 3000, timeStep4 = 5000, timeStep5 = 10000;
    static constexpr int dFocus = 140;
    // How far it is in taking the quest; -1 after a refusal.
    inline static ofHero<int> step = 0;
    inline static ofHero<int> toXDefault = 500, toYDefault = 237;
    inline static ofHero<bool> isStart = false, isCheckFinish = false;
    inline static ofHero<bool> isComeMonster = false, isWaitingForMons = false, isGoBack = false, isFar = false;
    inline static ofHero<bool> isFindMons = true;
    inline static ofHero<Ref<MainObject>> objectFocus;
    bool isCome = false;
    std::string nameMonQuest;

private:
    void startAuto();
    void take(const Ref<MainQuest>& quest);
    static void scheduleSteps();
    void checkFinishProcess();
    void hunt(const Ref<MainQuest>& quest);
    void handIn(const Ref<MainQuest>& quest);
    void moveToQuestBoard();
    // True when the hero is there.
    static bool movePlayer(int x, int y);
};
