#include "social/MainClan.h"

void MainClan::create() {
    vecMem = make<mVector<InfoMemList>>();
    vecChatCLan = make<mVector<Object>>();
    vecAchi = make<mVector<Object>>();
}

void MainClan::create(int16_t id, int16_t icon, int8_t levelInClan) {
    create();
    ID = id;
    idIcon = icon;
    chucvu = levelInClan;
}
