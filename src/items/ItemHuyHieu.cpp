/*
 * Sets up a clan badge as a tradable item with its own text, paints it with a picture from the
 * clan icons instead of the item's own image lookup, and picks its bag command.
 */
#include "items/ItemHuyHieu.h"

#include "items/Potion.h"
#include "items/TabInventory.h"
#include "ui/GameCanvas.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

void ItemHuyHieu::create(int16_t ID, int16_t IDIcon, const std::string& name, const std::string& info) {
    MainItem::create(MainObject::CAT_ICON_CLAN, ID, IDIcon, name, 0);
    this->info = info;
}

void ItemHuyHieu::paint(mGraphics& g, int x, int y, int w) {
    paintColor(g, x, y, w);
    paintImgItem(g, Potion::getIconClan(idIcon), x, y);
}

MainItem::Commands ItemHuyHieu::getActionInven(int8_t type) {
    const auto& tab = GameCanvas::tabInvenClan;
    // A colorName of 1 marks the badge as in use, so the command offered is the opposite one.
    return commandList({colorName == 1 ? tab->cmdDonotUse : tab->cmdUsePotion});
}
