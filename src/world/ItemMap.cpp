#include "world/ItemMap.h"

void ItemMap::create(int16_t IDItem, int16_t IDImage, int dx, int dy, const Cells& Block, int8_t layer) {
    MainItemMap::create(IDItem, IDImage, dx, dy, Block, layer);
}

void ItemMap::setInfoItem(int x, int y) {
    this->x = x;
    this->y = y;
    ySort = y;
}

void ItemMap::paint(mGraphics& g) { PENDING("things of the map, drawn"); }

void ItemMap::paintFrist(mGraphics& g) { PENDING("things of the map under people, drawn"); }

Ref<MainImage> ItemMap::getImage() {
    PENDING("the picture of a thing of the map");
    return {};
}

void ItemMap::loadgate() { PENDING("the picture of the gate"); }
