#pragma once
#include <string>
#include <utility>
#include <vector>

#include "server/core/Data.h"

namespace server {

constexpr int tileSize = 24;
constexpr int halfTile = tileSize / 2;  // from a tile's edge to its middle

// One map with its people and monsters.
struct Map {
    struct Exit {
        int x = 0, y = 0, to = 0;
        const Data* about = nullptr;

        // How a hero goes ashore at this exit: 2 downwards, from a ship beside the quay; 4 upwards, from a ship below
        // it; 0: no ship comes here.
        int landing() const { return int(about->number("ship", 0)); }
        int yShip() const { return landing() == 4 ? y + 48 : y; }
    };
    struct Resident {
        const Data* about = nullptr;
        int x = 0, y = 0;
    };
    using Tile = std::pair<int, int>;

    int id = 0;
    int width = 0, height = 0;  // in pixels
    int ground = 0;             // the height of the land below the sky, in pixels
    Bytes tiles, things;        // as clients get them
    std::vector<Exit> exits;
    std::vector<Resident> people, monsters;
    std::vector<bool> blocked;    // for each tile, row by row
    const Data* about = nullptr;  // its entry in the world's files

    std::string name(int language) const { return (*about)["name"].text(language); }
    int kind() const { return int(about->number("kind", 0)); }
    bool isCrossing() const { return width == 0; }  // a crossing has no tiles: clients draw its sea themselves
    // The map to which a hero returns who has logged out here or failed this crossing. Only crossings and training maps
    // name one; 0: the hero stays here.
    int returnMap() const { return int(about->number("back", 0)); }
    int columns() const { return width / tileSize; }
    int rows() const { return height / tileSize; }

    // Returns whether a ship leads from here to that map.
    bool hasQuayFor(int map) const;

    static Tile tileOf(int x, int y) { return {x / tileSize, y / tileSize}; }
    bool isFree(Tile tile) const;
    void block(Tile tile);
    // Returns the free tile that is nearest to `tile`: that tile itself if it is free.
    Tile nearest(Tile tile) const;
    // Returns the tiles of the way from one tile to another, without `from`; empty when there is no way.
    std::vector<Tile> road(Tile from, Tile to) const;
    // Returns for each tile the index of the tile before it on the way from `from`; for `from` its own index, and -1
    // for a tile that cannot be reached.
    std::vector<int> flood(Tile from) const;
};

}  // namespace server
