#pragma once
#include "social/GroupScreen.h"

class Clan_Chat;
class Clan_Cup;
class Clan_Info;
class Clan_Mem;
class InfoMemList;
class MainClan;

// The window of the hero's clan: its chat, its members, its level and attributes, and what it has won.
class Clan_Screen : public GroupScreen {
public:
    void create(const Ref<MainClan>& clan);
    // Gives the tabs the lists of `clan` itself, not copies, so that they show every change.
    void setData();

    // These find or remove a member of the hero's clan. If the hero has no clan, they find nobody.
    static Ref<InfoMemList> getMemInCLan(int16_t Id);
    static Ref<InfoMemList> getMemInCLan(const std::string& name);
    static void getRemoveMemInCLan(const std::string& name);

    Ref<MainClan> clan;
    Ref<Clan_Chat> clanchat;
    Ref<Clan_Mem> member;
    Ref<Clan_Info> info;
    Ref<Clan_Cup> achi;
    // The clan has news that the player has not seen.
    inline static ofHero<bool> isNew = false;
    // The clan's data have been asked for, because news of the clan came before them.
    inline static ofHero<bool> hasRequestedMissingClan = false;
};
