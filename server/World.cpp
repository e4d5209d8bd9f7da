#include "server/World.h"

#include <sodium.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <random>

namespace server {

namespace fs = std::filesystem;

World::World(const std::string& folder, const std::string& pictures) : pictures(pictures) {
    files = Data::folder(folder);
    // Whoever draws the body parts says where their pictures lie; until then the world's own list serves.
    if (const auto drawn = pictures + "/parts.json"; fs::exists(drawn)) files.merge("parts", Data::read(drawn));
    for (const auto& about : files["maps"]) {
        try {
            auto& map = maps[int(about["id"])] = build(about);
            if (!map.isCrossing()) settle(map, about);
            if (const auto* others = files["inhabitants"].find(std::to_string(map.id))) settle(map, *others);
        } catch (const std::exception& e) {
            throw std::runtime_error("map " + about["name"].text(1) + ": " + e.what());
        }
    }
    for (int language = 0; language < 2; language++) {
        myWriter all;
        for (const int kind : {2, 6, 7, 12, 15, 28, 29}) table(kind, language, all);
        uint16_t sum[crypto_generichash_BYTES / 2];
        crypto_generichash(reinterpret_cast<uint8_t*>(sum), sizeof sum,
                           reinterpret_cast<const uint8_t*>(all.getData().data()), size_t(all.size()), nullptr, 0);
        versions[language] = 1 + sum[0] % 30000;
    }
    // New pictures make clients forget the old ones.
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

const Map* World::map(int id) const {
    const auto found = maps.find(id);
    return found == maps.end() ? nullptr : &found->second;
}

// Rows of signs: a ground of the map's tile set, or a thing of things.json, which stands on the ground to its left. A
// map without rows is a crossing, whose sea clients draw themselves.
Map World::build(const Data& about) const {
    Map map;
    map.id = int(about["id"]);
    map.about = &about;
    if (!about.has("rows")) return map;

    const auto& set = files["tiles"][std::to_string(about["tiles"]).c_str()];
    const auto& ground = set["ground"];
    const auto rows = about["rows"].texts();
    auto signs = rows;
    map.rows = int(rows.size());
    map.columns = int(rows.at(0).size());
    map.blocked.resize(size_t(map.rows * map.columns));
    if (map.rows > 127 || map.columns > 127) throw std::runtime_error("more than 127 tiles");

    myWriter things;
    int count = 0;
    for (int y = 0; y < map.rows; y++) {
        auto& row = signs[size_t(y)];
        if (int(row.size()) != map.columns) throw std::runtime_error("row " + std::to_string(y) + " has another length");
        for (int x = 0; x < map.columns; x++) {
            auto& sign = row[size_t(x)];
            if (ground.has({&sign, 1})) continue;
            const auto& all = files["things"].list();
            const auto thing = std::find_if(all.begin(), all.end(), [&](const Data& t) {
                return t.has("sign") && t["sign"].text(0) == std::string(1, sign);
            });
            if (thing == all.end()) throw std::runtime_error(std::string("nothing has the sign ") + sign);
            things.writeShort(int((*thing)["id"]));
            things.writeShort(x);
            things.writeShort(y);
            count++;
            if (const auto* cells = thing->find("blocks"))
                for (const auto& cell : *cells) map.block({x + int(cell[0]), y + int(cell[1])});
            sign = x > 0 ? row[size_t(x - 1)] : set["plain"].text(0)[0];
        }
    }

    myWriter tiles;
    tiles.writeByte(map.columns);
    tiles.writeByte(map.rows);
    tiles.writeByte(int(about["tiles"]));
    const int wall = int(set["blocked"]);
    for (int y = 0; y < map.rows; y++) {
        for (int x = 0; x < map.columns; x++) {
            const char sign = signs[size_t(y)][size_t(x)];
            const auto& kind = *ground.find({&sign, 1});
            int tile;
            if (const auto* cells = kind.find("cells")) {
                tile = int((*cells)[(x * 7 + y * 13 + x * y % 5) % cells->size()]);
            } else {
                // One of 16 cells, by the sides on which the ground goes on.
                const auto meets = sign + (kind.has("meets") ? kind["meets"].text(0) : "");
                const auto goesOn = [&](int i, int j) {
                    return i < 0 || j < 0 || i >= map.columns || j >= map.rows ||
                           meets.find(signs[size_t(j)][size_t(i)]) != std::string::npos;
                };
                tile = int(kind["edges"]) + goesOn(x, y - 1) + 2 * goesOn(x + 1, y) + 4 * goesOn(x, y + 1) +
                       8 * goesOn(x - 1, y);
            }
            tiles.writeByte(tile);
            if (tile == 0 || tile >= wall) map.block({x, y});
        }
    }
    map.tiles = tiles.getData();
    for (const auto& row : signs) map.ground += row.find_first_not_of(' ') != std::string::npos ? tileSize : 0;

    myWriter all;
    all.writeShort(count);
    all.write(things.getData());
    all.writeShort(0);  // ambient effects
    map.things = all.getData();

    if (const auto* exits = about.find("exits"))
        for (const auto& exit : *exits)
            map.exits.push_back({int(exit["x"]) * tileSize + middle, int(exit["y"]) * tileSize + middle,
                                 int(exit["to"]), &exit});
    return map;
}

// People and monsters stand on the free tile next to where they belong. Monsters with a "count" spread out by
// themselves, away from each other and from the exits.
void World::settle(Map& map, const Data& inhabitants) const {
    if (const auto* people = inhabitants.find("people"))
        for (const auto& person : *people) {
            const auto [x, y] = map.nearest({int(person["x"]), int(person["y"])});
            map.people.push_back({&person, x * tileSize + middle, y * tileSize + middle});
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
    for (const auto& monster : *monsters) {
        if (monster.has("x")) {
            const auto [x, y] = map.nearest({int(monster["x"]), int(monster["y"])});
            map.monsters.push_back({&monster, x * tileSize + middle, y * tileSize + middle});
            continue;
        }
        int left = int(monster["count"]);
        for (int tries = 0; left > 0 && tries < 3000; tries++) {
            const int place = int(random() % reached.size());
            const int x = place % map.columns * tileSize + middle, y = place / map.columns * tileSize + middle;
            const int room = tries < 1000 ? 3 : 1;  // they stand closer where there is little of it
            if (reached[size_t(place)] < 0 || isNear(4, x, y, map.exits) || isNear(room, x, y, map.monsters)) continue;
            map.monsters.push_back({&monster, x, y});
            left--;
        }
    }
}

bool Map::isFree(Tile tile) const {
    const auto [x, y] = tile;
    return x >= 0 && y >= 0 && x < columns && y < rows && !blocked[size_t(y * columns + x)];
}

void Map::block(Tile tile) {
    const auto [x, y] = tile;
    if (x >= 0 && y >= 0 && x < columns && y < rows) blocked[size_t(y * columns + x)] = true;
}

Map::Tile Map::nearest(Tile tile) const {
    for (int far = 0; far < std::max(columns, rows); far++)
        for (int y = tile.second - far; y <= tile.second + far; y++)
            for (int x = tile.first - far; x <= tile.first + far; x++)
                if (isFree({x, y})) return {x, y};
    return tile;
}

// For each tile the one before it on the way from `from`, or -1.
std::vector<int> Map::flood(Tile from) const {
    std::vector<int> before(blocked.size(), -1);
    std::vector<Tile> reached;
    if (isFree(from)) {
        before[size_t(from.second * columns + from.first)] = from.second * columns + from.first;
        reached.push_back(from);
    }
    for (size_t i = 0; i < reached.size(); i++) {
        const auto [x, y] = reached[i];
        for (const Tile next : {Tile{x + 1, y}, {x - 1, y}, {x, y + 1}, {x, y - 1}}) {
            if (!isFree(next)) continue;
            auto& known = before[size_t(next.second * columns + next.first)];
            if (known >= 0) continue;
            known = y * columns + x;
            reached.push_back(next);
        }
    }
    return before;
}

std::vector<Map::Tile> Map::road(Tile from, Tile to) const {
    const auto after = flood(to);
    std::vector<Tile> steps;
    if (!isFree(from) || after[size_t(from.second * columns + from.first)] < 0) return steps;
    while (from != to) {
        const int next = after[size_t(from.second * columns + from.first)];
        steps.push_back(from = {next % columns, next / columns});
    }
    return steps;
}

std::pair<int, int> World::arrival(const Map& map, int from) const {
    for (const auto& exit : map.exits) {
        if (exit.to != from) continue;
        // A few steps in from the exit that leads back.
        if (exit.x < 115) return {exit.x + 60, exit.y};
        if (exit.x > map.width() - 115) return {exit.x - 60, exit.y};
        return {exit.x, exit.y > map.height() - 115 ? exit.y - 60 : exit.y + 60};
    }
    const auto& start = (*map.about)["start"];
    return {int(start[0]) * tileSize + middle, int(start[1]) * tileSize + middle};
}

const Map::Exit* World::toward(int from, int to) const {
    // Searched from the far end, so that the first map that leads into what is known is the answer.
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
