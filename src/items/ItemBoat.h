#pragma once
#include "items/MainItem.h"

// A part of a ship.
class ItemBoat : public MainItem {
public:
    void create(int16_t ID, int16_t IDIcon, int16_t IdImage, const std::string& name, int8_t type);
    Ref<MainImage> getImage() override;
    Commands getActionShop(int8_t typeShop) override;
    static constexpr int firstPirateFlag = 100;  // the pirate flags are parts with the numbers from 100 on
    static void paintPartBoat(mGraphics& g, int16_t idImage, int type, int x, int y, int dy, int Dir);
};
