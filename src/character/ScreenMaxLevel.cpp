/*
 * Shows the hero's mastery attributes as rows of bars and asks the server to add a point to the
 * chosen one. The attributes and the points left are kept in Player; this screen holds only the
 * layout, the selection and the scrolling list. create() sets the full size and must run before
 * setData(), which fits the window and the list to the current number of rows. Keys and taps both
 * end in setAction(), which sends the request and changes no value itself.
 */
#include "character/ScreenMaxLevel.h"

#include <algorithm>

#include "character/MaxLevelAttribute.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/MainInfoItem.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/FittedText.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;

constexpr int CMD_CLOSE = 0;

// A missing list counts as empty. Loops and range checks go through this function, so the list is
// read only when it exists.
int rows() { return Player::vecMaxLevelAttri ? Player::vecMaxLevelAttri->size() : 0; }

// Prefers the name in the shared table, and falls back to the attribute's own name when its Id
// lies outside that table.
const std::string& nameOf(const MaxLevelAttribute& attribute) {
    const auto& names = MainItem::mNameAttributes;
    return attribute.Id >= 0 && attribute.Id < names.size() ? names[attribute.Id]->name : attribute.name;
}

}  // namespace

// Makes the object on the first call but doesn't lay it out: create() and setData() are left to
// the caller.
const Ref<ScreenMaxLevel>& ScreenMaxLevel::gI() {
    if (!instance) instance = make<ScreenMaxLevel>();
    return instance;
}

void ScreenMaxLevel::create() {
    w = std::min(MotherCanvas::w - 10, 180);
    h = std::min(MotherCanvas::h - 10, 240);
    x = MotherCanvas::hw - w / 2;
    y = MotherCanvas::hh - h / 2;
    wItemCur = C::isTouch ? 24 : 20;
    // A placeholder, because update() and the input methods read the list even if setData() hasn't
    // run yet.
    list = make<ListNew>();
    right = backCMD = cmdClose = make<iCommand>(T::close, CMD_CLOSE, self(this));
    if (C::isTouch) cmdClose->setPos(x + w - 14, y + 14, MainTab::fraCloseTab2, "");
}

void ScreenMaxLevel::setData() {
    // Two rows' height for the header and a quarter row as margin: 5 rows of 24 pixels need 24 * 7
    // + 6 = 174. The height can only shrink here, and y stays, so the window gets shorter at its
    // bottom. A longer list gets the full height back only through create().
    h = std::min(h, wItemCur * (rows() + 2) + wItemCur / 4);
    const int hHeader = 2 * C::hCommand;
    // The scroll limit is the part of the rows that doesn't fit below the header: rows of 240
    // pixels in a room of 192 leave 48. If all of them fit it is zero or less, and the list isn't
    // moved.
    list = make<ListNew>(x, y + hHeader, w, h - hHeader, wItemCur, rows(), rows() * wItemCur + hHeader - h, true);
}

void ScreenMaxLevel::setAction(int ac) {
    // The range is tested first, so that a wrong row doesn't use up the press.
    if (ac < 0 || ac >= rows() || !OnePress::acceptPress(OnePress::Point)) return;
    // The server is told the attribute's Id, which need not equal its row.
    GlobalService::gI()->One_Point_Max_Level(GlobalService::MAX_LEVEL_ADD_POINT,
                                             int16_t(Player::vecMaxLevelAttri->elementAt(ac)->Id));
}

void ScreenMaxLevel::commandPointer(int index, int subIndex) {
    if (index != CMD_CLOSE) return;
    // The earlier screen is shown again with its own predecessor, so that its way back is kept.
    // Without one, or if it was the game itself, the game screen is shown.
    if (lastScreen && !(lastScreen == C::gameScr)) return lastScreen->Show(lastScreen->lastScreen);
    C::gameScr->Show();
}

bool ScreenMaxLevel::keyBack() {
    // Closes the window only if the base class hasn't dealt with the key. The result is false in
    // both cases.
    if (!MainScreen::keyBack()) cmdClose->perform();
    return false;
}

void ScreenMaxLevel::update() {
    if (list->cmxLim > 0) list->moveCamera();
    if (const auto below = lastScreen) guarded("screen below", [&] { below->update(); });
}

void ScreenMaxLevel::updatekey() {
    if (const int step = arrows::upDown()) {
        idSelect = resetSelect(idSelect + step, rows() - 1, false);
        // Scrolls towards the offset at which the selected row begins half of maxH below the top.
        // With rows of 24 pixels and a maxH of 150, row 6 gives 144 - 75 = 69.
        list->setToX(wItemCur * idSelect - list->maxH / 2);
    } else if (C::keyMyHold[C::NEW_CENTER]) {
        C::clearKeyHold(C::NEW_CENTER);
        setAction(idSelect);
    }
    MainScreen::updatekey();
    updatekeyPC();
}

void ScreenMaxLevel::updatePointer() {
    if (list->cmxLim > 0) list->update_Pos_UP_DOWN();
    MainScreen::updatePointer();
    if (!C::isPointSelect(x, y, w, h)) return;
    // Any tap inside the window is used up here, even one that hits no row.
    C::isPointerSelect = false;
    // A tap on the header spends no point, even when rows have scrolled under it.
    const int yInRows = C::py - y - 2 * wItemCur;
    // Adding the scroll offset turns the place on the screen into a place in the list: 62 pixels
    // below the header with an offset of 24 gives 86 / 24, which is row 3.
    const int row = (yInRows + list->cmx) / wItemCur;
    // yInRows needs a test of its own, because integer division rounds towards zero: -5 / 24 is
    // row 0.
    if (yInRows < 0 || row < 0 || row >= rows()) return;
    idSelect = row;
    // With no points left, a tap still moves the selection but sends nothing.
    if (Player::pointMaxLevelAttri > 0) setAction(row);
}

void ScreenMaxLevel::paint(mGraphics& g) {
    if (const auto below = lastScreen) guarded("paint screen below", [&] { below->paint(g); });
    C::resetTrans(g);
    paintThongThao(g, x, y, w, h);
    paintHeader(g);
    paintRows(g);
    if (!C::lowGraphic) g.drawImage(piece(mimgBgB, 8), x + w - 36, y + h - 36, 0);
    if (C::isTouch)
        cmdClose->paint(g, cmdClose->xCmd, cmdClose->yCmd);
    else
        paintCmd(g);
}

// Paints the title between the level of mastery and the points that are left.
void ScreenMaxLevel::paintHeader(mGraphics& g) {
    const int middle = x + w / 2, top = y + wItemCur;
    // The plain title also stands in for a missing picture, whose width the next line would
    // otherwise read.
    const bool isPlain = C::lowGraphic || !fraThongThao;
    // The distance of both numbers from the middle: half the title's width plus 12. The plain
    // title gives 25 + 12 = 37, a picture 60 pixels wide 42.
    const int aside = (isPlain ? 25 : fraThongThao->frameWidth / 2) + 12;
    if (isPlain) {
        mFont::sans_7b_black->drawString(g, T::thongthao, middle, top, mFont::CENTER);
    } else {
        paintFrame(g, fraBanhLai, 0, middle - aside, top, mGraphics::TRANS_NONE, anchorCentre);
        paintFrame(g, fraBanhLai, 1, middle + aside, top, mGraphics::TRANS_NONE, anchorCentre);
        paintFrame(g, fraThongThao, C::language == 1 ? 1 : 0, middle, top, mGraphics::TRANS_NONE, anchorCentre);
    }
    mFont::sans_7_yellow->drawString(g, std::to_string(GameScreen::player->LvThongThao), middle - aside + 1, top - 5,
                                     mFont::CENTER);
    mFont::sans_7_white->drawString(g, std::to_string(Player::pointMaxLevelAttri), middle + aside + 1, top - 5,
                                    mFont::CENTER);
}

void ScreenMaxLevel::paintRows(mGraphics& g) {
    constexpr int wNames = 80, wFrame = 8, gap = 2;
    const int top = y + 2 * wItemCur;
    // Keeps scrolled rows out of the header and off the bottom margin. The clip is set before the
    // shift, so it is given in the window's coordinates.
    g.setClip(x, top, w, y + h - top - wItemCur / 4);
    // updatePointer() finds the tapped row from the same top and the same offset, so a change to
    // either must be made in both places.
    g.translate(0, -list->cmx);
    for (int i = 0; i < rows(); i++) {
        const auto& attribute = *Player::vecMaxLevelAttri->elementAt(i);
        const int yRow = top + wItemCur / 4 + i * wItemCur - 4;
        // Names end 2 pixels before the bars' column and get at most 80 - 8 - 2 = 70 pixels.
        fitted::paint(g, nameOf(attribute) + ":", x + wNames - gap, yRow, mFont::RIGHT, wNames - wFrame - gap,
                      COLOR_BLACK);
        Interface_Game::paintHP_Thong_Thao(g, x + wNames, yRow, w - wNames - 10, attribute.value, attribute.maxValue,
                                           i == idSelect && C::isTouchNoOrPC());
    }
    // Ends the shift by the scroll offset; otherwise the corner picture and the buttons, which
    // paint() draws next, would move with the rows.
    C::resetTrans(g);
}
