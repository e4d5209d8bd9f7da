// Plays the server's verdict in the workshops with one or two slots.
#include "character/SplitScreen.h"
#include "effects/Effect_End.h"
#include "items/MainItem.h"
#include "platform/mSound.h"
#include "platform/Sound_Key.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "world/MainObject.h"

void SplitScreen::setStep() {
    switch (typeRebuild) {
        case RE_DUT:
        case RE_LAY:
        case RE_NANGCAPDA:
        case RE_CHUYEN_HOA:
        case RE_DO_9X:
        case RE_SIEU_NANGCAPITEM:
        case RE_DUC_LO_DIAL:
            return updateLAY();
        case RE_CONG_CHE_TAC:
            return updateCONG_CHE_TAC();
        case RE_KHAM:
        case RE_RELIC_CHEST:
        case RE_HOAN_MY:
        case RE_KICH_AN:
        case RE_DA_SIEU_CAP:
        case RE_HANH_TRINH:
            return updateKHAM();
        default:
            return updateSplit();
    }
}

// Called in each tick in which no success is animated. If the server has told a result, shows its text after a moment.
void SplitScreen::showTextAfterResult() {
    if (Step != STEP_REST && endResultIfTimeIsUp()) GameCanvas::Start_Normal_Only_CmdClose_DiaLog(showServer);
}

// The item in the first slot is taken apart, and what it gives appears in the second.
void SplitScreen::updateSplit() {
    if (Step != STEP_SUCCESS) return showTextAfterResult();
    if (++tickStep % 5 != 0) return;
    if (tickStop == 0) {
        playHammerSounds();
        flyBetween(middleOf(0), middleOf(1));
        if (slot(0)) slot(0)->isRemove = true;  // hides it
        tickStop = tickStep + flightTicks(wSlots());
    } else if (tickStep >= tickStop) {
        playGreenBurst(middleOf(1));
        Step = STEP_REST;
        tickStep = tickStop = 0;
        mItemUpgrade[0] = nullptr;
        if (slot(1)) slot(1)->isRemove = false;
        // The item that was taken apart has left the bag, so the selected cell may now hold another item.
        updateNewUpgrade();
        GameCanvas::Start_Normal_Only_CmdClose_DiaLog(showServer);
    }
}

// The item in the first slot flies into the second.
void SplitScreen::updateLAY() {
    if (Step != STEP_SUCCESS) return showTextAfterResult();
    // In a transfer only the item's level flies, from the corner in which it is written.
    const bool isTransfer = typeRebuild == RE_CHUYEN_HOA;
    const int offset = isTransfer ? wItem / 4 : 0;
    const Spot from{middleOf(0).x + offset, middleOf(0).y + offset}, to{middleOf(1).x + offset, middleOf(1).y + offset};
    tickStep++;
    if (tickStop == 0) {
        playHammerSounds();
        if (slot(0) && isTransfer)
            slot(0)->LvUpgrade = 0;
        else if (slot(0))
            slot(0)->isRemove = true;
        flyBetween(from, to);
        if (potionBua) flyBetween({from.x, from.y - wItem - 2}, to);
        potionBua = nullptr;
        tickStop = tickStep + flightTicks(w - 3 * offset - wInven);
    } else if (tickStep >= tickStop) {
        playGreenBurst(to);
        Step = STEP_SHOW_RESULT_TWO_SLOTS;
        tickStep = tickStop = 0;
        showResult();
    }
}

void SplitScreen::showResult() {
    if (slot(0) && typeRebuild == RE_CHUYEN_HOA) {
        if (slot(1)) slot(1)->LvUpgrade = ReadMessenge::numCuonghoa;
    } else if (slot(0)) {
        // The stone that was made by joining others already lies in the second slot, but hidden.
        if (typeRebuild != RE_NANGCAPDA) mItemUpgrade[1] = slot(0);
        if (slot(1)) slot(1)->isRemove = false;
        mItemUpgrade[0] = potionBua = nullptr;
    }
    if (typeRebuild != RE_DO_9X) return;  // RE_DO_9X combines equipment into a new piece
    if (const auto made = MainItem::getItemVec(MainObject::CAT_ITEM, idItem9x, vecInventory))
        mItemUpgrade[1] = slotCopy(made, 0);
}

void SplitScreen::updateCONG_CHE_TAC() {
    if (Step != STEP_SUCCESS) return showTextAfterResult();
    const bool isSecondTick = tickStep == 1;  // endResultIfTimeIsUp, below, adds 1 to tickStep in each tick
    if (isSecondTick) {
        mSound::playSound(Sound_Key::SOUND_EFF_THANH_CONG);
        burstAt(Effect_End::END_UPGRADE_THANH_CONG, middleOf(0));
        burstAt(Effect_End::END_OPEN_BOX, middleOf(0));
    }
    if (endResultIfTimeIsUp(30)) GameCanvas::Start_Normal_Only_CmdClose_DiaLog(showServer);
}

void SplitScreen::afterKHAM() {
    if (typeRebuild == RE_RELIC_CHEST || typeRebuild == RE_DA_SIEU_CAP) return clearSlots();
    const auto item = slot(0);
    const auto itemInBag = item ? MainItem::getItemVec(item->typeObject, item->ID, vecInventory) : nullptr;
    const bool takesMoreStones = typeRebuild != RE_HOAN_MY && typeRebuild != RE_KICH_AN && itemInBag &&
                                 itemInBag->mDaKham.size() < itemInBag->numLoKham;
    if (takesMoreStones)
        sendRebuild(ReadMessenge::RE_ITEM_SET, itemInBag, 1);
    else
        mItemUpgrade[0] = nullptr;
}
