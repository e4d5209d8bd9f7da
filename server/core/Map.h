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
        int x = 0, y = 0, to = 0;  // its middle in pixels, and the map to which it leads
        const Data* about = nullptr;

        // On which side of this exit its ships lie. Clients know these numbers.
        enum { NoShip = 0, ShipAtLeft = 2, ShipBelow = 4 };
        int shipSide() const { return int(about->number("ship", 0)); }
        bool hasShip() const { return shipSide() != NoShip; }
        bool isShipBelow() const { return shipSide() == ShipBelow; }
        int yShip() const { return isShipBelow() ? y + 48 : y; }
    };
    struct Resident {
        const Data* about = nullptr;
        int x = 0, y = 0;
    };
    using Tile = std::pair<int, int>;

    int id = 0;
    int width = 0, height = 0;   // in pixels
    int heightBelowHorizon = 0;  // in pixels; the background stands on the horizon
    Bytes tiles, things;         // as clients get them
    std::vector<Exit> exits;
    std::vector<Resident> people, monsters;
    std::vector<bool> blocked;    // for each tile, row by row
    const Data* about = nullptr;  // its entry in the world's files

    std::string name(int language) const { return (*about)["name"].text(language); }
    enum { Training = 3, Sea = 4, Strait = 5, Waterfall = 8 };  // kinds of maps with rules of their own
    int kind() const { return int(about->number("kind", 0)); }
    // Whether this is a crossing: a voyage on which the player has to press keys. It has no tiles, as clients draw its
    // sea themselves.
    bool isCrossing() const { return width == 0; }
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
    std::vector<int> waysFrom(Tile from) const;
};

}  // namespace server
