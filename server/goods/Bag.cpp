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

// Returns what a hero gets for a sold item. Clients work out the same price, to tell the player beforehand. For
// equipment it depends on the level that the piece needs and on its colour, and a heart has another colour every ten
// levels. All other things have the same price.
int64_t paidFor(const World& world, const Item& item, int count) {
    const auto& prices = world["rules"]["sellPrices"];
    if (item.category != Item::Equipment) return count * prices[2];
    const auto& kind = *kindOf(world, item);
    const auto colour = kind.has("heart") ? item.level / 10 : kind.number("colour", 0);
    return std::min<int64_t>(prices[1], prices[0] * (kind.number("level", 1) / 10 + colour * 2 + 1) + 30);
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
    const auto* kind = game.world.find("potions", potion);
    if (!kind || !Game::inBag(*client.hero, Item::Potion, potion) || hero.hp <= 0) return;
    const auto does = kind->number("kind", 0);
    const int value = int(kind->number("value", 0));
    if (does == Food || does == Drink) {
        useUp(client, potion);
        restore(client, does == Food ? value : 0, does == Drink ? value : 0);
    } else if (does == Box || does == MysteryBox) {
        openBox(client, *kind);
    } else if (potion == game.world["rules"]["homewardScroll"]) {
        goHome(client, potion);
    } else {
        tell(game, client, "noUseHere");
    }
}

// Takes the hero to the first village, but not from a crossing, nor when he is there already.
void Bag::goHome(Client& client, int scroll) {
    auto& hero = *client.hero;
    const int home = int(game.world["rules"]["heroes"]["map"]);
    if (hero.map == home || game.world.map(hero.map)->isCrossing()) return tell(game, client, "noUseHere");
    useUp(client, scroll);
    std::tie(hero.x, hero.y) = game.world.arrival(*game.world.map(home), 0);
    game.goTo(client, home, 0);
}

void Bag::useUp(Client& client, int potion) {
    myWriter out;
    out.writeShort(potion);
    out.writeShort(takeFrom(client.hero->bag, Item::Potion, potion, 1).count);
    client.send(USE_POTION, out);
}

void Bag::restore(Client& client, int hp, int mp) {
    auto& hero = *client.hero;
    myWriter out;
    out.writeShort(hero.id);
    out.writeByte(0);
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
    if (!game.give(client, gift)) return tell(game, client, "bagIsFull");
    myWriter out;
    out.writeByte(1);  // out of a box
    out.writeUTF(box["name"].text(client.language));
    out.writeUTF("");
    out.writeByte(1);
    out.writeByte(gift.category);
    write(out, "U name, S picture", *kindOf(game.world, gift), client.language);
    out.writeInt(gift.count);
    write(out, "B colour=0", *kindOf(game.world, gift), client.language);
    client.send(SHOW_GIFT, out);
    // This comes last: clients offer to open another box if their count, which still includes this box, is above 1.
    useUp(client, int(box["id"]));
}

// Puts on a piece from the bag. The piece worn so far goes into the bag. Both keep their numbers, by which
// clients remember the sets that a player has put together.
void Bag::wear(Client& client, int id) {
    auto& hero = *client.hero;
    const auto* found = Game::inBag(hero, Item::Equipment, id);
    if (!found) return;
    const auto& kind = *kindOf(game.world, *found);
    if (const auto clazz = kind.number("class", 0); clazz != 0 && clazz != hero.clazz)
        return tell(game, client, "otherClassWears");
    if (kind.number("level", 1) > hero.level)
        return tell(game, client, "levelToWear", {std::to_string(kind.number("level", 1))});
    const auto slot = size_t(kind["slot"]);
    if (slot >= hero.worn.size()) hero.worn.resize(slot + 1);
    const auto wornBefore = std::exchange(hero.worn[slot], *found);
    const auto emptied = takeFrom(hero.bag, Item::Equipment, id, 1);
    if (wornBefore) hero.bag.push_back(wornBefore);
    hero.hp = std::min(hero.hp, game.maxOf(hero, "hp"));
    hero.mp = std::min(hero.mp, game.maxOf(hero, "mp"));
    game.sendHero(client);
    game.showLook(client);
    // The cells come last: when they arrive, clients compare the chosen piece with what the hero now wears.
    if (wornBefore) sendCell(game, client, UPDATE_INVENTORY, wornBefore);
    sendCell(game, client, UPDATE_INVENTORY, emptied);
}

void Bag::sell(Client& client, const Request& request) {
    const int category = int(request.number("cat")), number = int(request.number("id"));
    const int count = int(request.number("num"));
    const auto* item = Game::inBag(*client.hero, category, number);
    if (!item || count < 1) return;
    if (category == Item::QuestItem) return tell(game, client, "stillNeeded");
    const auto paid = request.number("type") == 0 ? paidFor(game.world, *item, count) : 0;
    if (game.take(client, category, number, count) && paid > 0) game.earn(client, paid);
}

// -- The chest -------------------------------------------------------------------------------------------------------

int Bag::chestCells(const Hero& hero) const {
    return int(game.world["rules"]["chest"]["cells"] + hero.number("chest.added"));
}

void Bag::enteredWorld(Client& client) {
    sendCells(client, CHEST, chestCells(*client.hero));
    for (const int category : {Item::Equipment, Item::Potion, Item::Material})
        sendAll(game, client, CHEST, client.hero->chest, category);
}

void Bag::offer(Client& client, const Data& person, Offers& offers) {
    if (!person.number("keepsChests", 0)) return;
    offers.push_back({game.text(client, "chest"), [this, &client] {
                          constexpr int theChest = 99;
                          myWriter out;
                          out.writeByte(theChest);
                          out.writeUTF(game.text(client, "chest"));
                          out.writeByte(0);
                          out.writeShort(0);  // no goods: clients know what is in the chest
                          client.send(SHOP_NPC, out);
                      }});
}

// Moves a thing between the bag and the chest. Chests can be used only in villages.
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
    if (!cell) return tell(game, client, intoChest ? "chestIsFull" : "bagIsFull");
    sendCell(game, client, intoChest ? CHEST : UPDATE_INVENTORY, *cell);
    sendCell(game, client, intoChest ? UPDATE_INVENTORY : CHEST, takeFrom(from, category, number, moved.count));
}

void Bag::offerLargerChest(Client& client) {
    const auto& rule = game.world["rules"]["chest"];
    if (chestCells(*client.hero) >= rule["most"]) return tell(game, client, "largestChest");
    const auto extend = [this, &client, &rule] {
        if (!game.pay(client, 0, int(rule["ruby"]))) return tell(game, client, "tooFewRubies");
        client.hero->numbers["chest.added"] += rule["more"];
        sendCells(client, CHEST, chestCells(*client.hero));
    };
    const auto question =
        textWith(game, client, "largerChest", {std::to_string(rule["more"]), std::to_string(rule["ruby"])});
    game.ask(client, question, {{game.text(client, "agree"), extend}});
}

}  // namespace server
