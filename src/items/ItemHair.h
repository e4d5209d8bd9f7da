#pragma once
#include "items/MainItem.h"

// Hair or a head from the barber.
class ItemHair : public MainItem {
public:
    void create(int16_t ID, int16_t IDIcon, const std::string& name, int8_t typeObject);
    using MainItem::paint;
    void paint(mGraphics& g, int x, int y, int w) override;
    Commands getActionShop(int8_t typeShop) override;

    // The part of the body that the item shows: hair or head.
    int8_t typePart = 0;
};
