#include "items/Item.h"

void Item::create(int8_t typeItem, int16_t ID, int16_t idIcon, const std::string& name, int8_t isTrade) {
    MainItem::create(typeItem, ID, idIcon, name, isTrade);
    indexSort = 3;
}

void Item::create(int8_t typeItem, int16_t ID, int16_t idIcon, const std::string& name, int16_t timeUse,
                  int16_t maxTimeUse, int16_t ruby) {
    MainItem::create(typeItem, ID, idIcon, name, 0);
    this->timeUse = timeUse;
    if (timeUse > 0) setTimeMarket(timeUse * 60);
    priceRuby = ruby;
    this->maxTimeUse = maxTimeUse;
}

void Item::setDataItem(int16_t Lv, int8_t charClass, int8_t colorName, int timeUse, int8_t typeEquip, int8_t LvUp,
                       int8_t numLoKham, const Array<int16_t>& mdakham, int16_t valueChetac, int8_t isHoanMy,
                       int8_t valueKichAn) {
    Lv_RQ = Lv;
    this->charClass = charClass;
    this->colorName = colorName;
    this->timeUse = timeUse;
    this->typeEquip = typeEquip;
    LvUpgrade = LvUp;
    this->numLoKham = numLoKham;
    mDaKham = mdakham;
    valueCheTac = valueChetac;
    this->isHoanMy = isHoanMy;
    valueKickAn = valueKichAn;
    namepaint = name;
    if (LvUp > 0) namepaint += " +" + std::to_string(LvUp);
    constexpr int heart = 242;
    if (colorName != 0 || idIcon != heart) return;
    typeSpec = SPEC_HEART;
    this->colorName = LvUp < 100 ? int8_t(LvUp / 10) : int8_t(9);
}

void Item::setInfoItem(const Array<Ref<MainInfoItem>>& mInfoItem, int sizeMainInfo) {
    PENDING("the description of equipment");
}

void Item::setInfoItemSell(const Array<Ref<MainInfoItem>>& mInfoItem) { PENDING("the short description of equipment"); }

void Item::CheckAddDataKichAn() { PENDING("hidden powers that have come"); }

Ref<MainImage> Item::getImage() {
    PENDING("the picture of equipment");
    return {};
}

Ref<MainImage> Item::getImageRuong() {
    PENDING("the picture of a bounty chest");
    return {};
}

void Item::paintRuong(mGraphics& g, int x, int y, int w) { PENDING("a bounty chest, drawn"); }

MainItem::Commands Item::getActionInven(int8_t type) {
    PENDING("what to do with equipment");
    return {};
}

MainItem::Commands Item::getActionShop(int8_t typeShop) {
    PENDING("buying equipment");
    return {};
}

MainItem::Commands Item::getActionChest() {
    PENDING("taking equipment out of the chest");
    return {};
}

MainItem::Commands Item::getActionUpgrade() {
    PENDING("equipment for an upgrade");
    return {};
}

MainItem::Commands Item::getActionSplit() {
    PENDING("equipment to be split");
    return {};
}

void Item::setTimeMarket(int time) { PENDING("how long equipment is offered"); }
