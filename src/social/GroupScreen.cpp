/*
 * Runs a window whose content is divided among tabs: it places them, draws the strip, passes
 * updates, keys, taps and painting to the open tab, and handles closing. A subclass calls create()
 * first, because addTab lays a tab out with the sizes worked out there. Switching tabs goes
 * through getCurTab, which also resets the commands.
 */
#include "social/GroupScreen.h"

#include "game/GameScreen.h"
#include "platform/mGraphics.h"
#include "social/ChatDetail.h"
#include "social/Clan_Screen.h"
#include "social/MainEvent.h"
#include "social/SocialKit.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

using C = GameCanvas;

namespace {

constexpr int CMD_CLOSE = 5;
constexpr int tabPlaces = 4;

}  // namespace

void GroupScreen::create() {
    ChatTabScreen::create();
    layOut(240, 220);
    // The division drops the remainder, and `wCon` is built from the rounded width so that content
    // and strip line up. With w = 240 a tab gets (240 - 48) / 4 = 48 pixels, and `wCon` is 192 - 2
    // * miniItem.
    wPaintTab = (w - 48) / tabPlaces;
    wCon = tabPlaces * wPaintTab - 2 * miniItem;
    left = menuCMD = nullptr;
    backCMD = cmdClose = make<iCommand>(T::close, CMD_CLOSE, self(this));
    if (C::isTouch)
        cmdClose->setPos(x + w - 13, y + 13, MainTab::fraCloseTab, "");
    else
        right = setPosCMD(cmdClose, POS_RIGHT);
    setAddCmd(nullptr, -1);
}

void GroupScreen::layOutTab(const Ref<ChatDetail>& tab) { tab->setPos(xBe, yBe, wCon, hCon, miniItem, hChat); }

void GroupScreen::addTab(const Ref<ChatDetail>& tab, Icon icon) {
    layOutTab(tab);
    vecTabChat->addElement(tab);
    // paintTab uses one index for both lists, so they must grow together.
    icons.push_back(icon);
}

void GroupScreen::setAddCmd(const Ref<iCommand>& cmd, int8_t pos) {
    vecCmd = commandList({cmdClose});
    if (pos == POS_CENTER) center = cmd;
    if (pos == POS_LEFT) left = cmd;
}

void GroupScreen::setIsNewTab(const Ref<ChatDetail>& tab) {
    if (tabCur && !(tab == tabCur)) tab->setIsNew(true);
    Clan_Screen::isNew = true;
}

void GroupScreen::getCurTab(int idSe) {
    const auto tab = vecTabChat->elementAt(idSe);
    // A place in the strip without a tab leaves the open one as it is.
    if (!tab) return;
    idSelect = idSe;
    tabCur = tab;
    setAddCmd(nullptr, -1);
    // This comes after the reset of the commands, so that it cannot undo what the tab sets on
    // gaining focus.
    tab->beginFocus();
}

void GroupScreen::commandPointer(int index, int subIndex) {
    if (index != CMD_CLOSE) return;
    // Passing on the earlier screen's own `lastScreen` keeps its way back intact.
    if (lastScreen && !(lastScreen == C::gameScr)) return lastScreen->Show(lastScreen->lastScreen);
    C::gameScr->Show();
}

bool GroupScreen::keyBack() {
    if (!MainScreen::keyBack()) cmdClose->perform();
    return false;
}

void GroupScreen::update() {
    updateScreenBelow();
    if (const auto tab = tabCur) {
        tab->update();
        // Cleared on each update, so a mark set on the open tab does not last.
        tab->isNew = false;
    }
    MainTab::CDDonateClan->updateTimeCountDownTicket();
}

void GroupScreen::updatekey() {
    if (const int step = tabStepByArrows()) getCurTab(idSelect + step);
    if (const auto tab = tabCur) tab->updatekey();
    AvMain::updatekey();
    updatekeyPC();
}

void GroupScreen::updatePointer() {
    // A command may call setAddCmd, which replaces `vecCmd`; the local handle keeps this loop on
    // the list it began with.
    const auto shown = vecCmd;
    for (int i = 0; i < shown->size(); i++) shown->elementAt(i)->updatePointer();
    if (const auto tab = tabCur) tab->updatePointer();
    if (!C::isPointSelect(xBe - miniItem, y + wItem - 24, wCon + 2 * miniItem, 28)) return;
    C::isPointerSelect = false;
    // The strip starts miniItem to the left of `xBe`. With tabs 48 pixels wide, a tap 100 pixels
    // into the strip gives 100 / 48 = 2, the third tab.
    getCurTab(quot(C::px + miniItem - xBe, wPaintTab));
}

void GroupScreen::paint(mGraphics& g) {
    // Below another window, such as the clan's store, this window is not drawn: the two differ in size and soft keys.
    if (!(C::currentScreen == self(this))) return lastScreen->paint(g);
    paintWindow(g);
    clipTabs(g);
    for (int i = 0; i < vecTabChat->size(); i++) paintTab(g, i);
    C::resetTrans(g);
    if (tabCur) guarded("paint tab", [&] { tabCur->paint(g); });
    C::resetTrans(g);
    if (C::isDialogOrMenuShow()) return;
    for (int i = 0; i < vecCmd->size(); i++) vecCmd->elementAt(i)->paint(g, 0, 0);
}

void GroupScreen::paintTab(mGraphics& g, int i) {
    constexpr int wHalf = 25, hTab = 19;
    const int xTab = xBe + i * wPaintTab - miniItem, top = y + wItem - 18, selected = i == idSelect;
    g.drawRegion(imgTabClan, 0, selected * hTab, wHalf, hTab, mGraphics::TRANS_NONE, xTab, top, 0);
    // The right half is the left one mirrored. On a 48-pixel tab it starts at 48 - 25 = 23, so the
    // halves overlap by 2 pixels.
    g.drawRegion(imgTabClan, 0, selected * hTab, wHalf, hTab, mGraphics::TRANS_MIRROR, xTab + wPaintTab - wHalf, top,
                 0);
    // `selected` is 0 or 1 and picks the frame: iconClan is 4, and 5 when open.
    paintFrame(g, fraIconClan, icons.at(size_t(i)) + selected, xTab + wPaintTab / 2, y + wItem / 2 + 3, 0,
               anchorCentre);
    if (vecTabChat->elementAt(i)->isNew) g.drawImage(MainEvent::imgNew, xTab + 5, y + 7, 0);
}
