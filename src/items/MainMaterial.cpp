/*
 * Fills in a material, either as a template or as a stack, and tells each page which commands to
 * offer for it. The commands belong to the pages and screens; a material only selects among them
 * by its ID or typeMaterial. The ID decides whether it can be sold on the market, while
 * typeMaterial decides its description and whether the player can put it into an upgrade.
 */
#include "items/MainMaterial.h"

#include "character/ScreenUpgrade.h"
#include "game/ObjectData.h"
#include "items/TabChest.h"
#include "items/TabInventory.h"
#include "items/TabShop.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "ui/WindowKit.h"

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
    // Must follow the assignment of typeMaterial, which selects the text.
    getInfo();
}

// Builds on the template version, then sets what only a stack has: its category, its amount and
// its place in the sorting.
void MainMaterial::create(int8_t typeObj, int8_t Id, const std::string& name, int8_t type, int8_t idicon, int16_t num,
                          int price, int16_t priceRuby, int8_t isTrade) {
    create(Id, name, type, idicon, price, priceRuby, isTrade);
    typeObject = typeObj;
    numPotion = num;
    indexSort = 1;
}

void MainMaterial::getInfo() {
    // The type is checked against the table's size, so a type without a text of its own gets the
    // default one.
    const bool isKnown = typeMaterial >= 0 && typeMaterial < T::mMaterialInfo.size();
    info = isKnown ? T::mMaterialInfo[typeMaterial] : T::infoMaterialDefault;
}

bool MainMaterial::canSell() { return contains(ID_MATERIAL_CAN_SELL, ID); }

void MainMaterial::paint(mGraphics& g, int x, int y, int w) {
    MainItem::paint(g, x, y, w);
    paintPotion(g, x, y, w);
}

// Uses the table that MainItem::getImageAll has for CAT_POTION_MATERIAL, but without looking at
// typeObject.
Ref<MainImage> MainMaterial::getImage() {
    return ObjectData::getImageAll(idIcon, ObjectData::hashImageMaterialPotion, ObjectData::MATERIAL_POTION);
}

MainItem::Commands MainMaterial::getActionInven(int8_t type) {
    const auto& bag = GameCanvas::tabInven;
    switch (type) {
        case MainTabShop::INVENTORY:
            return commandList({bag->cmdMenuMaterial});
        case MainTabShop::INVENTORY_SHOP:
            return commandList({bag->cmdSellItem});
        case MainTabShop::INVENTORY_CHEST:
            return commandList({bag->cmdSetChestPotion, bag->cmdChucnang});
        case MainTabShop::INVENTORY_MARKET:
            // IDs 4 and 10 are accepted here whether or not canSell knows them.
            if (ID == 4 || ID == 10 || canSell()) return commandList({GameCanvas::tabInvenMarket->cmdSellMarket});
            return commandList({});
        default:
            return commandList({});
    }
}

MainItem::Commands MainMaterial::getActionShop(int8_t typeShop) { return commandList({TabShop::cmdBuyPotion}); }

MainItem::Commands MainMaterial::getActionChest() {
    return commandList({TabChest::cmdGetPotion, TabChest::cmdChucnang});
}

// The player puts only materials for luck and protection into an upgrade; the others are put in automatically.
MainItem::Commands MainMaterial::getActionUpgrade() {
    const bool isProtection = typeMaterial == MATERIAL_PROTECT || typeMaterial == MATERIAL_PROTECT_VER_2;
    // Types 2, 3, 4 and 7 pass; for the rest the result is an empty reference, which callers must
    // expect.
    if (!getStar() && !isProtection) return {};
    const auto& screen = ScreenUpgrade::instance;
    // Without an upgrade screen there is no command to offer, so the instance is tested before
    // use.
    return screen ? commandList({screen->cmdBovao}) : commandList({});
}
