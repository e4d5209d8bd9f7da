// Keys that steer the hero and open windows.
#include <algorithm>

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/TabInventory.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/TabScreen.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;

// Returns whether a key for this action is held, and releases it.
bool takeKey(int action) {
    if (!C::keyActionUni(action)) return false;
    C::ClearActionUni(action);
    return true;
}

// As takeKey(), for the key with the index `slot` in keyMyHold. On a touch device that also has a keypad, the key with
// the index `keypadSlot` counts as well.
bool takeSoftKey(int slot, int keypadSlot) {
    if (!C::keyMyHold[slot] && !(C::isTouch && C::keyMyHold[keypadSlot])) return false;
    C::clearKeyHold(slot);
    C::clearKeyHold(keypadSlot);
    return true;
}

}  // namespace

// Makes the hero walk in the direction of the held keys. If `obeysKeys` is false, he stops as if no key were held.
void Player::steer(bool obeysKeys) {
    if (LoadMap::specMap == LoadMap::MAP_TRAIN || typeActionBoat != ACTIONBOAT_NORMAL) return;
    const bool isBusy = Action == AC_FIRE || Action == AC_AVA || Action == AC_DIE;
    if (isGhost || isBusy || !isSendMove || !posTransRoad.empty() || Hp < 1) return;
    vx = vy = 0;
    if (obeysKeys)
        setKeyMoveNew();
    else
        standStill();
    if (vx != 0 || vy != 0) {
        timeStand = 0;
        moves.setMayLeaveMap(true);
        isMoveNor = false;
        setStart_EndAutoFire(false);
        skillCurrent = nullptr;
    } else if (timeStand != -1) {
        timeStand++;
    }
}

void Player::stopWalkingByKeys() { steer(false); }

// Lets the hero stand, unless the game itself is moving him (isMoveNor).
void Player::standStill() {
    indexkey = 0;
    if (Action != AC_MOVE || isMoveNor) return;
    Action = AC_STAND;
    f = 0;
}

void Player::updateKey() {
    steer(!isBlock);
    if (LoadMap::specMap == LoadMap::MAP_TRAIN || typeActionBoat != ACTIONBOAT_NORMAL || isBlock) return;
    const auto& world = C::gameScr;
    if (!isGhost && GameScreen::objFocus && takeKey(C::ACTION_UNI_CHANGE_SKILL) && !C::loadmap->mapLang())
        GameScreen::interfaceGame->selectPointer(Interface_Game::OTHER_HOT_KEYS);
    if (!isGhost && takeKey(C::ACTION_UNI_EVENT)) world->cmdEvent->perform();

    // The key 9 is the fifth hot key. On touch devices it only releases all keys.
    constexpr int hotKeys[] = {C::ACTION_UNI_1, C::ACTION_UNI_3, C::ACTION_UNI_5, C::ACTION_UNI_7};
    const auto* pressed = std::ranges::find_if(hotKeys, C::keyActionUni);
    if (pressed != std::end(hotKeys))
        setActionHotKey(int(pressed - hotKeys));
    else if (!C::isTouch && C::keyActionUni(C::ACTION_UNI_9))
        setActionHotKey(int(std::size(hotKeys)));
    else if (C::keyActionUni(C::ACTION_UNI_9))
        C::clearAll();

    if (takeKey(C::ACTION_UNI_CHAT)) world->cmdChatPopup->perform();
    if (takeSoftKey(C::NEW_LEFT, C::OLD_LEFT)) world->cmdInfoMe->perform();
    if (takeSoftKey(C::NEW_RIGHT, C::OLD_RIGHT)) world->cmdNextFocus->perform();
    if (takeKey(C::ACTION_UNI_QUICK_MENU)) {
        if (C::isTouch)
            Interface_Game::startQuickMenu();
        else
            actionPC(C::ACTION_UNI_QUICK_MENU);
    }
    if (!C::isTouchNoOrPC()) return;
    for (const int tab :
         {C::ACTION_UNI_INVENTORY, C::ACTION_UNI_QUEST, C::ACTION_UNI_INFO, C::ACTION_UNI_SKILL, C::ACTION_UNI_EQUIP})
        if (takeKey(tab)) return actionPC(tab);
    if (takeKey(C::ACTION_UNI_FRIEND_LIST)) world->cmdFriendList->perform();
}

// Of all held directions, the hero takes the one that was pressed last.
void Player::setKeyMoveNew() {
    int latest = -1, direction = -1;
    for (int i = 0; i < 4; i++) {
        if (!C::keyMove(i)) {
            mindexkey[i] = -1;
            continue;
        }
        if (mindexkey[i] == -1) mindexkey[i] = indexkey++;
        if (mindexkey[i] <= latest) continue;
        latest = mindexkey[i];
        direction = i;
    }
    if (direction >= 0) return setKeyMoveNew(direction);
    standStill();
}

// Makes the hero walk in the direction `valuemax`, such as DIR_LEFT.
void Player::setKeyMoveNew(int valuemax) {
    const int verticalSpeed = LoadMap::specMap == LoadMap::MAP_SEA ? vMaxYSea : vMax;
    Action = AC_MOVE;
    vx = vy = 0;
    switch (valuemax) {
        case DIR_LEFT:
        case DIR_RIGHT:
            Dir = valuemax;
            vx = valuemax == DIR_LEFT ? -vMax : vMax;
            break;
        case DIR_UP:
            vy = -verticalSpeed;
            break;
        case DIR_DOWN:
            vy = verticalSpeed;
            break;
        default:
            break;
    }
}

// Opens the window with the bag, the equipment and the hero's other pages, at the page to which the key leads. The last
// page is the menu, which exists only on a keypad device.
void Player::actionPC(int type) {
    constexpr int pagesWithMenu = 6;
    GlobalService::gI()->Update_Pk_Point();
    C::tabInven->typeInventory = TabInventory::INVENTORY;
    const auto& window = C::tabAllScr;
    window->Show(C::gameScr);
    resetAction();
    C::clearAll();
    if (!(C::currentScreen == window)) return;
    switch (type) {
        case C::ACTION_UNI_INVENTORY:
            window->idSelect = 0;
            break;
        case C::ACTION_UNI_EQUIP:
            window->idSelect = 1;
            break;
        case C::ACTION_UNI_INFO:
            window->idSelect = 2;
            break;
        case C::ACTION_UNI_SKILL:
            window->idSelect = 3;
            break;
        case C::ACTION_UNI_QUEST:
            window->idSelect = 4;
            break;
        case C::ACTION_UNI_QUICK_MENU:
            if (window->vecTabs->size() == pagesWithMenu) window->idSelect = 5;
            break;
        default:
            break;
    }
    window->setTabSelect();
    window->tabCurrent->beginFocus();
}
