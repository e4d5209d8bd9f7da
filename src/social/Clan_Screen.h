#pragma once
#include "social/ChatTabScreen.h"

class MainClan;

// The window of the hero's clan: what it says, its members and what it has reached.
class Clan_Screen : public ChatTabScreen {
public:
    void create(const Ref<MainClan>& clan);

    // Something was written there that the player has not read.
    inline static bool isNew = false;
};
