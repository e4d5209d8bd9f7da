#pragma once
#include "ui/MainTab.h"

// The hero's skills.
class TabSkill : public MainTab {
public:
    void create(const std::string& name);

    // Passive skills that the hero has learnt.
    inline static int numPassiveSkill = 0;
};
