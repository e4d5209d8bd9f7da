#include "map/Ground.h"

#include <utility>

#include "map/LoadMap.h"
#include "ui/GameCanvas.h"

namespace {

constexpr int side = LoadMap::wTile;

bool isInside(int x, int y) {
    const auto& map = *GameCanvas::loadmap;
    return x >= 0 && y >= 0 && x < map.mapW * side && y < map.mapH * side;
}

}  // namespace

Ground::Ground(int x, int y) {
    const auto& map = *GameCanvas::loadmap;
    if (!isInside(x, y)) return;
    reached.resize(size_t(map.mapW) * size_t(map.mapH));
    std::vector<std::pair<int, int>> open{{x, y}};
    reached[size_t(map.getIndex(x, y))] = true;
    while (!open.empty()) {
        const auto [px, py] = open.back();
        open.pop_back();
        for (const auto& [dx, dy] : {std::pair{side, 0}, {-side, 0}, {0, side}, {0, -side}}) {
            const int nx = px + dx, ny = py + dy;
            if (!isInside(nx, ny) || LoadMap::Tile_Stand(map.getTile(nx, ny))) continue;
            const auto tile = size_t(map.getIndex(nx, ny));
            if (reached[tile]) continue;
            reached[tile] = true;
            open.emplace_back(nx, ny);
        }
    }
}

bool Ground::contains(int x, int y) const {
    if (reached.empty() || !isInside(x, y)) return false;
    return reached[size_t(GameCanvas::loadmap->getIndex(x, y))] &&
           !LoadMap::Tile_Stand(GameCanvas::loadmap->getTile(x, y));
}
