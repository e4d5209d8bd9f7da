#pragma once
#include "ui/MainTab.h"

// A page with a grid of items.
class MainTabShop : public MainTab {
public:
    // The grid that is in use.
    inline static Weak<MainTabShop> instance;
    // Columns and rows that fit this screen.
    inline static int maxNumItemW = 6;
    inline static int maxNumItemH = 6;

    int8_t typeNPCShop = 0;
};
