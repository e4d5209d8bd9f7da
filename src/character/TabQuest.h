#pragma once
#include "ui/MainTab.h"

// The player's quests.
class TabQuest : public MainTab {
public:
    void create(const std::string& name);

    // A quest has news that the player has not seen.
    inline static bool isNewQuest = false;
};
