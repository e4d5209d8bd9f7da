// Heroes on their maps: what clients are told of them, and how they move.
#include <algorithm>

#include "server/core/Game.h"
#include "server/fights/Fights.h"
#include "server/goods/Attributes.h"
#include "server/heroes/Training.h"
#include "server/net/Opcodes.h"
#include "server/society/Clans.h"
#include "server/society/Parties.h"

namespace server {

int Game::maxOf(const Hero& hero, const char* points) const {
    const auto& rule = (*world.find("classes", hero.clazz))[points];  // [maximum at level 1, growth per level]
    constexpr int moreHp = 1, moreMp = 13;                            // numbers of attributes
    return int(rule[0] + rule[1] * (hero.level - 1)) +
           attributeTotals(hero)[points == std::string("hp") ? moreHp : moreMp];
}

std::map<int, int> Game::attributeTotals(const Hero& hero) const {
    std::map<int, int> totals;
    // Each pair is the number of an attribute, and what is added to it.
    const auto add = [&](const Data& pairs) {
        for (const auto& pair : pairs) totals[int(pair[0])] += int(pair[1]);
    };
    add((*world.find("classes", hero.clazz))["gives"]);
    addWornAttributes(totals, world, hero);
    Training::addAttributes(totals, world, hero);
    // A clan gives points for strength and the other hero attributes. Each point adds to attributes such as attack.
    const auto& heroAttributes = world["rules"]["heroAttributes"];
    for (int i = 0; i < heroAttributes.size(); i++)
        for (const auto& pair : heroAttributes[i]["gives"])
            totals[int(pair[0])] += int(pair[1]) * Clans::bonusOf(hero, i);
    for (const auto& [attribute, value] : hero.partyGives) totals[attribute] += value;
    return totals;
}

void Game::writeParts(myWriter& out, const Hero& hero) const {
    Data parts;
    for (size_t slot = 0; slot < hero.worn.size(); slot++) parts.add(bodyPartOf(hero, slot));
    write(out, "B .{P .}", parts, 0);  // the count, then each part; Data.h explains such layouts, at write()
}

void Game::writeHpAndMp(myWriter& out, const Hero& hero) const {
    out.writeInt(maxOf(hero, "hp"));
    out.writeInt(hero.hp);
    out.writeInt(maxOf(hero, "mp"));
    out.writeInt(hero.mp);
}

// Brings the hero into the world. His record is sent before everything else, as it makes the client forget all that it
// knew of its last hero.
void Game::enterWorld(Client& client) {
    auto& hero = *client.hero;
    sendHero(client);
    sendBag(client);
    sendLook(client, hero, true);
    sendTable(client, 9);  // the things on maps
    const auto* map = world.map(hero.map);
    if (!map) hero.map = int(world["rules"]["heroes"]["map"]);
    // A hero who has left the world on a crossing or a training map comes back on another map.
    if (map && map->returnMap()) {
        hero.map = decideLandingMap(hero);
        std::tie(hero.x, hero.y) = world.arrival(*world.map(hero.map), map->id);
    }
    for (auto& feature : features) feature->enteredWorld(client);
    // The hero may stand where no way leads on: a skill may have taken him to an islet, or the map has been changed
    // since he was there.
    const auto& here = *world.map(hero.map);
    const auto start = world.arrival(here, 0);
    const auto tile = Map::tileOf(hero.x, hero.y), freeTile = here.nearest(tile);
    if (here.road(freeTile, here.nearest(std::apply(Map::tileOf, start))).empty())
        std::tie(hero.x, hero.y) = start;
    else if (freeTile != tile)
        std::tie(hero.x, hero.y) =
            std::pair(freeTile.first * tileSize + halfTile, freeTile.second * tileSize + halfTile);
    goTo(client, hero.map, fromNoMap);
}

void Game::sendHero(Client& client) {
    const auto& hero = *client.hero;
    const auto& kind = *world.find("classes", hero.clazz);
    myWriter out;
    out.writeShort(hero.id);
    out.writeUTF(hero.name);
    out.writeInt(maxOf(hero, "hp"));
    out.writeInt(maxOf(hero, "mp"));
    out.writeInt(hero.hp);
    out.writeInt(hero.mp);
    out.writeShort(hero.level);
    out.writeShort(hero.progress);
    out.writeShort(Training::masteryOf(world, hero));
    out.writeShort(hero.progress);  // clients show this beside his mastery when he has the highest level
    out.writeInt(-1);               // not among the most wanted
    out.writeByte(hero.clazz);
    out.writeInt(int32_t(hero.number("fights.guilt")));
    out.writeShort(Training::freePoints(world, hero));
    out.writeByte(-1);  // his pirate rank. -1: none, 0: gold, 1: white, 2: black
    out.writeByte(0);   // Player::indexGhostServer, which clients read but never use
    out.writeByte(3);   // room for passive skills
    out.writeByte(0);   // no stars over his name

    const auto& heroAttributes = world["rules"]["heroAttributes"];  // strength, defence and so on
    out.writeByte(heroAttributes.size());
    for (int i = 0; i < heroAttributes.size(); i++) {
        out.writeUTF(heroAttributes[i]["name"].text(client.language));
        out.writeShort(int(kind["attributes"][i]) + Training::spentOn(hero, i));
        out.writeShort(Clans::bonusOf(hero, i));
        // What the spent points add to attributes such as attack.
        out.writeByte(heroAttributes[i]["gives"].size());
        for (const auto& pair : heroAttributes[i]["gives"]) {
            out.writeByte(int(pair[0]));
            out.writeInt(int(pair[1]) * Training::spentOn(hero, i));
        }
    }

    out.writeShort(0);  // free skill points
    int skills = 0;
    for (const auto& skill : world["skills"]) skills += skill["class"] == hero.clazz;
    out.writeByte(skills);
    for (int i = 0; i < skills; i++) out.writeByte(1);  // the skill's level
    for (int i = 0; i < skills; i++) out.writeByte(0);  // levels that are added to it

    auto totals = attributeTotals(hero);
    // Clients add by themselves what the party gives.
    for (const auto& [attribute, value] : hero.partyGives) totals[attribute] -= value;
    out.writeByte(int(totals.size()));
    for (const auto& [attribute, value] : totals) {
        out.writeByte(attribute);
        out.writeInt(value);
    }
    client.send(MAIN_CHAR_INFO, out);
    // Others see his hit points too, over his head and in the list of their party.
    if (hero.arrived) feature<Fights>().sendHpAndMp(client);
}

// Sends what a hero looks like. His own client (`own`) also gets the records of the things that he wears.
void Game::sendLook(Client& to, const Hero& hero, bool own) {
    myWriter out;
    out.writeShort(hero.id);
    out.writeByte(heroCategory);
    out.writeShort(hero.head);
    out.writeShort(hero.hair);
    out.writeByte(int(hero.worn.size()));
    for (size_t slot = 0; slot < hero.worn.size(); slot++) {
        const auto& worn = hero.worn[slot];
        out.writeBoolean(own && worn);
        if (own && worn) writeItem(out, worn, to.language);
        out.writeShort(bodyPartOf(hero, slot));
    }
    to.send(CHAR_WEARING, out);
}

std::vector<const Hero*> Game::around(const Hero& hero) const {
    std::vector<const Hero*> found;
    const auto* map = world.map(hero.map);
    if (map && map->isCrossing()) {
        found = feature<Parties>().aboard(hero);
        std::erase(found, &hero);
        return found;
    }
    for (const auto* client : clients)
        if (client->playing && client->hero.get() != &hero && client->hero->arrived && isSamePlace(hero, *client->hero))
            found.push_back(client->hero.get());
    for (const auto& neighbour : neighbours)
        if (&neighbour.hero != &hero && neighbour.hero.arrived && isSamePlace(hero, neighbour.hero))
            found.push_back(&neighbour.hero);
    return found;
}

void Game::forEachWatcher(const Hero& hero, const std::function<void(Client&)>& tell) {
    for (auto* client : clientsAt(placeOf(hero)))
        if (client->hero.get() != &hero) tell(*client);
}

// On a crossing this returns nobody: there Parties tells clients who is on their ship.
std::vector<Client*> Game::clientsAt(const Place& place) const {
    std::vector<Client*> found;
    if (const auto* map = world.map(place.first); map && map->isCrossing()) return found;
    for (auto* client : clients)
        if (client->playing && client->hero->arrived && placeOf(*client->hero) == place) found.push_back(client);
    return found;
}

void Game::sendToPlace(const Place& place, int opcode, const myWriter& message) const {
    for (auto* client : clientsAt(place)) client->send(opcode, message);
}

static myWriter position(const Hero& hero) {
    myWriter out;
    out.writeByte(heroCategory);
    out.writeShort(hero.id);
    out.writeShort(hero.x);
    out.writeShort(hero.y);
    return out;
}

void Game::appear(Hero& hero, Passage how) {
    hero.arrived = true;
    hero.howEntered = how;
    hero.enteredAt = evenSeconds();
    showStep(hero);
}

void Game::showStep(const Hero& hero) {
    forEachWatcher(hero, [&](Client& other) { other.send(OBJ_MOVE, position(hero)); });
}

void Game::vanish(Hero& hero, Passage how) {
    if (!hero.arrived) return;
    feature<Fights>().countKills(hero);
    hero.arrived = false;
    myWriter out;
    out.writeShort(hero.id);
    out.writeByte(how);
    forEachWatcher(hero, [&](Client& other) { other.send(REMOVE_CHAR, out); });
}

void Game::say(const Hero& hero, const Data& text) {
    forEachWatcher(hero, [&](Client& other) {
        myWriter out;
        out.writeShort(hero.id);
        out.writeByte(heroCategory);
        out.writeUTF(text.text(other.language));
        other.send(CHAT_POPUP, out);
    });
}

void Game::goTo(Client& client, int to, int from, bool withData) {
    const auto* map = world.map(to);
    if (!map) return;
    auto& hero = *client.hero;
    const auto* previous = world.map(hero.map);
    if (previous && previous->isCrossing()) previous = world.map(previous->returnMap());
    vanish(hero, !from ? ByTeleport : previous && previous->hasQuayFor(to) ? ByShip : OnFoot);
    client.cancellations++;  // cancels what Game::after and Fights have delayed
    client.mapOffered = 0;
    client.entries.clear();  // the player can't choose from the last menu any more, as its person stays behind
    hero.map = to;
    hero.howEntered = !from ? ByTeleport : map->hasQuayFor(from) ? ByShip : OnFoot;
    if (from && !map->isCrossing()) std::tie(hero.x, hero.y) = world.arrival(*map, from);

    const auto& about = *map->about;
    const auto& sky = about["sky"];  // the background, the weather, and the strength of the weather
    const bool hasTiles = !map->isCrossing();
    const bool clientHasData = hasTiles && !withData && !client.knownMaps.insert(to).second;
    myWriter out;
    out.writeShort(to);
    out.writeByte(hero.area);
    out.writeByte(0);  // not as a spectator
    out.writeShort(hero.x);
    out.writeShort(hero.y);
    writeHpAndMp(out, hero);
    out.writeBoolean(hasTiles);
    out.writeByte(map->kind());
    if (!clientHasData) {
        if (hasTiles) {
            for (const auto* data : {&map->tiles, &map->things}) {
                out.writeInt(int32_t(data->size()));
                out.write(*data);
            }
            out.writeByte(int(map->exits.size()));
            for (const auto& exit : map->exits) {
                const auto* next = world.map(exit.to);
                out.writeUTF(next ? next->name(client.language) : "");
                out.writeShort(exit.x);
                out.writeShort(exit.y);
            }
        }
        out.writeByte(int(sky[0]));
        constexpr int backgroundOfSkyCrossing = 35;
        // In clients, the crossing into the sky is 700 pixels high. Other crossings are as high as the previous map.
        const int crossingHeight = sky[0] == backgroundOfSkyCrossing ? 700 : previous ? previous->height : 0;
        out.writeShort(hasTiles ? map->heightBelowHorizon : crossingHeight - int(about["horizon"]));
    }
    out.writeByte(int(sky[1]));
    out.writeByte(int(sky[2]));
    // Clients show a hero's landing from a ship by themselves.
    out.writeByte(hero.howEntered == ByShip ? AlreadyThere : hero.howEntered);
    if (map->kind() == Map::Training) {  // the tiles between which heroes walk
        write(out, "B spots{BB}", about, client.language);
        out.writeUTF("");  // no text above the bar of experience
    }
    if (!clientHasData) out.writeUTF(map->name(client.language));
    client.send(clientHasData ? CHANGE_MAP_NON_DATA : CHANGE_MAP, out);
}

// Sends the map again to a client that no longer has its data.
void Game::resendMap(Client& client, const Request& request) {
    constexpr bool withData = true;
    if (request.number("map") == client.hero->map) goTo(client, client.hero->map, fromNoMap, withData);
}

// Called when the client has loaded its hero's map. Tells the client who is there, and the others that the hero has
// come. Clients also send this request after they went to another area or asked for the map again.
void Game::mapLoaded(Client& client, const Request& request) {
    auto& hero = *client.hero;
    if (request.number("map") != hero.map) return;
    const auto& map = *world.map(hero.map);
    if (map.isCrossing()) {
        if (!hero.arrived) beginCrossing(client);
        return;
    }
    sendPeople(client, map);
    sendShips(client, map);
    for (size_t i = 0; i < map.monsters.size(); i++) sendMonster(client, int(i));
    for (const auto* other : around(hero)) client.send(OBJ_MOVE, position(*other));
    if (!hero.arrived) appear(hero, hero.howEntered);
    for (auto& feature : features) feature->arrivedOnMap(client);
}

void Game::sendPeople(Client& client, const Map& map) {
    myWriter out;
    out.writeByte(int(map.people.size()));
    for (const auto& person : map.people) {
        const bool hasBodyParts = person.about->has("head");  // otherwise he is a single picture
        write(out, "S id, U name, U talk, U greets", *person.about, client.language);
        out.writeShort(person.x);
        out.writeShort(person.y);
        write(out, "B kind=1, B icon=-1, B width=24, B height=24", *person.about, client.language);
        out.writeBoolean(hasBodyParts);
        write(out, hasBodyParts ? "S head, S hair, B parts{P .}" : "B picture, B frames=1", *person.about,
              client.language);
    }
    client.send(LIST_NPC, out);
}

// Tells the client of up to five ships at the map's first quay: that of its own hero and, to the left of it, those of
// others in the same area.
void Game::sendShips(Client& client, const Map& map) {
    for (const auto& exit : map.exits) {
        if (!exit.hasShip()) continue;
        auto heroes = around(*client.hero);
        heroes.insert(heroes.begin(), client.hero.get());
        const int count = std::min(int(heroes.size()), 5);
        constexpr int berth = 100;  // pixels from ship to ship, a little more than the length of a hull
        myWriter out;
        out.writeByte(count);
        for (int i = 0; i < count; i++) {
            out.writeShort(heroes[size_t(i)]->id);
            // The first ship lies either below the exit or one berth to its left.
            out.writeShort(exit.x - berth * (exit.isShipBelow() ? i : i + 1));
            out.writeShort(exit.yShip());
            const auto parts = heroes[size_t(i)]->ship();
            out.writeByte(int(parts.size()));
            for (const int part : parts) out.writeShort(part);
        }
        return client.send(BOAT_IN_MAP, out);
    }
}

void Game::sendMonster(Client& client, int index) {
    const auto* map = world.map(client.hero->map);
    if (index < 0 || index >= int(map->monsters.size())) return;
    const auto& monster = map->monsters[size_t(index)];
    const auto& kind = *world.find("monsters", int((*monster.about)["kind"]));
    const int hp = feature<Fights>().hitPointsOfMonster(*client.hero, index);
    if (hp < 1) return;
    myWriter out;
    out.writeShort(index);
    out.writeShort(int(kind["id"]));
    out.writeShort(monster.x);
    out.writeShort(monster.y);
    out.writeShort(int(kind["level"]));
    out.writeInt(hp);
    write(out, "I hp, S attack=0, S returns=10, B boss=0", kind, 0);
    client.send(MONSTER_INFO, out);
}

void Game::sendRequestedMonster(Client& client, const Request& request) {
    sendMonster(client, int(request.number("id")));
}

void Game::move(Client& client, const Request& request) {
    auto& hero = *client.hero;
    const auto* map = world.map(hero.map);
    if (map->isCrossing()) return;
    hero.x = std::clamp(int(request.number("x")), 0, map->width - 1);
    hero.y = std::clamp(int(request.number("y")), 0, map->height - 1);
    showStep(hero);
    // Clients forget heroes who are out of sight for long, and this step may have brought some back into sight.
    for (const auto* other : around(hero)) client.send(OBJ_MOVE, position(*other));
    if (hero.hp < 1) return;
    int mapOffered = 0;
    constexpr int nearExit = tileSize * 3 / 2;  // in pixels: a hero this near to an exit's middle has reached it
    for (const auto& exit : map->exits) {
        if (std::abs(exit.x - hero.x) > nearExit || std::abs(exit.y - hero.y) > nearExit) continue;
        const bool asksFirst = exit.about->number("asks", 0);
        if (!asksFirst) return goTo(client, exit.to, hero.map);
        mapOffered = exit.to;
        // The client answers only while the hero stands still, so this question is sent again after each of his steps.
        client.send(OK_CHANGE_MAP_LINK);
    }
    client.mapOffered = mapOffered;
}

void Game::acceptExit(Client& client, const Request&) {
    if (client.mapOffered) goTo(client, client.mapOffered, client.hero->map);
}

void Game::introduceHero(Client& client, const Request& request) {
    for (const auto* hero : around(*client.hero)) {
        if (hero->id != request.number("id")) continue;
        const bool hasJustCome = hero->enteredAt + 2 >= evenSeconds();
        return introduce(client, *hero, hasJustCome ? hero->howEntered : AlreadyThere);
    }
}

void Game::introduce(Client& client, const Hero& hero, Passage how) {
    myWriter out;
    out.writeShort(hero.id);
    out.writeByte(heroCategory);
    out.writeByte(0);   // the kind of player: an ordinary one
    out.writeByte(-1);  // his pirate rank. -1: none, 0: gold, 1: white, 2: black
    out.writeByte(feature<Fights>().flagOf(hero));
    out.writeByte(how);
    out.writeByte(0);  // he fights for no team
    out.writeUTF(hero.name);
    out.writeShort(hero.level);
    out.writeInt(maxOf(hero, "hp"));
    out.writeInt(hero.hp);
    out.writeShort(Training::masteryOf(world, hero));
    out.writeInt(-1);  // not among the most wanted
    out.writeByte(0);  // no stars over his name
    out.writeByte(hero.clazz);
    out.writeByte(0);  // looks to the left
    out.writeByte(0);  // the level of his heart, a piece of equipment: other players are never told it
    client.send(CHAR_INFO, out);
    sendLook(client, hero, false);
    for (auto& feature : features) feature->heroIntroduced(client, hero);
}

// Sends what everybody may know of a hero, and what he wears.
void Game::showHero(Client& client, const Request& request) {
    auto& clans = feature<Clans>();
    const auto* hero = clans.heroOf(request.text("name"));
    if (!hero) return showDialog(client, text(client, "noHero"));
    myWriter out;
    out.writeUTF(hero->name);
    out.writeInt(maxOf(*hero, "hp"));
    out.writeInt(maxOf(*hero, "mp"));
    out.writeInt(hero->hp);
    out.writeInt(hero->mp);
    out.writeShort(hero->level);
    out.writeShort(hero->progress);
    out.writeShort(hero->head);
    out.writeShort(hero->hair);
    const auto* clan = clans.clanOf(*hero);
    out.writeShort(clan ? clan->id : -1);
    if (clan) {
        out.writeShort(clan->icon);
        out.writeUTF(clan->name);
    }
    out.writeByte(int(hero->worn.size()));
    for (const auto& worn : hero->worn) {
        out.writeBoolean(bool(worn));
        if (!worn) continue;
        writeItem(out, worn, client.language);
        out.writeShort(bodyPartOf(worn));
    }
    out.writeByte(0);    // whether the weapon of his outfit is hidden
    out.writeShort(-1);  // that weapon: none
    out.writeByte(-1);   // he wears no full set
    client.send(SHOW_PLAYER_INFO, out);
}

// Tells the client which of the heroes that it has named are no longer near its own hero.
void Game::reportWhoIsGone(Client& client, const Request& request) {
    const auto here = around(*client.hero);
    for (const int id : request.numbers("id")) {
        if (id == client.hero->id || std::any_of(here.begin(), here.end(), [&](auto* h) { return h->id == id; }))
            continue;
        myWriter out;
        out.writeShort(id);
        out.writeByte(ByTeleport);
        client.send(REMOVE_CHAR, out);
    }
}

void Game::sendPlayerCount(Client& client, const Request&) {
    myWriter out;
    out.writeByte(std::min(int(around(*client.hero).size()) + 1, 127));
    out.writeByte(int(world["rules"]["heroesPerArea"]));
    client.send(NUM_PLAYER_MAP, out);
}

// Takes a hero to another area of his map.
void Game::changeArea(Client& client, const Request& request) {
    auto& hero = *client.hero;
    const int area = int(request.number("area"));
    if (!may(client, FreeToAct) || request.number("type") != 0 || area < 0 || area >= world["rules"]["areas"])
        return showDialog(client, text(client, "notNow"));
    vanish(hero, ByTeleport);
    hero.area = area;
    hero.howEntered = ByTeleport;
    const auto* map = world.map(hero.map);
    myWriter out;
    out.writeByte(area);
    out.writeByte(0);  // not as a spectator
    out.writeShort(hero.x);
    out.writeShort(hero.y);
    writeHpAndMp(out, hero);
    out.writeByte(int((*map->about)["sky"][0]));
    out.writeShort(map->heightBelowHorizon);
    client.send(CHANGE_AREA, out);
}

void Game::chat(Client& client, const Request& request) {
    const auto line = request.text("text");
    if (!checkChatSpeed(client)) return;  // only a program sends lines this fast
    if (!isShort(line)) return showDialog(client, text(client, "badText"));
    say(*client.hero, Data(line));
}

}  // namespace server
