#include "game/GameScreen.h"
#include "game/SaveRms.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "readers/ReadMessenge.h"
#include "world/Player.h"

void ReadMessenge::Main_char_Info(const Ref<Message>& msg) {
    if (!GameScreen::player) {
        GameScreen::player = make<Player>();
        resetPlayer();
    }
    const auto& hero = GameScreen::player;
    auto& in = msg->reader();
    hero->ID = in.readShort();
    hero->name = in.readUTF();
    SaveRms::saveUserLast(hero->name);
    hero->maxHp = in.readInt();
    hero->maxMp = in.readInt();
    hero->Hp = in.readInt();
    hero->Mp = in.readInt();
    hero->Lv = in.readShort();
    hero->percentLv = in.readShort();
    hero->LvThongThao = in.readShort();
    hero->percentThongThao = in.readShort();
    hero->rankWanted = in.readInt();
    hero->clazz = in.readByte();
    hero->isInfo = true;
    PENDING("the rest of the hero's record");
}

void ReadMessenge::readAttribute(const Ref<Message>& msg) { PENDING("the attributes of the hero"); }

void ReadMessenge::UpdateInfoMaincharInfo(const Ref<Message>& msg) {
    PENDING("fashion, cooldowns and mana of the hero");
}

void ReadMessenge::resetPlayer() {
    GameScreen::addPlayer(GameScreen::player);
    LoadMap::hashMapItem->clear();
    LoadMap::demSendTem = 0;
    LoadMap::specMap = LoadMap::MAP_NORMAL;
    GameScreen::vecHelp = nullptr;
    GameScreen::indexHelp = -1;
    for (const int8_t slot : {1, 8, 2, 3, 4, 5, 6, 7, 9, 10}) GlobalService::gI()->Save_RMS_Server(0, slot);
    PENDING("the state of the hero before is cleared");
}

void ReadMessenge::getInfoEquip() { PENDING("the short summary of the equipment"); }

void ReadMessenge::setHelp() { PENDING("the hint after a new level"); }

void ReadMessenge::setUpLv() { PENDING("the level lines of the equipment"); }
