#include "ui/MainScreen.h"

#include "character/TradeScreen.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainDialog.h"
#include "ui/Menu.h"
#include "ui/screens.h"
#include "ui/TabScreen.h"

namespace {

// Returns the tabbed window that is on the screen, if there is one.
Ref<TabScreen> currentTabs() {
    for (const auto& tabs : {GameCanvas::tabAllScr, GameCanvas::tabShopScr, GameCanvas::tabMarketScr})
        if (tabs && tabs == GameCanvas::currentScreen) return tabs;
    return {};
}

}  // namespace

void MainScreen::paint(mGraphics& g) { AvMain::paint(g); }

void MainScreen::Show() {
    GameCanvas::clearKeyPressed();
    GameCanvas::menuCur->isShowMenu = false;
    GameCanvas::end_Dialog();
    becomeCurrent();
    CheckClickCmd();
    setxyPlus12();
}

void MainScreen::Show(const Ref<MainScreen>& last) {
    // A window over the world does not open until the hero has arrived on a map.
    if (last && last == GameCanvas::gameScr && screens::isBeforeArrival()) return screens::showOnArrival(self(this));
    GameCanvas::clearKeyPressed();
    // A trade goes on until its table is closed, so a window over the world that comes meanwhile opens over the table.
    const Ref<MainScreen> table = TradeScreen::instance;
    const auto below = table && last == GameCanvas::gameScr && screens::isShown(table) ? table : last;
    if (below && !(below == self(this))) putOver(below);
    GameCanvas::end_Dialog();
    becomeCurrent();
    CheckClickCmd();
    setxyPlus12();
}

void MainScreen::becomeCurrent() {
    const auto last = GameCanvas::currentScreen;
    GameCanvas::currentScreen = self(this);
    if (last && !(last == self(this))) last->stopRoutines();
}

// Puts this screen over `below`. A window paints and updates its `lastScreen`, so no screen may come twice in that
// chain. If this screen is already somewhere below, it is first taken out of the chain.
void MainScreen::putOver(Ref<MainScreen> below) {
    for (auto s = below; s; s = s->lastScreen)
        if (s->lastScreen == self(this)) s->lastScreen = lastScreen;
    lastScreen = below;
}

void MainScreen::setxyPlus12() { GameCanvas::xPlus12 = GameCanvas::yPlus12 = 2; }

bool MainScreen::keyBack() {
    if (GameCanvas::currentDialog) {
        if (GameCanvas::currentDialog->isBack) GameCanvas::end_Dialog();
        return true;
    }
    if (GameCanvas::subDialog) {
        if (GameCanvas::subDialog->isBack) GameCanvas::end_Dialog();
        return true;
    }
    if (!GameCanvas::isMenuShow()) return false;
    GameCanvas::menuCur->isShowMenu = false;
    return true;
}

void MainScreen::CheckClickCmd() {
    for (const auto& cmd : {left, right, center})
        if (cmd) cmd->timeSelect = 0;
}

void MainScreen::setTypeTab(int8_t type) {
    if (const auto tabs = currentTabs()) tabs->typeCurrent = type;
}

bool MainScreen::setCurTypetab(int8_t type) {
    const auto tabs = currentTabs();
    return tabs && tabs->typeCurrent == type;
}
