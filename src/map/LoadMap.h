#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "platform/DataInputStream.h"
#include "platform/MyHashTable.h"
#include "platform/myReader.h"

class ItemMap;
class MainImage;
class MainItemMap;
class MainObject;
class Point;
class mGraphics;

// The map that the player is on: a grid of square tiles, the scenery on them, and the search for paths. There is
// one LoadMap, in GameCanvas. The tables that all maps share are static.
class LoadMap : public Object {
public:
    void create();

    // Kinds of ground: STAND blocks the way, SLOW is water.
    static constexpr int T_MAP_NULL = -1;
    static constexpr int T_MAP_NORMAL = 0;
    static constexpr int T_MAP_STAND = 1;
    static constexpr int T_MAP_SLOW = 2;

    // Kinds of maps, the values of specMap. STRAIT, GOTO_SKY and GOTO_TEMPLE are crossings without a map of tiles.
    static constexpr int8_t MAP_NORMAL = 0;
    static constexpr int8_t MAP_THACH_DAU = 1;
    static constexpr int8_t MAP_PHO_BANG = 2;
    static constexpr int8_t MAP_TRAIN = 3;
    static constexpr int8_t MAP_SEA = 4;
    static constexpr int8_t MAP_STRAIT = 5;
    static constexpr int8_t MAP_PHO_BANG_VUON_CAM = 6;
    static constexpr int8_t MAP_PHO_BANG_GLADE = 7;
    static constexpr int8_t MAP_GOTO_SKY = 8;
    static constexpr int8_t MAP_SAN_BOSS = 9;
    static constexpr int8_t MAP_TOWER = 10;
    static constexpr int8_t MAP_CHIEM_DAO = 11;
    static constexpr int8_t MAP_GOTO_TEMPLE = 12;

    // Numbers of maps.
    static constexpr int IDMAP_FIGHT_CLAN_MAP_FIGHT = 985;
    static constexpr int IDMAP_FIGHT_CLAN_ROOM_TRONG = 986;
    static constexpr int IDMAP_FIGHT_CLAN_ROOM_NGOAI = 987;
    static constexpr int IDMAP_PVP = 995;
    static constexpr int IDMAP_PVP_CLAN = 996;
    static constexpr int IDMAP_ROOM_PVP_CLAN = 997;
    static constexpr int IDMAP_DAU_CHIEM_DAO_1 = 157;
    static constexpr int IDMAP_CHO_CHIEM_DAO_1 = 158;
    static constexpr int IDMAP_DAU_CHIEM_DAO_2 = 159;
    static constexpr int IDMAP_CHO_CHIEM_DAO_2 = 160;
    static constexpr int IDMAP_DAU_CHIEM_DAO_3 = 161;
    static constexpr int IDMAP_CHO_CHIEM_DAO_3 = 162;

    // -- Tiles ---------------------------------------------------------------------------------------------------
    // Reads the tiles of a map. If that fails, keeps the last map and returns false.
    bool loadmap(const Bytes& msbyte);
    // Sets whether the map lies in the sky, where ships leave other wakes.
    static void setSky(bool isSky);
    void paint(mGraphics& g);
    void update() {}
    // Returns the kind of ground at a point of the map. Outside the map everything blocks.
    int getTile(int xset, int yset) const;
    int getIndex(int xset, int yset) const { return xset / wTile + yset / wTile * mapW; }
    static bool Tile_Stand(int type) { return type == T_MAP_STAND || type == T_MAP_NULL; }
    // Return the number of an area as players see it. The first area is 0 here, and 1 for them.
    static int8_t getAreaPaint() { return getShowArea(Area); }
    static int8_t getShowArea(int8_t area) { return int8_t(area + 1); }

    // -- Scenery -------------------------------------------------------------------------------------------------
    // Read the whole table of templates, or a single one.
    static void load_Table_Map(const Ref<DataInputStream>& iss, bool isSave);
    static void load_Table_Map(const Ref<DataInputStream>& iss);
    // Returns a template. An unknown one is requested, and a placeholder returned.
    static Ref<MainItemMap> get_Item(int16_t id);
    void load_ItemMap(const Bytes& msbyte);
    void Block_TileMap_Item(int indexW, int indexH, const Array<Array<int>>& mb);
    // Places the waiting things (mItemMapNonData) whose template has come.
    void checkSetItemMap();
    // Called in each tick. Calls checkSetItemMap a little after templates have come.
    void placeLateScenery();

    // -- Names and villages --------------------------------------------------------------------------------------
    // Reads the names of all maps. Without a stream, requests them from the server.
    static void LoadNameMap(const Ref<DataInputStream>& iss, bool isSave);
    static std::string getNameMap(int index);
    // Whether this map is a village.
    bool mapLang() const;

    // -- Paths ---------------------------------------------------------------------------------------------------
    // Returns a walker's path. Despite the names, he starts on the tile (xTo, yTo), and his goal is the tile (xF, yF).
    // Each entry is a tile, as column × 256 + row. The path is empty if the goal lies outside the map or is at most
    // one tile away. If no path is found, returns `maxSize` + 1 zeros instead. At sea, the ships of others block the
    // way if `numindex` is 0.
    std::vector<int16_t> updateFindRoad(int xF, int yF, int xTo, int yTo, int maxSize, const Ref<MainObject>& objMain,
                                        int numindex = 0);
    // Whether a tile has a neighbour that the search has not reached yet.
    static bool setContinue(int i, int j, const Array<Array<int8_t>>& mapFind);
    // Block a rectangle, in pixels, whose middle is (x, y).
    void setBlockPlayer(int x, int y, int w, int h);  // under a ship, for one search of a path
    void setBlockNPC(int x, int y, int w, int h);     // under a person, for as long as the map is shown

    // The exits to other maps that are shown with an arrow.
    inline static ofHero<Made<mVector<Point>>> vecPointChange;
    inline static ofHero<Made<MyHashTable<MainItemMap>>> hashMapItem;  // the templates of scenery
    // The scenery on the map, in six layers. Layer 3 is drawn among the figures.
    inline static ofRun<Array<Ref<mVector<MainItemMap>>>> mItemMap{Array<Ref<mVector<MainItemMap>>>(6)};
    inline static ofHero<Made<mVector<ItemMap>>> mItemMapNonData;  // scenery that waits for its template
    // Two numbers for each set of tiles: the first tile that is water, and the first that blocks the way.
    inline static ofRun<Array<int8_t>> mLockMap;
    inline static ofRun<Array<int16_t>> mMapLang;  // the maps that are villages
    // The columns of mSea, the sea routes. `howToLand` is ACTIONBOAT_DOWN or ACTIONBOAT_DOWN_2. When several players
    // land at a quay, their ships form a line, to the right if `sideOfNextShip` is positive, to the left if negative.
    enum { mapOfQuay, mapBehindSea, howToLand, xOfQuay, yOfQuay, sideOfNextShip };
    inline static ofRun<Array<std::array<int16_t, 6>>> mSea;
    // Transforms of the arrows at the exits: left, right, up, down.
    static constexpr int mTranPointChangeMap[4] = {5, 4, 1, 0};
    inline static ofRun<int> idTile = -1;  // the number of the set of tiles
    static constexpr int wTile = 24;
    inline static ofRun<Ref<MainImage>> imgTile;
    inline static ofRun<Ref<MainImage>> imgTileWater;
    // For how many repaints the world still shakes. With 100 + n it only jumps up and down, for n repaints.
    inline static ofHero<int> timeVibrateScreen = 0;
    // On the training map, experience adds up until the player takes it.
    inline static ofHero<int> currentXp = 0;  // how much has added up
    inline static ofHero<int> maxXp = 0;      // the most that can add up
    inline static ofHero<int8_t> Area = 0;
    inline static ofHero<int8_t> specMap = MAP_NORMAL;
    inline static ofHero<int8_t> numPlayerMap = 0;     // how many players are in the area
    inline static ofHero<int8_t> maxnumPlayerMap = 0;  // how many players it has room for
    inline static ofRun<Array<std::string>> mNameMap{"aa", "bb", "cc", "dd", "ee", "ff"};
    inline static ofRun<Array<std::string>> mStrNameMapNPC;  // the name of this map, broken into lines
    inline static ofHero<bool> isOnlineMap = true;           // false on a crossing
    // 0 while no template is requested, else 1000 plus the number of requested templates that have not come.
    inline static ofHero<int> demSendTem = 0;

    int idMap = 0;
    int mapW = 0;
    int mapH = 0;
    // The farthest place of the camera, in pixels.
    int limitW = 0;
    int limitH = 0;
    int limitMap = 0;  // the number of tiles
    // How many tiles the screen shows in a row and in a column.
    int maxX = 0;
    int maxY = 0;
    // The size of the map in pixels.
    int maxWMap = 0;
    int maxHMap = 0;
    int idLastMap = 0;    // the map that the hero has come from
    Array<int> mapPaint;  // the picture of each tile
    Array<int> mapType;   // the kind of ground of each tile
    // The state of each tile in the search for a path, by column and row. -1: blocked, 0: not reached yet, else the
    // step at which it was reached.
    Array<Array<int8_t>> mapFind;
    // The numbers of the first tile that blocks the way and of the first that is water, in this map's set of tiles.
    int fStand = 0;
    int fWater = 0;

private:
    void readTiles(const Bytes& msbyte);
    static void requestTemplate(const Ref<MainItemMap>& itemTemplate);
    // Puts a thing on the map. If its template has not come, the thing waits in mItemMapNonData. `index` only decides
    // whether a lamp flickers.
    void placeItem(const Ref<MainItemMap>& itemTemplate, int x, int y, int index);
    void prepareFind(const Ref<MainObject>& objMain, int numindex);
    std::vector<int16_t> traceRoadBack(int xTo, int yTo, int steps) const;
};
