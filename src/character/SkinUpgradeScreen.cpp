/*
 * Runs the workshop for outfits: the player fills slots from two grids, asks for a price, accepts
 * it and watches the verdict. The grids share one selection, held in IdSelect or idSelect2, and
 * itemCur is the item that the commands act on. Putting an item in or taking it out is a request
 * to the server, not a change made here. After a failure in repeat mode, setVerdict marks the
 * series to go on, afterUpgrade saves the slots and starts a pause, and update sends the next
 * attempt through continueUpgradeSkin.
 */
#include "character/SkinUpgradeScreen.h"

#include <algorithm>

#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mGraphics.h"
#include "platform/mSystem.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using O = MainObject;
using R = ReadMessenge;

// Slot 0 holds the outfit, slot 1 the material and slots 2 to 5 the stones. If the number of
// stones changes, lastStoneSlot must change with it.
constexpr int materialSlot = 1, firstStoneSlot = 2, stoneSlots = 4, lastStoneSlot = 5;
// The id of the material that doubles the chance to succeed. Others add to it.
constexpr int rateDoubler = 17;
// Each level of the outfit lowers this chance by so many percent.
constexpr int rateLostPerLevel = 4;
constexpr int gap = 8;

// Adds up the hero's money and the counts of his things. Another sum than before means that something has changed.
int64_t sumOfPossessions() {
    const auto& hero = *GameScreen::player;
    // Added up unsigned, so that a very large sum wraps around instead of overflowing a signed
    // number. The result is merely compared for equality, so its size does not matter.
    uint64_t sum = uint64_t(hero.peso) + uint64_t(hero.gem) + uint64_t(hero.vnd);
    for (int i = 0; i < Player::vecInventory->size(); i++)
        sum += uint64_t(Player::vecInventory->elementAt(i)->numPotion);
    return int64_t(sum);
}

// Returns the items in the slots from number `from` on.
ScreenUpgrade::Items itemsFrom(const ScreenUpgrade::Slots& slots, int from) {
    // Empty slots are skipped, so a place in the result says nothing about the slot, but the size
    // tells how many slots are filled. From 0 the outfit comes first, from 1 it is left out, and
    // from 2 only stones remain.
    const auto items = make<mVector<MainItem>>();
    for (int i = from; i < slots.size(); i++)
        if (slots[i]) items->addElement(slots[i]);
    return items;
}

// Asks the server to put an item into a slot or, if `isPut` is false, to take it out.
void askToPutOrTake(const Ref<MainItem>& item, int slot, bool isPut) {
    GlobalService::gI()->Upgrade_Skin(R::ACTION_SET_ITEM, item->typeObject, item->ID, int8_t(slot), int8_t(isPut));
}

}  // namespace

void SkinUpgradeScreen::create(int8_t kind, int size, const Items& skins, const Items& stones) {
    vecSkin = skins;
    vecDa = stones;
    ScreenUpgrade::create(kind, size);
    IdSelect = 0;
    // Splits the height into two grids with the gap around the middle. With h = 200 and lech = 5,
    // half is 90: the upper grid runs from y + 10 to y + 96 and the lower one from y + 104 to y +
    // 190.
    const int half = (h - 3 * lech - 5) / 2;
    yInven = y + h / 2 - half;
    hInven = half - gap / 2;
    yInven2 = y + h / 2 + gap / 2;
    list = scrollerFor(yInven, skins->size());
    listDa = scrollerFor(yInven2, stones->size());
}

void SkinUpgradeScreen::update() {
    ScreenUpgrade::update();
    // The info box is placed by the scroll position of the grid, so it is hidden while the lower
    // grid moves. It is also left alone while the pointer drags the upper grid.
    if (moveGrid(*listDa))
        isShowInfo = false;
    else if (itemCur && idSelect2 >= 0 && !list->pointerIsDowning)
        updateShowInfo();
    // The flag stays set during the pause, so this asks again at each update until the attempt has
    // been sent.
    if (isNextStepUpgradeSkin) continueUpgradeSkin();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void SkinUpgradeScreen::paintLeft(mGraphics& g) {
    if (Step == STEP_REST) return paintInven(g);
    // One panel takes the place of both grids during the hammering, hence two heights and the gap
    // between them.
    paintRect(g, xInven, yInven, wInven, 2 * hInven + gap, BOR_NO, 3);
    paintHammering(g, yInven + hInven);
}

// The bag's size is rounded up to full rows: 42 places in rows of 5 give 9 rows, which is 45
// cells.
void SkinUpgradeScreen::paintInven(mGraphics& g) {
    // Both grids are painted with as many rows as the bag has.
    const int cells = (quot(Player::maxInventory - 1, maxNumItemW) + 1) * maxNumItemW;
    paintGrid(g, vecSkin, cells, yInven, list->cmx, IdSelect);
    paintRect(g, xInven, yInven2, wInven, hInven, BOR_NO, 3);
    paintGrid(g, vecDa, cells, yInven2, listDa->cmx, idSelect2);
}

void SkinUpgradeScreen::paintIconUpgrade(mGraphics& g, int px, int py, const Ref<MainItem>& item) {
    // The outfit's slot is compared here because GetItemUpgrade starts its search at slot 1. Id
    // and category must both match, as an id alone does not identify an item.
    const bool isMain = slot(0) && slot(0)->ID == item->ID && slot(0)->typeObject == item->typeObject;
    if (isMain || isGetItemUpgrade(item->ID, item->typeObject)) g.drawImage(imgcheck, px, py, anchorBottomLeft);
}

void SkinUpgradeScreen::paintTiLe(mGraphics& g) {
    // The luck is shown only with the last stone slot filled, so an old value disappears once that
    // stone is gone. A rate of 40 with a luck of 5 reads "40% + 5%".
    const bool isLucky = valueMayMan > 0 && slot(lastStoneSlot);
    paintRate(g,
              T::tile + std::to_string(valueTile) + "%" + (isLucky ? " + " + std::to_string(valueMayMan) + "%" : ""));
    paintPrices(g, yInven + 2 * hInven - 12);
}

// -- The selection ---------------------------------------------------------------------------------------------------

ScreenUpgrade::Commands SkinUpgradeScreen::getMenuActionItem() {
    const auto item = IdSelect >= 0 ? vecSkin->elementAt(IdSelect) : vecDa->elementAt(idSelect2);
    // Without an item there are no commands, and itemCur keeps the item it had.
    if (!item) return commandList({});
    itemCur = item;
    setPutOrTakeCommand(isGetItemUpgrade(item->ID, item->typeObject));
    return commandList({cmdBovao});
}

void SkinUpgradeScreen::getItemCurNew() {
    isShowInfo = false;
    const bool isInUpperGrid = IdSelect >= 0;
    int& selected = isInUpperGrid ? IdSelect : idSelect2;
    if (selected < 0) return;
    // The list may have become shorter since the selection was made. Cell 7 in a list of 5 becomes
    // cell 4, and an empty list gives -1, which means no selection.
    selected = std::min(selected, (isInUpperGrid ? vecSkin : vecDa)->size() - 1);
    // Scrolls until the row of the selection ends at the lower edge of the grid. Cell 12 in rows
    // of 5 lies in the third row, so the target is 3 * wItem - hInven.
    if (C::isTouchNoOrPC()) (isInUpperGrid ? list : listDa)->setToX(wItem * (quot(selected, maxNumItemW) + 1) - hInven);
    setPosCmd(getMenuActionItem());
}

void SkinUpgradeScreen::setPosInfo() {
    if (IdSelect >= 0)
        setPosInfoUnder(yInven, list->cmx, IdSelect);
    else
        setPosInfoUnder(yInven2, listDa->cmx, idSelect2);
}

void SkinUpgradeScreen::updatekey() {
    if (Step != STEP_REST) return;
    // At most one arrow is handled per call; the loop ends with the first that was pressed.
    for (const auto direction : {arrows::LEFT, arrows::RIGHT, arrows::UP, arrows::DOWN}) {
        if (!arrows::take(direction)) continue;
        moveSelection(direction);
        getItemCurNew();
        break;
    }
    updatekeySuper();
    updatekeyPC();
}

// Moves within the grid that holds the selection, and crosses to the other one when a step up or
// down leaves the list. Up from the lower grid leads to the last outfit, down from the upper one
// to the first entry below. With 7 outfits in rows of 5, down from cell 3 would be cell 8, so it
// crosses although a second row exists. Left and right stop at the ends of a list.
void SkinUpgradeScreen::moveSelection(int direction) {
    const bool isInLowerGrid = idSelect2 >= 0;
    int& selected = isInLowerGrid ? idSelect2 : IdSelect;
    const int steps[] = {-1, -maxNumItemW, 1, maxNumItemW};  // left, up, right, down
    // With nothing selected, an arrow selects the first cell instead of taking a step.
    const int to = selected < 0 ? 0 : selected + steps[direction];
    if (to >= 0 && to < (isInLowerGrid ? vecDa : vecSkin)->size()) {
        selected = to;
    } else if (direction == arrows::UP && isInLowerGrid && vecSkin->size() > 0) {
        idSelect2 = -1;
        IdSelect = vecSkin->size() - 1;
    } else if (direction == arrows::DOWN && !isInLowerGrid && vecDa->size() > 0) {
        IdSelect = -1;
        idSelect2 = 0;
    }
}

void SkinUpgradeScreen::updatePointer() {
    updatePointerCheckBox();
    // The check box is handled before this test, so it still responds during the hammering and
    // between automatic attempts, when the grids and commands do not.
    if (Step != STEP_REST || isContinueUpgradeSkin || isNextStepUpgradeSkin) return;
    tapGrid(*list, vecSkin, IdSelect);
    tapGrid(*listDa, vecDa, idSelect2);
    updatePointerCommands();
}

void SkinUpgradeScreen::tapGrid(ListNew& scroller, const Items& items, int& selected) {
    scroller.update_Pos_UP_DOWN();
    if (!C::isPointSelect(xInven, scroller.y, wInven, hInven)) return;
    const int cell = cellAtPointer(scroller.y, scroller.cmx);
    const bool isEntry = cell >= 0 && cell < items->size();
    // Uses up the tap, so that nothing handled later in the same update takes it for its own.
    if (isEntry) C::isPointerSelect = false;
    // Another tap on the selected item puts it into its slot, or takes it out.
    if (isEntry && cell == selected && itemCur) return cmdBovao->perform();
    // `selected` refers to one of these two, so it is cleared as well. That is why the comparison
    // with the tapped cell comes before this line and the new value after it.
    IdSelect = idSelect2 = -1;
    isShowInfo = false;
    if (isEntry) selected = cell;
    setPosCmd(isEntry ? getMenuActionItem() : nullptr);
}

// -- Commands --------------------------------------------------------------------------------------------------------

void SkinUpgradeScreen::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_PUT_SKIN:
            // A subIndex of 0 takes the item out, another value puts it in.
            if (itemCur) putOrTake(subIndex != 0);
            return;
        case CMD_ASK_SKIN:
            if (!slot(0)) return C::Start_Normal_Only_CmdClose_DiaLog(T::nullItemUpgrade);
            if (!prepareToAskForPrice()) return;
            return GlobalService::gI()->Upgrade_Skin(R::ACTION_HOI_NANG_CAP, slot(0)->ID);
        case CMD_CONFIRM:
            C::end_Dialog();
            // Ask again if the accepted price was for an outfit that is no longer in the slot.
            if (!slot(0) || slot(0)->ID != R::idItemUpgrade) return commandPointer(CMD_ASK_SKIN, 0);
            // Noted before the request goes out. Until the answer is there, putOrTake changes
            // nothing but the outfit's slot.
            OnePress::notePress(OnePress::Workshop);
            return GlobalService::gI()->Upgrade_Skin(R::ACTION_CUONG_HOA, itemsFrom(mItemUpgrade, 0));
        default:
            return ScreenUpgrade::commandPointer(index, subIndex);
    }
}

// Chooses the slot by the item's category and asks the server for the change. An outfit goes to
// the main slot, a material to slot 1 and a stone to the first free slot from 2 on. Taking out
// looks the slot up with GetItemUpgrade, which gives -1 for an item that lies in none.
void SkinUpgradeScreen::putOrTake(bool isPut) {
    int place = SLOT_MAIN;
    if (!isPut)
        place = GetItemUpgrade(itemCur->ID, itemCur->typeObject);
    else if (itemCur->typeObject == O::CAT_POTION_MATERIAL)
        place = materialSlot;
    else if (itemCur->typeObject == O::CAT_POTION)
        for (place = firstStoneSlot; slot(place);) place++;
    // Ends the request for an item that is in no slot, and for a stone when the search has run
    // past the last slot because the stone slots are full.
    if (place < 0 || place >= mItemUpgrade.size()) return;
    // No stone may come into its slot behind a question: the player's answer would use it up, too.
    if (place != SLOT_MAIN && OnePress::isAnswerAwaited(OnePress::Workshop)) return;
    if (place != SLOT_MAIN && !slot(0)) return C::Start_Normal_Only_CmdClose_DiaLog(T::nullItemUpgrade);
    askToPutOrTake(itemCur, place, isPut);
}

int8_t SkinUpgradeScreen::GetItemUpgrade(int16_t id, int8_t category) {
    for (int i = 1; i < mItemUpgrade.size(); i++)
        if (slot(i) && slot(i)->ID == id && slot(i)->typeObject == category) return int8_t(i);
    return -1;
}

// -- Rate and prices -------------------------------------------------------------------------------------------------

void SkinUpgradeScreen::setInfo_money(int peso, int16_t ruby, int topaz) {
    // An outfit of level 5 starts at -20. Four stones of 15 bring that to 40, and the doubler
    // makes it 80. The doubling waits until the sum is complete, so the order of the slots does
    // not matter. The doubler's own perSuc is not added.
    int rate = slot(0) ? -rateLostPerLevel * slot(0)->LvUpgrade : 0;
    bool isDoubled = false;
    for (int i = 1; i < mItemUpgrade.size(); i++) {
        const auto item = slot(i);
        if (item && item->typeObject == O::CAT_POTION_MATERIAL && item->ID == rateDoubler)
            isDoubled = true;
        else if (item)
            rate += item->perSuc;
    }
    // Few stones on a high level give a negative sum, such as -40 + 15 = -25, which is shown as 0.
    valueTile = std::max(isDoubled ? 2 * rate : rate, 0);
    if (peso != 0 || ruby != 0 || topaz != 0) ScreenUpgrade::setInfo_money(valueTile, peso, ruby, topaz);
}

void SkinUpgradeScreen::SetValueMayMan() {
    // Empty slots are left out, so a size of four means that every stone slot is filled. The old
    // luck stays until the server's answer replaces it.
    const auto stones = itemsFrom(mItemUpgrade, firstStoneSlot);
    if (slot(0) && stones->size() == stoneSlots)
        GlobalService::gI()->Upgrade_Skin(R::ACTION_HE_SO_AN, slot(0)->ID, stones);
    else
        valueMayMan = 0;
}

void SkinUpgradeScreen::setLvUpgradeItem(int16_t idItem, int8_t level) {
    // The slot and the list may hold separate objects for the same outfit, so the level is written
    // to both.
    for (const auto& skin : {slot(0), MainItem::getItemVec(O::CAT_ITEM_FASHION, idItem, vecSkin)})
        if (skin) skin->LvUpgrade = level;
}

// -- The verdict and repeated upgrades -------------------------------------------------------------------------------

// Returns whether the server has refused the last automatic attempt. The server reports a refusal as a failure. But a
// refusal costs nothing, and its text does not speak of failing.
bool SkinUpgradeScreen::wasAttemptRefused() const {
    const auto says = [this](const std::string& word) { return showServer.find(word) != std::string::npos; };
    // ownedBefore is empty unless the attempt was sent by continueUpgradeSkin, and an empty
    // optional equals no number. An attempt that the player confirmed himself therefore does not
    // count as refused.
    return ownedBefore == sumOfPossessions() && !says(T::upgradeFail) && !says("fail") && !says("Fail");
}

void SkinUpgradeScreen::setVerdict(bool isSuccess, const std::string& text) {
    showVerdict(self(this), typeRebuild, text, isSuccess ? STEP_SUCCESS : STEP_FAILURE);
    // Without repeat mode a verdict has no consequence here. In repeat mode a success ends the
    // series, while a failure sets the flag that afterUpgrade reads once the animation is over.
    if (!isClickUpgradeSkinToSucess) return;
    if (isSuccess) return stopUpgradeSkin();
    isContinueUpgradeSkin = true;
}

// Called when the animation of the verdict is over. An automatic attempt is followed by the next, with the same things
// in the slots.
void SkinUpgradeScreen::afterUpgrade() {
    // Must come before the reset below, which discards the sum that the test compares. Stopping
    // also clears isContinueUpgradeSkin, so the rest of the method treats the series as over and
    // shows the server's text.
    if (wasAttemptRefused()) stopUpgradeSkin();
    ownedBefore.reset();
    if (!isContinueUpgradeSkin) C::Start_Normal_Only_CmdClose_DiaLog(showServer);
    if (slot(0)) askToPutOrTake(slot(0), SLOT_MAIN, true /* isPut */);
    if (!isContinueUpgradeSkin) return clearSlots();
    // Saved before the check, which reads the saved slots. The next attempt is sent from this copy
    // too, so changes to the slots during the pause do not alter it.
    mItemUpgradeSaveTemp = mItemUpgrade;
    if (!checkNextStepFunc()) {
        // Empties the saved slots but leaves the name of the missing item, which the dialog still
        // needs.
        stopUpgradeSkin();
        clearSlots();
        return C::Start_Normal_Only_CmdClose_DiaLog(nameItemUpgradeSkinNotEnough + T::notEnoughItemUpgradeSkin);
    }
    // The outfit was requested above, so the things that go with it follow from slot 1 on.
    for (int i = 1; i < mItemUpgrade.size(); i++)
        if (slot(i)) askToPutOrTake(slot(i), i, true /* isPut */);
    isNextStepUpgradeSkin = true;
    timeStartAddItemUpgradeSkin = mSystem::currentTimeMillis();
}

bool SkinUpgradeScreen::checkNextStepFunc() {
    const auto used = itemsFrom(mItemUpgradeSaveTemp, 1);
    for (int i = 0; i < used->size(); i++) {
        const auto held = MainItem::getItemVec(used->elementAt(i)->typeObject, used->elementAt(i)->ID, vecInventory);
        if (held && held->numPotion >= 1) continue;
        // An item that is still listed with a count of 0 is called by its name. One that is gone
        // from the bag has no name to read, so a general word stands in.
        nameItemUpgradeSkinNotEnough = held ? held->name : T::materialSkin;
        return false;
    }
    return true;
}

void SkinUpgradeScreen::continueUpgradeSkin() {
    if (!isPauseOver(timeStartAddItemUpgradeSkin)) return;
    GlobalService::gI()->Upgrade_Skin(R::ACTION_CUONG_HOA, itemsFrom(mItemUpgradeSaveTemp, 0));
    // Taken before this attempt's verdict is handled, so that wasAttemptRefused can compare it
    // with what the hero owns afterwards.
    ownedBefore = sumOfPossessions();
    awaitVerdict();
    // Cleared at once, or the next update would send the same attempt again.
    isNextStepUpgradeSkin = false;
}

// Being static, it resets the shared flags and saved slots but not ownedBefore, which belongs to
// the screen and is reset in afterUpgrade.
void SkinUpgradeScreen::stopUpgradeSkin() {
    isClickUpgradeSkinToSucess = isContinueUpgradeSkin = isNextStepUpgradeSkin = false;
    mItemUpgradeSaveTemp = Slots(savedSlots);
}
