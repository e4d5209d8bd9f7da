// The menus of the world. They are built anew each time they open, so that their captions tell what is on and off.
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

// The caption of a switch tells what choosing it does, not whether it is on.
std::string switchOf(bool isOn, const std::string& what) { return (isOn ? T::off : T::on) + what; }

Commands phrases(const Array<std::string>& texts, int index) {
    const auto rows = make<mVector<iCommand>>();
    for (int i = 0; i < texts.size(); i++) rows->addElement(command(texts[i], index, i));
    return rows;
}

}  // namespace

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

Ref<mVector<iCommand>> GameScreen::getMenuGameNew() {
    const auto rows = make<mVector<iCommand>>();
    const auto add = [&](const Ref<iCommand>& cmd) { rows->addElement(cmd); };
    const auto addSwitch = [&](const Ref<iCommand>& cmd, bool isOn, const std::string& what) {
        cmd->caption = switchOf(isOn, what);
        add(cmd);
    };
    add(command(switchOf(isOnRepeatQuest, T::autoRepeatQuest), CMD_SWITCH_QUESTS));
    add(command(switchOf(isOnSuperBoss, T::autoSuperBoss), CMD_SWITCH_BOSS));
    add(command(switchOf(isOnAutoPB, T::titleAutoPB), CMD_SWITCH_BATTLEFIELD));
    add(command(T::chooseSpeedUpMenu, CMD_ASK_SPEED));
    add(command(T::autoFire, CMD_AUTO_FIRE));
    // Switching one of these two off opens no dialog, so the menu stays open.
    cmdMPHP = command(switchOf(Player::isMPHP, T::autoMPHP), CMD_SWITCH_POTIONS);
    cmdMPHP->isDonotCloseMenu = Player::isMPHP;
    add(cmdMPHP);
    cmdGetItem = command(switchOf(Player::isGetItem, T::autoGetItem), CMD_SWITCH_PICKING_UP);
    cmdGetItem->isDonotCloseMenu = Player::isGetItem;
    add(cmdGetItem);
    add(cmdSpam);
    addSwitch(cmdShowName, isShowNameSetting, T::showname);
    const bool hasWeapon = !player->isDonotShowWeaponF, hasHat = !player->isDonotShowHat;
    cmdDonotShowWeaponF = command(switchOf(hasWeapon, T::showWeaponF), CMD_SWITCH_FASHION_WEAPON, hasWeapon);
    if (Player::idFashion >= 0) add(cmdDonotShowWeaponF);
    cmdDonotShowHat = command(switchOf(hasHat, T::showHat), CMD_SWITCH_HAT, hasHat);
    add(cmdDonotShowHat);
    addSwitch(cmdShowSkillBuff, isShowSkillBuff, T::showSkillBuff);
    addSwitch(cmdShowSkillPlayer, isShowSkillPlayer, T::showSkillPlayer);
    addSwitch(cmdShowNhanVat, isShowNhanVat, T::showNhanVat);
    if (GameMidlet::DEVICE != GameMidlet::JAVA && LoginScreen::cmdSound) add(LoginScreen::cmdSound);
    return rows;
}

void GameScreen::doMenuSettingView() {
    const auto rows = make<mVector<iCommand>>();
    rows->addElement(command(T::free, CMD_VIEW_FREELY));
    for (int i = 0; i < vecPlayers->size(); i++)
        if (const auto& obj = vecPlayers->elementAt(i); obj && obj->indexTeam != 0)
            rows->addElement(command(T::theo + obj->name, CMD_VIEW_PLAYER, obj->ID));
    C::menu->startAt(rows, 2 /* centred */, T::camera);
}

void GameScreen::Open_Nap_Store() {
    constexpr int gems = 7;
    const auto rows = phrases(GameMidlet::store_listGems, CMD_STORE_PACK);
    for (int i = 0; i < rows->size(); i++) rows->elementAt(i)->setFraCaption(AvMain::fraMoney, 1, gems, 2);
    C::menu->startAt(rows, 2 /* centred */, T::napthe);
}

void GameScreen::Open_Dialog_Nap() {
    if (C::language == 1) return C::Start_Normal_Only_CmdClose_DiaLog(T::danglam);
    const auto form = C::Start_Input_Dialog_Server(T::mbuygem, T::napthe, cmdSendSerial_Mathe);
    inputNap = form;
    C::Start_Current_Dialog(form);
}

Ref<mVector<iCommand>> GameScreen::getVecQuickChatTOWER() { return phrases(T::mChatInTower, CMD_ORDER_IN_TOWER); }

Ref<mVector<iCommand>> GameScreen::getVecQuickChatGame() { return phrases(T::mChatInGame, CMD_SAY_PHRASE); }

void GameScreen::saveSpeedUpRMS(int percent) {
    DataOutputStream out;
    out.writeInt(percent);
    Rms::saveSetting(engine::Device::machineName() + T::speedUp, out.toByteArray());
}
