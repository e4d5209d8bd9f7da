/*
 * Fills in items, offers their default commands, times market offers, and searches and reorders
 * item lists. The create functions with arguments first run the plain one, which makes the objects
 * that descriptions and market times are stored in. setTimeMarket starts the countdown that
 * CheckTimeSell later reads. The list functions work on the caller's list itself, not on a copy.
 */
#include "items/MainItem.h"

#include <algorithm>

#include "character/TradeScreen.h"
#include "items/infoShow.h"
#include "items/TabInventory.h"
#include "items/TabShop.h"
#include "ui/CountDownTicket.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/WindowKit.h"
#include "world/MainObject.h"

void MainItem::create() {
    // Needed before any addInfo or market call, as those use both objects without a check. Other
    // fields keep their values.
    vecInfo = make<mVector<infoShow>>();
    marketTime = make<CountDownTicket>();
}

void MainItem::create(int8_t type, int16_t idIcon, int16_t id, int num) {
    create(type, idIcon, id);
    // The count goes to numInt alone; numPotion stays 0 from the call above.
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
    // No name is passed here, so namepaint holds just the suffix, such as " +3" for level 3, and
    // stays unchanged at level 0.
    if (lvUp > 0) namepaint = " +" + std::to_string(lvUp);
}

Ref<MainItem> MainItem::getItemVec(int8_t type, int16_t id, const Ref<mVector<MainItem>>& vec) {
    for (int i = 0; i < vec->size(); i++) {
        const auto& item = vec->elementAt(i);
        // Skips empty entries and returns the first match; both category and id must agree, since
        // ids may repeat between categories.
        if (item && item->typeObject == type && item->ID == id) return item;
    }
    return {};
}

void MainItem::removeUpdateItemVec(int8_t type, const Ref<mVector<MainItem>>& vec) {
    // Unlike getItemVec, this needs a list without empty entries.
    vec->removeIf([&](const Ref<MainItem>& item) { return item->typeObject == type; });
}

void MainItem::swapItem(const Ref<mVector<MainItem>>& actors, int dex1, int dex2) {
    const auto item = actors->elementAt(dex1);
    actors->set(dex1, actors->elementAt(dex2));
    actors->set(dex2, item);
}

bool MainItem::contains(const Array<int16_t>& ids, int16_t id) {
    return std::find(ids.begin(), ids.end(), id) != ids.end();
}

MainItem::Commands MainItem::getActionInven(int8_t type) {
    if (typeObject != MainObject::CAT_ITEM_PET) return {};
    const auto& tab = GameCanvas::tabInvenClan;
    return commandList({colorName == 1 ? tab->cmdDonotUse : tab->cmdUsePotion});
}

MainItem::Commands MainItem::getActionShop(int8_t typeShop) { return commandList({TabShop::cmdBuyPotion}); }

MainItem::Commands MainItem::getActionTrade() {
    const auto& trade = TradeScreen::instance;
    return trade ? commandList({trade->cmdBovao}) : commandList({});
}

void MainItem::setTimeMarket(int time) {
    timeUse = time;
    marketTime->setCountDown(time);
}

void MainItem::CheckTimeSell() {
    // Only an offer still on sale can run out; one that is sold or already ended keeps its state.
    if (typeMarket == MARKET_SELLING && marketTime->timeCountDown <= 0) typeMarket = MARKET_SELL_END;
}

// Sorts a list by indexSort, which puts potions first. Then sorts the potions by their id.
Ref<mVector<MainItem>> MainItem::SortVecItem(const Ref<mVector<MainItem>>& vec) {
    // Far swaps do not keep the order of equal items: indexSort values 3 (a), 3 (b), 0 become 0, 3
    // (b), 3 (a).
    const int n = vec->size();
    for (int p = 0; p < n - 1; p++) {
        int first = p;
        for (int i = p + 1; i < n; i++)
            if (vec->elementAt(i)->indexSort < vec->elementAt(first)->indexSort) first = i;
        swapItem(vec, p, first);
    }
    // This pass relies on the potions already standing in front. Potions 7, 3, 5 followed by a
    // material with id 1 become 3, 7, 5 and then 3, 5, 7; the material is no candidate and stays
    // last.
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
