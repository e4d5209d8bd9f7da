/*
 * Fills a crew's record in the same way as a clan's: new empty lists first, then the identity, and
 * later the details through setData. The player's rank goes to Player::ChucInCLan, the same static
 * variable that MainClan uses, so the last call of either UpdateRankMe decides what both
 * isPhongChuc methods return.
 */
#include "social/MainSudo.h"

#include "game/GameMidlet.h"
#include "world/Player.h"

void MainSudo::create() {
    vecMem = make<mVector<InfoMemList>>();
    vecChatCLan = make<mVector<MainTextChat>>();
    vecAchi = make<mVector<MainTextChat>>();
}

void MainSudo::create(int16_t ID, int8_t levelInClan) {
    create();
    this->ID = ID;
    chucvu = levelInClan;
}

void MainSudo::create(int16_t ID, const std::string& name) {
    create();
    this->ID = ID;
    this->name = name;
}

void MainSudo::setData(int16_t idIcon, const std::string& nameCaption, int16_t level, int xp, int maxXP, int8_t numMem,
                       int8_t maxNumMem, int rank, const std::string& strVoice) {
    this->idIcon = idIcon;
    this->nameCaption = nameCaption;
    this->level = level;
    this->xp = xp;
    maxXp = maxXP;
    this->numMem = numMem;
    this->maxNumMem = maxNumMem;
    this->rank = rank;
    this->strVoice = GameMidlet::fixString(strVoice);
}

void MainSudo::UpdateRankMe(int8_t level) { Player::ChucInCLan = level; }

bool MainSudo::isPhongChuc() { return Player::ChucInCLan >= 0 && Player::ChucInCLan <= 2; }
