/*
 * Sells goods and looks to heroes and puts bought looks on them. Opening a shop remembers it for
 * the client, and a purchase is answered only from that remembered shop, which is forgotten when
 * the client arrives on a map or leaves the world. The list shown and the purchase check both come
 * from the same stock, so a hero can buy just what he was offered. Goods are handed over and then
 * paid for, while looks are paid for, recorded as owned and put on at once. Changes to a ship,
 * hair, face or outfit are stored in the hero first and then sent out.
 */
#include "server/goods/Shops.h"

#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

// The numbers by which clients know the categories of looks.
enum Look { ShipPart = 102, Hair = 103, Outfit = 105, Face = 108 };

// Takes the wide number of a request, so that a category is checked before it is narrowed to int.
bool isLook(int64_t category) {
    return category == ShipPart || category == Hair || category == Outfit || category == Face;
}

// Returns the name under which Hero::lists keeps the looks that a hero has bought.
std::string ownedKey(int category) { return "looks." + std::to_string(category); }

// Whether the hero has bought a look, or need not buy it because it costs nothing.
bool owns(const Hero& hero, int category, const Data& look) {
    // Uses find because the hero is const here, and a hero who has bought nothing in this category
    // has no list yet.
    const auto owned = hero.lists.find(ownedKey(category));
    if (owned != hero.lists.end() && std::ranges::count(owned->second, int(look["id"]))) return true;
    // A missing price counts as 0, and both prices must be 0: a look for 0 peso and 30 rubies
    // still has to be bought.
    return look.number("price", 0) == 0 && look.number("ruby", 0) == 0;
}

// Adding an id twice changes nothing, so callers need not check first.
void addToOwned(Hero& hero, int category, int id) {
    auto& owned = hero.lists[ownedKey(category)];
    if (!std::ranges::count(owned, id)) owned.push_back(id);
}

}  // namespace

bool Shops::answer(Client& client, const Request& request) {
    if (request.opcode == UPDATE_PART_BOAT) {
        sendShip(client, *client.hero);
    } else if (request.opcode == USE_ITEM && isLook(request.number("cat"))) {
        useLook(client, int(request.number("cat")), int(request.number("id")));
    } else if (request.opcode == BUY_ITEM_POTION) {
        // The client names only the type of the shop. It must match the shop opened last, or
        // nothing is sold.
        const auto shop = visiting.find(client.id);
        if (shop == visiting.end() || (*shop->second)["type"] != request.number("shop"))
            showDialog(game, client, "notSoldHere");
        else
            buy(client, *shop->second, int(request.number("id")), int(request.number("num")));
    } else {
        // USE_ITEM for a category that is not a look ends here too, as not handled.
        return false;
    }
    return true;
}

void Shops::fillMenu(Client& client, const Data& person, MenuEntries& entries) {
    if (!person.has("shops")) return;
    for (const auto& name : person["shops"]) {
        const auto& shop = game.world["shops"][name.text(0)];
        // The entry keeps references to the client and to the shop in the world data, so both must
        // still exist when the player chooses it.
        entries.push_back({shop["name"].text(client.language), [this, &client, &shop] { open(client, shop); }});
    }
}

// The hero's present hair and face count as bought, so that he can always go back to them.
void Shops::enteredWorld(Client& client) {
    auto& hero = *client.hero;
    addToOwned(hero, Hair, hero.hair);
    addToOwned(hero, Face, hero.head);
    if (hero.lists.count("outfit")) sendOutfit(client);
}

void Shops::arrivedOnMap(Client& client) {
    // The player must open a shop again after each arrival before he can buy goods from it.
    visiting.erase(client.id);
    sendShip(client, *client.hero);
}

// -- What a shop sells -----------------------------------------------------------------------------------------------

// Returns what the shop sells to this hero: all looks, and the things that are for his class.
std::vector<const Data*> Shops::stock(const Data& shop, const Hero& hero) const {
    std::vector<const Data*> goods;
    const int category = int(shop["category"]);
    if (isLook(category)) {
        for (const auto& look : shop["goods"]) goods.push_back(&look);
        return goods;
    }
    for (const auto& id : shop["goods"]) {
        const auto* kind = kindOf(game.world, {.category = category, .kind = int(id)});
        // Unknown kinds are left out. Class 0, or none, means everyone: a hero of class 2 sees
        // goods of class 0 and 2, but not of class 1.
        if (kind && (kind->number("class", 0) == 0 || (*kind)["class"] == hero.clazz)) goods.push_back(kind);
    }
    return goods;
}

void Shops::open(Client& client, const Data& shop) {
    visiting[client.id] = &shop;
    const auto goods = stock(shop, *client.hero);
    myWriter out;
    write(out, "B type, U name, B category", shop, client.language);
    // This count must equal the number of rows that follow.
    out.writeShort(int(goods.size()));
    for (const auto* good : goods) writeRow(out, client, int(shop["category"]), *good);
    client.send(SHOP_NPC, out);
}

void Shops::writeRow(myWriter& out, const Client& client, int category, const Data& good) const {
    if (!isLook(category)) {
        const Item item{.category = category, .kind = int(good["id"]), .id = int(good["id"])};
        game.writeItem(out, item, client.language);
        // Only equipment is followed by a currency and a price; the row of any other thing ends
        // with the item.
        if (category != Item::Equipment) return;
        out.writeByte(0);  // in peso
        return out.writeInt(int32_t(priceOf(game.world, item)));
    }
    // The number of a look is also that of its picture and its body part, so the id is written again.
    write(out,
          category == ShipPart ? "B id, U name, B slot, S id, S id"
          : category == Outfit ? "S id, U name, U about, S id, B parts{S .}"
                               : "S id, U name, B unused=0, S id, S unused=0",
          good, client.language);
    // An owned look is shown with both prices at 0, matching buyLook, which then charges nothing.
    const bool isOwned = owns(*client.hero, category, good);
    out.writeInt(isOwned ? 0 : int32_t(good.number("price", 0)));
    out.writeShort(isOwned ? 0 : int(good.number("ruby", 0)));
    if (category == Outfit) out.writeByte(0);  // not upgraded
}

// -- Buying ----------------------------------------------------------------------------------------------------------

void Shops::buy(Client& client, const Data& shop, int id, int count) {
    const auto goods = stock(shop, *client.hero);
    const auto good = std::ranges::find_if(goods, [&](const Data* one) { return (*one)["id"] == id; });
    // A count below 1 would make the total zero or negative, and the checks of the purse below
    // would let it pass.
    if (good == goods.end() || count < 1) return showDialog(game, client, "notSoldHere");
    const int category = int(shop["category"]);
    if (isLook(category)) return buyLook(client, category, **good);

    // Equipment is sold singly, whatever count was asked for. Of other goods, 3 at 50 peso cost
    // 150 peso and no rubies.
    const Item item{.category = category, .kind = id, .count = category == Item::Equipment ? 1 : count};
    const auto peso = priceOf(game.world, item) * item.count;
    // Only what has no price in peso costs rubies.
    const int ruby = peso > 0 ? 0 : int((*good)->number("ruby", 0)) * item.count;
    if (client.hero->peso < peso) return showDialog(game, client, "tooFewPeso");
    if (client.hero->ruby < ruby) return showDialog(game, client, "tooFewRubies");
    // The purse is checked before this and charged after it, so a full bag costs the hero nothing.
    if (!game.give(client, item)) return showDialog(game, client, "bagIsFull");
    game.pay(client, peso, ruby);
    const auto name = nameOf(game.world, item, client.language);
    if (category == Item::Equipment) return showDialog(game, client, "bought", {name});
    myWriter out;
    out.writeUTF("+" + std::to_string(item.count) + " " + name);
    client.send(BUY_POTION_OK, out);
}

void Shops::buyLook(Client& client, int category, const Data& look) {
    const auto peso = look.number("price", 0);
    // The order of the conditions matters: pay is not called for a look that is owned or free.
    if (!owns(*client.hero, category, look) && !game.pay(client, peso, int(look.number("ruby", 0))))
        return showDialog(game, client, peso > 0 ? "tooFewPeso" : "tooFewRubies");
    addToOwned(*client.hero, category, int(look["id"]));
    myWriter out;
    out.writeShort(int(look["id"]));
    out.writeByte(category);
    client.send(BUY_ITEM_SHOP, out);
    putOn(client, category, look);
    showDialog(game, client, "bought", {look["name"].text(client.language)});
}

// -- Hair, faces, outfits and ships ----------------------------------------------------------------------------------

// Puts on a look that the hero owns. If he already wears this outfit, takes it off.
void Shops::useLook(Client& client, int category, int id) {
    // Searches all shops of the category, as the request names only the look and not a shop.
    for (const auto& shop : game.world["shops"]) {
        if (shop["category"] != category) continue;
        for (const auto& look : shop["goods"]) {
            // An unowned match does not end the search, since another shop may list the same id
            // for nothing.
            if (look["id"] != id || !owns(*client.hero, category, look)) continue;
            // The list decides whether an outfit is worn. The number alone is not enough, because
            // it stays behind when the outfit is taken off.
            const bool wearsThisOutfit =
                category == Outfit && client.hero->lists.count("outfit") && client.hero->number("outfit") == id;
            if (!wearsThisOutfit) {
                putOn(client, category, look);
                return showDialog(game, client, "putOn", {look["name"].text(client.language)});
            }
            client.hero->lists.erase("outfit");
            sendOutfit(client);
            game.showLook(client);
            return showDialog(game, client, "takenOff", {look["name"].text(client.language)});
        }
    }
    showDialog(game, client, "notYours");
}

void Shops::putOn(Client& client, int category, const Data& look) {
    auto& hero = *client.hero;
    const int id = int(look["id"]);
    if (category == ShipPart) {
        auto parts = hero.ship();
        // Replaces one slot and keeps the rest: parts 1, 2, 3 with id 9 in slot 1 become 1, 9, 3.
        // A slot beyond the list throws.
        parts.at(size_t(look["slot"])) = id;
        hero.lists["ship"] = parts;
        sendShip(client, hero);
        // Ships have their own message, so this returns without calling showLook.
        return game.forEachWatcher(hero, [&](Client& other) { sendShip(other, hero); });
    }
    if (category == Hair) hero.hair = id;
    if (category == Face) hero.head = id;
    if (category == Outfit) {
        hero.numbers["outfit"] = id;
        // Creating this list is what marks the outfit as worn, even if it has no parts.
        auto& parts = hero.lists["outfit"];
        parts.clear();
        for (const auto& part : look["parts"]) parts.push_back(int(part));
        sendOutfit(client);
    }
    game.showLook(client);
}

void Shops::sendOutfit(Client& client) {
    myWriter out;
    // Without the list, -1 is sent in place of an outfit's number, which is how useLook reports
    // that one was taken off.
    const bool wearsOutfit = client.hero->lists.count("outfit");
    out.writeShort(wearsOutfit ? int(client.hero->number("outfit")) : -1);
    out.writeShort(0);  // by how many per mille the outfit shortens the wait between two skills
    out.writeShort(0);  // by how many per mille it raises the mana that skills need
    client.send(UPDATE_INFO_MAIN_CHAR_INFO, out);
}

void Shops::sendShip(Client& to, const Hero& hero) {
    myWriter out;
    out.writeShort(hero.id);
    out.writeByte(heroCategory);
    // The number of parts goes first, then the parts in slot order, so a part's position tells its
    // slot.
    out.writeByte(int(hero.ship().size()));
    for (const int part : hero.ship()) out.writeShort(part);
    to.send(UPDATE_PART_BOAT, out);
}

}  // namespace server
