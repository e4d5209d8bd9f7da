#pragma once
#include <cstdint>

#include "ui/MainScreen.h"

class MainDataUpgrade;

// Where equipment is made better.
class ScreenUpgrade : public MainScreen {
public:
    // Puts the chosen item in.
    Ref<iCommand> cmdBovao;
    inline static Ref<ScreenUpgrade> instance;
    // The kind of the screen that was made last.
    inline static int8_t curTypeShop = 0;

    // Tables of the server, by the level of the item.
    inline static Array<Ref<MainDataUpgrade>> mTemMaterialUpgrade;
    inline static Array<int16_t> mTileUpdate;
    inline static Array<int16_t> mTileGhepDa;
    // Upgrades go on by themselves until one succeeds, paid for in peso (1) or ruby (2).
    inline static bool isClickUpgradeItemToSucess = false;
    inline static bool isClickUpgradeSuperItemToSucess = false;
    inline static int8_t pesoOrRuby = -1;
};
