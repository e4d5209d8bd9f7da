/*
 * Shows posters one at a time, centred on the screen, and leafs through them by key or tap. Both
 * kinds of input end in turnPoster(), which keeps idSelect within the list; painting then takes
 * the poster and the hints at its sides from idSelect alone.
 */
#include "events/WantedScreen.h"

#include <algorithm>

#include "effects/NumberDam.h"
#include "events/EventKit.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainScreen.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

using namespace events;

void WantedScreen::create(const Ref<mVector<InfoMemList>>& rows, int8_t shownPage, int8_t pages) {
    vecList = rows;
    page = shownPage;
    maxpage = pages;
    x = MotherCanvas::hw - w / 2;
    y = MotherCanvas::hh - h / 2;
    right = backCMD = cmdClose = setPosCMD(make<iCommand>(T::close, CMD_CLOSE, self(this)), POS_RIGHT);
}

void WantedScreen::commandPointer(int index, int) {
    if (index == CMD_CLOSE && lastScreen) goBack(*this);
}

void WantedScreen::update() { updateScreenBelow(*this); }

// Stops at both ends: of three posters, 2 + 1 gives min(3, 2) = 2. In an empty list size() - 1 is
// -1, and the outer max() makes that 0; std::clamp() would not allow such bounds.
void WantedScreen::turnPoster(int by) { idSelect = std::max(0, std::min(idSelect + by, vecList->size() - 1)); }

void WantedScreen::updatekey() {
    turnPoster(arrows::leftRight());
    MainScreen::updatekey();
    updatekeyPC();
}

void WantedScreen::updatePointer() {
    MainScreen::updatePointer();
    // The base class comes first, so its buttons see the tap before the whole screen does.
    if (!GameCanvas::isPointSelect(0, 0, MotherCanvas::w, MotherCanvas::h)) return;
    GameCanvas::isPointerSelect = false;
    // The left half of the screen, its middle line included, goes back one poster, the right half
    // forward.
    turnPoster(GameCanvas::px <= MotherCanvas::hw ? -1 : 1);
}

void WantedScreen::paint(mGraphics& g) {
    paintScreenBelow(*this, g);
    paintBg(g, x, y);
    guarded("paint poster", [&] { paintInfo(g, vecList->elementAt(idSelect), x, y, w, h); });
    MainScreen::paint(g);
}

// Paints the poster and, at each side where more posters follow, the edges of others.
void WantedScreen::paintBg(mGraphics& g, int xPoster, int yPoster) {
    const int n = vecList->size();
    // Of three posters, the first has others at its right only, the second at both sides, the
    // third at its left only.
    const int sides = n == 1              ? TYPE_CENTER_ONLY
                      : idSelect == 0     ? TYPE_RIGHT_WANTED
                      : idSelect == n - 1 ? TYPE_LEFT_WANTED
                                          : TYPE_CENTER_WANTED;
    paintBG_Wanted(g, xPoster, yPoster, w, h, sides);
}

void WantedScreen::paintInfo(mGraphics& g, const Ref<InfoMemList>& row, int x, int y, int w, int) {
    if (!row) return;
    const int centre = x + w / 2;
    FontBorderColor(g, row->name, centre, y + 102, mFont::CENTER, COLOR_WHITE, COLOR_BROWN);
    // A warrant without a figure still shows its name, but no reward, as that is read from the
    // figure.
    if (!row->charShow) return;
    row->charShow->paintCharShow(g, centre, y + 80, MainObject::DIR_LEFT, false);
    NumberDam::paintSmallWanted(g, row->charShow->wanted, centre + 4, y + 130);
}
