// Keys and touches in the world.
#include "game/GameScreen.h"

#include "map/LoadMap.h"
#include "map/MapOff_Strait.h"

void GameScreen::updatekey() { PENDING("keys in the world"); }

void GameScreen::updatePointer() {
    if (!LoadMap::isOnlineMap) return updatePointerMapOffLine();
    PENDING("touches in the world");
}

void GameScreen::updateKeyView() { PENDING("keys of a spectator"); }

void GameScreen::updatePointerMapOffLine() { MapOff_Strait::moveTypeKeypad(); }
