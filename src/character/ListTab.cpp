/*
 * Holds what scrolling pages share: the measures of the box, its scroll bar, its clipping and its
 * frames. A page makes its list with makeListWithBar(), moves it with scrollRows(), and paints its
 * rows between paintBoxAndClip() and paintBarAndSoftKeys(), which undoes the shift of the origin.
 */
#include "character/ListTab.h"

#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/ListNew.h"
#include "ui/Scroll.h"
#include "ui/TabScreen.h"
#include "ui/WindowKit.h"

using C = GameCanvas;

void ListTab::create(const std::string& name, int8_t icon) {
    MainTab::create();
    nameTab = name;
    indexIconTab = icon;
    wItemCur = isBigScreen ? 36 : 32;
}

void ListTab::leavePageOnLeftOrRight() {
    if (arrows::leftRight() != 0) C::currentScreen->setTypeTab(TabScreen::TAB);
}

Ref<ListNew> ListTab::makeListWithBar(int hRows, Scroll& bar) const {
    bar.setInfo(xCurBegin + wCur + miniItem, yCurBegin + miniItem / 2, hCur - 2 * miniItem, 0x866C4E);
    // The limit is what doesn't fit: rows of 300 pixels in a box of 200 can scroll by 100. It
    // isn't positive when everything fits, and the bar then stays unused.
    return make<ListNew>(xCurBegin, yCurBegin, wCur, hCur, 0, 0, hRows - hCur, true);
}

void ListTab::scrollRows(ListNew& rows, Scroll& bar) {
    rows.moveCamera();
    if (rows.cmxLim > 0) bar.setYScrool(rows.cmx, rows.cmxLim);
}

bool ListTab::takeTap() const {
    if (!C::isPointSelect(xCurBegin, yCurBegin, wCur, hCur)) return false;
    C::isPointerSelect = false;
    return true;
}

void ListTab::setClip(mGraphics& g, const ListNew& rows) const {
    C::resetTrans(g);
    g.setClip(xCurBegin + 2, yCurBegin + 1, wCur - 4, hCur - miniItem - 2);
    // Subtracting the scroll position lets rows be painted at fixed places, from 0 downwards.
    g.translate(xCurBegin, yCurBegin - rows.cmx);
}

void ListTab::paintBoxAndClip(mGraphics& g, const ListNew& rows) const {
    C::resetTrans(g);
    paintRect(g, xCurBegin, yCurBegin, wCur, hCur - miniItem, BOR_NO, 4);
    setClip(g, rows);
}

void ListTab::paintRowFrame(mGraphics& g, int x, int y, int h) const {
    const int margin = miniItem / 2;
    g.setColor(0xFAF3D4);
    g.fillRect(x + margin, y, 1, h);
    g.fillRect(x + wCur - margin - 1, y, 1, h);
    g.fillRect(x + margin + 1, y - 1, wCur - miniItem - 1, 1);
    g.fillRect(x + margin + 1, y + h, wCur - miniItem - 1, 1);
}

void ListTab::paintBarAndSoftKeys(mGraphics& g, const ListNew& rows, Scroll& bar) {
    C::resetTrans(g);
    if (!hasFocus()) return;
    if (rows.cmxLim > 0) bar.paint(g);
    MainTab::paint(g);
}
