/*
 * Loads the world's JSON files, adds what was left beside the painted pictures, and answers
 * lookups by id. The constructor's order matters: the maps are built from the loaded files, and
 * the version numbers are hashed from tables that need both. Afterwards the methods here only
 * read. Pictures are not kept in memory but fetched from disk at each call.
 */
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
        // A negative number is an empty slot and sends only its flag: [3, -1, 7] becomes 3, true
        // 3, false, true 7.
        out.writeBoolean(part >= 0);
        if (part >= 0) out.writeShort(part);
    }
}

// A file that cannot be opened gives an empty result, not an error.
Bytes readFile(const std::string& path) {
    std::ifstream in(path, std::ios::binary);
    return Bytes(std::istreambuf_iterator<char>(in), {});
}

World::World(const std::string& folder, const std::string& pictures) : pictures(pictures) {
    for (const auto& file : fs::directory_iterator(folder)) {
        if (file.path().extension() != ".json") continue;
        try {
            std::ifstream in(file.path());
            // The last argument lets these files contain comments.
            files[file.path().stem()] = json::parse(in, nullptr, true, true);
        } catch (const std::exception& e) {
            throw std::runtime_error(file.path().string() + ": " + e.what());
        }
    }
    // Whoever draws the body parts says where their pictures lie; until then the world's own list serves.
    if (const auto drawn = pictures + "/parts.json"; fs::exists(drawn)) {
        std::ifstream in(drawn);
        // Merges by key, so a drawn part replaces the world's entry with the same id and the
        // others stay.
        files["parts"].update(json::parse(in));
    }
    // The painter of the tile sheets says which cells show which ground.
    if (const auto cells = pictures + "/tiles.json"; fs::exists(cells)) {
        std::ifstream in(cells);
        files["tiles"] = json::parse(in);
    } else {
        throw std::runtime_error(cells + " is missing: the pictures have not been painted");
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
        // Kinds 18 and 25 are left out because they write the same bytes as 29 and 28.
        for (const int kind : {2, 6, 7, 12, 15, 28, 29}) table(kind, language, all);
        uint16_t sum[crypto_generichash_BYTES / 2];
        crypto_generichash(reinterpret_cast<uint8_t*>(sum), sizeof sum,
                           reinterpret_cast<const uint8_t*>(all.getData().data()), size_t(all.size()), nullptr, 0);
        // Stays within 1 to 30000, which fits a short: 65535 gives 5536.
        versions[language] = 1 + sum[0] % 30000;
    }
    // New pictures make clients forget the old ones.
    std::error_code none;
    for (const auto& file : fs::directory_iterator(pictures + "/x1/server", none)) {
        const auto age = file.last_write_time().time_since_epoch().count() / 1'000'000'000;
        // Each step only adds and wraps, so the order in which the folder lists its files does not
        // matter.
        pictureVersion = int((pictureVersion + uint64_t(age)) % 30000) + 1;
    }
}

const json& World::find(const std::string& file, int id) const {
    // Static, because a reference to it is returned.
    static const json nothing;
    for (const auto& entry : files.at(file))
        if (entry.at("id") == id) return entry;
    return nothing;
}

const Map* World::map(int id) const {
    const auto found = maps.find(id);
    return found == maps.end() ? nullptr : &found->second;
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
    // The middle of the start tile: column 5 gives 5 * 24 + 12 = 132.
    return {start.at(0).get<int>() * tileSize + tileSize / 2, start.at(1).get<int>() * tileSize + tileSize / 2};
}

Bytes World::picture(int number, int zoom) const { return resource("server/" + std::to_string(number) + ".png", zoom); }

Bytes World::resource(const std::string& path, int zoom) const {
    return readFile(pictures + "/x" + std::to_string(std::clamp(zoom, 1, 4)) + "/" + path);
}

}  // namespace server
