// Stops the routines that play the hero, and clears what belongs to him when he leaves the world.
#include "game/GameScreen.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "map/LoadMap.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "world/AutoBattlefield.h"
#include "world/AutoRepeatQuest.h"
#include "world/AutoSuperBoss.h"
#include "world/Player.h"

using C = GameCanvas;

void GameScreen::stopAutoPlay() {
    if (isOnRepeatQuest) AutoRepeatQuest::stopAuto();
    if (isOnSuperBoss) AutoSuperBoss::stopAuto();
    AutoBattlefield::StopAutoBattlefield();
}

void GameScreen::forgetHero() {
    if (!player) return;
    stopAutoPlay();
    // Stopping the screen's routines may show a notice for this hero, so it comes before his notices are cleared.
    if (C::currentScreen) C::currentScreen->stopRoutines();
    // Only a hero who was fighting by himself walks back to his fight after the next login.
    if (Player::AutoFireCur < 1 || !Interface_Game::isAutoFireInterface) Player::mapBeginAuto = -1;
    C::menuCur->isShowMenu = false;
    removeEverybody();
    // Otherwise the next hero would count as coming from this map, and might have to board a ship to his first map.
    if (C::loadmap) C::loadmap->idMap = 0;
    C::readMess->msgLuu = nullptr;
    Interface_Game::infoPlayer->isRemove = true;
    if (C::gameScr) C::gameScr->cmdSetDosat->caption = T::Dosat;
    spans::end(spans::Hero);
}
