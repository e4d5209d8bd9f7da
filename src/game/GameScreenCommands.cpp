// The commands of play, and what each of them does.
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "social/InfoMemList.h"
#include "social/MainEvent.h"
#include "ui/FristLoginScreen.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListChar_Screen.h"
#include "ui/LoginScreen.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/Player.h"

namespace {

enum Index { AGAIN = 12, LEAVE = 13, ASK_TO_LEAVE = 38 };

}  // namespace

void GameScreen::initCmd() {
    struct Row {
        Ref<iCommand>& cmd;
        const std::string& caption;
        int index, subIndex = -1;
    };
    const std::string lockChat = "LockChat", buyGem = T::cmdBuy + " " + T::ruby, none;
    const Row rows[] = {
        {cmdNextFocus, T::next, 0},
        {cmdHoiSinh, T::revice, 1},
        {cmdVeLang, T::gohome, 2, 0},
        {cmdGetXpMapTrain, T::getXp, 3, 1},
        {cmdInfoMe, T::menu, 6, 0},
        {cmdSetPk, T::Pk, 7, 0},
        {cmdSetDosat, T::Dosat, 8, 0},
        {cmdGiaoTiep, T::Giaotiep, 9, 0},
        {cmdParty, T::party, 10, 0},
        {cmdInviteParty, T::cmdloimoiParty, 11, 0},
        {cmdReConnect, T::again, AGAIN, 0},
        {cmdLogOut, T::logout, LEAVE, 0},
        {cmdExit, T::exit, LEAVE, 0},
        {cmdTrochuyen, T::TroChuyen, 14, 0},
        {cmdChatPlayer, T::TroChuyen, 15, 0},
        {cmdAuto, T::setting, 16, 0},
        {cmdChatPopup, T::chat, 17, 0},
        {cmdAddFriend, T::addFriend, 20},
        {cmdFriendList, T::friendList, 21},
        {cmdBlackList, T::blackList, 22},
        {cmdEvent, T::cmdEvent, 23},
        {cmdChangeTouch, T::keypad, 24},
        {cmdFight, T::fight, 26},
        {cmdThoatFormMapTrain, T::exit, 27, 2},
        {cmdInfoPlayer, T::info, 28},
        {cmdSettingView, T::setting, 29},
        {cmdExitView, T::exit, 30},
        {cmdShowWC, T::WorldChanel, 33},
        {cmdInviteTrade, T::trade, 35},
        {cmdBuyGem, buyGem, 36},
        {cmdSendSerial_Mathe, T::napthe, 37},
        {cmdHoiExit, T::exit, ASK_TO_LEAVE},
        {cmdMenuPk, T::chonco, 39},
        {cmdClan, T::Clan, 40},
        {cmdMoiVaoClan, T::moivaoclan, 41},
        {cmdXinVaoClan, T::xinvaoclan, 42},
        {cmdShowName, T::showname, 43},
        {cmdUniform, T::changeEquip, 48},
        {cmdQuickChat, T::quickChat, 49},
        {cmdGiaotiepServer, none, 52},
        {cmdLockChat, lockChat, 53},
        {cmdShowSkillBuff, T::showSkillBuff, 55},
        {cmdSpam, T::spamSetup, 57},
        {cmdTangRuby, T::tangRuby, 58},
        {cmdDauGia, T::dauGia, 59},
        {cmdShowSkillPlayer, T::showSkillPlayer, 60},
        {cmdShowNhanVat, T::showNhanVat, 61},
        {cmdVotBanh, T::votBanh, 62},
        {cmdSudo, T::suPhu, 63},
        {cmdBaisu, T::baisu, 64},
        {cmdPet, T::pet, 65},
        {cmdCheckServer, T::kiemtra, 46},
    };
    for (const auto& row : rows) row.cmd = make<iCommand>(row.caption, row.index, row.subIndex, self(this));
    cmdEvent->hardcodeEvent = true;
    if (GameCanvas::isTouch) {
        setPosCMD(cmdSettingView, POS_LEFT);
    } else {
        left = cmdInfoMe;
        right = cmdNextFocus;
    }
}

void GameScreen::commandPointer(int index, int subIndex) {
    switch (index) {
        case AGAIN: {
            const auto& login = GameCanvas::loginScr;
            login->Show();
            if (login->tfUser->getText().empty())
                GameCanvas::fristLoginScr->cmdBegin->perform();
            else
                login->doLogin(false, 0, login->tfUser->getText(), login->tfPass->getText());
            break;
        }
        case LEAVE:
            ListChar_Screen::IndexCharSelected = -1;
            GameCanvas::loginScr->Show();
            break;
        case ASK_TO_LEAVE:
            GameCanvas::Start_Normal_DiaLog(T::doitaikhoan, cmdExit, true);
            break;
        default:
            PENDING("the commands of the world");
    }
}

void GameScreen::setTypeViewPlayer(int8_t type) {
    typeViewPlayer = type;
    xMoveCam = yMoveCam = 0;
    isMoveCamera = false;
    if (type == VIEW_NORMAL) return;
    objView = nullptr;
    isSetObjdDefault = true;
    left = cmdSettingView;
    right = cmdExitView;
    center = nullptr;
    cameraMain->moveCamera(player->x - MotherCanvas::w / 2, player->y - MotherCanvas::h / 3 * 2);
    xCur = cameraMain->xTo;
    yCur = cameraMain->yTo;
}

void GameScreen::setNumMess() {
    numMess = 0;
    const auto inbox = GameCanvas::eventScr ? GameCanvas::eventScr->vecPlayer : nullptr;
    for (int i = 0; inbox && i < inbox->size(); i++)
        if (const auto& entry = inbox->elementAt(i); entry && entry->isNew) numMess++;
}

void GameScreen::setRevice() { PENDING("the question how to come back to life"); }

void GameScreen::ShowChatTab(const std::string& name) { PENDING("a talk with another player"); }

void GameScreen::ShowInfoOtherPlayer(const std::string& name) { PENDING("asking about another player"); }

void GameScreen::setNewEventCLan() { PENDING("news of the clan"); }

void GameScreen::setNauBanh(bool isNauBanh) { PENDING("cooking cakes"); }

void GameScreen::setCaptionCmdAutoGetItem() { PENDING("the settings menu follows a change"); }

void GameScreen::addHelp(int type, int typeSub) { PENDING("a hint of the tutorial"); }

int16_t GameScreen::checkCritter() {
    PENDING("whom a net catches");
    return {};
}
