/*
 * Shows lists that the server sends, such as rankings of players or clans, and the list of
 * fighters that the player puts in order. Rankings are read page by page: a page command only
 * sends a request, and `create` receives the number of the page shown. For fighters, each `rank`
 * is a position counted from 0; moves swap ranks locally, and only CMD_SEND reports the result.
 * The kind of list decides the buttons, the menus and the look of a row.
 */
#include "social/PlayerListServer.h"

#include <algorithm>

#include "items/Potion.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/InfoMemList.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/LoadImageStatic.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/ClanBanner.h"
#include "world/MainObject.h"

using C = GameCanvas;
using social::when;

namespace {

// Indices not handled in `commandPointer` go to PaintListScreen, so new values must not take one
// that it uses.
enum { CMD_NEXT = 12, CMD_PREVIOUS, CMD_ARRANGE = 15, CMD_MOVE, CMD_SEND };

}  // namespace

void PlayerListServer::create(int8_t kind, const Ref<mVector<InfoMemList>>& vec, const std::string& name,
                              int8_t pageShown) {
    constexpr int mostWidth = 200, mostHeight = 180;
    PaintListScreen::create(kind, vec, name, mostWidth, mostHeight);
    page = pageShown;
    cmdNext = make<iCommand>(T::nextpage, CMD_NEXT, self(this));
    cmdPre = make<iCommand>(T::prepage, CMD_PREVIOUS, self(this));
    cmdPosFightClan = make<iCommand>(T::sapxep, CMD_ARRANGE, self(this));
    cmdSendListMem = make<iCommand>(T::xong, CMD_SEND, self(this));
    if (C::isTouch) cmdClose->setPos(xSub + wSub - 14, ySub - 10, MainTab::fraCloseTab, "");
    // With 10 pixels free below the window and hCommand 20, the offset is the smaller of 32 and
    // 18, so 18.
    if (!isListOfFighters()) {
        // The buttons stand below the window, or higher when the screen has no room there.
        placeButtons(std::min(C::hCommand + 12, MotherCanvas::h - ySub - hSub + 8));
        return;
    }
    left = setPosCMD(cmdSendListMem, POS_LEFT);
    // On touch devices a tap on a row opens the menu of positions, so the arranging button is not
    // placed.
    if (!C::isTouch) {
        center = setPosCMD(cmdPosFightClan, POS_CENTER);
        setPosCMD(cmdClose, POS_RIGHT);
    }
    // The arrow keys go through `vecMenu` in this order, which is that of the buttons from left to right.
    vecMenu = commandList({cmdSendListMem, center, when(!C::isTouch, cmdClose)});
    idCommand = C::isTouch ? 0 : 1;  // on a keypad device the middle button is chosen first
    // The highlight must agree with `idCommand`: index 1 in `vecMenu` is this button.
    cmdPosFightClan->isSelect = !C::isTouch;
}

// The range check counts every value between the two ends as a clan ranking, so a new kind placed
// between them is paged and painted as one too.
bool PlayerListServer::typeClan(int8_t type) {
    return type == CLAN_LIST || (type >= TOP_CLAN_LEVEL_PLAYER && type <= TOP_CLAN_THANH_TICH);
}

// Decides whether the menu offers the next and previous page.
bool PlayerListServer::isPaged() const {
    return typeClan(type) || type == PLAYER_LIST_LV || type == PLAYER_LIST_PVP || type == LIST_MEM_TOP_PHAO ||
           type == LIST_MEM_FIGHT_SUPER_BOSS;
}

// -- Commands --------------------------------------------------------------------------------------------------------

void PlayerListServer::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_NEXT:
            // No higher number can be sent.
            if (page == INT8_MAX) return C::Start_Normal_Only_CmdClose_DiaLog(T::dialogLastPage);
            // `page` itself stays unchanged here, so the title keeps naming the page that is still
            // on screen.
            return GlobalService::gI()->ListFromServer(ID_GET_PAGE, type, int8_t(page + 1));
        case CMD_PREVIOUS:
            // Pages count from 0, so there is nothing before page 0.
            if (page <= 0) return C::Start_Normal_Only_CmdClose_DiaLog(T::dialogFirstPage);
            return GlobalService::gI()->ListFromServer(ID_GET_PAGE, type, int8_t(page - 1));
        case CMD_ARRANGE:
            // The result is not needed: `getMenuSetPos` checks `memCur` itself.
            findSelected();
            return getMenuSetPos();
        case CMD_MOVE:
            return moveFighterTo(subIndex);
        case CMD_SEND:
            // Sorting reorders `vecPlayer` itself, so it has to come before the list is sent.
            CRes::quickSortMemList(vecPlayer);  // by position
            GlobalService::gI()->Clan_Fight_List_Mem(GlobalService::CLAN_FIGHT_LIST_MEM_CLAN, vecPlayer);
            // Closes the window in the same way as its close button.
            return cmdClose->perform();
        default:
            return PaintListScreen::commandPointer(index, subIndex);
    }
}

// Moves the chosen fighter to a position. The fighter who stood there takes the old position of the chosen one.
void PlayerListServer::moveFighterTo(int position) {
    if (!memCur) return;
    // With A at 0 and B at 2, moving A to 2 first gives B the 0, then A the 2. If A's rank were
    // set before this loop, B would be given 2 as well and both would share a place. Moving a
    // fighter to his own place changes nothing.
    for (int i = 0; i < numRow(); i++)
        if (const auto& other = vecPlayer->elementAt(i); other->rank == position) other->rank = memCur->rank;
    memCur->rank = position;
}

void PlayerListServer::getMenuSetPos() {
    if (!memCur) return;
    const auto positions = commandList({});
    // The label counts from 1 and the command's subIndex from 0, so the entry for position 3
    // brings 2 to `moveFighterTo`.
    for (int i = 0; i < numRow(); i++)
        positions->addElement(make<iCommand>(T::viTri + std::to_string(i + 1), CMD_MOVE, i, self(this)));
    social::startMenu(T::sapxep, positions);
}

void PlayerListServer::doMenuTouchPlayer() {
    // Called before the kind of list is checked, because it also sets `memCur`. The hero's own row
    // gives false here, yet he can still be moved among the fighters.
    const bool isOther = findSelectedUnlessMe();
    if (isListOfFighters()) return getMenuSetPos();
    // Elsewhere the menu opens only for another player whose `typeOnline` is 1.
    if (isOther && !memCur->isMe && memCur->typeOnline == 1)  // isMe goes by the name
        social::startMenu(memCur->name, commandList({cmdInfoPlayer}));
}

void PlayerListServer::doMenu() {
    // `findSelected` stands first so that `memCur` is updated on touch devices too. When the flag
    // is false, `memCur` may be null and the title does not read it.
    const bool isAboutRow = findSelected() && !C::isTouch;
    social::startMenu(isAboutRow ? memCur->name : T::menu,
                      commandList({when(isAboutRow, cmdInfoPlayer), when(isPaged(), cmdNext), when(isPaged(), cmdPre),
                                   when(isListOfFighters(), cmdPosFightClan)}));
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void PlayerListServer::paintBg(mGraphics& g) {
    const int middle = xSub + wSub / 2;
    paintBG_AChi(g, xSub, ySub - 20, wSub, hSub + 20, TYPE_TOP);
    mFont::sans_7b_brown->drawString(g, nameList, middle, ySub + C::hCommand / 2 + 3, mFont::CENTER);
    // Fighters come as one list, so no page number is painted.
    if (isListOfFighters()) return;
    mFont::sans_7b_black->drawString(g, T::page + std::to_string(page + 1), middle, ySub + hSub - C::hCommand / 2 - 20,
                                     mFont::CENTER);
}

// The two frames surround the boxes that `paintInfo` draws: each starts one pixel to the left,
// around widths of 28 and wSub - 92. A change to one must be made in the other.
void PlayerListServer::paintSelect(mGraphics& g, int xbegin, int ybegin, int wFocus) {
    const int y = ybegin + hItem * idSelect;
    g.setColor(0xB62222);
    g.drawRect(xbegin - 1, y, 29, 30);
    g.drawRect(xbegin + 31, y, wSub - 91, 30);
}

void PlayerListServer::paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int x, int y, int i, int wsub) {
    if (!mem) return;
    // The darker fill covers all but one pixel on each side of the first, which leaves a border: a
    // box 28 wide has an inner part of 26.
    const auto paintBox = [&](int xBox, int w) {
        g.setColor(0xB4956A);
        g.fillRect(xBox, y - 1, w, 29);
        g.setColor(0x8F7C5C);
        g.fillRect(xBox + 1, y, w - 2, 27);
    };
    // `yName` shifts only the name; the line below it is placed from the row's own `y`.
    const auto paintTexts = [&](int xName, int xInfo, int yName, int align) {
        if (mem->isMe)
            FontBorderColor(g, mem->name, xName + 1, yName, align, COLOR_WHITE, COLOR_BLACK);
        else
            mFont::sans_7b_black->drawString(g, mem->name, xName, yName, align);
        mFont::sans_7_black->drawString(g, mem->info, xInfo, y + C::hText, align);
    };
    paintBox(x, 28);
    paintBox(x + 32, wSub - 92);
    paintIconTop(g, mem, x, y);
    if (typeClan(type)) {
        // Here idmap is the number of the clan's flag.
        if (const auto icon = Potion::getIconClan(mem->idmap))
            ClanBanner::paint(g, *icon, x + 42, y + 8, framepaint, lastTick);
        // The text keeps its place when no flag is found. The name starts to the right of the flag
        // and the info line under it.
        paintTexts(x + 52, x + 34, y + 2, mFont::LEFT);
    } else if (isListOfFighters()) {
        // No face or flag is painted for fighters, so both lines are centred on the same point.
        paintTexts(x + 82, x + 82, y, mFont::CENTER);
    } else {
        MainObject::paintHeadListWhere(g, mem->head, mem->hair, mem->hat, x + 42, y + hItem / 2 + 32, 0);
        paintFrame(g, fraStatusOnline, mem->typeOnline, x + 65, y + 6, 0, anchorCentre);
        paintTexts(x + 70, x + 63, y, mFont::LEFT);
    }
}

// Paints somebody's place in the list. In a ranking, the places 1, 2 and 3 have a badge each, and the places 4 to 10
// share one. All other places are painted as numbers.
void PlayerListServer::paintIconTop(mGraphics& g, const Ref<InfoMemList>& mem, int x, int y) {
    constexpr int placesWithBadge = 10, lastBadge = 3;
    // Ranks count from 0, so rank 10 is painted as 11. Fighters get numbers from the first place
    // on, as their rank is a position and no award.
    if (isListOfFighters() || mem->rank >= placesWithBadge)
        return mFont::sans_7b_white->drawString(g, std::to_string(mem->rank + 1), x + 14, y + 8, mFont::CENTER);
    // Loaded when the first badge is needed and kept for later rows.
    if (!fraIconTop) fraIconTop = LoadImageStatic::loadFraImage("/interface/icontop.png", 24, 24);
    // Ranks 0, 1 and 2 pick their own frame, and rank 6 is cut down to frame 3, as are all from 3
    // to 9.
    paintFrame(g, fraIconTop, std::min(mem->rank, lastBadge), x + 14, y + 14, 0, anchorCentre);
}
