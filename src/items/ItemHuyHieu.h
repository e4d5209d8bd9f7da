#pragma once
#include "items/MainItem.h"

// A badge: a special flag for a clan, which is won with journey coins.
class ItemHuyHieu : public MainItem {
public:
    void create(int16_t ID, int16_t IDIcon, const std::string& name, const std::string& info);
    using MainItem::paint;
    void paint(mGraphics& g, int x, int y, int w) override;
    Commands getActionInven(int8_t type) override;
};
