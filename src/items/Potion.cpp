#include "items/Potion.h"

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

void Potion::setdata(int price, int16_t priceRuby, int16_t value, int16_t timeActive, int16_t timedelay, int8_t hp_mp,
                     const std::string& nameUse) {
    PENDING("what a potion does");
}

Ref<Potion> Potion::Update_Potion_Tem(int8_t typeItem, int16_t ID, int16_t idIcon, const std::string& name,
                                      const std::string& info, int8_t isTrade, int price, int16_t priceRuby,
                                      int8_t Hp_Mp_Other, int16_t timeDelay, int16_t value, int16_t timeactive,
                                      const std::string& nameUse) {
    PENDING("the template of a potion");
    return {};
}

void Potion::UpdateDataPotion(const Ref<DataInputStream>& iss, bool isSave, int8_t typePotion) {
    PENDING("the table of potions");
}

void Potion::LoadDataPotionTemplate(const Ref<DataInputStream>& iss, int8_t typePotion) {
    PENDING("one potion's template");
}

Ref<Potion> Potion::getTemplatePotion(int16_t IdP) {
    PENDING("looking up a potion");
    return {};
}

void Potion::CheckAddDataTemplate() { PENDING("potions whose template has come"); }

void Potion::checkVecNonInfo(int16_t index, const std::string& infonew) {
    PENDING("potions whose description has come");
}

bool Potion::canSell() {
    PENDING("which potions the market takes");
    return {};
}

Ref<MainImage> Potion::getIconClan(int16_t Id) {
    PENDING("the badge of a clan");
    return {};
}

Ref<MainImage> Potion::getIconClanBig(int16_t Id) {
    PENDING("the large badge of a clan");
    return {};
}

void Potion::paint(mGraphics& g, int x, int y, int w) { PENDING("a potion, drawn"); }

void Potion::paintQuay(mGraphics& g, int x, int y, int w) { PENDING("a potion on a wheel"); }

void Potion::paintHotkey(mGraphics& g, int x, int y, int w, int yLech) { PENDING("a potion on a hot key"); }

Ref<MainImage> Potion::getImage() {
    PENDING("the picture of a potion");
    return {};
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
