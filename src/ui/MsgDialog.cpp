// How a message dialog opens, waits, answers keys and taps, and closes. MsgDialogBuilders.cpp fills it with text and
// buttons, MsgDialogPaint.cpp draws it.
#include "ui/MsgDialog.h"

#include <algorithm>

#include "character/MainHelp.h"
#include "character/MainQuest.h"
#include "character/Skill_Info.h"
#include "effects/MainEffect.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "net/Session_ME.h"
#include "platform/lists.h"
#include "platform/mFont.h"
#include "platform/mSystem.h"
#include "readers/ReadMessenge.h"
#include "social/MsgSpamSetup.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListNew.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

namespace {

// How many ticks a dialog waits before it gives up, reconnects, or fetches the notice for players who can't connect.
constexpr int ticksToGiveUp = 1200;
constexpr int ticksToReconnect = 500;
constexpr int ticksToFetchNotice = 200;

// Raises the speed at which the box opens or closes.
void speedUp(int& v) { v = v >= 86 ? 100 : v + 15; }

}  // namespace

// Must be called before the dialog is filled: beginDia empties `cmdList` without checking that it
// exists.
void MsgDialog::create() {
    cmdList = make<mVector<iCommand>>();
    vecEffUni = make<mVector<MainEffect>>();
    list = make<ListNew>();
    fontDia = mFont::sans_7_black;
}

// `vecEff` is shared by the dialogs, so the effects of the one shown before end here.
void MsgDialog::beginDia() {
    isNewShop = false;
    left = right = center = nullptr;
    cmdList->removeAllElements();
    owners.clear();
    vecEff->removeAllElements();
    if (const auto player = GameScreen::player) player->resetAction();
    showable = true;
}

// -- Opening and closing ---------------------------------------------------------------------------------------------

void MsgDialog::updateOpen() {
    // With the starting values, the paper grows to 6, 27, 63, 114 and then 160 pixels, where the
    // sum of 180 is cut off. Resetting the speed to 30 prepares it for closing.
    if (wShowPaper >= maxWShow) return;
    wShowPaper += vShow;
    if (wShowPaper > maxWShow) {
        wShowPaper = maxWShow;
        vShow = 30;
    } else {
        speedUp(vShow);
    }
}

// From 160 pixels at speed 30 the paper shrinks to 130, 85, 25 and 5. The dialog is closed one
// tick after that, so the last strip stays for a tick.
void MsgDialog::updateClose() {
    if (wShowPaper < 1) return;
    if (wShowPaper <= 5) closeDialog();
    wShowPaper -= vShow;
    if (wShowPaper < 5) {
        wShowPaper = 5;
        vShow = 30;
    } else {
        speedUp(vShow);
    }
}

// Clears one slot, whichever dialog stands in it. A sub-dialog remains if `currentDialog` was set.
void MsgDialog::closeDialog() {
    if (GameCanvas::currentDialog)
        GameCanvas::currentDialog = nullptr;
    else
        GameCanvas::subDialog = nullptr;
}

// -- Each tick -------------------------------------------------------------------------------------------------------

void MsgDialog::update() {
    // While the paper rolls up, waiting, keys, taps and effects stand still.
    if (isClose) {
        updateClose();
        return;
    }
    updateWaiting();
    if (type == SKILL_INFO)
        list->moveCamera();
    else
        updateOpen();
    updatekey();
    updatePointer();
    for (int i = 0; i < vecEff->size(); i++) {
        const auto eff = vecEff->elementAt(i);
        guarded("effect of a dialog", [&] { eff->update(); });
        if (eff->isStop) {
            vecEff->removeElement(eff);
            // The next effect has moved to this index, and would be skipped otherwise.
            i--;
        }
    }
}

void MsgDialog::updateWaiting() {
    switch (type) {
        case WAITING_CONNECT:
            // The counter is raised below, so this looks one tick ahead. The test is met in a
            // single tick, which fetches the notice once per wait.
            if (fWait + 1 == ticksToFetchNotice && GameMidlet::DEVICE != GameMidlet::JAVA)
                guarded("notice of the server",
                        [] { GameCanvas::infoDisConnect = GameMidlet::connectHTTP(GameMidlet::getThongBao()); });
            [[fallthrough]];
        case WAITING:
            if (++fWait > ticksToGiveUp) giveUp();
            break;
        case TIME:
            if (timeDialog) timeDialog->updateTimeCountDownTicket();
            if (!timeDialog || timeDialog->timeCountDown <= 0) closeDialog();
            break;
        case RE_CONNECT:
            // Counts on while automatic reconnecting is off, so turning it on after 500 ticks
            // leads to an attempt at the next update.
            if (++fWait < ticksToReconnect || !isAuroReconect) break;
            if (const auto again = GameScreen::cmdReConnect) again->perform();
            // Starts the next wait, so a failed attempt is repeated after another 500 ticks.
            fWait = 0;
            break;
        default:
            break;
    }
}

// Ends a waiting dialog to which no answer has come, and tells the player.
void MsgDialog::giveUp() {
    // Comes before the messages below, as closeDialog goes by slot and could remove a newly opened
    // one.
    closeDialog();
    const auto& screen = GameCanvas::currentScreen;
    // On the login screen and while a map loads, the player gets the disconnect dialog even if the
    // session is still connected.
    const bool isPlaying = !(screen == GameCanvas::loginScr) && !(screen == GameCanvas::loadMapScr);
    if (Session_ME::gI()->isConnected() && isPlaying) {
        GameCanvas::Start_Normal_Only_CmdClose_DiaLog(T::getdatafail);
        return;
    }
    mSystem::outz("gave up waiting for the server");
    GameCanvas::dialogDisconect();
}

// -- Keys and taps ---------------------------------------------------------------------------------------------------

void MsgDialog::updatekey() {
    if (isClose) return;
    if (const int step = type == SKILL_INFO ? arrows::upDown() : 0)
        list->setToX(list->cmtoX + step * GameCanvas::hText);
    if (cmdList->size() > 0 && GameCanvas::isTouchNoOrPC()) moveSelection();
    if (GameCanvas::keyMyHold[GameCanvas::NEW_CENTER])
        if (const auto cmd = cmdList->elementAt(idCommand)) {
            // Released before the command runs, so that the held key does not perform it again in
            // the next tick or press a button of a dialog that it opens.
            GameCanvas::clearKeyHold(GameCanvas::NEW_CENTER);
            cmd->performByPlayer();
        }
    AvMain::updatekey();
    updatekeyPC();
}

// Moves the selection: sideways by one button, up and down by a row of two.
void MsgDialog::moveSelection() {
    // For the arrows left, up, right and down.
    constexpr int steps[] = {-1, -2, 1, 2};
    // When the list can scroll, up and down are left to it, and just left and right move the
    // selection.
    const bool isScrolling = list && list->cmxLim >= 1;
    int now = idCommand;
    for (const int dir : {0, 1, 2, 3}) {
        if ((dir % 2 == 1 && isScrolling) || !GameCanvas::keyMove(dir)) continue;
        now += steps[dir];
        GameCanvas::ClearkeyMove(dir);
        break;
    }
    // With five buttons and the second selected, down leads from index 1 to 3. The last index is
    // the limit for resetSelect.
    now = resetSelect(now, cmdList->size() - 1, false);
    if (now == idCommand) return;
    // The arrow keys skip the closing cross, which has no caption: another key closes the dialog.
    const auto& cmd = cmdList->elementAt(now);
    idCommand = cmd && cmd->caption.empty() ? 0 : now;
    for (int i = 0; i < cmdList->size(); i++) cmdList->elementAt(i)->isSelect = i == idCommand;
}

void MsgDialog::updatePointer() {
    if (isClose) return;
    if (type == SKILL_INFO) list->update_Pos_UP_DOWN();
    // A tapped button may close the dialog or fill it anew. The local references keep the list and
    // the command alive meanwhile, and the size is read again in each round because the list may
    // have been emptied.
    const auto shown = cmdList;
    for (int i = 0; i < shown->size(); i++) {
        const auto cmd = shown->elementAt(i);
        cmd->updatePointer();
    }
}

void MsgDialog::updatekeyCMD() { AvMain::updatekey(); }

void MsgDialog::commandPointer(int index, int subIndex) {
    GameCanvas::clearAll();
    switch (index) {
        case CMD_CLOSE:
            GameCanvas::end_Dialog();
            break;
        case CMD_DOWNLOAD:
            if (!linkDownLoad.empty()) GameMidlet::openUrl(linkDownLoad);
            break;
        case CMD_CANCEL_QUEST:
            if (!quest) break;
            GlobalService::gI()->quest(ReadMessenge::QUEST_DEL, quest->ID);
            GameCanvas::end_Dialog();
            break;
        case CMD_CLOSE_QUEST:
            // This just starts the rolling up: updateClose ends the dialog some ticks later.
            isClose = true;
            // At the step BEGINNEW, this asks the new player whether he wants the tutorial.
            if (type == QUEST && GameScreen::indexHelp == MainHelp::BEGINNEW) MainHelp::setNextHelp(false);
            break;
        case CMD_LEARN_SKILL:
            if (!skill) break;
            GlobalService::gI()->Learn_Skill(ReadMessenge::SKILL_LEARN, skill->indexSkillInServer);
            GameCanvas::end_Dialog();
            break;
        case CMD_CLOSE_GIFT:
            GameCanvas::end_Cur_Dialog();
            if (const auto next = Player::questMainNew; next && next->idNPC == Player::idNPCQuestCur) {
                // The hero has just handed in a quest. The same person now offers him the next quest.
                GameCanvas::menuCur->isShowMenu = false;
                GameCanvas::menuCur->runText = nullptr;
                next->beginQuest(int16_t(next->idNPC));
                // Forgets the person, so that closing a later gift does not offer this quest
                // again.
                Player::idNPCQuestCur = -1;
            }
            break;
        case CMD_OPEN_NEXT:
            // If the hero has no such potion left, the dialog just closes.
            if (MainItem::getItemVec(MainObject::CAT_POTION, int16_t(subIndex), Player::vecInventory)) {
                // Returns rather than breaks, so a refused press leaves the dialog open.
                if (!OnePress::acceptPress(OnePress::Potion, subIndex)) return;
                GlobalService::gI()->Use_Potion(int16_t(subIndex));
            }
            GameCanvas::end_Dialog();
            break;
        case CMD_DAILY_LOGIN:
            if (OnePress::acceptPress(OnePress::Gift)) GlobalService::gI()->Daily_Login(int8_t(subIndex));
            break;
        case CMD_CLOSE_MSG_SPAM:
            GameCanvas::end_Dialog();
            MsgSpamSetup::saveClose();
            break;
        default:
            break;
    }
}

// -- The line of help, and effects -----------------------------------------------------------------------------------

void MsgDialog::setInfoHelp(const std::string& str) {
    infoHelp = str;
    tickCloseInfoHelp = 100;
    wInfoHelp = mFont::sans_7_white->getWidth(str) + 6;
}

// MsgDialog::update does not call this, so a dialog that shows such a line has to do so itself.
// With 100 ticks set, the hundredth call clears the line.
void MsgDialog::updateInfoHelp() {
    if (!infoHelp.empty() && --tickCloseInfoHelp <= 0) infoHelp.clear();
}

void MsgDialog::paintInfoHelp(mGraphics& g) {
    if (infoHelp.empty()) return;
    const int x = xDia + wDia / 2;
    Interface_Game::paintBackInfoServer(g, x, yDia + hDia + 5, wInfoHelp);
    mFont::sans_7_white->drawString(g, infoHelp, x, yDia + hDia + 10, mFont::CENTER);
}

void MsgDialog::addEff(const Ref<MainEffect>& eff) {
    if (!eff) return;
    // The place is shared by the dialogs and copied here, so it must be set before the effect is
    // added. Later changes do not move the effect.
    eff->x = xEFF;
    eff->y = yEFF;
    constexpr int mostEffects = 50;
    addWithin(mostEffects, vecEff, eff);
}
