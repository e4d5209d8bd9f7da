/*
 * Runs the chat window: it opens and closes conversations, switches between their tabs, and draws
 * the strip of tabs and the lines of the open one. idSelect is the index of the tab to open and
 * tabCur is the tab that is open; getCurTab brings the two together, while addNewChat may move
 * idSelect alone. CamTab scrolls the strip sideways. CamDetailChat scrolls the lines and is shared
 * by the tabs, so it is set up anew whenever one is opened. The screen below goes on being updated
 * and painted under the window.
 */
#include "social/ChatTabScreen.h"

#include <algorithm>

#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/ChatDetail.h"
#include "social/ChatTextField.h"
#include "social/InfoMemList.h"
#include "social/MainEvent.h"
#include "social/MainTextChat.h"
#include "social/MsgSpamSetup.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/Menu.h"
#include "ui/Scroll.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/Player.h"

using C = GameCanvas;

namespace {

enum { CMD_CLOSE_BUTTON = 0, CMD_CLOSE = 1, CMD_SEND = 3 };

// The width of the rolled edge on each side of the paper.
constexpr int wRoll = 24;
// When the window opens, a conversation of more than `linesMost` lines is cut to its newest `linesKept` lines, unless
// it has lines that the player has not read.
constexpr int linesMost = 40, linesKept = 30;
// At this number of tabs, a new one first closes an old one. If none may be closed, the number
// still grows.
constexpr int tabsMost = 100;

// Closes the oldest conversation that is not open. The tabs that the player cannot write to are few, and stay.
void closeOldestTalk(ChatTabScreen& chat) {
    // New tabs are added at the end, so the first one that may go is the oldest. The tab at
    // idSelect is spared too, as it may be waiting to be opened.
    for (int i = 0; i < chat.vecTabChat->size(); i++) {
        const auto& tab = chat.vecTabChat->elementAt(i);
        if (tab->typeChat != ChatDetail::TYPE_CHAT || tab == chat.tabCur || i == chat.idSelect) continue;
        chat.vecTabChat->removeElementAt(i);
        // The tabs behind the removed one move up by one place. If tab 2 goes while idSelect is 5,
        // the same tab is now at 4.
        if (i < chat.idSelect) chat.idSelect--;
        return;
    }
}

// Returns what the inbox shows of a message: its first line.
std::string preview(const std::string& content) {
    // The content must not be empty, because at(0) needs a first line. addNewChat returns earlier
    // in that case.
    const auto lines = mFont::sans_7_white->splitFontArray(content, MainEvent::wShort - 50);
    return lines.at(0) + (lines.size() > 1 ? "..." : "");
}

// Badge 3 is for English. The others are for the Vietnamese servers.
int badgeOfServer() { return C::language == 1 ? 3 : C::IndexServer > 2 ? C::IndexServer + 1 : C::IndexServer; }

}  // namespace

void ChatTabScreen::create() {
    // The layout comes first, as updateCamTab needs the window's place and width. It also needs
    // vecTabChat, from whose size it works out the scroll limit.
    layOut(225, 194);
    vecTabChat = make<mVector<ChatDetail>>();
    CamDetailChat = make<ListNew>();
    updateCamTab();
    cmdMenu = make<iCommand>(T::close, CMD_CLOSE_BUTTON, self(this));
    cmdCloseChat = make<iCommand>(T::close + " " + T::TroChuyen, CMD_CLOSE, self(this));
    cmdChat = make<iCommand>(T::chat, CMD_SEND, self(this));
    if (C::isTouch)
        cmdMenu->setPos(x + w - wItem / 2, y + wItem / 10 + wItem / 5 * 2 + miniItem / 2, MainTab::fraCloseTab, "");
    left = menuCMD = cmdMenu;
}

// Works out the window's place and the area for the lines. wMost and hMost are upper limits; on a
// small screen the window shrinks to fit.
void ChatTabScreen::layOut(int wMost, int hMost) {
    w = std::min(wMost, MotherCanvas::w);
    h = std::min(hMost, MotherCanvas::h - C::hCommand - 10);
    x = MotherCanvas::hw - w / 2;
    // Without touch, the window moves up by half the height of the command bar, which leaves room
    // for the bar at the bottom.
    y = MotherCanvas::hh - h / 2 - (C::isTouch ? 0 : C::hCommand / 2);
    xBe = x + miniItem + wRoll;
    yBe = y + miniItem + wItem;
    // Example: with w = 225 and miniItem = 5, the lines get 225 - 10 - 48 = 167 pixels.
    wCon = w - 2 * miniItem - 2 * wRoll;
    // One of the three margins lies above the lines, the other two below them.
    hCon = h - 3 * miniItem - wItem;
    // The two extra lines are for those that are only partly visible at the upper and lower edge.
    hChat = hCon / C::hText + 2;
}

// -- Conversations ---------------------------------------------------------------------------------------------------

int ChatTabScreen::indexOfTab(const std::string& name) const {
    for (int i = 0; i < vecTabChat->size(); i++)
        if (vecTabChat->elementAt(i)->name == name) return i;
    return -1;
}

void ChatTabScreen::addNewChat(const std::string& name, const std::string& FristContent, const std::string& content,
                               int8_t type, bool isFocus, int color) {
    int index = indexOfTab(name);
    if (index < 0) {
        if (vecTabChat->size() >= tabsMost) closeOldestTalk(*this);
        // The size is read after closeOldestTalk, which may have made the list shorter.
        index = vecTabChat->size();
        vecTabChat->addElement(make<ChatDetail>(name, type));
        // Only the limit changes here. updateCamTab would make a new camera and so throw the strip
        // back to its start.
        CamTab->cmxLim = scrollLimitOfTabs();
    }
    // This only chooses the tab. It opens with the next getCurTab, for example from Show, and this
    // works for empty content too.
    if (isFocus) idSelect = index;
    if (content.empty()) return;
    const auto tab = vecTabChat->elementAt(index);
    // The inbox entry is filed under the tab's name, by which getCurTab later finds it to mark it
    // as read. It shows the content without FristContent.
    InfoMemList::setTypeEvent(-1, InfoMemList::ADD_CHAT, name, preview(content), 0, 0);
    tab->addString(FristContent + content, name, color);
}

void ChatTabScreen::addNewChatCheckSpam(const std::string& name, const std::string& FristContent,
                                        const std::string& content, int8_t type, bool isFocus) {
    const auto tab = social::tabOfPlayer(name);
    // A conversation that already has a tab goes on, even if its partner counts as a stranger.
    // Otherwise the message is held back and no tab is made.
    if (MsgSpamSetup::isCheckSpam(MsgSpamSetup::STRANGERS, name) && indexOfTab(tab) < 0)
        return MsgSpamSetup::holdBack(name, content);
    addNewChat(tab, FristContent, content, type, isFocus);
}

void ChatTabScreen::checkRemoveTab(const std::string& name) {
    vecTabChat->removeElementAt(indexOfTab(name));
    // If the last of five tabs is removed while idSelect is 4, it becomes 3. With no tabs left it
    // is 0, not -1.
    idSelect = std::max(0, std::min(idSelect, vecTabChat->size() - 1));
    updateCamTab();
}

void ChatTabScreen::checkRemove() {
    for (int i = 0; i < vecTabChat->size(); i++) {
        const auto& tab = vecTabChat->elementAt(i);
        const bool isOfClan =
            tab->typeChat >= ChatDetail::TYPE_CLAN_CHAT && tab->typeChat <= ChatDetail::TYPE_CLAN_INFO;
        // A conversation of 40 lines stays whole, one of 41 is cut to 30. The gap between the two
        // numbers spares a cut at each opening.
        if (isOfClan || tab->hasUnreadLines || tab->vecDetail->size() <= linesMost) continue;
        while (tab->vecDetail->size() > linesKept) tab->vecDetail->removeElementAt(0);
    }
}

// Opens the tab with this index and marks it as read. Without such a tab, tabCur and the commands
// stay as they are.
void ChatTabScreen::getCurTab(int id) {
    idSelect = id;
    const auto tab = vecTabChat->elementAt(id);
    if (!tab) return;
    // tabCur must be set before updateCameraNew and getRightCmd, which both work on it.
    tabCur = tab;
    if (const auto entry = InfoMemList::getEvent(tab->name, InfoMemList::ADD_CHAT)) entry->isNew = false;
    // The count comes after the entry has lost its mark, so that this conversation no longer
    // counts as news.
    social::recountNews();
    // From now on checkRemove may cut the lines of this tab.
    tab->isNew = tab->hasUnreadLines = false;
    updateCameraNew(0, NEW);
    scrollToCurrentTab();
    getRightCmd();
    // Until the player opens this tab, strHethong holds the news that the game has logged in again by itself.
    if (tab->name == T::hethong) Player::strHethong.clear();
}

void ChatTabScreen::getRightCmd() {
    if (!C::isTouchNoOrPC()) return;
    // The commands of the tab before must go, as the new one may have no field to type in.
    right = center = nullptr;
    const auto field = tabCur ? tabCur->tfchat : nullptr;
    if (!field) return;
    field->setFocus(true);
    center = cmdChat;
    if (!C::isTouch) right = field->cmdClear;
}

// The current tab is wPaintTab wide and each other one half of that, so n tabs take n + 1 halves.
// Example: 5 tabs with wPaintTab = 60 take 180 pixels; with wCon = 167 the strip scrolls by up to
// 13.
int ChatTabScreen::scrollLimitOfTabs() const { return std::max(0, (vecTabChat->size() + 1) * wPaintTab / 2 - wCon); }

void ChatTabScreen::updateCamTab() {
    CamTab = make<ListNew>(x, y, wCon, wItem + 2 * miniItem, 0, 0, scrollLimitOfTabs(), true);
}

// Aims the middle of the current tab at the middle of the window. The tab begins after idSelect
// halves, and its middle is one half further on.
void ChatTabScreen::scrollToCurrentTab() { CamTab->setToX(xBe - x + (idSelect + 1) * wPaintTab / 2 - w / 2); }

void ChatTabScreen::updateCameraNew(int size, int8_t type) {
    if (tabCur) tabCur->scrollToNewLines(CamDetailChat, xBe, yBe, wCon, hCon, size, type);
}

// -- Showing and closing ---------------------------------------------------------------------------------------------

void ChatTabScreen::Show(const Ref<MainScreen>& screen) {
    // An open chat line or menu would take the taps and letters that are meant for this window.
    ChatTextField::isShow = false;
    if (C::menuCur) C::menuCur->isShowMenu = false;
    // This must come before getCurTab, which clears the unread mark that protects lines from the
    // cut, and which sets the camera by the number of lines left.
    checkRemove();
    getCurTab(idSelect);
    MainScreen::Show(screen);
}

void ChatTabScreen::commandPointer(int index, int subIndex) {
    if (index == CMD_CLOSE_BUTTON) {
        // The button takes the detour over cmdCloseChat, which comes back here as CMD_CLOSE, so
        // there is one way to close the window.
        cmdCloseChat->perform();
    } else if (index == CMD_CLOSE) {
        // Opening the tab anew marks as read the lines that came while it was open.
        if (tabCur) ChatTabScreen::getCurTab(vecTabChat->indexOf(tabCur));
        const auto below = lastScreen ? lastScreen : Ref<MainScreen>(C::gameScr);
        // The screen below is shown with the lastScreen that it already had, not with this window.
        below->Show(below->lastScreen);
    } else if (index == CMD_SEND && tabCur) {
        tabCur->addStartChat(GameScreen::player->name);
    }
}

bool ChatTabScreen::keyBack() {
    if (!MainScreen::keyBack()) cmdCloseChat->perform();
    return false;
}

// -- Ticks, keys and taps --------------------------------------------------------------------------------------------

void ChatTabScreen::updateScreenBelow() {
    if (const auto below = lastScreen) guarded("screen below", [&] { below->update(); });
}

void ChatTabScreen::update() {
    updateScreenBelow();
    CamDetailChat->moveCamera();
    CamTab->moveCamera();
    const auto tab = tabCur;
    if (!tab) return;
    // The cameras have moved by now, so the scroll bar shows the place at which the lines are
    // drawn in this tick.
    tab->scrChat->setYScrool(CamDetailChat->cmx, CamDetailChat->cmxLim);
    if (tab->tfchat) tab->tfchat->update();
}

void ChatTabScreen::keyPress(int keyCode) {
    if (const auto field = tabCur ? tabCur->tfchat : nullptr) field->keyPressed(keyCode);
}

int ChatTabScreen::tabStepByArrows() const {
    const int step = social::stepByArrows(C::keyLeft, C::keyRight);
    // At either end of the strip there is no tab at the next index, so the step becomes 0 and the
    // current tab stays.
    return vecTabChat->elementAt(idSelect + step) ? step : 0;
}

void ChatTabScreen::updatekey() {
    if (const int step = tabStepByArrows()) getCurTab(idSelect + step);
    if (const int step = social::stepByArrows(C::keyUp, C::keyDown))
        CamDetailChat->setToX(CamDetailChat->cmtoX + step * C::hText);
    AvMain::updatekey();
    updatekeyPCForTField();
    if (C::UseKey(C::NEW_RIGHT)) cmdCloseChat->perform();
}

void ChatTabScreen::updatePointer() {
    CamTab->updatePos_LEFT_RIGHT();
    CamDetailChat->update_Pos_UP_DOWN();
    // The closing cross lies over the end of the strip of tabs, so it gets a tap first.
    if (C::isTouch) cmdMenu->updatePointer();
    if (C::isPointSelect(x + wItem / 2, y, w - wItem, wItem + 2 * miniItem)) {
        // The tap is used up here even if it hits no other tab, so that nothing behind the strip
        // reacts to it.
        C::isPointerSelect = false;
        // The current tab has two places in the strip, each other tab one. `half` is the number of the tapped place.
        const int current = vecTabChat->indexOf(tabCur), half = (CamTab->cmx + C::px - xBe) / (wPaintTab / 2);
        // Example: if tab 2 is current, places 0 and 1 are tabs 0 and 1, places 2 and 3 are both
        // tab 2, and place 4 is tab 3.
        const int tapped = half > current ? half - 1 : half;
        if (tapped != current && vecTabChat->elementAt(tapped)) getCurTab(tapped);
    }
    if (const auto field = tabCur ? tabCur->tfchat : nullptr) TField::updatePointers({field});
    AvMain::updatePointer();
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void ChatTabScreen::paintWindow(mGraphics& g) {
    if (const auto below = lastScreen) guarded("paint screen below", [&] { below->paint(g); });
    C::resetTrans(g);
    MainTab::paintPaperTab(g, x, y, w, h);
    paintRect(g, xBe - miniItem, yBe - miniItem, wCon + 2 * miniItem - 1, hCon + 2 * miniItem, BOR_NO, 4);
}

void ChatTabScreen::clipTabs(mGraphics& g) { g.setClip(xBe - miniItem, y, wCon + 2 * miniItem, wItem + 2 * miniItem); }

void ChatTabScreen::paint(mGraphics& g) {
    paintWindow(g);
    if (tabCur) {
        paintTabs(g);
        // paintTabs leaves the drawing shifted by the strip's scrolling. The field and the lines
        // must not be shifted by that.
        C::resetTrans(g);
        if (tabCur->tfchat) tabCur->tfchat->paint(g);
        paintLines(g);
    }
    AvMain::paint(g);
    if (tabCur && CamDetailChat->cmxLim > 0) tabCur->scrChat->paint(g);
}

void ChatTabScreen::paintTabs(mGraphics& g) {
    constexpr int wBadge = 9;
    const int current = vecTabChat->indexOf(tabCur), half = wPaintTab / 2;
    const int top = y + wItem / 10 + miniItem / 2, hTab = wItem * 4 / 5, yText = top + 4;
    clipTabs(g);
    g.translate(-CamTab->cmx, 0);
    // The other tabs are drawn first and the current one after them, so it lies on top where they
    // touch.
    for (int i = 0; i < vecTabChat->size(); i++) {
        if (i == current) continue;
        const auto& tab = vecTabChat->elementAt(i);
        // Tabs after the current one move one place on, because it takes two. With current = 1 and
        // half = 30, tab 0 is at xBe, the current tab at xBe + 30 and tab 2 at xBe + 90.
        const int xTab = xBe + (i < current ? i : i + 1) * half;
        // A tab with news is lit for 4 of every 8 ticks.
        const bool isLit = tab->isNew && (tab->timeNew + C::gameTick) % 8 < 4;
        paintRect(g, xTab, top, i < current ? half : half + 1, hTab, BOR_NO, isLit ? 1 : 2);
        // The copy keeps the clip of the whole strip. Without putting it back, the next tab would
        // be clipped to this one's area.
        const mGraphics before = g;
        g.clipRect(xTab + 1, top, half - 2, hTab);
        mFont::sans_7_white->drawString(g, tab->shortName, xTab + 2, yText, mFont::LEFT);
        g = before;
    }
    const int xTab = xBe + current * half;
    const bool hasBadge = current == 0 && !C::isDeviceStore();
    paintRect(g, xTab, top, wPaintTab, hTab, BOR_NO, 4);
    // badgeOfServer passes over 3 for the Vietnamese servers: IndexServer 2 gives badge 2, and 3
    // gives badge 4.
    if (hasBadge)
        paintFrame(g, Interface_Game::fraBorderNoti4, badgeOfServer(), xTab + wBadge, top + hTab / 2, 0, anchorCentre);
    const auto& name = tabCur->shortNameFocus;
    const int aside = hasBadge ? wBadge : 0;
    // The badge moves the middle of the name to the right by 9 pixels, which costs room on both
    // sides. With wPaintTab = 60, a bold name may be 40 pixels wide beside the badge and 58
    // without it. A wider one is drawn in the plain font.
    const bool fits = mFont::sans_7b_white->getWidth(name) <= wPaintTab - 2 * aside - 2;
    (fits ? mFont::sans_7b_white : mFont::sans_7_white)->drawString(g, name, xTab + half + aside, yText, mFont::CENTER);
}

void ChatTabScreen::paintLines(mGraphics& g) {
    // Above a field the lines end early. Without one, the negative value lets them run on into the
    // lower margin.
    const int hBelow = tabCur->tfchat ? tabCur->hField() : -miniItem;
    g.setClip(xBe - miniItem, yBe - miniItem + 1, wCon + 2 * miniItem, hCon - hBelow + 1);
    g.translate(0, -CamDetailChat->cmx);
    minChat = std::max(0, CamDetailChat->cmx / C::hText - 2);
    maxChat = minChat + hChat + 1;
    for (int i = minChat; i <= maxChat; i++)
        if (const auto& line = tabCur->vecDetail->elementAt(i))
            setTextColor(line->color)->drawString(g, line->text, xBe, yBe + i * C::hText, mFont::LEFT);
}
