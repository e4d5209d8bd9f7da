#pragma once
#include "ui/MainTab.h"

// The bag.
class TabInventory : public MainTab {
public:
    void create(const std::string& name, const Ref<mVector<MainItem>>& vec, int typeInventory, int xTab);
    void initCmd();
};
