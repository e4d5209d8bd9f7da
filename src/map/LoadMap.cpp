// The tiles of a map: which lies where, whether a hero can walk on it, and how it is drawn.
#include "map/LoadMap.h"

#include <algorithm>

#include "game/Camera.h"
#include "game/GameScreen.h"
#include "game/ObjectData.h"
#include "map/LoadMapScreen.h"
#include "net/GlobalService.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "platform/MotherCanvas.h"
#include "platform/mSystem.h"
#include "ui/GameCanvas.h"
#include "ui/LoadImageStatic.h"
#include "ui/MainScreen.h"
#include "world/Player.h"

namespace {

constexpr int tilesPerColumn = 10;
constexpr int noSheetColor = 0xEBAD54;
// In the swamp's set of tiles only three tiles have waves: number 36 and the two after it.
constexpr int swampSet = 3, swampWave = 36, swampWaves = 3;

bool isSkyTileSet(int set) { return set == 11 || set == 14; }

bool hasPicture(const Ref<MainImage>& sheet) { return sheet && sheet->img; }

void paintCell(mGraphics& g, const Ref<MainImage>& sheet, int cell, int column, int row) {
    constexpr int tileSize = LoadMap::wTile;
    g.drawRegion(sheet->img, cell / tilesPerColumn * tileSize, cell % tilesPerColumn * tileSize, tileSize, tileSize, 0,
                 float(column * tileSize), float(row * tileSize), 0);
}

}  // namespace

void LoadMap::create() {
    maxX = MotherCanvas::w / wTile + 1;
    maxY = MotherCanvas::h / wTile + 1;
}

bool LoadMap::loadmap(const Bytes& msbyte) {
    if (guarded("map", [&] { readTiles(msbyte); })) return true;
    mSystem::outloi("loi load map 2");
    return false;
}

// Everything is read before anything is replaced, so that a broken map leaves the last one as it was.
void LoadMap::readTiles(const Bytes& msbyte) {
    myReader in(msbyte);
    const int columns = in.readByte();
    const int rows = in.readByte();
    const int set = in.readByte();
    if (columns < 0 || rows < 0) throw Failure("negative size");
    const int tiles = in.checkedCount(columns * rows);
    int firstWater = fWater, firstBlocked = fStand;  // numbers of tiles
    if (set != idTile) {
        // mLockMap tells which tiles are water and which block the way. While it is missing, this map cannot be read.
        if (mLockMap.empty()) GlobalService::gI()->get_DATA(GlobalService::DATA_LOCK_MAP);
        firstWater = mLockMap[2 * set];
        firstBlocked = mLockMap[2 * set + 1];
    }
    Array<int> paints(tiles), kinds(tiles);
    for (int i = 0; i < tiles; i++) {
        paints[i] = in.readByte();
        const int v = paints[i];
        kinds[i] = v == 0 || v >= firstBlocked ? T_MAP_STAND : v < firstWater ? T_MAP_NORMAL : T_MAP_SLOW;
    }

    if (set != idTile) {
        imgTile = imgTileWater = nullptr;
        idTile = set;
        ObjectData::getImageOther(set, ObjectData::OTHER_TILE);
    }
    fWater = firstWater;
    fStand = firstBlocked;
    mapW = columns;
    mapH = rows;
    limitMap = tiles;
    maxWMap = mapW * wTile;
    maxHMap = mapH * wTile;
    limitW = maxWMap - MotherCanvas::w;
    limitH = maxHMap - MotherCanvas::h;
    mapPaint = std::move(paints);
    mapType = std::move(kinds);
    mapFind = Array<Array<int8_t>>(mapW, Array<int8_t>(mapH));
    setSky(isSkyTileSet(set));
    if (const auto& hero = GameScreen::player)
        MainScreen::cameraMain->setAll(limitW, limitH, hero->x - MotherCanvas::hw, hero->y - MotherCanvas::hh);
}

void LoadMap::setSky(bool isSky) {
    if (LoadMapScreen::isMapSky == int8_t(isSky)) return;
    LoadMapScreen::isMapSky = isSky;
    LoadImageStatic::loadImageEffBoat();
}

int LoadMap::getTile(int xset, int yset) const {
    if (xset < 0 || yset < 0 || xset >= maxWMap || yset >= maxHMap) return T_MAP_STAND;
    return mapType[getIndex(xset, yset)];
}

void LoadMap::paint(mGraphics& g) {
    const int xCam = MainScreen::cameraMain->xCam, yCam = MainScreen::cameraMain->yCam;
    const bool isLow = GameCanvas::lowGraphic;
    if (!isLow && !hasPicture(imgTileWater))
        imgTileWater = ObjectData::getImageOther(idTile, ObjectData::OTHER_TILE_WATER);
    if (!hasPicture(imgTile)) {
        imgTile = ObjectData::getImageOther(idTile, ObjectData::OTHER_TILE);
        g.setColor(noSheetColor);
        g.fillRect(xCam, yCam, MotherCanvas::w, MotherCanvas::h);
        return;
    }

    // The water has waves for seven ticks, and is still for the next seven. Every other time the waves come from the
    // second half of the sheet.
    const bool isWaveShown = !isLow && GameCanvas::gameTick % 14 <= 6;
    const bool isSecondWave = GameCanvas::gameTick / 14 % 2 == 0;
    const int firstWave = idTile == swampSet ? swampWave : fWater;
    const int waves = idTile == swampSet ? swampWaves : fStand - fWater;

    const int firstX = std::max(xCam / wTile - 1, 0), endX = std::min(mapW, firstX + maxX + 2);
    const int firstY = std::max(yCam / wTile - 1, 0), endY = std::min(mapH, firstY + maxY + 2);
    for (int x = firstX; x < endX; x++)
        for (int y = firstY; y < endY; y++) {
            const int t = mapPaint[x + y * mapW];
            if (t < 1) continue;
            const int wave = t - firstWave;
            if (!isWaveShown || wave < 0 || wave >= waves)
                paintCell(g, imgTile, t - 1, x, y);
            else if (hasPicture(imgTileWater))
                paintCell(g, imgTileWater, isSecondWave ? wave + waves : wave, x, y);
        }
}
