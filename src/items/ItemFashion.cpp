/*
 * Makes outfits, paints them with their upgrade level in the corner of the cell, and picks the
 * shop command from price, shop and colour.
 */
#include "items/ItemFashion.h"

#include "items/TabShop.h"
#include "platform/mFont.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

void ItemFashion::create(int16_t ID, int16_t IDIcon, const std::string& name, const std::string& info,
                         const Array<int16_t>& wear) {
    MainItem::create(MainObject::CAT_ITEM_FASHION, ID, IDIcon, name, 0);
    this->info = info;
    mWearing = wear;
}

void ItemFashion::paint(mGraphics& g, int x, int y, int w) {
    paintColor(g, x, y, w);
    paintPicture(g, getImageAll(), x, y);
    if (LvUpgrade < 1) return;
    // The position is the middle of the cell, so half a cell leads to its edges.
    const int half = MainTab::wItem / 2;
    AvMain::FontBorderColor(g, "+" + std::to_string(LvUpgrade), x + half - 2, y + half - 11, mFont::RIGHT,
                            AvMain::COLOR_RED, AvMain::COLOR_WHITE);
}

MainItem::Commands ItemFashion::getActionShop(int8_t typeShop) {
    // The order counts: a price always means buying, even in the gift shop, where unpriced outfits
    // offer nothing. Elsewhere a blue name decides between the two commands.
    if (price != 0 || priceRuby != 0) return commandList({TabShop::cmdBuyHair});
    if (typeShop == MainTabShop::SHOP_FASHION_GIFT) return commandList({});
    return commandList({colorName == AvMain::COLOR_BLUE ? TabShop::cmdDonotUse : TabShop::cmdUse});
}
