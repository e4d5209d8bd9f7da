/*
 * Runs one spin of the wheel, from the press of a button to the prize. commandPointer() sends the
 * kind of spin to the server, and SetIndexQuaySo() starts the animation once the prize is known.
 * UpdateStepQuaySo() then takes the light through its steps, timed by `tickAction`, until
 * endSpin() makes the wheel ready again. `indexQuaySo` is the goal and `indexShowPotion` is where
 * the light stands now. `mNhan` tells which prizes the light skips, and paintVongQuay() picks what
 * to draw from the current step.
 */
#include "events/QuayOcSenScreen.h"

#include <algorithm>

#include "effects/Effect_End.h"
#include "effects/EffectNum.h"
#include "events/EventKit.h"
#include "events/LuckyScreen.h"
#include "game/Interface_Game.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/mSound.h"
#include "platform/Sound_Key.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"

using namespace events;

namespace {

constexpr int CMD_SHELL_SPIN = 1;
constexpr int prizesOnRing = 16;

}  // namespace

void QuayOcSenScreen::create() {
    LuckyScreen::create();
    layOutWide();
    // Both buttons share one command number. The sub-index tells them apart, and commandPointer()
    // passes it to the server as the kind of spin.
    cmdQuayOcSen = make<iCommand>("", CMD_SHELL_SPIN, TYPE_XOAY_OC_SEN, self(this));
    cmdQuay = make<iCommand>("", CMD_SHELL_SPIN, TYPE_XOAY_RUBY, self(this));
    placeShellButton(fraImgBuy);
    cmdQuay->setPos(xButton, yButton + 2 * wButton + 25, fraImg1Lan, "");
    setButtons({cmdQuayOcSen, cmdQuay});
    moveOffMoneyDisplay(cmdClose);
}

void QuayOcSenScreen::loadImgVongQuay() {
    LuckyScreen::loadImgVongQuay();
    fraImgBuy = make<FrameImage>(mImage::createImage("/interface/oc_sen.png"), 28, 27);
}

void QuayOcSenScreen::placeShellButton(const Ref<FrameImage>& picture) {
    cmdQuayOcSen->setPos(xButton, yButton + wButton + 30, picture, "");
}

// Clearing the two pictures makes fetchPictures() ask for them again by number. With
// `iconBtnReset` at -1 it leaves the button's picture alone.
void QuayOcSenScreen::reset(bool resetBase) {
    iconBtnReset = -1;
    isHideItem = true;
    fraImgBtnReset = nullptr;
    idVe = SHELL;
    idIconVongQuay = SHELL_PICTURE;
    imgOcSen = nullptr;
    if (resetBase) placeShellButton(fraImgBuy);
}

void QuayOcSenScreen::setPosPotion() {
    for (int i = 0; i < numPrizes(); i++) {
        // The multiplication comes before the division to keep the ring even: prize 15 stands at
        // 5400 / 16 = 337 degrees, while 15 * (360 / 16) would give 330. Later prizes go on the
        // inner ring, 60 degrees apart; prize 16 gets 990, which is the same direction as 270.
        if (i < prizesOnRing)
            place(i, 360 * i / prizesOnRing, outerRadius);
        else
            place(i, 60 * i + 30, innerRadius);
    }
}

void QuayOcSenScreen::SetmNhan(const Bytes& m) {
    mNhan = m;
    countRemainGift = int(std::ranges::count(m, 0));  // 0: can still be won
}

void QuayOcSenScreen::SetIndexQuaySo(int8_t index) {
    // A repeated answer during the spin must neither restart the animation nor lower the count
    // twice.
    if (index == indexQuaySo) return;
    indexQuaySo = index;
    // The count drops now, but updateResult() marks the prize in `mNhan` only at the end, so the
    // prize stays visible and the light can still land on it.
    if (isHideItem && !isWon(index)) countRemainGift--;  // this prize will leave the wheel
    mSound::playSound(Sound_Key::SOUND_EFF_COIN);
    beginStep(STEP_BEGIN);
}

void QuayOcSenScreen::commandPointer(int index, int subIndex) {
    if (index == CMD_CLOSE) goBack(*this);
    // A press that acceptSpin() turns down sends nothing and leaves the direction and kind of spin
    // as they were.
    if (index != CMD_SHELL_SPIN || !acceptSpin()) return;
    GlobalService::gI()->Quay_oc_sen(int8_t(subIndex));
    // The light changes direction with each accepted spin.
    isClockwise = !isClockwise;
    // STEP_BEGIN reads this later to choose the button from which the orb flies.
    typeQuay = subIndex;
}

// -- The spin --------------------------------------------------------------------------------------------------------
// A light runs from prize to prize, slows down, and stops on the prize that is won.

void QuayOcSenScreen::IncreaseIndexShowPotion() {
    const int n = numPrizes();
    // At most one full round is made, so the loop ends even when all the prizes have been won, and
    // the light is then back where it was. With no prizes the body is not entered, so there is no
    // division by zero. Adding n - 1 is a step back: with 8 prizes, 0 becomes 7.
    for (int i = 0; i < n; i++) {
        indexShowPotion = (indexShowPotion + (isClockwise ? 1 : n - 1)) % n;
        if (!isWon(indexShowPotion)) return;
    }
}

void QuayOcSenScreen::moveLightEvery(int ticksPerPrize) {
    // A negative tick is still part of the wait before the step, so nothing moves or sounds.
    if (tickAction < 0) return;
    if (tickAction % 15 == 0) mSound::playSound(Sound_Key::SOUND_EFF_VONG_QUAY);
    if (tickAction % ticksPerPrize != 0) return;
    IncreaseIndexShowPotion();
    mSound::playSound(Sound_Key::SOUND_EFF_ITEM_BIEN_MAT);
}

void QuayOcSenScreen::UpdateStepQuaySo() {
    // This lies beyond the 16 ticks that updateSlowing() waits before the light may stop.
    constexpr int tickAfterSlowing = 20;
    const int t = ++tickAction;
    // The list may have become shorter since the light last moved.
    if (indexShowPotion >= numPrizes()) indexShowPotion = 0;
    switch (StepQuaySo) {
        case STEP_BEGIN:
            // When no other prize is left, the light need not run and slow down.
            if (countRemainGift < 1) return beginStep(STEP_KETQUA, tickAfterSlowing);
            if (typeQuay == TYPE_XOAY_OC_SEN) return sendOrbFrom(*cmdQuayOcSen, noTrail);
            return sendOrbFrom(*cmdQuay, withTrail);
        case STEP_WAIT_QUAY:
            updateFlash(30, 5);  // the hub flashes for 30 ticks; 5 ticks later the light begins to run
            return;
        case STEP_QUAY:
            // The light speeds up: it moves at ticks 6, 12, 16, 21, 24 and then at every third
            // one, until the slowing begins at tick 100.
            moveLightEvery(t < 12 ? 6 : t < 20 ? 4 : 3);
            if (t >= 100) beginStep(STEP_KETQUA);
            return;
        case STEP_KETQUA:
            return updateSlowing();
        case STEP_SHOW_KETQUA:
            return updateResult();
        default:
            return;
    }
}

void QuayOcSenScreen::updateSlowing() {
    // The moves fall on ticks 4, 8, 12, 18, 24 and so on. From tick 16 the light may stop, but it
    // keeps going until it reaches the prize: if the prize is three steps ahead at tick 16, it
    // stops at tick 30.
    moveLightEvery(tickAction < 10 ? 4 : 6);
    if (tickAction < 16) return;
    // The light would never stop at a prize that does not exist.
    if (indexQuaySo < 0 || indexQuaySo >= numPrizes()) return endSpin();
    if (isWon(indexQuaySo)) indexShowPotion = indexQuaySo;  // else the light would skip this prize
    if (indexShowPotion != indexQuaySo) return;
    const auto& prize = *mListItemLucky->elementAt(indexQuaySo);
    addBurst(prize.x, prize.y);
    addEffect(Effect_End::END_UPGRADE_4, noTrail, prize.x, prize.y, xQuay, yQuay);
    beginStep(STEP_SHOW_KETQUA);
}

// Shows the prize in the hub for 70 ticks: a burst at 24, the amount at 34, and at 70 the prize is
// booked as won and the spin ends.
void QuayOcSenScreen::updateResult() {
    const int t = tickAction;
    // The ring and the hub of the wheel flash. tickVongQuay chooses their frames.
    if (t % 4 == 0) tickVongQuay = std::min(tickVongQuay + 1, lastTickOfRingAnimation);
    if (t == 24) addBurst(xQuay, yQuay);
    if (t == 34) {
        const auto prize = mListItemLucky->elementAt(indexShowPotion);
        // If the picture has not arrived by this tick, the amount is not shown, but the spin goes
        // on.
        if (const auto picture = prize->getImage(); picture && picture->img) {
            // A frame count of -1 is first replaced through set_Frame(), and the count handed on
            // is at least 1.
            if (picture->frame == -1) picture->set_Frame();
            addEffectNumImage(" x " + Interface_Game::ConvertNumToStr(prize->numInt), xQuay, yQuay,
                              EffectNum::COLOR_PLUS_HP,
                              make<FrameImage>(picture->img, std::max<int>(picture->frame, 1)), 0);
        }
    }
    if (t < 70) return;
    // The mark must come before the light moves on, so that the light skips this prize, and before
    // endSpin(), which clears `indexQuaySo`.
    if (isHideItem && indexQuaySo >= 0 && indexQuaySo < mNhan.size()) mNhan[indexQuaySo] = 1;
    // When nothing is left to win, the light stays where it is.
    if (countRemainGift >= 1) IncreaseIndexShowPotion();
    endSpin();
}

// Ends a finished spin as well as one whose prize is not on the wheel; in both cases, prizes
// waiting in `mItemShow` are shown.
void QuayOcSenScreen::endSpin() {
    beginStep(STEP_WAIT_BEGIN);
    indexQuaySo = -1;  // else SetIndexQuaySo would ignore the next spin if it had the same prize
    if (!mItemShow.empty()) showPrizes();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void QuayOcSenScreen::paint(mGraphics& g) {
    paintScreenBelow(*this, g);
    if (!GameCanvas::isSmallScreen) paintWindow(g, x, y, w, h, TYPE_BARE);
    paintTitleOnRibbon(g, title);
    paintVongQuay(g);
    paintButtonColumn(g);
    paintPlayersMoney(g);
    paintEff(g, 0);
}

// Runs with each paint of the loaded wheel, and asks again for a picture until it is there. The
// button changes its look only when its new picture has arrived, so until then it keeps the old
// one.
void QuayOcSenScreen::fetchPictures() {
    if (!imgOcSen) imgOcSen = eventPicture(idIconVongQuay);
    if (!imgPhatSang) imgPhatSang = eventPicture(GLOW_PICTURE);
    if (iconBtnReset < 0 || fraImgBtnReset) return;
    if (const auto picture = eventPicture(iconBtnReset)) {
        fraImgBtnReset = make<FrameImage>(picture, 28, 27, 2);
        placeShellButton(fraImgBtnReset);
    }
}

void QuayOcSenScreen::paintGlow(mGraphics& g, int xAt, int yAt) {
    g.drawRegion(imgPhatSang, 0, 0, 27, 27, 0, xAt, yAt, anchorCentre);
}

void QuayOcSenScreen::paintVongQuay(mGraphics& g) {
    // The first paint only loads the pictures; the wheel appears from a later one.
    if (mImgVongquay.empty()) return loadImgVongQuay();
    fetchPictures();
    g.drawImage(imgOcSen, xButton, yButton, anchorCentre);
    FontBorderSmall(g, std::to_string(updateNumve()), xButton + 1, yButton + 13, mFont::CENTER, COLOR_YELLOW);
    // These come before the rings, so that the rings lie over them.
    if (StepQuaySo == STEP_QUAY || StepQuaySo == STEP_KETQUA) paintPrizesInHub(g);
    constexpr int wHalfRing = 95, wDisc = 99;
    paintRings(g, mImgVongquay, wHalfRing, wDisc, StepQuaySo == STEP_SHOW_KETQUA);
    if (StepQuaySo <= STEP_BEGIN)
        paintHub(g, HUB_OPEN, 1, xQuay, yQuay);
    else
        paintBusyHub(g);
    // While the result is shown, the prizes on the rings give way to the one in the hub.
    if (StepQuaySo != STEP_SHOW_KETQUA) return paintPrizes(g);
    paintHub(g, HUB_FLASHING, mPlayVongTrungTam(tickVongQuay), xQuay, yQuay);
    // `tickVongQuay` grows every 4 ticks, so the glow blinks at that pace until the last frame is
    // reached.
    if (tickVongQuay % 2 == 0) paintGlow(g, xQuay, yQuay);
    paintPrize(g, indexShowPotion, xQuay, yQuay);
}

void QuayOcSenScreen::paintPrizes(mGraphics& g) {
    for (int i = 0; i < numPrizes(); i++) {
        const auto& prize = *mListItemLucky->elementAt(i);
        // Every second prize on the outer ring gets a frame; the inner ones get none.
        if (i % 2 == 1 && i < prizesOnRing) paintFrame(g, fraBorderSkill, 0, prize.x, prize.y, 0, anchorCentre);
        // The glow is painted first, so that it lies behind the prize.
        if (i == indexShowPotion) paintGlow(g, prize.x, prize.y);
        // Where a prize has left the wheel, the picture of a closed hub is shown.
        if (isHideItem && isWon(i))
            paintHub(g, HUB_CLOSED, 0, prize.x, prize.y);
        else
            paintPrize(g, i, prize.x, prize.y);
    }
}
