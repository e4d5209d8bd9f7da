#pragma once
#include "platform/handles.h"

class MainTextChat;
class InfoMemList;

// A clan. For the hero's own clan all fields are set, for other clans only those that the game shows.
class MainClan : public Object {
public:
    void create();
    void create(int16_t ID, int16_t idIcon, int8_t levelInClan);
    void create(int16_t ID, const std::string& name);
    void setData(int16_t idIcon, const std::string& nameCaption, int16_t level, int xp, int maxXP, int8_t numMem,
                 int8_t maxNumMem, int rank, const std::string& strVoice);
    void setAttri(const Array<int16_t>& mAttri) { numAttribute = mAttri; }
    void updateListMem(const Ref<mVector<InfoMemList>>& vec) { vecMem = vec; }
    static void UpdateRankMe(int8_t level);
    // Returns whether the player is an officer of his clan.
    static bool isPhongChuc();

    std::string name;
    std::string nameCaption;  // the captain's name
    std::string strVoice;     // the clan's notice
    int level = 0;
    int numMem = 0, maxNumMem = 0;
    int xp = 0, maxXp = 0;
    int rank = 0;
    // Two heroes of the same clan have two MainClan objects. Each object holds the rank of its hero.
    int chucvu = 0;
    int pointAttri = 0, maxAttri = 20;  // the points that are left to spend, and the most that an attribute can get
    int rubiClan = 0, pesoClan = 0;
    int countAction = 0;  // the clan's activity, a number that the server counts
    int16_t ID = 0;
    int16_t idIcon = -1;
    // 1 when the clan can gain a level, 2 when it can be reborn.
    int8_t isLevelUp = 0;
    int8_t trungsinh = 0;  // how often the clan has been reborn
    int8_t borderIconClan = 0;
    Ref<mVector<InfoMemList>> vecMem;
    Ref<mVector<MainTextChat>> vecChatCLan, vecAchi;
    Array<int16_t> numAttribute{0, 0, 0, 0, 0};
};
