// Reads single items from messages, with a method for each kind of item. The methods throw when the message ends too
// early, and some return nothing for an item that the game does not know.
#include "events/QuayOcSenScreen.h"
#include "items/infoShow.h"
#include "items/Item.h"
#include "items/ItemBoat.h"
#include "items/ItemFashion.h"
#include "items/ItemHair.h"
#include "items/MainInfoItem.h"
#include "items/MainMaterial.h"
#include "items/Potion.h"
#include "items/Quest_Potion.h"
#include "net/Message.h"
#include "platform/lists.h"
#include "platform/MyHashTable.h"
#include "readers/ReadMessenge.h"
#include "ui/T.h"
#include "world/MainObject.h"

namespace {

// Appends to the list it is given instead of replacing it, so readUpdateItem can call it twice and
// get one list. The count is a signed byte, and with zero or less nothing is read or added.
void readAttributes(myReader& in, std::vector<Ref<MainInfoItem>>& attributes, bool areFromStones) {
    const auto& names = MainItem::mNameAttributes;
    for (int left = in.readByte(); left > 0; left--) {
        // The id and the value are read in statements of their own, because C++ does not fix the
        // order in which the arguments of one call are evaluated.
        const auto id = in.readByte();
        const auto value = in.readShort();
        int8_t color = infoShow::HARDCODE_INFO_CO_BAN;
        if (areFromStones) {
            // An id that is negative, past the end of the table or without an entry counts as
            // colour 0, and colour 0 becomes blue. So a stone's attribute that the table does not
            // know still gets a line, in blue.
            color = id >= 0 && id < names.size() && names[id] ? names[id]->color : int8_t(0);
            if (color == 0) color = AvMain::COLOR_BLUE;
        }
        attributes.push_back(make<MainInfoItem>(id, value, color));
    }
}

// Gives an item its description, or notes that it waits for a description that is still on its way.
void describe(const Ref<MainItem>& item, const MainItem& known) {
    if (!item->getInfoPotion(known.indexInfoPotion)) addWithin(Potion::mostWaiting, Potion::vecPotionDonotInfo, item);
}

}  // namespace

// All fields are read before the item is made, in exactly the order of the message. If the message
// ends too early, the exception leaves no half-filled item behind.
Ref<Item> ReadMessenge::readUpdateItem(const Ref<Message>& msg, bool isShop) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto name = in.text();
    const auto clazz = in.readByte();
    const auto slot = in.readByte();
    const auto icon = in.readShort();
    const auto level = in.readShort();
    const auto upgrade = in.readByte();
    const auto color = in.readByte();
    const auto isTrade = in.readByte();
    const auto lock = in.readByte();
    const auto punchedSockets = in.readByte();  // the sockets that a player has added
    const auto timeUse = in.readInt();
    const auto crafting = in.readShort();
    const auto perfect = in.readByte();
    const auto hidden = in.readByte();
    std::vector<Ref<MainInfoItem>> attributes;
    readAttributes(in, attributes, false);  // the item's own
    // Marks where the stones' attributes begin in the common list. With 3 attributes of its own
    // and 2 from stones, the list has 5 entries and `own` is 3, so entries 3 and 4 belong to the
    // stones.
    const int own = int(attributes.size());
    readAttributes(in, attributes, true);  // those of the stones in its sockets
    const auto allSockets = in.readByte();
    // Each stone takes two bytes, and the count is checked against that size before the array is
    // allocated.
    Array<int16_t> stones(in.checkedCount(in.readByte(), 2));
    for (auto& stone : stones) stone = in.readShort();

    const auto item = make<Item>(MainObject::CAT_ITEM, id, icon, name, isTrade);
    item->setDataItem(level, clazz, color, timeUse, slot, upgrade, allSockets, stones, crafting, perfect, hidden);
    item->typelock = lock;
    item->IDMarket = id;
    // Lock 1 overrides the trade value from the message, which the constructor has already been
    // given. This line must therefore stay after make.
    if (lock == 1) item->isTrade = 1;
    item->numHoleDaDuc = punchedSockets;
    // By now everything about this item has been read. If building its description fails, the item
    // is still returned, and the reader stands where the next data begins.
    guarded("the description of equipment", [&] { item->setInfoItem(Array<Ref<MainInfoItem>>(attributes), own); });
    return item;
}

// The id and the count are read before the kind is checked. So even when nothing is returned, both
// values are consumed and a caller can go on reading behind them.
Ref<Potion> ReadMessenge::readUpdatePotion(const Ref<Message>& msg, bool isShop, int8_t cat) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto count = in.readShort();
    const bool isClan = cat == MainObject::CAT_POTION_CLAN;
    if (!isClan && cat != MainObject::CAT_POTION) return {};
    const auto known = isClan ? MainItem::hashPotionClan->get(id) : Potion::getTemplatePotion(id);
    if (!known) return {};

    Ref<Potion> potion;
    // The template may be registered while its data has not come yet. Then the potion is made from
    // id and count alone, and waits in vecPotionDonotData.
    if (known->isUpdateTem) {
        potion = make<Potion>(cat, id, known->idIcon, known->name, known->isTrade);
        potion->setdata(known->price, known->priceRuby, known->value, known->timeActive, known->timeDelayPotion,
                        known->Hp_Mp_Other, known->nameUse);
        potion->isShop = isShop;
        potion->numPotion = count;
        if (isClan) potion->info = known->info;
        guarded("the description of a potion", [&] { describe(potion, *known); });
    } else {
        potion = make<Potion>(cat, id, count, isShop);
        addWithin(Potion::mostWaiting, Potion::vecPotionDonotData, potion);
    }
    // The wheel's screen may not exist, so it is tested before its ticket id is compared. The flag
    // is only ever raised here, whichever branch made the potion.
    const auto& wheel = QuayOcSenScreen::instance;
    if (id == LuckyScreen::WHEEL_TICKET || id == QuayOcSenScreen::SHELL || (wheel && id == wheel->idVe))
        LuckyScreen::isUpdateVe = true;
    return potion;
}

// The name comes with the message and no table is consulted, so an unknown id cannot make this
// return nothing. All quest potions share one description.
Ref<Quest_Potion> ReadMessenge::readUpdateQuestPotion(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto name = in.text();
    const auto count = in.readShort();
    const auto item = make<Quest_Potion>(MainObject::CAT_POTION_QUEST, id, name);
    item->numPotion = count;
    item->setInfoPotion(T::infoQuestPotion);
    return item;
}

// The message holds only id and count; name, icon, prices and description are copied from the
// template. Both values are consumed even if there is no such template.
Ref<MainMaterial> ReadMessenge::readUpdateMaterial(const Ref<Message>& msg, bool isShop) {
    auto& in = msg->reader();
    const auto id = in.readByte();
    const auto count = in.readShort();
    const auto known = MainItem::hashMaterialTem->get(id);
    if (!known) return {};
    const auto item = make<MainMaterial>(MainObject::CAT_POTION_MATERIAL, id, known->name, known->typeMaterial,
                                         int8_t(known->idIcon), count, known->price, known->priceRuby, known->isTrade);
    item->isShop = isShop;
    item->setInfoPotion(known->info);
    return item;
}

Ref<ItemBoat> ReadMessenge::readUpdateItemBoat(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readByte();
    const auto name = in.text();
    const auto slot = in.readByte();
    const auto part = in.readShort();
    const auto icon = in.readShort();
    // The message gives the part before the icon, but the constructor takes the icon first. Both
    // are numbers of the same type, so swapping them would compile unnoticed.
    return make<ItemBoat>(id, icon, part, name, slot);
}

Ref<ItemHair> ReadMessenge::readUpdateItemHair(const Ref<Message>& msg, int8_t typeObj) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto name = in.text();
    // This byte and the short after `part` are read and dropped. Without these reads, the fields
    // behind them would be taken from the wrong place.
    in.readByte();
    const auto part = in.readShort();
    in.readShort();
    return make<ItemHair>(id, part, name, typeObj);
}

Ref<ItemFashion> ReadMessenge::readUpdateItemFashion(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto name = in.text();
    const auto info = in.description();
    const auto icon = in.readShort();
    Array<int16_t> parts(in.checkedCount(in.readByte(), 2));
    for (auto& part : parts) part = in.readShort();
    const auto item = make<ItemFashion>(id, icon, name, info, parts);
    item->isShop = true;
    item->setInfoPotion(info);
    return item;
}

// A listing has a number of its own besides the item's id, and that number goes into IDMarket. For
// equipment, readUpdateItem puts the id there instead. A material's id is a short here, but a byte
// in readUpdateMaterial.
Ref<MainItem> ReadMessenge::readUpdatePotionMarket(const Ref<Message>& msg, int8_t cat) {
    auto& in = msg->reader();
    const auto listing = in.readShort();
    const auto id = in.readShort();
    const auto count = in.readShort();
    const bool isPotion = cat == MainObject::CAT_POTION;
    if (!isPotion && cat != MainObject::CAT_POTION_MATERIAL) return {};
    // The potion is also kept under its own type, because isUpdateTem is needed below. For a
    // material it stays null, so it may be used only after isPotion has been tested.
    const auto potion = isPotion ? Potion::getTemplatePotion(id) : Ref<Potion>();
    const Ref<MainItem> known = isPotion ? Ref<MainItem>(potion) : Ref<MainItem>(MainItem::hashMaterialTem->get(id));
    if (!known) return {};
    const auto item = make<MainItem>(cat, known->idIcon, id);
    item->name = item->namepaint = known->name;
    item->numPotion = count;
    item->IDMarket = listing;
    // A material's description is copied at once. A potion with data goes through describe, which
    // may leave it waiting for its text; one without data waits for the data first.
    if (!isPotion)
        item->setInfoPotion(known->info);
    else if (potion->isUpdateTem)
        describe(item, *known);
    else
        addWithin(Potion::mostWaiting, Potion::vecPotionDonotData, item);
    return item;
}
