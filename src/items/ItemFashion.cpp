#include "items/ItemFashion.h"

#include "world/MainObject.h"

void ItemFashion::create(int16_t ID, int16_t IDIcon, const std::string& name, const std::string& info,
                         const Array<int16_t>& wear) {
    MainItem::create(MainObject::CAT_ITEM_FASHION, ID, IDIcon, name, 0);
    this->info = info;
    mWearing = wear;
}

void ItemFashion::paint(mGraphics& g, int x, int y, int w) { PENDING("an outfit, drawn"); }

MainItem::Commands ItemFashion::getActionShop(int8_t typeShop) {
    PENDING("buying an outfit");
    return {};
}
