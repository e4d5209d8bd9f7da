/*
 * Runs the inbox: it lists the entries, draws them, and turns the player's choice into a request
 * to the server. Each button is a command with an index that comes back to commandPointer, which
 * opens an entry or passes the index to answer. The entry meant is memCur, set from outside by
 * setMemCur, by doMenu, or from the selection on opening. Most answers end in delMem, which takes
 * the entry out and recounts the news.
 */
#include "social/MainEvent.h"

#include <algorithm>
#include <utility>

#include "character/MsgOtherCharInfo.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "readers/ReadMessenge.h"
#include "social/ChatTabScreen.h"
#include "social/InfoMemList.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

using C = GameCanvas;
using Service = GlobalService;

namespace {

// The order matters: commandPointer gives indices below CMD_OPEN to the base class and those after
// it, up to CMD_TAKE_DISCIPLE, to answer. A new answer must lie in that range, or the upper bound
// must move with it.
enum {
    CMD_CLOSE = 2,
    CMD_OPEN = 15,
    CMD_BEFRIEND,
    CMD_JOIN_PARTY,
    CMD_DELETE,
    CMD_DUEL,
    CMD_TRADE,
    CMD_LET_INTO_PARTY,
    CMD_LOOK_AT_RIVAL,
    CMD_TALK,
    CMD_JOIN_CLAN,
    CMD_ANSWER_CLAN_FIGHT,
    CMD_TAKE_DISCIPLE
};

// Draws a line of text, which ends in dots when it is wider than `room`.
void paintTextWithin(mGraphics& g, const Ref<mFont>& font, const std::string& text, int x, int y, int room) {
    // Text that fits is drawn unchanged. Otherwise the loop tries ever smaller values of `keep`,
    // beginning at no more than room / 2 so that long texts need fewer measurements: a room of 90
    // pixels starts at 45 at most.
    auto shown = text;
    for (int keep = std::min(int(text.size()), room / 2); keep > 0 && font->getWidth(shown) > room; keep--)
        shown = social::shortened(text, keep, keep, "...");
    font->drawString(g, shown, x, y, mFont::LEFT);
}

}  // namespace

void MainEvent::create(int8_t kind, const Ref<mVector<InfoMemList>>& vec) {
    PaintListScreen::create(kind, vec, T::cmdEvent, C::isTouch ? 210 : 180, 180);
    // Only without touch does the list give up the height of a button row, because only then does
    // vecMenu below hold buttons.
    hContent = hSub - C::hCommand - 10 - (C::isTouch ? 0 : iCommand::hButtonCmdNor);
    setCamera();
    const auto command = [&](const std::string& caption, int index, int subIndex = 0) {
        return make<iCommand>(caption, index, subIndex, self(this));
    };
    cmdSetEvent = command(T::view, CMD_OPEN);
    cmdAddfriend = command(T::addFriend, CMD_BEFRIEND);
    cmdAddParty = command(T::chapnhan, CMD_JOIN_PARTY);
    cmdDelEvent = command(T::del, CMD_DELETE);
    cmdFight = command(T::chapnhan, CMD_DUEL);
    cmdTrade = command(T::chapnhan, CMD_TRADE);
    cmdAcceptAddParty = command(T::chapnhan, CMD_LET_INTO_PARTY);
    cmdInfoEnemy = command(T::info, CMD_LOOK_AT_RIVAL);
    cmdTroChuyen = command(T::view, CMD_TALK);
    cmdAcceptClan = command(T::chapnhan, CMD_JOIN_CLAN);
    // Both buttons share one index; the subIndex tells them apart in answer, 0 for accepting and 1
    // for declining.
    cmdAcceptFightClan = command(T::chapnhan, CMD_ANSWER_CLAN_FIGHT, 0);
    cmdCancelFightClan = command(T::cancel, CMD_ANSWER_CLAN_FIGHT, 1);
    cmdAcceptSudo = command(T::chapnhan, CMD_TAKE_DISCIPLE);
    vecMenu = C::isTouch ? commandList({}) : commandList({cmdSetEvent, cmdClose});
    okCMD = cmdSetEvent;
    isDelEvent = true;
}

void MainEvent::beginShow() {
    idCommand = 0;
    setPosCmdNew(0, vecMenu);
}

// Lets the list scroll to entries that come while the inbox is open.
void MainEvent::update() {
    PaintListScreen::update();
    // std::exchange stores the present number of rows and returns that of the last tick, so the
    // limit is computed only when the number has changed. It stays 0 as long as all rows fit into
    // hContent.
    if (std::exchange(rowsLastTick, numRow()) != numRow())
        list->cmxLim = std::max(0, numRow() * hItem + 2 * miniItem - hContent);
}

void MainEvent::setMemCur(const Ref<InfoMemList>& mem) {
    memCur = mem;
    // An open menu of the inbox was about another entry, and would now delete this one.
    if (C::currentScreen == self(this) && C::menuCur) C::menuCur->isShowMenu = false;
}

void MainEvent::commandPointer(int index, int subIndex) {
    if (index == CMD_CLOSE) {
        // This index is below CMD_OPEN, so after the recount it also goes on to the base class at
        // the end of the method.
        social::recountNews();
    } else if (index == CMD_OPEN) {
        // If no row is at idSelect, memCur keeps the entry it was last given. The local `mem` then
        // holds on to the entry while its action runs, even if memCur is changed meanwhile.
        if (const auto selected = vecPlayer->elementAt(idSelect)) memCur = selected;
        if (const auto mem = memCur) mem->setAction();
    } else if (index > CMD_OPEN && index <= CMD_TAKE_DISCIPLE) {
        if (const auto mem = memCur) answer(mem, index, subIndex);
    }
    if (index < CMD_OPEN) PaintListScreen::commandPointer(index, subIndex);
}

// Cases that break are settled by the answer: the entry is removed and the dialog closed. Cases
// that return leave the entry in the inbox. CMD_DELETE has no case of its own, so it takes the
// default and removes the entry without telling the server.
void MainEvent::answer(const Ref<InfoMemList>& mem, int index, int subIndex) {
    const auto& server = Service::gI();
    const auto id = int16_t(mem->id);
    switch (index) {
        case CMD_BEFRIEND:
            server->Friend(Service::FRIEND_ACCEPT, mem->id);
            break;
        case CMD_JOIN_PARTY:
            server->Party(ReadMessenge::PARTY_APPCEPT, id);
            break;
        case CMD_DUEL:
            server->Fight(Service::FIGHT_ACC, id, mem->typeFight);
            break;
        case CMD_TRADE:
            server->Trade(ReadMessenge::TRADE_INVITE, id, 0, 1, "");
            break;
        case CMD_LET_INTO_PARTY:
            server->Party(ReadMessenge::PARTY_APPCEPT_ADD, id);
            break;
        case CMD_LOOK_AT_RIVAL:
            C::gameScr->ShowInfoOtherPlayer(mem->name);
            MsgOtherCharInfo::infoFight = mem;
            return;
        case CMD_TALK:
            return social::openConversation(mem->name);
        case CMD_JOIN_CLAN:
            // When OnePress refuses the press, nothing is sent and the entry stays as it is.
            if (!OnePress::acceptPress(OnePress::Invitation, id)) return;
            return server->Clan_CMD(Service::CLAN_NHAN_LOI_MOI, "", mem->id, 0);
        case CMD_ANSWER_CLAN_FIGHT:
            server->Clan_Fight(subIndex == 0 ? Service::CLAN_FIGHT_ACCEPT : Service::CLAN_FIGHT_NO_ACCEPT, id,
                               mem->typeFight);
            return C::end_Dialog();
        case CMD_TAKE_DISCIPLE:
            if (!OnePress::acceptPress(OnePress::Invitation, id)) return;
            return server->Sudo_CMD(Service::SUDO_ACCEPT_JOIN_CLAN, mem->name, mem->id, 0);
        default:
            break;
    }
    delMem(mem);
    C::end_Dialog();
}

// The news are recounted last, so that the count no longer includes the removed entry.
void MainEvent::delMem(const Ref<InfoMemList>& row) {
    // Holds its own reference, because `row` may refer to a variable or a list slot that changes
    // during the removal.
    const auto mem = row;
    mem->isNew = false;
    if (mem->typeEvent == InfoMemList::ADD_CHAT) C::chatTabScr->checkRemoveTab(mem->name);
    vecPlayer->removeElement(mem);
    setCamera();
    // The last row may just have gone, so the selection is fitted to the rows that remain.
    if (C::isTouchNoOrPC()) idSelect = resetSelect(idSelect, numRow() - 1, false);
    social::recountNews();
}

void MainEvent::doMenuTouchPlayer() { cmdSetEvent->perform(); }

void MainEvent::doMenu() {
    memCur = vecPlayer->elementAt(idSelect);
    // No menu opens without a selected entry, or for one that carries the hero's own id.
    if (!memCur || memCur->id == GameScreen::player->ID) return;
    // The first row cannot be deleted from the menu; paintInfo likewise draws no cross on it.
    social::startMenu(memCur->name, commandList({cmdSetEvent, social::when(idSelect > 0, cmdDelEvent)}));
}

void MainEvent::paintInfo(mGraphics& g, const Ref<InfoMemList>& mem, int xpaint, int ypaint, int i, int wsub) {
    const int middle = ypaint + hItem / 2;
    const bool hasCross = C::isTouch && i > 0;
    // A cross at the right edge costs room. With wsub 150 a row with a cross has 140 pixels, which
    // leaves 115 for the name and 110 for the info; without one it has 168, leaving 143 and 138.
    const int room = wsub + (hasCross ? -10 : 18);
    paintTextWithin(g, mFont::sans_7b_black, mem->name, xpaint + 25, ypaint, room - 25);
    paintTextWithin(g, mFont::sans_7_black, mem->info, xpaint + 30, ypaint + C::hText, room - 30);
    paintFrame(g, fraEvent, mem->indexIconEvent, xpaint + 10, middle, 0, anchorCentre);
    if (mem->isNew) g.drawImage(imgNew, xpaint + 11, middle - 10, anchorCentre);
    // The line separates rows, so the last row has none.
    if (i < numRow() - 1) paintLine(g, xpaint, ypaint, wsub);
    if (hasCross) g.drawImage(imgIconDel, xpaint + wsub, middle, anchorCentre);
}

// The second rectangle is one pixel shorter at each end but one pixel higher above and below,
// which gives the line rounded ends.
void MainEvent::paintLine(mGraphics& g, int xpaint, int ypaint, int wsub) {
    g.setColor(colorMenu[4]);
    g.fillRect(xpaint + 4, ypaint + hItem - 4, wsub - 8, 2);
    g.fillRect(xpaint + 5, ypaint + hItem - 5, wsub - 10, 4);
}

void MainEvent::paintShort(mGraphics& g, int x, int y, const Ref<InfoMemList>& mem) {
    // With x = 100 the banner spans 40 to 160. The name starts at 70 with 88 pixels of room and
    // the info at 75 with 83, so both end by 158, inside the border.
    const int left = x - wShort / 2, line = GameCanvas::hText;
    AvMain::paintRect(g, left, y, wShort, hShort, AvMain::BOR_WHITE, 2);
    AvMain::paintFrame(g, fraEvent, mem->indexIconEvent, left + 15, y + hShort / 2, 0, anchorCentre);
    paintTextWithin(g, mFont::sans_7b_black, mem->name, left + 30, y + line / 2, wShort - 32);
    paintTextWithin(g, mFont::sans_7_black, mem->info, left + 35, y + 3 * line / 2, wShort - 37);
}
