/*
 * Sets up the player's hero with his first size, speed and points in the middle of the screen, and
 * makes all his hot keys anew.
 */
#include "world/Player.h"

#include "game/Hotkey.h"
#include "platform/MotherCanvas.h"

void Player::create() {
    MainPlayer::create();
    wOne = 26;
    hOne = 52;
    setSpeed(7, 7);
    Hp = Mp = maxHp = maxMp = 100;
    x = MotherCanvas::w / 2;
    y = MotherCanvas::h / 2;
    hotkeyPlayer = Array<Array<Ref<Hotkey>>>(2, Array<Ref<Hotkey>>(6));
    for (auto& row : hotkeyPlayer)
        for (auto& key : row) key = make<Hotkey>();
    // No Hotkey objects are made for these six entries.
    hotkeyBuffPlayer = Array<Ref<Hotkey>>(6);
    myBoat = {4, 5, 6, 7};
    mValuePvP = Array<int>(2);
}
