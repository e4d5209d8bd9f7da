#include "readers/ReadMessenge.h"

void ReadMessenge::Fight(const Ref<Message>& msg) { PENDING("a duel"); }

void ReadMessenge::PvP(const Ref<Message>& msg) { PENDING("the search for an opponent"); }

void ReadMessenge::UpdatePvpPoint(const Ref<Message>& msg) { PENDING("arena points"); }

void ReadMessenge::TimeShow(const Ref<Message>& msg) { PENDING("a timer of the map"); }

void ReadMessenge::List_Player_Check(const Ref<Message>& msg) { PENDING("who is ready for the dungeon"); }

void ReadMessenge::PvP_Thong_Bao(const Ref<Message>& msg) { PENDING("the banner of a duel"); }

void ReadMessenge::Table_Match(const Ref<Message>& msg) { PENDING("the table of clan matches"); }

void ReadMessenge::updateXP_Arena(const Ref<Message>& msg) { PENDING("arena experience"); }

void ReadMessenge::UpdateTower(const Ref<Message>& msg) { PENDING("the tower battle"); }

void ReadMessenge::updatePoint_WorldWar(const Ref<Message>& msg) { PENDING("kills and deaths of the world war"); }

void ReadMessenge::getDamList(const Ref<Message>& msg) { PENDING("damage of the clans"); }

void ReadMessenge::getInfoClanDao(const Ref<Message>& msg) { PENDING("the clan that holds the island"); }

void ReadMessenge::getThanhTich(const Ref<Message>& msg) { PENDING("the titles of a player"); }

void ReadMessenge::title_Map_Fight(const Ref<Message>& msg) { PENDING("the title of the arena"); }

void ReadMessenge::vongsinhtu(const Ref<Message>& msg) { PENDING("the ring that closes"); }

void ReadMessenge::Clan_Fight(const Ref<Message>& msg) { PENDING("clan challenges"); }
