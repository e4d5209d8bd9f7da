#pragma once
#include "items/MainTabShop.h"

// What a trader offers.
class TabShop : public MainTabShop {
public:
    // Made anew by each shop.
    inline static Ref<iCommand> cmdBuyItem, cmdBuyPotion, cmdShip, cmdChangeShip, cmdUse, cmdDonotUse, cmdBuyHair,
        cmdBuyIconClan;
};
