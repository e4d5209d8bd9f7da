#include "world/MainItemMap.h"

void MainItemMap::create() { MainObject::create(); }

void MainItemMap::create(int16_t ID) {
    create(ID, -1, 0, 0, {}, -1);
    isLoadDataOk = false;
}

void MainItemMap::create(int16_t IDItem, int16_t IDImage, int dx, int dy, const Cells& Block, int8_t layer) {
    MainObject::create();
    this->IDItem = IDItem;
    this->IDImage = IDImage;
    this->dx = dx;
    this->dy = dy;
    this->Block = Block;
    this->layer = layer;
}

bool MainItemMap::isInScreen() {
    PENDING("whether the camera sees a thing of the map");
    return {};
}
