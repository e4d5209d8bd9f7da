// Neighbours: other players, whom the server itself plays so that nobody is alone. They walk about on errands of their
// own, talk a little, and are gone for a while now and then.
#include <algorithm>
#include <climits>

#include "server/core/Game.h"
#include "server/society/Parties.h"

namespace server {

namespace {

// Returns the tiles on which people stand and on which heroes come and go.
std::vector<Map::Tile> busyTiles(const World& world, const Map& map) {
    std::vector<Map::Tile> tiles{std::apply(Map::tileOf, world.arrival(map, 0))};
    for (const auto& person : map.people) tiles.push_back(Map::tileOf(person.x, person.y));
    for (const auto& exit : map.exits) {
        tiles.push_back(Map::tileOf(exit.x, exit.y));
        tiles.push_back(std::apply(Map::tileOf, world.arrival(map, exit.to)));
    }
    return tiles;
}

// Returns the tile nearest to `wanted` on which a neighbour can stop: so far from the `taken` tiles that neither his
// name nor the bubble with his words covers anybody. If there is none, he stays at `from`.
Map::Tile placeBeside(const Map& map, Map::Tile wanted, Map::Tile from, const std::vector<Map::Tile>& taken) {
    constexpr int aside = 3, above = 3, below = 5;  // how many tiles away from others he must stand
    const auto reached = map.waysFrom(from);
    auto best = from;
    int least = INT_MAX;
    for (int i = 0; i < std::ssize(reached); i++) {
        const int x = i % map.columns(), y = i / map.columns();
        const int distance = std::abs(x - wanted.first) + 2 * std::abs(y - wanted.second);
        const auto covers = [&](const Map::Tile& other) {
            // If he stands lower on the screen, his bubble is beside the other's name, and needs one more tile.
            const int tilesAside = y > other.second ? aside + 1 : aside;
            return std::abs(x - other.first) < tilesAside && y > other.second - above && y < other.second + below;
        };
        if (reached[size_t(i)] < 0 || distance >= least || std::ranges::any_of(taken, covers)) continue;
        best = {x, y};
        least = distance;
    }
    return best;
}

}  // namespace

void Game::makeNeighbours() {
    neighbours.reserve(size_t(world["neighbours"].size()));
    for (const auto& about : world["neighbours"]) {
        auto& neighbour = neighbours.emplace_back();
        neighbour.about = &about;
        neighbour.hero = *newHero(about["name"].text(0), *world.find("classes", int(about["class"])));
        auto& hero = neighbour.hero;
        hero.id = highestPlayerId + int(neighbours.size());
        hero.level = int(about.number("level", 1));
        hero.hair = int(about.number("hair", hero.hair));
        if (const auto* worn = about.find("worn"))
            for (int slot = 0; slot < worn->size(); slot++) hero.worn[size_t(slot)].kind = int((*worn)[slot]);
        hero.hp = maxOf(hero, "hp");
        neighbour.stepsToWait = 7 * int(neighbours.size());
    }
}

void Game::updateNeighbour(Neighbour& neighbour) {
    auto& hero = neighbour.hero;
    const auto* guide = feature<Parties>().guideOf(hero);  // the player whom the neighbour follows, or null
    if (guide) {
        accompany(neighbour, *guide);
    } else if (neighbour.stepsToWait > 0) {
        neighbour.stepsToWait--;
        return;
    }
    if (neighbour.road.empty()) {
        if (!guide) continueErrands(neighbour);
        return;
    }
    // Two tiles in each call of step() are about the speed of a stroll.
    const auto [x, y] = neighbour.road[std::min<size_t>(1, neighbour.road.size() - 1)];
    neighbour.road.erase(neighbour.road.begin(),
                         neighbour.road.begin() + std::min<long>(2, long(neighbour.road.size())));
    hero.x = x * tileSize + halfTile + hero.id % 5 * 3 - 6;  // so that not all neighbours walk on one line
    hero.y = y * tileSize + halfTile + hero.id % 4 * 3 - 4;
    showStep(hero);
}

// Keeps a neighbour near the player whose party he has joined, and takes him to that player's map.
void Game::accompany(Neighbour& neighbour, const Hero& guide) {
    auto& hero = neighbour.hero;
    const auto& map = *world.map(guide.map);
    neighbour.road.clear();
    if (!guide.arrived || map.isCrossing()) return vanish(hero, OnFoot);
    const auto [x, y] = Map::tileOf(guide.x, guide.y);
    const auto goal = map.nearest({std::max(0, x - 1 - hero.id % 3), y + hero.id % 2});
    if (!hero.arrived || !isSamePlace(hero, guide)) {
        vanish(hero, ByTeleport);
        hero.map = guide.map;
        hero.area = guide.area;
        hero.x = goal.first * tileSize + halfTile;
        hero.y = goal.second * tileSize + halfTile;
        appear(hero, ByTeleport);
        return feature<Parties>().refresh(hero);
    }
    if (std::abs(hero.x - guide.x) + std::abs(hero.y - guide.y) > 5 * tileSize)
        neighbour.road = map.road(map.nearest(Map::tileOf(hero.x, hero.y)), goal);
}

// Goes on with the neighbour's errands. Each is the number of a map to go to or, below 0, of a person to talk to.
void Game::continueErrands(Neighbour& neighbour) {
    auto& hero = neighbour.hero;
    const auto& errands = (*neighbour.about)["errands"];
    if (!hero.arrived) {
        hero.map = int(errands[0]);
        hero.area = 0;
        const auto& map = *world.map(hero.map);
        const auto start = std::apply(Map::tileOf, world.arrival(map, 0));
        const auto [x, y] = placeBeside(map, start, start, busyTiles(world, map));
        hero.x = x * tileSize + halfTile;
        hero.y = y * tileSize + halfTile;
        neighbour.errand = 1;
        return appear(hero, ByTeleport);
    }
    if (neighbour.errand >= size_t(errands.size())) {
        neighbour.stepsToWait = int(neighbour.about->number("away", 60)) * 1000 / stepTime;
        return vanish(hero, ByTeleport);
    }
    const auto& map = *world.map(hero.map);
    const int errand = int(errands[int(neighbour.errand)]);
    const auto here = map.nearest(Map::tileOf(hero.x, hero.y));
    auto goal = here;
    const auto* exit = errand > 0 && errand != map.id ? world.exitToward(map.id, errand) : nullptr;
    if (exit) {
        goal = map.nearest(Map::tileOf(exit->x, exit->y));
    } else {
        auto wanted = here;
        for (const auto& person : map.people)
            if ((*person.about)["id"] == errand) wanted = Map::tileOf(person.x, person.y);
        auto taken = busyTiles(world, map);
        for (const auto& other : neighbours)
            if (&other != &neighbour && other.hero.arrived && isSamePlace(hero, other.hero))
                taken.push_back(other.road.empty() ? Map::tileOf(other.hero.x, other.hero.y) : other.road.back());
        goal = placeBeside(map, wanted, here, taken);
    }
    if (here != goal) neighbour.road = map.road(here, goal);
    if (!neighbour.road.empty()) return;
    if (exit) {
        vanish(hero, map.hasQuayFor(exit->to) ? ByShip : OnFoot);
        hero.map = exit->to;
        const auto& next = *world.map(hero.map);
        std::tie(hero.x, hero.y) = world.arrival(next, map.id);
        return appear(hero, next.hasQuayFor(map.id) ? ByShip : OnFoot);
    }
    // The neighbour has arrived, or no way leads to his goal.
    neighbour.errand++;
    neighbour.stepsToWait = 10 + hero.id % 7 * 3;
    if (const auto* says = neighbour.about->find("says"); says && errand < 0)
        say(hero, (*says)[int(neighbour.errand) % says->size()]);
}

}  // namespace server
