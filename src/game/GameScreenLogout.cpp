// What ends when the hero leaves the world.
#include "game/GameScreen.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "map/LoadMap.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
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
    // The screen stops its routines before the hero's state is cleared, as they may leave notices for this hero.
    if (C::currentScreen) C::currentScreen->stopRoutines();
    // After the next login the hero goes back only to a place where he was fighting by himself.
    if (Player::AutoFireCur < 1 || !Interface_Game::isAutoFireInterface) Player::mapBeginAuto = -1;
    removeEverybody();
    // Otherwise the next hero would count as coming from this map, and might have to board a ship to his first one.
    if (C::loadmap) C::loadmap->idMap = 0;
    C::readMess->msgLuu = nullptr;
    Interface_Game::infoPlayer->isRemove = true;
    if (C::gameScr) C::gameScr->cmdSetDosat->caption = T::Dosat;
    spans::end(spans::Hero);
}
