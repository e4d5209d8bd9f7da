#pragma once
#include "world/AutoRunner.h"

// Plays the repeatable quest for the player: takes it, hunts its monsters, hands it in, and starts again.
class AutoRepeatQuest : public AutoRunner {
public:
    void StartAutoRepeatQuest();
    static void stopAuto();
    // Returns false, and tells the player, when there is no quest to repeat.
    static bool fBeginAuto();

    // When the steps of taking the quest begin, in milliseconds after its menu has opened. GameCanvas::percent, the
    // game's speed-up, shortens these times.
    static constexpr int timeStep1 = 1000, timeStep2 = 2000, timeStep3 = 3000, timeStep4 = 5000, timeStep5 = 10000;
    static constexpr int dFocus = 140;
    // The next step of taking the quest, counted from 0; -1 after a failed step.
    inline static ofHero<int> step = 0;
    inline static ofHero<int> toXDefault = 500, toYDefault = 237;
    // isStart: the hero is to take the quest, unless he has it. isCheckFinish: he hunts its monsters or hands it in.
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
    // Moves the hero towards a place. Returns true when he is there, or when isComeMonster keeps him where he is.
    static bool movePlayer(int x, int y);
};
