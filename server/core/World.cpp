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
    // These two files are written when the pictures are painted. They say where the pictures of body parts belong, and
    // which cells of a tile sheet show which ground.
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
    // The version of the tables is a checksum of those that clients keep.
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
        const auto age = file.last_write_time().time_since_epoch().count() / 1'000'000'000;
        pictureVersion = int((pictureVersion + uint64_t(age)) % 30000) + 1;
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
    if (!about.has("rows")) return {};  // a crossing, whose sea clients draw themselves
    auto map = build(about);
    map.blocked.resize(size_t(map.columns() * map.rows()));
    const int wall = int(tileSet(about)["blocked"]);
    myReader tiles(map.tiles), things(map.things);
    tiles.readBytes(3);
    for (int y = 0; y < map.rows(); y++)
        for (int x = 0; x < map.columns(); x++)
            if (const int tile = tiles.readByte(); tile == 0 || tile >= wall) map.block({x, y});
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

// Places the people and monsters of a map, each on the free tile nearest to where it belongs. Monsters with a "count"
// spread out by themselves, away from each other and from the exits.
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
    const auto reached = map.flood(map.nearest({int(start[0]), int(start[1])}));
    std::minstd_rand random(unsigned(map.id + 1));
    const auto isNear = [](int distance, int x, int y, const auto& others) {
        return std::any_of(others.begin(), others.end(), [&](const auto& other) {
            return std::abs(other.x - x) < distance * tileSize && std::abs(other.y - y) < distance * tileSize;
        });
    };
    // Monsters stand neither in the water, unless the map is a sea (kind 4), nor where a house or a tree hides them.
    const int firstWaterTile = int(tileSet(*map.about).number("water", 126));
    const auto suitsMonsters = [&](int place) {
        const int x = place % map.columns(), y = place / map.columns();
        return map.isFree({x, y + 1}) && map.isFree({x, y + 2}) &&
               (map.kind() == 4 || map.tiles[size_t(3 + place)] < firstWaterTile);
    };
    for (const auto& monster : *monsters) {
        if (monster.has("x")) {
            const auto [x, y] = map.nearest({int(monster["x"]), int(monster["y"])});
            map.monsters.push_back({&monster, x * tileSize + halfTile, y * tileSize + halfTile});
            continue;
        }
        int left = int(monster["count"]);
        for (int tries = 0; left > 0 && tries < 3000; tries++) {
            const int place = int(random() % reached.size());
            const int x = place % map.columns() * tileSize + halfTile, y = place / map.columns() * tileSize + halfTile;
            const int room = tries < 1000 ? 3 : 1;  // tiles between two monsters: fewer when no place was found before
            if (reached[size_t(place)] < 0 || !suitsMonsters(place) || isNear(4, x, y, map.exits) ||
                isNear(room, x, y, map.monsters))
                continue;
            map.monsters.push_back({&monster, x, y});
            left--;
        }
    }
}

std::pair<int, int> World::arrival(const Map& map, int from) const {
    for (const auto& exit : map.exits) {
        if (exit.to != from) continue;
        // The hero stands a few steps away from the exit that leads back, towards the middle of the map.
        if (exit.x < 115) return {exit.x + 60, exit.y};
        if (exit.x > map.width - 115) return {exit.x - 60, exit.y};
        // At other exits the hero stands below the exit, or above it if the way below is blocked, as by the water at a
        // quay, or the map ends there. Below it he stands farther away, so that his name does not cover the exit's.
        const int below = exit.y + 84, above = exit.y - 60;
        const bool isLandBelow = exit.y <= map.height - 115 && map.isFree(Map::tileOf(exit.x, below));
        return {exit.x, isLandBelow ? below : above};
    }
    const auto& start = (*map.about)["start"];
    return {int(start[0]) * tileSize + halfTile, int(start[1]) * tileSize + halfTile};
}

const Map::Exit* World::exitToward(int from, int to) const {
    // `known` are the maps from which a way to the goal is known. This list grows from the goal outwards until `from`
    // has an exit to one of its maps.
    std::vector<int> known{to};
    for (size_t i = 0; i < known.size(); i++)
        for (const auto& [id, map] : maps)
            for (const auto& exit : map.exits) {
                if (exit.to != known[i] || std::count(known.begin(), known.end(), id)) continue;
                if (id == from) return &exit;
                known.push_back(id);
            }
    return nullptr;
}

Bytes World::resource(const std::string& path, int zoom) const {
    std::ifstream in(pictures + "/x" + std::to_string(std::clamp(zoom, 1, 4)) + "/" + path, std::ios::binary);
    return Bytes(std::istreambuf_iterator<char>(in), {});
}

}  // namespace server
