#include "server/World.h"

#include <sodium.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

namespace server {

namespace fs = std::filesystem;

std::string say(const json& text, int language) {
    return (text.is_array() ? text.at(size_t(language)) : text).get<std::string>();
}

void writeParts(myWriter& out, const json& parts) {
    out.writeByte(int(parts.size()));
    for (const int part : parts) {
        out.writeBoolean(part >= 0);
        if (part >= 0) out.writeShort(part);
    }
}

Bytes readFile(const std::string& path) {
    std::ifstream in(path, std::ios::binary);
    return Bytes(std::istreambuf_iterator<char>(in), {});
}

World::World(const std::string& folder, const std::string& pictures) : pictures(pictures) {
    for (const auto& file : fs::directory_iterator(folder)) {
        if (file.path().extension() != ".json") continue;
        try {
            std::ifstream in(file.path());
            files[file.path().stem()] = json::parse(in, nullptr, true, true);
        } catch (const std::exception& e) {
            throw std::runtime_error(file.path().string() + ": " + e.what());
        }
    }
    // Whoever draws the body parts says where their pictures lie; until then the world's own list serves.
    if (const auto drawn = pictures + "/parts.json"; fs::exists(drawn)) {
        std::ifstream in(drawn);
        files["parts"].update(json::parse(in));
    }
    for (const auto& about : files.at("maps")) {
        try {
            maps[about.at("id")] = build(about);
        } catch (const std::exception& e) {
            throw std::runtime_error("map " + say(about.at("name"), 1) + ": " + e.what());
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

const json& World::find(const std::string& file, int id) const {
    static const json nothing;
    for (const auto& entry : files.at(file))
        if (entry.at("id") == id) return entry;
    return nothing;
}

const Map* World::map(int id) const {
    const auto found = maps.find(id);
    return found == maps.end() ? nullptr : &found->second;
}

// Rows of signs: a ground of the map's tile set, or a thing of things.json, which stands on the ground to its left.
Map World::build(const json& about) const {
    const auto& set = files.at("tiles").at(std::to_string(about.at("tiles").get<int>()));
    const auto& ground = set.at("ground");
    std::vector<std::string> rows = about.at("rows");
    const int columns = int(rows.at(0).size());
    if (rows.size() > 127 || columns > 127) throw std::runtime_error("more than 127 tiles");

    myWriter things;
    int count = 0;
    for (size_t y = 0; y < rows.size(); y++) {
        if (int(rows[y].size()) != columns)
            throw std::runtime_error("row " + std::to_string(y) + " has another length");
        for (size_t x = 0; x < rows[y].size(); x++) {
            const std::string sign(1, rows[y][x]);
            if (ground.contains(sign)) continue;
            const auto& all = files.at("things");
            const auto thing =
                std::find_if(all.begin(), all.end(), [&](auto& t) { return t.value("sign", "") == sign; });
            if (thing == all.end()) throw std::runtime_error("nothing has the sign " + sign);
            things.writeShort(thing->at("id"));
            things.writeShort(int(x));
            things.writeShort(int(y));
            count++;
            rows[y][x] = x > 0 ? rows[y][x - 1] : set.at("plain").get<std::string>()[0];
        }
    }

    Map map;
    map.id = about.at("id");
    map.about = about;
    map.width = columns * tileSize;
    map.height = int(rows.size()) * tileSize;

    myWriter tiles;
    tiles.writeByte(columns);
    tiles.writeByte(int(rows.size()));
    tiles.writeByte(about.at("tiles"));
    for (int y = 0; y < int(rows.size()); y++) {
        for (int x = 0; x < columns; x++) {
            const auto& kind = ground.at(std::string(1, rows[size_t(y)][size_t(x)]));
            if (kind.contains("cells")) {
                const auto& cells = kind.at("cells");
                tiles.writeByte(cells.at(size_t(x * 7 + y * 13 + x * y % 5) % cells.size()));
                continue;
            }
            // One of 16 cells, by the sides on which the ground goes on.
            const auto meets = rows[size_t(y)][size_t(x)] + kind.value("meets", "");
            const auto goesOn = [&](int i, int j) {
                return i < 0 || j < 0 || i >= columns || j >= int(rows.size()) ||
                       meets.find(rows[size_t(j)][size_t(i)]) != std::string::npos;
            };
            tiles.writeByte(kind.at("edges").get<int>() + goesOn(x, y - 1) + 2 * goesOn(x + 1, y) +
                            4 * goesOn(x, y + 1) + 8 * goesOn(x - 1, y));
        }
    }
    map.tiles = tiles.getData();
    for (const auto& row : rows) map.ground += row.find_first_not_of(' ') != std::string::npos ? tileSize : 0;

    myWriter all;
    all.writeShort(count);
    all.write(things.getData());
    all.writeShort(0);  // ambient effects
    map.things = all.getData();

    for (const auto& exit : about.value("exits", json::array()))
        map.exits.push_back({exit.at("x").get<int>() * tileSize + tileSize / 2,
                             exit.at("y").get<int>() * tileSize + tileSize / 2, exit.at("to")});
    return map;
}

std::pair<int, int> World::arrival(const Map& map, int from) const {
    for (const auto& exit : map.exits) {
        if (exit.to != from) continue;
        // A few steps in from the exit that leads back.
        if (exit.x < 115) return {exit.x + 60, exit.y};
        if (exit.x > map.width - 115) return {exit.x - 60, exit.y};
        return {exit.x, exit.y > map.height - 115 ? exit.y - 60 : exit.y + 60};
    }
    const auto& start = map.about.at("start");
    return {start.at(0).get<int>() * tileSize + tileSize / 2, start.at(1).get<int>() * tileSize + tileSize / 2};
}

Bytes World::picture(int number, int zoom) const { return resource("server/" + std::to_string(number) + ".png", zoom); }

Bytes World::resource(const std::string& path, int zoom) const {
    return readFile(pictures + "/x" + std::to_string(std::clamp(zoom, 1, 4)) + "/" + path);
}

}  // namespace server
