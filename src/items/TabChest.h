#pragma once
#include "items/MainTabShop.h"

// The hero's chest.
class TabChest : public MainTabShop {
public:
    // The creator calls initCmd next.
    void create(const std::string& name, const Ref<mVector<MainItem>>& vec, int xTab);
    void initCmd();

    void commandPointer(int index, int subIndex) override;
    Commands getMenuActionItem() override;
    Ref<iCommand> setCmdEndInfo() override { return cmdUpgrade; }

    // Made anew by each chest.
    inline static ofRun<Ref<iCommand>> cmdGetItem, cmdGetPotion, cmdGetAllMaterial, cmdUpgrade, cmdChucnang,
        cmdGetAllDiamond;
};
