#include "server/core/World.h"

#include <sodium.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <random>

namespace server {

namespace fs = std::filesystem;

World::World(const std::string& folder, const std::string& pictures) : pictures(pictures) {
    files = Data::folder(folder);
    // parts.json says which pictures each body part has, and where on a figure they lie. tiles.json says which ground
    // each cell of a tile sheet shows. Both files are written when the pictures are painted.
    for (const char* list : {"parts", "tiles"}) {
        const auto file = pictures + "/" + list + ".json";
        if (!fs::exists(file)) throw std::runtime_error(file + " is missing: the pictures have not been painted");
        files.merge(list, Data::read(file));
    }
    for (const auto& about : files["maps"]) {
        try {
            const int id = int(about["id"]);
            maps[id] = makeMap(about);
            auto& map = maps[id];
            map.id = id;
            map.about = &about;
            if (const auto* inhabitants = files["inhabitants"].find(std::to_string(map.id)))
                placeInhabitants(map, *inhabitants);
        } catch (const std::exception& e) {
            throw std::runtime_error("map " + about["name"].text(1) + ": " + e.what());
        }
    }
    // Clients keep these data tables: attributes, the names of maps and quest items, upgrades, monsters, potions and
    // the clans' potions. The version of the tables is a checksum of all of them.
    for (int language = 0; language < 2; language++) {
        myWriter all;
        for (const int kind : {2, 6, 7, 12, 15, 28, 29}) writeTable(kind, language, all);
        uint16_t sum[crypto_generichash_BYTES / 2];
        crypto_generichash(reinterpret_cast<uint8_t*>(sum), sizeof sum,
                           reinterpret_cast<const uint8_t*>(all.getData().data()), size_t(all.size()), nullptr, 0);
        versions[language] = 1 + sum[0] % 30000;
    }
    // The version of the pictures is made from the times at which their files were written. When it has changed,
    // clients drop the pictures that they have kept.
    std::error_code none;
    for (const auto& file : fs::directory_iterator(pictures + "/x1/server", none)) {
        const auto written = file.last_write_time().time_since_epoch().count() / 1'000'000'000;
        pictureVersion = int((pictureVersion + uint64_t(written)) % 30000) + 1;
    }
}

const Data* World::find(const char* file, int id) const {
    for (const auto& entry : files[file])
        if (entry["id"] == id) return &entry;
    return nullptr;
}

const Data& World::tileSet(const Data& about) const { return files["tiles"][std::to_string(int(about["tiles"]))]; }

const Map* World::map(int id) const {
    const auto found = maps.find(id);
    return found == maps.end() ? nullptr : &found->second;
}

// Builds a map, and finds out where its exits are and which tiles are blocked.
Map World::makeMap(const Data& about) const {
    if (!about.has("rows")) return {};  // a crossing: clients draw its sea themselves
    auto map = build(about);
    map.blocked.resize(size_t(map.columns() * map.rows()));
    constexpr int noTile = 0;
    const int firstBlockedTile = int(tileSet(about)["blocked"]);
    myReader tiles(map.tiles), things(map.things);
    tiles.readBytes(3);  // width, height and tile set
    for (int y = 0; y < map.rows(); y++)
        for (int x = 0; x < map.columns(); x++)
            if (const int tile = tiles.readByte(); tile == noTile || tile >= firstBlockedTile) map.block({x, y});
    // Houses and other things block some of the tiles around them.
    for (int n = things.readShort(); n > 0; n--) {
        const auto* thing = find("things", things.readShort());
        const int x = things.readShort(), y = things.readShort();
        if (const auto* cells = thing->find("blocks"))
            for (const auto& cell : *cells) map.block({x + int(cell[0]), y + int(cell[1])});
    }
    if (const auto* exits = about.find("exits"))
        for (const auto& exit : *exits)
            map.exits.push_back(
                {int(exit["x"]) * tileSize + halfTile, int(exit["y"]) * tileSize + halfTile, int(exit["to"]), &exit});
    return map;
}

// Places the people and monsters of a map. Those with a place in inhabitants.json stand on the nearest free tile.
// Monsters with a "count" instead are spread over the map, away from each other and from the exits.
void World::placeInhabitants(Map& map, const Data& inhabitants) const {
    if (const auto* people = inhabitants.find("people"))
        for (const auto& person : *people) {
            const auto [x, y] = map.nearest({int(person["x"]), int(person["y"])});
            map.people.push_back({&person, x * tileSize + halfTile, y * tileSize + halfTile});
            map.block({x, y});
        }
    const auto* monsters = inhabitants.find("monsters");
    if (!monsters) return;
    const auto& start = (*map.about)["start"];
    // Below 0 for each tile to which no way leads from the map's start.
    const auto reached = map.waysFrom(map.nearest({int(start[0]), int(start[1])}));
    std::minstd_rand random(unsigned(map.id + 1));  // the same at each start of the server
    const auto isNear = [](int tiles, int x, int y, const auto& others) {
        return std::any_of(others.begin(), others.end(), [&](const auto& other) {
            return std::abs(other.x - x) < tiles * tileSize && std::abs(other.y - y) < tiles * tileSize;
        });
    };
    // Houses and trees hide what stands behind them. So the two tiles below a monster must be free. Only on a sea may
    // monsters be in the water.
    constexpr int bytesBeforeTiles = 3, usualWaterTile = 126;
    const int firstWaterTile = int(tileSet(*map.about).number("water", usualWaterTile));
    const auto suitsMonsters = [&](int place) {
        const int x = place % map.columns(), y = place / map.columns();
        return map.isFree({x, y + 1}) && map.isFree({x, y + 2}) &&
               (map.kind() == Map::Sea || map.tiles[size_t(bytesBeforeTiles + place)] < firstWaterTile);
    };
    for (const auto& monster : *monsters) {
        if (monster.has("x")) {
            const auto [x, y] = map.nearest({int(monster["x"]), int(monster["y"])});
            map.monsters.push_back({&monster, x * tileSize + halfTile, y * tileSize + halfTile});
            continue;
        }
        int left = int(monster["count"]);
        constexpr int mostTries = 3000, triesWithMuchRoom = 1000, tilesFromExits = 4;
        for (int tries = 0; left > 0 && tries < mostTries; tries++) {
            const int place = int(random() % reached.size());
            const int x = place % map.columns() * tileSize + halfTile, y = place / map.columns() * tileSize + halfTile;
            const int tilesBetween = tries < triesWithMuchRoom ? 3 : 1;
            if (reached[size_t(place)] < 0 || !suitsMonsters(place) || isNear(tilesFromExits, x, y, map.exits) ||
                isNear(tilesBetween, x, y, map.monsters))
                continue;
            map.monsters.push_back({&monster, x, y});
            left--;
        }
    }
}

// The hero arrives a few steps away from the exit that leads back.
std::pair<int, int> World::arrival(const Map& map, int from) const {
    constexpr int nearEdge = 115, fewSteps = 60;
    constexpr int moreSteps = 84;  // so that the hero's name does not cover the exit's name above him
    for (const auto& exit : map.exits) {
        if (exit.to != from) continue;
        // If the exit is at the left or right edge, he stands beside it, further from the edge.
        if (exit.x < nearEdge) return {exit.x + fewSteps, exit.y};
        if (exit.x > map.width - nearEdge) return {exit.x - fewSteps, exit.y};
        // Otherwise he stands below the exit. If there is no room below, as at a quay, he stands above it.
        const int below = exit.y + moreSteps, above = exit.y - fewSteps;
        const bool isLandBelow = exit.y <= map.height - nearEdge && map.isFree(Map::tileOf(exit.x, below));
        return {exit.x, isLandBelow ? below : above};
    }
    const auto& start = (*map.about)["start"];
    return {int(start[0]) * tileSize + halfTile, int(start[1]) * tileSize + halfTile};
}

const Map::Exit* World::exitToward(int from, int goal) const {
    // The maps from which one can get to the goal. The loop adds the nearest ones first.
    std::vector<int> leadToGoal{goal};
    for (size_t i = 0; i < leadToGoal.size(); i++)
        for (const auto& [id, map] : maps)
            for (const auto& exit : map.exits) {
                if (exit.to != leadToGoal[i] || std::count(leadToGoal.begin(), leadToGoal.end(), id)) continue;
                if (id == from) return &exit;
                leadToGoal.push_back(id);
            }
    return nullptr;
}

Bytes World::resource(const std::string& path, int zoom) const {
    std::ifstream in(pictures + "/x" + std::to_string(std::clamp(zoom, 1, 4)) + "/" + path, std::ios::binary);
    return Bytes(std::istreambuf_iterator<char>(in), {});
}

}  // namespace server
