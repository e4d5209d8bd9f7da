#pragma once
#include "ui/MainTab.h"

// A page with a grid of items.
class MainTabShop : public MainTab {
public:
    // Where an item lies that says what can be done with it.
    static constexpr int8_t INVENTORY = 0, INVENTORY_SHOP = 1, INVENTORY_CHEST = 2, INVENTORY_UPGRADE = 3,
                            INVENTORY_CLAN = 4, INVENTORY_MARKET = 5, INVENTORY_HUYHIEU = 6, INVENTORY_PET = 7;

    // Takes the item of the selected cell, and its commands.
    virtual void getItemCurNew();

    // The grid that is in use.
    inline static Weak<MainTabShop> instance;
    // Columns and rows that fit this screen.
    inline static int maxNumItemW = 6;
    inline static int maxNumItemH = 6;
    // Something new has come; it is put in order when the player looks.
    inline static bool isSortInven = false;

    int8_t typeNPCShop = 0;
};
