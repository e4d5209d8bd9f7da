#pragma once
#include <map>
#include <string>

#include "server/core/Map.h"

namespace server {

// What the world is made of: the folder's files, each under its own name; of maps.json, maps-sea.json and so on the
// entries of all. Whatever is only data is read from there when it is sent: most new fields need no code.
class World {
public:
    World(const std::string& folder, const std::string& pictures);

    const Data& operator[](const char* file) const { return files[file]; }
    // An entry of a list by its "id"; null when there is none.
    const Data* find(const char* file, int id) const;
    const Map* map(int id) const;
    std::string text(const char* name, int language) const { return files["texts"][name].text(language); }
    // Where somebody stands who comes to `map` from the map `from`.
    std::pair<int, int> arrival(const Map& map, int from) const;
    // The exit that leads from one map toward another; null when none does.
    const Map::Exit* toward(int from, int to) const;

    // Data tables, without their version. False: there is no such table.
    bool table(int kind, int language, myWriter& out) const;
    static bool isVersioned(int kind);
    // Changes with anything that clients keep a copy of.
    int version(int language) const { return versions[language]; }
    int pictureVersion = 1;

    void writeMonster(myWriter& out, const Data& kind, int language) const;
    void writeThing(myWriter& out, const Data& thing) const;
    bool writePart(myWriter& out, int id) const;
    // The picture with that number in a client's size; empty when nobody has drawn it.
    Bytes picture(int number, int zoom) const { return resource("server/" + std::to_string(number) + ".png", zoom); }
    // Any file of the resource store, by its path below a client's size.
    Bytes resource(const std::string& path, int zoom) const;

    static const char *const potion, *const equipment;  // how their records are laid out

private:
    const Data& tileSet(const Data& about) const;
    Map build(const Data& about) const;  // WorldMaps.cpp
    Map survey(const Data& about) const;
    void settle(Map& map, const Data& inhabitants) const;

    Data files;
    std::map<int, Map> maps;
    std::string pictures;
    int versions[2] = {1, 1};
};

}  // namespace server
