#pragma once
#include "world/AutoRunner.h"

// Fights the super bosses for the player: walks to each and attacks it.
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

    // The boss that the hero was last sent to fight. GameScreen::objFocus can't be used instead: it is emptied when the
    // boss falls.
    Ref<MainObject> hunted;
};
