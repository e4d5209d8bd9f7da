// The menus of the world. Each is built anew when it opens, so that the captions of its switches are up to date.
#include "engine/Device.h"
#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/GameScreenCommands.h"
#include "platform/DataOutputStream.h"
#include "platform/Rms.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/LoginScreen.h"
#include "ui/Menu.h"
#include "ui/T.h"
#include "world/Player.h"

using namespace playing;

namespace {

using C = GameCanvas;
using Commands = Ref<mVector<iCommand>>;

Ref<iCommand> command(const std::string& caption, int index, int subIndex = -1) {
    return make<iCommand>(caption, index, subIndex, C::gameScr);
}

// The caption of a switch says what choosing it does: "off" while the switch is on.
std::string switchCaption(bool isOn, const std::string& what) { return (isOn ? T::off : T::on) + what; }

// Returns a menu entry for each text. Its command is `index`, with the number of the text as subIndex.
Commands entriesFor(const Array<std::string>& texts, int index) {
    const auto rows = make<mVector<iCommand>>();
    for (int i = 0; i < texts.size(); i++) rows->addElement(command(texts[i], index, i));
    return rows;
}

}  // namespace

// The main menu.
Ref<mVector<iCommand>> GameScreen::getMenu() {
    player->resetAction();
    const auto rows = make<mVector<iCommand>>();
    for (const auto& cmd :
         {cmdFriendList, cmdBlackList, cmdUniform, cmdQuickChat, cmdSudo, cmdPet, cmdDauGia, cmdEvent, cmdMenuPk})
        rows->addElement(cmd);
    if (Player::vecParty->size() > 0) rows->addElement(cmdParty);
    if (player->clan) rows->addElement(cmdClan);
    for (const auto& cmd : {cmdTrochuyen, cmdAuto, cmdShowWC, cmdLogOut}) rows->addElement(cmd);
    return rows;
}

// The settings.
Ref<mVector<iCommand>> GameScreen::getMenuGameNew() {
    const auto rows = make<mVector<iCommand>>();
    const auto add = [&](const Ref<iCommand>& cmd) { rows->addElement(cmd); };
    const auto addSwitch = [&](const Ref<iCommand>& cmd, bool isOn, const std::string& what) {
        cmd->caption = switchCaption(isOn, what);
        add(cmd);
    };
    add(command(switchCaption(isOnRepeatQuest, T::autoRepeatQuest), CMD_SWITCH_AUTO_QUESTS));
    add(command(switchCaption(isOnSuperBoss, T::autoSuperBoss), CMD_SWITCH_AUTO_BOSS));
    add(command(switchCaption(isOnAutoPB, T::titleAutoPB), CMD_SWITCH_AUTO_BATTLEFIELD));
    add(command(T::chooseSpeedUpMenu, CMD_ASK_SPEED));
    add(command(T::autoFire, CMD_AUTO_FIRE));
    // The next two entries open a dialog when they are switched on. The menu closes only then.
    cmdMPHP = command(switchCaption(Player::isMPHP, T::autoMPHP), CMD_SWITCH_AUTO_POTIONS);
    cmdMPHP->isDonotCloseMenu = Player::isMPHP;
    add(cmdMPHP);
    cmdGetItem = command(switchCaption(Player::isGetItem, T::autoGetItem), CMD_SWITCH_PICKING_UP);
    cmdGetItem->isDonotCloseMenu = Player::isGetItem;
    add(cmdGetItem);
    add(cmdSpam);
    addSwitch(cmdShowName, isShowNameSetting, T::showname);
    constexpr int show = 0, hide = 1;
    const bool isWeaponShown = !player->isDonotShowWeaponF, isHatShown = !player->isDonotShowHat;
    cmdDonotShowWeaponF =
        command(switchCaption(isWeaponShown, T::showWeaponF), CMD_SWITCH_FASHION_WEAPON, isWeaponShown ? hide : show);
    if (Player::idFashion >= 0) add(cmdDonotShowWeaponF);
    cmdDonotShowHat = command(switchCaption(isHatShown, T::showHat), CMD_SWITCH_HAT, isHatShown ? hide : show);
    add(cmdDonotShowHat);
    addSwitch(cmdShowSkillBuff, isShowSkillBuff, T::showSkillBuff);
    addSwitch(cmdShowSkillPlayer, isShowSkillPlayer, T::showSkillPlayer);
    addSwitch(cmdShowNhanVat, isShowNhanVat, T::showNhanVat);
    if (GameMidlet::DEVICE != GameMidlet::JAVA && LoginScreen::cmdSound) add(LoginScreen::cmdSound);
    return rows;
}

// Lets a spectator choose which player the camera follows.
void GameScreen::doMenuSettingView() {
    const auto rows = make<mVector<iCommand>>();
    rows->addElement(command(T::free, CMD_WATCH_FREELY));
    for (int i = 0; i < vecPlayers->size(); i++)
        if (const auto& obj = vecPlayers->elementAt(i); obj && obj->indexTeam != 0)
            rows->addElement(command(T::theo + obj->name, CMD_WATCH_PLAYER, obj->ID));
    C::menu->startAt(rows, Menu::CENTRED, T::camera);
}

// Lists the packs of gems in the device's store. Choosing one only closes the menu.
void GameScreen::Open_Nap_Store() {
    constexpr int framesToShow = 1, pixelsUp = 2;
    const auto rows = entriesFor(GameMidlet::store_listGems, CMD_CHOOSE_STORE_PACK);
    for (int i = 0; i < rows->size(); i++)
        rows->elementAt(i)->setFraCaption(AvMain::fraMoney, framesToShow, AvMain::TOPAZ, pixelsUp);
    C::menu->startAt(rows, Menu::CENTRED, T::napthe);
}

// Opens the form for the number and the PIN of a prepaid card. The English game has none.
void GameScreen::Open_Dialog_Nap() {
    if (C::language == C::ENGLISH) return C::Start_Normal_Only_CmdClose_DiaLog(T::danglam);
    const auto form = C::Start_Input_Dialog_Server(T::mbuygem, T::napthe, cmdSendSerial_Mathe);
    inputNap = form;
    C::Start_Current_Dialog(form);
}

Ref<mVector<iCommand>> GameScreen::getVecQuickChatTOWER() { return entriesFor(T::mChatInTower, CMD_ORDER_IN_TOWER); }

Ref<mVector<iCommand>> GameScreen::getVecQuickChatGame() { return entriesFor(T::mChatInGame, CMD_SAY_PHRASE); }

void GameScreen::saveSpeedUpRMS(int percent) {
    DataOutputStream out;
    out.writeInt(percent);
    Rms::saveSetting(engine::Device::machineName() + T::speedUp, out.toByteArray());
}
