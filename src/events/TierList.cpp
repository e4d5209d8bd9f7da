/*
 * Lays out, scrolls and paints a list of reward tiers, and leaves the wording and the requests to
 * derived classes. layOut() fixes the measures of a row and gives each row a button whose command
 * depends on the state of the tier; commandPointer() turns that command into view() or claim().
 * The buttons keep the positions they have in the unscrolled list, so both painting and taps have
 * to allow for list->cmx. setCamera() makes the list from the measures as they stand, so a change
 * to them needs another call.
 */
#include "events/TierList.h"

#include <algorithm>

#include "events/EventKit.h"
#include "events/QuaNapThe.h"
#include "game/Interface_Game.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "social/InfoMemList.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/Menu.h"
#include "ui/PaintListScreen.h"
#include "ui/Scroll.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

using namespace events;
using C = GameCanvas;

namespace {

// CMD_CLAIM_AGAIN: the button of a tier that has been claimed. It still sends the request, and the server refuses.
enum { CMD_VIEW = 7, CMD_CLAIM = 8, CMD_CLAIM_AGAIN = 9 };

}  // namespace

// The measures come before the buttons, because yButton() works from hBegin, hItem and hHead. With
// a head of 20, a row is 62 high, its box 57, and its button lies 37 below the top of the row.
void TierList::layOut(const Ref<mVector<InfoMemList>>& rows, const std::string& title, int top, int head) {
    PaintListScreen::create(0, rows, title, 200, 180);
    if (!C::isTouch) {
        wSub = std::min(wSub, 160);
        // The width has just changed, so the window must be centred again.
        xSub = MotherCanvas::hw - wSub / 2;
    }
    hHead = head;
    hItem = hHead + 42;
    hBegin = top;
    hContent = hSub - top - 10;
    // On a touch screen the cross closes the window and the rows have their own buttons, so the
    // menu bar stays empty.
    vecMenu = C::isTouch ? commandList({}) : commandList({cmdMenu, cmdClose});
    if (C::isTouch) placeCross(cmdClose, xSub + wSub - 16, ySub + 24);
    setPosVecMenu(vecMenu);
    cmdInfoPlayer->indexMenu = CMD_VIEW;
    // A negative subIndex tells commandPointer() to keep the selected row; the buttons of the rows
    // pass their own index instead.
    cmdInfoPlayer->subIndex = -1;

    vecCmd = commandList({});
    for (int i = 0; i < rows->size(); i++) {
        const int status = rows->elementAt(i)->quaNapThe->statusNhan;
        const auto cmd = make<iCommand>("", status == TYPE_LIST ? CMD_VIEW : CMD_CLAIM, i, self(this));
        cmd->setPos(xSub + wSub - 50, yButton(i), fraCmdNhanNapThe, status == TYPE_LIST ? T::view : T::nhanQuest);
        vecCmd->addElement(cmd);
        wCmdNhan = cmd->wimgCmd;
        // A status other than TYPE_LIST and TYPE_NHAN counts as claimed, and its CMD_CLAIM from
        // above is replaced.
        if (status == TYPE_NHAN)
            cmd->setTypeRed();
        else if (status != TYPE_LIST)
            setCmdDaNhanIndex(int8_t(i));
    }
    scroll = make<Scroll>();
    scroll->setInfo(xSub + wSub + miniItem - 20, ySub + hBegin - 1, hContent - miniItem, 0x866C4E);
}

// Changes only the caption, the colour and the command. The subIndex stays, so a press still finds
// its row. Does nothing if the row has no button.
void TierList::setCmdDaNhanIndex(int8_t id) {
    const auto& cmd = vecCmd->elementAt(id);
    if (!cmd) return;
    cmd->caption = T::daNhan;
    cmd->indexMenu = CMD_CLAIM_AGAIN;
    cmd->setTypeGreen();
}

void TierList::setCamera() {
    list = make<ListNew>(xSub + 20, ySub + hBegin, wSub - 40, hContent, 0, 0, numRow() * hItem - hContent + 2, true);
    // Puts the lower edge of the selected row in the middle of the view: for row 2, rows of 62 and
    // a view of 120, 62 * 3 - 60 = 126.
    list->setToX(hItem * (idSelect + 1) - hContent / 2);
}

void TierList::commandPointer(int index, int subIndex) {
    if (index != CMD_VIEW && index != CMD_CLAIM && index != CMD_CLAIM_AGAIN)
        return PaintListScreen::commandPointer(index, subIndex);
    if (subIndex >= 0) idSelect = subIndex;
    if (const auto row = vecPlayer->elementAt(idSelect)) {
        if (index == CMD_VIEW)
            view(row);
        else
            claim(*row);
    }
}

void TierList::doMenuTouchPlayer() {
    memCur = vecPlayer->elementAt(idSelect);
    if (memCur) C::menu->startAt(commandList({cmdInfoPlayer}), Menu::CENTRED, T::info);
}

void TierList::doMenu() {
    memCur = vecPlayer->elementAt(idSelect);
    if (!memCur) return;
    // The entry copies the row's button, so the menu offers the same as the button would: view,
    // claim or claimed. This is how handsets with keys reach it, as paintInfo() draws the button
    // on touch screens only.
    const auto& cmd = vecCmd->elementAt(idSelect);
    C::menu->startAt(commandList({make<iCommand>(cmd->caption, cmd->indexMenu, cmd->subIndex, self(this))}),
                     Menu::CENTRED, T::menu);
}

void TierList::update() {
    PaintListScreen::update();
    for (int i = 0; i < numRow(); i++) vecPlayer->elementAt(i)->quaNapThe->update();
    scroll->setYScrool(list->cmx, list->cmxLim);
}

void TierList::updatePointer() {
    list->update_Pos_UP_DOWN();
    AvMain::updatePointer();
    passTapToButtons(vecMenu);
    // Buttons that are scrolled out of the list take no taps.
    if (C::isPointerSelect && !C::isPoint(xSub, ySub + hBegin, wSub, hContent)) return;
    for (int i = 0; i < vecCmd->size(); i++) {
        const auto cmd = vecCmd->elementAt(i);
        // The list is painted shifted up by cmx, so the button is tested where it is seen.
        cmd->updatePointerNapThe(cmd->xCmd, cmd->yCmd - list->cmx);
    }
    if (!C::isPointerSelect) return;
    C::isPointerSelect = false;
    // A tap 100 below the top of the list, with 62 scrolled away and rows of 62, gives 162 / 62 =
    // row 2.
    const int row = (C::py + list->cmx - ySub - hBegin) / hItem;
    if (row < 0 || row >= numRow()) return;
    // The first tap on a row selects it and the second opens its menu, so the comparison must come
    // before idSelect changes.
    if (row == idSelect) doMenuTouchPlayer();
    idSelect = row;
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void TierList::paint(mGraphics& g) {
    paintScreenBelow(*this, g);
    if (C::currentScreen == C::chatTabScr) return;
    paintBg(g);
    setClip(g);
    const int top = ySub + hBegin;
    if (idSelect >= 0 && idSelect < numRow()) paintSelect(g, xSub + 19, top - 1, wSub - 39);
    // Rows out of view are skipped. With rows of 62 and cmx 130, row 1 starts at -68 and is left
    // out, while row 2 starts at -6 and is painted.
    for (int i = 0; i < numRow(); i++)
        if (const int fromTop = i * hItem - list->cmx; fromTop > -hItem && fromTop < hContent + hItem)
            paintInfo(g, vecPlayer->elementAt(i), xSub + 20, top + i * hItem, i, wSub - 40);
    C::resetTrans(g);
    if (list->cmxLim > 0) scroll->paint(g);
    paintButtons(g, vecMenu);
    if (right) right->paint(g, right->xCmd, right->yCmd);
}

void TierList::paintBg(mGraphics& g) {
    paintPaper(g, xSub, ySub, wSub, hSub, wSub, PAPER_NORMAL);
    C::resetTrans(g);
    paintTitleBand(g, nameList, xSub + 20, ySub + 16, wSub - 40, LOR_NEN_TIEU_DE);
    paintTotal(g);
}

void TierList::paintTotal(mGraphics& g) { paintAmount(g, Interface_Game::ConvertNumToStr(rubyDaNap), ySub + 37, 1); }

void TierList::paintAmount(mGraphics& g, const std::string& amount, int y, int dyAmount) {
    FontBorderColor(g, currency() + " :", xSub + wSub / 2 - 2, y, mFont::RIGHT, COLOR_GREEN, COLOR_BLACK);
    mFont::sans_7b_black->drawString(g, amount, xSub + wSub / 2 + 2, y + dyAmount, mFont::LEFT);
}

void TierList::paintSelect(mGraphics& g, int xbegin, int ybegin, int wFocus) {
    g.setColor(0xB62222);
    g.drawRect(xbegin, ybegin + hItem * idSelect, wFocus, hBox() + 1);
}

void TierList::paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int x, int y, int i, int w) {
    auto& tier = *mem->quaNapThe;
    g.fill(0xD8BA89, x, y, w, hBox());
    g.fill(0xAF9169, x + 2, y + 2, w - 4, hHead);
    paintProgress(g, tier, y + 2);
    // A narrow row has room for the amount only.
    auto line = requirement(tier);
    // "Spend 500 rubies" becomes "500 rubies". Without a digit the search gives npos, which min()
    // turns into the length, so nothing is left of the line.
    if (mFont::sans_7b_yellow->getWidth(line) > w)
        line.erase(0, std::min(line.find_first_of("0123456789"), line.size()));
    Font3dColor(g, line, x + w / 2, y + hHead - 9, mFont::CENTER, COLOR_YELLOW);
    if (C::isTouch) vecCmd->elementAt(i)->paintCmd1Frame(g, 0, 0);

    // Centres the strip in what the button leaves free: a row of 160 and a button of 40 leave 160
    // - 93 - 45 = 22, so the strip starts 11 in. If there is too little room, it starts at the
    // row's left edge.
    const int room = w - wPaintQua - (C::isTouch ? wCmdNhan + 5 : 0);
    const int xStrip = x + std::max(room, 0) / 2, yStrip = y + hHead + 5;
    const int fromTop = yStrip - list->cmx - ySub - hBegin;
    // The gifts run only in the selected row, and only while the whole height of the strip is in
    // view. The clip set below replaces that of the list, so a strip that is partly scrolled out
    // would be painted over the frame.
    tier.isRun = i == idSelect && fromTop > 0 && fromTop + QuaNapThe::sizeItem < hContent - miniItem;
    if (tier.isRun) g.setClip(xStrip, y, wPaintQua + 1, hItem);
    tier.paint(g, xStrip, yStrip);
    // The next rows need the clip of the list again.
    if (tier.isRun) setClip(g);
}
