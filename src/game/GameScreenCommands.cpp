// The commands of the world screen (initCmd), and functions of this screen that mostly other classes call.
#include "game/GameScreenCommands.h"
#include "character/MainHelp.h"
#include "character/MsgOtherCharInfo.h"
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

using namespace playing;

// Builds the commands of the world screen from one table and holds small functions that change or
// question this screen. Each command gets a number, a sub-number and this screen as its target, so
// one handler can tell them all apart. The commands must exist before setTypeViewPlayer, setRevice
// and setNauBanh run, because these put them into a dialog or into the slots left, right and
// center. The other functions recount unread messages, open a chat, ask for a player's data,
// refresh an open menu or look for a critter near the hero.
void GameScreen::initCmd() {
    struct Row {
        // A reference to the screen's own field, so that assigning to row.cmd in the loop below
        // fills that field.
        Ref<iCommand>& cmd;
        const std::string& caption;
        // A row that gives no fourth value gets -1, as cmdNextFocus does. cmdVeLang gives 0, which
        // makes CMD_REVIVE ask about the village first.
        int index, subIndex = -1;  // subIndex matters only to CMD_REVIVE and CMD_TAKE_TRAINING_XP
    };
    // Row keeps only references to captions, so the texts put together here need names that live
    // as long as the table.
    const std::string lockChat = "LockChat", buyGem = T::cmdBuy + " " + T::ruby, noCaption;
    const Row rows[] = {
        {cmdNextFocus, T::next, CMD_NEXT_FOCUS},
        {cmdHoiSinh, T::revice, CMD_ASK_WHERE_TO_REVIVE},
        {cmdVeLang, T::gohome, CMD_REVIVE, 0},
        {cmdGetXpMapTrain, T::getXp, CMD_TAKE_TRAINING_XP, GlobalService::XP_TRAIN_COLLECT},
        {cmdInfoMe, T::menu, CMD_SHOW_OWN_PAGES, 0},
        {cmdSetPk, T::Pk, CMD_CHOOSE_FLAG, 0},
        {cmdSetDosat, T::Dosat, CMD_SWITCH_PK_MODE, 0},
        {cmdGiaoTiep, T::Giaotiep, CMD_INTERACT, 0},
        {cmdParty, T::party, CMD_SHOW_PARTY, 0},
        {cmdInviteParty, T::cmdloimoiParty, CMD_INVITE_TO_PARTY, 0},
        {cmdReConnect, T::again, CMD_RECONNECT, 0},
        {cmdLogOut, T::logout, CMD_LOG_OUT, 0},
        {cmdExit, T::exit, CMD_LOG_OUT, 0},
        {cmdTrochuyen, T::TroChuyen, CMD_SHOW_CHAT, 0},
        {cmdChatPlayer, T::TroChuyen, CMD_CHAT_WITH_OTHER, 0},
        {cmdAuto, T::setting, CMD_SETTINGS, 0},
        {cmdChatPopup, T::chat, CMD_TALK_NEARBY, 0},
        {cmdAddFriend, T::addFriend, CMD_ADD_FRIEND},
        {cmdFriendList, T::friendList, CMD_SHOW_FRIENDS},
        {cmdBlackList, T::blackList, CMD_SHOW_BLACK_LIST},
        {cmdEvent, T::cmdEvent, CMD_SHOW_INBOX},
        {cmdChangeTouch, T::keypad, CMD_SWITCH_LAYOUT},
        {cmdFight, T::fight, CMD_CHOOSE_FIGHT},
        {cmdThoatFormMapTrain, T::exit, CMD_ASK_LOG_OUT_WHILE_TRAINING, 2},
        {cmdInfoPlayer, T::info, CMD_INFO_OF_OTHER},
        {cmdSettingView, T::setting, CMD_SPECTATOR_MENU},
        {cmdExitView, T::exit, CMD_STOP_WATCHING},
        {cmdShowWC, T::WorldChanel, CMD_TALK_TO_WORLD},
        {cmdInviteTrade, T::trade, CMD_INVITE_TO_TRADE},
        {cmdBuyGem, buyGem, CMD_BUY_GEMS},
        {cmdSendSerial_Mathe, T::napthe, CMD_TOP_UP_BY_CARD},
        {cmdHoiExit, T::exit, CMD_ASK_LOG_OUT},
        {cmdMenuPk, T::chonco, CMD_PK_MENU},
        {cmdClan, T::Clan, CMD_SHOW_CLAN},
        {cmdMoiVaoClan, T::moivaoclan, CMD_INVITE_TO_CLAN},
        {cmdXinVaoClan, T::xinvaoclan, CMD_APPLY_TO_CLAN},
        {cmdShowName, T::showname, CMD_SWITCH_NAMES},
        {cmdUniform, T::changeEquip, CMD_CHANGE_UNIFORM},
        {cmdQuickChat, T::quickChat, CMD_QUICK_CHAT},
        {cmdGiaotiepServer, noCaption, CMD_ENTRY_FROM_SERVER},
        {cmdLockChat, lockChat, CMD_LOCK_CHAT},
        {cmdShowSkillBuff, T::showSkillBuff, CMD_SWITCH_SHOW_BUFFS},
        {cmdSpam, T::spamSetup, CMD_SPAM_SETUP},
        {cmdTangRuby, T::tangRuby, CMD_GIVE_RUBIES},
        {cmdDauGia, T::dauGia, CMD_SHOW_AUCTION},
        {cmdShowSkillPlayer, T::showSkillPlayer, CMD_SWITCH_SHOW_SKILLS},
        {cmdShowNhanVat, T::showNhanVat, CMD_SWITCH_SHOW_PLAYERS},
        {cmdVotBanh, T::votBanh, CMD_TAKE_CAKE_OUT},
        {cmdSudo, T::suPhu, CMD_SHOW_CREW},
        {cmdBaisu, T::baisu, CMD_APPLY_TO_MASTER},
        {cmdPet, T::pet, CMD_SHOW_PETS},
        {cmdCheckServer, T::kiemtra, CMD_TELL_CONNECTION_FAILED},  // checks nothing, only shows T::connectfail
    };
    // Must come before the lines below, which already use the new commands.
    for (const auto& row : rows) row.cmd = make<iCommand>(row.caption, row.index, row.subIndex, self(this));
    cmdEvent->hardcodeEvent = true;
    // The caption of this button has two lines.
    cmdGetXpMapTrain->setTypeSpec();
    // Moves the taller button up by half of the extra height. With heights of 40 and 24, for
    // instance, it would go up by 8.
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
    // Going back to the normal view only resets the camera offsets above; left, right and center
    // stay as they are.
    if (type == VIEW_NORMAL) return;
    objView = nullptr;
    isSetObjdDefault = true;
    left = cmdSettingView;
    right = cmdExitView;
    center = nullptr;
    // Aims the camera so that the hero is in the middle of the width and two thirds down the
    // height. The division comes first and drops the remainder: a height of 320 gives 106 * 2 =
    // 212.
    cameraMain->moveCamera(player->x - MotherCanvas::w / 2, player->y - MotherCanvas::h / 3 * 2);
    // Copies the target that the camera holds after the call above, so this must stay behind it.
    xCur = cameraMain->xTo;
    yCur = cameraMain->yTo;
}

// Counts afresh on each call, so repeated calls don't add up. Without an inbox the result is 0.
void GameScreen::setNumMess() {
    numMess = 0;
    const auto inbox = GameCanvas::eventScr ? GameCanvas::eventScr->vecPlayer : nullptr;
    for (int i = 0; inbox && i < inbox->size(); i++)
        if (const auto& entry = inbox->elementAt(i); entry && entry->isNew) numMess++;
}

void GameScreen::setRevice() {
    const auto answers = make<mVector<iCommand>>();
    answers->addElement(make<iCommand>(T::revice, CMD_REVIVE, 1 /* here */, self(this)));
    // This answer carries sub-number 0, so choosing it leads to a second question and not straight
    // to the village.
    answers->addElement(cmdVeLang);
    GameCanvas::Start_Normal_DiaLog(T::hoiRevice, answers, true);
}

void GameScreen::ShowChatTab(const std::string& name) {
    constexpr bool opensTab = true;
    const auto& chat = GameCanvas::chatTabScr;
    const auto tab = social::tabOfPlayer(name);
    chat->addNewChat(tab, "", "", ChatDetail::TYPE_CHAT, opensTab);
    // The notice goes into the same tab as the call above, because both pass the same key.
    if (MsgSpamSetup::isCheckSpam(MsgSpamSetup::STRANGERS, name))
        chat->addNewChat(tab, "", T::dangbatspamchat, ChatDetail::TYPE_CHAT, opensTab);
    // Without a text, this marks the conversation as read in the inbox.
    InfoMemList::setTypeEvent(-1, InfoMemList::ADD_CHAT, tab, "", 0, 0);
    chat->Show(self(this));
}

void GameScreen::ShowInfoOtherPlayer(const std::string& name) {
    // Cleared before the request goes out, so that the value of a player viewed earlier doesn't
    // linger.
    MsgOtherCharInfo::infoFight = nullptr;
    GlobalService::gI()->Show_Player_Info(name);
}

// Only ever raises the flag: when no tab is new, or the hero has no clan, Clan_Screen::isNew keeps
// its value.
void GameScreen::setNewEventCLan() {
    const auto tabs = player->clan && GameCanvas::ClanScr ? GameCanvas::ClanScr->vecTabChat : nullptr;
    for (int i = 0; tabs && i < tabs->size(); i++)
        if (const auto& tab = tabs->elementAt(i); tab && tab->isNew) Clan_Screen::isNew = true;
}

void GameScreen::setNauBanh(bool isNauBanh) {
    player->isNauBanh = isNauBanh;
    // Reset at the start and at the end alike, so each cooking counts from 0.
    player->tickNauBanh = 0;
    // Takes over the center slot while cooking, and empties it afterwards without bringing back
    // what was there before.
    center = isNauBanh ? cmdVotBanh : nullptr;
}

void GameScreen::setCaptionCmdAutoGetItem() {
    // Builds the whole menu again, so that an open one shows the current captions. With no menu
    // open there is nothing to refresh.
    if (GameCanvas::menuCur) GameCanvas::menuCur->updateMenuGame(getMenuGameNew());
}

void GameScreen::addHelp(int type, int typeSub) {
    constexpr int mostHints = 100;
    if (vecHelp) addWithin(mostHints, vecHelp, make<MainHelp>(type, typeSub));
}

// Returns the ID of a critter for the hero to catch, or -1 if there is none.
int16_t GameScreen::checkCritter() {
    constexpr int catchingReach = 160;
    // A critter in focus wins at once, whatever its distance.
    if (objFocus && objFocus->isCritter > 0) return objFocus->ID;
    for (int i = 0; i < vecPlayers->size(); i++) {
        const auto& obj = vecPlayers->elementAt(i);
        if (!obj || obj->isRemove || obj->isCritter <= 0) continue;
        // Takes the first match in list order, not the nearest: with critters at 150 and then 40,
        // the one at 150 is returned. A distance of exactly 160 still counts.
        if (MainObject::getDistance(player->x, player->y, obj->x, obj->y) <= catchingReach) return obj->ID;
    }
    return -1;
}
