// What ends when the hero leaves the world. What the next hero's record empties is left to its reader.
#include "character/MsgOtherCharInfo.h"
#include "events/MsgShowGift.h"
#include "game/GameScreen.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "game/SaveRms.h"
#include "items/MainTabShop.h"
#include "map/LoadMap.h"
#include "platform/MyHashTable.h"
#include "readers/ReadMessenge.h"
#include "social/ChatTextField.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/AutoBattlefield.h"
#include "world/AutoRepeatQuest.h"
#include "world/AutoSuperBoss.h"
#include "world/MsgAutoGetItem.h"
#include "world/MsgAutoMPHP.h"
#include "world/Player.h"

namespace {

using C = GameCanvas;
using HUD = Interface_Game;
using S = GameScreen;

void forgetMap() {
    for (int i = 0; i < S::vecPlayers->size(); i++)
        if (const auto& obj = S::vecPlayers->elementAt(i)) obj->isRemove = true;
    S::takeOutRemoved();
    S::objFocus = S::objGiaotiep = S::objView = nullptr;
    S::vecHighDataEff->removeAllElements();
    // The next hero does not set sail from here.
    if (C::loadmap) C::loadmap->idMap = 0;
    C::readMess->msgLuu = nullptr;
}

void forgetPanels() {
    ChatTextField::isShow = false;
    if (ChatTextField::instance) ChatTextField::instance->tfChat->setText("");
    C::showDialog = nullptr;
    // A tap on an invitation would open this hero's chats.
    HUD::eventcur = nullptr;
    HUD::vecEventShow->removeAllElements();
    HUD::infoPlayer->isRemove = true;
    HUD::vecEffCurrent->removeAllElements();
    HUD::vecQuickChatTower->removeAllElements();
    MainTab::CDDonateClan->setCountDown(0);
    if (C::gameScr) C::gameScr->cmdSetDosat->caption = T::Dosat;
    MainTabShop::itemShipCur = MsgShowGift::gift = nullptr;
    MsgOtherCharInfo::infoFight = nullptr;
}

// A server tells of these only where there is something to tell.
void forgetStanding() {
    constexpr int8_t noRankInClan = 10;
    Player::vecQuest->removeAllElements();
    Player::vecFriendList->removeAllElements();
    Player::vecMaxLevelAttri->removeAllElements();
    Player::delaySkill->clear();
    Player::questMainNew = Player::curQuest = nullptr;
    Player::ChucInCLan = noRankInClan;
    Player::ChucInSudo = Player::currentTab = 0;
    Player::giamCountDownParty = Player::TangManaUseSkill = 0;
    Player::idFashion = Player::idNPCQuestCur = -1;
    Player::pointMaxLevelAttri = Player::Chestgem = 0;
    Player::Chestpeso = 0;
    Player::isFullInven = false;
    Player::msattam = {};
    SaveRms::datahotKeySkill.reset();
}

}  // namespace

void GameScreen::stopRunners() {
    if (isOnRepeatQuest) AutoRepeatQuest::stopAuto();
    if (isOnSuperBoss) AutoSuperBoss::stopAuto();
    AutoBattlefield::StopAutoBattlefield();
}

void GameScreen::forgetHero() {
    if (!player) return;
    stopRunners();
    // The screen is about to go, and what it has to say of that is nothing to the next hero.
    if (C::currentScreen) C::currentScreen->stopRoutines();
    // He goes back only to a fight that he was in.
    if (Player::AutoFireCur < 1 || !HUD::isAutoFireInterface) Player::mapBeginAuto = -1;
    forgetMap();
    forgetPanels();
    forgetStanding();
    player = nullptr;
}

// A hero that has stored no such setting gets no answer that would replace it.
void GameScreen::forgetHabits() {
    Player::xBeginAuto = Player::yBeginAuto = 0;
    Player::AutoRevice = Player::typeAutoBuff = 0;
    MsgAutoMPHP::mp = MsgAutoMPHP::hp = MsgAutoMPHP::usualPercent;
    MsgAutoMPHP::typeUu = 0;
    for (auto& wish : MsgAutoGetItem::mValue) wish = 0;
    isShowSkillBuff = isShowSkillPlayer = isShowNhanVat = true;
}
