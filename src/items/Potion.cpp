#include "items/Potion.h"

#include "game/ObjectData.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/AvMain.h"
#include "ui/T.h"

void Potion::create(int16_t Id, int16_t idImage, const std::string& name, const std::string& info, int16_t priceRuby) {
    MainItem::create(4, Id, idImage, name, 0);
    this->info = info;
    isShop = true;
    this->priceRuby = priceRuby;
    setInfoPotion(info);
    isIconClan = true;
    nameUse = priceRuby == 0 ? T::select : T::cmdBuy;
}

void Potion::create(int16_t Id) {
    MainItem::create();
    ID = Id;
}

void Potion::create(int8_t cat, int16_t Id, int16_t num, bool isShop) {
    MainItem::create();
    typeObject = cat;
    ID = Id;
    numPotion = num;
    this->isShop = isShop;
}

bool Potion::canSell() {
    PENDING("which potions the market takes");
    return {};
}

Ref<MainImage> Potion::getIconClan(int16_t Id) {
    return ObjectData::getImageAll(Id, ObjectData::hashImageIconClan, ObjectData::ICON_CLAN);
}

Ref<MainImage> Potion::getIconClanBig(int16_t Id) {
    return ObjectData::getImageAll(Id, ObjectData::hashImageIconClanBig, ObjectData::ICON_CLAN_BIG);
}

void Potion::paint(mGraphics& g, int x, int y, int w) { PENDING("a potion, drawn"); }

void Potion::paintQuay(mGraphics& g, int x, int y, int w) { PENDING("a potion on a wheel"); }

void Potion::paintHotkey(mGraphics& g, int x, int y, int w, int yLech) {
    MainItem::paint(g, x, y, w);
    if (numPotion < 0) return;
    g.drawImage(AvMain::imgBgnum, x, y + yLech + 18, mGraphics::HCENTER | mGraphics::VCENTER);
    mFont::sans_7_yellow->drawString(g, std::to_string(numPotion), x, y + yLech + 13, mFont::CENTER);
}

Ref<MainImage> Potion::getImage() {
    return ObjectData::getImageAll(idIcon, ObjectData::hashImagePotion, ObjectData::POTION);
}

void Potion::Use_Item() { PENDING("using a potion"); }

MainItem::Commands Potion::getActionInven(int8_t type) {
    PENDING("what to do with a potion");
    return {};
}

MainItem::Commands Potion::getActionShop(int8_t typeShop) {
    PENDING("buying a potion");
    return {};
}

MainItem::Commands Potion::getActionChest() {
    PENDING("taking a potion out of the chest");
    return {};
}

MainItem::Commands Potion::getActionSplit() {
    PENDING("a potion to be split");
    return {};
}
