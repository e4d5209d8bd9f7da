/*
 * Forms the common part of the dialogs about a clan or crew member. A derived class calls create,
 * which makes the shared commands, then layOut with the buttons it wants, and supplies the text
 * through facts. Pressed buttons arrive in commandPointer, which handles closing, info, chat and
 * befriending; the other indices are left to the derived class.
 */
#include "social/MsgInfoMem.h"

#include <algorithm>

#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/InfoMemList.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainTab.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

using C = GameCanvas;

namespace {

// The buttons lie this many pixels lower than usual, as the paper reaches below the dialog's lower edge.
constexpr int buttonsLower = 15;

// Returns the member's id; -1 if it is not known. The server sends a crew's members without ids, so these are known
// only of members who are on the hero's map.
int idOf(const InfoMemList& mem) {
    // The loop runs only for an unknown id and compares names among the players on the map.
    // Without a match the result stays -1.
    for (int i = 0; mem.id == -1 && i < GameScreen::vecPlayers->size(); i++)
        if (const auto& obj = GameScreen::vecPlayers->elementAt(i))
            if (obj->typeObject == MainObject::CAT_PLAYER && obj->name == mem.name) return obj->ID;
    return mem.id;
}

}  // namespace

void MsgInfoMem::create(const Ref<InfoMemList>& shown, const std::string& captionLeave) {
    MsgDialog::create();
    showable = true;  // else GameCanvas would not open the dialog
    mem = shown;
    backCMD = cmdClose = command(T::close, CMD_CLOSE);
    cmdGiaoTiep = command(T::Giaotiep, CMD_TALK_MENU);
    cmdKick = command(T::kickClan, CMD_ASK_KICK);
    cmdInfo = command(T::strclanMyInfo, CMD_INFO);
    cmdChat = command(T::TroChuyen, CMD_CHAT);
    cmdAddFriend = command(T::addFriend, CMD_BEFRIEND);
    cmdLeave = command(captionLeave, CMD_ASK_LEAVE);
}

Ref<iCommand> MsgInfoMem::command(const std::string& caption, int index, int subIndex) {
    return make<iCommand>(caption, index, subIndex, self(this));
}

// Needs create to have run, since it uses cmdClose, and facts must already be able to answer.
// Without touch the closing command is an ordinary button in the rows; with touch it is added only
// after the rows have been placed, as a cross at the upper right.
void MsgInfoMem::layOut(const Ref<mVector<iCommand>>& buttons, bool isTall) {
    cmdList = buttons;
    if (!C::isTouch) cmdList->addElement(cmdClose);
    wItem = 27;
    wDia = 160;
    // However many rows of buttons there are, they stay below the text.
    const int hButtons = (cmdList->size() + 1) / 2 * (iCommand::hButtonCmdNor + 5) - buttonsLower;
    // Paint puts the last of n facts at 3 + n * hText, so its line ends at 3 + (n + 1) * hText.
    // The 8 therefore leaves 5 pixels below it.
    const int hFacts = (int(facts().size()) + 1) * C::hText + 8;
    hDia = std::max(isTall || !C::isTouch ? C::hCommand + 150 : 140, hFacts + hButtons);
    xDia = MotherCanvas::hw - wDia / 2;
    yDia = MotherCanvas::hh - hDia / 2;
    setPosCmdNew(buttonsLower, false);
    if (!C::isTouch) return;
    // With a width of 160 the cross lies 55 pixels right of the middle. Its empty caption is what
    // updatekey recognises it by.
    cmdClose->setPos(MotherCanvas::hw + (wDia - 50) / 2, yDia - C::hCommand / 2, MainTab::fraCloseTab, "");
    cmdList->addElement(cmdClose);
}

void MsgInfoMem::startTalkMenu(std::initializer_list<Ref<iCommand>> more) {
    // Befriending needs an id, so it is offered only when idOf finds one.
    const auto entries = commandList({cmdInfo, cmdChat, social::when(idOf(*mem) != -1, cmdAddFriend)});
    for (const auto& cmd : more)
        if (cmd) entries->addElement(cmd);
    social::startMenu(mem->name, entries);
}

// The button of the question carries CMD_KICK or CMD_LEAVE, not the index that asked. Any index
// other than CMD_ASK_KICK is taken as the wish to leave.
void MsgInfoMem::askToConfirm(int index, const std::string& endOfQuestion) {
    if (index == CMD_ASK_KICK)
        C::Start_Normal_DiaLog(T::banmuon + mem->name + " " + endOfQuestion, command(T::kickClan, CMD_KICK), true);
    else
        C::Start_Normal_DiaLog(T::banmuon + endOfQuestion, command(cmdLeave->caption, CMD_LEAVE), true);
}

void MsgInfoMem::commandPointer(int index, int subIndex) {
    switch (index) {
        case CMD_CLOSE:
            return C::end_Dialog();
        case CMD_INFO:
            return C::gameScr->ShowInfoOtherPlayer(mem->name);
        case CMD_CHAT:
            return C::gameScr->ShowChatTab(mem->name);
        case CMD_BEFRIEND:
            return GlobalService::gI()->Friend(GlobalService::FRIEND_REQUEST, idOf(*mem));
        default:
            return;
    }
}

void MsgInfoMem::update() {
    // A closing dialog takes no more input.
    if (isClose) return updateClose();
    updateOpen();
    if (C::isTouchNoOrPC()) updatekey();
    updatePointer();
}

void MsgInfoMem::updatekey() {
    if (const int step = arrows::leftRight()) {
        idCommand = resetSelect(idCommand + step, cmdList->size() - 1, true);
        // The arrow keys skip the closing cross, which has no caption.
        if (cmdList->elementAt(idCommand)->caption.empty()) idCommand = 0;
        // Marks the chosen button and unmarks all others, so that exactly one looks selected.
        for (int i = 0; i < cmdList->size(); i++) cmdList->elementAt(i)->isSelect = i == idCommand;
    } else if (C::keyMyHold[C::NEW_CENTER]) {
        // The key is cleared before the command runs, so that one press is not taken again
        // afterwards.
        C::clearKeyHold(C::NEW_CENTER);
        if (const auto cmd = cmdList->elementAt(idCommand)) cmd->performByPlayer();
    }
    updatekeyPC();
}

void MsgInfoMem::paint(mGraphics& g) {
    C::resetTrans(g);
    const int middle = xDia + maxWShow / 2, x = xDia + 3 * miniItem, xName = x + 2 * miniItem + 16;
    // The paper begins 32 pixels above the dialog and is 44 higher, so it reaches 12 below the
    // lower edge, behind the lowered buttons.
    paintPaper_UpDown(g, xDia - 5, yDia - 32, maxWShow + 10, hDia + 44, maxWShow + 10);
    g.setColor(LOR_NEN_TIEU_DE);
    g.fillRect(middle - sizeBanner / 2, yDia - 20, sizeBanner, 16);
    FontBorderColor(g, T::info, middle, yDia - 18, mFont::CENTER, COLOR_RED, COLOR_YELLOW);
    MainObject::paintHeadEveryWhere(g, mem->head, mem->hair, mem->hat, x + 2 * miniItem, yDia + miniItem + 49,
                                    mGraphics::TRANS_MIRROR);
    FontBorderColor(g, mem->name, xName, yDia + miniItem / 2 + 4, mFont::LEFT, COLOR_WHITE, COLOR_BLACK);
    int row = 0;
    for (const auto& fact : facts()) {
        row++;
        // The first fact, the rank, stands beside the head and under the name; the others start
        // further left, at x.
        mFont::sans_7b_black->drawString(g, fact, row == 1 ? xName : x, yDia + 3 + row * C::hText, mFont::LEFT);
    }
    for (int i = 0; i < cmdList->size(); i++) cmdList->elementAt(i)->paint(g, 0, 0);
}
