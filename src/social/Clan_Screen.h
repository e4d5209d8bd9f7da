#pragma once
#include "social/GroupScreen.h"

class Clan_Chat;
class Clan_Cup;
class Clan_Info;
class Clan_Mem;
class InfoMemList;
class MainClan;

// The window of the hero's clan: what it says, its members and what it has reached.
class Clan_Screen : public GroupScreen {
public:
    void create(const Ref<MainClan>& clan);
    // The tabs show the clan's own lists.
    void setData();

    // Members of the hero's clan; none without a clan.
    static Ref<InfoMemList> getMemInCLan(int16_t Id);
    static Ref<InfoMemList> getMemInCLan(const std::string& name);
    static void getRemoveMemInCLan(const std::string& name);

    Ref<MainClan> clan;
    Ref<Clan_Chat> clanchat;
    Ref<Clan_Mem> member;
    Ref<Clan_Info> info;
    Ref<Clan_Cup> achi;
    // Something was written there that the player has not read.
    inline static ofHero<bool> isNew = false;
    // News of the clan came before its record, and that has been asked for.
    inline static ofHero<bool> isAskedFor = false;
};
