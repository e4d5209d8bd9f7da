// Where the pages of the tabbed windows stand, and what all of them do alike.
#include "ui/MainTab.h"

#include <algorithm>

#include "items/MainItem.h"
#include "items/MainTabShop.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/TabScreen.h"

using C = GameCanvas;

bool MainTab::hasFocus() { return C::currentScreen && C::currentScreen->setCurTypetab(TabScreen::INFO); }

void MainTab::create() {
    isBigScreen = C::isTouch && MotherCanvas::h >= 300;
    limitTimeShow = bigInfo >= 1 ? 1 : 15;
    xMoney = MotherCanvas::w - 77;
    yMoney = 4;
    wCur = wTab - 70;
    hCur = hTab - 32;
    xCurBegin = wTab / 2 + xTab - wCur / 2 + 10;
    yCurBegin = yTab + 32;
}

void MainTab::createValue() {
    wTab = std::min(isBigScreen ? 260 : 225, MotherCanvas::w);
    hTab = std::min(isBigScreen ? 240 : 194, MotherCanvas::h - C::hCommand - 55);
    if (C::isShortH) hTab += 30;
    if (C::isTouch) {
        wItem = isBigScreen ? 32 : 28;
        hItemTab = hTab < (isBigScreen ? 180 : 168) ? hTab / 6 : isBigScreen ? 30 : 28;
    } else {
        wItem = C::isSmallScreen ? 20 : 24;
        hItemTab = C::isSmallScreen ? 16 : hTab <= 223 ? hTab / 8 : 28;
    }
    MainTabShop::maxNumItemW = std::min(6, (wTab - 60) / wItem);
    MainTabShop::maxNumItemH = std::min(6, (hTab - 2 * miniItem) / wItem);
    xTab = MotherCanvas::hw - wTab / 2;
    yTab = MotherCanvas::hh - (C::hCommand / 2 + hTab / 2) + (C::isShortH ? 10 : 25);
}

void MainTab::paint(mGraphics& g) { AvMain::paint(g); }

void MainTab::updatekey() { AvMain::updatekey(); }

void MainTab::updatePointer() { AvMain::updatePointer(); }

void MainTab::beginFocus() {
    isShowInfo = false;
    IdSelect = C::isTouchNoOrPC() ? 0 : -1;
}

// If the hero's window is open, sets its soft keys.
void MainTab::endFocusInfo() {
    if (C::tabAllScr && C::tabAllScr == C::currentScreen) C::tabAllScr->endInfoTab();
}

// -- The box about an item -------------------------------------------------------------------------------------------

// Choosing an item hides the box. This function opens it when it has been hidden for `limitTimeShow` ticks.
void MainTab::updateShowInfo() {
    if (isShowInfo) {
        timeShowInfo = 0;
        return;
    }
    if (++timeShowInfo < limitTimeShow) return;
    isShowInfo = true;
    xRun = timeRun = 0;
    setPosInfo();
}

// Places the box with its middle at `xbe`, but inside the screen and above the soft keys.
void MainTab::setPosInfo(const Ref<MainItem>& item, int xbe, int ybe) {
    const int w = item ? item->wInfo : wInfo;
    const int h = item ? item->hInfo - item->hRunInfo : hInfo;
    xInfo = std::max(8, std::min(xbe - w / 2, MotherCanvas::w - w - 4));
    yInfo = std::min(std::max(ybe, yTab + C::hCommand), MotherCanvas::h - h - C::hCommand - 8);
}

// -- Countdowns ------------------------------------------------------------------------------------------------------

void MainTab::updateTimeCountDownTicket() {
    valuephantram = C::gameTick % 120;
    for (const auto& ticket : {CDTicket, CDPvP, CDKeyBoss, CDx2XP}) ticket->updateTimeCountDownTicket();
}
