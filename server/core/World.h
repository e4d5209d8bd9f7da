#pragma once
#include <map>
#include <string>

#include "server/core/Map.h"

namespace server {

// The world as the JSON files of its folder describe it. world["potions"] is what potions.json holds, and world["maps"]
// what maps.json, maps-far.json and the like hold together.
class World {
public:
    World(const std::string& folder, const std::string& pictures);

    const Data& operator[](const char* file) const { return files[file]; }
    // Returns the entry of a list that has this "id"; null when there is none.
    const Data* find(const char* file, int id) const;
    const Map* map(int id) const;
    std::string text(const char* name, int language) const { return files["texts"][name].text(language); }
    // Returns the place on `map`, in pixels, at which a hero arrives who comes from the map `from`. If no exit leads
    // back there, as when `from` is 0, this is the map's "start".
    std::pair<int, int> arrival(const Map& map, int from) const;
    // Returns the exit that leads from one map toward another; null when none does.
    const Map::Exit* exitToward(int from, int goal) const;

    // Writes a data table, but not the version at its end. Returns false when there is no such table.
    bool writeTable(int kind, int language, myWriter& out) const;
    static bool tableEndsWithVersion(int kind);
    // Returns the version of the data tables of which clients keep a copy. It changes when any of these tables does.
    int version(int language) const { return versions[language]; }
    int pictureVersion = 1;

    void writeMonster(myWriter& out, const Data& kind, int language) const;
    void writeThing(myWriter& out, const Data& thing) const;
    bool writePart(myWriter& out, int id) const;
    // Returns the picture with that number, drawn for this zoom; empty when there is none.
    Bytes picture(int number, int zoom) const { return resource("server/" + std::to_string(number) + ".png", zoom); }
    // Returns the file `path` from the folder for this zoom, such as build/res/x2; empty when there is none.
    Bytes resource(const std::string& path, int zoom) const;

    static const char *const potionLayout, *const equipmentLayout;  // for write() in Data.h

private:
    const Data& tileSet(const Data& about) const;
    Map build(const Data& about) const;    // only the tiles and things
    Map makeMap(const Data& about) const;  // also the exits and the blocked tiles
    void placeInhabitants(Map& map, const Data& inhabitants) const;

    Data files;
    std::map<int, Map> maps;
    std::string pictures;
    int versions[2] = {1, 1};
};

}  // namespace server
