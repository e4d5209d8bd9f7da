/*
 * Keeps a clan's log as rows of text, where one entry takes one or more neighbouring rows and its
 * head line carries the title, colours and event. New entries pass through addOneChat, which picks
 * their look by kind, and addStringClan, which stores them. idSelect is a row number, not an entry
 * number, so code that removes rows or takes a tapped row has to bring it back to a head line. A
 * selected request to join is copied into memCur, and the dialog and the answer to the server work
 * from that copy.
 */
#include "social/Clan_Chat.h"

#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/Clan_Screen.h"
#include "social/InfoMemList.h"
#include "social/MainClan.h"
#include "social/MainTextChat.h"
#include "social/SocialKit.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

using C = GameCanvas;

namespace {

enum { CMD_VIEW, CMD_ACCEPT, CMD_REFUSE, CMD_SEND };

// Counts entries, not rows.
constexpr int entriesKept = 31;
// The width of the box that tells when the next gift may be given. It stands to the left of the chat line.
constexpr int wGift = 60;

}  // namespace

void Clan_Chat::setPos(int x, int y, int w, int h, int margin, int hchat) {
    // The field starts 60 to the right and is 60 narrower, which leaves the bottom left corner to
    // the box drawn by paintGift.
    tfchat = make<TField>(x + wGift, y + h - TField::getHeight(), w - wGift);
    tfchat->setStringNull(T::TroChuyen);
    tfchat->setFocus(true);
    LogTab::setPos(x, y, w, h, margin, hchat);
    cmdView = make<iCommand>(T::view, CMD_VIEW, self(this));
    cmdChoVaoClan = make<iCommand>(T::chapnhan, CMD_ACCEPT, self(this));
    cmdTuChoiVaoClan = make<iCommand>(T::tuchoi, CMD_REFUSE, self(this));
    cmdChat = make<iCommand>(T::chat, CMD_SEND, self(this));
    if (!C::isTouch) center = cmdChat;
}

// -- Entries ---------------------------------------------------------------------------------------------------------

void Clan_Chat::addOneChat(int16_t IDChat, int16_t IDMem, const std::string& sender, const std::string& str,
                           int8_t typeAction, int64_t time) {
    // The sender is looked up by name. If he is not found among the members, his rank stays empty
    // and the entry is added all the same.
    const auto mem = Clan_Screen::getMemInCLan(sender);
    const auto rank = mem ? mem->getCaptionClan(mem->chucInClan) : "";
    // An event of -1 marks an entry that asks for nothing. paintText draws a button only for
    // events from 0 up.
    const auto add = [&](const std::string& title, const std::string& textRight, int8_t typeBg, int8_t event = -1) {
        addStringClan(IDChat, str, title, textRight, typeBg, event, IDMem, time);
    };
    switch (typeAction) {
        case EVENT_CHAT:
            return add(sender, rank, IDMem == GameScreen::player->ID ? BG_BLUE : BG_BLUE_DARK);
        case EVENT_MAU_DO:
            return add(sender, "", BG_RED);
        case EVENT_THONG_BAO:
            // The title is a fixed label here, so the sender's name moves to the right side.
            return add(T::thongbaobang, sender, BG_ORANGE);
        case EVENT_DONATE:
            return add(sender, rank, BG_GREEN);
        case EVENT_XIN_VAO_CLAN:
            return add(sender, "", BG_ORANGE, EVENT_XIN_VAO_CLAN);
        default:
            return;
    }
}

void Clan_Chat::addStringClan(int16_t ID, const std::string& str, const std::string& nametext,
                              const std::string& textRight, int8_t typeBg, int8_t IDEvent, int16_t IdMem,
                              int64_t time) {
    if (str.empty()) return;
    const bool isAlert = typeBg == BG_RED;
    // In an alert the name and the message run on in one text. Other entries break after the name,
    // so that the head line is a title with room for textRight.
    const auto head = addEntry(ID, nametext + (isAlert ? " " : "\n") + str, typeBg, time);
    if (!isAlert) head->textRight = textRight;
    head->typeLeftRight = typeBg == BG_BLUE ? TAIL_LEFT : typeBg == BG_BLUE_DARK ? TAIL_RIGHT : TAIL_NONE;
    head->typeEvent = IDEvent;
    head->nameText = nametext;
    head->IDMem = IdMem;
    // A negative idSelect means that nothing is selected yet. Later entries leave the player's
    // selection where it is.
    if (idSelect < 0) selectNewest();
    // When the title is the player's own name, another word is shown in its place. nameText was
    // set before and keeps the real name, which an answer to a request needs.
    if (!social::isMe(head->text)) return;
    head->text = T::ban;
    head->color = COLOR_BLUE;
}

void Clan_Chat::RemoveChat(int16_t id) {
    const auto isOfEntry = [&](int i) { return i < vecDetail->size() && vecDetail->elementAt(i)->IdText == id; };
    // The rows of an entry are adjacent and share its id, so the first match is found and rows are
    // removed at that same index until the id changes. An unknown id runs to the end and removes
    // nothing.
    int first = 0;
    while (first < vecDetail->size() && !isOfEntry(first)) first++;
    while (isOfEntry(first)) vecDetail->removeElementAt(first);
    setLim();
    CamDetailChat->cmxLim = limY;
    CamDetailChat->setToX(CamDetailChat->cmtoX);
    // The rows below have moved up, so idSelect may now point into the middle of an entry.
    idSelect = headLineOf(idSelect);
    // Withdraws the soft key if the request it would open is the one that has gone.
    if (memCur && memCur->idEvent == id) left = nullptr;
}

void Clan_Chat::checkRemoveChat() {
    int oldest = vecDetail->size();
    // Steps back from the end, one entry per round. With 33 entries of 2 rows, `oldest` goes from
    // 66 down to 4, and the rows 0 to 3 are removed. With exactly 31 entries it ends at 0 and
    // nothing goes.
    for (int kept = 0; kept < entriesKept; kept++) {
        oldest = headLineOf(oldest - 1);
        if (oldest < 0) return;
    }
    while (oldest-- > 0) vecDetail->removeElementAt(0);
    setLim();
    updateCameraNew(0, ChatTabScreen::NEW);
    setXCam();
}

// -- Requests to join ------------------------------------------------------------------------------------------------

bool Clan_Chat::takeSelectedRequest() {
    // Changes memCur only if every test passes, so a failed call leaves the earlier request in
    // place. The event is stored on head lines alone, hence the test for one.
    const auto head = vecDetail->elementAt(idSelect);
    if (!head || !head->isHeadLine() || head->typeEvent != EVENT_XIN_VAO_CLAN || !MainClan::isPhongChuc()) return false;
    memCur = make<InfoMemList>(head->IDMem);
    memCur->name = head->nameText;
    // This is the entry's id, by which RemoveChat recognises the request and which answerRequest
    // sends back.
    memCur->idEvent = head->IdText;
    return true;
}

void Clan_Chat::setEvent() {
    const int head = headLineOf(idSelect);
    if (head < 0) return;
    idSelect = head;
    if (takeSelectedRequest()) cmdView->perform();
}

void Clan_Chat::answerRequest(const InfoMemList& request, bool isAccepted) {
    const auto answer = isAccepted ? GlobalService::CLAN_ACCEPT_JOIN_CLAN : GlobalService::CLAN_NO_ACCEPT_JOIN_CLAN;
    GlobalService::gI()->Clan_CMD(answer, request.name, request.idEvent, 0);
}

void Clan_Chat::commandPointer(int index, int subIndex) {
    if (index == CMD_SEND) return sendChat();
    if (index == CMD_ACCEPT || index == CMD_REFUSE) {
        // The dialog closes whether or not there is a request to answer. The entry stays in the
        // log until RemoveChat is called for it.
        C::end_Dialog();
        if (memCur) answerRequest(*memCur, index == CMD_ACCEPT);
    } else if (index == CMD_VIEW && memCur) {
        C::Start_Normal_DiaLog(memCur->name + T::muonvaoClan, commandList({cmdChoVaoClan, cmdTuChoiVaoClan}), true);
    }
}

// -- Ticks, keys and taps --------------------------------------------------------------------------------------------

void Clan_Chat::selectNewest() {
    idSelect = headLineOf(vecDetail->size() - 1);
    // While a dialog asks about a request to join, `memCur` must not change: the player's answer is for that request.
    if (!C::currentDialog) left = social::when(!C::isTouch && takeSelectedRequest(), cmdView);
}

void Clan_Chat::beginFocus() {
    // Old rows must go first, because the removal shifts the row numbers that selectNewest then
    // sets. The scroll to the end comes last and replaces the position that checkRemoveChat has
    // set.
    checkRemoveChat();
    selectNewest();
    if (C::isTouchNoOrPC()) tfchat->setFocus(true);
    CamDetailChat->setToX(CamDetailChat->cmxLim);
    updateTime();
}

void Clan_Chat::setXCam() {
    // Puts the lower edge of the entry a quarter of hCon below the top of the view. With rows 12
    // high, hCon 160, idSelect 10 and 3 rows, this gives 13 * 12 - 40 = 116, just above the
    // entry's top at 120. With 6 rows it would give 152 and hide the top, which updatekey
    // corrects.
    CamDetailChat->setToX((idSelect + (chatCur ? chatCur->lenghtText : 0)) * C::hText - hCon / 4);
}

void Clan_Chat::update() {
    LogTab::update();
    tfchat->update();
    constexpr int ticksBetweenRemovals = 500;
    // Old entries are removed only while the view rests at the end, so rows do not shift under a
    // player who is reading further up.
    const bool isAtEnd = CamDetailChat->cmx == CamDetailChat->cmxLim;
    if (isAtEnd && C::gameTick % ticksBetweenRemovals == 0) checkRemoveChat();
}

void Clan_Chat::updatekey() {
    if (const int step = social::stepByArrows(C::keyUp, C::keyDown)) {
        // Skips the rows between head lines. If the search runs off either end of the log, the
        // selection stays as it was.
        int line = idSelect + step;
        while (vecDetail->elementAt(line) && !vecDetail->elementAt(line)->isHeadLine()) line += step;
        if (vecDetail->elementAt(line)) idSelect = line;
        // Must be set before setXCam, which reads the length of the entry from it.
        chatCur = vecDetail->elementAt(idSelect);
        left = social::when(takeSelectedRequest(), cmdView);
        setXCam();
        // The top of the selected bubble stays in view, however long the bubble is.
        if (CamDetailChat->cmtoX > idSelect * C::hText && vecDetail->elementAt(line))
            CamDetailChat->setToX(idSelect * C::hText);
    }
    AvMain::updatekey();
}

void Clan_Chat::updatePointer() {
    LogTab::updatePointer();
    const bool isInField = C::isPoint(tfchat->x, tfchat->y, tfchat->width, tfchat->height);
    TField::updatePointers({tfchat});
    AvMain::updatePointer();
    // takeTap is asked first, so it is also called for a tap inside the field.
    if (!takeTap() || isInField) return;
    // A tap below the last row finds no element and is ignored.
    if (const int row = yPointer() / C::hText; vecDetail->elementAt(row)) {
        idSelect = row;
        setEvent();
    }
}

// -- Paint -----------------------------------------------------------------------------------------------------------

void Clan_Chat::paint(mGraphics& g) {
    tfchat->paint(g);
    paintGift(g);
    // The log ends just above the chat line.
    paintLog(g, hCon - hField() - 1);
    AvMain::paint(g);
}

void Clan_Chat::paintGift(mGraphics& g) {
    const int x = xBe - miniItem / 2, y = yBe + hCon - hField();
    const auto& font = mFont::sans_7_white;
    auto& wait = *MainTab::CDDonateClan;
    const bool isReady = wait.timeCountDown < 1;
    paintRect(g, xBe, y, wGift - miniItem, hField() + 1, BOR_NO, 1);
    // With touch the picture stands above the text. Otherwise they are side by side, with the
    // picture at x + 10 and the text further right.
    if (C::isTouch)
        g.drawImage(imgDonateClan, x + 30, y + 9, anchorCentre);
    else
        g.drawImage(imgDonateClan, x + 10, y + 11, anchorCentre);
    const int yText = y + (C::isTouch ? 16 : 5);
    if (isReady)
        font->drawString(g, T::tangqua, x + (C::isTouch ? 30 : 37), yText, mFont::CENTER);
    else
        wait.paintCountDownTicketHour(g, font, x + (C::isTouch ? 18 : 25), yText, mFont::LEFT);
}

void Clan_Chat::paintText(mGraphics& g, const MainTextChat& line, int row, int y) {
    const int x = xBe + miniItem + 2;
    // The head line draws the frame for all rows of its entry, so this has to come before any
    // text.
    if (line.isHeadLine())
        paintBorder(g, line.typeBg, line.typeLeftRight, miniItem, line.lenghtText * C::hText - 2, y, row == idSelect);
    // The head line of an alert already holds message text, so it is drawn like an ordinary row
    // and not as a title.
    if (!line.isHeadLine() || line.typeBg == BG_RED)
        setTextColorName(line.color)->drawString(g, line.text, x, y, mFont::LEFT);
    else
        FontBorderColor(g, line.text, x, y + 1, mFont::LEFT, line.color, COLOR_BLACK);
    if (!line.isHeadLine() || line.typeEvent < 0 || !MainClan::isPhongChuc()) return;
    // Places the button on the entry's last row: with 3 rows it starts 2 rows below the head line,
    // less 2 pixels. It is only a picture, since a tap on any row of the entry leads to setEvent.
    const int yButton = y + (line.lenghtText - 1) * C::hText - 2;
    paintRect(g, x, yButton, 30, C::hText - 5, BOR_YELLOW, 1);
    mFont::sans_7_white->drawString(g, T::view, x + 15, yButton, mFont::CENTER);
}
