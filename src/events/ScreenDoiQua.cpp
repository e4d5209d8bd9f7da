/*
 * Paints two equal groups of cells side by side, the left for what is given and the right for what
 * is received. The right group is the left one moved by `wsai`, so painting, taps and effects
 * share `PosX` and `PosY` and a side of 0 or 1. The exchange command starts a burst on the left,
 * and update() follows it with another on the right when it has ended.
 */
#include "events/ScreenDoiQua.h"

#include <algorithm>

#include "effects/Effect_End.h"
#include "effects/MainEffect.h"
#include "events/EventKit.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainScreen.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

using namespace events;
using C = GameCanvas;

namespace {

constexpr int CMD_EXCHANGE = 0;

}  // namespace

// The screen is made at the first call, and later calls return the same one.
const Ref<ScreenDoiQua>& ScreenDoiQua::instance() {
    if (!_instance) _instance = make<ScreenDoiQua>();
    return _instance;
}

void ScreenDoiQua::create() {
    vecItemLose = make<mVector<MainItem>>();
    vecItemGif = make<mVector<MainItem>>();
    vecEff = make<mVector<MainEffect>>();
    wItem = C::isTouch ? 28 : 24;
    w = std::min(240, MotherCanvas::w);
    // Room for a row of commands is kept above and below the window.
    h = std::min(185, MotherCanvas::h - 2 * C::hCommand);
    x = MotherCanvas::hw - w / 2;
    y = MotherCanvas::hh - h / 2 + 5;
    wsai = w / 2 - 13;
    for (int k = 0; k < int(PosX.size()); k++) {
        // The first three cells form one column and the rest stand in the next, wItem + 3 further
        // right. With cells of 28 that is 31 pixels, which leaves a gap of 3, as between the rows.
        PosX[size_t(k)] = x + w / 5 + (k < 3 ? -10 : wItem - 7);
        PosY[size_t(k)] = y + h / 6 + k % 3 * (wItem + 3);
    }

    cmdClose = backCMD = make<iCommand>(T::close, CMD_CLOSE, self(this));
    cmdNhan = make<iCommand>(T::doiqua, CMD_EXCHANGE, self(this));
    // With keys the list stays empty, as `left` and `right` hold the commands instead.
    vecCmd = C::isTouch ? commandList({cmdClose, cmdNhan}) : commandList({});
    if (C::isTouch) {
        placeCross(cmdClose, x + w / 2 + 60, y + 3);
        cmdNhan->setPos(MotherCanvas::hw, y + h + 8, nullptr, T::doiqua);
        return;
    }
    const int apart = C::wCommand / 2 + 18, yKeys = y + h + C::hCommand + 5;
    cmdClose->setPos(MotherCanvas::hw - apart, yKeys, nullptr, T::close);
    cmdNhan->setPos(MotherCanvas::hw + apart, yKeys, nullptr, T::doiqua);
    left = cmdClose;
    right = cmdNhan;
}

void ScreenDoiQua::addBurst(int16_t type, int side) {
    // The burst appears in the middle of the first cell on the given side.
    const int xAt = PosX[0] + side * wsai + wItem / 2, yAt = PosY[0] + wItem / 2;
    vecEff->addElement(GameScreen::createEffEnd(type, 0, xAt, yAt, xAt, yAt));
}

void ScreenDoiQua::commandPointer(int index, int) {
    if (index == CMD_EXCHANGE) addBurst(Effect_End::END_UPGRADE_3, 0);
    if (index != CMD_CLOSE) return;
    goBack(*this);
    // Effects still running are dropped, or they would go on when the screen is shown again.
    vecEff->removeAllElements();
}

bool ScreenDoiQua::keyBack() {
    // The screen closes only if the base class has not dealt with the key itself.
    if (!MainScreen::keyBack()) cmdClose->perform();
    return false;
}

void ScreenDoiQua::update() {
    updateScreenBelow(*this);
    for (int i = 0; i < vecEff->size(); i++) {
        const auto eff = vecEff->elementAt(i);
        eff->update();
        if (!eff->isStop) continue;
        // The index steps back because the next effect moves into the freed place. `eff` still
        // holds the removed effect, so its type can be read below.
        vecEff->removeElementAt(i--);
        // The new burst goes to the end of the list, so this same loop still reaches and updates
        // it.
        if (eff->typeEffect == Effect_End::END_UPGRADE_3) addBurst(Effect_End::END_OPEN_BOX, 1);
    }
}

void ScreenDoiQua::updatekey() {
    MainScreen::updatekey();
    updatekeyPC();
}

void ScreenDoiQua::updatePointer() {
    passTapToButtons(vecCmd);
    for (int k = int(PosX.size()) - 1; k >= 0; k--)
        for (const int side : {1, 0}) {
            if (!C::isPointSelect(PosX[size_t(k)] + side * wsai, PosY[size_t(k)], wItem, wItem)) continue;
            // The cell's number and its side are kept apart; paint() needs both to place the red
            // frame.
            Focus = int8_t(k);
            Type_Focus = int8_t(side);
            C::isPointerSelect = false;
        }
    MainScreen::updatePointer();
}

void ScreenDoiQua::paint(mGraphics& g) {
    paintScreenBelow(*this, g);
    paintPaper(g, x, y - 17, w, h + 17, w, PAPER_NORMAL);
    C::resetTrans(g);
    paintTitleBand(g, T::doiqua, x + w / 2 - 60, y - 5, 120, 0xD8BA89);
    for (size_t k = 0; k < PosX.size(); k++)
        for (const int side : {0, 1}) paintRect(g, PosX[k] + side * wsai, PosY[k], wItem, wItem, BOR_WHITE, 0);
    // A negative `Focus` means that no cell is chosen, and must not be used as an index.
    if (Focus >= 0) {
        g.setColor(0xFF0000);
        g.drawRect(PosX[size_t(Focus)] + Type_Focus * wsai + 1, PosY[size_t(Focus)] + 1, wItem - 2, wItem - 2);
    }
    // The label is centred on the gap between the two columns, 5 pixels below the third row.
    const int xLabel = PosX[0] + wItem + 1, yLabel = PosY[2] + wItem + 5;
    FontBorderColor(g, T::doi, xLabel, yLabel, mFont::CENTER, COLOR_RED, COLOR_BLACK);
    FontBorderColor(g, T::nhan, xLabel + wsai, yLabel, mFont::CENTER, COLOR_GREEN, COLOR_BLACK);
    if (C::getShowCmd()) paintButtons(g, vecCmd);
    // The effects come after the cells and buttons, so that they lie over them.
    for (int i = 0; i < vecEff->size(); i++) vecEff->elementAt(i)->paint(g);
    MainScreen::paint(g);
}
