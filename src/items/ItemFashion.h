#pragma once
#include "items/MainItem.h"

// An outfit that is worn over the equipment.
class ItemFashion : public MainItem {
public:
    void create(int16_t ID, int16_t IDIcon, const std::string& name, const std::string& info,
                const Array<int16_t>& wear);
    using MainItem::paint;
    void paint(mGraphics& g, int x, int y, int w) override;
    Commands getActionShop(int8_t typeShop) override;
};
