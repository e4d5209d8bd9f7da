// Training, going back to a fight after a lost connection, and moving things between the bag and the chest.
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "social/ChatTabScreen.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

constexpr int mostSteps = 200;

int anotherSpot(int current) {
    int spot = current;
    // Ten draws at most, so a list with a single spot cannot loop forever; then the current spot
    // is returned. The caller makes sure that the list is not empty.
    for (int tries = 0; tries < 10 && spot == current; tries++) spot = CRes::random(MainObject::mPosMapTrain.size());
    return spot;
}

bool aimsAtMonster() { return GameScreen::objFocus && GameScreen::objFocus->typeObject == MainObject::CAT_MONSTER; }

bool isDiamond(const MainItem& item) {
    return item.typeObject == MainObject::CAT_POTION &&
           ((item.ID >= 44 && item.ID <= 79) || (item.ID >= 362 && item.ID <= 367));
}

template <class Fits>
void moveItems(int8_t direction, Fits fits) {
    // The direction sent to the server also picks the list to search, so the two cannot disagree.
    const auto& from = direction == GlobalService::SET_INVEN_TO_CHEST ? Player::vecInventory : Player::vecChest;
    for (int i = 0; i < from->size(); i++)
        if (const auto& item = from->elementAt(i); item && fits(*item))
            GlobalService::gI()->Chest(direction, item->ID, item->typeObject, item->numPotion);
}

}  // namespace

// On the training map the hero walks from spot to spot, and fights where he arrives.
void Player::updateMapTrain() {
    const auto& world = GameCanvas::gameScr;
    // The buttons are set only when they differ, so center is not cleared on every tick.
    if (world->left != world->cmdGetXpMapTrain || world->right != world->cmdThoatFormMapTrain) {
        world->left = world->cmdGetXpMapTrain;
        world->right = world->cmdThoatFormMapTrain;
        world->center = nullptr;
    }
    if (GameCanvas::gameTick % 125 == 0) GlobalService::gI()->Get_Xp_Map_Train(GlobalService::XP_TRAIN_LOOK);
    // Before the first walk each call may start one; later only every 75th tick may. In both cases
    // the chance is one in three.
    const bool isRestless = GameCanvas::gameTick % 75 == 0 || !isBeginTrain;
    if (isRestless && CRes::random(3) == 0 && Action != AC_FIRE && !mPosMapTrain.empty()) {
        indexPosMapTrain = anotherSpot(indexPosMapTrain);
        const auto& spot = mPosMapTrain[indexPosMapTrain];
        // Spots are stored in tiles and walkTo takes pixels: with tiles of 24, a 5 becomes 120.
        walkTo(spot[0] * LoadMap::wTile, spot[1] * LoadMap::wTile, mostSteps, posTransRoad.empty() ? 0 : 1);
        isBeginTrain = true;
        // Stopping the fight here makes setStart_EndAutoFire see a change of mode on arrival and
        // record the new spot as the starting place. Otherwise setDisAuto would measure from the
        // old one.
        AutoFireCur = 0;
    }
    if (posTransRoad.empty()) setStart_EndAutoFire(true);
}

void Player::StepAutoReconnect() {
    constexpr int ticksBetweenChecks = 200;
    switch (StepAutoRe) {
        case AUTO_RE_CHECK_MAP_LANG: {
            // A zero in either coordinate is taken to mean that there is no fight to return to.
            const bool wasFighting = !GameCanvas::loadmap->mapLang() && xBeginAuto != 0 && yBeginAuto != 0;
            tickAutoRe = 0;
            StepAutoRe = wasFighting ? AUTO_RE_SET_MOVE_CHECK_POINT : AUTO_RE_WAIT;
            return;
        }
        case AUTO_RE_SET_MOVE_CHECK_POINT:
            walkTo(xBeginAuto, yBeginAuto, mostSteps, 0);
            StepAutoRe = AUTO_RE_MOVE_TO_CHECK_POINT;
            return;
        case AUTO_RE_MOVE_TO_CHECK_POINT:
            // Waits over many calls until the path is used up. Only then is a target sought, near
            // the place of the old fight.
            if (!posTransRoad.empty()) return;
            nextMonster();
            setStart_EndAutoFire(true);
            strHethong = T::chathethong + GameCanvas::getTextTime() + "\n";
            if (const auto& chat = GameCanvas::chatTabScr) chat->addNewChat(T::hethong, "", strHethong, 1, false);
            StepAutoRe = AUTO_RE_CHECK_AUTO_OK;
            return;
        case AUTO_RE_CHECK_AUTO_OK:
            if (++tickAutoRe % ticksBetweenChecks != 0) return;
            // The hero is done only if he is still in the chosen mode at the check, 200 calls
            // later. Otherwise he looks for a monster, starts again and stays in this step for
            // another check.
            if (AutoFireCur == typeAutoFireMain) {
                StepAutoRe = AUTO_RE_WAIT;
                return;
            }
            nextMonster();
            // Together with the call above, this makes at most ten searches, ending early once a
            // monster is in focus.
            for (int tries = 1; tries < 10 && !aimsAtMonster(); tries++) nextMonster();
            setStart_EndAutoFire(true);
            tickAutoRe = 0;
            return;
        default:
            return;
    }
}

void Player::SetMaterialToChest(int type) {
    // Capturing by reference is enough here, since moveItems uses the test only before this method
    // returns.
    moveItems(GlobalService::SET_INVEN_TO_CHEST, [&](const MainItem& item) { return item.typeObject == type; });
}

void Player::SetMaterialToInven(int type) {
    moveItems(GlobalService::GET_CHEST_TO_INVEN, [&](const MainItem& item) { return item.typeObject == type; });
}

void Player::SetDiamondToChest() { moveItems(GlobalService::SET_INVEN_TO_CHEST, isDiamond); }

void Player::SetDiamondToInven() { moveItems(GlobalService::GET_CHEST_TO_INVEN, isDiamond); }
