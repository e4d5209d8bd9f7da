/*
 * Fills in the things that stand on the map and tests whether they are near enough to the screen
 * to be seen.
 */
#include "world/MainItemMap.h"

#include "game/Camera.h"
#include "game/ObjectData.h"
#include "platform/MainImage.h"
#include "platform/MotherCanvas.h"
#include "ui/MainScreen.h"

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
    if ((wOne == 0 || hOne == 0) && TypeItem != EFF_MAP) {
        const auto picture = ObjectData::getImageAll(IDImage, ObjectData::HashImageItemMap, ObjectData::ITEMMAP);
        if (picture && picture->img) {
            wOne = picture->w;
            hOne = picture->h;
        }
    }
    const auto& camera = MainScreen::cameraMain;
    // The box reaches one full picture size to each side of the thing's place: with wOne 30 and a
    // place at 100, from 70 to 130. Until the picture has loaded, the size is 0 and only the point
    // counts.
    const int left = x + dx - wOne, top = y + dy - hOne;
    return left <= camera->xCam + MotherCanvas::w && left + 2 * wOne >= camera->xCam &&
           top <= camera->yCam + MotherCanvas::h && top + 2 * hOne >= camera->yCam;
}
