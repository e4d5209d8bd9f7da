/*
 * Runs the wheel of prizes: its buttons, its spin and its painting. A press only sends a request;
 * the animation follows StepQuaySo, which UpdateStepQuaySo() moves from the orb's flight through
 * the flashing hub and the spin to the result, and back to waiting. tickAction counts the ticks of
 * a step, tickVongQuay the frames of the animation, and indexOffPaint the prizes that have
 * vanished. HuyHieuClanScreen reuses the steps with its own times and pictures. create() must run
 * first, because it makes vecEff and vecCmd, which the update, the input and the paint use.
 */
#include "events/LuckyScreen.h"

#include <algorithm>

#include "effects/Effect_End.h"
#include "effects/EffectNum.h"
#include "effects/MainEffect.h"
#include "events/EventKit.h"
#include "events/HuyHieuClanScreen.h"
#include "events/MsgShowGift.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/MotherCanvas.h"
#include "platform/mSound.h"
#include "platform/mSystem.h"
#include "platform/Sound_Key.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Item_Drop.h"
#include "world/MainObject.h"
#include "world/Player.h"

using namespace events;
using C = GameCanvas;

// Returns the frame of the flashing hub. No tick is listed twice, so the count is 1 for a listed
// tick and 0 otherwise: tick 13 gives 1, tick 14 gives 0.
int LuckyScreen::mPlayVongTrungTam(int tick) {
    constexpr int lit[] = {5, 6, 12, 13, 17, 18, 19, 22, 23};
    return int(std::ranges::count(lit, tick));
}

void LuckyScreen::create() {
    vecEff = make<mVector<MainEffect>>();
    x = MotherCanvas::hw - w / 2;
    y = MotherCanvas::hh - h / 2;
    xQuay = MotherCanvas::hw - 30;
    yQuay = MotherCanvas::hh + 12;
    xButton = MotherCanvas::hw + 90;
    yButton = MotherCanvas::hh - 49;
    mImgVongquay = {};
    // This is virtual, and a subclass loads its own pictures here. It must come before the
    // buttons, which take their frames from it.
    loadImgVongQuay();

    cmdClose = backCMD = make<iCommand>(T::close, CMD_CLOSE, self(this));
    cmdBuyTicket = make<iCommand>("", CMD_BUY_TICKET, self(this));
    cmdQuay = make<iCommand>("", CMD_SPIN, GlobalService::QUAY_1_LAN, self(this));
    cmdQuay3Lan = make<iCommand>("", CMD_SPIN, GlobalService::QUAY_3_LAN, self(this));
    cmdBuyTicket->setPos(xButton, yButton + wButton + 5, fraImgBuy, "");
    cmdQuay->setPos(xButton, yButton + 2 * wButton, fraImg1Lan, "");
    cmdQuay3Lan->setPos(xButton, yButton + 3 * wButton, fraImg5Lan, "");
    setButtons({cmdBuyTicket, cmdQuay, cmdQuay3Lan});
    setPotion();
}

// Must follow create(), which would overwrite these places. Buttons placed earlier don't move
// along. At a height of 230, wButton becomes 46 and yButton lies 68 below the top.
void LuckyScreen::layOutWide() {
    w = 280;
    h = std::min(MotherCanvas::h, 230);
    x = MotherCanvas::hw - w / 2;
    y = MotherCanvas::hh - h / 2;
    yQuay = MotherCanvas::hh + 6;
    wButton = (h - 25) / 5 + 5;
    yButton = y + wButton + 22;
}

void LuckyScreen::setButtons(std::initializer_list<Ref<iCommand>> column) {
    vecCmd = commandList(column);
    vecCmd->addElement(cmdClose);
    if (C::isTouch) return placeCross(cmdClose, std::min(MotherCanvas::w - 9, x + w - 13), y + 13);
    right = setPosCMD(cmdClose, POS_RIGHT);
    idSelect = std::max(vecCmd->indexOf(cmdQuay), 0);
    markChosenButton();
}

void LuckyScreen::markChosenButton() {
    for (int i = 0; i < vecCmd->size(); i++)
        vecCmd->elementAt(i)->isPlayframe = vecCmd->elementAt(i)->isSelect = i == idSelect;
}

// Loads n numbered pictures, from 0 on, into a set of `size` slots. The slots beyond n stay empty,
// and n must not exceed `size`.
AvMain::Pictures LuckyScreen::loadPictures(const std::string& name, int n, int size) {
    Pictures set(size);
    for (int i = 0; i < n; i++) set[i] = mImage::createImage("/interface/" + name + std::to_string(i) + ".png");
    return set;
}

void LuckyScreen::loadImgVongQuay() {
    if (mImgVongquay.empty()) mImgVongquay = loadPictures("lucky", 6, 6);
    if (fraImgBuy) return;
    fraImgBuy = make<FrameImage>(mImage::createImage("/interface/lucky8.png"), 37, 27);
    fraImg1Lan = make<FrameImage>(mImage::createImage("/interface/lucky6.png"), 40, 42);
    fraImg5Lan = make<FrameImage>(mImage::createImage("/interface/lucky7.png"), 40, 42);
}

void LuckyScreen::setPotion() { poi = MainItem::getItemVec(MainObject::CAT_POTION, ID_TICKET, Player::vecInventory); }

int LuckyScreen::numPrizes() { return mListItemLucky ? mListItemLucky->size() : 0; }

// The sine and cosine come in thousandths, hence the division. Since y grows downwards, 90 degrees
// lie below the middle.
void LuckyScreen::place(int prize, int angle, int radius) {
    const auto& item = mListItemLucky->elementAt(prize);
    item->x = xQuay + CRes::getcos(angle % 360) * radius / 1000;
    item->y = yQuay + CRes::getsin(angle % 360) * radius / 1000;
}

// The first eight prizes stand on the outer ring, 45 degrees apart, and the others on the inner
// ring, 60 degrees apart. Prize 8 gets 510, which place() turns into 150. The inner ring has six
// places, so a prize 14 would cover prize 8.
void LuckyScreen::setPosPotion() {
    for (int i = 0; i < numPrizes(); i++) {
        if (i < 8)
            place(i, 45 * i, outerRadius);
        else
            place(i, 60 * i + 30, innerRadius);
    }
}

int LuckyScreen::updateNumve() { return countTickets(WHEEL_TICKET); }

// When the number of tickets changes, the bag gets a new object for them. So the tickets are looked up anew when the
// bag no longer holds the object `vequay`.
int LuckyScreen::countTickets(int16_t id) {
    // isUpdateVe forces a new search and is cleared only when tickets are found, so without
    // tickets each call searches again.
    if (!vequay || isUpdateVe || vequay->ID != id || !Player::vecInventory->contains(vequay)) {
        vequay = MainItem::getItemVec(MainObject::CAT_POTION, id, Player::vecInventory);
        if (vequay) isUpdateVe = false;
    }
    return vequay ? vequay->numPotion : 0;
}

void LuckyScreen::dataDialog(const Array<Ref<Item_Drop>>& itemLucky) {
    mSystem::outz("itemLucky " + std::to_string(itemLucky.size()));
    mItemShow = itemLucky;
}

// The step is tested first, so a press during a spin doesn't reach acceptPress().
bool LuckyScreen::acceptSpin() { return StepQuaySo == STEP_WAIT_BEGIN && OnePress::acceptPress(OnePress::Spin); }

void LuckyScreen::commandPointer(int index, int subIndex) {
    if (index == CMD_CLOSE) goBack(*this);
    if (index == CMD_BUY_TICKET) C::Start_Normal_Only_CmdClose_DiaLog(T::whereTickets);
    if (index == CMD_SPIN && acceptSpin()) GlobalService::gI()->Quayso(int8_t(subIndex));
}

void LuckyScreen::updatekey() {
    if (const int by = arrows::upDown()) {
        // The upper bound of 2 keeps the keys off the cross when the column has three buttons.
        idSelect = std::clamp(idSelect + by, 0, std::min(2, vecCmd->size() - 1));
        markChosenButton();
    }
    if (C::keyMyHold[C::NEW_CENTER] && idSelect != -1) {
        // Cleared before the command runs, so that one press performs it once.
        C::clearKeyHold(C::NEW_CENTER);
        vecCmd->elementAt(idSelect)->perform();
    }
    AvMain::updatekey();
    updatekeyPC();
}

void LuckyScreen::updatePointer() {
    // For the subclass HuyHieuClanScreen: a tap on its button ends a series of draws, even during a draw.
    if (const auto& badgeScreen = HuyHieuClanScreen::instance;
        badgeScreen && C::isPointerSelect && HuyHieuClanScreen::isRunningOpenXu)
        badgeScreen->updatePointerOpenXu();
    // During a spin no button takes a tap, not even the cross.
    if (StepQuaySo != STEP_WAIT_BEGIN) return;
    passTapToButtons(vecCmd);
    AvMain::updatePointer();
}

// -- The spin --------------------------------------------------------------------------------------------------------

void LuckyScreen::update() {
    updateScreenBelow(*this);
    updateEffects(vecEff);
    UpdateStepQuaySo();
}

// A negative tick makes a pause: a step begun at -10 reaches tick 0 after ten ticks.
void LuckyScreen::beginStep(int8_t step, int tick) {
    StepQuaySo = step;
    tickAction = tick;
}

void LuckyScreen::addEffect(int16_t type, int subtype, int xFrom, int yFrom, int xTo, int yTo) {
    vecEff->addElement(GameScreen::createEffEnd(type, subtype, xFrom, yFrom, xTo, yTo));
}

void LuckyScreen::addBurst(int xAt, int yAt) { addEffect(Effect_End::END_OPEN_BOX, 0, xAt, yAt, xAt, yAt); }

void LuckyScreen::addEffectNumImage(const std::string& content, int xAt, int yAt, int8_t typeColor,
                                    const Ref<FrameImage>& fra, int frame) {
    EffectNum::show(make<EffectNum>(content, xAt, yAt, typeColor, fra, frame), vecEff);
}

void LuckyScreen::showPrizes() {
    const auto dialog = make<MsgShowGift>();
    dialog->setinfoShow_Gift(MsgShowGift::OPEN_BOX_QUAY_SO, T::quaySo, "", mItemShow, -1);
    C::Start_Current_Dialog(dialog);
}

// Launches the orb at tick `start` and does nothing more until `arrival`, when the step of the
// flashing hub begins. tickAction must pass through `start` exactly, or no orb flies.
void LuckyScreen::sendOrbFrom(const iCommand& button, int subtype, int start, int arrival) {
    if (tickAction == start)
        addEffect(Effect_End::END_UPGRADE_4, subtype, button.xCmd, button.yCmd, xQuay - 5, yQuay - 5);
    if (tickAction < arrival) return;
    beginStep(STEP_WAIT_QUAY, -10);  // the hub begins to flash 10 ticks later
    tickVongQuay = indexOffPaint = 0;
    addBurst(xQuay, yQuay);
}

// Returns true at each tick of a flash, and the flashes come faster and faster. With 30 ticks they
// fall on 0 and 5, then on 6, 9, 12 and 15, then on the even ticks from 16 to 28: 13 in all. After
// that the spin begins, following a pause of `wait` ticks.
bool LuckyScreen::updateFlash(int ticks, int wait) {
    const int t = tickAction;
    if (t < 0) return false;  // the pause before the flashing
    tickVongQuay = std::min(tickVongQuay + 1, lastTickOfHubAnimation);
    if (t < ticks) return t % (t < 6 ? 5 : t <= 15 ? 3 : 2) == 0;
    beginStep(STEP_QUAY, -wait);
    tickVongQuay = 0;
    return false;
}

void LuckyScreen::updateSpin(int ticks) {
    if (tickVongQuay % 15 == 0) mSound::playSound(Sound_Key::SOUND_EFF_VONG_QUAY);
    if (C::gameTick % 2 == 0 && ++indexShowPotion >= numPrizes()) indexShowPotion = 0;
    // The ring stands still during the pause and stays at its last frame when the animation has
    // run out.
    if (tickAction >= 0) tickVongQuay = std::min(tickVongQuay + 1, lastTickOfRingAnimation);
    if (tickAction >= ticks) beginStep(STEP_KETQUA);
}

void LuckyScreen::UpdateStepQuaySo() {
    tickAction++;
    switch (StepQuaySo) {
        case STEP_BEGIN:
            if (typeQuay == TYPE_1) return sendOrbFrom(*cmdQuay, noTrail);
            return sendOrbFrom(*cmdQuay3Lan, withTrail);
        case STEP_WAIT_QUAY:
            // At each flash of the hub the next prize vanishes.
            if (!updateFlash(30, 5)) return;
            indexOffPaint++;
            return mSound::playSound(Sound_Key::SOUND_EFF_ITEM_BIEN_MAT);
        case STEP_QUAY:
            return updateSpin(100);
        case STEP_KETQUA:
            indexOffPaint = 0;
            if (tickAction == 1) showPrizes();
            if (tickAction >= 5) beginStep(STEP_WAIT_BEGIN);
            return;
        default:
            return;
    }
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void LuckyScreen::paint(mGraphics& g) {
    paintScreenBelow(*this, g);
    paintBoard(g, x, y, w, h);
    paintVongQuay(g);
    paintButtonColumn(g);
    paintEff(g, 0);
}

void LuckyScreen::paintButtonColumn(mGraphics& g) {
    paintButtons(g, vecCmd);
    const auto chosen = vecCmd->elementAt(idSelect);
    if (!chosen || !chosen->fraImageCmd) return;
    const int wPicture = chosen->fraImageCmd->frameWidth, hPicture = chosen->fraImageCmd->frameHeight;
    for (const int out : {1, 2, 3}) {
        g.setColor(out == 2 && C::gameTick / 8 % 2 == 0 ? 0xFFE572 : 0xB62222);
        g.drawRect(chosen->xCmd - wPicture / 2 - out, chosen->yCmd - hPicture / 2 - out, wPicture + 2 * out - 1,
                   hPicture + 2 * out - 1);
    }
}

void LuckyScreen::paintEff(mGraphics& g, int level) {
    for (int i = 0; i < vecEff->size(); i++)
        if (const auto& eff = vecEff->elementAt(i); eff->levelPaint == -1 || (level == 0 && eff->levelPaint >= 0))
            guarded("paint effect of a wheel", [&] { eff->paint(g); });
}

void LuckyScreen::paintTitleOnRibbon(mGraphics& g, const std::string& title) {
    // On a narrow screen the ribbon moves left, away from the player's money, and its left end may leave the screen.
    // The title always stays whole.
    constexpr int wMoney = 78, half = 84;
    // On a screen 320 wide the middle is 160, but the money allows 158. On one 240 wide it allows
    // 78, and a title 180 wide pushes the centre back to 94.
    const int centre = std::max(std::min<int>(MotherCanvas::hw, MotherCanvas::w - wMoney - half),
                                mFont::sans_7b_red->getWidth(title) / 2 + 4);
    if (!C::isSmallScreen) paintRibbon(g, centre, y);
    FontBorderColor(g, title, centre, yOfRibbonTitle(y), mFont::CENTER, COLOR_RED, COLOR_YELLOW);
}

void LuckyScreen::paintPrize(mGraphics& g, int prize, int xAt, int yAt) {
    if (prize < numPrizes()) mListItemLucky->elementAt(prize)->paintAllItem(g, xAt, yAt, 24, 0, 0);
}

void LuckyScreen::paintPrizesInHub(mGraphics& g) {
    const int n = numPrizes();
    // Adding n keeps the index from going below 0: with 5 prizes and prize 0 in the middle, prizes
    // 4, 0 and 1 are painted from bottom to top.
    for (int i = -1; i <= 1 && n > 0; i++) paintPrize(g, (indexShowPotion + i + n) % n, xQuay, yQuay - 14 * i);
}

void LuckyScreen::paintRings(mGraphics& g, const Pictures& set, int wHalf, int wDisc, bool isLit) {
    // The picture holds only the left half of the ring, so the right half is the same piece
    // mirrored. The halves share the column at xQuay. Frames of the ring lie side by side, those
    // of the disc one below the other.
    const int ring = isLit ? mPlayVongQuayTo(tickVongQuay) : 0, disc = isLit ? mPlayVongQuayNho(tickVongQuay) : 0;
    const int top = yQuay - wHalf + 1;
    g.drawRegion(set[RING], wHalf * ring, 0, wHalf, 2 * wHalf, mGraphics::TRANS_NONE, xQuay - wHalf + 1, top, 0);
    g.drawRegion(set[RING], wHalf * ring, 0, wHalf, 2 * wHalf, mGraphics::TRANS_MIRROR, xQuay, top, 0);
    g.drawRegion(set[DISC], 0, wDisc * disc, wDisc, wDisc, 0, xQuay, yQuay, anchorCentre);
}

void LuckyScreen::paintHub(mGraphics& g, int picture, int frame, int xAt, int yAt) {
    g.drawRegion(mImgVongquay[picture], 0, 33 * frame, 33, 33, 0, xAt, yAt, anchorCentre);
}

void LuckyScreen::paintBusyHub(mGraphics& g) {
    // The pause before the flashes is painted with HUB_FLASHING too, as its ticks are negative.
    if (StepQuaySo == STEP_WAIT_QUAY && tickAction < 24)
        return paintHub(g, HUB_FLASHING, mPlayVongTrungTam(tickVongQuay), xQuay, yQuay);
    if (StepQuaySo == STEP_WAIT_QUAY) paintHub(g, HUB_OPEN, 1, xQuay, yQuay + 1);
    paintHub(g, HUB_OPEN, 0, xQuay, yQuay);
}

void LuckyScreen::paintVongQuay(mGraphics& g) {
    if (mImgVongquay.empty()) return loadImgVongQuay();
    g.drawImage(mImgVongquay[TICKET], xButton, yButton, anchorCentre);
    FontBorderSmall(g, std::to_string(updateNumve()), xButton, yButton + 12, mFont::CENTER, COLOR_YELLOW);
    if (StepQuaySo == STEP_QUAY) paintPrizesInHub(g);
    paintRings(g, mImgVongquay, 95, 99, StepQuaySo == STEP_QUAY);
    // The steps are compared by size here and in the loop below, so their numbers must keep the
    // order of the spin.
    if (StepQuaySo <= STEP_BEGIN)
        paintHub(g, HUB_CLOSED, 0, xQuay, yQuay);
    else
        paintBusyHub(g);
    // The prizes before indexOffPaint have vanished at the flashes: after three flashes, painting
    // begins at prize 3. From STEP_QUAY on, none stand on the rings.
    for (int i = indexOffPaint; i < numPrizes() && StepQuaySo < STEP_QUAY; i++)
        paintPrize(g, i, mListItemLucky->elementAt(i)->x, mListItemLucky->elementAt(i)->y);
}
