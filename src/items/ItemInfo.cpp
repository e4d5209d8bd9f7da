/*
 * Shows one auction lot in a window stacked on lastScreen, which goes on being updated and painted
 * underneath. create must run before anything else, since it makes the button list that input and
 * painting walk through, and splits the lot's caption into the lines that ItemQuaNT::paintInfo
 * draws. The button, the centre key and the back key all end in commandPointer, which brings the
 * auction screen back.
 */
#include "items/ItemInfo.h"

#include "game/GameScreen.h"
#include "items/AuctionScreen.h"
#include "items/ItemQuaNT.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

using C = GameCanvas;

namespace {
constexpr int CMD_CLOSE = -1;
}

void ItemInfo::create(int8_t kind, const Ref<InfoMemList>& lot) {
    SubScreen::create(kind);
    mem = lot;
    wSub = 160;
    hSub = 120;
    xSub = MotherCanvas::hw - wSub / 2;
    ySub = MotherCanvas::hh - hSub / 2;
    backCMD = cmdClose = make<iCommand>(T::close, CMD_CLOSE, self(this));
    vecMenu = commandList({cmdClose});
    setPosCmdNew(0, vecMenu);
    auto& item = *lot->item;
    // The lines are kept in the lot's item itself, so opening the window again replaces them. With
    // wSub at 160 a line may be 93 pixels wide; it starts 40 pixels into the window.
    item.strShow = mFont::sans_7_white->splitFontArray(std::to_string(item.numPotion) + " " + item.name, wSub - 67);
}

void ItemInfo::commandPointer(int index, int subIndex) {
    if (index == CMD_CLOSE) AuctionScreen::instance->Show(C::gameScr);
}

bool ItemInfo::keyBack() {
    // The base class goes first; the window closes only if that returns false.
    if (!MainScreen::keyBack()) cmdClose->perform();
    return false;
}

void ItemInfo::update() {
    if (const auto below = lastScreen) guarded("screen below", [&] { below->update(); });
}

// There is one button, so the arrows have nothing to choose.
void ItemInfo::updatekey() {
    if (C::keyMyHold[C::NEW_CENTER]) {
        // Clearing the key before the command runs keeps one press from performing it again on the
        // next update.
        C::clearKeyHold(C::NEW_CENTER);
        vecMenu->elementAt(idCommand)->perform();
    }
    updatekeyPC();
}

void ItemInfo::updatePointer() {
    AvMain::updatePointer();
    for (int i = 0; i < vecMenu->size(); i++) vecMenu->elementAt(i)->updatePointer();
}

void ItemInfo::paint(mGraphics& g) {
    if (const auto below = lastScreen) guarded("paint screen below", [&] { below->paint(g); });
    // The window's coordinates count from the screen's corner, so any shift left by the screen
    // below must go first.
    C::resetTrans(g);
    paintInfo(g);
    for (int i = 0; i < vecMenu->size(); i++) vecMenu->elementAt(i)->paint(g, 0, 0);
}

void ItemInfo::paintInfo(mGraphics& g) {
    paintPaper(g, xSub, ySub, wSub, hSub, wSub, PAPER_NORMAL);
    g.setColor(LOR_NEN_TIEU_DE);
    g.fillRoundRect(xSub + 10, ySub + 16, wSub - 20, 16, 4, 4);
    FontBorderColor(g, T::info, xSub + wSub / 2, ySub + 18, mFont::CENTER, COLOR_RED, COLOR_YELLOW);
    paintRect(g, xSub + 10, ySub + 40, wSub - 20, 32, BOR_NO, 4);
    mem->item->paintInfo(g, xSub + 10, ySub + 40);
}
