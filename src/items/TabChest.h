#pragma once
#include "items/MainTabShop.h"

// The hero's chest.
class TabChest : public MainTabShop {
public:
    inline static Ref<iCommand> cmdGetItem, cmdGetPotion, cmdChucnang, cmdUpgrade;
};
