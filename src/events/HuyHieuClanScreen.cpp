/*
 * Runs a series of coin draws on top of the spin of LuckyScreen. askCount() and beginSeries() get
 * the number of draws; after that each draw is asked for in cShowQuickOpenXu(), animated in
 * UpdateStepQuaySo() and judged in showOutcome(), which queues the next one or ends the series.
 * The link between them is isNextDrawDue, which update() picks up at its next tick. numXuInput and
 * isRunningOpenXu are static, so they outlive a screen, and create() has to clear the running
 * flag. potionQuay must be set before the screen is painted or a series begins.
 */
#include "events/HuyHieuClanScreen.h"

#include <algorithm>

#include "effects/Effect_End.h"
#include "effects/EffectNum.h"
#include "events/EventKit.h"
#include "events/LuckyScreen.h"
#include "game/Interface_Game.h"
#include "items/MainItem.h"
#include "items/Potion.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/mSound.h"
#include "platform/mSystem.h"
#include "platform/Sound_Key.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/T.h"
#include "ui/TField.h"

using namespace events;
using C = GameCanvas;

namespace {

enum { CMD_ASK_COUNT = 1, CMD_BEGIN_SERIES = 2 };

// A server that refuses a draw only opens a dialog. So a series ends after so many milliseconds without an answer.
constexpr int64_t timeToWait = 10'000;

// Returns `ticks`, or fewer if hardcodeSpeedUp is set or the player has chosen faster animations. May return 0.
int spedUpTicks(int ticks) { return int(ticks / (1 + (C::percent + C::hardcodeSpeedUp) / 100.0)); }

// Must stay above 36, the tick at which showOutcome() runs, or the outcome would never be shown.
// At 25 percent the result lasts 60 ticks, at 26 only 40.
int ticksOfResult() { return C::percent <= 0 ? 100 : C::percent <= 25 ? 60 : 40; }

}  // namespace

void HuyHieuClanScreen::create() {
    // The order matters: the base makes cmdClose and the effects, layOutWide() moves the anchors,
    // and only then can the button be placed. setButtons() replaces the base's column, and the
    // cross can be moved off the money only after setButtons() has placed it.
    LuckyScreen::create();
    layOutWide();
    cmdQuay = make<iCommand>("", CMD_ASK_COUNT, self(this));
    cmdQuay->setPos(xButton + 1, yButton + wButton * 5 / 2, fraImg1Lan, "");
    setButtons({cmdQuay});
    moveOffMoneyDisplay(cmdClose);
    stopOpenXu();
}

void HuyHieuClanScreen::loadImgVongQuay() {
    if (mImgHuyHieu.empty()) mImgHuyHieu = loadPictures("huyhieu", 3, 3);
    fraImg1Lan = make<FrameImage>(mImage::createImage("/interface/lucky6.png"), 40, 42);
    fraRuong = make<FrameImage>(mImage::createImage("/interface/huyhieu3.png"), 12);
}

void HuyHieuClanScreen::commandPointer(int index, int) {
    mSystem::outz("badge draw, command " + std::to_string(index));
    if (index == CMD_ASK_COUNT) {  // the same button begins and ends a series
        if (isRunningOpenXu)
            stopOpenXu();
        else
            askCount();
    }
    if (index == CMD_BEGIN_SERIES) beginSeries();
    if (index != CMD_CLOSE) return;
    stopOpenXu();
    goBack(*this);
}

void HuyHieuClanScreen::stopRoutines() {
    if (isRunningOpenXu) Interface_Game::addInfoPlayerNormal(T::offOpenXu, mFont::sans_7_yellow);
    stopOpenXu();
    // A draw hides the server's notices until its end, which it never reaches once the player has left this screen.
    Interface_Game::isPaintInfoServer = true;
}

// -- A series of draws -----------------------------------------------------------------------------------------------

void HuyHieuClanScreen::askCount() {
    if (StepQuaySo != STEP_WAIT_BEGIN) return;
    if (potionQuay->numPotion <= 0) return C::Start_Normal_Only_CmdClose_DiaLog(T::noXuHanhTrinh);
    const auto confirm = make<iCommand>(T::confirmYes, CMD_BEGIN_SERIES, self(this));
    constexpr bool isNumber = true;
    const auto dialog = C::Start_Input_Dialog(T::nhapsoluong, confirm, isNumber, T::xuHanhTrinh);
    input = dialog;
    C::Start_Sub_Dialog(dialog);
}

void HuyHieuClanScreen::beginSeries() {
    // The text is read before the dialog closes, because `input` is weak and doesn't keep the
    // dialog alive.
    const auto text = input.get()->tfInput->getText();
    C::end_Dialog();
    // Text that is no number counts as one draw.
    numXuInput = CRes::checkNumber(text) ? std::stoi(text) : 1;
    if (numXuInput <= 0) return C::Start_Normal_Only_CmdClose_DiaLog(T::checkNumber);
    // With 12 coins, a wish for 50 draws becomes 12.
    numXuInput = std::min<int>(numXuInput, potionQuay->numPotion);
    isRunningOpenXu = true;
    showQuickOpenXu();
}

void HuyHieuClanScreen::cShowQuickOpenXu() {
    if (!isRunningOpenXu) return;
    if (potionQuay->numPotion < 1) {
        // Setting the number to 0 makes the next check end the series.
        numXuInput = 0;
        C::Start_Normal_Only_CmdClose_DiaLog(T::notEnoughXuHanhTrinh);
    }
    if (numXuInput < 1) return stopOpenXu();
    // A draw is counted when it is asked for. With 2 left, two requests go out and the third call
    // ends the series.
    numXuInput--;
    timeAsked = mSystem::currentTimeMillis();
    GlobalService::gI()->Huy_hieu(ReadMessenge::ACTION_MO_HH, ReadMessenge::TYPE_MO_HH_OPEN, potionQuay->ID);
}

void HuyHieuClanScreen::stopOpenXu() {
    isContinue = isRunningOpenXu = false;
    cmdQuay->frameCmd = 0;
}

void HuyHieuClanScreen::updatePointerOpenXu() {
    if (!C::isPoint(cmdQuay->xCmd - 25, cmdQuay->yCmd - 25, 47, 47)) return;
    // From here on the button would begin a new series, so the tap is used up and can't open the
    // dialog for the number of coins.
    stopOpenXu();
    C::isPointerSelect = false;
}

// -- One draw --------------------------------------------------------------------------------------------------------

void HuyHieuClanScreen::update() {
    if (isNextDrawDue) {
        isNextDrawDue = false;
        cShowQuickOpenXu();
    }
    const bool hasAnswer = StepQuaySo == STEP_BEGIN;
    // The clock stops once the draw's animation has begun or the series has ended, so a long
    // animation never counts as a missing answer.
    if (hasAnswer || !isRunningOpenXu) timeAsked = 0;
    if (timeAsked != 0 && mSystem::currentTimeMillis() - timeAsked >= timeToWait) stopRoutines();
    LuckyScreen::update();
}

// Gets the badge's picture. If it is at least twice as high as wide, it is an animation with square frames.
void HuyHieuClanScreen::fetchBadge() {
    imgNhan = Potion::getIconClan(potionNhan->idIcon);
    const auto picture = imgNhan ? imgNhan->img : Ref<mImage>();
    if (!picture)
        fraNhan = nullptr;
    else if (!fraNhan || !(fraNhan->imgFrame == picture))
        fraNhan = make<FrameImage>(picture, picture->w, picture->h / 2 >= picture->w ? picture->w : picture->h);
}

void HuyHieuClanScreen::UpdateStepQuaySo() {
    // The picture may come only during the draw, so it is looked up at each tick.
    if (potionNhan) fetchBadge();
    const int t = ++tickAction;
    switch (StepQuaySo) {
        case STEP_WAIT_BEGIN:
            // The six idle frames change every 4 ticks: tick 23 gives frame 5, tick 24 frame 0.
            tickRuong = t / 4 % 6;
            return;
        case STEP_BEGIN: {
            tickRuong = 0;
            // With tickAction beginning at 0, tick 1 is the first that is seen here, so an earlier
            // start would be missed. The arrival is kept at least one tick later.
            const int start = std::max(1, spedUpTicks(tickOfStart));
            return sendOrbFrom(*cmdQuay, noTrail, start, std::max(spedUpTicks(tickOfArrival), start + 1));
        }
        case STEP_WAIT_QUAY:
            // Unlike on the wheel of LuckyScreen, a flash only makes a sound; no prize vanishes.
            if (updateFlash(std::max(1, spedUpTicks(10)), C::percent != 0 ? 2 : 5))
                mSound::playSound(Sound_Key::SOUND_EFF_ITEM_BIEN_MAT);
            return;
        case STEP_QUAY:
            return updateSpin(spedUpTicks(100));
        default:
            // The chest moves on a frame every third tick and reaches frame 11, its last, at tick
            // 33.
            if (t <= 35) tickRuong = t / 3;
            if (t == 36) showOutcome();
            if (t >= ticksOfResult()) beginStep(STEP_WAIT_BEGIN);
    }
}

void HuyHieuClanScreen::showOutcome() {
    const int xChest = xQuay + 3;
    Interface_Game::isPaintInfoServer = true;
    if (isThanhCong) {
        mSystem::outz("potionNhan cat " + std::to_string(potionNhan->typeObject) + " icon " +
                      std::to_string(potionNhan->idIcon));
        addBurst(xChest, yQuay - 15);
        addEffectNumImage("", xChest, yQuay - 15, EffectNum::COLOR_PLUS_HP, fraNhan, 0);
        // Cleared so that the next draw isn't taken for a win.
        isThanhCong = false;
        return stopOpenXu();
    }
    mSound::playSound(Sound_Key::SOUND_EFF_THAT_BAI);
    // END_UPGRADE_5 shows a word: 1 is "failed" in Vietnamese, 3 in English.
    const int word = C::language == 1 ? 3 : 1;
    createEff(Effect_End::END_UPGRADE_5, word, xChest, yQuay - 5, xChest, yQuay - 5);
    createEff(Effect_End::END_UPGRADE_THAT_BAI, 0, xChest, yQuay - 5, xChest, yQuay - 5);
    isContinue = true;
    // If the player has ended the series meanwhile, cShowQuickOpenXu() makes no request.
    showQuickOpenXu();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void HuyHieuClanScreen::paint(mGraphics& g) {
    paintScreenBelow(*this, g);
    paintWindow(g, x, y, w, h, TYPE_BARE);
    paintTitleOnRibbon(g, T::huyHieuHanhTrinh);
    paintVongQuay(g);
    const int yCoin = yButton + wButton * 3 / 2;
    paintRect(g, xButton - 16, yCoin - 16, 32, 32, BOR_WHITE, 4);
    potionQuay->paintQuay(g, xButton, yCoin, 32);
    // stopOpenXu() sets the frame back to 0.
    if (isRunningOpenXu) cmdQuay->frameCmd = 1;
    paintButtonColumn(g);
    paintPlayersMoney(g);
    paintEff(g, 0);
}

void HuyHieuClanScreen::paintVongQuay(mGraphics& g) {
    if (mImgHuyHieu.empty()) return loadImgVongQuay();
    g.drawImage(mImgHuyHieu[2], xButton, yButton, anchorCentre);
    FontBorderSmall(g, std::to_string(potionQuay->numPotion), xButton + 1, yButton + 13, mFont::CENTER, COLOR_YELLOW);
    mFont::sans_7b_black->drawString(g, "0", xButton + 1, yButton + 23, mFont::CENTER);
    paintRings(g, mImgHuyHieu, 90, 105, StepQuaySo == STEP_QUAY);
    paintFrame(g, fraRuong, tickRuong, xQuay + 3, yQuay - 8, 0, anchorCentre);
}
