// The player's own hero: all his data, and later changes.
#include <algorithm>

#include "character/Main_Attribute.h"
#include "character/MainHelp.h"
#include "character/TabInfo.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/SaveRms.h"
#include "items/infoShow.h"
#include "items/Item.h"
#include "items/MainInfoItem.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/mFont.h"
#include "platform/MyHashTable.h"
#include "readers/Fighters.h"
#include "readers/ReadMessenge.h"
#include "social/ChatDetail.h"
#include "social/ChatTabScreen.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/LoginScreen.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "world/Player.h"

namespace {

constexpr int levelOfTradeHint = 20;  // when the tutorial explains how to buy and sell

// The hero's level before the last message with all his data; 100 until one has come.
int& levelBefore = spans::kept<int>(spans::Hero, 100);

Array<Ref<Main_Attribute>> readAttributes(myReader& in) {
    constexpr int bytesOfAttribute = 7, bytesOfBonus = 5;  // at least
    Array<Ref<Main_Attribute>> all(in.checkedCount(in.readByte(), bytesOfAttribute));
    for (int i = 0; i < all.size(); i++) {
        const auto name = in.text();
        const auto value = in.readShort();
        const auto plus = in.readShort();
        Array<Ref<MainInfoItem>> bonuses(in.checkedCount(in.readByte(), bytesOfBonus));
        for (auto& bonus : bonuses) {
            const auto id = in.readByte();
            bonus = make<MainInfoItem>(id, in.readInt());
        }
        all[i] = make<Main_Attribute>(int8_t(i), value, plus, name, bonuses);
    }
    return all;
}

Array<int8_t> readLevels(myReader& in, int count) { return Array<int8_t>(in.readBytes(count)); }

// Reads what the hero's attributes and equipment give him in total.
void readTotals(myReader& in, Player& hero) {
    hero.vecAllInfo->removeAllElements();
    // The page with his equipment shows a few of the totals. Row 0 holds their ids, row 1 their values.
    auto& summary = Player::hardCodeShortInfo;
    // A total that is not in the message is 0 now.
    for (auto& total : summary[1]) total = 0;
    for (int left = in.readByte(); left > 0; left--) {
        const auto id = in.readByte();
        const auto value = in.readInt();
        const bool isBasic = id >= 5 && id <= 9;  // strength, agility and the like: readAttributes has read them
        if (!isBasic) hero.vecAllInfo->addElement(make<MainInfoItem>(id, value));
        for (int i = 0; i < summary[0].size(); i++)
            if (summary[0][i] == id) summary[1][i] = value;
        if (id == MainInfoItem::SHORTER_COOLDOWNS) Player::giamCountDownAtt = int16_t(value);
    }
}

void resetChatTabs() {
    const auto& chat = GameCanvas::chatTabScr;
    if (!chat) return;
    chat->vecTabChat->removeAllElements();
    chat->addNewChat(T::tabServer, "", T::thongbao, ChatDetail::TYPE_SERVER, false);
    chat->getCurTab(0);
    chat->updateCamTab();
}

}  // namespace

void ReadMessenge::Main_char_Info(const Ref<Message>& msg) {
    if (!GameScreen::player) resetPlayer();
    const auto hero = GameScreen::player;
    auto& in = msg->reader();
    hero->ID = in.readShort();
    hero->name = in.text();
    SaveRms::saveUserLast(hero->name);
    hero->maxHp = in.readInt();
    hero->maxMp = in.readInt();
    hero->setHpUnlessOutdated(in.readInt(), msg->number);
    fighters::reviveIfHealed(*hero);
    hero->Mp = in.readInt();
    const auto level = in.readShort();
    levelBefore = hero->isInfo ? hero->Lv : level;
    hero->Lv = level;
    hero->percentLv = in.readShort();
    hero->LvThongThao = in.readShort();
    hero->percentThongThao = in.readShort();
    hero->rankWanted = in.readInt();
    hero->clazz = in.readByte();
    hero->isInfo = true;
    hero->pointPk = in.readInt();
    Player::pointAttribute = in.readShort();
    hero->typePirate = in.readByte();
    Player::indexGhostServer = in.readByte();
    Player::numPassive = in.readByte();
    hero->levelPerfect = in.readByte();
    Player::giamCountDownAtt = 0;
    TabInfo::updateTabAttri(readAttributes(in));
    Player::pointSkill = in.readShort();
    const auto skills = in.readByte();
    Player::mLvSkill = readLevels(in, skills);
    Player::mLvSkillPlus = readLevels(in, skills);
    readTotals(in, *hero);
    hero->SetGiamCountDown();
    getInfoEquip();
    readAnimatedParts(in, *hero);
}

void ReadMessenge::readAttribute(const Ref<Message>& msg) { TabInfo::updateTabAttri(readAttributes(msg->reader())); }

void ReadMessenge::UpdateInfoMaincharInfo(const Ref<Message>& msg) {
    auto& in = msg->reader();
    Player::idFashion = in.readShort();
    Player::giamCountDownAtt = in.readShort();
    if (GameScreen::player) GameScreen::player->SetGiamCountDown();
    Player::TangManaUseSkill = in.readShort();
}

void ReadMessenge::resetPlayer() {
    if (GameCanvas::loginScr) GameCanvas::loginScr->saveAccount();
    // Messages may have set something since the last hero left. That was not meant for the new hero, and is cleared.
    spans::end(spans::Hero);
    GameScreen::player = make<Player>();
    GameScreen::addPlayer(GameScreen::player);
    if (const auto& tabs = GameCanvas::tabAllScr) {
        tabs->idSelect = 0;
        tabs->setTabSelect();
        if (tabs->tabCurrent) tabs->tabCurrent->beginFocus();
    }
    resetChatTabs();
    Player::setStart_EndAutoFire(false);
    // The server keeps these settings of the hero, and sends them when it is asked.
    for (const int8_t slot : {SaveRms::RMS_SER_AUTO_MP_HP, SaveRms::RMS_SER_INDEX_LANG, SaveRms::RMS_SER_AUTO_GET_ITEM,
                              SaveRms::RMS_SER_AUTO_MATERIAL, SaveRms::RMS_SER_INDEX_HELP, SaveRms::RMS_SER_AUTO_FIRE,
                              SaveRms::RMS_SER_UNIFORM, SaveRms::RMS_SER_SKILL_BUFF, SaveRms::RMS_SER_SKILL_PLAYER,
                              SaveRms::RMS_SER_NHAN_VAT})
        SaveRms::requestSetting(slot);
    if (Player::AutoRevice == 1) Interface_Game::addInfoPlayerNormal(T::dangbatauto, mFont::sans_7_white);
}

void ReadMessenge::getInfoEquip() {
    // In this order: attack, magic, defence and its bonus, critical hits and their damage, evasion.
    const auto& v = Player::hardCodeShortInfo[1];
    const auto percent = [](int value) { return MainItem::strGetPercent(value, MainInfoItem::TENTHS_OF_PERCENT); };
    const int64_t armour = v[2] + int64_t(v[2]) * v[3] / 1000;
    Player::InfoShortEquip = {std::to_string(v[0]), percent(v[1]), std::to_string(armour),
                              percent(v[4]),        percent(v[5]), percent(v[6])};
}

void ReadMessenge::setHelp() {
    if (GameScreen::indexHelp == MainHelp::LV_UP)
        GameScreen::addHelp(MainHelp::LV_UP, 0);
    else if (const int level = GameScreen::player->Lv;
             level == levelOfTradeHint || (levelBefore < levelOfTradeHint && level > levelOfTradeHint))
        GameScreen::addHelp(MainHelp::BUY_SELL, 0);
}

void ReadMessenge::setUpLv() {
    for (const auto& things : {Player::vecInventory, Player::vecChest})
        for (int i = 0; things && i < things->size(); i++) {
            const auto& item = things->elementAt(i);
            if (!item || item->typeObject != MainObject::CAT_ITEM || item->Lv_RQ > GameScreen::player->Lv) continue;
            for (int j = 0; j < item->vecInfo->size(); j++)
                if (const auto& line = item->vecInfo->elementAt(j); line->colorMain == infoShow::HARDCODE_CHECK_LVRQ)
                    line->color = COLOR_BLUE;
        }
}
