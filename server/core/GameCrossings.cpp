// Crossings: voyages on which the client shows a row of arrows. If the player presses them in their order, he gets the
// next row, and after a few rows the ship is through. A wrong key or too long a wait turns it back.
#include <algorithm>
#include <utility>

#include "server/core/Game.h"
#include "server/goods/Trades.h"
#include "server/net/Opcodes.h"
#include "server/society/Parties.h"

namespace server {

namespace {

// Milliseconds that the network may take to bring a row of keys to the client and the last press back. The client's
// time begins only when the row has arrived.
constexpr int timeOnTheWay = 2'000;

// What a STRAIT message or request is about, as numbered on a strait. On other crossings each number is 3 higher.
enum News { Keys, Failed, Done };

// How the hero's crossing has ended. 1: the ship is through, -1: it has failed, 0: not yet. This is kept until he
// lands, even if that is after a new login.
int64_t& outcomeOf(Hero& hero) { return hero.numbers["crossing.outcome"]; }

}  // namespace

void Game::after(Client& client, int milliseconds, void (Game::*next)(Client&)) {
    client.cancellations++;  // cancels what Game::after and Fights have delayed
    client.later(milliseconds / worldSpeed, [this, &client, next, before = client.cancellations] {
        if (client.cancellations == before && client.playing) (this->*next)(client);
    });
}

// Begins a crossing. Through a strait everybody sails alone. Elsewhere the leader of a party takes along the living
// members who are on his map and in his area.
void Game::setSail(Client& client, int crossing) {
    const auto party = feature<Parties>().partyOf(*client.hero);
    std::vector sailing{&client};
    if (!party.empty() && party.front() == client.hero.get() && world.map(crossing)->kind() != Map::Strait)
        forEachWatcher(*client.hero, [&](Client& other) {
            if (other.hero->hp > 0 && std::ranges::count(party, other.hero.get())) sailing.push_back(&other);
        });
    for (auto* one : sailing) {
        one->keys.clear();
        one->rowsDone = 0;
        outcomeOf(*one->hero) = 0;
        goTo(*one, crossing, one->hero->map);
    }
}

std::vector<Client*> Game::playersStillCrossing(Client& client) {
    std::vector<Client*> found;
    for (const auto* hero : feature<Parties>().aboard(*client.hero))
        if (auto* player = playerOf(hero->name); player && !outcomeOf(*player->hero)) found.push_back(player);
    return found;
}

void Game::beginCrossing(Client& client) {
    const auto& map = *world.map(client.hero->map);
    client.hero->arrived = true;
    feature<Trades>().arrivedOnMap(client);
    if (outcomeOf(*client.hero))
        return after(client, 3'000, &Game::land);  // the crossing was over before this client had loaded it
    feature<Parties>().arrivedOnMap(client);
    // Keys are shown when the ship is under way, which takes longer where it climbs the high waterfall.
    after(client, map.kind() == Map::Waterfall ? 10'000 : 3'000, &Game::sendKeys);
}

void Game::sendKeys(Client& client) {
    // Only the first player aboard gets keys. For the others the server looks again every second whether they have
    // become the first.
    if (const auto all = playersStillCrossing(client); !all.empty() && all.front() != &client)
        return after(client, 1'000, &Game::sendKeys);
    const bool isNoStrait = world.map(client.hero->map)->kind() != Map::Strait;
    const auto& rules = world["rules"]["crossings"];
    const int time = int(rules["time"]);
    client.pressed = 0;
    client.keys.resize(4 + keyDice() % 3);
    for (auto& key : client.keys) key = int(keyDice() % 4);
    myWriter out;
    out.writeByte(isNoStrait ? Keys + 3 : Keys);
    out.writeByte(int(client.keys.size()));
    for (const int key : client.keys) {
        const auto png = world.resource("crossing/key" + std::to_string(key) + ".png", zoomOf(client));
        out.writeInt(int32_t(png.size()));
        out.write(png);
    }
    out.writeInt(time);
    client.send(STRAIT, out);
    // The server measures the time itself, as it cannot rely on the clients' reports. after() divides by `worldSpeed`,
    // but the player has as much time in a fast world as in any other.
    after(client, (time + timeOnTheWay) * worldSpeed, &Game::turnBack);
}

// On a strait, Failed and Done report that the ship is out of sight. All other requests report the key that the player
// has pressed: 0 is left, 1 up, 2 right, 3 down. A higher number is no key: his time is up.
void Game::checkCrossingKey(Client& client, const Request& request) {
    const int kind = int(request.number("type"));
    if (!world.map(client.hero->map)->isCrossing()) return;
    if (kind == Failed || kind == Done) {
        if (outcomeOf(*client.hero)) land(client);
        return;
    }
    const int key = int(request.number("key"));
    if (client.keys.empty() || key > 3) return;
    if (key != client.keys[client.pressed]) return turnBack(client);
    if (++client.pressed < client.keys.size()) return;
    client.keys.clear();
    if (++client.rowsDone < world["rules"]["crossings"]["rows"]) return after(client, 2'500, &Game::sendKeys);
    endCrossing(client, true);
}

void Game::turnBack(Client& client) { endCrossing(client, false); }

void Game::endCrossing(Client& client, bool isThrough) {
    const auto& map = *world.map(client.hero->map);
    const bool isNoStrait = map.kind() != Map::Strait;
    myWriter out;
    out.writeByte((isThrough ? Done : Failed) + (isNoStrait ? 3 : 0));
    for (auto* player : playersStillCrossing(client)) {
        player->keys.clear();
        outcomeOf(*player->hero) = isThrough ? 1 : -1;
        player->send(STRAIT, out);
        // On a strait the client reports when the ship or its wreck is out of sight, and the hero lands then. As that
        // may take long or never happen, he lands after this time at the latest.
        after(*player, isNoStrait ? 6'000 : isThrough ? 15'000 : 25'000, &Game::land);
    }
}

void Game::land(Client& client) {
    client.rowsDone = 0;
    goTo(client, decideLandingMap(*client.hero), client.hero->map);
}

int Game::decideLandingMap(Hero& hero) const {
    const auto& map = *world.map(hero.map);
    return std::exchange(outcomeOf(hero), 0) > 0 ? int((*map.about)["to"]) : map.returnMap();
}

}  // namespace server
