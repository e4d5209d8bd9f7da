#include "items/infoShow.h"
#include "items/Item.h"
#include "items/MainInfoItem.h"
#include "net/Message.h"
#include "readers/ReadMessenge.h"
#include "world/MainObject.h"

namespace {

void readLines(myReader& in, std::vector<Ref<MainInfoItem>>& lines, bool isStone) {
    const auto& names = MainItem::mNameAttributes;
    for (int left = in.readByte(); left > 0; left--) {
        const auto id = in.readByte();
        const auto value = in.readShort();
        int8_t color = infoShow::HARDCODE_INFO_CO_BAN;
        if (isStone) {
            color = id >= 0 && id < names.size() && names[id] ? names[id]->color : int8_t(0);
            if (color == 0) color = AvMain::COLOR_BLUE;
        }
        lines.push_back(make<MainInfoItem>(id, value, color));
    }
}

}  // namespace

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
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto name = in.readUTF();
    const auto clazz = in.readByte();
    const auto slot = in.readByte();
    const auto icon = in.readShort();
    const auto level = in.readShort();
    const auto upgrade = in.readByte();
    const auto color = in.readByte();
    const auto isTrade = in.readByte();
    const auto lock = in.readByte();
    const auto drilled = in.readByte();
    const auto timeUse = in.readInt();
    const auto crafting = in.readShort();
    const auto perfect = in.readByte();
    const auto hidden = in.readByte();
    std::vector<Ref<MainInfoItem>> lines;
    readLines(in, lines, false);
    const int own = int(lines.size());
    readLines(in, lines, true);
    const auto sockets = in.readByte();
    Array<int16_t> stones(in.checkedCount(in.readByte(), 2));
    for (auto& stone : stones) stone = in.readShort();

    const auto item = make<Item>(MainObject::CAT_ITEM, id, icon, name, isTrade);
    item->setDataItem(level, clazz, color, timeUse, slot, upgrade, sockets, stones, crafting, perfect, hidden);
    item->typelock = lock;
    item->IDMarket = id;
    if (lock == 1) item->isTrade = 1;
    item->numHoleDaDuc = drilled;
    guarded("the description of equipment", [&] { item->setInfoItem(Array<Ref<MainInfoItem>>(lines), own); });
    return item;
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
