// What a message dialog shows, and where. Each builder fills a new dialog; the canvas shows it.
#include <algorithm>

#include "character/DataQuest.h"
#include "character/MainQuest.h"
#include "character/Skill_Info.h"
#include "game/GameMidlet.h"
#include "items/MainInfoItem.h"
#include "map/LoadMap.h"
#include "platform/mFont.h"
#include "platform/MotherCanvas.h"
#include "social/MainClan.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/MainTab.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;

// How many pixels to leave above and below a dialog's box.
constexpr int hMargin = 10;

// For setPosCmdNew: the button that the keys select at first.
constexpr bool firstButton = false, lastButton = true;

// Returns the text of a quest: what it is about, and how far the player is.
std::string textOf(const MainQuest& quest) {
    // A quest that has not been accepted yet returns here, before its goals are read: the player
    // sees where to go and no progress lines.
    if (quest.statusQuest == MainQuest::STATUSQUEST_ADD) return GameMidlet::format(T::helpQuestENG, quest.strNPC_Map);
    std::string text = quest.name + "\n" + quest.strShowDialog;
    const auto goals = quest.vecTypeQuest;
    const bool isDone = quest.statusQuest == MainQuest::STATUSQUEST_FINISH;
    bool isFirst = true;
    for (int i = 0; goals && i < goals->size(); i++) {
        const auto goal = goals->elementAt(i);
        // Goals of other kinds, and null entries, are skipped before isFirst is touched. A quest
        // without a kill or item goal therefore shows just its name and dialog text.
        if (!goal || (goal->typeQuest != DataQuest::Q_KILL_MONSTER && goal->typeQuest != DataQuest::Q_GET_ITEM))
            continue;
        // For a finished quest the first goal that can be counted ends the method: one completion
        // line and the place to report to replace the per-goal counts.
        if (isDone) return text + "\n " + T::daHoanthanh + "\n " + T::traNvtai + quest.strNPC_Map;
        // The map name and the progress heading stand once, above the first counted goal. Replay
        // and clan quests get the heading without a map.
        if (isFirst) {
            if (quest.typeMainSub != MainQuest::REPLAY && quest.typeMainSub != MainQuest::CLAN)
                text += "(" + LoadMap::getNameMap(quest.idMapHelp) + ")";
            text += "\n " + T::mucdoHoanthanh;
        }
        isFirst = false;
        // An item goal has its name loaded each time the text is built, a kill goal just while its
        // name is empty.
        if (goal->nameItem.empty() || goal->typeQuest == DataQuest::Q_GET_ITEM) goal->loadNameAgain();
        // With numCur 3 and numMax 10 the line ends in ": 3/10".
        text += "\n  " + goal->nameItem + ": " + std::to_string(goal->numCur) + "/" + std::to_string(goal->numMax);
    }
    return text;
}

}  // namespace

// -- Buttons ---------------------------------------------------------------------------------------------------------

void MsgDialog::addClose(int8_t index) {
    // One command serves as both the close button and the back key. It goes to the end of cmdList,
    // and setinfoNew() relies on that when it leaves the last entry out of its row.
    cmdClose = backCMD = make<iCommand>(T::close, index, self(this));
    cmdList->addElement(cmdClose);
}

// Adds the caller's buttons in their order, then the dialog's own close button if asked for.
// cmdList can still be empty afterwards, so a builder that needs a button must check.
void MsgDialog::setCommands(const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose) {
    for (int i = 0; vecCmd && i < vecCmd->size(); i++) {
        const auto& cmd = vecCmd->elementAt(i);
        if (!cmd) continue;
        cmdList->addElement(cmd);
        keepOwnerAlive(cmd);
        // The back key performs a caller's own "Close", which may do more than close the dialog.
        if (cmd->caption == T::close) backCMD = cmd;
    }
    // addClose() runs after the loop, so the dialog's own close command replaces a caller's
    // "Close" as backCMD.
    if (isCmdClose)
        addClose(CMD_CLOSE_QUEST);
    else
        isBack = false;
}

void MsgDialog::placeCross(int x, int y) {
    // Needs cmdClose, so addClose() must have run. If the cross picture is not loaded, the button
    // keeps its caption and can still be recognised.
    const auto& cross = MainTab::fraCloseTab;
    cmdClose->setPos(x, y, cross, cross ? "" : T::close);
}

int MsgDialog::hButtons() const {
    const int n = cmdList->size();
    // Buttons stand two to a row: 1 or 2 give one row, 3 or 4 give two. Zero buttons also give one
    // row, because -1 / 2 is 0 in C++, so a dialog that may have none must test for that itself.
    return ((n - 1) / 2 + 1) * (iCommand::hButtonCmdNor + 5);
}

// Lays the buttons out from the bottom of the box upwards, so wDia, hDia, xDia and yDia must be
// final before the call.
void MsgDialog::setPosCmdNew(int yplus, bool isLast) {
    idCommand = 0;
    const int n = cmdList->size(), wB = iCommand::wButtonCmd, hB = iCommand::hButtonCmdNor;
    if (n == 0) return;
    const int middle = xDia + wDia / 2;
    w2cmd = n == 1 ? 0 : 10;
    // A single button is centred. Otherwise the columns lie at middle - wB / 2 - 5 and, wB + 10
    // further right, at middle + wB / 2 + 5, which leaves a gap of 10 pixels.
    xBegin = n == 1 ? middle : middle - wB / 2 - 5;
    for (int i = 0; i < n; i++) {
        const auto& cmd = cmdList->elementAt(i);
        cmd->isSelect = false;
        // The last of three buttons has a row to itself and is centred there. With five, the last
        // one stays in the left column.
        const int x = n == 3 && i == 2 ? middle : xBegin + (i % 2 ? wB + w2cmd : 0);
        // The last row has offset 0 and earlier rows lie above it. With n = 3, buttons 0 and 1 get
        // 0 - 1 = -1 row and button 2 gets 1 - 1 = 0.
        cmd->setPos(x, yDia + hDia - hB / 2 - 6 + yplus + (i / 2 - (n - 1) / 2) * (hB + 5), nullptr, cmd->caption);
    }
    // Without key control no button is marked, and idCommand stays 0.
    if (!C::isTouchNoOrPC()) return;
    idCommand = isLast ? n - 1 : 0;
    cmdList->elementAt(idCommand)->isSelect = true;
}

// -- The box ---------------------------------------------------------------------------------------------------------

void MsgDialog::begin(int8_t kind) {
    beginDia();
    // paint() chooses the drawing method by this value. A kind without a case there draws neither
    // box nor buttons.
    type = kind;
}

void MsgDialog::setBox(int wUsual) {
    // The box never gets wider than the screen less 30 pixels: on a screen 220 wide a usual width
    // of 200 becomes 190.
    wDia = std::min(MotherCanvas::w - 30, wUsual);
    xDia = MotherCanvas::hw - wDia / 2;
}

// Chooses the box's width and splits the text to it. hRest is the height of everything but the
// text lines, so the builders add up titles, rows and buttons before they call this.
void MsgDialog::setText(const std::string& info, int wUsual, int hRest) {
    const int widest = MotherCanvas::w - 30;
    // Each try changes wDia, xDia and strinfo, so the last try decides what the dialog keeps. If
    // even the widest box is too low for the text, that widest layout stays.
    const auto tryWidth = [&](int width) {
        setBox(width);
        strinfo = fontDia->splitFontArray(info, wDia - 20);
        return hRest + strinfo.size() * C::hText <= MotherCanvas::h - 2 * hMargin;
    };
    // No search is needed if the text fits the usual box, or does not fit even the widest one.
    if (tryWidth(wUsual) || wUsual >= widest || !tryWidth(widest)) return;
    // Searches for the narrowest box that holds the text, in steps of 20 pixels.
    int tooNarrow = 0, enough = (widest - wUsual + 19) / 20;
    // Throughout the loop tooNarrow is a step count that failed and enough is one that fits. With
    // wUsual 200 and widest 290, enough starts at 109 / 20 = 5; that asks for 300, which setBox()
    // cuts to 290.
    while (enough - tooNarrow > 1) {
        const int steps = (tooNarrow + enough) / 2;
        if (tryWidth(wUsual + 20 * steps))
            enough = steps;
        else
            tooNarrow = steps;
    }
    // The last try in the loop may have been one that failed. If 2 steps fit and then 1 step did
    // not, the fields still hold the box of 220, so the one of 240 must be built again.
    tryWidth(wUsual + 20 * enough);
}

// Needs hDia, and isNewShop must already be set, because such a dialog has its title above yDia
// and needs hCommand more room at the top.
void MsgDialog::placeLow() {
    const int top = hMargin + (isNewShop ? C::hCommand : 0);
    yDia = MotherCanvas::h - hDia - 2 * C::hCommand - 5;
    // A tall box gives up the room below it. With h 240, hCommand 20 and no title, hDia 210 gives
    // -15 at first and then min(10, 20) = 10. With hDia 225 the result is 5, so the lower margin
    // is kept and the upper one shrinks.
    if (yDia < top) yDia = std::min(top, MotherCanvas::h - hDia - hMargin);
}

void MsgDialog::placeMiddle() { yDia = MotherCanvas::hh - hDia / 2; }

// The paper of a first dialog unrolls. A dialog that takes another's place is open at once.
void MsgDialog::open() {
    // Takes wDia as the final width, so it must follow setText() or setBox().
    maxWShow = wDia;
    wShowPaper = C::currentDialog ? wDia : 5;
}

// -- Builders --------------------------------------------------------------------------------------------------------

void MsgDialog::setinfo(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose, int8_t kind) {
    begin(kind);
    setCommands(vecCmd, isCmdClose);
    // A dialog without a button could not be left, so it is ended and marked as not showable
    // before any box is built.
    if (cmdList->size() == 0) {
        C::end_Dialog();
        showable = false;
        return;
    }
    if (kind == RE_CONNECT && Player::StepAutoRe != Player::AUTO_RE_DONOT_AUTO) isAuroReconect = true;
    // hButtons() counts cmdList, so this must come after setCommands(). The same hRest goes into
    // the fit test and into hDia, which keeps the two in agreement.
    const int hRest = hPlus + hButtons();
    setText(info, 200, hRest);
    hDia = hRest + C::hText * strinfo.size();
    placeLow();
    open();
    setPosCmdNew(0, firstButton);
}

void MsgDialog::setinfoDownload(const std::string& info, const std::string& link) {
    // The button carries just the number CMD_DOWNLOAD, so the dialog itself has to hold the link.
    linkDownLoad = link;
    const auto commands = make<mVector<iCommand>>();
    commands->addElement(make<iCommand>(T::download, CMD_DOWNLOAD, self(this)));
    setinfo(info, commands, true, NORMAL);
}

void MsgDialog::setinfoNew(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose,
                           const std::string& nameDia) {
    // Reads the finished box, so it must be called after the box has been placed.
    const auto placeEffects = [this] {
        xEFF = xDia + wDia / 2;
        yEFF = yDia + hDia - 3 * C::hCommand;
    };
    // Without touch this is a plain setinfo() dialog: nameDia is not used, and the close button
    // stays among the others.
    if (!C::isTouch) {
        setinfo(info, vecCmd, isCmdClose, NORMAL);
        return placeEffects();
    }
    begin(NORMAL);
    setCommands(vecCmd, isCmdClose);
    if (cmdList->size() == 0) {
        C::end_Dialog();
        showable = false;
        return;
    }
    isNewShop = true;
    nameDialog = nameDia;
    // The close button becomes a cross in the corner, the others stand in a row.
    const int n = cmdList->size() - (isCmdClose ? 1 : 0), wB = iCommand::wButtonCmd;
    const int hRest = hPlus + iCommand::hButtonCmdNor + 5;
    // The box is at least as wide as the row of buttons, as far as the screen allows. The title
    // lies above yDia, so its height counts in the fit test but not in hDia.
    setText(info, std::max(200, n * wB + 10), hRest + C::hCommand);
    hDia = hRest + C::hText * strinfo.size();
    placeLow();
    open();
    idCommand = 0;
    for (int i = 0; i < n; i++) {
        const auto& cmd = cmdList->elementAt(i);
        // Centres the row. With n = 3 the offsets are -wB, 0 and wB; with n = 2 they are -wB and
        // 0, which the extra half button turns into -wB / 2 and wB / 2.
        const int x = MotherCanvas::hw + wB * (i - n / 2) + (n % 2 == 0 ? wB / 2 : 0);
        cmd->setPos(x, yDia + hDia - C::hCommand, nullptr, cmd->caption);
        cmd->isSelect = i == 0 && C::isTouchNoOrPC();
    }
    if (isCmdClose) placeCross(MotherCanvas::hw + (wDia - 50) / 2, yDia - C::hCommand / 2 + 7);
    placeEffects();
}

void MsgDialog::setinfoItem(const std::string& info, const Ref<mVector<MainItem>>& vecitem,
                            const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose) {
    begin(NORMAL_ITEM);
    setCommands(vecCmd, isCmdClose);
    if (cmdList->size() == 0) {
        C::end_Dialog();
        showable = false;
        return;
    }
    isNewShop = true;
    vecItem = vecitem;
    // paintItems() uses the same wItem as its row height, so the space reserved here matches what
    // is drawn.
    wItem = 22;
    const int n = vecItem ? vecItem->size() : 0;
    // The first item is in the title, the others need a row each.
    const int hRest = hButtons() + wItem * std::max(0, n - 1) + 5;
    // Three items need two rows, 44 pixels. An empty list counts as zero rows, not as minus one.
    // The title's height is again part of the fit test alone.
    setText(info, 180, hRest + C::hCommand);
    hDia = hRest + C::hText * strinfo.size();
    placeLow();
    open();
    setPosCmdNew(0, firstButton);
}

void MsgDialog::setWaitinginfo(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose,
                               int8_t kind, int time) {
    // Unlike setinfo(), this dialog may have no button at all, for example while the player can do
    // nothing but wait.
    begin(kind);
    setCommands(vecCmd, isCmdClose);
    // Below the text there is a turning wheel or the countdown.
    const int n = cmdList->size();
    // The test for n > 0 is needed because hButtons() returns the height of one row even for an
    // empty list.
    int hRest = hPlus + (n > 0 ? hButtons() - 5 : 0) + 28;
    if (time > 0) {
        hRest += 24;
        timeDialog = make<CountDownTicket>();
        timeDialog->setCountDown(time);
    }
    setText(info, 200, hRest);
    hDia = hRest + C::hText * strinfo.size();
    placeLow();
    // Skips open(): the paper has its full width from the first frame.
    wShowPaper = maxWShow = wDia;
    setPosCmdNew(0, firstButton);
}

void MsgDialog::setinfoQuest(const Ref<MainQuest>& shown, bool isNew) {
    begin(QUEST);
    // The quest must not be null, since its status is read at once.
    quest = shown;
    const int8_t status = quest->statusQuest;
    // Just an accepted quest that is neither a main quest nor newly shown can be cancelled. The
    // cancel button is added before the close button, so that close is the last one.
    if (quest->typeMainSub != MainQuest::MAIN && status != MainQuest::STATUSQUEST_ADD && !isNew)
        cmdList->addElement(make<iCommand>(T::cancelQuest, CMD_CANCEL_QUEST, self(this)));
    addClose(CMD_CLOSE_QUEST);
    for (int i = 0; i < cmdList->size(); i++) cmdList->elementAt(i)->levelSmall = 1;
    if (status == MainQuest::STATUSQUEST_ADD)
        nameDialog = T::newquest + (quest->typeMainSub == MainQuest::MAIN ? quest->getMainSub() : "");
    else
        nameDialog = T::questInfo;
    // The title of a quest dialog lies inside the box, so hCommand is part of hDia here, unlike in
    // the dialogs that set isNewShop.
    const int hRest = C::hCommand + hPlus + hButtons();
    setText(textOf(*quest), 160, hRest);
    hDia = hRest + C::hText * strinfo.size();
    placeMiddle();
    open();
    // The keys start on the last button, which is close, so that pressing confirm straight away
    // does not choose cancel.
    setPosCmdNew(0, lastButton);
}

void MsgDialog::setNhanTraQuest(const Ref<MainQuest>& shown, const Ref<iCommand>& cmd) {
    begin(QUEST);
    quest = shown;
    // cmd must not be null. It is the one visible button: the close command below is left out of
    // cmdList and reached through backCMD.
    cmdList->addElement(cmd);
    keepOwnerAlive(cmd);
    cmd->levelSmall = 1;
    cmdClose = backCMD = make<iCommand>(T::close, CMD_CLOSE_QUEST, self(this));
    cmdClose->levelSmall = 1;
    const int8_t kind = quest->typeMainSub;
    nameDialog = T::quest + " " + (kind == MainQuest::REPLAY ? T::replay : kind == MainQuest::SUB ? T::sub : T::main);
    const int hRest = hPlus + hButtons() + C::hCommand;
    setText(quest->name, 160, hRest);
    hDia = hRest + C::hText * strinfo.size();
    placeMiddle();
    open();
    setPosCmdNew(0, firstButton);
}

void MsgDialog::setinfoSkillInfo(const Ref<Skill_Info>& shown) {
    begin(SKILL_INFO);
    skill = shown;
    cmdList->addElement(make<iCommand>(T::learn, CMD_LEARN_SKILL, self(this)));
    addClose(CMD_CLOSE);
    okCMD = cmdClose;
    for (int i = 0; i < cmdList->size(); i++) cmdList->elementAt(i)->levelSmall = 1;
    // The width must be set before setVecInfo() gets it, and the lines can be counted only after
    // that call.
    setBox(160);
    skill->setVecInfo(wDia);
    const int lines = skill->vecInfo ? skill->vecInfo->size() : 0;
    const int hWhole = hPlus + C::hText * lines + hButtons() + C::hCommand;
    // Text that is too long scrolls instead of widening the box. With hWhole 300, h 240 and
    // hCommand 20, hDia is 200 and the list gets a scroll range of 100. If everything fits, the
    // range is 0.
    hDia = std::min(hWhole, MotherCanvas::h - 2 * C::hCommand);
    placeMiddle();
    list = make<ListNew>(xDia, yDia, wDia, hDia, 0, 0, hWhole - hDia, true);
    // paintSkill() clips to the whole box and not to the unrolled part, so this dialog starts at
    // full width.
    wShowPaper = maxWShow = wDia;
    setPosCmdNew(0, firstButton);
}

void MsgDialog::setinfoParty(const Ref<mVector<MainInfoItem>>& att) {
    // With nothing to show it returns before begin(), leaving the dialog as it was.
    if (!att || att->size() == 0) return;
    begin(NORMAL_2);
    fontDia = mFont::sans_7_white;
    nameDialog = T::AttriParty;
    strinfo = Array<std::string>(att->size());
    for (int i = 0; i < att->size(); i++) strinfo[i] = MainItem::getInfoEveryWhere(att->elementAt(i));
    addClose(CMD_CLOSE_QUEST);
    setBox(160);
    const int hText = C::hText * strinfo.size();
    // With touch the close button is a cross at the top, so a margin of 20 pixels is enough below
    // the lines. Otherwise a button row must fit there.
    hDia = hPlus + hText + (C::isTouch ? 20 : iCommand::hButtonCmdNor + 15);
    placeMiddle();
    open();
    if (C::isTouch)
        placeCross(xDia + wDia - 25, yDia + 12);
    else
        setPosCmdNew(0, firstButton);
}

void MsgDialog::setinfoClan(const Ref<MainClan>& clan) {
    // Measures the labels once, so that paintClan() can put each value right behind its label.
    // This array and wItem are filled before begin(), so beginDia() must not reset them.
    posValueName = Array<int>(T::mNameClan.size());
    for (int i = 0; i < posValueName.size(); i++) posValueName[i] = mFont::sans_7_white->getWidth(T::mNameClan[i]);
    wItem = C::hText + 4;
    begin(INFO_CLAN);
    isNewShop = true;
    clanpaint = clan;
    // The clan must not be null, here and again in paintClan().
    nameDialog = T::Clan + " " + clan->name;
    addClose(CMD_CLOSE_QUEST);
    setBox(180);
    hDia = 120;
    yDia = MotherCanvas::hh - 65;
    open();
    if (C::isTouch)
        placeCross(MotherCanvas::hw + (wDia - 50) / 2, yDia + 11);
    else
        setPosCMD(cmdClose, POS_RIGHT);
    xEFF = xDia + wDia / 2;
    yEFF = yDia + hDia - 3 * C::hCommand;
}
