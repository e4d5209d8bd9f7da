#include "server/goods/Bag.h"

#include <algorithm>
#include <tuple>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

enum PotionKind { Food = 1, Drink = 2, Box = 3, MysteryBox = 4 };
enum ChestAction { PutIn = 1, TakeOut = 2, Extend = 5 };

// Returns how much peso a hero gets when he sells `count` of an item. Clients work out the same sum to name it before
// the sale. The price of equipment depends on its colour and on the level that a hero needs to wear it. Hearts are
// equipment too; they get another colour every ten upgrade levels. All other things have one price.
int64_t sellingPrice(const World& world, const Item& item, int count) {
    constexpr int ofEquipment = 0, mostForEquipment = 1, ofOtherThings = 2;
    const auto& prices = world["rules"]["sellPrices"];
    if (item.category != Item::Equipment) return count * prices[ofOtherThings];
    const auto& kind = *kindOf(world, item);
    const auto colour = kind.has("heart") ? item.level / 10 : kind.number("colour", 0);
    return std::min<int64_t>(prices[mostForEquipment],
                             prices[ofEquipment] * (kind.number("level", 1) / 10 + colour * 2 + 1) + 30);
}

}  // namespace

bool Bag::answer(Client& client, const Request& request) {
    const int id = int(request.number("id"));
    if (request.opcode == USE_POTION)
        use(client, id);
    else if (request.opcode == USE_ITEM && request.number("cat") == Item::Equipment)
        wear(client, id);
    else if (request.opcode == SELL_ITEM)
        sell(client, request);
    else if (request.opcode != CHEST)
        return false;
    else if (const auto action = request.number("action"); action == Extend)
        offerLargerChest(client);
    else if (action == PutIn || action == TakeOut)
        move(client, request, action == PutIn);
    return true;
}

// -- Using things ----------------------------------------------------------------------------------------------------

void Bag::use(Client& client, int potion) {
    const auto& hero = *client.hero;
    const auto* about = game.world.find("potions", potion);
    if (!about || !Game::inBag(*client.hero, Item::Potion, potion) || hero.hp <= 0) return;
    const auto kind = about->number("kind", 0);
    const int points = int(about->number("value", 0));
    if (kind == Food || kind == Drink) {
        useUp(client, potion);
        restore(client, kind == Food ? points : 0, kind == Drink ? points : 0);
    } else if (kind == Box || kind == MysteryBox) {
        openBox(client, *about);
    } else if (potion == game.world["rules"]["homewardScroll"]) {
        goHome(client, potion);
    } else {
        showDialog(game, client, "noUseHere");
    }
}

// Takes the hero to the start of the first village. The scroll does nothing in that village and on a crossing.
void Bag::goHome(Client& client, int scroll) {
    auto& hero = *client.hero;
    const int home = int(game.world["rules"]["heroes"]["map"]);
    if (hero.map == home || game.world.map(hero.map)->isCrossing()) return showDialog(game, client, "noUseHere");
    useUp(client, scroll);
    std::tie(hero.x, hero.y) = game.world.arrival(*game.world.map(home), Game::fromNoMap);  // the map's start
    game.goTo(client, home, Game::fromNoMap);
}

// Takes one such potion out of the bag, and tells the client how many are left.
void Bag::useUp(Client& client, int potion) {
    lowerCountBy(client.hero->bag, Item::Potion, potion, 1);
    sendUse(client, potion);
}

// Tells the client that the hero has used such a potion, and how many are left.
void Bag::sendUse(Client& client, int potion) {
    const auto* left = Game::inBag(*client.hero, Item::Potion, potion);
    myWriter out;
    out.writeShort(potion);
    out.writeShort(left ? left->count : 0);
    client.send(USE_POTION, out);
}

void Bag::restore(Client& client, int hp, int mp) {
    auto& hero = *client.hero;
    myWriter out;
    out.writeShort(hero.id);
    out.writeByte(heroCategory);
    const auto fill = [&](int& points, const char* name, int amount) {
        const int most = game.maxOf(hero, name), gained = std::max(0, std::min(amount, most - points));
        out.writeInt(most);
        points += gained;
        out.writeInt(points);
        out.writeInt(gained);
    };
    fill(hero.hp, "hp", hp);
    fill(hero.mp, "mp", mp);
    client.send(UPDATE_MP_HP_NEW, out);
    game.forEachWatcher(hero, [&](Client& other) { other.send(UPDATE_MP_HP_NEW, out); });
}

void Bag::openBox(Client& client, const Data& box) {
    const auto& contents = game.world["rules"][box["kind"] == Box ? "inBoxes" : "inMysteryBoxes"];
    const auto gift = itemFrom(contents[int(random() % unsigned(contents.size()))]);
    const int id = int(box["id"]);
    auto& bag = client.hero->bag;
    const auto bagBefore = bag;
    lowerCountBy(bag, Item::Potion, id, 1);  // the last box leaves its cell to the gift
    if (!game.give(client, gift)) {
        bag = bagBefore;
        return showDialog(game, client, "bagIsFull");
    }
    myWriter out;
    out.writeByte(1);  // out of a box
    out.writeUTF(box["name"].text(client.language));
    out.writeUTF("");  // no text above the gift
    out.writeByte(1);  // one gift
    out.writeByte(gift.category);
    write(out, "U name, S picture", *kindOf(game.world, gift), client.language);
    out.writeInt(gift.count);
    write(out, "B colour=0", *kindOf(game.world, gift), client.language);
    client.send(SHOW_GIFT, out);
    // The client is told only now that the box is gone. When the gift arrives, clients offer to open another box if the
    // bag still shows two or more: the opened one and a further one.
    sendUse(client, id);
}

// Puts on a piece from the bag. The piece worn so far goes into the bag. Both keep their ids, as clients remember the
// player's sets of equipment as lists of ids.
void Bag::wear(Client& client, int id) {
    auto& hero = *client.hero;
    const auto* found = Game::inBag(hero, Item::Equipment, id);
    if (!found) return;
    const auto& kind = *kindOf(game.world, *found);
    if (const auto clazz = kind.number("class", 0); clazz != 0 && clazz != hero.clazz)
        return showDialog(game, client, "otherClassWears");
    if (kind.number("level", 1) > hero.level)
        return showDialog(game, client, "levelToWear", {std::to_string(kind.number("level", 1))});
    const auto slot = size_t(kind["slot"]);
    if (slot >= hero.worn.size()) hero.worn.resize(slot + 1);
    const auto wornBefore = std::exchange(hero.worn[slot], *found);
    const auto emptied = lowerCountBy(hero.bag, Item::Equipment, id, 1);
    if (wornBefore) hero.bag.push_back(wornBefore);
    hero.hp = std::min(hero.hp, game.maxOf(hero, "hp"));
    hero.mp = std::min(hero.mp, game.maxOf(hero, "mp"));
    game.sendHero(client);
    game.showLook(client);
    // The bag's changed cells are sent last: when one arrives, clients compare the chosen piece with what the hero
    // wears now.
    if (wornBefore) sendCell(game, client, UPDATE_INVENTORY, wornBefore);
    sendCell(game, client, UPDATE_INVENTORY, emptied);
}

void Bag::sell(Client& client, const Request& request) {
    const int category = int(request.number("cat")), number = int(request.number("id"));
    const int count = int(request.number("num"));
    const auto* item = Game::inBag(*client.hero, category, number);
    if (!item || count < 1) return;
    if (category == Item::QuestItem) return showDialog(game, client, "stillNeeded");
    constexpr int sale = 0;  // any other type: the player throws the thing away
    const auto price = request.number("type") == sale ? sellingPrice(game.world, *item, count) : 0;
    if (game.take(client, category, number, count) && price > 0) game.earn(client, price);
}

// -- The chest -------------------------------------------------------------------------------------------------------

int Bag::chestCells(const Hero& hero) const {
    return int(game.world["rules"]["chest"]["cells"] + hero.number("chest.added"));
}

void Bag::enteredWorld(Client& client) {
    sendCellCount(client, CHEST, chestCells(*client.hero));
    for (const int category : {Item::Equipment, Item::Potion, Item::Material})
        sendAll(game, client, CHEST, client.hero->chest, category);
}

void Bag::fillMenu(Client& client, const Data& person, MenuEntries& entries) {
    if (!person.number("keepsChests", 0)) return;
    entries.push_back({game.text(client, "chest"), [this, &client] {
                           constexpr int chestWindow = 99;
                           myWriter out;
                           out.writeByte(chestWindow);
                           out.writeUTF(game.text(client, "chest"));
                           out.writeByte(0);   // no category of goods
                           out.writeShort(0);  // no goods: clients know what is in the chest
                           client.send(SHOP_NPC, out);
                       }});
}

// Moves some of a thing from the bag into the chest, or back. This is possible only in villages.
void Bag::move(Client& client, const Request& request, bool intoChest) {
    auto& hero = *client.hero;
    auto &from = intoChest ? hero.bag : hero.chest, &to = intoChest ? hero.chest : hero.bag;
    const int category = int(request.number("cat")), number = int(request.number("id"));
    const auto* item = findIn(from, category, number);
    if (!item || request.number("num") < 1 || category == Item::QuestItem) return;
    if (!game.world.map(hero.map)->about->number("village", 0)) return;
    auto moved = *item;
    moved.count = int(std::min<int64_t>(request.number("num"), item->count));
    const auto* cell = putInto(to, moved, intoChest ? chestCells(hero) : bagCells(game.world));
    if (!cell) return showDialog(game, client, intoChest ? "chestIsFull" : "bagIsFull");
    sendCell(game, client, intoChest ? CHEST : UPDATE_INVENTORY, *cell);
    sendCell(game, client, intoChest ? UPDATE_INVENTORY : CHEST, lowerCountBy(from, category, number, moved.count));
}

void Bag::offerLargerChest(Client& client) {
    const auto& rule = game.world["rules"]["chest"];
    if (chestCells(*client.hero) >= rule["most"]) return showDialog(game, client, "largestChest");
    const auto extend = [this, &client, &rule] {
        if (!game.pay(client, Game::noPeso, int(rule["ruby"]))) return showDialog(game, client, "tooFewRubies");
        client.hero->numbers["chest.added"] += rule["more"];
        sendCellCount(client, CHEST, chestCells(*client.hero));
    };
    const auto question =
        textWith(game, client, "largerChest", {std::to_string(rule["more"]), std::to_string(rule["ruby"])});
    game.ask(client, question, {{game.text(client, "agree"), extend}});
}

}  // namespace server
