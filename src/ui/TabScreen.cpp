/*
 * Runs a window of several pages, chosen by a column of icons, on top of the screen it was opened
 * from, which keeps being updated and painted below it. `typeCurrent` decides who gets the keys:
 * with TAB they move through the icons, with INFO they go to the current page. `idSelect` and
 * `tabCurrent` name the same page and have to change together. The pages must be set before Show,
 * which looks up the current one.
 */
#include "ui/TabScreen.h"

#include "character/MainHelp.h"
#include "effects/EffectNum.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/TabInventory.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

using C = GameCanvas;

namespace {

enum Command { CMD_CLOSE = 0 };

}  // namespace

void TabScreen::create(int xbegin, int8_t type) {
    vecTabs = make<mVector<MainTab>>();
    typeMarket = type;
    xbeginPaintTab = xbegin;
    cmdClose = make<iCommand>(T::close, CMD_CLOSE, self(this));
    right = backCMD = cmdClose;
    if (!C::isTouch) return;
    // The closing cross is at the right end of the title.
    const int wTitle = MainTab::wTab / 4 * 3;
    // The x for a wTab of 200: wTitle is 150, so the cross is at xbegin + 89 + 150 - 75 + 22,
    // which is xbegin + 186.
    cmdClose->setPos(xbegin + (MainTab::wTab - 22) / 2 + wTitle - wTitle / 2 + 22, MainTab::yTab + 15,
                     MainTab::fraCloseTab, "");
}

// -- Pages -----------------------------------------------------------------------------------------------------------

void TabScreen::addVecTab(const Ref<mVector<MainTab>>& vec) {
    vecTabs = vec;
    // A page that is also in the new list stays current, but its index is looked up again because
    // its place may differ. Otherwise the first page is chosen.
    if (vec->contains(tabCurrent)) {
        idSelect = vec->indexOf(tabCurrent);
        return;
    }
    idSelect = 0;
    setTabSelect();
}

void TabScreen::setTabSelect() { tabCurrent = vecTabs->elementAt(idSelect); }

void TabScreen::Show(const Ref<MainScreen>& screen) {
    setTabSelect();
    // With touch the page is active at once. With keys the player starts at the icons and enters
    // the page with left or right.
    typeCurrent = C::isTouch ? INFO : TAB;
    if (!C::isTouch)
        endInfoTab();
    else if (tabCurrent)
        tabCurrent->beginFocus();
    MainScreen::Show(screen);
}

void TabScreen::endInfoTab() {
    left = tabCurrent ? tabCurrent->setCmdEndInfo() : Ref<iCommand>();
    right = cmdClose;
    center = nullptr;
}

void TabScreen::updateInfo() {
    if (const auto tab = tabCurrent) tab->updateInfo();
}

void TabScreen::updateVecDataMarket(int8_t index, const Ref<mVector<MainItem>>& vec) {
    if (index < 0 || index >= vecTabs->size()) return;
    for (int i = 0; i < vecTabs->size(); i++) {
        const auto tab = vecTabs->elementAt(i);
        // Pages are matched by their indexMarket, not by their place in the list, and only the
        // first match gets the data.
        if (tab->indexMarket != index) continue;
        tab->setData(vec);
        return;
    }
}

// Gives -1 unless the market window is the current screen; updateVecDataMarket ignores that value.
int8_t TabScreen::shownMarket() {
    const auto& market = C::tabMarketScr;
    if (!market || !(market == C::currentScreen)) return -1;
    return market->vecTabs->elementAt(market->idSelect)->indexMarket;
}

void TabScreen::addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor,
                                  const Ref<FrameImage>& fra, int frame) {
    EffectNum::show(make<EffectNum>(content, x, y, typeColor, fra, frame), vecEff);
}

// -- Ticks, keys and taps --------------------------------------------------------------------------------------------

void TabScreen::update() {
    MainTab::timenhapnhay++;
    if (const auto below = lastScreen) guarded("screen below", [&] { below->update(); });
    if (!C::isTouch) cmdClose->caption = typeCurrent == INFO ? T::back : T::close;
    if (const auto tab = tabCurrent)
        guarded("page", [&] {
            tab->update();
            // The flag is cleared before the call, so a refresh requested during updateInfo is
            // kept for the next tick.
            if (std::exchange(isRefresh, false)) tab->updateInfo();
        });
    for (int i = 0; i < vecEff->size(); i++) {
        const auto money = vecEff->elementAt(i);  // a change such as "+50", which floats up
        if (money && !money->isRemove && !money->isStop) guarded("gain", [&] { money->update(); });
    }
}

void TabScreen::updatekey() {
    if (typeCurrent == INFO) {
        if (const auto tab = tabCurrent) tab->updatekey();
        // The page may have handed the keys back while handling them, so the soft keys are set for
        // the icons again.
        if (typeCurrent == TAB) endInfoTab();
    } else {
        updateTabKeys();
    }
    AvMain::updatekey();
    updatekeyPC();
}

void TabScreen::updateTabKeys() {
    constexpr int toLeft = 0, toRight = 2;
    if (C::keyMove(toLeft) || C::keyMove(toRight)) {
        typeCurrent = INFO;
        if (tabCurrent) tabCurrent->beginFocus();
        C::ClearkeyMove(toLeft);
        C::ClearkeyMove(toRight);
        return;
    }
    const int step = arrows::upDown();
    if (step == 0) return;
    select(resetSelect(idSelect + step, vecTabs->size() - 1, true));
    // This has to follow `select`, because the left soft key comes from the page that is current
    // by then.
    endInfoTab();
}

void TabScreen::select(int page) {
    MainTab::timenhapnhay = 0;
    idSelect = page;
    setTabSelect();
    if (tabCurrent) tabCurrent->beginFocus();
}

void TabScreen::updatePointer() {
    const int n = vecTabs->size(), size = MainTab::iconPitch(n);
    // The icons are centred on their positions, so the column begins half a pitch above the first.
    // With a pitch of 40 and the first icon at 100, top is 80, and a tap at 165 gives page 85 / 40
    // = 2.
    const int top = MainTab::yFirstIcon(n) - size / 2;
    if (C::isPointSelect(xbeginPaintTab - size / 2 + 22, top, size, n * size)) {
        const int page = quot(C::py - top, size);
        if (page < n) {
            // Uses up the tap, so that the page updated below does not take it as its own.
            C::isPointerSelect = false;
            if (page != idSelect) select(page);
            typeCurrent = INFO;
        }
    }
    if (const auto tab = tabCurrent) tab->updatePointer();
    AvMain::updatePointer();
}

// -- Closing ---------------------------------------------------------------------------------------------------------

void TabScreen::commandPointer(int index, int subIndex) {
    if (index != CMD_CLOSE) return;
    // Without touch, closing takes two steps: the first press leaves the page for the icons, the
    // second closes the window. The caption set in `update` follows this.
    if (!C::isTouch && typeCurrent == INFO) {
        typeCurrent = TAB;
        endInfoTab();
        return;
    }
    const auto below = lastScreen ? lastScreen : Ref<MainScreen>(C::gameScr);
    // The screen below is shown with its own predecessor, so that going back from it does not lead
    // into this window again.
    below->Show(below->lastScreen);
    // On a touch screen, the hint for the tutorial's step SETTING appears when this window has been closed.
    if (C::isTouch && GameScreen::indexHelp == MainHelp::SETTING) GameScreen::addHelp(MainHelp::SETTING, 1);
}

void TabScreen::stopRoutines() { TabInventory::stopQuickOpen(); }

bool TabScreen::keyBack() {
    if (!MainScreen::keyBack()) cmdClose->perform();
    return false;
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void TabScreen::paint(mGraphics& g) {
    if (const auto below = lastScreen) guarded("paint screen below", [&] { below->paint(g); });
    C::resetTrans(g);
    MainTab::paintBgTab(g, xbeginPaintTab, isShopClan, typeMarket);
    MainTab::paintListTab(g, xbeginPaintTab, vecTabs, idSelect);
    Interface_Game::paintNumMess(g, 8 - Interface_Game::xNumMess, 0);
    MainScreen::paint(g);
    if (const auto tab = tabCurrent) {
        guarded("paint page", [&] { tab->paint(g); });
        C::resetTrans(g);
        // This page covers the closing cross, so the cross is painted again.
        if (tab->indexIconTab == MainTab::HERO_ICON && C::isTouch) cmdClose->paint(g, cmdClose->xCmd, cmdClose->yCmd);
    }
    // Painted last, so that the floating numbers lie above the page and the cross.
    for (int i = 0; i < vecEff->size(); i++) {
        const auto money = vecEff->elementAt(i);
        if (money && !money->isRemove && !money->isStop) guarded("paint gain", [&] { money->paint(g); });
    }
}
