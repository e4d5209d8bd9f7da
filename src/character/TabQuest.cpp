/*
 * Shows the hero's quests as rows of a scrolling list and opens a dialog about the chosen one. A
 * choice takes effect in getQuestCur, which sets questCur, the soft keys and both marquee texts
 * together, so keys, taps and the tick all lead there. Player::vecQuest can change while the page
 * is open, which update notices by comparing the chosen row's object with questCur. beginFocus
 * needs the scroll bar that create makes.
 */
#include "character/TabQuest.h"

#include <algorithm>

#include "character/MainQuest.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MarqueeText.h"
#include "ui/MsgDialog.h"
#include "ui/Scroll.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;

constexpr int CMD_SHOW = 0;
constexpr int xTitle = 30, xPlace = 36;

// Returns a quest's title in the list. A quest that the hero has not accepted yet is only called new: the person who
// gives it tells what it is about.
std::string titleOf(const MainQuest& quest) {
    if (quest.statusQuest != MainQuest::STATUSQUEST_ADD) return quest.name + quest.getMainSub();
    return T::newquest + (quest.typeMainSub == MainQuest::MAIN ? quest.getMainSub() : "");
}

}  // namespace

void TabQuest::create(const std::string& name) {
    ListTab::create(name, QUEST_ICON);
    list = make<ListNew>();
    scrQuest = make<Scroll>();
    initCmd();
    marName = make<MarqueeText>(wCur - miniItem - xTitle);
    marInfo = make<MarqueeText>(wCur - miniItem - xPlace);
    // A box 100 high with rows of 30 gives 4. The loop in paint includes first + maxPaint and so
    // reaches five rows, enough for a row cut off at either end.
    maxPaint = quot(hCur, wItemCur) + 1;
}

void TabQuest::initCmd() { cmdShow = make<iCommand>(T::show, CMD_SHOW, self(this)); }

void TabQuest::beginFocus() {
    // paintRow starts the rows 2 * miniItem down, so the three margins leave one below the last
    // row.
    list = makeListWithBar(Player::vecQuest->size() * wItemCur + 3 * miniItem, *scrQuest);
    IdSelect = C::isTouchNoOrPC() ? 0 : -1;
    getQuestCur(IdSelect);
}

// An id without a quest, such as the -1 of touch devices, clears questCur and the soft keys.
void TabQuest::getQuestCur(int id) {
    questCur = Player::vecQuest->elementAt(id);
    center = okCMD = questCur ? cmdShow : nullptr;
    if (!questCur) return;
    marName->setdata(titleOf(*questCur), mFont::sans_7b_black);
    marInfo->setdata(questCur->strNPC_Map, mFont::sans_7_black);
}

void TabQuest::commandPointer(int index, int subIndex) {
    if (index == CMD_SHOW && questCur) showDialogQuest();
}

void TabQuest::showDialogQuest() {
    const auto dialog = make<MsgDialog>();
    dialog->setinfoQuest(questCur, false);
    C::Start_Current_Dialog(dialog);
}

void TabQuest::update() {
    // When a quest was given up or has reached its next status, its row holds another object.
    if (!(Player::vecQuest->elementAt(IdSelect) == questCur)) getQuestCur(IdSelect);
    scrollRows(*list, *scrQuest);
    marName->update2();
    marInfo->update();
}

void TabQuest::updatekey() {
    if (const int step = arrows::upDown()) {
        IdSelect = resetSelect(IdSelect + step, Player::vecQuest->size() - 1, false);
        getQuestCur(IdSelect);
        // Brings the chosen row near the middle: row 5 of height 30 in a box of 120 scrolls to 30
        // * 6 - 60 = 120.
        if (C::isTouchNoOrPC()) list->setToX(wItemCur * (IdSelect + 1) - hCur / 2);
    }
    leavePageOnLeftOrRight();
    MainTab::updatekey();
}

void TabQuest::updatePointer() {
    list->update_Pos_UP_DOWN();
    if (takeTap())
        if (const int row = (C::py + list->cmx - yCurBegin) / wItemCur; Player::vecQuest->elementAt(row)) {
            // Choosing comes first, so that the dialog has its quest. The exchange returns the old
            // row, so only a tap on the row already chosen opens the dialog.
            getQuestCur(row);
            if (std::exchange(IdSelect, row) == row) showDialogQuest();
        }
    MainTab::updatePointer();
}

void TabQuest::paint(mGraphics& g) {
    paintBoxAndClip(g, *list);
    const int first = std::max(0, list->cmx / wItemCur);
    for (int row = first; row <= first + maxPaint && row < Player::vecQuest->size(); row++) paintRow(g, row);
    paintBarAndSoftKeys(g, *list, *scrQuest);
}

void TabQuest::paintRow(mGraphics& g, int row) {
    const auto& quest = *Player::vecQuest->elementAt(row);
    const int y = 2 * miniItem + row * wItemCur, t = C::gameTick;
    const bool isChosen = row == IdSelect && hasFocus();
    // Long texts run only in the chosen row, and only while the list stands still.
    const bool isRunning = isChosen && (marName->isRun || marInfo->isRun) && list->cmtoX == list->cmx;
    paintFrame(g, fraQuest, quest.statusQuest + 1, miniItem + 22, y + wItemCur / 4, mGraphics::TRANS_NONE,
               anchorCentre);
    if (isRunning) g.clipRect(miniItem + xTitle, y - 2, marName->maxW, wItemCur);
    const auto& font = quest.statusQuest == MainQuest::STATUSQUEST_ADD ? mFont::sans_7_blue : mFont::sans_7b_white;
    font->drawString(g, titleOf(quest), miniItem + xTitle - (isRunning ? marName->xplus : 0), y - 2, mFont::LEFT);
    mFont::sans_7_white->drawString(g, quest.strNPC_Map, miniItem + xPlace - (isRunning ? marInfo->xplus : 0),
                                    y + C::hText - 4, mFont::LEFT);
    // Gives the rows that follow the whole list to paint in again, instead of the narrow strip of
    // the running text.
    if (isRunning) setClip(g, *list);
    if (isChosen)
        g.drawRegion(imgSelect, 0, 0, 12, 16, mGraphics::TRANS_MIRROR_ROT270, float(miniItem + 16 - t % 6 / 2),
                     float(y + 4), anchorRight);
}
