/*
 * A dialog that offers areas or market pages as a grid of numbered buttons coloured by status.
 * setinfoChangeArea lays out the grid and must run before the other methods, as it creates the
 * list and the commands they use. Keys and pointer both set idSelect and then perform cmdSelect,
 * which leads to commandPointer and the request to the server. Hit testing and painting share the
 * scroll offset list->cmx.
 */
#include "game/MsgArea.h"

#include <algorithm>

#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "ui/WindowKit.h"

namespace {

using C = GameCanvas;

constexpr int CMD_SELECT = 0;
// The greatest visible height of the grid; a taller one scrolls.
constexpr int hMost = 140;

int colourOf(int8_t status) {
    constexpr int colours[] = {AvMain::COLOR_GREEN, AvMain::COLOR_ORANGE, AvMain::COLOR_RED, AvMain::COLOR_VIOLET};
    // Status 1 to 3 has its own colour; any other value, negative ones included, falls back to
    // green.
    return colours[status >= 1 && status <= 3 ? status : 0];
}

}  // namespace

void MsgArea::setinfoChangeArea(const Array<int8_t>& mstatus, int8_t type) {
    // With nothing to choose from, the dialog is left empty and not shown.
    if (mstatus.empty()) return;
    typePaintArea = type;
    mStatus = mstatus;
    nameDialog = type == TYPE_PAGE_MARKET ? T::page : T::Area;
    beginDia();
    wItem = 30;
    // Twelve entries give 5 columns and (12 - 1) / 5 + 1 = 3 rows. Two entries give 2 columns, 60
    // pixels wide, in a dialog that is still 120 wide.
    maxItemW = std::min(5, mStatus.size());
    wDia = wShowPaper = maxWShow = std::max(120, wItem * maxItemW);
    sizeBanner = std::min(120, wDia - 20);
    xDia = MotherCanvas::hw - wDia / 2;
    const int hRows = ((mStatus.size() - 1) / maxItemW + 1) * hItem;
    hDia = std::min(hRows, hMost);
    yDia = MotherCanvas::hh - hDia / 2 - 5;
    // The scroll range is the part of the rows that does not fit, and 0 when they all do.
    list = make<ListNew>(xDia, yDia, wDia, hDia, 0, 0, hRows - hDia, true);
    okCMD = cmdSelect = make<iCommand>(T::select, int(CMD_SELECT), self(this));
    backCMD = cmdClose = make<iCommand>(T::close, int(CMD_CLOSE), self(this));
    // Key and PC users start on the first entry; on touch devices nothing is selected until a tap.
    idSelect = C::isTouchNoOrPC() ? 0 : -1;
    if (C::isTouch) {
        cmdClose->setPos(xDia + maxWShow / 2 + sizeBanner / 2, yDia - 12, MainTab::fraCloseTab, "");
    } else {
        left = cmdSelect;
        right = cmdClose;
    }
    // Drops a pending tap, so that it does not pick an entry at once.
    C::isPointerSelect = false;
}

void MsgArea::commandPointer(int index, int subIndex) {
    // Close this dialog first, as the request for an area opens another dialog, which waits for the answer.
    if (index == CMD_SELECT) C::end_Dialog();
    // With nothing selected, no request is sent, though the dialog is closed all the same. The
    // index sent counts from 0, while the buttons show it plus 1.
    if (index == CMD_SELECT && idSelect >= 0 && idSelect < mStatus.size()) {
        if (typePaintArea == TYPE_PAGE_MARKET)
            GlobalService::gI()->Market(GlobalService::MARKET_PAGE, TabScreen::shownMarket(), int16_t(idSelect), 0, 1);
        else
            GlobalService::gI()->Select_Area(GlobalService::AREA_ENTER, int8_t(idSelect));
    }
    MsgDialog::commandPointer(index, subIndex);
}

void MsgArea::update() {
    list->moveCamera();
    updatekey();
    updatePointer();
    // On touch devices the highlight fades when its ten-tick timer runs out; with keys the
    // selection stays.
    if (timePaintfocus > 0 && --timePaintfocus == 0 && C::isTouch) idSelect = -1;
}

void MsgArea::updatekey() {
    int step = arrows::leftRight();
    // Up and down move by a whole row.
    if (step == 0) step = arrows::upDown() * maxItemW;
    if (step != 0) {
        idSelect = resetSelect(idSelect + step, mStatus.size() - 1, true);
        // Aims to bring the top of the selected row to the middle of the view.
        list->setToX(hItem * (idSelect / maxItemW) - hDia / 2);
    } else if (C::keyMyHold[C::NEW_CENTER]) {
        cmdSelect->perform();
    }
    MsgDialog::updatekey();
}

int MsgArea::entryUnderPointer() const {
    if (!C::isPoint(xDia, yDia, wDia, hDia)) return -1;
    const int column = (C::px - xDia) / wItem, entry = column + maxItemW * ((C::py + list->cmx - yDia) / hItem);
    // The column test matters when the dialog is wider than its columns. With two entries, a touch
    // 70 pixels in gives column 2, which is no entry; without the test it could count as one of
    // the next row.
    return column < maxItemW && entry < mStatus.size() ? entry : -1;
}

void MsgArea::updatePointer() {
    if (C::isTouch) cmdClose->updatePointer();
    const int entry = entryUnderPointer();
    // Moving means scrolling, so the selection is dropped and no entry is chosen.
    if (C::isPointerMove) {
        idSelect = -1;
        timePaintfocus = 0;
    } else if (entry >= 0 && (C::isPointerDown || C::isPointerSelect)) {
        idSelect = entry;
        timePaintfocus = 10;
        // A press just highlights the entry; the completed tap chooses it.
        if (C::isPointerSelect) cmdSelect->perform();
    }
    list->update_Pos_UP_DOWN();
    MsgDialog::updatePointer();
}

void MsgArea::paint(mGraphics& g) {
    const int middle = xDia + maxWShow / 2;
    C::resetTrans(g);
    paintPaper(g, xDia - 5, yDia - 32, maxWShow + 10, hDia + 44, maxWShow + 10, PAPER_NORMAL);
    g.setColor(LOR_NEN_TIEU_DE);
    g.fillRoundRect(middle - sizeBanner / 2, yDia - 20, sizeBanner, 16, 4, 4);
    FontBorderColor(g, nameDialog, middle, yDia - 18, mFont::CENTER, COLOR_RED, COLOR_YELLOW);
    g.setClip(xDia, yDia, maxWShow, hDia);
    g.translate(0, -list->cmx);
    for (int i = 0; i < mStatus.size(); i++) {
        // Must use the same steps as entryUnderPointer. Entry 7 in five columns is column 2 of row
        // 1, so x is xDia + 4 + 60.
        const int x = xDia + 4 + i % maxItemW * wItem, y = yDia + 4 + i / maxItemW * hItem;
        paintRectButton(g, x, y, sizeButton, sizeButton, i == idSelect ? 1 : 0);
        FontBorderColor(g, std::to_string(i + 1), x + sizeButton / 2, y + C::hText / 2, mFont::CENTER,
                        colourOf(mStatus[i]), COLOR_BLACK);
    }
    // The commands do not scroll with the grid, so its offset is undone before they are painted.
    C::resetTrans(g);
    paintCmd(g);
    if (C::isTouch) cmdClose->paint(g, cmdClose->xCmd, cmdClose->yCmd);
}
