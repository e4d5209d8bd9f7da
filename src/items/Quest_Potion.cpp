#include "items/Quest_Potion.h"

void Quest_Potion::create(int8_t typeItem, int16_t ID, const std::string& name) {
    MainItem::create(typeItem, ID, ID, name, 1);
    indexSort = 2;
}

void Quest_Potion::addInfo(const std::string& str, int8_t color, int8_t colorMain) {
    PENDING("the description of a quest item");
}

void Quest_Potion::paint(mGraphics& g, int x, int y, int w) { PENDING("a quest item, drawn"); }

Ref<MainImage> Quest_Potion::getImage() {
    PENDING("the picture of a quest item");
    return {};
}
