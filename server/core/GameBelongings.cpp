// What heroes carry: the bag and the purse.
#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Attributes.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {

// A kind that is missing from the equipment table gives -1, just like one without a "part".
int Game::bodyPartOf(const Item& item) const {
    const auto* kind = world.find("equipment", item.kind);
    return kind ? int(kind->number("part", -1)) : -1;
}

// The "outfit" list may be absent or shorter than the slots, and a negative entry leaves its slot
// uncovered. With the outfit {-1, 12}, slot 0 shows the worn equipment, slot 1 shows part 12 and
// slot 2 the equipment again. The slot must be a valid index into `worn`, as it is not checked
// here.
int Game::bodyPartOf(const Hero& hero, size_t slot) const {
    const auto outfit = hero.lists.find("outfit");
    const bool isCovered = outfit != hero.lists.end() && slot < outfit->second.size() && outfit->second[slot] >= 0;
    return isCovered ? outfit->second[slot] : bodyPartOf(hero.worn[slot]);
}

// On a crossing forEachWatcher() calls nobody, so only the hero's own client gets the new look.
void Game::showLook(Client& client) {
    sendLook(client, *client.hero, true);
    forEachWatcher(*client.hero, [&](Client& other) { sendLook(other, *client.hero, false); });
}

void Game::writeItem(myWriter& out, const Item& item, int language) const {
    if (item.category == Item::Equipment) {
        const auto* kind = world.find("equipment", item.kind);
        if (!kind) throw std::runtime_error("no such equipment: " + std::to_string(item.kind));
        // The fields of this one piece are set on a copy, because the table's entry stands for all
        // pieces of its kind.
        auto piece = *kind;
        piece.set("id", item.id);
        piece.set("upgrades", item.level);
        // The larger number counts: a piece with 1 socket whose kind has 2 is sent with 2.
        piece.set("sockets", std::max<int64_t>(item.sockets, kind->number("sockets", 0)));
        piece.set("gives", ownAttributes(world, item));
        piece.set("stonesGive", addedAttributes(world, item));
        Data stones;
        for (const int stone : item.stones) stones.add(stone);
        if (stones.size() > 0) piece.set("stones", stones);
        for (const auto& [field, value] : item.marks) piece.set(field, value);
        return write(out, World::equipmentLayout, piece, language);
    }
    // The kind of a material takes one byte, that of other stacks two.
    if (item.category == Item::Material)
        out.writeByte(item.kind);
    else
        out.writeShort(item.kind);
    if (item.category == Item::QuestItem) out.writeUTF(world["rules"]["questItems"][item.kind].text(language));
    out.writeShort(item.count);
}

Item* Game::inBag(Hero& hero, int category, int number) { return findIn(hero.bag, category, number); }

bool Game::give(Client& client, Item item) {
    // The number comes from the hero who receives the piece, so one brought from another hero's
    // bag gets a new number here. `item` is a copy, and the caller's keeps its old number.
    if (item.category == Item::Equipment) item.id = client.hero->newItemId();
    const auto* cell = putInto(client.hero->bag, item, bagCells(world));
    if (cell) sendCell(*this, client, UPDATE_INVENTORY, *cell);
    return cell != nullptr;
}

bool Game::take(Client& client, int category, int number, int count) {
    const auto* item = inBag(*client.hero, category, number);
    // A negative count would enlarge the stack, so it is refused.
    if (!item || count < 0 || item->count < count) return false;
    sendCell(*this, client, UPDATE_INVENTORY, lowerCountBy(client.hero->bag, category, number, count));
    return true;
}

bool Game::pay(Client& client, int64_t peso, int ruby) {
    // Both currencies are checked before either changes, so a hero with enough peso but too few
    // rubies loses nothing. Negative prices would add money.
    if (peso < 0 || ruby < 0 || client.hero->peso < peso || client.hero->ruby < ruby) return false;
    client.hero->numbers["rubiesSpent"] += ruby;
    earn(client, -peso, -ruby);
    return true;
}

// Amounts may be negative, and nothing here keeps the purse from falling below zero; pay() checks
// that first.
void Game::earn(Client& client, int64_t peso, int ruby) {
    client.hero->peso += peso;
    client.hero->ruby += ruby;
    sendPurse(client);
}

void Game::sendBag(Client& client) {
    sendCellCount(client, UPDATE_INVENTORY, bagCells(world));
    for (const int category : {Item::Equipment, Item::Potion, Item::QuestItem, Item::Material})
        sendItems(client, category);
    sendPurse(client);
}

void Game::sendItems(Client& client, int category) {
    sendAll(*this, client, UPDATE_INVENTORY, client.hero->bag, category);
}

void Game::sendPurse(Client& client) {
    myWriter money;
    money.writeByte(3);  // the money has changed
    money.writeByte(0);  // no category of items
    money.writeLong(client.hero->peso);
    money.writeInt(client.hero->ruby);
    for (int i = 0; i < 2; i++) money.writeShort(20);  // tickets: 20 of at most 20, as this server never takes any
    for (int i = 0; i < 4; i++) money.writeByte(0);    // arena tickets and boss keys, and the most of each
    for (const char* currency : {"topaz", "medals", "points"}) money.writeInt(int32_t(client.hero->number(currency)));
    client.send(UPDATE_INVENTORY, money);
}

}  // namespace server
