/*
 * Renumbers the four arrow keys on a PC and changes nothing elsewhere.
 */
#include "platform/Key.h"

#include "game/GameMidlet.h"

void Key::mapKeyPC() {
    if (!GameMidlet::isPC) return;
    UP = 15;
    DOWN = 16;
    LEFT = 17;
    RIGHT = 18;
}
