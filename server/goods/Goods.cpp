/*
 * Handles items on behalf of the other goods features: it looks up an item's entry in the world's
 * lists, prices it, adds it to or takes it from a list of cells, and tells clients the outcome.
 * putInto() and lowerCountBy() change the server's list and return the cell's new content, which
 * callers pass to sendCell() so that the client's picture follows. The pointers from findIn() and
 * putInto() lead into the vector, so they hold only until items are added or removed.
 */
#include "server/goods/Goods.h"

#include <algorithm>

#include "server/core/Game.h"

namespace server {

namespace {

// What a message tells of the bag or the chest: all items of a category, a cell's new content, an empty cell, or how
// many cells there are.
enum Change { All = 0, Put = 1, Gone = 2, Cells = 6 };

}  // namespace

const Data* kindOf(const World& world, const Item& item) {
    if (item.category == Item::Equipment) return world.find("equipment", item.kind);
    if (item.category == Item::Potion) return world.find("potions", item.kind);
    return item.category == Item::Material ? world.find("materials", item.kind) : nullptr;
}

std::string nameOf(const World& world, const Item& item, int language) {
    const auto* kind = kindOf(world, item);
    return kind ? (*kind)["name"].text(language) : "";
}

// Equipment without a "price" is priced by level and colour, and each upgrade level adds half of
// the base price. Level 10 with colour 1 gives (60 + 300) * 2 = 720; at upgrade level 3 that
// becomes 720 * 5 / 2 = 1800. Stones are priced as potions, so the recursion is one step deep.
int64_t priceOf(const World& world, const Item& item) {
    const auto* kind = kindOf(world, item);
    if (!kind) return 0;
    if (item.category != Item::Equipment) return kind->number("price", 0);
    const auto usual = (60 + 30 * kind->number("level", 1)) * (1 + kind->number("colour", 0));
    auto price = kind->number("price", usual) * (2 + item.level) / 2;
    for (const int stone : item.stones) price += priceOf(world, {.category = Item::Potion, .kind = stone});
    return price;
}

bool isTradable(const World& world, const Item& item) {
    const auto* kind = kindOf(world, item);
    // Despite its name, "trade": 1 forbids trading an item. So does "lock": 1.
    const auto isBound = [&](const char* field) {
        // A mark on the item itself outweighs the entry of its kind, so a mark of 0 lifts a ban
        // that the kind has.
        return (item.marks.count(field) ? item.marks.at(field) : kind->number(field, 0)) != 0;
    };
    // The kind is tested first because isBound() reads through it.
    return kind && !isBound("trade") && !isBound("lock");
}

Item itemFrom(const Data& row) {
    return {
        .category = int(row[0]), .kind = int(row[1]), .count = int(row[2]), .level = row.size() > 3 ? int(row[3]) : 0};
}

Item* findIn(std::vector<Item>& items, int category, int number) {
    for (auto& item : items)
        if (item.category == category && item.number() == number) return &item;
    return nullptr;
}

Item* putInto(std::vector<Item>& items, const Item& item, int cells) {
    constexpr int tallestStack = 9999;
    // Equipment does not stack. Anything else is stacked by kind, and its number() returns that kind.
    auto* stack = item.category == Item::Equipment ? nullptr : findIn(items, item.category, item.kind);
    // The whole count fits or nothing changes: 9990 and 9 more make a full stack, 9990 and 10 more
    // are refused. A stack can still grow when all cells are taken.
    if (item.count + (stack ? stack->count : 0) > tallestStack) return nullptr;
    if (!stack) return int(items.size()) < cells ? &items.emplace_back(item) : nullptr;
    stack->count += item.count;
    return stack;
}

Item lowerCountBy(std::vector<Item>& items, int category, int number, int count) {
    auto* item = findIn(items, category, number);
    item->count -= count;
    // Copied before the clean-up, which moves or destroys the entry that the pointer leads to.
    const auto left = *item;
    std::erase_if(items, [](const Item& one) { return one.count == 0; });
    return left;
}

int bagCells(const World& world) { return int(world["rules"]["heroes"]["bagSize"]); }

void sendCell(const Game& game, Client& client, int opcode, const Item& item) {
    myWriter out;
    out.writeByte(item.count > 0 ? Put : Gone);
    out.writeByte(item.category);
    if (item.count > 0)
        game.writeItem(out, item, client.language);
    else
        out.writeShort(item.number());
    client.send(opcode, out);
}

void sendCellCount(Client& client, int opcode, int cells) {
    myWriter out;
    out.writeByte(Cells);
    out.writeByte(0);  // no category of items
    out.writeShort(cells);
    client.send(opcode, out);
}

void sendAll(const Game& game, Client& client, int opcode, const std::vector<Item>& items, int category) {
    myWriter out;
    out.writeByte(All);
    out.writeByte(category);
    out.writeByte(int(std::ranges::count(items, category, &Item::category)));
    for (const auto& item : items)
        if (item.category == category) game.writeItem(out, item, client.language);
    client.send(opcode, out);
}

std::string textWith(const Game& game, const Client& client, const char* name,
                     std::initializer_list<std::string> words) {
    auto text = game.text(client, name);
    size_t at = 0;
    for (const auto& word : words) {
        at = text.find("{}", at);
        if (at == std::string::npos) break;
        text.replace(at, 2, word);
        // Going on behind the inserted word keeps a {} inside that word from being replaced.
        // Surplus words are dropped.
        at += word.size();
    }
    return text;
}

void showDialog(Game& game, Client& client, const char* name, std::initializer_list<std::string> words) {
    game.showDialog(client, textWith(game, client, name, words));
}

}  // namespace server
