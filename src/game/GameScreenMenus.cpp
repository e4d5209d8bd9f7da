// The menus of the world.
#include "game/GameScreen.h"

Ref<mVector<iCommand>> GameScreen::getMenu() {
    PENDING("the main menu");
    return {};
}

Ref<mVector<iCommand>> GameScreen::getMenuGameNew() {
    PENDING("the settings menu");
    return {};
}

void GameScreen::doMenuSettingView() { PENDING("the menu of a spectator"); }

void GameScreen::Open_Nap_Store() { PENDING("the store"); }

void GameScreen::Open_Dialog_Nap() { PENDING("topping up with a card"); }

Ref<mVector<iCommand>> GameScreen::getVecQuickChatTOWER() {
    PENDING("orders in the tower battle");
    return {};
}

Ref<mVector<iCommand>> GameScreen::getVecQuickChatGame() {
    PENDING("quick phrases");
    return {};
}

void GameScreen::saveSpeedUpRMS(int percent) { PENDING("storing the speed of the game"); }
