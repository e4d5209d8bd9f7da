#pragma once
#include "world/AutoRunner.h"

// Plays the repeatable quest for the player: takes it, hunts its monsters, hands it in, and starts again.
class AutoRepeatQuest : public AutoRunner {
public:
    void StartAutoRepeatQuest();
    static void stopAuto();
    // Returns false, and tells the player, when there is no quest to repeat.
    static bool fBeginAuto();

    // When each step of taking the quest begins, in milliseconds after the hero has reached the quest board. If the
    // player has chosen a higher game speed, the steps begin sooner.
    static constexpr int timeStep1 = 1000, timeStep2 = 2000, timeStep3 = 3000, timeStep4 = 5000, timeStep5 = 10000;
    static constexpr int dFocus = 140;
    // The next step of taking the quest, counted from 0; -1 after a failed step.
    inline static ofHero<int> step = 0;
    inline static ofHero<int> toXDefault = 500, toYDefault = 237;
    // While isCheckFinish is set, the hero hunts the quest's monsters or hands the quest in. While only isStart is set,
    // he is on his way to take the quest or to begin the hunt.
    inline static ofHero<bool> isStart = false, isCheckFinish = false;
    // isComeMonster: the hero has reached a monster that was far away, and now fights it.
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
    // Moves the hero towards a place, unless isComeMonster is set. Returns true when he need not walk any further.
    static bool movePlayer(int x, int y);
};
