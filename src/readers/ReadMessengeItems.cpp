#include "readers/ReadMessenge.h"

void ReadMessenge::update_Inventory(const Ref<Message>& msg) { PENDING("changes of the bag"); }

void ReadMessenge::update_Chest(const Ref<Message>& msg) { PENDING("changes of the chest"); }

void ReadMessenge::use_Potion(const Ref<Message>& msg) { PENDING("a potion is used up"); }

void ReadMessenge::update_Inven_Clan(const Ref<Message>& msg) { PENDING("changes of the clan store"); }

void ReadMessenge::update_InVen_Or_Chest(const Ref<Message>& msg, const Ref<mVector<MainItem>>& vec,
                                         int8_t typeInvenOrChest) {
    PENDING("changes of a container");
}

void ReadMessenge::updateMoney(int64_t xu, int luong, int ticket) { PENDING("numbers float up when money changes"); }

Ref<Item> ReadMessenge::readUpdateItem(const Ref<Message>& msg, bool isShop) {
    PENDING("an equipment record");
    return {};
}

Ref<Potion> ReadMessenge::readUpdatePotion(const Ref<Message>& msg, bool isShop, int8_t cat) {
    PENDING("a potion record");
    return {};
}

Ref<Quest_Potion> ReadMessenge::readUpdateQuestPotion(const Ref<Message>& msg) {
    PENDING("a quest item record");
    return {};
}

Ref<MainMaterial> ReadMessenge::readUpdateMaterial(const Ref<Message>& msg, bool isShop) {
    PENDING("a material record");
    return {};
}

Ref<ItemBoat> ReadMessenge::readUpdateItemBoat(const Ref<Message>& msg) {
    PENDING("a boat part record");
    return {};
}

Ref<ItemHair> ReadMessenge::readUpdateItemHair(const Ref<Message>& msg, int8_t typeObj) {
    PENDING("a hair record");
    return {};
}

Ref<ItemFashion> ReadMessenge::readUpdateItemFashion(const Ref<Message>& msg) {
    PENDING("a fashion record");
    return {};
}

Ref<MainItem> ReadMessenge::readUpdatePotionMarket(const Ref<Message>& msg, int8_t cat) {
    PENDING("an item record of the market");
    return {};
}
