#include "items/MainMaterial.h"

void MainMaterial::create(int8_t Id, const std::string& name, int8_t type, int8_t idicon, int price, int16_t priceRuby,
                          int8_t isTrade) {
    MainItem::create();
    ID = Id;
    this->name = namepaint = name;
    typeMaterial = type;
    idIcon = idicon;
    this->price = price;
    this->priceRuby = priceRuby;
    this->isTrade = isTrade;
    getInfo();
}

void MainMaterial::create(int8_t typeObj, int8_t Id, const std::string& name, int8_t type, int8_t idicon, int16_t num,
                          int price, int16_t priceRuby, int8_t isTrade) {
    create(Id, name, type, idicon, price, priceRuby, isTrade);
    typeObject = typeObj;
    numPotion = num;
    indexSort = 1;
}

void MainMaterial::getInfo() { PENDING("the description of a material"); }

bool MainMaterial::canSell() {
    PENDING("which materials the market takes");
    return {};
}

void MainMaterial::paint(mGraphics& g, int x, int y, int w) { PENDING("a material, drawn"); }

Ref<MainImage> MainMaterial::getImage() {
    PENDING("the picture of a material");
    return {};
}

MainItem::Commands MainMaterial::getActionInven(int8_t type) {
    PENDING("what to do with a material");
    return {};
}

MainItem::Commands MainMaterial::getActionShop(int8_t typeShop) {
    PENDING("buying a material");
    return {};
}

MainItem::Commands MainMaterial::getActionChest() {
    PENDING("taking a material out of the chest");
    return {};
}

MainItem::Commands MainMaterial::getActionUpgrade() {
    PENDING("a material for an upgrade");
    return {};
}
