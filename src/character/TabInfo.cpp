/*
 * Runs a page with two sliding views: the hero's info lines with what party and buffs add to them,
 * and the attributes on which points are spent. levelTab says which view is current, and the tick,
 * keys, taps and painting all branch on it. The views lie side by side, the attributes wCur to the
 * right, and xcur is the shift between them. A key command or a tap on a row leads through
 * commandPointer to spend(), which sends one point at once or opens a dialog whose buttons return
 * to commandPointer. beginFocus must size the lists before they can scroll to their ends.
 */
#include "character/TabInfo.h"

#include <algorithm>

#include "character/Main_Attribute.h"
#include "effects/MainBuff.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/MainEvent.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/Scroll.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;

constexpr int attributeMost = 80;
enum Command { CMD_SPEND = 0, CMD_SPEND_SO_MANY = 2 };

// The page has two views. Their titles stand side by side at its top.
int xBetweenTitles() { return MainTab::xTab + (MainTab::wTab - 22) / 2 + 22; }
int wTitle() { return MainTab::wTab / 4 * 3 / 2; }

// Gives the value of the first line with this id. A null list or a missing id gives 0, so the
// caller can add the result without a check.
int valueIn(const Ref<mVector<MainInfoItem>>& lines, int id) {
    for (int i = 0; lines && i < lines->size(); i++)
        if (lines->elementAt(i)->id == id) return lines->elementAt(i)->value;
    return 0;
}

}  // namespace

void TabInfo::create(const std::string& name) {
    ListTab::create(name, HERO_ICON);
    scrInfo = make<Scroll>();
    scrAttri = make<Scroll>();
    listInfo = make<ListNew>();
    listAttri = make<ListNew>();
    hItem = 4 * C::hText;
    initCmd();
}

void TabInfo::initCmd() {
    cmdSetPoint = setPosCMD(make<iCommand>(T::cmdSetPoint, int(CMD_SPEND), self(this)), POS_CENTER);
    // The middle key spends points only in the attribute view, so this must run again after each
    // change of levelTab.
    center = okCMD = levelTab == LEVEL_TIEMNANG && C::isTouchNoOrPC() ? cmdSetPoint : nullptr;
}

// Until the first call isshow stays false, and paintTiemNang draws no rows.
void TabInfo::updateTabAttri(const Array<Ref<Main_Attribute>>& att) {
    Player::mAttribute = att;
    isshow = true;
}

void TabInfo::beginFocus() {
    listInfo = makeListWithBar(GameScreen::player->vecAllInfo->size() * C::hText + 2 * miniItem, *scrInfo);
    // Returns to where the arrow keys last left the list. The list may have become shorter since
    // then, hence the limit.
    listInfo->cmx = listInfo->cmtoX = std::min(lastCam, listInfo->cmxLim);
    // The height must agree with paintTiemNang: a margin and one and a half lines of text above
    // the first row, then hItem for each attribute.
    listAttri = makeListWithBar(2 * miniItem + Player::mAttribute.size() * hItem + C::hText * 3 / 2, *scrAttri);
}

void TabInfo::updateChangeTabInfo() {
    levelTab = levelTab == LEVEL_THONGTIN ? LEVEL_TIEMNANG : LEVEL_THONGTIN;
    // The new view slides in from its own side. Towards the attributes, xcur starts at 0 and ends
    // at wCur; on the way back it runs from wCur to 0.
    xto = levelTab * wCur;
    xcur = wCur - xto;
    speed = 20;
    initCmd();
}

// -- Spending points -------------------------------------------------------------------------------------------------

void TabInfo::commandPointer(int index, int subIndex) {
    if (index == CMD_SPEND) return spend();
    if (index != CMD_SPEND_SO_MANY) return;
    // The player has chosen a number of points in the dialog that spend() opens. The second half of a double press
    // would hit the page under the dialog, and must not spend another point.
    OnePress::notePress(OnePress::Point);
    // The button carries only the number of points. The attribute is whichever one IdSelect names
    // at this moment.
    GlobalService::gI()->Add_Point_Attribute(int8_t(IdSelect), int16_t(subIndex));
    C::end_Dialog();
}

void TabInfo::spend() {
    if (IdSelect < 0 || IdSelect >= Player::mAttribute.size()) return;
    const auto attribute = Player::mAttribute[IdSelect];
    // This comes before the check for points, so a full attribute ignores the press silently even
    // when the player has no points.
    if (!attribute || attribute->value >= attributeMost) return;
    const int points = Player::pointAttribute;
    if (points < 1) return C::Start_Normal_Only_CmdClose_DiaLog(T::nullPointAttribute);
    if (points == 1) {
        if (OnePress::acceptPress(OnePress::Point)) GlobalService::gI()->Add_Point_Attribute(int8_t(IdSelect), 1);
        return;
    }
    const auto buttons = make<mVector<iCommand>>();
    int last = 0;
    for (const int step : mNumAttri) {
        // No button offers more than the player has or the attribute can take. With 7 points and a
        // value of 75, a step of 10 becomes 5.
        const int n = std::min({step, points, attributeMost - attribute->value});
        // Neighbouring steps that were cut to the same number give one button. Since `last` starts
        // at 0, a button for 0 points cannot appear either.
        if (std::exchange(last, n) == n) continue;
        buttons->addElement(make<iCommand>("+" + std::to_string(n), int(CMD_SPEND_SO_MANY), n, self(this)));
        if (C::isTouch) buttons->lastElement()->levelSmall = 3;
    }
    const auto& name = IdSelect < T::mAttribute.size() ? T::mAttribute[IdSelect] : attribute->name;
    C::Start_Normal_DiaLog_New(T::nhaptiemnang + name + "?", buttons, true, T::tabAttribute);
}

// -- Tick, keys and taps ---------------------------------------------------------------------------------------------

void TabInfo::update() {
    if (levelTab == LEVEL_TIEMNANG)
        scrollRows(*listAttri, *scrAttri);
    else
        scrollRows(*listInfo, *scrInfo);
    if (timefocus > 0) timefocus--;
    if (xcur == xto) return;
    // The slide gets faster by 10 in each tick and never overshoots. With wCur at 150, xcur goes
    // 20, 50, 90, 140, 150.
    xcur += std::clamp(xto - xcur, -speed, speed);
    speed += 10;
}

void TabInfo::updatekey() {
    const int step = arrows::upDown();
    if (levelTab == LEVEL_TIEMNANG) {
        if (step != 0) IdSelect = resetSelect(IdSelect + step, Player::mAttribute.size() - 1, true);
        // Scrolls so that the selected row is near the middle. As hItem is four lines of text,
        // hItem * (IdSelect + 1) lies close to the centre of that row.
        if (step != 0 && C::isTouchNoOrPC()) listAttri->setToX(hItem * (IdSelect + 1) - hCur / 2);
        if (arrows::take(arrows::LEFT)) updateChangeTabInfo();
    } else {
        if (step != 0) {
            listInfo->setToX(listInfo->cmtoX + step * wItem);
            lastCam = listInfo->cmtoX;
        }
        // RIGHT is taken here first, so that it changes the view before the next call looks at the
        // arrows.
        if (arrows::take(arrows::RIGHT)) updateChangeTabInfo();
        leavePageOnLeftOrRight();
    }
    MainTab::updatekey();
}

void TabInfo::updatePointer() {
    // A tap on either title changes the view, even on the title of the current one.
    if (C::isPointSelect(xBetweenTitles() - wTitle() - 6, yTab + 7, wTab / 4 * 3 - 20, 28)) {
        updateChangeTabInfo();
        C::isPointerSelect = false;
    }
    (levelTab == LEVEL_TIEMNANG ? listAttri : listInfo)->update_Pos_UP_DOWN();
    if (levelTab == LEVEL_TIEMNANG && takeTap()) {
        // Turns the tap into a distance from the top of the first row, using the same offsets as
        // paintTiemNang.
        const int y = C::py + listAttri->cmx - yCurBegin - miniItem - C::hText * 3 / 2;
        // A negative y must be refused before the division, which rounds towards zero: -10 / 48 is
        // 0 and would select the first row.
        if (y >= 0 && y / hItem < Player::mAttribute.size()) {
            timefocus = 5;
            // Must be set before perform(), because spend() reads it. Without points, a tap only
            // selects the row.
            IdSelect = y / hItem;
            if (Player::pointAttribute > 0) cmdSetPoint->perform();
        }
    }
    MainTab::updatePointer();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void TabInfo::paint(mGraphics& g) {
    paintTitles(g);
    paintBoxAndClip(g, levelTab == LEVEL_TIEMNANG ? *listAttri : *listInfo);
    // Only what follows is shifted. The titles are painted before this, so they stand still during
    // the slide.
    g.translate(-xcur, 0);
    if (levelTab == LEVEL_TIEMNANG)
        paintTiemNang(g);
    else
        paintThongTin(g);
}

void TabInfo::paintTitles(mGraphics& g) {
    const int x = xBetweenTitles(), redTitle = hasFocus() ? levelTab : -1;
    if (redTitle >= 0) {
        g.setColor(colorMenu[4]);
        // The bar lies behind the title that is not red.
        g.fillRoundRect(redTitle == LEVEL_THONGTIN ? x : x - wTitle(), yTab + 7, wTitle(), 16, 4, 4);
    }
    const auto title = [&](int page, const std::string& text, int xText, int align) {
        if (page == redTitle) return FontBorderColor(g, text, xText, yTab + 9, align, COLOR_RED, COLOR_YELLOW);
        mFont::sans_7b_black->drawString(g, text, xText, yTab + 9, align);
    };
    title(LEVEL_THONGTIN, T::tabInfo, x - 15, mFont::RIGHT);
    title(LEVEL_TIEMNANG, T::tabAttribute, x + 15, mFont::LEFT);
    // Frame 0 is for a page without focus; frames 1 and 2 are for the info and attribute views.
    paintFrame(g, fraTwoTab, redTitle + 1, x, yTab + 15, mGraphics::TRANS_NONE, anchorCentre);
    // The mark blinks while there are points to spend: it shows for 8 ticks out of 10.
    if (Player::pointAttribute > 0 && C::gameTick % 10 <= 7)
        g.drawImage(MainEvent::imgNew, x + 9, yTab + 9, anchorCentre);
}

void TabInfo::paintThongTin(mGraphics& g) {
    const auto& hero = *GameScreen::player;
    for (int i = 0; i < hero.vecAllInfo->size(); i++) {
        const auto& line = hero.vecAllInfo->elementAt(i);
        const auto text = MainItem::getInfoEveryWhere(line);
        const int y = miniItem + i * C::hText;
        mFont::sans_7_white->drawString(g, text, miniItem, y, mFont::LEFT);
        if (hero.vecBuffCur->size() > 0) paintAttPlusBuff(g, text, line->id, y);
    }
    paintBarAndSoftKeys(g, *listInfo, *scrInfo);
}

void TabInfo::paintAttPlusBuff(mGraphics& g, const std::string& text, int id, int y) {
    const auto& hero = *GameScreen::player;
    int64_t sum = valueIn(hero.vecAllInfoParty, id);
    for (int i = 0; i < hero.vecBuffCur->size(); i++) sum += valueIn(hero.vecBuffCur->elementAt(i)->vecInfoAtt, id);
    // Bonuses can cancel out, and then nothing is painted. A party bonus of 30 and a buff of -50
    // give -20, in red and without an added plus sign.
    if (sum == 0) return;
    const auto value = MainItem::valueWithUnit(id, int(sum));
    const int x = mFont::sans_7_white->getWidth(text) + 2 * miniItem;
    (sum > 0 ? mFont::sans_7_green : mFont::sans_7_red)
        ->drawString(g, sum > 0 ? "+" + value : value, x, y, mFont::LEFT);
}

void TabInfo::paintTiemNang(mGraphics& g) {
    if (C::isTouchNoOrPC()) paintSelect(g);
    mFont::sans_7b_yellow->drawString(g, T::pointAttribute + ": " + std::to_string(Player::pointAttribute),
                                      wCur + miniItem, miniItem, mFont::LEFT);
    // A null attribute is skipped but keeps its row, so the row numbers still match those that
    // updatePointer works out.
    for (int i = 0; isshow && i < Player::mAttribute.size(); i++)
        if (Player::mAttribute[i]) paintAttribute(g, i, miniItem + C::hText + C::hText / 2 + i * hItem);
    paintBarAndSoftKeys(g, *listAttri, *scrAttri);
}

void TabInfo::paintSelect(mGraphics& g) {
    paintRowFrame(g, wCur, C::hText * 3 / 2 + miniItem / 2 + IdSelect * hItem, hItem);
}

void TabInfo::paintAttribute(mGraphics& g, int index, int y) {
    // The order matters: these values are the frame numbers in fraButtonTiemNang.
    enum Button { READY, LIT, OFF };
    const auto& attribute = *Player::mAttribute[index];
    const auto text = attribute.name + ": " + std::to_string(attribute.value);
    const int x = wCur + miniItem;
    mFont::sans_7b_white->drawString(g, text, x, y, mFont::LEFT);
    if (attribute.valuePlus > 0)
        mFont::sans_7b_blue->drawString(g, "+" + std::to_string(attribute.valuePlus),
                                        x + mFont::sans_7b_white->getWidth(text + " "), y, mFont::LEFT);
    for (int j = 0; j < attribute.minfo.size(); j++)
        mFont::sans_7_green->drawString(g, MainItem::getInfoEveryWhere(attribute.minfo[j]), x + miniItem,
                                        y + (j + 1) * (C::hText - 2), mFont::LEFT);
    const auto& button = fraButtonTiemNang;
    // The button is only a picture. A tap anywhere on the row works, so leaving it out takes
    // nothing from the player.
    if (C::isSmallScreen || C::lowGraphic || !button) return;
    // The same conditions under which spend() sends nothing.
    const bool isOff = Player::pointAttribute < 1 || attribute.value >= attributeMost;
    paintFrame(g, button,
               isOff                                ? OFF
               : timefocus > 0 && index == IdSelect ? LIT
                                                    : READY,
               2 * wCur - button->frameHeight / 2 - (3 * C::hText - button->frameWidth / 2) / 2,
               y + 3 * C::hText / 2 - miniItem / 2, mGraphics::TRANS_NONE, anchorCentre);
}
