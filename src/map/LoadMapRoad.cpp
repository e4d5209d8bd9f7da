// Finds paths over the map around whatever blocks the straight way.
#include <algorithm>

#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "platform/CRes.h"
#include "world/Boat.h"

namespace {

struct Cell {
    int x = 0, y = 0;
    bool operator==(const Cell&) const = default;
    int distance(const Cell& to) const { return CRes::setDis(x, y, to.x, to.y); }
    int16_t packed() const { return int16_t(x * 256 + y); }
};

constexpr Cell sides[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};
constexpr Cell nowhere{1000, 1000};
constexpr int mostRounds = 1000, mostSteps = 126;

}  // namespace

std::vector<int16_t> LoadMap::updateFindRoad(int xF, int yF, int xTo, int yTo, int maxSize,
                                             const Ref<MainObject>& objMain, int numindex) {
    if (xF < 0 || yF < 0 || xF >= mapW || yF >= mapH) return {};
    if (MainObject::getDistance((xF - xTo) * wTile, (yF - yTo) * wTile) <= wTile) return {};
    prepareFind(objMain, numindex);

    const auto isInside = [&](const Cell& c) { return c.x >= 0 && c.y >= 0 && c.x < mapW && c.y < mapH; };
    const auto noPath = [&] { return std::vector<int16_t>(size_t(std::max(maxSize, 0) + 1)); };
    const Cell start{xF, yF}, goal{xTo, yTo};
    mapFind[xF][yF] = 1;
    Cell current = start;
    int step = 2;
    for (int round = 0; round < mostRounds; round++) {
        Cell best = nowhere;
        for (const auto& side : sides) {
            const Cell next{current.x + side.x, current.y + side.y};
            if (!isInside(next) || mapFind[next.x][next.y] != 0) continue;
            mapFind[next.x][next.y] = int8_t(step);
            if (next.distance(goal) < best.distance(goal)) best = next;
        }
        current = best;
        bool isDeadEnd = current == nowhere;
        // A tile that was reached earlier may be a better one to go on from. All of them lie within `tilesAround` of
        // the start.
        const int tilesAround = round + 2;
        for (int x = std::max(xF - tilesAround, 0); x <= std::min(xF + tilesAround, mapW - 1); x++)
            for (int y = std::max(yF - tilesAround, 0); y <= std::min(yF + tilesAround, mapH - 1); y++) {
                const int v = mapFind[x][y];
                if (v <= 1 || !setContinue(x, y, mapFind)) continue;
                const Cell other{x, y};
                if (v + other.distance(goal) >= current.distance(goal) + step) continue;
                current = other;
                step = v;
                isDeadEnd = false;
            }
        if (current == goal) return step > mostSteps ? noPath() : roadBack(xTo, yTo, step);
        if (isDeadEnd || ++step > maxSize) return noPath();
    }
    return noPath();
}

// Marks what blocks the search: walls, unless the hero is boarding or landing, and at sea the ships of others.
void LoadMap::prepareFind(const Ref<MainObject>& objMain, int numindex) {
    const bool isSailing = objMain && objMain->typeActionBoat != MainObject::ACTIONBOAT_NORMAL;
    for (int x = 0; x < mapW; x++)
        for (int y = 0; y < mapH; y++) mapFind[x][y] = !isSailing && Tile_Stand(mapType[x + y * mapW]) ? -1 : 0;
    if (specMap != MAP_SEA || numindex != 0) return;
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& other = GameScreen::vecPlayers->elementAt(i);
        if (!other || other == objMain || !other->boatSea || other->boatSea->ID != other->ID) continue;
        const auto& ship = other->boatSea;
        ship->boatSetTouch();
        setBlockPlayer(ship->xset, ship->yset, ship->wset, ship->hset);
    }
}

std::vector<int16_t> LoadMap::roadBack(int xTo, int yTo, int steps) const {
    std::vector<int16_t> road;
    Cell p{xTo, yTo};
    for (int v = steps; v > 0; v--) {
        road.push_back(p.packed());
        for (const auto& side : sides) {
            const Cell next{p.x + side.x, p.y + side.y};
            if (next.x < 0 || next.y < 0 || next.x >= mapW || next.y >= mapH) continue;
            if (mapFind[next.x][next.y] != v - 1) continue;
            p = next;
            break;
        }
    }
    return road;
}

bool LoadMap::setContinue(int i, int j, const Array<Array<int8_t>>& mapFind) {
    return std::ranges::any_of(sides, [&](const Cell& side) {
        const int x = i + side.x, y = j + side.y;
        return x >= 0 && x < mapFind.size() && y >= 0 && y < mapFind[x].size() && mapFind[x][y] == 0;
    });
}

void LoadMap::setBlockPlayer(int x, int y, int w, int h) {
    for (int a = 0;; a = std::min(a + wTile, w)) {
        for (int e = 0;; e = std::min(e + wTile, h)) {
            const int px = x - w / 2 + a, py = y - h / 2 + e;
            if (px >= 0 && py >= 0 && px < maxWMap && py < maxHMap) mapFind[px / wTile][py / wTile] = -1;
            if (e >= h) break;
        }
        if (a >= w) break;
    }
}

void LoadMap::setBlockNPC(int x, int y, int w, int h) {
    for (int i = 0; i < w / wTile; i++)
        for (int k = 0; k < h / wTile; k++) {
            const int px = x - w / 2 + 13 + i * wTile, py = y - h / 2 + 13 + k * wTile;
            if (px >= 0 && py >= 0 && px < maxWMap && py < maxHMap) mapType[getIndex(px, py)] = T_MAP_STAND;
        }
}
