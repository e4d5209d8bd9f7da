// The templates of potions: what all potions of one kind have in common. The server sends them in tables. A single
// template is asked for when a potion turns up whose kind is not known yet.
#include "game/DataTable.h"
#include "items/Potion.h"
#include "net/GlobalService.h"
#include "platform/lists.h"
#include "ui/AvMain.h"
#include "ui/T.h"
#include "world/Player.h"

// Serves templates and also real items that take over a template's values in CheckAddDataTemplate.
// The name has to be set before the call, because namepaint is built from it.
void Potion::setdata(int price, int16_t priceRuby, int16_t value, int16_t timeActive, int16_t timedelay, int8_t hp_mp,
                     const std::string& nameUse) {
    this->price = price;
    this->priceRuby = priceRuby;
    this->value = value;
    this->timeActive = timeActive;
    timeDelayPotion = timedelay;
    Hp_Mp_Other = hp_mp;
    // Potions of one kind share this index and so one delay: using one health potion makes the
    // others of that kind wait as well.
    indexHotKey = int16_t(Player::HARDCODE_INDEXPOTION + hp_mp);
    this->nameUse = nameUse;
    // With LvUpgrade 3 a potion named "X" is shown as "X +3"; at 0 the name stays plain.
    namepaint = LvUpgrade > 0 ? name + " +" + std::to_string(LvUpgrade) : name;
}

Ref<Potion> Potion::Update_Potion_Tem(int8_t typeItem, int16_t ID, int16_t idIcon, const std::string& name,
                                      const std::string& info, int8_t isTrade, int price, int16_t priceRuby,
                                      int8_t Hp_Mp_Other, int16_t timeDelay, int16_t value, int16_t timeactive,
                                      const std::string& nameUse) {
    const auto potion = make<Potion>(typeItem, ID, idIcon, name, isTrade);
    potion->info = info;
    potion->setdata(price, priceRuby, value, timeactive, timeDelay, Hp_Mp_Other, nameUse);
    // Tells a template with data from a placeholder, which keeps false here.
    potion->isUpdateTem = true;
    return potion;
}

// Reads one template. A clan's potions come with their description, other potions with the number of a description.
void Potion::LoadDataPotionTemplate(const Ref<DataInputStream>& iss, int8_t typePotion) {
    // Each read moves the stream on, so the reads below must keep their order and width. One that
    // is moved or left out would shift the fields after it and the templates that follow.
    const bool isClan = typePotion == MainObject::CAT_POTION_CLAN;
    auto& in = *iss;
    const auto id = in.readShort();
    const auto icon = in.readShort();
    const auto name = in.r.text();
    // A clan's potion has no such number in the stream, so nothing is read for it and -1 is
    // stored.
    const auto infoIndex = isClan ? int16_t(-1) : in.readShort();
    const auto info = isClan ? in.r.description() : "";
    const auto price = in.readInt();
    const auto ruby = in.readShort();
    const auto trade = in.readByte();
    const auto kind = in.readByte();
    const auto delay = in.readShort();
    const auto value = in.readShort();
    const auto time = in.readShort();
    const auto use = in.r.text();
    const auto potion = Update_Potion_Tem(MainObject::CAT_POTION, id, icon, name, info, trade, price, ruby, kind, delay,
                                          value, time, use);
    potion->indexInfoPotion = infoIndex;
    // In hashPotionTem this replaces a placeholder with the same id. Whoever still holds the old
    // placeholder does not see the new data and has to look the id up again.
    clearIfFullAndPut(mostKinds, isClan ? hashPotionClan : hashPotionTem, id, potion);
}

void Potion::UpdateDataPotion(const Ref<DataInputStream>& iss, bool isSave, int8_t typePotion) {
    const bool isClan = typePotion == MainObject::CAT_POTION_CLAN;
    // Other categories are turned away before the stream is touched.
    if (!isClan && typePotion != MainObject::CAT_POTION) return;
    (isClan ? DataTable::clanPotions : DataTable::potions).read(iss, isSave, [&](DataInputStream& in) {
        // The number of templates comes first; zero or less reads nothing more.
        for (int n = in.readShort(); n > 0; n--) LoadDataPotionTemplate(iss, typePotion);
    });
}

Ref<Potion> Potion::getTemplatePotion(int16_t IdP) {
    // What is found may itself be a placeholder, so a caller that needs real data must check
    // isUpdateTem.
    if (const auto& known = hashPotionTem->get(IdP)) return known;
    const auto placeholder = make<Potion>(IdP);
    // Stored before the request goes out, so that further calls for this id find the placeholder
    // and do not ask the server again.
    clearIfFullAndPut(mostKinds, hashPotionTem, IdP, placeholder);
    GlobalService::gI()->GetTemplate(MainObject::CAT_POTION, IdP);
    return placeholder;
}

void Potion::addPrice(MainItem& item, int amount, const std::string& currency) {
    item.addInfoFrist(T::price + " " + std::to_string(amount) + " " + currency, AvMain::COLOR_YELLOW);
}

bool Potion::addPrice(MainItem& item) {
    // Peso goes before ruby: with price 500 and priceRuby 3 only the line for 500 peso is added.
    if (item.price > 0)
        addPrice(item, item.price, T::peso);
    else if (item.priceRuby > 0)
        addPrice(item, item.priceRuby, T::ruby);
    return item.price > 0 || item.priceRuby > 0;
}

void Potion::CheckAddDataTemplate() {
    // An item for which the function returns true leaves the waiting list.
    vecPotionDonotData->removeIf([](const Ref<MainItem>& item) {
        const auto known = hashPotionTem->get(item->ID);
        // A placeholder counts as unknown too, so the item goes on waiting until the real template
        // is in the table.
        if (!known || !known->isUpdateTem) return false;
        item->idIcon = known->idIcon;
        // setdata below builds namepaint again for a Potion, with its upgrade level. Plain
        // MainItems keep the bare name.
        item->name = item->namepaint = known->name;
        item->isTrade = known->isTrade;
        // Offers on the market and parts of a recipe are plain MainItems, which have no setdata.
        if (const auto potion = as<Potion>(item)) {
            potion->setdata(known->price, known->priceRuby, known->value, known->timeActive, known->timeDelayPotion,
                            known->Hp_Mp_Other, known->nameUse);
            if (potion->isShop) addPrice(*potion);
        }
        // The template may arrive before its description. The item then moves to the second list,
        // where checkVecNonInfo completes it.
        if (!item->getInfoPotion(known->indexInfoPotion)) addWithin(mostWaiting, vecPotionDonotInfo, item);
        return true;
    });
}

void Potion::checkVecNonInfo(int16_t index, const std::string& infonew) {
    // Goes through the whole list, since several items may wait for the same description.
    vecPotionDonotInfo->removeIf([&](const Ref<MainItem>& potion) {
        if (potion->indexInfoPotion != index) return false;
        potion->info = infonew;
        potion->setInfoPotion(infonew);
        return true;
    });
}
