// The window of a workshop and its slots.
#include "character/ScreenUpgrade.h"

#include <algorithm>

#include "character/ScreenUpgradeCommands.h"
#include "character/SkinUpgradeScreen.h"
#include "effects/MainEffect.h"
#include "events/EventKit.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/MainItem.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/MotherCanvas.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/screens.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using G = mGraphics;

constexpr int plateColor = 0xD8BA89;
const char* const autoLabel = "Auto";

}  // namespace

void ScreenUpgrade::create() {
    vecCmd = make<mVector<iCommand>>();
    vecEff = make<mVector<MainEffect>>();
    vecInventory = make<mVector<MainItem>>();
    wItem = C::isTouch ? 28 : 24;
}

void ScreenUpgrade::create(int8_t kind, int size) {
    ScreenUpgrade::create();
    typeRebuild = curTypeShop = kind;
    vecInventory = Player::vecInventory;
    mItemUpgradeSaveTemp = Slots(savedSlots);
    setInfo_money(0, 0, 0, 0);

    w = std::min(290, C::w);
    h = std::min(185, C::h - 2 * C::hCommand);
    x = C::hw - w / 2;
    y = C::hh - h / 2 + 5;
    maxNumItemW = w / 2 / wItem;
    wInven = maxNumItemW * wItem;
    hInven = h - 3 * lech - 5;
    xInven = x + w / 4 - wInven / 2 + 15;
    yInven = C::hh - hInven / 2 + 5;
    xTiLe = xInven + wInven + 4;
    list = scrollerFor(yInven, Player::maxInventory);

    cmdClose = command(T::close, CMD_CLOSE);
    cmdShop = command(T::shopDa, upgrading::CMD_SHOP);
    cmdMenu = command(T::menu, upgrading::CMD_MENU);
    if (C::isTouch) {
        cmdClose->setPos(x + w / 2 + 60, y + 3, MainTab::fraCloseTab, "");
        vecCmd->addElement(cmdClose);
        setPosCMD(cmdShop, POS_RIGHT);
        if (C::isTouchNoOrPC()) backCMD = cmdClose;
    } else {
        cmdClose->caption = T::close + " " + T::Upgrade;
        right = cmdMenu;
    }
    setStart(kind, size);
}

Ref<iCommand> ScreenUpgrade::command(const std::string& caption, int index, int subIndex) {
    return make<iCommand>(caption, index, subIndex, self(this));
}

Ref<ListNew> ScreenUpgrade::scrollerFor(int top, int cells) const {
    const int rows = quot(cells - 1, maxNumItemW) + 1;
    return make<ListNew>(xInven, top, wInven, hInven, 0, 0, wItem * rows - hInven, true);
}

void ScreenUpgrade::leave() {
    if (const auto below = lastScreen)
        below->Show(below->lastScreen);
    else
        C::gameScr->Show();
}

bool ScreenUpgrade::keyBack() {
    if (!MainScreen::keyBack()) cmdClose->perform();
    return false;
}

// -- The slots -------------------------------------------------------------------------------------------------------

void ScreenUpgrade::setStart(int8_t, int size) {
    if (size < 0)
        layRing();
    else
        layColumns(size);
    makeEmptySlots();
    setPosCmd(nullptr);
    if (IdSelect < 0) return;
    // The commands of the bag's items come from `instance`, so it must be set before getItemCurNew is called.
    instance = self(this);
    getItemCurNew();
}

// All workshops share the slots, which belong to the workshop that was opened last.
void ScreenUpgrade::makeEmptySlots() {
    mItemUpgrade = Slots(posUp.size());
    slotOwner = self(this);
}

bool ScreenUpgrade::isOpenAs(int8_t kind) { return typeRebuild == kind && ownsSlots() && screens::isShown(self(this)); }

// Places the main slot, and the other slots in a ring around it.
void ScreenUpgrade::layRing() {
    using namespace upgrading;
    struct Ring {
        const std::string& title;
        // `slots` is the number of slots, including the main slot. `put` is the command that puts an item into a slot,
        // and `ask` the command that asks for the price.
        int slots, put, ask;
        int angle;        // where the first slot of the ring lies: 0 is to the right, 90 below
        bool isMirrored;  // if true, angle 0 is below and 90 to the right
    };
    const Ring ring =
        typeRebuild == RE_SIEU_NANGCAPITEM ? Ring{T::sieuCuonghoa, 6, CMD_PUT_SUPER, CMD_ASK_SUPER, 270, false}
        : typeRebuild == RE_CUONG_HOA_DIAL ? Ring{T::cuonghoaDIAL, 7, CMD_PUT_DIAL, CMD_ASK_DIAL, 270, true}
        : typeRebuild == RE_CUONG_HOA_SKIN ? Ring{T::cuongHoaSkin, 6, CMD_PUT_SKIN, CMD_ASK_SKIN, 180, true}
                                           : Ring{T::cuonghoa, 5, CMD_PUT, CMD_ASK, 270, false};
    setTitle(ring.title);
    if (typeRebuild == RE_CUONG_HOA_SKIN) IdSelect = -1;

    // Even in a narrow window the ring is so wide that no slot covers another.
    const int radius = std::max(wSlots() / 2 - 20, wItem * 13 / 10);
    const Spot main{x + wInven + wSlots() / 2 + 10,
                    y + h / 2 - wItem / 2 - 10 + (isSuperOrDialOrSkin() ? wItem / 4 : 0)};
    posUp = Array<Spot>(ring.slots, main);
    for (int i = 1; i < ring.slots; i++) {
        const int angle = CRes::fixangle(ring.angle + (i - 1) * (360 / (ring.slots - 1)));
        const int along = radius * CRes::getcos(angle) / 1000, across = radius * CRes::getsin(angle) / 1000;
        posUp[i].x += ring.isMirrored ? across : along;
        posUp[i].y += ring.isMirrored ? along : across;
    }

    cmdBovao = command(T::bovao, ring.put);
    cmdUpgrade = command(T::Upgrade, ring.ask);
    // The workshops for dials and outfits show their prices where other workshops have this button.
    if (C::isTouch && typeRebuild != RE_CUONG_HOA_DIAL && typeRebuild != RE_CUONG_HOA_SKIN)
        cmdUpgrade->setPos(main.x + wItem / 2, y + h - iCommand::hButtonCmdNor / 2 - 10, nullptr, T::Upgrade);
}

// Places the slots for ingredients in columns of three, and to their right the slot for the product.
void ScreenUpgrade::layColumns(int size) {
    const int step = wItem + wItem / 4, first = x + wInven + wSlots() / 6 + 5, middle = y + h / 2 - wItem / 2 - 5;
    const int top = size > 3 ? middle - step : (size % 2 == 1 ? middle : y + h / 2 - 5) - step * (size / 2);
    posUp = Array<Spot>(size + 1);
    for (int i = 0; i < size; i++) posUp[i] = {first + i / 3 * step, top + i % 3 * step};
    posUp[size] = {first + wSlots() / 6 * 4, middle};
    cmdUpgrade = command(joinsMaterials() ? T::join : T::Upgrade, upgrading::CMD_JOIN);
}

// Returns the width of the plate behind the title. The plate grows with the title, but stays narrower than the screen:
// the button that closes the window lies at its right end.
int ScreenUpgrade::wTitlePlate() const {
    return std::max(120, std::min(mFont::sans_7b_white->getWidth(nameScreen) + 28, MotherCanvas::w - 28));
}

void ScreenUpgrade::setTitle(const std::string& title) {
    nameScreen = title;
    if (C::isTouch) cmdClose->setPosXY(x + w / 2 + wTitlePlate() / 2, y + 3);
}

// -- Tick and paint --------------------------------------------------------------------------------------------------

void ScreenUpgrade::update() {
    if (const auto below = lastScreen) below->update();
    if (Step == STEP_REST) keepSelection();
    if (moveGrid(*list))
        isShowInfo = false;
    else if (itemCur && IdSelect >= 0)
        updateShowInfo();
    events::updateEffects(vecEff);
    if (Step != STEP_REST) updateSmith();
    setStep();
    updateRepeating();
}

void ScreenUpgrade::paint(mGraphics& g) {
    if (const auto below = lastScreen) below->paint(g);
    C::resetTrans(g);
    paintBackGr(g);
    paintLeft(g);
    C::resetTrans(g);
    // The icon of the inbox, at (8, 3).
    Interface_Game::paintNumMess(g, 8 - Interface_Game::xNumMess, 3 - Interface_Game::yNumMess);
    paintEff(g, -1);  // the effects behind the slots
    paintTrade(g);
    paintPosItem(g);
    paintTiLe(g);
    if (C::getShowCmd())
        for (int i = 0; i < vecCmd->size(); i++) {
            const auto cmd = vecCmd->elementAt(i);
            cmd->paint(g, cmd->xCmd, cmd->yCmd);
        }
    if (isShowInfo && Step == STEP_REST && itemCur)
        MainTab::paintInfoEveryWhere(g, itemCur, nullptr, 0, xInfo, yInfo, itemCur->wInfo, itemCur->hInfo, false,
                                     nullptr, 0);
    paintSuper(g);
    Interface_Game::paintEffShowMoney(g, C::hw - Interface_Game::wMoneyEff / 2, GameScreen::h12plus, true, 0);
    paintChat(g);
    paintEff(g, 0);  // all effects; those behind the slots are painted a second time
}

void ScreenUpgrade::paintBackGr(mGraphics& g) {
    paintPaper(g, x, y - 17, w, h + 17, w, PAPER_NORMAL);
    if (isSuperOrDialOrSkin()) {
        if (!imgtron) {
            imghoavan = mImage::createImage("/interface/u_hoavan.png");  // the ornament in a corner
            imgtron = mImage::createImage("/interface/u_tron.png");      // the circle around the main slot
        }
        // In the top right corner the box "Auto" takes the place of the ornament.
        constexpr int topRight = 1;
        for (int corner = 0; corner < 4; corner++)
            if (corner != topRight || !autoFlag())
                g.drawRegion(imghoavan, 0, 0, 35, 35, corner, float(corner < 2 ? x + w - 45 : x + 10),
                             float(corner % 2 == 0 ? y + h - 45 : y - 5), 0);
        g.drawImage(imgtron, middleOf(0).x, middleOf(0).y, anchorCentre);
    }
    paintRect(g, xInven, yInven, wInven, hInven, BOR_NO, 3);
    g.setColor(plateColor);
    g.fillRoundRect(x + w / 2 - wTitlePlate() / 2, y - 5, wTitlePlate(), 16, 4, 4);
    FontBorderColor(g, nameScreen, x + w / 2, y - 3, mFont::CENTER, COLOR_RED, COLOR_YELLOW);
}

void ScreenUpgrade::paintLeft(mGraphics& g) {
    if (Step == STEP_REST)
        paintInven(g);
    else
        paintHammering(g, yInven + hInven / 2);
}

void ScreenUpgrade::paintHammering(mGraphics& g, int yMiddle) {
    if (!fraEffUpgrade) fraEffUpgrade = make<FrameImage>(mImage::createImage("/interface/effupgrade.png"), 58, 50);
    paintFrame(g, fraEffUpgrade, frameEff % std::max(fraEffUpgrade->nFrame, 1), xInven + wInven / 2 + 10, yMiddle,
               G::TRANS_NONE, anchorCentre);
}

void ScreenUpgrade::paintPosItem(mGraphics& g) {
    for (int i = 0; i < posUp.size(); i++) {
        paintRect(g, posUp[i].x, posUp[i].y, wItem, wItem, BOR_WHITE, 3);
        const auto item = slot(i);
        if (!item || item->isRemove) continue;
        const auto at = middleOf(i);
        item->paintColor(g, at.x, at.y, wItem - 1);
        if (item->isPaint) item->paintAllItem(g, at.x, at.y, wItem, 0, item->colorName);
    }
    paintAutoBox(g);
    paintRectPlus(g);
}

// -- The box "Auto" --------------------------------------------------------------------------------------------------

bool* ScreenUpgrade::autoFlag() {
    // Without a touch screen the box "Auto" is missing, as no key can tick it.
    if (!C::isTouch) return nullptr;
    return typeRebuild == RE_NANGCAPITEM        ? &isClickUpgradeItemToSucess
           : typeRebuild == RE_SIEU_NANGCAPITEM ? &isClickUpgradeSuperItemToSucess
           : typeRebuild == RE_CUONG_HOA_SKIN   ? &isClickUpgradeSkinToSucess
                                                : nullptr;
}

// Returns the middle of the box "Auto". It lies in the top right corner, above the line with the rate.
ScreenUpgrade::Spot ScreenUpgrade::autoBox() const {
    return {x + w - 22 - mFont::sans_7b_black->getWidth(autoLabel), y + 6};
}

void ScreenUpgrade::paintAutoBox(mGraphics& g) {
    const bool* const isOn = autoFlag();
    if (!isOn) return;
    const auto at = autoBox();
    g.drawImage(imgBorderCombo, at.x, at.y, anchorCentre);
    mFont::sans_7b_black->drawString(g, autoLabel, at.x + 12, at.y - 5, mFont::LEFT);
    constexpr int ticked = 2;
    if (*isOn) paintFrame(g, fraCheck, ticked, at.x, at.y, G::TRANS_NONE, anchorCentre);
}

void ScreenUpgrade::updatePointerCheckBox() {
    bool* const isOn = autoFlag();
    if (!isOn || !C::isPointerSelect) return;
    const auto at = autoBox();
    const auto& font = mFont::sans_7b_black;
    if (!C::isPoint(at.x - 10, at.y - 12, font->getWidth(autoLabel) + 20, font->getHeight() + 10)) return;
    C::isPointerSelect = false;
    if (!*isOn)
        *isOn = true;
    else if (typeRebuild == RE_NANGCAPITEM)
        stopUpgradeItemAuto();
    else if (typeRebuild == RE_SIEU_NANGCAPITEM)
        stopUpgradeSuperItemAuto();
    else
        SkinUpgradeScreen::stopUpgradeSkin();
}
