// Workshops: the animation of the server's verdict, and the upgrades that repeat themselves when the player has ticked
// the box "Auto".
#include <algorithm>

#include "character/ScreenUpgrade.h"
#include "character/SkinUpgradeScreen.h"
#include "effects/Effect_End.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "platform/mSound.h"
#include "platform/mSystem.h"
#include "platform/Sound_Key.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/screens.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using R = ReadMessenge;

// After this tick of the animation no more items begin to fly.
constexpr int lastFlightTick = 50;
// How many milliseconds the game waits for the verdict of an automatic attempt. When the server has refused the attempt
// by a plain dialog, no verdict comes.
constexpr int64_t timeToWait = 10'000;

constexpr int8_t peso = 1, ruby = 2;
bool isCurrency(int8_t chosen) { return chosen == peso || chosen == ruby; }

constexpr int8_t putIn = 1;  // puts an item into its slot; 0 would take it out

}  // namespace

void ScreenUpgrade::showVerdict(const Ref<ScreenUpgrade>& workshop, int8_t kind, const std::string& text, int step) {
    if (!workshop || !workshop->isOpenAs(kind)) return C::Start_Normal_Only_CmdClose_DiaLog(text);
    workshop->showServer = text;
    workshop->Step = step;
}

// -- Effects ---------------------------------------------------------------------------------------------------------

void ScreenUpgrade::createEff(int16_t type, int subtype, int fromX, int fromY, int xTo, int yTo) {
    vecEff->addElement(GameScreen::createEffEnd(type, subtype, fromX, fromY, xTo, yTo));
}

void ScreenUpgrade::createEff(int16_t type, int subtype, int atX, int atY, int time) {
    vecEff->addElement(GameScreen::createEffectEndTime(type, subtype, atX, atY, time, 0, nullptr));
}

void ScreenUpgrade::paintEff(mGraphics& g, int level) {
    for (int i = 0; i < vecEff->size(); i++) {
        const auto effect = vecEff->elementAt(i);
        if (effect->levelPaint == -1 || (level == 0 && effect->levelPaint >= 0)) effect->paint(g);
    }
}

void ScreenUpgrade::flyBetween(Spot from, Spot to) {
    createEff(Effect_End::END_UPGRADE_3, 0, from.x, from.y, to.x, to.y);
}

void ScreenUpgrade::playVerdict(bool isSuccess, Spot at, Spot burst) {
    mSound::playSound(isSuccess ? Sound_Key::SOUND_EFF_THANH_CONG : Sound_Key::SOUND_EFF_THAT_BAI);
    // END_UPGRADE_5 shows a word: 0 is "success" and 1 "failed" in Vietnamese, 2 and 3 are the same words in English.
    const int firstWord = C::language == 1 ? 2 : 0, word = firstWord + (isSuccess ? 0 : 1);
    burstAt(Effect_End::END_UPGRADE_5, at, word);
    burstAt(isSuccess ? Effect_End::END_UPGRADE_THANH_CONG : Effect_End::END_UPGRADE_THAT_BAI, at);
    if (isSuccess) burstAt(Effect_End::END_OPEN_BOX, burst);
}

void ScreenUpgrade::playGreenBurst(Spot at) {
    mSound::playSound(Sound_Key::SOUND_EFF_MO_QUA);
    burstAt(Effect_End::END_OPEN_BOX, at);
}

void ScreenUpgrade::playHammerSounds() {
    mSound::playSound(Sound_Key::SOUND_EFF_MO_QUA);
    mSound::playSound(Sound_Key::SOUND_EFF_CUONG_HOA);
}

void ScreenUpgrade::updateSmith() {
    if (frameEff == 0 && CRes::random(7) <= 2) {
        // He begins to hammer, for 3 or 6 frames.
        isRunEff = true;
        frameEndEff = 3 * CRes::random(2) + 3;
    }
    if (isRunEff) frameEff++;
    if (frameEff >= frameEndEff) {
        frameEff = 0;
        isRunEff = false;
    }
}

void ScreenUpgrade::updateEff() {
    const int beat = C::gameTick % 15;
    if (joinsMaterials() || (beat != 0 && beat != 5)) return;
    if (isSuperOrDialOrSkin()) return burstAt(Effect_End::END_UPGRADE_6, middleOf(0));
    // The lines between the outer slots form a square, which shrinks. First comes a black one, five ticks later a white
    // one.
    for (int i = 1; i < posUp.size(); i++) {
        const Spot from = middleOf(i), to = middleOf(i + 1 < posUp.size() ? i + 1 : 1);
        createEff(beat == 0 ? Effect_End::END_UPGRADE_1 : Effect_End::END_UPGRADE_2, i - 1, from.x, from.y, to.x, to.y);
    }
}

bool ScreenUpgrade::endResultIfTimeIsUp(int ticks) {
    if (++tickStep < ticks) return false;
    Step = STEP_REST;
    tickStep = tickStop = 0;
    return true;
}

// -- The verdict of an upgrade ---------------------------------------------------------------------------------------
// One after the other, the items fly into the target, which is the slot of the item that is upgraded or made. Then the
// result is shown, and after it the server's text.

void ScreenUpgrade::setStep() {
    if (Step == STEP_SHOW_RESULT && endResultIfTimeIsUp()) {
        indexStep = joinsMaterials() ? 0 : 1;
        afterUpgrade();
    }
    if (Step != STEP_SUCCESS && Step != STEP_FAILURE) return;
    if (tickStep++ % 15 == 0) mSound::playSound(Sound_Key::SOUND_EFF_CUONG_HOA);
    updateEff();
    if (tickStep % 5 != 0) return;
    const int target = joinsMaterials() ? posUp.size() - 1 : SLOT_MAIN;
    if (indexStep < posUp.size()) return flyNext(target);
    const bool isStillFlying = tickStep < tickStop;
    if (isStillFlying) return;
    playVerdict(Step == STEP_SUCCESS, middleOf(target), middleOf(0));
    Step = STEP_SHOW_RESULT;
    tickStep = 0;
}

// Lets the next item fly, if there is one.
void ScreenUpgrade::flyNext(int target) {
    if (tickStep > lastFlightTick) indexStep = posUp.size();
    for (int i = indexStep; i < posUp.size(); i++) {
        const auto item = slot(i);
        if (!item || i == target) continue;
        flyBetween(middleOf(i), middleOf(target));
        if (joinsMaterials())
            item->isPaint = false;
        else
            item->isRemove = true;
        indexStep = i + 1;
        tickStop = tickStep + (wSlots() / 2 - 15) / 5 + 11;
        return;
    }
}

void ScreenUpgrade::afterUpgrade() {
    // pesoOrRuby is the currency that pays for repeated attempts. It is -1 when no attempt may follow.
    const bool isRepeating = isCurrency(pesoOrRuby);
    if (typeRebuild == RE_NANGCAPITEM && isClickUpgradeItemToSucess) {
        isContinueUpgradeItem = true;
        timeStartUpgradeItemAuto = mSystem::currentTimeMillis();
        if (isUpgradeItemSucess || !isRepeating) stopUpgradeItemAuto();
    } else if (typeRebuild == RE_SIEU_NANGCAPITEM && isClickUpgradeSuperItemToSucess) {
        isContinueUpgradeSuperItem = true;
        timeStartUpgradeSuperItemAuto = mSystem::currentTimeMillis();
        if (isUpgradeSuperItemSucess || !isRepeating) stopUpgradeSuperItemAuto();
    }
    if (!isContinueUpgradeItem && !isContinueUpgradeSuperItem) {
        C::Start_Normal_Only_CmdClose_DiaLog(showServer);
        mItemUpgradeSaveTemp = Slots(savedSlots);
    }

    if (joinsMaterials()) {
        // The materials come back into their slots, as many as the bag still has.
        for (int i = 0; i < mItemUpgrade.size() - 1; i++) {
            const auto part = slot(i);
            if (!part) continue;
            const auto held = MainItem::getItemVec(part->typeObject, part->ID, vecInventory);
            part->numPotion = held ? held->numPotion : int16_t(0);
            part->isPaint = true;
        }
        return;
    }
    // The server's answer shows the item as it is now, and what it needs next.
    if (const auto item = slot(SLOT_MAIN)) request(R::UPGRADE_STEP_ITEM, item->ID, 0, 0);
    if (isSuperOrDialOrSkin())
        clearSlots();
    else
        updateNewUpgrade();
}

void ScreenUpgrade::updateNewUpgrade() {
    getItemCurNew();
    constexpr int8_t onePiece = 1;
    Array<int> lacking(3, 0);  // 1 for each of luck, insurance and shield that the bag lacks
    for (const int i : {SLOT_LUCKY, SLOT_INSURANCE}) {
        const auto used = slot(i);
        if (!used) continue;
        if (checkExistMaterialByIdAndNum(used->ID, 1)) {
            request(i == SLOT_LUCKY ? R::UPGRADE_STEP_LUCKY : R::UPGRADE_STEP_BAOHIEM, used->ID, putIn, onePiece);
        } else {
            mItemUpgrade[i] = nullptr;
            lacking[i - 1] = 1;
        }
    }
    const auto names = getNameMaterialLost(lacking);
    if (names.empty() || !isContinueUpgradeItem) return;
    stopUpgradeItemAuto();
    C::Start_Normal_Only_CmdClose_DiaLog(names + T::notEnoughItemUpgrade);
}

// -- The verdict of a workshop with two slots: the second item flies into the first ----------------------------------

void ScreenUpgrade::updateKHAM() {
    if (Step == STEP_REST) return;
    if (Step != STEP_SUCCESS && Step != STEP_FAILURE_TWO_SLOTS) {
        // When the result has been shown for a while, the server's text follows.
        if (!endResultIfTimeIsUp()) return;
        C::Start_Normal_Only_CmdClose_DiaLog(showServer);
        return afterKHAM();
    }
    const auto target = middleOf(0);
    tickStep++;
    if (tickStop == 0) {
        // The flight begins.
        playHammerSounds();
        createEff(Effect_End::END_LINE_IN, 0, target.x, target.y, 1000);
        if (posUp.size() > 1) flyBetween(middleOf(1), target);
        if (slot(1)) mItemUpgrade[1] = nullptr;
        tickStop = tickStep + flightTicks(wSlots());
        return;
    }
    if (tickStep < tickStop) return;
    if (typeRebuild == RE_RELIC_CHEST || typeRebuild == RE_RELIC_SKILL || typeRebuild == RE_DA_SIEU_CAP)
        playVerdict(Step == STEP_SUCCESS, target, target);
    else
        playGreenBurst(target);
    Step = STEP_SHOW_RESULT_TWO_SLOTS;
    tickStep = tickStop = 0;
}

// -- Repeated upgrades -----------------------------------------------------------------------------------------------

bool ScreenUpgrade::isPauseOver(int64_t since) {
    // The pause lasts 0.8 seconds, and less if the player has chosen a faster game.
    return mSystem::currentTimeMillis() - since >= 800 * 100 / std::max(100 + C::percent, 1);
}

void ScreenUpgrade::beginRepeating(int8_t currency) {
    pesoOrRuby = currency;
    for (const int i : {SLOT_MAIN, SLOT_LUCKY, SLOT_INSURANCE, SLOT_SHIELD}) mItemUpgradeSaveTemp[i] = slot(i);
}

void ScreenUpgrade::endRepeating() {
    if (isCurrency(pesoOrRuby) || isContinueUpgradeSkin)
        Interface_Game::addInfoPlayerNormal(T::offAutoUpgrade, mFont::sans_7_yellow);
    pesoOrRuby = -1;
    isContinueUpgradeItem = isContinueUpgradeSuperItem = isContinueUpgradeSkin = isNextStepUpgradeSkin = false;
}

// Asking for a price ends repeated upgrades. Otherwise the next of them would be paid while the player is asked to
// accept the price, and with his answer he would pay again.
bool ScreenUpgrade::prepareToAskForPrice() {
    if (!OnePress::acceptPress(OnePress::Workshop)) return false;
    endRepeating();
    return true;
}

void ScreenUpgrade::awaitVerdict() {
    timeAttempt = mSystem::currentTimeMillis();
    OnePress::notePress(OnePress::Workshop);
}

void ScreenUpgrade::stopRoutines() {
    endRepeating();
    timeAttempt = 0;
    stopUpgradeItemAuto();
    stopUpgradeSuperItemAuto();
    SkinUpgradeScreen::stopUpgradeSkin();
    // A player who leaves while a verdict is played has not read its text yet, so it is shown now. After a logout, when
    // there is no hero any more, it is dropped.
    if (Step == STEP_REST || showServer.empty() || screens::isShown(self(this)) || !GameScreen::player) return;
    Step = STEP_REST;
    C::Start_Normal_Only_CmdClose_DiaLog(showServer);
}

void ScreenUpgrade::updateRepeating() {
    const bool isRepeating = isCurrency(pesoOrRuby) || isContinueUpgradeSkin;
    const bool hasVerdictCome = Step != STEP_REST;
    if (hasVerdictCome || !isRepeating) timeAttempt = 0;
    if (timeAttempt != 0 && mSystem::currentTimeMillis() - timeAttempt >= timeToWait) stopRoutines();
    if (isContinueUpgradeItem && isClickUpgradeItemToSucess) startUpgradeItemAuto();
    if (isContinueUpgradeSuperItem && isClickUpgradeSuperItemToSucess) startUpgradeSuperItemAuto();
}

void ScreenUpgrade::startUpgradeItemAuto() {
    if (!isPauseOver(timeStartUpgradeItemAuto)) return;
    GlobalService::gI()->Upgrade_Item(R::UPGRADE_STEP_THANH_CONG, R::idItemUpgrade, pesoOrRuby);
    isContinueUpgradeItem = false;
    awaitVerdict();
}

void ScreenUpgrade::startUpgradeSuperItemAuto() {
    if (!isPauseOver(timeStartUpgradeSuperItemAuto)) return;
    isContinueUpgradeSuperItem = false;
    const auto item = mItemUpgradeSaveTemp[SLOT_MAIN];
    // The player has accepted the price of one item. For another item the upgrade is not repeated.
    if (!item || item->ID != R::idItemUpgrade) return stopRoutines();
    if (const auto names = getNameMaterialLost(checkExistArrMaterialByIdAndNum()); !names.empty()) {
        stopUpgradeSuperItemAuto();
        return C::Start_Normal_Only_CmdClose_DiaLog(names + T::notEnoughItemUpgrade);
    }
    auto& service = *GlobalService::gI();
    for (const auto& [i, step] : {std::pair{SLOT_LUCKY, R::UPGRADE_STEP_LUCKY},
                                  {SLOT_INSURANCE, R::UPGRADE_STEP_BAOHIEM},
                                  {SLOT_SHIELD, R::UPGRADE_STEP_BAO_HIEM_2}})
        if (const auto saved = mItemUpgradeSaveTemp[i])
            service.Upgrade_Super_Item(step, saved->ID, putIn, int8_t(saved->numPotion));
    service.Upgrade_Super_Item(R::UPGRADE_STEP_THANH_CONG, item->ID, pesoOrRuby, 0);
    awaitVerdict();
}

void ScreenUpgrade::stopUpgradeItemAuto() {
    pesoOrRuby = -1;
    isClickUpgradeItemToSucess = isContinueUpgradeItem = false;
}

void ScreenUpgrade::stopUpgradeSuperItemAuto() {
    pesoOrRuby = -1;
    isClickUpgradeSuperItemToSucess = isContinueUpgradeSuperItem = false;
    mItemUpgradeSaveTemp = Slots(savedSlots);
}

bool ScreenUpgrade::checkExistMaterialByIdAndNum(int16_t id, int n) {
    const auto held = MainItem::getItemVec(MainObject::CAT_POTION_MATERIAL, id, Player::vecInventory);
    return held && held->numPotion >= n;
}

Array<int> ScreenUpgrade::checkExistArrMaterialByIdAndNum() {
    Array<int> check(3, -1);  // -1: none was used; 0: the bag has enough; 1: it has too few
    for (const int i : {SLOT_LUCKY, SLOT_INSURANCE, SLOT_SHIELD})
        if (const auto saved = mItemUpgradeSaveTemp[i])
            check[i - 1] = checkExistMaterialByIdAndNum(saved->ID, saved->numPotion) ? 0 : 1;
    return check;
}

std::string ScreenUpgrade::getNameMaterialLost(const Array<int>& check) {
    const std::string* const names[] = {&T::luckyStar, &T::tortoiseshell, &T::superShield};
    std::string lost;
    for (int i = 0; i < 3; i++)
        if (check[i] == 1) lost += (lost.empty() ? "" : T::andText) + *names[i];
    return lost;
}
