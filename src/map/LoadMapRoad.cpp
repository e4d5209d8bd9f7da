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
// A path may have 126 steps at most, as mapFind keeps the number of a step in one byte.
constexpr int mostRounds = 1000, mostSteps = 126;

}  // namespace

std::vector<int16_t> LoadMap::updateFindRoad(int xF, int yF, int xTo, int yTo, int maxSize,
                                             const Ref<MainObject>& objMain, int numindex) {
    if (xF < 0 || yF < 0 || xF >= mapW || yF >= mapH) return {};
    if (MainObject::getDistance((xF - xTo) * wTile, (yF - yTo) * wTile) <= wTile) return {};
    prepareFind(objMain, numindex);

    const auto isInside = [&](const Cell& c) { return c.x >= 0 && c.y >= 0 && c.x < mapW && c.y < mapH; };
    // A list longer than maxSize tells the caller that there is no path.
    const auto signOfNoPath = [&] { return std::vector<int16_t>(size_t(std::max(maxSize, 0) + 1)); };
    // The search runs backwards: from the destination (xF, yF) to the walker (xTo, yTo).
    const Cell destination{xF, yF}, walker{xTo, yTo};
    mapFind[xF][yF] = 1;
    Cell current = destination;
    int step = 2;
    for (int round = 0; round < mostRounds; round++) {
        // Reach the free tiles beside the current one, and go on from the one that is nearest to the walker.
        Cell best = nowhere;
        for (const auto& side : sides) {
            const Cell next{current.x + side.x, current.y + side.y};
            if (!isInside(next) || mapFind[next.x][next.y] != 0) continue;
            mapFind[next.x][next.y] = int8_t(step);
            if (next.distance(walker) < best.distance(walker)) best = next;
        }
        current = best;
        bool isDeadEnd = current == nowhere;
        // But if a tile that was reached earlier promises a shorter path, go on from there. The search has not yet gone
        // farther than `tilesAround` tiles from the destination.
        const int tilesAround = round + 2;
        for (int x = std::max(xF - tilesAround, 0); x <= std::min(xF + tilesAround, mapW - 1); x++)
            for (int y = std::max(yF - tilesAround, 0); y <= std::min(yF + tilesAround, mapH - 1); y++) {
                const int earlierStep = mapFind[x][y];
                if (earlierStep <= 1 || !setContinue(x, y, mapFind)) continue;
                const Cell earlier{x, y};
                if (earlierStep + earlier.distance(walker) >= current.distance(walker) + step) continue;
                current = earlier;
                step = earlierStep;
                isDeadEnd = false;
            }
        if (current == walker) return step > mostSteps ? signOfNoPath() : traceRoadBack(xTo, yTo, step);
        if (isDeadEnd || ++step > maxSize) return signOfNoPath();
    }
    return signOfNoPath();
}

// Marks what the search must avoid: the tiles that block the way and, at sea, the ships of others. While `objMain` is
// boarding or landing, no tile blocks his way. If `numindex` is not 0, no ship does.
void LoadMap::prepareFind(const Ref<MainObject>& objMain, int numindex) {
    const bool isBoardingOrLanding = objMain && objMain->typeActionBoat != MainObject::ACTIONBOAT_NORMAL;
    for (int x = 0; x < mapW; x++)
        for (int y = 0; y < mapH; y++)
            mapFind[x][y] = !isBoardingOrLanding && Tile_Stand(mapType[x + y * mapW]) ? -1 : 0;
    if (specMap != MAP_SEA || numindex != 0) return;
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& other = GameScreen::vecPlayers->elementAt(i);
        // A ship is marked once, for its owner. Guests aboard are skipped.
        if (!other || other == objMain || !other->boatSea || other->boatSea->ID != other->ID) continue;
        const auto& ship = other->boatSea;
        ship->boatSetTouch();
        setBlockPlayer(ship->xset, ship->yset, ship->wset, ship->hset);
    }
}

// Goes from the walker to his destination: each time to a neighbour that the search reached one step earlier.
std::vector<int16_t> LoadMap::traceRoadBack(int xTo, int yTo, int steps) const {
    std::vector<int16_t> road;
    Cell tile{xTo, yTo};
    for (int step = steps; step > 0; step--) {
        road.push_back(tile.packed());
        for (const auto& side : sides) {
            const Cell next{tile.x + side.x, tile.y + side.y};
            if (next.x < 0 || next.y < 0 || next.x >= mapW || next.y >= mapH) continue;
            if (mapFind[next.x][next.y] != step - 1) continue;
            tile = next;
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

// Blocks each tile under the rectangle, also those of which it covers only a part.
void LoadMap::setBlockPlayer(int x, int y, int w, int h) {
    for (int across = 0;; across = std::min(across + wTile, w)) {
        for (int down = 0;; down = std::min(down + wTile, h)) {
            const int px = x - w / 2 + across, py = y - h / 2 + down;
            if (px >= 0 && py >= 0 && px < maxWMap && py < maxHMap) mapFind[px / wTile][py / wTile] = -1;
            if (down >= h) break;
        }
        if (across >= w) break;
    }
}

void LoadMap::setBlockNPC(int x, int y, int w, int h) {
    constexpr int middleOfTile = 13;
    for (int i = 0; i < w / wTile; i++)
        for (int k = 0; k < h / wTile; k++) {
            const int px = x - w / 2 + middleOfTile + i * wTile, py = y - h / 2 + middleOfTile + k * wTile;
            if (px >= 0 && py >= 0 && px < maxWMap && py < maxHMap) mapType[getIndex(px, py)] = T_MAP_STAND;
        }
}
