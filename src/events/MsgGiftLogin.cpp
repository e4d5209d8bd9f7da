/*
 * Shows gifts in a grid of four columns, either to be taken as they are or, for a box, to choose
 * one from. The setup call derives the window's size from the number of gifts, and the cell
 * positions follow from that size for painting and taps alike. In a box, taps or the arrow keys
 * set the chosen index, the main button asks for confirmation, and only the confirming command
 * sends the choice. Other kinds of gift leave their commands to the base class.
 */
#include "events/MsgGiftLogin.h"

#include <algorithm>

#include "events/EventKit.h"
#include "events/MsgShowGift.h"
#include "game/GameMidlet.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/MotherCanvas.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Item_Drop.h"

using namespace events;
using C = GameCanvas;

namespace {

constexpr int columns = 4;

}  // namespace

// Cells are counted row by row: k = 5 is column 1 of row 1, so its x is xDia + 16 + 46. Both
// coordinates ignore scrolling; whoever compares them with the screen must subtract cmx.
int MsgGiftLogin::xCell(int k) const { return xDia + 16 + wItem * (k % columns); }

int MsgGiftLogin::yCell(int k) const { return yDia + wItemInterface + 15 + wItem * (k / columns); }

void MsgGiftLogin::setinfoShow_GiftLogin(int8_t kind, const std::string& name, const std::string&,
                                         const Array<Ref<Item_Drop>>& mitem, int8_t action, const std::string& nameCmd,
                                         const Ref<MainItem>& box) {
    type = kind;
    nameDialog = name;
    mItemgift = mitem;
    itemMain = box;
    wItem = 46;
    // Rounds up: 4 gifts need one row, 5 need two.
    const int n = mItemgift.size(), rows = (n - 1) / columns + 1;
    // Fewer than four gifts get a narrower window, such as 46 * 3 + 28 = 166 for three. The limit
    // of 212 is the same sum for four columns.
    wShowPaper = maxWShow = wDia = n < columns ? wItem * n + 28 : std::min(MotherCanvas::w, 212);
    // Three rows still fit, with 51 + 138 = 189; from four rows on the height stays at 200 and the
    // list has to scroll.
    hDia = std::min(51 + wItem * rows, 200);
    xDia = MotherCanvas::hw - wDia / 2;
    yDia = MotherCanvas::hh - hDia / 2 - 5;
    // With 16 gifts the scroll limit is 184 - 167 + 15 = 32. For fewer than 12 gifts the dialog
    // keeps the list it already has, and it must have one, since update and paint use it
    // unconditionally.
    if (n >= 12) list = make<ListNew>(xDia, yDia + 32, wDia, hDia - 43, 0, 0, wItem * rows - (hDia - 33) + 15, true);

    const auto take = setPosCMD(make<iCommand>(nameCmd, CMD_DAILY_LOGIN, action, self(this)), POS_CENTER);
    cmdClose = backCMD = make<iCommand>(T::close, type == TYPE_DAILY_GIFT ? CMD_CLOSE_GIFT : CMD_CLOSE, self(this));
    cmdList = commandList({take, cmdClose});
    if (C::isTouchNoOrPC()) {
        center = take;
        right = setPosCMD(cmdClose, POS_RIGHT);
    }
    if (C::isTouch) events::placeCross(cmdClose, xDia + wDia - 20, yDia + 19);
    // With low graphics the sheet that has the check mark is not loaded at the start.
    if (!fraAutoMpHp) fraAutoMpHp = make<FrameImage>(mImage::createImage("/interface/automphp.png"), 20, 20);
    // Nothing is chosen yet, so askToConfirm refuses until the player picks a gift.
    idSelect = -1;
    showable = true;  // else GameCanvas would not open the dialog
}

void MsgGiftLogin::commandPointer(int index, int subIndex) {
    // Only a box choice needs the question first; for other types this command goes on to
    // MsgDialog below.
    if (index == CMD_DAILY_LOGIN && type == TYPE_BOX_CHOICE) return askToConfirm();
    // MsgShowGift::gift is the box that the player is opening. When he closes this dialog, the box stays unopened.
    if (index == CMD_CLOSE && type == TYPE_BOX_CHOICE) MsgShowGift::gift = nullptr;
    // Also reached by the close command of a box choice, after the line above has forgotten the
    // box, so that MsgDialog still handles the closing.
    if (index != CMD_CONFIRM_DOI_QUA) return MsgDialog::commandPointer(index, subIndex);
    // The server gets the index of the gift within the box. askToConfirm has already checked its
    // range before offering this command.
    if (itemMain) GlobalService::gI()->Use_Item_BOX_CHOICE(itemMain->ID, itemMain->typeObject, int8_t(idSelect));
    C::end_Dialog();
}

void MsgGiftLogin::askToConfirm() {
    if (idSelect < 0 || idSelect >= mItemgift.size()) return C::Start_Normal_Only_CmdClose_DiaLog(T::chuachonqua);
    // The names of the gift and of the box, in this order, for the text of the question. Without a
    // box item, the dialog's title stands in.
    const std::vector<std::string> names{mItemgift[idSelect]->name, itemMain ? itemMain->name : nameDialog};
    C::Start_Normal_DiaLog(GameMidlet::format(T::hoidoiqua, names),
                           make<iCommand>(T::strconfirm, CMD_CONFIRM_DOI_QUA, self(this)), true);
}

void MsgGiftLogin::update() {
    list->moveCamera();
    // While the dialog is closing, neither keys nor taps are read.
    if (isClose) return updateClose();
    updateOpen();
    if (C::isTouchNoOrPC()) updatekey();
    updatePointer();
}

void MsgGiftLogin::updatekey() {
    // Up and down only scroll, by one line of text; the choice is moved with left and right.
    if (const int by = arrows::upDown()) list->setToX(list->cmtoX + by * C::hText);
    if (const int by = type == TYPE_BOX_CHOICE ? arrows::leftRight() : 0) {
        idSelect = resetSelect(idSelect + by, mItemgift.size() - 1, false);
        // Scrolls so that the row above the chosen one is at the top: gift 9 is in row 2, which
        // gives 46 * (2 - 1) = 46.
        list->setToX(wItem * (idSelect / columns - 1));
    }
    updatekeyCMD();
    updatekeyPC();
}

void MsgGiftLogin::updatePointer() {
    list->update_Pos_UP_DOWN();
    // Cells that are scrolled out of view take no taps.
    if (type == TYPE_BOX_CHOICE && C::isPointSelect(xDia, yDia + 32, wDia, hDia - 43))
        for (int k = 0; k < mItemgift.size(); k++)
            if (C::isPoint(xCell(k), yCell(k) - list->cmx, wItem, wItem)) idSelect = k;
    MsgDialog::updatePointer();
}

// Besides the whole grid, this also clips a single name, so paintName has to call it a second time
// to give the following cells their full width back.
void MsgGiftLogin::clipCells(mGraphics& g, int x, int w) {
    C::resetTrans(g);
    g.setClip(x, yDia + 34, w, hDia - 47);
    g.translate(0, -list->cmx);
}

void MsgGiftLogin::paint(mGraphics& g) {
    const int xPaper = MotherCanvas::hw - wShowPaper / 2;
    paintPaper(g, xPaper, yDia, wShowPaper, hDia, maxWShow, PAPER_NORMAL);
    C::resetTrans(g);
    paintTitleBand(g, nameDialog, xDia + 20, yDia + 12, wDia - 40, LOR_NEN_TIEU_DE, 3);
    paintRect(g, xDia + 10, yDia + 32, wDia - 20, hDia - 43, BOR_NO, 4);
    clipCells(g, xDia, wDia);
    // Skips cells that lie wholly above or below the view; top is the cell's place on the screen,
    // after scrolling.
    for (int k = 0; k < mItemgift.size(); k++)
        if (const int top = yCell(k) - list->cmx; top + wItem > yDia + 34 && top < yDia + hDia) paintCell(g, k);
    C::resetTrans(g);
    paintButtons(g, cmdList);
}

void MsgGiftLogin::paintCell(mGraphics& g, int k) {
    auto& gift = *mItemgift[k];
    const int x = xCell(k), y = yCell(k);
    const bool isLit =
        gift.typeGiftDaily == Item_Drop::GIFT_DAILY_CURRENT || (type == TYPE_BOX_CHOICE && k == idSelect);
    paintImgButton(g, x, y, 42, 42, isLit ? 2 : 1);
    // A gift without an icon leaves just the empty frame, with no number and no name.
    if (gift.IdIcon < 0) return;
    gift.paintXY(g, x + 26, y + 15);
    // A gift already received shows the check mark in place of its amount.
    if (gift.typeGiftDaily == Item_Drop::GIFT_DAILY_GOT)
        paintFrame(g, fraAutoMpHp, 4, x + 14, y + 15, 0, anchorCentre);
    else
        mFont::sans_7b_white->drawString(g, std::to_string(gift.num), x + 10, y + 11, mFont::CENTER);
    g.setColor(isLit ? 0x1FDB46 : 0x7C573C);
    g.fillRoundRect(x + 2, y + 31, 38, 10, 4, 4);
    paintName(g, gift.name, x, y, isLit);
}

// A name that is wider than its cell is cut off at the edge; in a lit cell it runs back and forth.
void MsgGiftLogin::paintName(mGraphics& g, const std::string& name, int x, int y, bool isLit) {
    constexpr int wText = 40, halfPause = 8;  // so many steps the name waits before it turns, and as many after
    const auto& font = mFont::sans_7_white;
    const int over = font->getWidth(name) - wText;
    // A name that fits is centred and leaves the clip untouched.
    if (over <= 0) return font->drawString(g, name, x + 21, y + 30, mFont::CENTER);
    const int steps = over + 2 * halfPause;
    // The distance from the middle of a cycle falls and rises again, and the clamp cuts off both
    // ends to make the pauses. With over = 20, steps is 36 and a cycle has 72 steps of two ticks:
    // the shift falls from 20 to 0 between steps 8 and 28, rests until 44, and is back at 20 at
    // step 64.
    const int shift = isLit ? std::clamp(std::abs(C::gameTick / 2 % (2 * steps) - steps) - halfPause, 0, over) : 0;
    clipCells(g, x + 1, wText);
    font->drawString(g, name, x + 1 - shift, y + 30, mFont::LEFT);
    clipCells(g, xDia, wDia);
}
