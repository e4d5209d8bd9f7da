// What each command of the world does.
#include "character/MainHelp.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "game/SaveRms.h"
#include "items/TabInventory.h"
#include "items/Uniform.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "platform/mSystem.h"
#include "platform/Util.h"
#include "readers/ReadMessenge.h"
#include "social/ChatTextField.h"
#include "social/Clan_Screen.h"
#include "social/FriendList.h"
#include "social/MainClan.h"
#include "social/MainEvent.h"
#include "social/MsgSpamSetup.h"
#include "social/PartyScreen.h"
#include "social/Sudo_Screen.h"
#include "ui/FristLoginScreen.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/ListChar_Screen.h"
#include "ui/LoginScreen.h"
#include "ui/Menu.h"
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

namespace {

using C = GameCanvas;
using S = GameScreen;
using HUD = Interface_Game;
using Service = GlobalService;

Service* server() { return Service::gI(); }

Ref<iCommand> command(const std::string& caption, int index, int subIndex = -1) {
    return make<iCommand>(caption, index, subIndex, C::gameScr);
}

void tell(const std::string& text) { C::Start_Normal_Only_CmdClose_DiaLog(text); }

void ask(const std::string& question, const Ref<iCommand>& answer) { C::Start_Normal_DiaLog(question, answer, true); }

void showMenu(const Ref<mVector<iCommand>>& rows, const std::string& name) { C::menu->startAt(rows, 2, name); }

void tellPlayer(const std::string& text) { HUD::addInfoPlayerNormal(text, mFont::sans_7_yellow); }

// The commands of the menu on another player act on whom it was opened on, wherever the player looks by now.
template <class F>
void withOther(F&& work) {
    if (const auto other = S::objGiaotiep) work(*other);
}

// -- Fighting --------------------------------------------------------------------------------------------------------

void comeBack(int how) {
    enum { ASK, HERE, VILLAGE };
    if (how == ASK) return ask(T::hoiGoHome, command(T::gohome, 2, VILLAGE));
    if (how != HERE && how != VILLAGE) return;
    server()->Player_Revice(how == HERE ? 1 : 0);
    C::end_Dialog();
}

void chooseFlag() {
    if (S::player->Hp < 1) return tell(T::trongthuong);
    constexpr int first = 3, last = 8, frames = 3, firstFrame = 9;
    const auto rows = make<mVector<iCommand>>();
    rows->addElement(command(T::thaoco, 5, -1));
    for (int flag = first; flag <= last; flag++) {
        const auto row = command(T::mTypePk[flag], 5, flag);
        row->setFraCaption(AvMain::fraPk, frames, frames * (flag - first) + firstFrame, 0);
        rows->addElement(row);
    }
    showMenu(rows, T::Pk);
}

void switchSlaughter() {
    const auto& hero = S::player;
    if (hero->Hp < 1) return tell(T::trongthuong);
    const bool isOn = hero->typePK == 0;
    server()->Set_PK(isOn ? -1 : 0, 0);
    tellPlayer(isOn ? T::tatdosat : T::batdosat);
}

void chooseFight() {
    const auto rows = make<mVector<iCommand>>();
    rows->addElement(command(T::giaohuu, 54, 0));
    rows->addElement(command(T::thachdau, 54, 1));
    showMenu(rows, T::fight);
}

void changeUniform() {
    const auto& sets = Player::vecUniform;
    if (sets->size() == 0) return tell(T::noneUniform);
    // The set after the one that is worn; the first when none is.
    int next = 0;
    for (int i = 0; i < sets->size(); i++) {
        const auto& set = sets->elementAt(i);
        if (set->isSet == 1) next = (i + 1) % sets->size();
        set->isSet = 0;
    }
    sets->elementAt(next)->getUniform();
}

// -- Talking ---------------------------------------------------------------------------------------------------------

void talkToAll() {
    const bool isFree = C::currentScreen == C::gameScr && !C::isMenuShow() && !C::currentDialog && !C::subDialog;
    if (isFree && !Player::isGhost) ChatTextField::gI()->setChat();
}

Ref<InputDialog> talkToWorld() {
    const auto input = make<InputDialog>();
    input->setinfo(T::nhapNoiDung, command(T::chat, 34), false, T::WorldChanel);
    C::Start_Current_Dialog(input);
    return input;
}

void orderInTower(int order) {
    if (order < 0 || order >= int(T::mChatInTower.size())) return;
    const auto kind = Player::ChucInCLan == 0 ? InfoShowNotify::INFO_TOWER_CAPTION : InfoShowNotify::INFO_TOWER_MEM;
    const auto& name = S::player->name;
    server()->Quick_Chat_Tower(2, int8_t(order), kind, name);
    HUD::vecQuickChatTower->insertElementAt(make<InfoShowNotify>(name + ": " + T::mChatInTower[order], kind), 0);
}

void sayPhrase(int phrase) {
    if (phrase < 0 || phrase >= int(T::mChatInGame.size())) return;
    S::player->strChatPopup = T::mChatInGame[phrase];
    server()->chatPopup(T::mChatInGame[phrase]);
}

// -- Friends, party, clan --------------------------------------------------------------------------------------------

void showParty() {
    if (Player::vecParty->size() == 0) return;
    PartyScreen::gI()->setCamera();
    PartyScreen::gI()->Show(C::gameScr);
}

void showFriends() {
    if (FriendList::isGetListFriend)
        FriendList::gI()->Show(C::gameScr);
    else
        server()->Friend(Service::FRIEND_LIST, 0);
}

void showClan() {
    if (Player::isGetDataClan != 1) {
        server()->Clan_CMD(Service::CLAN_REQUEST_DATA_CLAN, "", 0, 0);
        C::Start_Waiting_DiaLog(T::pleaseWaiting, true);
        Player::isGetDataClan = 0;
        return;
    }
    const auto& clan = S::player->clan;
    if (!clan) return;
    if (!C::ClanScr) C::ClanScr = make<Clan_Screen>(clan);
    C::ClanScr->Show(C::gameScr);
}

// -- The hero's things, and the tutorial -----------------------------------------------------------------------------

void showMe() {
    server()->Update_Pk_Point();
    if (C::tabInven) C::tabInven->typeInventory = 0;
    C::tabAllScr->Show(C::gameScr);
    S::player->resetAction();
    C::clearAll();
    for (const int step : {MainHelp::NEXT_INVENTORY, MainHelp::QUEST, MainHelp::SKILL, MainHelp::SETTING})
        if (S::indexHelp == step) return MainHelp::setNextHelp(true);
}

void takeCakeOut() {
    mSystem::outz("vot banh");
    const int ticks = S::player->tickNauBanh;
    const int status = ticks < 63 || ticks > 87 ? 0 : ticks <= 65 ? 1 : 2;
    server()->VotBanhChung(1, 1, int8_t(status));
    C::gameScr->setNauBanh(false);
}

// -- Playing by itself -----------------------------------------------------------------------------------------------

template <class Dialog, class F>
void showDialog(F&& fill) {
    const auto dialog = make<Dialog>();
    fill(*dialog);
    C::Start_Current_Dialog(dialog);
}

void switchPotions() {
    if (!Player::isMPHP) return showDialog<MsgAutoMPHP>([](auto& dialog) { dialog.setinfoAuto_MP_HP(); });
    Player::isMPHP = false;
    SaveRms::SaveAutoMp_Hp();
    C::gameScr->setCaptionCmdAutoGetItem();
}

void switchPickingUp() {
    if (!Player::isGetItem) return showDialog<MsgAutoGetItem>([](auto& dialog) { dialog.setinfoAuto_Get_Item(); });
    Player::isGetItem = false;
    SaveRms::SaveAutoGetItem();
    C::gameScr->setCaptionCmdAutoGetItem();
}

void switchQuests() {
    if (!S::isOnRepeatQuest) return ask(T::confirmRepeatQuest, command(T::confirmYes, 100));
    AutoRepeatQuest::stopAuto();
    tell(T::notifyOffAutoRepeatQuest);
}

void beginQuests() {
    C::end_Dialog();
    S::isOnRepeatQuest = true;
    if (AutoRepeatQuest::fBeginAuto()) AutoRepeatQuest::isStart = true;
}

void switchBoss() {
    if (!S::isOnSuperBoss) return ask(T::confirmAutoSuperBoss, command(T::confirmYes, 102));
    AutoSuperBoss::stopAuto();
    tell(T::notifyOffAutoSuperBoss);
}

void beginBoss() {
    C::end_Dialog();
    S::isOnSuperBoss = AutoSuperBoss::isStart = true;
}

void switchBattlefield() {
    if (!S::isOnAutoPB) return AutoBattlefield::CheckMapAutoBattlefield();
    AutoBattlefield::StopAutoBattlefield();
    tell(T::notifyOffAutoPB);
}

// -- Settings --------------------------------------------------------------------------------------------------------

constexpr int firstSpeed = 104, stepOfSpeed = 25;

std::string speedOf(int step) { return std::to_string(100 + step * stepOfSpeed) + T::percent; }

void askSpeed() {
    const auto rows = make<mVector<iCommand>>();
    for (int i = 0; i < 3; i++) {
        const auto row = command(speedOf(i), firstSpeed + i);
        row->isDisplay = row->isSaved = C::percent == i * stepOfSpeed;
        rows->addElement(row);
    }
    C::Start_Normal_DiaLog(T::chooseSpeedupTitle, rows, true);
}

void setSpeed(int step) {
    C::percent = step * stepOfSpeed;
    S::saveSpeedUpRMS(C::percent);
    C::end_Dialog();
    tell(T::successSpeedUp + speedOf(step));
}

void switchLayout(const Ref<iCommand>& cmd) {
    const bool isTouch = HUD::typeTouch != HUD::TOUCH;
    HUD::typeTouch = isTouch ? HUD::TOUCH : HUD::KEYPAD;
    cmd->caption = isTouch ? T::keypad : T::touch;
    tellPlayer(isTouch ? T::chuyentouch : T::chuyenkeypad);
    CRes::saveRMS("SUB_TYPETOUCH", Bytes{HUD::typeTouch});
    S::interfaceGame->setPosSkill();
    HUD::setPosTouch();
}

void sendCard(const Ref<InputDialog>& dialog) {
    if (!dialog || dialog->mtfInput.size() < 2) return;
    const auto first = dialog->mtfInput[0]->getText(), second = dialog->mtfInput[1]->getText();
    if (Util::trim(first).empty() || Util::trim(second).empty()) return;
    server()->Buy_Gem(first, second);
    tell(T::dangnapthe);
}

void logInAgain() {
    const auto& login = C::loginScr;
    login->Show();
    if (login->tfUser->getText().empty())
        C::fristLoginScr->cmdBegin->perform();
    else
        login->doLogin(false, 0, login->tfUser->getText(), login->tfPass->getText());
}

}  // namespace

void GameScreen::commandPointer(int index, int subIndex) {
    const auto sub = int8_t(subIndex);
    const auto me = self(this);
    switch (index) {
        case 0:
            if (objFocus && !objFocus->returnAction()) player->nextFocus();
            return;
        case 1:
            return setRevice();
        case 2:
            return comeBack(subIndex);
        case 3:
            if (!OnePress::take(OnePress::Training)) return;
            return server()->Get_Xp_Map_Train(sub);
        case 5:
            server()->Set_PK(sub, 0);
            return C::end_Dialog();
        case 6:
            return showMe();
        case 7:
            return chooseFlag();
        case 8:
            return switchSlaughter();
        case 9:
            if (const auto focus = objFocus) focus->Giaotiep();
            return;
        case 10:
            return showParty();
        case 11:
            return withOther([](auto& other) { server()->Party(0, other.ID); });
        case 12:
            return logInAgain();
        case 13:
            ListChar_Screen::IndexCharSelected = -1;
            forgetHabits();
            return C::loginScr->Show();
        case 14:
            return C::chatTabScr->Show(me);
        case 15:
            return withOther([&](auto& other) { ShowChatTab(other.name); });
        case 16:
            return showMenu(getMenuGameNew(), T::setting);
        case 17:
            return talkToAll();
        case 18:
            return switchPotions();
        case 19:
            return showDialog<MsgAutoFire>([](auto& dialog) { dialog.setinfoAuto_Fire(); });
        case 20:
            return withOther([](auto& other) { server()->Friend(Service::FRIEND_REQUEST, other.ID); });
        case 21:
            return showFriends();
        case 22:
            return server()->ListFromServer(2, 2, 0);
        case 23:
            return C::eventScr->Show(me);
        case 24:
            return switchLayout(cmdChangeTouch);
        case 25:
            return switchPickingUp();
        case 26:
            return chooseFight();
        case 27:
            return ask(T::hoiThoatMapTrain, cmdLogOut);
        case 28:
            return withOther([&](auto& other) { ShowInfoOtherPlayer(other.name); });
        case 29:
            if (typeViewPlayer != VIEW_NORMAL) doMenuSettingView();
            return;
        case 30:
            if (typeViewPlayer != VIEW_NORMAL) server()->Exit_View();
            return;
        case 31:
            objView = MainObject::get_Object(int16_t(subIndex), MainObject::CAT_PLAYER);
            return;
        case 32:
            objView = nullptr;
            return;
        case 33:
            input = talkToWorld();
            return;
        case 34:
            // Left open, a second press would be paid for again.
            server()->World_Chanel(0, input.get()->tfInput->getText());
            return C::end_Dialog();
        case 35:
            return withOther([](auto& other) { server()->Trade(6, other.ID, other.typeObject, 0, ""); });
        case 36:
            if (GameMidlet::DEVICE == GameMidlet::ANDROID_STORE || GameMidlet::DEVICE == GameMidlet::IOS_STORE)
                return Open_Nap_Store();
            return Open_Dialog_Nap();
        case 37:
            return sendCard(inputNap.get());
        case 38:
            return ask(T::doitaikhoan, cmdExit);
        case 39: {
            const auto rows = make<mVector<iCommand>>();
            rows->addElement(cmdSetPk);
            rows->addElement(cmdSetDosat);
            return showMenu(rows, T::chonco);
        }
        case 40:
            return showClan();
        case 41:
            return withOther([](auto& other) { server()->Clan_CMD(Service::CLAN_MOI_VAO_CLAN, "", other.ID, 0); });
        case 42:
            return withOther([](auto& other) {
                if (other.clan) server()->Clan_CMD(Service::CLAN_XIN_VAO_CLAN, "", other.clan->ID, 0);
            });
        case 43:
            isShowNameSetting = !isShowNameSetting;
            return;
        case 44:
            return server()->Paint_Client(Service::PAINT_HAT, sub);
        case 45:
            return server()->Paint_Client(Service::PAINT_WEAPON_FASHION, sub);
        case 46:
            return tell(T::connectfail);
        case 47:
            for (int i = 0; i < vecPlayers->size(); i++)
                if (const auto& obj = vecPlayers->elementAt(i);
                    obj && !(obj == player) && obj->typeObject == MainObject::CAT_PLAYER)
                    return ShowInfoOtherPlayer(obj->name);
            return;
        case 48:
            return changeUniform();
        case 49:
            return showMenu(LoadMap::specMap == LoadMap::MAP_TOWER ? getVecQuickChatTOWER() : getVecQuickChatGame(),
                            T::quickChat);
        case 50:
            return orderInTower(subIndex);
        case 51:
            return sayPhrase(subIndex);
        case 52:
            return withOther([](auto& other) {
                server()->Giaotiep_FormServer(ReadMessenge::ID_GiaoTiep_Server, other.ID, other.typeObject);
            });
        case 53:
            return withOther([](auto& other) {
                // A blank would make the rest of the name a further word of the command.
                if (other.name.find_first_of(" \t\r\n") == std::string::npos)
                    server()->chatPopup("ops lockchat " + other.name);
            });
        case 54:
            return withOther([&](auto& other) { server()->Fight(0, other.ID, sub); });
        case 55:
            isShowSkillBuff = !isShowSkillBuff;
            return SaveRms::SaveShowSkillBuff();
        // The packs of the store are only shown: this game sells nothing.
        case 56:
            return;
        case 57: {
            const auto dialog = make<MsgSpamSetup>();
            dialog->setinfo();
            return C::Start_Sub_Dialog(dialog);
        }
        case 58:
            return withOther([](auto& other) { server()->Giaotiep_FormServer(2, other.ID, other.typeObject); });
        case 59:
            return server()->Send_Type(Service::DAU_GIA, 0);
        case 60:
            isShowSkillPlayer = !isShowSkillPlayer;
            return SaveRms::SaveShowSkillPlayer();
        case 61:
            isShowNhanVat = !isShowNhanVat;
            return SaveRms::SaveShowNhanVat();
        case 62:
            return takeCakeOut();
        case 63:
            C::SudoScr = make<Sudo_Screen>(player->sudo);
            return;
        case 64:
            return withOther([](auto& other) { server()->Sudo_CMD(Service::SUDO_XIN_VAO_CLAN, "", other.ID, 0); });
        case 65:
            return server()->Send_Pet(3);
        case 99:
            return switchQuests();
        case 100:
            return beginQuests();
        case 101:
            return switchBoss();
        case 102:
            return beginBoss();
        case 103:
            return askSpeed();
        case 104:
        case 105:
        case 106:
            return setSpeed(index - firstSpeed);
        case 107:
            return switchBattlefield();
        default:
            return;
    }
}
