// The commands of play, and what others ask of the world around them.
#include "character/MainHelp.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "platform/lists.h"
#include "social/ChatDetail.h"
#include "social/Clan_Screen.h"
#include "social/InfoMemList.h"
#include "social/MainEvent.h"
#include "social/MsgSpamSetup.h"
#include "social/SocialKit.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "world/Player.h"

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
        {cmdGetXpMapTrain, T::getXp, 3, GlobalService::XP_TRAIN_COLLECT},
        {cmdInfoMe, T::menu, 6, 0},
        {cmdSetPk, T::Pk, 7, 0},
        {cmdSetDosat, T::Dosat, 8, 0},
        {cmdGiaoTiep, T::Giaotiep, 9, 0},
        {cmdParty, T::party, 10, 0},
        {cmdInviteParty, T::cmdloimoiParty, 11, 0},
        {cmdReConnect, T::again, 12, 0},
        {cmdLogOut, T::logout, 13, 0},
        {cmdExit, T::exit, 13, 0},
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
        {cmdHoiExit, T::exit, 38},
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
    // Its caption has two lines.
    cmdGetXpMapTrain->setTypeSpec();
    setPosCMD(cmdGetXpMapTrain, POS_LEFT)->yCmd -= (iCommand::hButtonCmdSpec - iCommand::hButtonCmdNor) / 2;
    if (GameCanvas::isTouch) {
        setPosCMD(cmdSettingView, POS_LEFT);
    } else {
        left = cmdInfoMe;
        right = cmdNextFocus;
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

void GameScreen::setRevice() {
    const auto answers = make<mVector<iCommand>>();
    answers->addElement(make<iCommand>(T::revice, 2, 1, self(this)));
    answers->addElement(cmdVeLang);
    GameCanvas::Start_Normal_DiaLog(T::hoiRevice, answers, true);
}

void GameScreen::ShowChatTab(const std::string& name) {
    const auto& chat = GameCanvas::chatTabScr;
    const auto tab = social::tabOfPlayer(name);
    chat->addNewChat(tab, "", "", 0, true);
    if (MsgSpamSetup::isCheckSpam(1, name)) chat->addNewChat(tab, "", T::dangbatspamchat, 0, true);
    InfoMemList::setTypeEvent(-1, InfoMemList::ADD_CHAT, tab, "", 0, 0);
    chat->Show(self(this));
}

void GameScreen::ShowInfoOtherPlayer(const std::string& name) { GlobalService::gI()->Show_Player_Info(name); }

void GameScreen::setNewEventCLan() {
    const auto tabs = player->clan && GameCanvas::ClanScr ? GameCanvas::ClanScr->vecTabChat : nullptr;
    for (int i = 0; tabs && i < tabs->size(); i++)
        if (const auto& tab = tabs->elementAt(i); tab && tab->isNew) Clan_Screen::isNew = true;
}

void GameScreen::setNauBanh(bool isNauBanh) {
    player->isNauBanh = isNauBanh;
    player->tickNauBanh = 0;
    center = isNauBanh ? cmdVotBanh : nullptr;
}

void GameScreen::setCaptionCmdAutoGetItem() {
    if (GameCanvas::menuCur) GameCanvas::menuCur->updateMenuGame(getMenuGameNew());
}

void GameScreen::addHelp(int type, int typeSub) {
    constexpr int mostHints = 100;
    if (vecHelp) addWithin(mostHints, vecHelp, make<MainHelp>(type, typeSub));
}

int16_t GameScreen::checkCritter() {
    constexpr int reach = 160;
    if (objFocus && objFocus->isCritter > 0) return objFocus->ID;
    for (int i = 0; i < vecPlayers->size(); i++) {
        const auto& obj = vecPlayers->elementAt(i);
        if (!obj || obj->isRemove || obj->isCritter <= 0) continue;
        if (MainObject::getDistance(player->x, player->y, obj->x, obj->y) <= reach) return obj->ID;
    }
    return -1;
}
