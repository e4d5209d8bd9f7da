/*
 * Fills a clan's record and answers whether the player ranks as an officer. Each create starts
 * with new, empty lists, so a caller can add members or chat lines without a null check. The
 * player's own rank is not kept in the object but in the static Player::ChucInCLan, which
 * UpdateRankMe writes and isPhongChuc reads.
 */
#include "social/MainClan.h"

#include "game/GameMidlet.h"
#include "world/Player.h"

void MainClan::create() {
    vecMem = make<mVector<InfoMemList>>();
    vecChatCLan = make<mVector<MainTextChat>>();
    vecAchi = make<mVector<MainTextChat>>();
}

void MainClan::create(int16_t ID, int16_t idIcon, int8_t levelInClan) {
    create();
    this->ID = ID;
    this->idIcon = idIcon;
    chucvu = levelInClan;
}

void MainClan::create(int16_t ID, const std::string& name) {
    create();
    this->ID = ID;
    this->name = name;
}

void MainClan::setData(int16_t idIcon, const std::string& nameCaption, int16_t level, int xp, int maxXP, int8_t numMem,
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

void MainClan::UpdateRankMe(int8_t level) { Player::ChucInCLan = level; }

// Ranks 0, 1 and 2 count as officers; 3 and above do not, nor does a negative rank.
bool MainClan::isPhongChuc() { return Player::ChucInCLan >= 0 && Player::ChucInCLan <= 2; }
