#include "items/ItemQuaNT.h"

void ItemQuaNT::create(const std::string& name, int8_t cat, int16_t id, int16_t num, int8_t color) {
    MainItem::create();
    typeObject = cat;
    this->name = name;
    colorName = color;
    numPotion = num;
    idIcon = id;
}

void ItemQuaNT::paint(mGraphics& g, int x, int y, int w) { PENDING("a reward in a list, drawn"); }

void ItemQuaNT::paintInfo(mGraphics& g, int x, int y) { PENDING("a reward with its text"); }
