#pragma once
#include "ui/MainTab.h"

// What the hero wears.
class TabEquip : public MainTab {
public:
    void create(const std::string& name);
};
