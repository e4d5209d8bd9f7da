#include "items/ItemHair.h"

#include "items/TabShop.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

void ItemHair::create(int16_t ID, int16_t IDIcon, const std::string& name, int8_t typeObject) {
    MainItem::create(typeObject, ID, IDIcon, name, 0);
    typePart = typeObject == MainObject::CAT_ITEM_HAIR ? MainObject::ONE_PART_HAIR : MainObject::ONE_PART_HEAD;
}

void ItemHair::paint(mGraphics& g, int x, int y, int w) {
    value = idIcon == -1 ? int16_t(0) : idIcon;
    MainObject::paintOnePart(g, value, typePart, x, y, 2);
}

MainItem::Commands ItemHair::getActionShop(int8_t typeShop) {
    return commandList({price != 0 || priceRuby != 0 ? TabShop::cmdBuyHair : TabShop::cmdUse});
}
