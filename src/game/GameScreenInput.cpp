// Keys and touches in the world.
#include "game/GameScreen.h"

void GameScreen::updatekey() { PENDING("keys in the world"); }

void GameScreen::updatePointer() { PENDING("touches in the world"); }

void GameScreen::updateKeyView() { PENDING("keys of a spectator"); }

void GameScreen::updatePointerMapOffLine() { PENDING("touches on a voyage"); }
