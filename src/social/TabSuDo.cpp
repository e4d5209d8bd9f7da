/*
 * Runs a page with two views side by side, lines about the hero and cards of the crew, with
 * levelTab telling which is open. Changing the view starts a slide and calls initCmd, which sets
 * the size of the list, sends a request and has beginFocus build both lists anew. From then on,
 * update moves the open list and the slide, and paint shifts the drawing by both. Spending points
 * goes through commandPointer twice: first to ask for the amount, then to send it.
 */
#include "social/TabSuDo.h"

#include <algorithm>

#include "character/Main_Attribute.h"
#include "effects/MainBuff.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/InfoMemList.h"
#include "social/MainEvent.h"
#include "social/SocialKit.h"
#include "social/Sudo_Info.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/Scroll.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

using C = GameCanvas;

namespace {

enum { CMD_ASK_POINTS, CMD_ADD_POINTS };

// An attribute that has reached this value takes no more points.
constexpr int attributeMost = 80;

int sumOf(const Ref<mVector<MainInfoItem>>& bonuses, int id) {
    // A null list counts as no bonuses. The 64 bits keep the running sum from overflowing.
    int64_t sum = 0;
    for (int i = 0; bonuses && i < bonuses->size(); i++)
        if (bonuses->elementAt(i)->id == id) sum += bonuses->elementAt(i)->value;
    return int(sum);
}

// paintSwitch and updatePointer both measure from this x, so a change here moves the drawing and
// the area for taps together.
int xSwitch() { return MainTab::xTab + (MainTab::wTab - 22) / 2; }

}  // namespace

// Only tests make a TabSuDo. The game does not use this class.
void TabSuDo::create(const std::string& name) {
    MainTab::create();
    // Both bars must exist before initCmd, as beginFocus places them.
    scrInfo = make<Scroll>();
    scrAttri = make<Scroll>();
    nameTab = name;
    indexIconTab = HERO_ICON;
    xBeginInfo = wCur;
    instance = self(this);
    initCmd();
}

void TabSuDo::initCmd() {
    cmdSetPoint = make<iCommand>(T::cmdSetPoint, CMD_ASK_POINTS, self(this));
    cmdSetPoint->setPos(MotherCanvas::hw, MotherCanvas::h - iCommand::hButtonCmdNor / 2, nullptr, cmdSetPoint->caption);
    // Where there are keys, the crew view offers the command on the centre key. Elsewhere this is
    // empty, and a tap on a card performs the command.
    center = okCMD = social::when(isCrewView() && C::isTouchNoOrPC(), cmdSetPoint);
    // In the hero's view, the frame covers yTab + 30 to yTab + 96 and the name is drawn at yTab +
    // 102, so the lines start at 112, below both.
    const int above = isCrewView() ? 32 : 112;
    hCur = hTab - above;
    yCurBegin = yTab + above;
    GlobalService::gI()->Send_Sudo(isCrewView() ? SUDO_LIST : SUDO_INFO);
    beginFocus();
}

// Uses hCur and yCurBegin, so initCmd sets them before calling this.
void TabSuDo::beginFocus() {
    // The limit is the content with a margin at both ends, less the view: 120 pixels of lines with
    // margins of 5 in a view of 100 give 120 + 10 - 100 = 30. If it isn't above 0, paint leaves
    // out the scroll bar.
    const auto makeScrolledList = [&](int h) {
        return make<ListNew>(xCurBegin, yCurBegin, wCur, hCur, 0, 0, h + 2 * miniItem - hCur, true);
    };
    listInfo = makeScrolledList(vecInfoCanhan->size() * C::hText);
    listInfo->setToX(lastCam);
    // Puts the camera at its target at once, so that the list reopens where the player left it
    // instead of gliding there.
    listInfo->cmx = listInfo->cmtoX;
    listSuDo = makeScrolledList(vecSudo->size() * hItem + C::hText * 3 / 2);
    for (const auto& scroll : {scrInfo, scrAttri})
        scroll->setInfo(xCurBegin + wCur + miniItem, yCurBegin + miniItem / 2, hCur - 2 * miniItem,
                        social::colorScroll);
}

void TabSuDo::updateChangeTabInfo() {
    // The lines below read the new levelTab, so it has to change first.
    levelTab = isCrewView() ? LEVEL_CANHAN : LEVEL_SUDO;
    xto = isCrewView() ? wCur : 0;
    // The slide starts at the opposite end. With wCur = 150, opening the crew view runs xcur from
    // 0 to 150, and going back runs it from 150 to 0.
    xcur = wCur - xto;
    speed = 20;
    initCmd();
}

void TabSuDo::updateTabAttri(const Array<Ref<Main_Attribute>>& att) {
    Player::mAttribute = att;
    isshow = true;
}

// -- Points ----------------------------------------------------------------------------------------------------------

void TabSuDo::commandPointer(int index, int subIndex) {
    if (index == CMD_ASK_POINTS) return askForPoints();
    // Reached for CMD_ADD_POINTS, with the number of points in subIndex.
    OnePress::notePress(OnePress::Point);
    GlobalService::gI()->Add_Point_Attribute(int8_t(IdSelect), int16_t(subIndex));
    C::end_Dialog();
}

void TabSuDo::askForPoints() {
    // This is a mistake: IdSelect is the index of a crew member, but it is used as the index of an attribute.
    if (!vecSudo->elementAt(IdSelect) || IdSelect >= Player::mAttribute.size()) return;
    const auto attribute = Player::mAttribute[IdSelect];
    const int points = Player::pointAttribute;
    if (attribute->value >= attributeMost) return;
    if (points < 1) return C::Start_Normal_Only_CmdClose_DiaLog(T::nullPointAttribute);
    // With a single point there is nothing to choose, so it is spent without the dialog.
    if (points == 1) {
        if (OnePress::acceptPress(OnePress::Point)) commandPointer(CMD_ADD_POINTS, 1);
        return;
    }
    const auto amounts = make<mVector<iCommand>>();
    // Amounts are cut to the points left and to the room below attributeMost. With 5 points and a
    // value of 70 the choices are +1, +2 and +5. With 2 points they would be 1, 2 and 2, and the
    // repeated one is dropped. Comparing with the last amount is enough because mNumAttri ascends.
    int last = 0;
    for (const int offered : mNumAttri) {
        const int amount = std::min({offered, points, attributeMost - attribute->value});
        if (amount != last)
            amounts->addElement(make<iCommand>("+" + std::to_string(amount), CMD_ADD_POINTS, amount, self(this)));
        last = amount;
    }
    C::Start_Normal_DiaLog_New(T::nhaptiemnang + attribute->name + "?", amounts, true, T::tabQheSudo);
}

// -- Ticks, keys and taps --------------------------------------------------------------------------------------------

void TabSuDo::update() {
    list()->moveCamera();
    bar()->setYScrool(list()->cmx, list()->cmxLim);
    if (timefocus > 0) timefocus--;
    if (xcur == xto) return;
    // The clamp makes the slide end exactly at xto, which the check above needs to stop it. Over
    // 150 pixels the steps are 20, 30, 40, 50 and then the last 10.
    xcur += std::clamp(xto - xcur, -speed, speed);
    speed += 10;
}

void TabSuDo::updatekey() {
    if (const int step = arrows::upDown(); step != 0 && isCrewView()) {
        IdSelect = resetSelect(IdSelect + step, vecSudo->size() - 1, false);
        // Brings the lower edge of the card near the middle of the view: for card 3 with hCur =
        // 160, the target is 48 * 4 - 80 = 112.
        if (C::isTouchNoOrPC()) listSuDo->setToX(hItem * (IdSelect + 1) - hCur / 2);
    } else if (step != 0) {
        listInfo->setToX(listInfo->cmtoX + step * wItem);
        // Read back from the list after setToX, for beginFocus to restore.
        lastCam = listInfo->cmtoX;
    }
    const int side = arrows::leftRight();
    // The views lie side by side: right leads from the hero to the crew, and left leads back. Left
    // from the hero's view goes to the row of tabs, and right from the crew does nothing.
    if (side == (isCrewView() ? -1 : 1))
        updateChangeTabInfo();
    else if (side < 0)
        C::currentScreen->setTypeTab(TabScreen::TAB);
    MainTab::updatekey();
}

void TabSuDo::updatePointer() {
    // The area covers both labels, and a tap anywhere in it changes the view, even on the label of
    // the open one.
    if (C::isPointSelect(xSwitch() - wTab * 3 / 8 + 16, yTab + 7, wTab * 3 / 4 - 20, 28)) {
        C::isPointerSelect = false;
        updateChangeTabInfo();
    }
    list()->update_Pos_UP_DOWN();
    if (isCrewView() && C::isPointSelect(xCurBegin, yCurBegin, wCur, hCur)) {
        C::isPointerSelect = false;
        // Turns the tap into a place in the scrolled content. With py = 100, cmx = 96, yCurBegin =
        // 60 and a margin of 5, that is 131 / 48 = row 2. A tap where there is no card selects
        // nothing.
        if (const int row = (C::py + listSuDo->cmx - yCurBegin - miniItem) / hItem; vecSudo->elementAt(row)) {
            IdSelect = row;
            timefocus = 5;
            // Without points to spend, the tap just selects the card.
            if (Player::pointAttribute > 0) cmdSetPoint->perform();
        }
    }
    MainTab::updatePointer();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void TabSuDo::paint(mGraphics& g) {
    paintSwitch(g);
    // Painted before the translation, so the figure and the background neither scroll nor slide.
    if (!isCrewView()) {
        paintRect(g, xCurBegin, yCurBegin, wCur, hCur - miniItem, BOR_NO, 4);
        Sudo_Info::paintHero(g, xCurBegin + wCur / 2, yTab + 30);
    }
    // The clip is given in screen coordinates, so it has to come before the translation.
    g.setClip(xCurBegin, yCurBegin, wCur, hCur - miniItem);
    // The hero's lines are drawn from x = 0 and the cards from x = wCur, so xcur = wCur brings the
    // cards into the view. Just the open view is painted, so the other vanishes as soon as the
    // slide starts.
    g.translate(xCurBegin - xcur, yCurBegin - list()->cmx);
    if (!isCrewView()) Sudo_Info::paintCaNhan(g, vecInfoCanhan, miniItem);
    if (isCrewView() && C::isTouchNoOrPC() && vecSudo->elementAt(IdSelect)) {
        g.setColor(0xFAF3D4);
        g.drawRect(wCur, miniItem / 2 + IdSelect * hItem, wCur - 1, hItem - 3);
    }
    for (int i = 0; isCrewView() && isshow && i < vecSudo->size(); i++)
        paintCard(g, *vecSudo->elementAt(i), wCur, miniItem + i * hItem);
    // The scroll bar has screen coordinates, so the shift must end before it is painted.
    C::resetTrans(g);
    if (!hasFocus()) return;
    MainTab::paint(g);
    if (list()->cmxLim > 0) bar()->paint(g);
}

void TabSuDo::paintSwitch(mGraphics& g) {
    const int x = xSwitch(), wPlate = wTab * 3 / 8;
    const auto paintLabel = [&](const std::string& text, int xText, int align, bool isOpen) {
        // The coloured plate goes to the label of the open view, and only while the page has the
        // focus.
        if (!hasFocus() || !isOpen) return mFont::sans_7b_black->drawString(g, text, xText, yTab + 9, align);
        g.setColor(colorMenu[4]);
        g.fillRect(align == mFont::LEFT ? x + 22 : x + 22 - wPlate, yTab + 7, wPlate, 16);
        FontBorderColor(g, text, xText, yTab + 9, align, COLOR_RED, COLOR_YELLOW);
    };
    paintLabel(T::tabCanhan, x + 7, mFont::RIGHT, !isCrewView());
    paintLabel(T::tabQheSudo, x + 37, mFont::LEFT, isCrewView());
    // Frame 0 is for a page without focus, 1 for the hero's view and 2 for the crew's.
    paintFrame(g, fraTwoTab, hasFocus() ? levelTab + 1 : 0, x + 22, yTab + 15, 0, anchorCentre);
    // Blinks while there are points to spend: shown for 8 ticks out of 10.
    if (Player::pointAttribute > 0 && C::gameTick % 10 <= 7)
        g.drawImage(MainEvent::imgNew, x + 31, yTab + 9, anchorCentre);
}

void TabSuDo::paintCard(mGraphics& g, const InfoMemList& mem, int x, int y) {
    const int wText = wCur - 52, middle = x + 45 + wText / 2;
    paintRect(g, x, y, wCur, 40, BOR_NO, 4);
    g.setColor(colorMenu[4]);
    g.fillRect(x + 45, y + 2, wText, 14);
    mFont::sans_7b_black->drawString(g, mem.title, middle, y + 3, mFont::CENTER);
    mFont::sans_7_white->drawString(g, mem.name, middle, y + 22, mFont::CENTER);
    g.drawImage(imgBorderIcon, x + 20, y + 20, anchorCentre);
    MainObject::paintHeadEveryWhere(g, mem.head, mem.hair, mem.hat, x + 18, y + 54, mGraphics::TRANS_NONE);
}

void TabSuDo::paintSelect(mGraphics& g, int xbegin, int ybegin, int wFocus) {
    g.setColor(0xB62222);
    g.drawRect(xbegin, ybegin + idSelect * hItem, wFocus, hItem);
}

// Doesn't draw `text`, but measures it to place the bonus, so the caller has to draw it from
// miniItem in sans_7_white.
void TabSuDo::paintAttPlusBuff(mGraphics& g, const std::string& text, int id, int y) {
    const auto& hero = *GameScreen::player;
    int64_t sum = sumOf(hero.vecAllInfoParty, id);
    for (int i = 0; i < hero.vecBuffCur->size(); i++) sum += sumOf(hero.vecBuffCur->elementAt(i)->vecInfoAtt, id);
    // Bonuses that cancel out, such as 5 and -5, draw nothing.
    if (sum == 0) return;
    const auto bonus = (sum > 0 ? "+" : "") + MainItem::valueWithUnit(id, int(sum));
    const int x = miniItem + mFont::sans_7_white->getWidth(text + " ");
    (sum > 0 ? mFont::sans_7_green : mFont::sans_7_red)->drawString(g, bonus, x, y, mFont::LEFT);
}
