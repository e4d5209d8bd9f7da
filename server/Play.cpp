// The world: heroes on their maps.
#include <algorithm>

#include "server/Game.h"
#include "server/Opcodes.h"

namespace server {

// The class gives two numbers, the value at level 1 and the gain for each level after it: with 100
// and 20, a hero of level 5 has 100 + 20 * 4 = 180.
int Game::maxOf(const Hero& hero, const char* points) const {
    const auto& rule = world.find("classes", hero.clazz).at(points);
    return rule.at(0).get<int>() + rule.at(1).get<int>() * (hero.level - 1);
}

// One number for each slot, in the order of the slots. An empty slot still gets its -1, since
// sendLook reads this list by slot number.
json Game::partsOf(const Hero& hero) const {
    json parts = json::array();
    for (const int item : hero.worn) parts.push_back(item < 0 ? -1 : world.find("equipment", item).value("part", -1));
    return parts;
}

// The record of the hero empties what the client held, so everything else follows it.
void Game::enterWorld(Client& client) {
    sendHero(client);
    sendBag(client);
    sendLook(client, *client.hero, true);
    myWriter quests;
    quests.writeByte(0);  // the whole list: offered, taken, ready
    for (int i = 0; i < 3; i++) quests.writeByte(0);
    client.send(QUEST, quests);
    sendTable(client, 9);
    // goTo does nothing for a map it can't find, which would leave the client without one, so such
    // a hero begins on the map from the rules.
    if (!world.map(client.hero->map)) client.hero->map = world["rules"].at("heroes").at("map");
    goTo(client, client.hero->map, 0);
}

void Game::sendHero(Client& client) {
    const auto& hero = *client.hero;
    const auto& kind = world.find("classes", hero.clazz);
    const auto writePairs = [](myWriter& out, const json& pairs) {
        out.writeByte(int(pairs.size()));
        for (const auto& pair : pairs) {
            out.writeByte(pair.at(0));
            out.writeInt(pair.at(1));
        }
    };
    myWriter out;
    out.writeShort(hero.id);
    out.writeUTF(hero.name);
    out.writeInt(maxOf(hero, "hp"));
    out.writeInt(maxOf(hero, "mp"));
    out.writeInt(hero.hp);
    out.writeInt(hero.mp);
    out.writeShort(hero.level);
    out.writeShort(hero.progress);
    out.writeShort(0);  // mastery
    out.writeShort(0);  // ... and its progress
    out.writeInt(0);    // wanted rank
    out.writeByte(hero.clazz);
    out.writeInt(0);    // player-killing points
    out.writeShort(0);  // free attribute points
    out.writeByte(-1);  // no pirate mark
    out.writeByte(0);   // ghost server
    out.writeByte(0);   // passive skills
    out.writeByte(0);   // perfection

    const auto& attributes = world["rules"].at("heroAttributes");
    out.writeByte(int(attributes.size()));
    // The place in this list ties the rules to the class: entry i here goes with number i in the
    // class's own attributes. A class with fewer numbers makes at() throw.
    for (size_t i = 0; i < attributes.size(); i++) {
        out.writeUTF(server::say(attributes[i].at("name"), client.language));
        out.writeShort(kind.at("attributes").at(i));
        out.writeShort(0);
        writePairs(out, attributes[i].at("gives"));
    }

    out.writeShort(0);  // free skill points
    int skills = 0;
    for (const auto& skill : world["skills"]) skills += skill.at("class") == hero.clazz;
    out.writeByte(skills);
    for (int i = 0; i < skills; i++) out.writeByte(1);
    for (int i = 0; i < skills; i++) out.writeByte(0);

    // Every attribute once, with what the class and the worn things give.
    std::map<int, int> totals;
    // Sums by attribute: if the class gives 10 of attribute 1, and two worn things give 5 of
    // attribute 1 and 3 of attribute 2, the totals are 15 and 3.
    for (const auto& pair : kind.at("gives")) totals[pair.at(0)] += pair.at(1).get<int>();
    for (const int item : hero.worn)
        if (item >= 0)
            for (const auto& pair : world.find("equipment", item).at("gives"))
                totals[pair.at(0)] += pair.at(1).get<int>();
    json pairs = json::array();
    // With a number in front, {id, value} becomes an array of two, which is the form writePairs
    // reads.
    for (const auto& [id, value] : totals) pairs.push_back({id, value});
    writePairs(out, pairs);
    client.send(MAIN_CHAR_INFO, out);
}

void Game::sendBag(Client& client) {
    const auto& hero = *client.hero;
    myWriter size;
    size.writeByte(6);
    size.writeByte(0);
    size.writeShort(world["rules"].at("heroes").at("bagSize"));
    client.send(UPDATE_INVENTORY, size);
    // Each category is a message of its own, sent even when the bag holds nothing of it; the count
    // is then 0.
    for (const int category : {3, 4, 5, 7}) {
        std::vector<std::array<int, 3>> items;
        for (const auto& item : hero.bag)
            if (item[0] == category) items.push_back(item);
        myWriter out;
        out.writeByte(0);
        out.writeByte(category);
        out.writeByte(int(items.size()));
        for (const auto& [_, id, count] : items) {
            if (category == 3) {
                // Equipment is written as its whole entry from the table, without a count, so the
                // rest of the loop is skipped.
                world.writeEquipment(out, world.find("equipment", id), client.language);
                continue;
            }
            if (category == 7)
                out.writeByte(id);
            else
                out.writeShort(id);
            // Here the id is an index into the list of quest items; one outside of it makes at()
            // throw.
            if (category == 5)
                out.writeUTF(server::say(world["rules"].at("questItems").at(size_t(id)), client.language));
            out.writeShort(count);
        }
        client.send(UPDATE_INVENTORY, out);
    }
    myWriter money;
    money.writeByte(3);
    money.writeByte(0);
    money.writeLong(hero.peso);
    money.writeInt(hero.ruby);
    for (int i = 0; i < 2; i++) money.writeShort(0);  // tickets and their limit
    for (int i = 0; i < 4; i++) money.writeByte(0);   // arena tickets, boss keys
    for (int i = 0; i < 3; i++) money.writeInt(0);    // other currencies
    client.send(UPDATE_INVENTORY, money);
}

// The hero's own client also learns what the worn things are.
void Game::sendLook(Client& to, const Hero& hero, bool own) {
    const auto parts = partsOf(hero);
    myWriter out;
    out.writeShort(hero.id);
    out.writeByte(0);
    out.writeShort(hero.head);
    out.writeShort(hero.hair);
    out.writeByte(int(hero.worn.size()));
    for (size_t slot = 0; slot < hero.worn.size(); slot++) {
        // The flag tells the reader whether a whole record follows. The part number comes in
        // either case; for other players' clients it is the only word of what is worn.
        const bool item = own && hero.worn[slot] >= 0;
        out.writeBoolean(item);
        if (item) world.writeEquipment(out, world.find("equipment", hero.worn[slot]), to.language);
        out.writeShort(parts[slot]);
    }
    to.send(CHAR_WEARING, out);
}

// Skips the client itself and heroes whose map is still loading. It goes by the client's map and
// area at this moment, so to reach the old neighbours it has to be called before those change.
// tell must not remove clients, as the loop is walking their list.
void Game::others(const Client& client, const std::function<void(Client&)>& tell) {
    for (auto* other : clients)
        if (other != &client && other->playing && other->hero->arrived && other->hero->map == client.hero->map &&
            other->hero->area == client.hero->area)
            tell(*other);
}

// Kind 1 vanishes, 2 walks out at the map's side.
void Game::leaveMap(Client& client, int kind) {
    // A hero who hasn't arrived was not yet shown to the others, or has already left them, so a
    // second call sends nothing.
    if (!client.hero->arrived) return;
    client.hero->arrived = false;
    myWriter out;
    out.writeShort(client.hero->id);
    out.writeByte(kind);
    others(client, [&](Client& other) { other.send(REMOVE_CHAR, out); });
}

// From map 0 one comes back to where one was.
void Game::goTo(Client& client, int to, int from, bool withData) {
    const auto* map = world.map(to);
    if (!map) return;
    auto& hero = *client.hero;
    // Must come before hero.map changes, or the farewell would go to those on the new map.
    leaveMap(client, from ? 2 : 1);
    hero.map = to;
    if (from) std::tie(hero.x, hero.y) = world.arrival(*map, from);

    const auto& about = map->about;
    const int kind = about.value("kind", 0);
    // insert says whether the map is new to this client: on the first visit known is false and the
    // whole map goes out, on the second it is true and the short message will do. With withData
    // the set isn't even asked and the map goes out whole.
    const bool known = !withData && !client.knownMaps.insert(to).second;
    const auto& sky = about.at("sky");  // background, weather, how much of it
    myWriter out;
    out.writeShort(to);
    out.writeByte(hero.area);
    out.writeByte(0);  // not as a spectator
    out.writeShort(hero.x);
    out.writeShort(hero.y);
    writePoints(out, hero);
    out.writeByte(1);
    out.writeByte(kind);
    if (!known) {
        for (const auto* data : {&map->tiles, &map->things}) {
            out.writeInt(int32_t(data->size()));
            out.write(*data);
        }
        out.writeByte(int(map->exits.size()));
        for (const auto& exit : map->exits) {
            out.writeUTF(server::say(world.map(exit.to)->about.at("name"), client.language));
            out.writeShort(exit.x);
            out.writeShort(exit.y);
        }
        out.writeByte(sky.at(0));
        out.writeShort(map->ground);
    }
    out.writeByte(sky.at(1));
    out.writeByte(sky.at(2));
    out.writeByte(from ? 2 : 1);  // walks in from the side, or appears
    if (kind == 3) {
        out.writeByte(int(about.at("spots").size()));
        for (const auto& spot : about.at("spots"))
            for (const int v : spot) out.writeByte(v);
        out.writeUTF("");
    }
    if (!known) out.writeUTF(server::say(about.at("name"), client.language));
    // The opcode tells the client which of the two shapes it gets, so it must follow the same flag
    // as the parts left out above.
    client.send(known ? CHANGE_MAP_NON_DATA : CHANGE_MAP, out);
}

// Each maximum stands next to its current value here, while sendHero writes both maxima first, so
// the two can't share this.
void Game::writePoints(myWriter& out, const Hero& hero) const {
    out.writeInt(maxOf(hero, "hp"));
    out.writeInt(hero.hp);
    out.writeInt(maxOf(hero, "mp"));
    out.writeInt(hero.mp);
}

// The client no longer has that map.
void Game::nextMap(Client& client, const Request& request) {
    // Only the current map is sent again. goTo also makes the hero leave it, so the client has to
    // report its arrival anew.
    if (request.number("map") == client.hero->map) goTo(client, client.hero->map, 0, true);
}

namespace {

myWriter position(const Hero& hero) {
    myWriter out;
    out.writeByte(0);
    out.writeShort(hero.id);
    out.writeShort(hero.x);
    out.writeShort(hero.y);
    return out;
}

}  // namespace

// The map is loaded: now come those who live on it, and those who are there see somebody new.
void Game::arrived(Client& client, const Request& request) {
    auto& hero = *client.hero;
    // A report about a map already left, or a second one for this map, must not bring the people
    // and monsters again.
    if (request.number("map") != hero.map || hero.arrived) return;
    hero.arrived = true;
    const auto& about = world.map(hero.map)->about;

    const auto people = about.value("people", json::array());
    myWriter out;
    out.writeByte(int(people.size()));
    for (const auto& person : people) {
        out.writeShort(person.at("id"));
        out.writeUTF(server::say(person.at("name"), client.language));
        out.writeUTF(server::say(person.at("talk"), client.language));
        out.writeUTF(server::say(person.at("greets"), client.language));
        // From tiles to the middle of the tile: if tileSize were 16, tile 3 would give 3 * 16 + 8
        // = 56.
        out.writeShort(person.at("x").get<int>() * tileSize + tileSize / 2);
        out.writeShort(person.at("y").get<int>() * tileSize + tileSize / 2);
        out.writeByte(person.value("kind", 1));
        out.writeByte(person.value("icon", -1));
        out.writeByte(tileSize);  // the ground it takes
        out.writeByte(tileSize);
        const bool dressed = person.contains("head");
        out.writeByte(dressed);
        if (dressed) {
            out.writeShort(person.at("head"));
            out.writeShort(person.at("hair"));
            writeParts(out, person.at("parts"));
        } else {
            out.writeByte(person.at("picture"));
            out.writeByte(person.value("frames", 1));
        }
    }
    client.send(LIST_NPC, out);

    const auto monsters = about.value("monsters", json::array());
    for (size_t i = 0; i < monsters.size(); i++) sendMonster(client, int(i));
    // Both ways: the newcomer gets the position of each hero here, and each of them gets the
    // newcomer's. Names and looks are not in it; aboutHero sends those when a client asks.
    others(client, [&](Client& other) {
        client.send(OBJ_MOVE, position(*other.hero));
        other.send(OBJ_MOVE, position(hero));
    });
}

// A monster's id is its place in the map's list, so arrived and aboutMonster name the same one by
// the same number. Reordering the list changes the ids.
void Game::sendMonster(Client& client, int index) {
    const auto& about = world.map(client.hero->map)->about;
    const auto monsters = about.value("monsters", json::array());
    // The index may come straight from a client's request. A map without monsters has an empty
    // list, so there any index ends here.
    if (index < 0 || index >= int(monsters.size())) return;
    const auto& monster = monsters[size_t(index)];
    const auto& kind = world.find("monsters", monster.at("kind"));
    myWriter out;
    out.writeShort(index);
    out.writeShort(monster.at("kind"));
    out.writeShort(monster.at("x").get<int>() * tileSize + tileSize / 2);
    out.writeShort(monster.at("y").get<int>() * tileSize + tileSize / 2);
    out.writeShort(kind.at("level"));
    out.writeInt(kind.at("hp"));
    out.writeInt(kind.at("hp"));
    out.writeShort(kind.value("attack", 0));
    out.writeShort(kind.value("returns", 10));
    out.writeByte(kind.value("boss", 0));
    client.send(MONSTER_INFO, out);
}

void Game::aboutMonster(Client& client, const Request& request) { sendMonster(client, int(request.number("id"))); }

void Game::move(Client& client, const Request& request) {
    auto& hero = *client.hero;
    if (!hero.arrived) return;  // the last steps on the map before
    const auto* map = world.map(hero.map);
    // Keeps the hero on the map: with a width of 480, 500 becomes 479 and -5 becomes 0.
    hero.x = std::clamp(int(request.number("x")), 0, map->width - 1);
    hero.y = std::clamp(int(request.number("y")), 0, map->height - 1);
    // Sent before the exits are tried, so the others see the last step and only then the hero
    // leaving.
    others(client, [&](Client& other) { other.send(OBJ_MOVE, position(hero)); });
    // Near means at most one tile away on both axes: if tileSize were 16, a distance of 16 would
    // count and 17 would not. The first such exit wins, and the loop must end there, because after
    // goTo the hero may be on another map.
    for (const auto& exit : map->exits)
        if (std::abs(exit.x - hero.x) <= tileSize && std::abs(exit.y - hero.y) <= tileSize)
            return goTo(client, exit.to, hero.map);
}

// Searches only those on the same map and in the same area; for an id that isn't among them
// nothing is sent.
void Game::aboutHero(Client& client, const Request& request) {
    others(client, [&](Client& other) {
        const auto& hero = *other.hero;
        if (hero.id != request.number("id")) return;
        myWriter out;
        out.writeShort(hero.id);
        out.writeByte(0);   // a player
        out.writeByte(0);   // ... of the ordinary kind
        out.writeByte(-1);  // no pirate mark
        out.writeByte(-1);  // no fight
        out.writeByte(0);   // was here before
        out.writeByte(0);   // no side
        out.writeUTF(hero.name);
        out.writeShort(hero.level);
        out.writeInt(maxOf(hero, "hp"));
        out.writeInt(hero.hp);
        out.writeShort(0);  // mastery
        out.writeInt(0);    // wanted rank
        out.writeByte(0);   // perfection
        out.writeByte(hero.clazz);
        out.writeByte(0);  // looks to the left
        out.writeByte(0);  // heart
        client.send(CHAR_INFO, out);
        sendLook(client, hero, false);
    });
}

void Game::whoIsHere(Client& client, const Request& request) {
    for (const int id : request.numbers("id")) {
        // others() leaves out the client itself, so without this its own hero would be sent away.
        bool here = id == client.hero->id;
        others(client, [&](Client& other) { here |= other.hero->id == id; });
        if (here) continue;
        myWriter out;
        out.writeShort(id);
        out.writeByte(1);
        client.send(REMOVE_CHAR, out);
    }
}

void Game::howMany(Client& client, const Request&) {
    int count = 1;
    others(client, [&](Client&) { count++; });
    myWriter out;
    // One signed byte holds no more than 127, so 200 heroes are told as 127.
    out.writeByte(std::min(count, 127));
    out.writeByte(world["rules"].at("heroesPerArea"));
    client.send(NUM_PLAYER_MAP, out);
}

// A map exists several times; whoever wants room goes to another of its areas.
void Game::area(Client& client, const Request& request) {
    auto& hero = *client.hero;
    const int area = int(request.number("area"));
    if (request.number("type") != 0 || area < 0 || area >= world["rules"].at("areas")) return;
    // Comes before the area changes, so that the old neighbours hear of it. The hero then counts
    // as not arrived until the client reports the map again, and arrived sends the people and
    // monsters.
    leaveMap(client, 1);
    hero.area = area;
    const auto* map = world.map(hero.map);
    myWriter out;
    out.writeByte(area);
    out.writeByte(0);
    out.writeShort(hero.x);
    out.writeShort(hero.y);
    writePoints(out, hero);
    out.writeByte(map->about.at("sky").at(0));
    out.writeShort(map->ground);
    client.send(CHANGE_AREA, out);
}

void Game::chat(Client& client, const Request& request) {
    myWriter out;
    out.writeShort(client.hero->id);
    out.writeByte(0);
    out.writeUTF(request.text("text"));
    others(client, [&](Client& other) { other.send(CHAT_POPUP, out); });
}

void Game::talk(Client& client, const Request& request) {
    for (const auto& person : world.map(client.hero->map)->about.value("people", json::array())) {
        if (person.at("id") != request.number("npc")) continue;
        const auto does = person.value("does", "");
        myWriter out;
        if (does == "areas") {
            const int areas = world["rules"].at("areas");
            out.writeByte(areas);
            for (int i = 0; i < areas; i++) out.writeByte(0);
            return client.send(STATUS_AREA, out);
        }
        // An account that has a password goes on to the ordinary pages below.
        if (does == "account" && client.account->password.empty()) {
            out.writeShort(accountForm);
            out.writeUTF(text(client, "accountForm"));
            out.writeByte(2);
            out.writeUTF(text(client, "accountName"));
            out.writeUTF(text(client, "password"));
            return client.send(INPUT_PASSWORD, out);
        }
        // Pages are parted by a backspace.
        std::string pages;
        // The separator goes before a page once there is text ahead of it: pages A and B become A,
        // backspace, B.
        for (const auto& page : person.at("says"))
            pages += (pages.empty() ? "" : "\b") + server::say(page, client.language);
        out.writeShort(person.at("id"));
        out.writeUTF(pages);
        return client.send(HELP_SERVER, out);
    }
}

}  // namespace server
