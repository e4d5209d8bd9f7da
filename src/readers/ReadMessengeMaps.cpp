#include "readers/ReadMessenge.h"

void ReadMessenge::ChangeMap(const Ref<Message>& msg) { PENDING("the next map with its data"); }

void ReadMessenge::ChangeMapNonData(const Ref<Message>& msg) { PENDING("the next map from what is stored"); }

void ReadMessenge::Strait(const Ref<Message>& msg) { PENDING("the crossing of a strait"); }

void ReadMessenge::Ok_Change_Map_Link(const Ref<Message>& msg) { PENDING("a linked map change"); }

void ReadMessenge::ChangeArea(const Ref<Message>& msg) { PENDING("another zone of the map"); }

void ReadMessenge::AreaStatus(const Ref<Message>& msg) { PENDING("the zones to choose from"); }

void ReadMessenge::updateNumPlayerMap(const Ref<Message>& msg) { PENDING("how many players the map has"); }

void ReadMessenge::setWeather(const Ref<Message>& msg) { PENDING("the weather"); }

void ReadMessenge::readChangeMapNew(const Ref<Message>& msg, int16_t idmap) { PENDING("the rest of a map change"); }

void ReadMessenge::readChangeMapNonData(const Ref<Message>& msg, int16_t idmap) {
    PENDING("the rest of a map change without data");
}

bool ReadMessenge::setMapSea(int id) {
    PENDING("boarding for a sea voyage");
    return {};
}

bool ReadMessenge::check_IDMap_PVP() {
    PENDING("whether this is an arena map");
    return {};
}

void ReadMessenge::LoadStrait(bool isFinish) { PENDING("the scene of the strait"); }
