#pragma once
#include <map>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "platform/myWriter.h"

namespace server {

using json = nlohmann::json;

constexpr int tileSize = 24;

// Texts stand in both languages, ["Cảng", "Harbour"], or once when they are the same. Language 0 is Vietnamese.
std::string say(const json& text, int language);
// A hero's or monster's worn parts: a count, and for each slot a flag and the part.
void writeParts(myWriter& out, const json& parts);

// One map, as clients get it.
struct Map {
    struct Exit {
        int x = 0, y = 0, to = 0;
    };
    int id = 0;
    int width = 0, height = 0;  // in pixels
    int ground = 0;             // ... of it without the sky
    Bytes tiles, things;
    std::vector<Exit> exits;
    json about;  // its entry in maps.json
};

// What the world is made of: the folder's files, each under its own name. Everything that is only data is read from
// there when it is sent, so a new field needs no code but its reader's.
class World {
public:
    explicit World(const std::string& folder, const std::string& pictures);

    const json& operator[](const std::string& file) const { return files.at(file); }
    // An entry of a list by its "id"; null when there is none.
    const json& find(const std::string& file, int id) const;
    const Map* map(int id) const;
    std::string text(const std::string& name, int language) const { return say(files.at("texts").at(name), language); }
    // Where somebody stands who comes to `map` from the map `from`.
    std::pair<int, int> arrival(const Map& map, int from) const;

    // Data tables, without their version. False: there is no such table.
    bool table(int kind, int language, myWriter& out) const;
    bool isVersioned(int kind) const;
    // Changes with anything that clients keep a copy of.
    int version(int language) const { return versions[language]; }
    int pictureVersion = 1;

    void writeMonster(myWriter& out, const json& kind, int language) const;
    void writePotion(myWriter& out, const json& potion, int language) const;
    void writeThing(myWriter& out, const json& thing) const;
    void writeEquipment(myWriter& out, const json& item, int language) const;
    void writeSkill(myWriter& out, const json& skill, int index, int level, int language) const;
    bool writePart(myWriter& out, int id) const;
    // The picture with that number in a client's size; empty when nobody has drawn it.
    Bytes picture(int number, int zoom) const;
    // Any file of the resource store, by its path below a client's size.
    Bytes resource(const std::string& path, int zoom) const;

private:
    Map build(const json& about) const;

    std::map<std::string, json> files;
    std::map<int, Map> maps;
    std::string pictures;
    int versions[2] = {1, 1};
};

Bytes readFile(const std::string& path);

}  // namespace server
