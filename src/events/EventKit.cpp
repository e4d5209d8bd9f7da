/*
 * Shared helpers for event windows: they paint and update the screen behind, run a window's
 * buttons and effects, read gifts, and paint frames, ribbons and the player's money. Painting
 * starts with paintScreenBelow(), as it covers what was drawn before. The window painters use
 * pictures while AvMain::mimgBgA has some and plain rectangles otherwise, and yOfRibbonTitle()
 * makes the same choice, so that titles fit either look.
 */
#include "events/EventKit.h"

#include <algorithm>

#include "effects/MainEffect.h"
#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "platform/MainImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/MotherCanvas.h"
#include "platform/myReader.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainScreen.h"
#include "ui/MainTab.h"
#include "ui/WindowKit.h"
#include "world/Item_Drop.h"

namespace events {
namespace {

Ref<mImage> pictureOf(const Ref<MainImage>& entry) { return entry ? entry->img : Ref<mImage>(); }

}  // namespace

void paintScreenBelow(const MainScreen& screen, mGraphics& g) {
    if (const auto below = screen.lastScreen) guarded("paint screen below", [&] { below->paint(g); });
    // The screen below may leave its own shift of the origin behind, above all if an error ended
    // its painting early. The window would then be painted in the wrong place.
    GameCanvas::resetTrans(g);
}

void updateScreenBelow(const MainScreen& screen) {
    if (const auto below = screen.lastScreen) guarded("screen below", [&] { below->update(); });
}

void goBack(const MainScreen& screen) {
    // The screen below gets its own predecessor again. If C lies over B and B over A, leaving C
    // shows B with A still behind it.
    if (const auto below = screen.lastScreen)
        below->Show(below->lastScreen);
    else
        GameCanvas::gameScr->Show();
}

void paintButtons(mGraphics& g, const Buttons& shown) {
    for (int i = 0; i < shown->size(); i++) {
        const auto& cmd = shown->elementAt(i);
        cmd->paint(g, cmd->xCmd, cmd->yCmd);
    }
}

// The list is taken by value, so the loop keeps its list even if a button's action gives the
// window another.
void passTapToButtons(Buttons shown) {
    for (int i = 0; i < shown->size(); i++) shown->elementAt(i)->updatePointer();
}

void passKeysToButtons(Buttons shown, int& focus) {
    if (shown->size() == 0) return;
    if (const int by = arrows::leftRight()) {
        focus = AvMain::resetSelect(focus + by, shown->size() - 1, false);
        // The keys never choose a cross, which is a button without a caption.
        if (shown->elementAt(focus)->caption.empty()) focus = 0;
        for (int i = 0; i < shown->size(); i++) shown->elementAt(i)->isSelect = i == focus;
    }
    if (!GameCanvas::keyMyHold[GameCanvas::NEW_CENTER]) return;
    // The key is cleared before the command runs, so that one press is not also taken by a screen
    // that the command opens.
    GameCanvas::clearKeyHold(GameCanvas::NEW_CENTER);
    if (const auto cmd = shown->elementAt(focus)) cmd->performByPlayer();
}

void placeCross(const Ref<iCommand>& cmd, int x, int y) { cmd->setPos(x, y, MainTab::fraCloseTab, ""); }

void updateEffects(const Effects& effects) {
    for (int i = 0; i < effects->size(); i++) {
        const auto eff = effects->elementAt(i);
        // An effect that fails is removed like one that has ended. `i--` keeps the effect that
        // moves into the gap from being skipped.
        if (!guarded("effect of a window", [&] { eff->update(); }) || eff->isStop) effects->removeElementAt(i--);
    }
}

// The fields are read in separate statements because their order in the message matters, and C++
// leaves the order of evaluating arguments open.
Ref<Item_Drop> readGift(myReader& in, int id) {
    const auto category = in.readByte();
    const auto name = in.text();
    const auto icon = in.readShort();
    const auto amount = in.readInt();
    const auto colour = in.readByte();
    const auto gift = make<Item_Drop>(int16_t(id), category, name, 0, 0, icon, colour);
    gift->num = amount;
    return gift;
}

void paintWindow(mGraphics& g, int x, int y, int w, int h, int type) {
    if (!AvMain::mimgBgA.empty()) return AvMain::paintBG_AChi(g, x, y, w, h, type);
    if (type == AvMain::TYPE_ARCHI) paintRibbon(g, x + w / 2, y);
    AvMain::paintRectLowGraphic(g, x + 12, y + 16, w - 24, h - 26, 0);
}

void paintRibbon(mGraphics& g, int middle, int yWindow) {
    if (!AvMain::mimgBgA.empty()) return AvMain::paintRibbon(g, middle, yWindow);
    AvMain::paintRectLowGraphic(g, middle - 84, std::max(yWindow - 5, 0), 168, 22, 1);
}

void paintBoard(mGraphics& g, int x, int y, int w, int h) {
    if (GameCanvas::isSmallScreen) return;
    if (!AvMain::mimgBgA.empty()) return AvMain::paintBG_Wanted_Room(g, x, y, w, h);
    AvMain::paintRectLowGraphic(g, x + 4, y + 16, w - 8, h - 14, 1);
}

// With pictures, a window at 50 has its title at 30, without them at 49. A window at 10 with
// pictures gets 4, not -10.
int yOfRibbonTitle(int yWindow) { return std::max(yWindow - (AvMain::mimgBgA.empty() ? 1 : 20), 4); }

void paintTitleBand(mGraphics& g, const std::string& title, int x, int y, int w, int color, int dyText) {
    g.setColor(color);
    g.fillRoundRect(x, y, w, 16, 4, 4);
    AvMain::FontBorderColor(g, title, x + w / 2, y + dyText, mFont::CENTER, AvMain::COLOR_RED, AvMain::COLOR_YELLOW);
}

static int xMoney() { return MotherCanvas::w - 78; }

static int yMoney() { return GameScreen::h12plus + 4; }

void paintPlayersMoney(mGraphics& g) { MainTab::paintMoney(g, xMoney(), yMoney(), false); }

void moveOffMoneyDisplay(const Ref<iCommand>& cross) {
    constexpr int hMoney = 54, half = 10;
    // Only a cross that reaches into the display's height is moved, and only to the left: on a
    // canvas 320 wide, to 232 at most.
    if (GameCanvas::isTouch && cross->yCmd - half < yMoney() + hMoney)
        placeCross(cross, std::min(cross->xCmd, xMoney() - half), cross->yCmd);
}

Ref<mImage> eventPicture(int id) {
    return pictureOf(ObjectData::getImageAll(id, ObjectData::HashImageOtherNew, ObjectData::IMAGE_OTHER_NEW));
}

Ref<mImage> dialogPicture(int id) {
    return pictureOf(ObjectData::getImageAll(id, ObjectData::hashImageItemOther, ObjectData::ITEM_OTHER));
}

}  // namespace events
