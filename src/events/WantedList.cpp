/*
 * Shows warrants in pages of ten, under three tabs. All rows of the open tab are in vecPlayer;
 * page and listSize pick out the part on show, and rowOfPage() turns a row of the page into an
 * index of the whole list. Turning a page therefore needs no request, whereas a tab only sends
 * one, and the open tab is set by the kind given to create(). Where the tabs have a column of
 * their own, xSub belongs to the list after its shift to the right, and the code for the frame and
 * the menu buttons takes half the column off again.
 */
#include "events/WantedList.h"

#include <algorithm>

#include "events/EventKit.h"
#include "game/GameMidlet.h"
#include "game/Interface_Game.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/ChatTabScreen.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/Menu.h"
#include "ui/PaintListScreen.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

using namespace events;
using C = GameCanvas;

namespace {

// commandPointer() hands any other index to PaintListScreen, so a new number here must not be one
// that the base class handles.
enum {
    CMD_NEXT_PAGE = 12,
    CMD_PREVIOUS_PAGE = 13,
    CMD_LIST_ALL = 14,
    CMD_LIST_ISSUED = 15,
    CMD_SHOW_ACCEPTED = 16,
    CMD_SHOW_POSTER = 20
};
constexpr int perPage = 10;

// Paints the mark that tells whether a player is online. The mark is borrowed from those that count a duel's rounds.
void paintOnline(mGraphics& g, bool isOnline, int x, int y) {
    // The marks are 7 by 7 and stacked in one picture: online is cut out at 7 from its top,
    // offline at 14.
    constexpr int side = 7;
    if (Interface_Game::mImgPvPNew.empty()) Interface_Game::loadImgPvPNew();
    g.drawRegion(Interface_Game::mImgPvPNew[Interface_Game::WIN_MARKS], 0, isOnline ? side : 2 * side, side, side, 0, x,
                 y, 0);
}

}  // namespace

void WantedList::create(int8_t kind, const Ref<mVector<InfoMemList>>& rows) {
    const bool isIssuedByMe = kind == TYPE_VIEW_LIST_PHAT_LENH;
    PaintListScreen::create(kind, rows,
                            kind == TYPE_SEND_REFESH ? T::nameWantedList
                            : isIssuedByMe           ? T::nameWantedListDaPhat
                                                     : "",
                            190, 180);
    hItem = 42;
    textrong = T::danhSachTrong;
    SetListSize();
    // These indexes follow the order of the buttons in vecCmd below: all, issued, accepted. Change
    // both together.
    idDsCmdSelected = isIssuedByMe ? 1 : kind == TYPE_VIEW_LIST_DA_NHAN ? 2 : 0;
    cmdNext = make<iCommand>(T::nextpage, CMD_NEXT_PAGE, self(this));
    cmdPre = make<iCommand>(T::prepage, CMD_PREVIOUS_PAGE, self(this));
    cmdDs = make<iCommand>(T::danhsach, CMD_LIST_ALL, self(this));
    cmdPhat = make<iCommand>(T::daPhat, CMD_LIST_ISSUED, self(this));
    cmdNhan = make<iCommand>(T::daNhan, CMD_SHOW_ACCEPTED, self(this));
    cmdInfoPlayer->indexMenu = CMD_SHOW_POSTER;
    vecCmd = commandList({cmdDs, cmdPhat, cmdNhan});
    // Elsewhere wDsCmd stays 0, which makes each shift by half the column vanish and moves the
    // tabs into doMenu().
    if (GameMidlet::DEVICE != GameMidlet::JAVA) {
        wDsCmd = 100;
        setPosDsCmd(xSub + 8, ySub + 28);
        setDsCmdSelected();
        // Half the column's width makes room at the left: with xSub 100, the tabs are placed from
        // 108 and the list moves to 150.
        xSub += wDsCmd / 2;
    }
    if (C::isTouch) placeCross(cmdClose, xSub + wSub - 14, ySub - 10);
    // The frame begins half a column left of the list, and the menu buttons are laid out from
    // there. xSub is put back at once, since the rows and the title are painted from it.
    xSub -= wDsCmd / 2;
    setPosVecMenu(vecMenu);
    xSub += wDsCmd / 2;
}

// Makes the same temporary shift as create(), for calls that lay out the buttons later. xSub must
// leave here unchanged, or the list would creep sideways with each call.
void WantedList::setPosCmdNew(int yplus, const Ref<mVector<iCommand>>& commands) {
    xSub -= wDsCmd / 2;
    PaintListScreen::setPosCmdNew(yplus, commands);
    xSub += wDsCmd / 2;
}

void WantedList::setPosDsCmd(int x, int y) {
    for (int i = 0; i < vecCmd->size(); i++)
        vecCmd->elementAt(i)->setPos(x, y + 30 * i, piece(imgKhung, 0), vecCmd->elementAt(i)->caption, 2);
}

void WantedList::setDsCmdSelected() {
    // The open tab gets frame 1 and isDisplay true, the others 0 and false.
    for (int i = 0; i < vecCmd->size(); i++)
        vecCmd->elementAt(i)->frameCmd = vecCmd->elementAt(i)->isDisplay = i == idDsCmdSelected;
}

// With 23 rows there are (23 + 9) / 10 = 3 pages, and page 2, the last, has 23 - 20 = 3 rows. An
// empty list still counts as one page, so the footer reads 1/1. To be called whenever page or
// vecPlayer changes.
void WantedList::SetListSize() {
    listSize = std::clamp(vecPlayer->size() - page * perPage, 0, perPage);
    countPage = std::max((vecPlayer->size() + perPage - 1) / perPage, 1);
}

const Ref<InfoMemList>& WantedList::rowOfPage(int i) const {
    // Row 3 of page 2 is element 23. A negative row must stay negative: on page 1, -1 would
    // otherwise give element 9, a row of the page before.
    return vecPlayer->elementAt(i < 0 ? -1 : page * perPage + i);
}

void WantedList::setCamera() {
    PaintListScreen::setCamera();
    // Puts the lower edge of the selected row in the middle of the view: for row 4 and a view of
    // 120, 42 * 5 - 60 = 150.
    list->setToX(hItem * (idSelect + 1) - hContent / 2);
}

void WantedList::turnPage(int by) {
    // At either end a dialog says so, and the page and the selection stay as they are.
    if (page + by < 0 || page + by >= countPage)
        return C::Start_Normal_Only_CmdClose_DiaLog(by > 0 ? T::dialogLastPage : T::dialogFirstPage);
    page += by;
    idSelect = 0;
    // Must come before updateInfo(), so that numRow() already gives the size of the new page; the
    // last one may be shorter.
    SetListSize();
    updateInfo();
}

void WantedList::commandPointer(int index, int subIndex) {
    auto& service = *GlobalService::gI();
    switch (index) {
        case CMD_NEXT_PAGE:
            return turnPage(1);
        case CMD_PREVIOUS_PAGE:
            return turnPage(-1);
        case CMD_LIST_ALL:
            return service.Send_Wanted_Poster(TYPE_SEND_REFESH, -1);
        case CMD_LIST_ISSUED:
            return service.Send_Wanted_Poster(TYPE_VIEW_LIST_PHAT_LENH, -1);
        case CMD_SHOW_ACCEPTED:
            return service.Send_Wanted_Poster_Action(TYPE_VIEW_LIST_DA_NHAN, -1, ACTION_VIEW);
        case CMD_SHOW_POSTER:
            // memCur is the row for which a menu was last opened. The tab of the accepted warrant
            // sends nothing from here.
            if (!memCur || (type != TYPE_SEND_REFESH && type != TYPE_VIEW_LIST_PHAT_LENH)) return;
            // The kind differs by tab because WantedPoster chooses its button by it: a warrant on
            // the board can be accepted, one of the player's own cancelled or deleted.
            return service.Send_Wanted_Poster_Action(
                type == TYPE_SEND_REFESH ? TYPE_VIEW_INFO : TYPE_VIEW_INFO_PHAT_LENH, int16_t(memCur->id), ACTION_VIEW);
        default:
            return PaintListScreen::commandPointer(index, subIndex);
    }
}

void WantedList::doMenuTouchPlayer() {
    memCur = rowOfPage(idSelect);
    if (memCur) C::menu->startAt(commandList({cmdInfoPlayer}), Menu::CENTRED, memCur->charShow->name);
}

// With the column of tabs, the menu only turns pages. Without it, the menu also has the selected
// warrant and the two tabs that are not open: on the issued tab these are all and accepted.
void WantedList::doMenu() {
    const bool hasTabs = wDsCmd > 0;
    const auto entries = commandList({});
    memCur = rowOfPage(idSelect);
    if (memCur && !hasTabs) entries->addElement(cmdInfoPlayer);
    entries->addElement(cmdNext);
    entries->addElement(cmdPre);
    for (int i = 0; i < vecCmd->size() && !hasTabs; i++)
        if (i != idDsCmdSelected) entries->addElement(vecCmd->elementAt(i));
    C::menu->startAt(entries, Menu::CENTRED, memCur ? memCur->charShow->name : T::menu);
}

void WantedList::updatePointer() {
    PaintListScreen::updatePointer();
    // The open tab takes no taps, so its list is not requested again.
    for (int i = 0; i < vecCmd->size() && wDsCmd > 0; i++)
        if (i != idDsCmdSelected) vecCmd->elementAt(i)->updatePointer();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void WantedList::paint(mGraphics& g) {
    paintScreenBelow(*this, g);
    if (C::currentScreen == C::chatTabScr) return;
    paintBg(g);
    const int top = ySub + C::hCommand;
    g.setClip(xSub, top + miniItem, wSub, hContent - miniItem);
    g.translate(0, -list->cmx);
    if (listSize == 0)
        mFont::sans_7_black->drawString(g, textrong, xSub + wSub / 2, ySub + (hSub - 20) / 2, mFont::CENTER);
    else if (idSelect >= 0)
        paintSelect(g, xSub + 30, top + 9, wSub - 60);
    // The test allows two rows above the view: with rows of 42, one that starts at -80 is still
    // painted, one at -84 is not.
    for (int i = 0; i < listSize; i++)
        if (const int below = i * hItem - list->cmx; below > -2 * hItem && below < hContent)
            guarded("paint warrant",
                    [&] { paintInfo(g, rowOfPage(i), xSub + 30, top + 10 + i * hItem, i, wSub - 60); });
    C::resetTrans(g);
    paintButtons(g, vecMenu);
    if (wDsCmd > 0) paintButtons(g, vecCmd);
    if (right) right->paint(g, right->xCmd, right->yCmd);
}

void WantedList::paintBg(mGraphics& g) {
    // Takes back the shift from create(), so that the frame holds both the column and the list.
    if (wDsCmd > 0)
        paintBg_WantedList(g, xSub - wDsCmd / 2, ySub - 20, wSub, hSub + 20, TYPE_TOP, wDsCmd);
    else
        paintWindow(g, xSub, ySub - 20, wSub, hSub + 20, TYPE_TOP);
    const int centre = xSub + wSub / 2;
    mFont::sans_7b_brown->drawString(g, nameList, centre, ySub + C::hCommand / 2 + 3, mFont::CENTER);
    mFont::sans_7b_black->drawString(g, T::page + std::to_string(page + 1) + "/" + std::to_string(countPage), centre,
                                     ySub + hSub - C::hCommand / 2 - 20, mFont::CENTER);
}

void WantedList::paintSelect(mGraphics& g, int xbegin, int ybegin, int wFocus) {
    g.setColor(0xB62222);
    g.drawRect(xbegin, ybegin + hItem * idSelect, wFocus, hItem - 2);
}

void WantedList::paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int x, int y, int, int w) {
    const auto& target = *mem->charShow;
    const auto& font = mFont::sans_7_black;
    const int yLast = y + 2 * C::hText - 5;
    paintBgMemListPhatLenh(g, x + 1, y, w - 1, 39);
    mFont::sans_7b_black->drawString(g, target.name, x + 42, y + 1, mFont::LEFT);
    paintFrame(g, fraMoney, 0, x + 41, yLast - 1, 0, 0);
    font->drawString(g, getDotNumber(target.wanted), x + 54, yLast, mFont::LEFT);
    // The middle line depends on the tab: who accepted a warrant of the player's own, or who
    // issued one on the board. The accepted warrant has no such line.
    if (type == TYPE_VIEW_LIST_PHAT_LENH) {
        font->drawString(g, T::nhanQuest + ": " + mem->namePlayerNhan, x + 42, y + C::hText - 2, mFont::LEFT);
        if (mem->isWantedSuccess == 1) g.drawImage(imgComplete, x + w / 2 - 7, y + 1, 0);
    } else if (type == TYPE_SEND_REFESH) {
        font->drawString(g, T::wantedBy + ": " + mem->name, x + 42, y + C::hText - 2, mFont::LEFT);
        paintOnline(g, mem->typeOnline != 0, x + w - 11, yLast + 2);
    }
    MainObject::paintHeadEveryWhere(g, target.head, target.hair, target.hat, x + 21, y + hItem / 2 + 31, 0);
    g.drawRegion(Interface_Game::imgIconMPHP, 0, 22, 10, 11, 0, x + 11, yLast + 2, 0);
    font->drawString(g, std::to_string(target.Lv), x + 24, yLast, mFont::LEFT);
}
