// What heroes carry: the bag and the purse.
#include <algorithm>

#include "server/Game.h"
#include "server/Opcodes.h"
#include "server/Worth.h"

namespace server {

// -1 comes back both for a kind the equipment table doesn't know and for one that has no part.
int Game::partOf(const Item& item) const {
    const auto* kind = world.find("equipment", item.kind);
    return kind ? int(kind->number("part", -1)) : -1;
}

// Equipment leaves as a whole record made from its kind; the rest is only kind, count and, for
// quest items, a name. The category isn't written here: sendItems has put it ahead, and the reader
// needs it to know the shape.
void Game::writeItem(myWriter& out, const Item& item, int language) const {
    if (item.category == Item::Equipment) {
        const auto* kind = world.find("equipment", item.kind);
        if (!kind) throw std::runtime_error("no such equipment: " + std::to_string(item.kind));
        auto piece = *kind;
        piece.set("id", item.id);
        piece.set("upgrades", item.level);
        // The larger number wins: an item with 1 socket of a kind with 2 goes out with 2.
        piece.set("sockets", std::max<int64_t>(item.sockets, kind->number("sockets", 0)));
        piece.set("gives", ownGives(world, item));
        piece.set("stonesGive", addedGives(world, item));
        Data stones;
        for (const int stone : item.stones) stones.add(stone);
        if (stones.size() > 0) piece.set("stones", stones);
        for (const auto& [field, value] : item.marks) piece.set(field, value);
        return write(out, World::equipment, piece, language);
    }
    if (item.category == Item::Material)
        out.writeByte(item.kind);
    else
        out.writeShort(item.kind);
    if (item.category == Item::QuestItem) out.writeUTF(world["rules"]["questItems"][item.kind].text(language));
    out.writeShort(item.count);
}

// The pointer leads into the bag itself, so use it before anything is added or removed.
Item* Game::inBag(Hero& hero, int category, int number) {
    for (auto& item : hero.bag)
        if (item.category == category && item.number() == number) return &item;
    return nullptr;
}

bool Game::give(Client& client, Item item) {
    constexpr int tallestStack = 9999;
    auto& hero = *client.hero;
    // Equipment doesn't stack: it skips the search and takes a place of its own.
    if (auto* stack = item.category == Item::Equipment ? nullptr : inBag(hero, item.category, item.kind)) {
        // All or nothing: a stack of 9990 takes 9 more, but refuses 10.
        if (stack->count + item.count > tallestStack) return false;
        stack->count += item.count;
    } else {
        // Only a new entry needs room, so a full bag still takes more of what it holds in stacks.
        if (int(hero.bag.size()) >= world["rules"]["heroes"]["bagSize"]) return false;
        if (item.category == Item::Equipment) item.id = hero.newItemId();
        hero.bag.push_back(item);
    }
    sendItems(client, item.category);
    return true;
}

bool Game::take(Client& client, int category, int number, int count) {
    auto* item = inBag(*client.hero, category, number);
    if (!item || count < 0 || item->count < count) return false;
    item->count -= count;
    // An entry used up must go, or it would hold a place in the bag. From here on item may point
    // nowhere.
    std::erase_if(client.hero->bag, [](const Item& one) { return one.count == 0; });
    sendItems(client, category);
    return true;
}

// Both amounts are checked before either changes: with 200 peso and 3 ruby, a price of 100 peso
// and 5 ruby takes nothing. Negative prices are refused, since earn would turn them into a gift.
bool Game::pay(Client& client, int64_t peso, int ruby) {
    if (peso < 0 || ruby < 0 || client.hero->peso < peso || client.hero->ruby < ruby) return false;
    earn(client, -peso, -ruby);
    return true;
}

void Game::earn(Client& client, int64_t peso, int ruby) {
    client.hero->peso += peso;
    client.hero->ruby += ruby;
    sendPurse(client);
}

void Game::sendBag(Client& client) {
    myWriter size;
    size.writeByte(6);
    size.writeByte(0);
    size.writeShort(int(world["rules"]["heroes"]["bagSize"]));
    client.send(UPDATE_INVENTORY, size);
    for (const int category : {Item::Equipment, Item::Potion, Item::QuestItem, Item::Material})
        sendItems(client, category);
    sendPurse(client);
}

void Game::sendItems(Client& client, int category) {
    const auto& bag = client.hero->bag;
    myWriter out;
    out.writeByte(0);
    out.writeByte(category);
    // Must match the number of entries written below, so both use the same test.
    out.writeByte(int(std::count_if(bag.begin(), bag.end(), [&](auto& item) { return item.category == category; })));
    for (const auto& item : bag)
        if (item.category == category) writeItem(out, item, client.language);
    client.send(UPDATE_INVENTORY, out);
}

void Game::sendPurse(Client& client) {
    myWriter money;
    money.writeByte(3);
    money.writeByte(0);
    money.writeLong(client.hero->peso);
    money.writeInt(client.hero->ruby);
    for (int i = 0; i < 2; i++) money.writeShort(0);  // tickets and their limit
    for (int i = 0; i < 4; i++) money.writeByte(0);   // arena tickets, boss keys
    for (int i = 0; i < 3; i++) money.writeInt(0);    // other currencies
    client.send(UPDATE_INVENTORY, money);
}

}  // namespace server
