#pragma once
#include "ui/MainTab.h"

// The hero's attributes, and the points to spend on them.
class TabInfo : public MainTab {
public:
    void create(const std::string& name);
};
