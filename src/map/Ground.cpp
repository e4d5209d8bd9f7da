/*
 * Finds the tiles that can be reached from a starting point by a flood fill over the current map,
 * and answers whether a point lies on them. The constructor does the whole search; contains only
 * looks up the result, so a Ground is valid only while the same map is loaded. If the start is
 * outside the map, reached stays empty and contains is false everywhere.
 */
#include "map/Ground.h"

#include <utility>

#include "effects/Point.h"
#include "map/DataMap.h"
#include "map/LoadMap.h"
#include "platform/CRes.h"
#include "ui/GameCanvas.h"

namespace {

constexpr int tileSize = LoadMap::wTile;

bool isInside(int x, int y) {
    const auto& map = *GameCanvas::loadmap;
    return x >= 0 && y >= 0 && x < map.mapW * tileSize && y < map.mapH * tileSize;
}

}  // namespace

Ground::Ground(int x, int y) {
    const auto& map = *GameCanvas::loadmap;
    if (!isInside(x, y)) return;
    reached.resize(size_t(map.mapW) * size_t(map.mapH));
    std::vector<std::pair<int, int>> tilesToVisit{{x, y}};
    // The starting tile is marked even if it is blocked, so the search can leave it. contains
    // tests Tile_Stand again and still refuses such a tile.
    reached[size_t(map.getIndex(x, y))] = true;
    while (!tilesToVisit.empty()) {
        const auto [px, py] = tilesToVisit.back();
        tilesToVisit.pop_back();
        for (const auto& [dx, dy] : {std::pair{tileSize, 0}, {-tileSize, 0}, {0, tileSize}, {0, -tileSize}}) {
            const int nx = px + dx, ny = py + dy;
            if (!isInside(nx, ny) || LoadMap::Tile_Stand(map.getTile(nx, ny))) continue;
            const auto tile = size_t(map.getIndex(nx, ny));
            if (reached[tile]) continue;
            // Marking a tile when it is added, not when it is visited, keeps it from entering the
            // list twice.
            reached[tile] = true;
            tilesToVisit.emplace_back(nx, ny);
        }
    }
}

bool Ground::contains(int x, int y) const {
    if (reached.empty() || !isInside(x, y)) return false;
    return reached[size_t(GameCanvas::loadmap->getIndex(x, y))] &&
           !LoadMap::Tile_Stand(GameCanvas::loadmap->getTile(x, y)) && !isAtExit(x, y);
}

bool Ground::isAtExit(int x, int y) {
    // The distance is tested along each axis, so the zone is a square. An exit exactly two tiles
    // away does not count.
    constexpr int pixelsAround = 2 * tileSize;
    const auto& land = GameCanvas::loadmap;
    const auto map = land ? DataMap::hashDataMap->get(land->idMap) : Ref<DataMap>();
    using Exits = Ref<mVector<Point>>;
    // `map` has all exits, but may be missing. vecPointChange has only the exits that are shown with an arrow.
    for (const auto& exits : {Exits(LoadMap::vecPointChange), map ? map->vecPointMap : Exits()})
        for (int i = 0; exits && i < exits->size(); i++)
            if (const auto& exit = exits->elementAt(i);
                exit && CRes::abs(exit->x - x) < pixelsAround && CRes::abs(exit->y - y) < pixelsAround)
                return true;
    return false;
}
