#pragma once
#include "items/MainTabShop.h"

// The page with the hero's chest.
class TabChest : public MainTabShop {
public:
    // Whoever makes the page must call initCmd next.
    void create(const std::string& name, const Ref<mVector<MainItem>>& vec, int xTab);
    void initCmd();

    void commandPointer(int index, int subIndex) override;
    Commands getMenuActionItem() override;
    Ref<iCommand> setCmdEndInfo() override { return cmdUpgrade; }

    // These commands belong to the page that was made last.
    inline static ofRun<Ref<iCommand>> cmdGetItem, cmdGetPotion, cmdGetAllMaterial, cmdUpgrade, cmdChucnang,
        cmdGetAllDiamond;
};
