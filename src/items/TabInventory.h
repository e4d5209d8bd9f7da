#pragma once
#include "items/MainTabShop.h"

// The bag.
class TabInventory : public MainTabShop {
public:
    void create(const std::string& name, const Ref<mVector<MainItem>>& vec, int typeInventory, int xTab);
    void initCmd();
    // The server has put on what has this icon.
    void Use(int16_t idIcon);

    // 0 the bag itself, 1 it sells to a shop.
    int typeInventory = 0;
    // What items offer here.
    Ref<iCommand> cmdUseItem, cmdRemoveItem, cmdSellItem, cmdSellAll, cmdSetChestItem, cmdSellMarket, cmdUseFastPotion,
        cmdUsePotion, cmdDonotUse, cmdSetHotKey, cmdMenuMaterial, cmdMenuSellShop, cmdSetChestPotion, cmdChucnang;

    // Boxes that are still to be opened, one after the other.
    inline static int numPotionTemp = 0;
    // What a shop pays: at least and at most for an item, and for a potion.
    inline static int16_t priceItemSell = 0, maxPriceItemSell = 0, pricePotionSell = 0;
};
