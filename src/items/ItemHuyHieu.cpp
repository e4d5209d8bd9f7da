#include "items/ItemHuyHieu.h"

#include "world/MainObject.h"

void ItemHuyHieu::create(int16_t ID, int16_t IDIcon, const std::string& name, const std::string& info) {
    MainItem::create(MainObject::CAT_ICON_CLAN, ID, IDIcon, name, 0);
    this->info = info;
}

void ItemHuyHieu::paint(mGraphics& g, int x, int y, int w) { PENDING("a badge, drawn"); }

MainItem::Commands ItemHuyHieu::getActionInven(int8_t type) {
    PENDING("what to do with a badge");
    return {};
}
