#include "social/InfoMemList.h"

#include "world/Player.h"

void InfoMemList::updateFace(int16_t head, int16_t hair, int16_t hat) {
    this->head = head;
    this->hair = hair;
    this->hat = hat;
}

void InfoMemList::updateChar(int16_t head, int16_t hair, int16_t hat, int16_t body, int16_t leg, int16_t weapon) {
    charShow = nullptr;
    updateCharFullPart(head, hair, hat, body, leg, weapon);
}

void InfoMemList::updateCharFullPart(int16_t head, int16_t hair, int16_t hat, int16_t body, int16_t leg,
                                     int16_t weapon) {
    if (!charShow) charShow = make<MainObject>();
    charShow->sethead(head);
    charShow->sethair(hair);
    charShow->hat = hat;
    charShow->body = body;
    charShow->leg = leg;
    charShow->weapon = weapon;
}

void InfoMemList::updateCharFace(int16_t head, int16_t hair, int16_t hat) {
    if (!charShow) charShow = make<MainObject>();
    charShow->head = head;
    charShow->hair = hair;
    charShow->hat = hat;
}

void InfoMemList::updateData(const std::string& name, int16_t idMap, int8_t isMain, int8_t idArea) {
    this->name = name;
    idmap = idMap;
    this->isMain = isMain;
    this->idArea = idArea;
}

void InfoMemList::updateHP(int hp, int maxhp, int Lv) {
    this->hp = hp;
    this->maxhp = maxhp;
    this->Lv = Lv;
}

void InfoMemList::updateMemClan(const std::string& name, int16_t Lv, int8_t levelInClan, int16_t numDonate,
                                int16_t numGopRuby, int16_t numQuest, int numCongHien) {
    this->name = name;
    this->Lv = Lv;
    chucInClan = levelInClan;
    numTangqua = numDonate;
    gopRuby = numGopRuby;
    this->numQuest = numQuest;
    congHien = numCongHien;
}

Ref<InfoMemList> InfoMemList::getMem(int id, const Ref<mVector<InfoMemList>>& vec) {
    for (int i = 0; i < vec->size(); i++) {
        const auto& mem = vec->elementAt(i);
        if (mem && mem->id == id) return mem;
    }
    return {};
}

Ref<InfoMemList> InfoMemList::getEvent(const std::string& name, int8_t type) {
    for (int i = 0; i < Player::vecEvent->size(); i++) {
        const auto& mem = Player::vecEvent->elementAt(i);
        if (mem && mem->typeEvent == type && mem->name == name) return mem;
    }
    return {};
}

void InfoMemList::setTypeEvent(int ID, int8_t typeEvent, const std::string& name, const std::string& info,
                               int priceFight, int typeFight) {
    PENDING("an invitation in the inbox");
}

bool InfoMemList::checkReturnEvent(int8_t type, const std::string& name) {
    PENDING("privacy settings refuse invitations");
    return {};
}

void InfoMemList::setAction() { PENDING("the answer to an invitation"); }

std::string InfoMemList::getCaptionClan(int8_t type) {
    PENDING("ranks of a clan");
    return {};
}

std::string InfoMemList::getCaptionSudo(int8_t type) {
    PENDING("ranks of a crew");
    return {};
}
