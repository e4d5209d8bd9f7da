#pragma once
#include "platform/handles.h"

class InfoMemList;

// A clan. Of other players' clans only the badge and the owner's rank are known.
class MainClan : public Object {
public:
    void create();
    void create(int16_t ID, int16_t idIcon, int8_t levelInClan);

    std::string name;
    // The captain's.
    std::string nameCaption;
    // The notice.
    std::string strVoice;
    int level = 0;
    int numMem = 0, maxNumMem = 0;
    int xp = 0, maxXp = 0;
    int rank = 0;
    // What the owner of this record is in the clan.
    int chucvu = 0;
    int pointAttri = 0, maxAttri = 20;
    int rubiClan = 0, pesoClan = 0;
    int countAction = 0;
    int16_t ID = 0;
    int16_t idIcon = -1;
    // 1 it can rise a level, 2 it can be reborn.
    int8_t isLevelUp = 0;
    int8_t trungsinh = 0;
    int8_t borderIconClan = 0;
    Ref<mVector<InfoMemList>> vecMem;
    Ref<mVector<Object>> vecChatCLan, vecAchi;
    Array<int16_t> numAttribute{Array<int16_t>(5)};
};
