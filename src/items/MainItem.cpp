#include "items/MainItem.h"

#include <algorithm>

#include "game/DataTable.h"
#include "items/Effect_UpLv_Item.h"
#include "items/infoShow.h"
#include "items/Item.h"
#include "items/MainInfoItem.h"
#include "items/MainMaterial.h"
#include "items/Potion.h"
#include "platform/MyHashTable.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/MainTab.h"
#include "world/MainObject.h"

void MainItem::makeStatics() {
    hashPotionTem = make<MyHashTable<Potion>>();
    hashPotionClan = make<MyHashTable<Potion>>();
    hashMaterialTem = make<MyHashTable<MainMaterial>>();
    hashAttriKichAn = make<MyHashTable<Text>>();
    Potion::hashInfoPotion = make<MyHashTable<Text>>();
    Potion::vecPotionDonotData = make<mVector<Potion>>();
    Potion::vecPotionDonotInfo = make<mVector<Potion>>();
    Item::vecItemKichAnCheckInfo = make<mVector<Item>>();
    eff_UpLv = make<Effect_UpLv_Item>();
    eff_UpLv_Clan = make<Effect_UpLv_Item>();
    eff_UpLv_Sub = make<Effect_UpLv_Item>();
}

void MainItem::stop() {
    mNameAttributes = {};
    hashPotionTem = hashPotionClan = nullptr;
    hashMaterialTem = nullptr;
    hashAttriKichAn = nullptr;
    Potion::hashInfoPotion = nullptr;
    Potion::vecPotionDonotData = Potion::vecPotionDonotInfo = nullptr;
    Item::vecItemKichAnCheckInfo = nullptr;
    eff_UpLv = eff_UpLv_Clan = eff_UpLv_Sub = nullptr;
}

void MainItem::create() {
    vecInfo = make<mVector<infoShow>>();
    marketTime = make<CountDownTicket>();
}

void MainItem::create(int8_t type, int16_t idIcon, int16_t id, int num) {
    create(type, idIcon, id);
    numInt = num;
}

void MainItem::create(int8_t type, int16_t IdIcon, int16_t ID) {
    MainItem::create();
    typeObject = type;
    idIcon = IdIcon;
    this->ID = ID;
    numPotion = 0;
}

void MainItem::create(int8_t typeItem, int16_t ID, int16_t idIcon, const std::string& name, int8_t isTrade) {
    MainItem::create();
    typeObject = typeItem;
    this->ID = ID;
    this->idIcon = idIcon;
    this->name = namepaint = name;
    this->isTrade = isTrade;
}

void MainItem::create(int8_t typeItem, int16_t ID, int16_t idIcon, int16_t num, int8_t color, int8_t lvUp) {
    MainItem::create();
    typeObject = typeItem;
    this->ID = ID;
    this->idIcon = idIcon;
    numPotion = num;
    colorName = color;
    LvUpgrade = lvUp;
    if (lvUp > 0) namepaint = " +" + std::to_string(lvUp);
}

void MainItem::addInfo(const std::string& str, int8_t color, int8_t colorMain) {
    vecInfo->addElement(make<infoShow>(-1, 0, str, color, colorMain));
    updateHInfo();
}

void MainItem::addInfoFrist(const std::string& str, int8_t color) {
    vecInfo->insertElementAt(make<infoShow>(-1, 0, str, color, int8_t(-1)), 0);
    updateHInfo();
}

Ref<MainItem> MainItem::getItemVec(int8_t type, int16_t id, const Ref<mVector<MainItem>>& vec) {
    for (int i = 0; i < vec->size(); i++) {
        const auto& item = vec->elementAt(i);
        if (item && item->typeObject == type && item->ID == id) return item;
    }
    return {};
}

void MainItem::removeUpdateItemVec(int8_t type, const Ref<mVector<MainItem>>& vec) {
    for (int i = vec->size() - 1; i >= 0; i--) {
        const auto& item = vec->elementAt(i);
        if (item && item->typeObject == type) vec->removeElementAt(i);
    }
}

void MainItem::swapItem(const Ref<mVector<MainItem>>& actors, int dex1, int dex2) {
    const auto item = actors->elementAt(dex1);
    actors->set(dex1, actors->elementAt(dex2));
    actors->set(dex2, item);
}

MainItem::Commands MainItem::getActionInven(int8_t type) {
    PENDING("what to do with a pet");
    return {};
}

MainItem::Commands MainItem::getActionShop(int8_t typeShop) {
    PENDING("buying an item");
    return {};
}

void MainItem::setTimeMarket(int time) { PENDING("how long an offer stands"); }

MainItem::Commands MainItem::getActionTrade() {
    PENDING("an item for a trade");
    return {};
}

void MainItem::addInfo(int16_t id, int value, int8_t colorMain, int8_t percent) { PENDING("an attribute of an item"); }

void MainItem::addInfoSell(int16_t id, int value) { PENDING("an attribute in a list of offers"); }

void MainItem::setInfoPotion(const std::string& info) { PENDING("the description of an item"); }

bool MainItem::getInfoPotion(int16_t index) {
    PENDING("the description of a potion");
    return {};
}

std::string MainItem::GetInfoPotion(int16_t index) {
    PENDING("looking up a description");
    return {};
}

// What the window has no room for scrolls.
void MainItem::updateHInfo() {
    const int lines = vecInfo ? vecInfo->size() : 0;
    hInfo = (lines + 1) * GameCanvas::hText + (numLoKham > 0 ? 22 : 0) + (isHoanMy == 1 ? 14 : 0);
    hRunInfo = std::max(0, hInfo - (MainTab::hTab - GameCanvas::hCommand * 3 / 2));
}

std::string MainItem::strGetPercent(int value, int8_t isPer) {
    const auto parts = [&](int one, int digits, const char* unit) {
        const auto rest = std::to_string(std::abs(int64_t(value)) % one);
        const std::string sign = value < 0 && value > -one ? "-" : "";
        return sign + std::to_string(value / one) + "," + std::string(size_t(digits) - rest.size(), '0') + rest + unit;
    };
    switch (isPer) {
        case 0:
            return std::to_string(value);
        case 1:
            return parts(10, 1, "%");
        case 2:
            return parts(100, 2, "%");
        case 10:
            return parts(10, 1, "s");
        default:
            return {};
    }
}

std::string MainItem::getInfoEveryWhere(const Ref<MainInfoItem>& info) {
    PENDING("an attribute as a text");
    return {};
}

std::string MainItem::getInfoAttriSS(int16_t id, int value, int valueLvUp, int valueLvCur) {
    PENDING("an attribute at another upgrade");
    return {};
}

int MainItem::valueSameUpgrade(int value, int cur, int up) {
    PENDING("a value at another upgrade");
    return {};
}

std::string MainItem::getTimeDelay(int value) {
    PENDING("a cooldown as a text");
    return {};
}

void MainItem::LoadNameAttribute(const Ref<DataInputStream>& iss, bool isSave) {
    DataTable::attributes.read(iss, isSave, [](DataInputStream& in) {
        mNameAttributes = Array<Ref<MainInfoItem>>(in.r.checkedCount(in.readShort(), 4));
        for (auto& attribute : mNameAttributes) {
            const auto name = in.readUTF();
            const auto color = in.readByte();
            const auto percent = in.readByte();
            attribute = make<MainInfoItem>(name, color, percent);
        }
    });
}

std::string MainItem::getDataKichAn(const Ref<Item>& item) {
    PENDING("the hidden power of an item");
    return {};
}

Ref<mVector<infoShow>> MainItem::getInfoSS(const Ref<MainItem>& itemSet) {
    PENDING("comparing an item");
    return {};
}

Ref<mVector<infoShow>> MainItem::getInfoSS(const Ref<MainItem>& itemSet, int Plus) {
    PENDING("comparing an item at another upgrade");
    return {};
}

// By group, then the potions by their number.
Ref<mVector<MainItem>> MainItem::SortVecItem(const Ref<mVector<MainItem>>& vec) {
    const int n = vec->size();
    for (int p = 0; p < n - 1; p++) {
        int first = p;
        for (int i = p + 1; i < n; i++)
            if (vec->elementAt(i)->indexSort < vec->elementAt(first)->indexSort) first = i;
        swapItem(vec, p, first);
    }
    for (int p = 0; p < n - 1; p++) {
        int first = p;
        for (int i = p + 1; i < n; i++) {
            const auto& item = vec->elementAt(i);
            if (item->typeObject == MainObject::CAT_POTION && item->ID < vec->elementAt(first)->ID) first = i;
        }
        swapItem(vec, p, first);
    }
    return vec;
}

void MainItem::CheckTimeSell() { PENDING("an offer runs out"); }
