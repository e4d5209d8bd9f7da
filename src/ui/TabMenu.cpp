/*
 * Shows the game menu as one page of a tabbed window, by fitting a Menu into the page's rectangle
 * and passing ticks and keys on to it. Whenever the page gets the focus, its rows are fetched
 * again from the game screen. Painting happens here, from the rows, scroll offset and selection
 * that the Menu keeps.
 */
#include "ui/TabMenu.h"

#include "game/GameScreen.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/TabScreen.h"

using C = GameCanvas;

void TabMenu::create(const std::string& name, const Ref<mVector<iCommand>>& vecmenu) {
    MainTab::create();
    nameTab = name;
    indexIconTab = MENU_ICON;
    wItemCur = C::isTouch ? 32 : C::hCommand;
    menu = make<Menu>();
    menu->menuX = xCurBegin;
    menu->menuY = menu->menuTemY = yCurBegin;
    menu->wUni = wCur;
    menu->menuH = hCur - 3 * miniItem;
    // The rows lie below each other and `paint` takes menuW as the height of one: with 32, row 2
    // starts 64 pixels below menuY.
    menu->menuW = wItemCur;
    menu->startTabMenu(vecmenu);
}

void TabMenu::beginFocus() { menu->startTabMenu(C::gameScr->getMenu()); }

void TabMenu::update() { menu->updateMenu(); }

void TabMenu::updatekey() {
    constexpr int toLeft = 0, toRight = 2;
    if (C::keyMove(toLeft) || C::keyMove(toRight)) {
        // Either direction gives the keys back to the tabs. Both are cleared so that the same
        // press is not handled twice.
        C::currentScreen->setTypeTab(TabScreen::TAB);
        C::ClearkeyMove(toLeft);
        C::ClearkeyMove(toRight);
    }
    menu->updateMenuKey();
    AvMain::updatekey();
}

void TabMenu::updatePointer() { AvMain::updatePointer(); }

void TabMenu::paint(mGraphics& g) {
    const auto& rows = menu->menuItems;
    const int hRow = menu->menuW;
    C::resetTrans(g);
    if (rows) {
        g.setClip(xCurBegin - 1, yCurBegin + 1, wCur + 2, hCur - miniItem - 2);
        g.translate(0, -menu->cmx);
        for (int i = 0; i < rows->size() - 1; i++) menu->paintLine(g, i);
        const int chosen = menu->menuSelectedItem;
        if (hasFocus() && chosen >= 0 && (!C::isTouch || menu->timeShowSelect > 0))
            paintSelect(g, menu->menuX + 10, menu->menuY + chosen * hRow + 7, menu->wUni - 20, hRow - 8);
        for (int i = menu->firstRow(); i < menu->endRow(); i++)
            rows->elementAt(i)->paintCaptionImageMenu(g, menu->menuX + menu->wUni / 2,
                                                      menu->menuY + hRow / 4 + i * hRow + 4, mFont::CENTER, false);
    }
    MainTab::paint(g);
}
