/*
 * Declares an item type that adds description lines with or without a main colour.
 */
#pragma once
#include "items/MainItem.h"

// Something that a quest asks for.
class Quest_Potion : public MainItem {
public:
    void create(int8_t typeItem, int16_t ID, const std::string& name);
    using MainItem::addInfo;
    // Passes -1 as the main colour; the form below takes it from the caller.
    void addInfo(const std::string& str, int8_t color) override { MainItem::addInfo(str, color, -1); }
    void addInfo(const std::string& str, int8_t color, int8_t colorMain) override;
    using MainItem::paint;
    void paint(mGraphics& g, int x, int y, int w) override;
    Ref<MainImage> getImage() override;
};
