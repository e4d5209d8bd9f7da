/*
 * Finds free tiles and shortest ways on a map's grid, moving only to the four neighbours of a
 * tile. All of it rests on `blocked`, which must hold columns() * rows() entries before tiles are
 * blocked or looked up. `road` follows the table that `waysFrom` fills.
 */
#include "server/core/Map.h"

#include <algorithm>

namespace server {

bool Map::hasQuayFor(int map) const {
    return std::any_of(exits.begin(), exits.end(), [&](const Exit& exit) { return exit.to == map && exit.hasShip(); });
}

bool Map::isFree(Tile tile) const {
    const auto [x, y] = tile;
    return x >= 0 && y >= 0 && x < columns() && y < rows() && !blocked[size_t(y * columns() + x)];
}

void Map::block(Tile tile) {
    const auto [x, y] = tile;
    if (x >= 0 && y >= 0 && x < columns() && y < rows()) blocked[size_t(y * columns() + x)] = true;
}

Map::Tile Map::nearest(Tile tile) const {
    // The square grows by one tile per round, so a diagonal step counts as one; among equals the
    // topmost, then leftmost tile wins.
    for (int distance = 0; distance < std::max(columns(), rows()); distance++)
        for (int y = tile.second - distance; y <= tile.second + distance; y++)
            for (int x = tile.first - distance; x <= tile.first + distance; x++)
                if (isFree({x, y})) return {x, y};
    // No free tile was found, so the result can be a blocked one.
    return tile;
}

std::vector<int> Map::waysFrom(Tile from) const {
    std::vector<int> before(blocked.size(), -1);
    std::vector<Tile> reached;
    if (isFree(from)) {
        // The start points to itself, so the search does not enter it again.
        before[size_t(from.second * columns() + from.first)] = from.second * columns() + from.first;
        reached.push_back(from);
    }
    for (size_t i = 0; i < reached.size(); i++) {
        // A copy, because push_back below may move the elements.
        const auto [x, y] = reached[i];
        for (const Tile& next : {Tile{x + 1, y}, {x - 1, y}, {x, y + 1}, {x, y - 1}}) {
            if (!isFree(next)) continue;
            auto& known = before[size_t(next.second * columns() + next.first)];
            if (known >= 0) continue;
            known = y * columns() + x;
            reached.push_back(next);
        }
    }
    return before;
}

std::vector<Map::Tile> Map::road(Tile from, Tile to) const {
    const auto after = waysFrom(to);  // for each tile the next one on the way to `to`
    std::vector<Tile> steps;
    // isFree comes first, as it keeps the index within the table.
    if (!isFree(from) || after[size_t(from.second * columns() + from.first)] < 0) return steps;
    while (from != to) {
        const int next = after[size_t(from.second * columns() + from.first)];
        // With 10 columns, index 23 is tile (3, 2).
        from = {next % columns(), next / columns()};
        steps.push_back(from);
    }
    return steps;
}

}  // namespace server
