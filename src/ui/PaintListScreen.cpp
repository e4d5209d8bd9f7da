/*
 * Shows a window with a scrolling list of players over the screen it was opened from, which goes
 * on being updated and painted. create() builds the window and its commands, and Show() then calls
 * updateInfo() to fit the scroll range and the selection to the rows. Keys move through the rows
 * and the bottom buttons, while a tap selects a row and opens its menu. Choices come back through
 * commandPointer(), where the actions on a player use memCur.
 */
#include "ui/PaintListScreen.h"

#include <algorithm>

#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/ChatTabScreen.h"
#include "social/InfoMemList.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

using C = GameCanvas;

namespace {

// By how many pixels the first row is below the top of the list.
constexpr int aboveRows = 10;

// commandPointer() receives these numbers. The first four handled there concern the list or the
// row menu, the rest need a chosen player.
enum {
    CMD_LIST_MENU = 0,
    CMD_ROW_MENU_UNUSED = 1,  // does the same as CMD_ROW_MENU
    CMD_CLOSE = 2,
    CMD_INFO = 4,
    CMD_CHAT = 5,
    CMD_BEFRIEND = 6,
    CMD_VISIT = -1,
    CMD_ROW_MENU = 100
};

}  // namespace

void PaintListScreen::create(int8_t kind, const Ref<mVector<InfoMemList>>& vec, const std::string& name, int maxWSub,
                             int H) {
    SubScreen::create(kind);
    textrong = T::textrong;
    vecPlayer = vec;
    nameList = name;
    hItem = 34;
    wSub = std::min(maxWSub, MotherCanvas::w - 30);
    hSub = std::min(H, MotherCanvas::h - C::hCommand);
    xSub = MotherCanvas::hw - wSub / 2;
    // Below the window the rolled end of the paper needs room.
    ySub = std::min(MotherCanvas::hh - hSub / 2, MotherCanvas::h - hSub - 16);
    // What is left for the rows between the title and the bottom buttons. It serves as clip
    // height, tap area and scroll window, so these stay in agreement.
    hContent = hSub - C::hCommand - iCommand::hButtonCmdNor - 10;
    // An empty list for the time until updateInfo() makes the real one, because update() and
    // paint() use list without a null test.
    list = make<ListNew>();

    const auto command = [&](const std::string& caption, int index) {
        return make<iCommand>(caption, index, 0, self(this));
    };
    cmdMenu = command(T::cmdChucNang, CMD_LIST_MENU);
    cmdClose = command(T::close, CMD_CLOSE);
    cmdInfoPlayer = command(T::info, CMD_INFO);
    cmdChat = command(T::chat, CMD_CHAT);
    cmdAddFriend = command(T::addFriend, CMD_BEFRIEND);
    cmdMove = command(T::dichchuyen, CMD_VISIT);
    cmdMenuTouchPlayer = command(T::menu, CMD_ROW_MENU);
    vecMenu = make<mVector<iCommand>>();
    vecMenu->addElement(cmdMenu);
    // With touch the close command is a cross in the corner, kept in `right` and outside vecMenu,
    // so paint() draws it separately. Otherwise it is a second button at the bottom.
    if (C::isTouch) {
        cmdClose->setPos(xSub + wSub - 20, ySub + C::hCommand / 2 + 6, MainTab::fraCloseTab, "");
        right = cmdClose;
    } else {
        vecMenu->addElement(cmdClose);
    }
    setPosCmdNew(0, vecMenu);
    backCMD = cmdClose;
    menuCMD = cmdMenu;
    okCMD = cmdMenuTouchPlayer;
}

void PaintListScreen::Show(const Ref<MainScreen>& screen) {
    MainScreen::Show(screen);
    beginShow();
    updateInfo();
}

int PaintListScreen::numRow() const { return vecPlayer ? vecPlayer->size() : 0; }

// Must be called after vecPlayer has changed, because the scroll range and idSelect both depend on
// the number of rows.
void PaintListScreen::updateInfo() {
    setCamera();
    // With keys a row is kept selected whenever there is one: after the list shrinks to 3 rows, an
    // idSelect of 5 becomes 0. Without keys idSelect is left alone.
    if (!C::isTouchNoOrPC()) return;
    if (numRow() == 0)
        idSelect = -1;
    else if (idSelect < 0 || idSelect >= numRow())
        idSelect = 0;
}

void PaintListScreen::setCamera() {
    // The range is the height of the rows plus a margin, less the visible part: 10 rows of 34 make
    // 340 + 2 * miniItem - hContent. The list object is new each time, and the old scroll position
    // is not carried over.
    list =
        make<ListNew>(xSub, ySub + C::hCommand, wSub, hContent, 0, 0, numRow() * hItem + 2 * miniItem - hContent, true);
}

bool PaintListScreen::keyBack() {
    // The list closes itself only if the base class has not handled the key.
    if (!MainScreen::keyBack()) cmdClose->perform();
    return false;
}

void PaintListScreen::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_LIST_MENU:
            doMenu();
            return;
        case CMD_ROW_MENU:
        case CMD_ROW_MENU_UNUSED:
            doMenuTouchPlayer();
            return;
        case CMD_CLOSE: {
            // Without a screen below, the list closes to the game screen. Passing on that screen's
            // own lastScreen keeps the chain of screens behind it intact.
            const auto below = lastScreen ? lastScreen : Ref<MainScreen>(C::gameScr);
            below->Show(below->lastScreen);
            return;
        }
        default:
            break;
    }
    // The local reference keeps the player's entry while the action runs, even if memCur is
    // changed meanwhile. Without a chosen player the command does nothing.
    const auto mem = memCur;
    if (!mem) return;
    switch (index) {
        case CMD_INFO:
            C::gameScr->ShowInfoOtherPlayer(mem->name);
            return;
        case CMD_CHAT:
            C::chatTabScr->addNewChat(social::tabOfPlayer(mem->name), "", "", 0, true);
            C::chatTabScr->Show(C::gameScr);
            return;
        case CMD_BEFRIEND:
            GlobalService::gI()->Friend(GlobalService::FRIEND_REQUEST, mem->id);
            return;
        case CMD_VISIT:
            GlobalService::gI()->Move_To_Player(GlobalService::PLAYER_VISIT, mem->id);
            return;
        default:
            return;
    }
}

// -- Ticks, keys and taps --------------------------------------------------------------------------------------------

void PaintListScreen::update() {
    list->moveCamera();
    // Here too a local reference is held, since the update below may change lastScreen.
    if (const auto below = lastScreen) guarded("screen below", [&] { below->update(); });
    // Counts down the ticks for which a tapped row stays marked, and pauses while getShowCmd() is
    // false.
    if (C::getShowCmd() && timeShowFocus > 0) timeShowFocus--;
}

void PaintListScreen::updatekey() {
    if (C::isTouchNoOrPC() && vecMenu->size() > 0) {
        if (const int by = arrows::leftRight()) {
            idCommand = resetSelect(idCommand + by, vecMenu->size() - 1, false);
            // Exactly the button at idCommand stays marked, which is the one the confirm key
            // performs below.
            for (int i = 0; i < vecMenu->size(); i++) vecMenu->elementAt(i)->isSelect = i == idCommand;
        }
    }
    if (const int by = arrows::upDown()) {
        idSelect = resetSelect(idSelect + by, numRow() - 1, false);
        // Scrolls the chosen row towards the middle of the window: for row 5 with hItem 34 and
        // hContent 200 the target is 204 - 100 = 104.
        list->setToX(hItem * (idSelect + 1) - hContent / 2);
    }
    if (C::keyMyHold[C::NEW_CENTER]) {
        C::clearKeyHold(C::NEW_CENTER);
        if (const auto cmd = vecMenu->elementAt(idCommand)) cmd->perform();
    }
    updatekeyPC();
}

void PaintListScreen::updatePointer() {
    list->update_Pos_UP_DOWN();
    AvMain::updatePointer();
    // The buttons get the tap before the rows do.
    for (int i = 0; i < vecMenu->size(); i++) vecMenu->elementAt(i)->updatePointer();
    if (numRow() == 0 || !C::isPointSelect(xSub, ySub + C::hCommand, wSub, hContent)) return;
    // The tap is used up even if it lands in the window below the last row.
    C::isPointerSelect = false;
    // Turns the screen position into one within the rows. With py 150, cmx 68, ySub 20 and
    // hCommand 20, y is 150 + 68 - 20 - 20 - 10 = 168, and 168 / 34 gives row 4.
    const int y = C::py + list->cmx - ySub - C::hCommand - aboveRows;
    // The test for negative values must come before the division: -5 / 34 is 0 in C++, so a tap
    // above the rows would choose row 0.
    if (y < 0 || y >= numRow() * hItem) return;
    const int row = y / hItem, fromRight = xSub + wSub - C::px;
    // A strip from 15 to 45 pixels off the right edge deletes the row instead of selecting it. Row
    // 0 is exempt.
    if (isDelEvent && row > 0 && fromRight > 15 && fromRight < 45) {
        delMem(vecPlayer->elementAt(row));
        return;
    }
    // idSelect is set before the menu opens, so that the menu can go by the tapped row.
    idSelect = row;
    doMenuTouchPlayer();
    // Without keys the mark is drawn just while this is at least 1, so a tap shows it for a few
    // ticks.
    timeShowFocus = 5;
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void PaintListScreen::paint(mGraphics& g) {
    if (const auto below = lastScreen) guarded("paint screen below", [&] { below->paint(g); });
    // While the chat screen is current, just the screen below is painted and the window stays
    // hidden.
    if (C::currentScreen == C::chatTabScr) return;
    C::resetTrans(g);
    paintBg(g);
    const int top = ySub + C::hCommand;
    // The clip comes before the shift, so the rows scroll inside a fixed window.
    g.setClip(xSub, top + miniItem, wSub, hContent - miniItem);
    g.translate(0, -list->cmx);
    guarded("paint rows", [&] { paintRows(g, top + aboveRows); });
    // Takes the scroll shift back before the buttons and the cross are drawn, which do not move
    // with the rows.
    C::resetTrans(g);
    for (int i = 0; i < vecMenu->size(); i++) vecMenu->elementAt(i)->paint(g, 0, 0);
    if (right) right->paint(g, right->xCmd, right->yCmd);
}

void PaintListScreen::paintRows(mGraphics& g, int y) {
    const int xMiddle = xSub + wSub / 2;
    // Loading is tested first, so a list that is still empty shows the wheel and not the text for
    // an empty list.
    if (isLoad) {
        // Each picture of the wheel lasts six ticks, and the limit of 1 keeps the remainder from
        // dividing by zero.
        const auto& wheel = MsgDialog::fraImgWaiting;
        if (wheel)
            wheel->drawFrame(C::gameTick / 6 % std::max(1, wheel->nFrame), xMiddle, y + hItem, 0, anchorCentre, g);
        return;
    }
    if (numRow() == 0) {
        mFont::sans_7_black->drawString(g, textrong, xMiddle, ySub + hSub / 2, mFont::CENTER);
        return;
    }
    yPaintFirst = y;
    // The mark is drawn before the rows, so that it lies behind their text.
    if (idSelect >= 0 && (C::isTouchNoOrPC() || timeShowFocus >= 1)) paintSelect(g, xSub + 30, y - 2, wSub - 40);
    for (int i = 0; i < numRow(); i++)
        paintInfo(g, vecPlayer ? vecPlayer->elementAt(i) : Ref<InfoMemList>(), xSub + 30, y + i * hItem, i, wSub - 60);
}

void PaintListScreen::paintBg(mGraphics& g) {
    paintPaper_UpDown(g, xSub, ySub, wSub, hSub, hSub);
    g.setColor(LOR_NEN_TIEU_DE);
    g.fillRoundRect(xSub + 20, ySub + C::hCommand / 2 - 2, wSub - 40, 16, 4, 4);
    mFont::sans_7b_red->drawString(g, nameList, xSub + wSub / 2, ySub + C::hCommand / 2, mFont::CENTER);
}

void PaintListScreen::paintSelect(mGraphics& g, int xbegin, int ybegin, int wFocus) {
    g.setColor(0xC0B5B3);
    // ybegin belongs to row 0 and idSelect moves the band down from there, so idSelect must not be
    // negative.
    g.fillRect(xbegin + miniItem / 2 - 10, ybegin + hItem * idSelect, wFocus - miniItem / 2, hItem);
}

void PaintListScreen::setClip(mGraphics& g) {
    // Resets first, so that the scroll shift is not added to one already in force.
    C::resetTrans(g);
    g.setClip(xSub, ySub + hBegin - 1, wSub, hContent - miniItem);
    g.translate(0, -list->cmx);
}
