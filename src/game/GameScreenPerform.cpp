// What each command of the world does.
#include "character/MainHelp.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/GameScreenCommands.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "game/SaveRms.h"
#include "items/AuctionScreen.h"
#include "items/TabInventory.h"
#include "items/Uniform.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "platform/mSystem.h"
#include "platform/Rms.h"
#include "platform/Util.h"
#include "readers/ReadMessenge.h"
#include "social/ChatTextField.h"
#include "social/Clan_Screen.h"
#include "social/FriendList.h"
#include "social/MainClan.h"
#include "social/MainEvent.h"
#include "social/MsgSpamSetup.h"
#include "social/PartyScreen.h"
#include "social/SocialKit.h"
#include "social/Sudo_Screen.h"
#include "ui/FristLoginScreen.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/LoginScreen.h"
#include "ui/Menu.h"
#include "ui/PaintListScreen.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "ui/TField.h"
#include "world/AutoBattlefield.h"
#include "world/AutoRepeatQuest.h"
#include "world/AutoSuperBoss.h"
#include "world/MsgAutoFire.h"
#include "world/MsgAutoGetItem.h"
#include "world/MsgAutoMPHP.h"
#include "world/Player.h"

using namespace playing;

namespace {

using C = GameCanvas;
using S = GameScreen;
using HUD = Interface_Game;
using Service = GlobalService;

Service* server() { return Service::gI(); }

// The command is addressed to the world's screen. Choosing it leads to commandPointer, which picks
// the action by `index` and finds the details in `subIndex`.
Ref<iCommand> command(const std::string& caption, int index, int subIndex = -1) {
    return make<iCommand>(caption, index, subIndex, C::gameScr);
}

void showText(const std::string& text) { C::Start_Normal_Only_CmdClose_DiaLog(text); }

void ask(const std::string& question, const Ref<iCommand>& answer) { C::Start_Normal_DiaLog(question, answer, true); }

void showMenu(const Ref<mVector<iCommand>>& rows, const std::string& name) {
    C::menu->startAt(rows, Menu::CENTRED, name);
}

void showNotice(const std::string& text) { HUD::addInfoPlayerNormal(text, mFont::sans_7_yellow); }

// Acts on the player whose menu was opened, even if another one is in focus by now.
template <class F>
void withOther(F&& work) {
    // A handle of its own is kept during the work, so that it still refers to the same player if
    // the field changes meanwhile. If no menu was opened on anybody, nothing happens.
    if (const auto other = S::objGiaotiep) work(*other);
}

// -- Fighting --------------------------------------------------------------------------------------------------------

void revive(int how) {
    // These are the values of subIndex for CMD_REVIVE. ASK only opens a question, whose answer is
    // the same command with VILLAGE. Any other value, such as the default -1, is ignored.
    enum { ASK, HERE, VILLAGE };
    if (how == ASK) return ask(T::hoiGoHome, command(T::gohome, CMD_REVIVE, VILLAGE));
    if (how != HERE && how != VILLAGE) return;
    server()->Player_Revice(how == HERE ? Service::REVICE_HERE : Service::REVICE_IN_VILLAGE);
    C::end_Dialog();
}

void chooseFlag() {
    // A hero without health cannot change his flag; he gets a message in place of the menu.
    if (S::player->Hp < 1) return showText(T::trongthuong);
    constexpr int firstFlag = 3, lastFlag = 8, framesPerFlag = 3, firstFrame = 9;
    const auto rows = make<mVector<iCommand>>();
    rows->addElement(command(T::thaoco, CMD_SET_FLAG, -1 /* none */));
    for (int flag = firstFlag; flag <= lastFlag; flag++) {
        const auto row = command(T::mTypePk[flag], CMD_SET_FLAG, flag);
        // The picture for a flag starts at three times its number: flag 3 gives 9, flag 5 gives 15
        // and flag 8 gives 24. Changing firstFlag means changing firstFrame as well.
        row->setFraCaption(AvMain::fraPk, framesPerFlag, framesPerFlag * (flag - firstFlag) + firstFrame, 0);
        rows->addElement(row);
    }
    showMenu(rows, T::Pk);
}

void switchPkMode() {
    const auto& hero = S::player;
    if (hero->Hp < 1) return showText(T::trongthuong);
    // The mode itself is not changed here: the server is asked for the opposite of the present
    // one, and the notice appears without waiting for its answer.
    const bool wasOn = hero->typePK == MainObject::PK_DOSAT;
    server()->Set_PK(wasOn ? -1 /* no flag */ : MainObject::PK_DOSAT, Service::PK_CHOOSE);
    showNotice(wasOn ? T::tatdosat : T::batdosat);
}

void chooseFight() {
    const auto rows = make<mVector<iCommand>>();
    rows->addElement(command(T::giaohuu, CMD_CHALLENGE, Service::TYPE_FIGHT_NORMAL));
    rows->addElement(command(T::thachdau, CMD_CHALLENGE, Service::TYPE_FIGHT_BATTLE));
    showMenu(rows, T::fight);
}

void changeUniform() {
    const auto& sets = Player::vecUniform;
    // The code below relies on at least one set, since it ends by taking one from the list.
    if (sets->size() == 0) return showText(T::noneUniform);
    // Put on the set that follows the worn one. If none is worn, put on the first.
    int next = 0;
    for (int i = 0; i < sets->size(); i++) {
        const auto& set = sets->elementAt(i);
        // With three sets, wearing number 1 leads to number 2, and wearing number 2 leads to (2 +
        // 1) % 3 = 0, the first again. The marks of all sets are cleared on the way, so no old one
        // remains beside the new choice.
        if (set->isSet == 1) next = (i + 1) % sets->size();
        set->isSet = 0;
    }
    sets->elementAt(next)->getUniform();
}

// -- Talking ---------------------------------------------------------------------------------------------------------

void talkNearby() {
    // Chat opens only over the bare world, so that it does not take the keys from a menu or
    // dialog. A ghost cannot talk.
    const bool isNothingOpen = C::currentScreen == C::gameScr && !C::isMenuShow() && !C::currentDialog && !C::subDialog;
    if (isNothingOpen && !Player::isGhost) ChatTextField::gI()->setChat();
}

Ref<InputDialog> showWorldChatDialog() {
    const auto input = make<InputDialog>();
    input->setinfo(T::nhapNoiDung, command(T::chat, CMD_SEND_TO_WORLD), false /* any text */, T::WorldChanel);
    C::Start_Current_Dialog(input);
    // The caller keeps the dialog in `input`, from which CMD_SEND_TO_WORLD later reads the text.
    return input;
}

void orderInTower(int order) {
    // The order is an index into the texts, and comes from a menu entry. It is checked before it
    // is used for the server and for the list below.
    if (order < 0 || order >= int(T::mChatInTower.size())) return;
    const auto kind = social::isCaptain() ? InfoShowNotify::INFO_TOWER_CAPTION : InfoShowNotify::INFO_TOWER_MEM;
    const auto& name = S::player->name;
    server()->Quick_Chat_Tower(ReadMessenge::TOWER_CHAT, int8_t(order), kind, name);
    // The hero's own order is put into the list here, without waiting for the server. It goes in
    // at the front, so the newest comes first.
    HUD::vecQuickChatTower->insertElementAt(make<InfoShowNotify>(name + ": " + T::mChatInTower[order], kind), 0);
}

void sayPhrase(int phrase) {
    if (phrase < 0 || phrase >= int(T::mChatInGame.size())) return;
    // The phrase appears over the hero at once, and is sent for the others to see.
    S::player->strChatPopup = T::mChatInGame[phrase];
    server()->chatPopup(T::mChatInGame[phrase]);
}

// -- Friends, party, clan --------------------------------------------------------------------------------------------

void showParty() {
    // Without a party there is nothing to show, and the command does nothing.
    if (Player::vecParty->size() == 0) return;
    PartyScreen::gI()->setCamera();
    PartyScreen::gI()->Show(C::gameScr);
}

void showFriends() {
    // Until the list has been received, this only asks the server for it; no screen is opened
    // here.
    if (FriendList::isGetListFriend)
        FriendList::gI()->Show(C::gameScr);
    else
        server()->Friend(Service::FRIEND_LIST, 0);
}

void showClan() {
    // The first press asks the server for the data and shows a waiting dialog. The clan's screen
    // opens here only once the state is CLAN_DATA_KNOWN; a press before that sends the request
    // again.
    if (Player::isGetDataClan != Player::CLAN_DATA_KNOWN) {
        server()->Clan_CMD(Service::CLAN_REQUEST_DATA_CLAN, "", 0, 0);
        C::Start_Waiting_DiaLog(T::pleaseWaiting, true);
        Player::isGetDataClan = Player::CLAN_DATA_REQUESTED;
        return;
    }
    const auto& clan = S::player->clan;
    if (!clan) return;
    // The screen is made when it is first needed, and used again after that.
    if (!C::ClanScr) C::ClanScr = make<Clan_Screen>(clan);
    C::ClanScr->Show(C::gameScr);
}

// -- The hero's things, and the tutorial -----------------------------------------------------------------------------

void showOwnPages() {
    server()->Update_Pk_Point();
    // Sets the tab to the hero's own inventory before the window opens, whatever kind it had
    // before.
    if (C::tabInven) C::tabInven->typeInventory = TabInventory::INVENTORY;
    C::tabAllScr->Show(C::gameScr);
    S::player->resetAction();
    C::clearAll();
    // At these steps of the tutorial a hint appears when the window opens.
    for (const int step : {MainHelp::NEXT_INVENTORY, MainHelp::QUEST, MainHelp::SKILL, MainHelp::SETTING})
        if (S::indexHelp == step) return MainHelp::setNextHelp(true);
}

void takeCakeOut() {
    mSystem::outz("vot banh");
    // These numbers are sent to the server, so they must keep their values.
    enum { NOT_DONE = 0, DONE = 1, BURNT = 2 };
    const int ticks = S::player->tickNauBanh;  // paintBaking (NPC.cpp) shows the ticks 63 to 65 in green
    const bool isImpossible = ticks > 87;      // Player::update ends the baking after 87 ticks
    // Tick 62 is too early, 63 to 65 are right, and 66 to 87 are too late. From 88 on it counts as
    // not done, as the baking should have ended by then. The limits must agree with the ticks that
    // are shown in green.
    const int status = ticks < 63 || isImpossible ? NOT_DONE : ticks <= 65 ? DONE : BURNT;
    server()->VotBanhChung(ReadMessenge::EVENT_TYPE_NAU_BANH_CHUNG_RHYTHM,
                           ReadMessenge::EVENT_ACTION_NAU_BANH_CHUNG_RHYTHM_VOT_BANH, int8_t(status));
    C::gameScr->setNauBanh(false);
}

// -- Routines that play the hero -------------------------------------------------------------------------------------

template <class Dialog, class F>
void showDialog(F&& fill) {
    // The dialog is filled in before it is shown. `fill` receives it with its own type, so it can
    // call the setup method that this kind of dialog has.
    const auto dialog = make<Dialog>();
    fill(*dialog);
    C::Start_Current_Dialog(dialog);
}

void switchAutoPotions() {
    // Switching on only opens the dialog; the flag is not set here. Switching off takes effect at
    // once and is saved.
    if (!Player::isMPHP) return showDialog<MsgAutoMPHP>([](auto& dialog) { dialog.setinfoAuto_MP_HP(); });
    Player::isMPHP = false;
    SaveRms::SaveAutoMp_Hp();
    // The menu of settings stays open when this is switched off, so the captions in it have to be
    // renewed.
    C::gameScr->setCaptionCmdAutoGetItem();
}

void switchPickingUp() {
    // Works like the potions above: a dialog for on, an immediate and saved change for off.
    if (!Player::isGetItem) return showDialog<MsgAutoGetItem>([](auto& dialog) { dialog.setinfoAuto_Get_Item(); });
    Player::isGetItem = false;
    SaveRms::SaveAutoGetItem();
    C::gameScr->setCaptionCmdAutoGetItem();
}

void switchAutoQuests() {
    // Switching on takes two steps: the question here, and CMD_BEGIN_AUTO_QUESTS if the player
    // agrees. Switching off needs no question.
    if (!S::isOnRepeatQuest) return ask(T::confirmRepeatQuest, command(T::confirmYes, CMD_BEGIN_AUTO_QUESTS));
    AutoRepeatQuest::stopAuto();
    showText(T::notifyOffAutoRepeatQuest);
}

void beginAutoQuests() {
    // The question is closed first, since closing later could also close a message that the start
    // has opened.
    C::end_Dialog();
    S::isOnRepeatQuest = true;
    // The routine is marked as started only if fBeginAuto reports success.
    if (AutoRepeatQuest::fBeginAuto()) AutoRepeatQuest::isStart = true;
}

void switchAutoBoss() {
    if (!S::isOnSuperBoss) return ask(T::confirmAutoSuperBoss, command(T::confirmYes, CMD_BEGIN_AUTO_BOSS));
    AutoSuperBoss::stopAuto();
    showText(T::notifyOffAutoSuperBoss);
}

void beginAutoBoss() {
    C::end_Dialog();
    // Unlike the quests, this routine has no check at its start: both flags are set together.
    S::isOnSuperBoss = AutoSuperBoss::isStart = true;
}

void switchAutoBattlefield() {
    // There is no question here, and isOnAutoPB is not set at this place: the decision is left to
    // CheckMapAutoBattlefield.
    if (!S::isOnAutoPB) return AutoBattlefield::CheckMapAutoBattlefield();
    AutoBattlefield::StopAutoBattlefield();
    showText(T::notifyOffAutoPB);
}

// -- Settings --------------------------------------------------------------------------------------------------------

constexpr int stepOfSpeed = 25;

// Step 0 is 100, step 1 is 125 and step 2 is 150 per cent.
std::string speedOf(int step) { return std::to_string(100 + step * stepOfSpeed) + T::percent; }

void askSpeed() {
    const auto rows = make<mVector<iCommand>>();
    for (int i = 0; i < 3; i++) {
        // The commands for the three speeds must be numbered in a row, as the step is added here
        // and subtracted again in commandPointer.
        const auto row = command(speedOf(i), CMD_SPEED_100 + i);
        // C::percent holds only what is added to the normal speed: 25 stands for 125 per cent. The
        // entry that matches it is marked as the present choice.
        row->isDisplay = row->isSaved = C::percent == i * stepOfSpeed;
        rows->addElement(row);
    }
    C::Start_Normal_DiaLog(T::chooseSpeedupTitle, rows, true);
}

void setSpeed(int step) {
    C::percent = step * stepOfSpeed;
    S::saveSpeedUpRMS(C::percent);
    // The order matters: closing after showText would take away the message instead of the
    // question.
    C::end_Dialog();
    showText(T::successSpeedUp + speedOf(step));
}

void switchLayout(const Ref<iCommand>& cmd) {
    const bool toTouch = HUD::typeTouch != HUD::TOUCH;
    HUD::typeTouch = toTouch ? HUD::TOUCH : HUD::KEYPAD;
    // The caption names the layout that the next press would bring, not the one just chosen.
    cmd->caption = toTouch ? T::keypad : T::touch;
    showNotice(toTouch ? T::chuyentouch : T::chuyenkeypad);
    Rms::saveSetting("SUB_TYPETOUCH", Bytes{HUD::typeTouch});
    // The places of the buttons depend on the layout, so both are worked out again after typeTouch
    // has changed.
    S::interfaceGame->setPosSkill();
    HUD::setPosTouch();
}

void topUpByCard(const Ref<InputDialog>& dialog) {
    // The form may be gone by the time the command arrives. It must have both fields, the serial
    // number first and the PIN second.
    if (!dialog || dialog->mtfInput.size() < 2) return;
    const auto serial = dialog->mtfInput[0]->getText(), pin = dialog->mtfInput[1]->getText();
    // If either field is empty or holds only blanks, nothing is sent.
    if (Util::trim(serial).empty() || Util::trim(pin).empty()) return;
    server()->Buy_Gem(serial, pin);
    showText(T::dangnapthe);
}

}  // namespace

// Carries out the command `index`; the meaning of `subIndex` depends on the command. Commands that
// need more from the player open a menu or dialog whose entries come back here with another index.
// A new entry in a menu therefore needs a case here, since an unknown index is ignored.
void GameScreen::commandPointer(int index, int subIndex) {
    // Meant for small values such as flags and switches. An ID does not fit: 300 would become 44.
    // Commands that carry one must use subIndex itself.
    const auto sub = int8_t(subIndex);
    const auto me = self(this);
    switch (index) {
        case CMD_NEXT_FOCUS:
            // If returnAction is true for the figure in focus, the focus stays where it is.
            if (objFocus && !objFocus->returnAction()) player->nextFocus();
            return;
        case CMD_ASK_WHERE_TO_REVIVE:
            return setRevice();
        case CMD_REVIVE:
            return revive(subIndex);
        case CMD_TAKE_TRAINING_XP:
            // A press that OnePress does not accept is dropped, so the request is not sent for it.
            if (!OnePress::acceptPress(OnePress::Training)) return;
            return server()->Get_Xp_Map_Train(sub);
        case CMD_SET_FLAG:
            server()->Set_PK(sub, Service::PK_CHOOSE);
            return C::end_Dialog();
        case CMD_SHOW_OWN_PAGES:
            return showOwnPages();
        case CMD_CHOOSE_FLAG:
            return chooseFlag();
        case CMD_SWITCH_PK_MODE:
            return switchPkMode();
        case CMD_INTERACT:
            // Keeps a handle of its own, as the focus may change while the call runs.
            if (const auto focus = objFocus) focus->Giaotiep();
            return;
        case CMD_SHOW_PARTY:
            return showParty();
        case CMD_INVITE_TO_PARTY:
            return withOther([](auto& other) { server()->Party(ReadMessenge::PARTY_INVITE, other.ID); });
        case CMD_RECONNECT:
            return C::loginScr->logInAgain();
        case CMD_LOG_OUT:
            C::loginScr->Show();
            return spans::end(spans::Habit);
        case CMD_SHOW_CHAT:
            return C::chatTabScr->Show(me);
        case CMD_CHAT_WITH_OTHER:
            return withOther([&](auto& other) { ShowChatTab(other.name); });
        case CMD_SETTINGS:
            return showMenu(getMenuGameNew(), T::setting);
        case CMD_TALK_NEARBY:
            return talkNearby();
        case CMD_SWITCH_AUTO_POTIONS:
            return switchAutoPotions();
        case CMD_AUTO_FIRE:
            return showDialog<MsgAutoFire>([](auto& dialog) { dialog.setinfoAuto_Fire(); });
        case CMD_ADD_FRIEND:
            return withOther([](auto& other) { server()->Friend(Service::FRIEND_REQUEST, other.ID); });
        case CMD_SHOW_FRIENDS:
            return showFriends();
        case CMD_SHOW_BLACK_LIST:
            return server()->ListFromServer(Service::LIST_OPEN, PaintListScreen::BLACK_LIST, 0);
        case CMD_SHOW_INBOX:
            return C::eventScr->Show(me);
        case CMD_SWITCH_LAYOUT:
            return switchLayout(cmdChangeTouch);
        case CMD_SWITCH_PICKING_UP:
            return switchPickingUp();
        case CMD_CHOOSE_FIGHT:
            return chooseFight();
        case CMD_ASK_LOG_OUT_WHILE_TRAINING:
            return ask(T::hoiThoatMapTrain, cmdLogOut);
        case CMD_INFO_OF_OTHER:
            return withOther([&](auto& other) { ShowInfoOtherPlayer(other.name); });
        case CMD_SPECTATOR_MENU:
            if (typeViewPlayer != VIEW_NORMAL) doMenuSettingView();
            return;
        case CMD_STOP_WATCHING:
            if (typeViewPlayer != VIEW_NORMAL) server()->Exit_View();
            return;
        case CMD_WATCH_PLAYER:
            // The menu carried only the ID, so the player is looked up now, among the figures that
            // exist at this moment.
            objView = MainObject::get_Object(int16_t(subIndex), MainObject::CAT_PLAYER);
            return;
        case CMD_WATCH_FREELY:
            // With no figure to follow, the camera is free.
            objView = nullptr;
            return;
        case CMD_TALK_TO_WORLD:
            input = showWorldChatDialog();
            return;
        case CMD_SEND_TO_WORLD:
            // The dialog closes at once, as a second press would be paid for again.
            server()->World_Chanel(Service::WORLD_CHANEL_OWN, input.get()->tfInput->getText());
            return C::end_Dialog();
        case CMD_INVITE_TO_TRADE:
            return withOther(
                [](auto& other) { server()->Trade(ReadMessenge::TRADE_INVITE, other.ID, other.typeObject, 0, ""); });
        case CMD_BUY_GEMS:
            // The builds for the two stores show the packs on offer there; all others use the form
            // for prepaid cards.
            if (GameMidlet::DEVICE == GameMidlet::ANDROID_STORE || GameMidlet::DEVICE == GameMidlet::IOS_STORE)
                return Open_Nap_Store();
            return Open_Dialog_Nap();
        case CMD_TOP_UP_BY_CARD:
            // inputNap was set when Open_Dialog_Nap opened the form.
            return topUpByCard(inputNap.get());
        case CMD_ASK_LOG_OUT:
            return ask(T::doitaikhoan, cmdExit);
        case CMD_PK_MENU: {
            const auto rows = make<mVector<iCommand>>();
            rows->addElement(cmdSetPk);
            rows->addElement(cmdSetDosat);
            return showMenu(rows, T::chonco);
        }
        case CMD_SHOW_CLAN:
            return showClan();
        case CMD_INVITE_TO_CLAN:
            return withOther([](auto& other) { server()->Clan_CMD(Service::CLAN_MOI_VAO_CLAN, "", other.ID, 0); });
        case CMD_APPLY_TO_CLAN:
            return withOther([](auto& other) {
                // An application names the clan, while the invitation above names the player. If
                // the other player has no clan, nothing is sent.
                if (other.clan) server()->Clan_CMD(Service::CLAN_XIN_VAO_CLAN, "", other.clan->ID, 0);
            });
        case CMD_SWITCH_NAMES:
            isShowNameSetting = !isShowNameSetting;
            return;
        case CMD_SWITCH_HAT:
            // getMenuGameNew puts 0 for showing and 1 for hiding into the entry. The hero's own
            // flag is not changed here; the server is told of the wish. The fashion weapon works
            // the same way.
            return server()->Paint_Client(Service::PAINT_HAT, sub);
        case CMD_SWITCH_FASHION_WEAPON:
            return server()->Paint_Client(Service::PAINT_WEAPON_FASHION, sub);
        case CMD_TELL_CONNECTION_FAILED:
            return showText(T::connectfail);
        case CMD_INFO_OF_OPPONENT:  // the first other player on the map of a duel
            for (int i = 0; i < vecPlayers->size(); i++)
                if (const auto& obj = vecPlayers->elementAt(i);
                    obj && !(obj == player) && obj->typeObject == MainObject::CAT_PLAYER)
                    return ShowInfoOtherPlayer(obj->name);
            return;
        case CMD_CHANGE_UNIFORM:
            return changeUniform();
        case CMD_QUICK_CHAT:
            // In the tower the menu offers orders for the team; elsewhere it offers phrases that
            // appear over the hero.
            return showMenu(LoadMap::specMap == LoadMap::MAP_TOWER ? getVecQuickChatTOWER() : getVecQuickChatGame(),
                            T::quickChat);
        case CMD_ORDER_IN_TOWER:
            return orderInTower(subIndex);
        case CMD_SAY_PHRASE:
            return sayPhrase(subIndex);
        case CMD_ENTRY_FROM_SERVER:  // the entry that the server has added to the other player's menu
            return withOther([](auto& other) {
                server()->Giaotiep_FormServer(ReadMessenge::ID_GiaoTiep_Server, other.ID, other.typeObject);
            });
        case CMD_LOCK_CHAT:
            return withOther([](auto& other) {
                const bool isOneWord = other.name.find_first_of(" \t\r\n") == std::string::npos;
                if (isOneWord) server()->chatPopup("ops lockchat " + other.name);  // a blank would end the name
            });
        case CMD_CHALLENGE:
            return withOther([&](auto& other) { server()->Fight(Service::FIGHT_REQUEST, other.ID, sub); });
        case CMD_SWITCH_SHOW_BUFFS:
            // The switch takes effect at once and is saved, so that it outlasts the session. The
            // two switches for skills and players do the same.
            isShowSkillBuff = !isShowSkillBuff;
            return SaveRms::SaveShowSkillBuff();
        // The game only shows the packs of the device's store: it cannot buy them.
        case CMD_CHOOSE_STORE_PACK:
            return;
        case CMD_SPAM_SETUP: {
            const auto dialog = make<MsgSpamSetup>();
            dialog->setinfo();
            return C::Start_Sub_Dialog(dialog);
        }
        case CMD_GIVE_RUBIES:
            return withOther([](auto& other) {
                server()->Giaotiep_FormServer(Service::GIAOTIEP_GIVE_RUBY, other.ID, other.typeObject);
            });
        case CMD_SHOW_AUCTION:
            return server()->Send_Type(Service::DAU_GIA, AuctionScreen::TYPE_LIST);
        case CMD_SWITCH_SHOW_SKILLS:
            isShowSkillPlayer = !isShowSkillPlayer;
            return SaveRms::SaveShowSkillPlayer();
        case CMD_SWITCH_SHOW_PLAYERS:
            isShowNhanVat = !isShowNhanVat;
            return SaveRms::SaveShowNhanVat();
        case CMD_TAKE_CAKE_OUT:
            return takeCakeOut();
        case CMD_SHOW_CREW:
            C::SudoScr = make<Sudo_Screen>(player->sudo);  // is shown when the server has sent the crew
            return;
        case CMD_APPLY_TO_MASTER:
            return withOther([](auto& other) { server()->Sudo_CMD(Service::SUDO_XIN_VAO_CLAN, "", other.ID, 0); });
        case CMD_SHOW_PETS:
            return server()->Send_Pet(ReadMessenge::PET_INVEN);
        case CMD_SWITCH_AUTO_QUESTS:
            return switchAutoQuests();
        case CMD_BEGIN_AUTO_QUESTS:
            return beginAutoQuests();
        case CMD_SWITCH_AUTO_BOSS:
            return switchAutoBoss();
        case CMD_BEGIN_AUTO_BOSS:
            return beginAutoBoss();
        case CMD_ASK_SPEED:
            return askSpeed();
        case CMD_SPEED_100:
        case CMD_SPEED_125:
        case CMD_SPEED_150:
            return setSpeed(index - CMD_SPEED_100);
        case CMD_SWITCH_AUTO_BATTLEFIELD:
            return switchAutoBattlefield();
        default:
            return;
    }
}
