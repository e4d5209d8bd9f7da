#include "items/ItemBoat.h"

#include "world/MainObject.h"

void ItemBoat::create(int16_t ID, int16_t IDIcon, int16_t IdImage, const std::string& name, int8_t type) {
    MainItem::create(MainObject::CAT_ITEM_BOAT, ID, int16_t(IDIcon + 500), name, 0);
    idPart = IdImage;
    typeBoat = type;
}

Ref<MainImage> ItemBoat::getImage() {
    PENDING("the picture of a part of a ship");
    return {};
}

MainItem::Commands ItemBoat::getActionShop(int8_t typeShop) {
    PENDING("buying a part of a ship");
    return {};
}

void ItemBoat::paintPartBoat(mGraphics& g, int16_t idImage, int type, int x, int y, int dy, int Dir) {
    PENDING("a part of a ship, drawn");
}
