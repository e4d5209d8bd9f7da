// Changes of the map and the area, the weather, and crossings.
#include <array>

#include "effects/Point.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/MsgArea.h"
#include "game/SaveRms.h"
#include "map/DataMap.h"
#include "map/Effect_Map.h"
#include "map/KeyChallenge.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "map/MapBackGround.h"
#include "map/MapGotoSky.h"
#include "map/MapGotoTemple.h"
#include "map/MapOff_Strait.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "platform/mImage.h"
#include "readers/Fighters.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Boat.h"
#include "world/Player.h"

namespace {

constexpr int8_t NO_TILES = 0, HAS_TILES = 1;

// What both CHANGE_MAP and CHANGE_MAP_NON_DATA tell.
// `view`: whether the player takes part (GameScreen::VIEW_NORMAL) or watches (VIEW_KHANGIA).
// `data`: whether the map has tiles. Only a crossing has NO_TILES.
struct Arrival {
    int8_t view, data;
};

// The side of the map at which an exit lies decides which arrow points there. With NONE the exit is not shown.
enum Side { LEFT, RIGHT, UP, DOWN, NONE };

Side sideOf(const Point& p, int idMap) {
    constexpr int nearEdge = 115, nearTop = 73;
    const int w = GameCanvas::loadmap->mapW * LoadMap::wTile, h = GameCanvas::loadmap->mapH * LoadMap::wTile;
    const bool isWaitingRoom = idMap >= 158 && idMap <= 166 && idMap % 2 == 0;
    const bool isBattle = idMap >= 157 && idMap <= 165 && idMap % 2 != 0;
    const bool hidesExitsAtTop = (idMap >= 167 && idMap <= 176) || idMap == 190;
    const bool hasNoExitUp = idMap == 191;
    if (isWaitingRoom && p.y < h - nearEdge) return UP;
    if (isBattle) return NONE;
    if (hidesExitsAtTop && p.y < nearTop) return NONE;
    if (p.x < nearEdge) return LEFT;
    if (p.x > w - nearEdge) return RIGHT;
    return p.y > h - nearEdge || hasNoExitUp ? DOWN : UP;
}

// Places the arrow of an exit, and the name of the map behind it. Point `p` is the exit, and becomes the arrow.
void placeArrow(Point& p, Side side) {
    // The arrow moves in the direction (vx, vy), again and again. xName, yName and yArrow are distances from the exit.
    struct Row {
        int align, vx, vy, xName, yName, yArrow;
    };
    // One row for each side: left, right, up, down.
    static constexpr Row rows[] = {{mFont::LEFT, -1, 0, -8, -18, 0},
                                   {mFont::RIGHT, 1, 0, 8, -18, 0},
                                   {mFont::CENTER, 0, -1, 0, 0, -10},
                                   {mFont::CENTER, 0, 1, 0, -20, 0}};
    const auto& row = rows[side];
    p.dis = side;
    p.f = row.align;
    p.vx = row.vx;
    p.vy = row.vy;
    p.x2 = p.x + row.xName;
    p.y2 = p.y + row.yName;
    p.y += row.yArrow;
}

// Reads the hero's area, place, hit points and mana. Returns whether the player takes part or watches.
int8_t readHero(Message& msg) {
    auto& in = msg.reader();
    const auto& hero = GameScreen::player;
    GameCanvas::loadMapScr->area = in.readByte();
    const auto view = in.readByte();
    hero->posTransRoad = {};
    hero->x = in.readShort();
    hero->y = in.readShort();
    enum { MAX_HP, HP, MAX_MP, MP };
    const std::array points{in.readInt(), in.readInt(), in.readInt(), in.readInt()};
    // This message may have waited while the hero boarded a ship. If a newer one has changed his hit points since,
    // these values are outdated, and he keeps what he has.
    if (!hero->setHpUnlessOutdated(points[HP], msg.number)) return view;
    hero->maxHp = points[MAX_HP];
    hero->maxMp = points[MAX_MP];
    fighters::reviveIfHealed(*hero);
    hero->Mp = points[MP];
    return view;
}

Arrival readArrival(Message& msg, int16_t idmap) {
    constexpr int ticksUntilDuel = 60;
    auto& in = msg.reader();
    GameCanvas::loadmap->idMap = idmap;
    Interface_Game::nameMap = "";
    const auto view = readHero(msg);
    const auto& hero = GameScreen::player;
    hero->toX = hero->x;
    hero->toY = hero->y;
    const auto data = in.readByte();
    const auto kind = in.readByte();
    if (LoadMap::specMap == LoadMap::MAP_TRAIN) hero->isBeginTrain = false;
    // At sea the hot keys fire the ship's weapon. When the hero leaves a sea map, they get his skills back.
    const bool wasAtSea = LoadMap::specMap == LoadMap::MAP_SEA;
    LoadMap::specMap = kind;
    if (wasAtSea) guarded("hot keys", [] { SaveRms::loadHotKey(SaveRms::datahotKeySkill); });
    if (kind == LoadMap::MAP_THACH_DAU && GameCanvas::readMess->check_IDMap_PVP()) GameScreen::tickPvP = ticksUntilDuel;
    return {view, data};
}

void beginCrossing() {
    constexpr bool isLastPart = false;
    LoadMap::isOnlineMap = false;
    switch (LoadMap::specMap) {
        case LoadMap::MAP_STRAIT:
            return GameCanvas::readMess->LoadStrait(isLastPart);
        case LoadMap::MAP_GOTO_SKY:
            return MapGotoSky::setPos();
        case LoadMap::MAP_GOTO_TEMPLE:
            return MapGotoTemple::setPos();
        default:
            throw Failure("no such voyage");
    }
}

void useTiles(const Bytes& tiles) {
    LoadMap::isOnlineMap = true;
    if (!GameCanvas::loadmap->loadmap(tiles)) throw Failure("no map");
}

void useExits(const DataMap& map) {
    LoadMap::vecPointChange->removeAllElements();
    for (int i = 0; i < map.vecPointShown->size(); i++)
        LoadMap::vecPointChange->addElement(map.vecPointShown->elementAt(i));
}

Ref<Effect_Map> makeWeather(int8_t kind, int8_t level) {
    return kind < 0 || GameCanvas::lowGraphic ? nullptr : make<Effect_Map>(kind, level);
}

// Reads the weather and how the hero arrives; for a training map, also the tiles on which heroes train.
void readWeatherAndEntry(myReader& in) {
    const auto kind = in.readByte();
    const auto level = in.readByte();
    LoadMapScreen::typeChangeMap = in.readByte();
    GameScreen::effMap = makeWeather(kind, level);
    if (LoadMap::specMap != LoadMap::MAP_TRAIN) return;
    GlobalService::gI()->Get_Xp_Map_Train(GlobalService::XP_TRAIN_LOOK);
    Player::AutoFireCur = Player::typeAutoFireMain;
    const int spots = in.checkedCount(in.readByte(), 2);
    MainObject::mPosMapTrain = Array<Array<int>>(spots);
    for (auto& spot : MainObject::mPosMapTrain) {
        const int column = in.readByte();
        const int row = in.readByte();
        spot = {column, row};
    }
    Player::strTimeChange = in.text();
}

// Puts the hero on his ship at sea, and on his feet on land. On a crossing this leaves his ship as it is.
void boardOrLand(bool isCrossing) {
    const auto& hero = GameScreen::player;
    if (LoadMap::specMap == LoadMap::MAP_SEA) {
        hero->boatSea = make<Boat>(hero->ID, hero->x, hero->y, 0, int8_t(hero->type_left_right));
        hero->setSpeed(4, 3);
        hero->vySea = 4;
        if (!GameCanvas::lowGraphic) GameScreen::effSea = make<Effect_Map>(Effect_Map::SEA, int8_t(0));
    } else if (!isCrossing) {
        hero->boatSea = nullptr;
        hero->setSpeed(7, 7);
        GameScreen::effSea = nullptr;
    }
}

bool isLoading() { return GameCanvas::currentScreen == GameCanvas::loadMapScr; }

// Returns whether the hero may take a ship to the next map. He may not while he is on no map yet, on a crossing, or
// while a map loads: then he enters the next map at once.
bool maySail() {
    const bool isOnMap = GameCanvas::loadmap->idMap != 0;
    return isOnMap && LoadMap::isOnlineMap && !isLoading();
}

// Keeps the message of a map change until the hero has sailed off. Then Player::enterMapBehindSea reads the rest of it.
void keepForLater(ReadMessenge& reader, const Ref<Message>& msg, int16_t id, bool isWithoutData) {
    reader.msgLuu = msg;
    reader.idMapLuu = id;
    ReadMessenge::isNondata = isWithoutData;
}

// Remembers a map's data. When too many maps are remembered, the game first forgets all of them, and later asks again
// for those that it needs.
void remember(int16_t id, const Ref<DataMap>& map) {
    constexpr int mostMaps = 256;
    constexpr size_t mostBytes = 3 << 20;
    auto& known = *DataMap::hashDataMap;
    size_t bytes = 0;
    for (const auto& [_, one] : known) bytes += one->dataMap.size() + one->dataItemMap.size();
    if (known.size() >= mostMaps || bytes >= mostBytes) known.clear();
    known.put(id, map);
}

void leaveMap() {
    if (!GameScreen::player) throw Failure("nobody travels");
    GameCanvas::loadMapScr->Show();
    GameScreen::RemoveLoadMap();
}

}  // namespace

void ReadMessenge::ChangeMap(const Ref<Message>& msg) {
    GameCanvas::clearMove();
    const auto id = msg->reader().readShort();
    actionChangeMap = 0;
    GameCanvas::loadmap->idLastMap = GameCanvas::loadmap->idMap;
    if (maySail() && setMapSea(id))
        keepForLater(*this, msg, id, false);
    else
        readChangeMapNew(msg, id);
}

void ReadMessenge::ChangeMapNonData(const Ref<Message>& msg) {
    const auto id = msg->reader().readShort();
    actionChangeMap = 0;
    GameCanvas::loadmap->idLastMap = GameCanvas::loadmap->idMap;
    if (maySail() && setMapSea(id))
        keepForLater(*this, msg, id, true);
    else
        readChangeMapNonData(msg, id);
}

bool ReadMessenge::setMapSea(int id) {
    for (const auto& route : LoadMap::mSea) {
        if (route[LoadMap::mapBehindSea] != id || route[LoadMap::mapOfQuay] != GameCanvas::loadmap->idLastMap) continue;
        GameScreen::player->setActionSea(fighters::howToBoard(route[LoadMap::howToLand]), route[LoadMap::xOfQuay],
                                         route[LoadMap::yOfQuay]);
        return true;
    }
    return false;
}

bool ReadMessenge::check_IDMap_PVP() {
    switch (GameCanvas::loadmap->idMap) {
        case 58:
        case 59:
        case 109:
        case 119:
        case 120:
        case 121:
        case 123:
            return true;
        default:
            return false;
    }
}

// Reads a map with its data.
void ReadMessenge::readChangeMapNew(const Ref<Message>& msg, int16_t idmap) {
    leaveMap();
    GameCanvas::loadMapScr->expectMap(idmap);
    int8_t data = HAS_TILES;
    guarded("CHANGE_MAP", [&] {
        auto& in = msg->reader();
        const auto map = make<DataMap>();
        const auto arrival = readArrival(*msg, idmap);
        data = arrival.data;
        if (data == HAS_TILES) {
            const auto bytesOfTiles = in.readInt();
            if (bytesOfTiles > 0) map->setDataMap(in.readBytes(bytesOfTiles));
            useTiles(map->dataMap);
            const auto bytesOfScenery = in.readInt();
            if (bytesOfScenery > 0) map->setDataItemMap(in.readBytes(bytesOfScenery));
            GameCanvas::loadMapScr->mItemMap = map->dataItemMap;
            map->setAddVecPointMap(msg);
            for (int i = 0; i < map->vecPointMap->size(); i++) {
                const auto& point = map->vecPointMap->elementAt(i);
                const auto side = sideOf(*point, idmap);
                if (side == NONE) continue;
                placeArrow(*point, side);
                map->vecPointShown->addElement(point);
            }
            useExits(*map);
        } else if (data == NO_TILES) {
            beginCrossing();
        }
        LoadMapScreen::IDBack = map->IdBack = in.readByte();
        LoadMapScreen::HBack = map->hBack = in.readShort();
        LoadMapScreen::isNextMap = true;  // from here on the hero can enter, even if the rest of the message is broken
        if (data == HAS_TILES) GameCanvas::gameScr->setTypeViewPlayer(arrival.view);
        readWeatherAndEntry(in);
        Interface_Game::nameMap = map->nameMap = in.text();
        remember(idmap, map);
    });
    if (!LoadMapScreen::isNextMap) return GameCanvas::loadMapScr->requestMapAgain();
    const bool isCrossing =
        data != HAS_TILES || LoadMap::specMap == LoadMap::MAP_STRAIT || LoadMap::specMap == LoadMap::MAP_GOTO_SKY;
    boardOrLand(isCrossing);
}

// Reads a change to a map whose data the game has remembered.
void ReadMessenge::readChangeMapNonData(const Ref<Message>& msg, int16_t idmap) {
    leaveMap();
    GameCanvas::loadMapScr->expectMap(idmap);
    const auto map = DataMap::hashDataMap->get(idmap);
    if (!map) return GameCanvas::loadMapScr->requestMapAgain();
    int8_t data = HAS_TILES;
    guarded("CHANGE_MAP_NON_DATA", [&] {
        auto& in = msg->reader();
        const auto arrival = readArrival(*msg, idmap);
        data = arrival.data;
        if (data == HAS_TILES) {
            useTiles(map->dataMap);
            GameCanvas::loadMapScr->mItemMap = map->dataItemMap;
            useExits(*map);
        } else if (data == NO_TILES) {
            beginCrossing();
        }
        LoadMapScreen::HBack = map->hBack;
        LoadMapScreen::IDBack = map->IdBack;
        LoadMapScreen::isNextMap = true;
        Interface_Game::nameMap = map->nameMap;
        if (data == HAS_TILES) GameCanvas::gameScr->setTypeViewPlayer(arrival.view);
        readWeatherAndEntry(in);
    });
    if (!LoadMapScreen::isNextMap) return GameCanvas::loadMapScr->requestMapAgain();
    const bool isCrossing = data != HAS_TILES || LoadMap::specMap == LoadMap::MAP_STRAIT;
    boardOrLand(isCrossing);
}

void ReadMessenge::ChangeArea(const Ref<Message>& msg) {
    // The hero may still be boarding a ship to another map. This area belongs to that map, so he enters it at once.
    if (msgLuu) {
        GameScreen::player->setNextSea();
        GameScreen::player->enterMapBehindSea();
    }
    // While the game waits for a new map, a change of area is ignored. The message with the map names the area as well.
    if (isLoading() && !LoadMapScreen::isNextMap) return;
    LoadMapScreen::typeChangeMap = 0;
    GameCanvas::loadmap->idLastMap = GameCanvas::loadmap->idMap;
    leaveMap();
    GameCanvas::loadMapScr->expectMap(int16_t(GameCanvas::loadmap->idMap));
    const bool isRead = guarded("CHANGE_AREA", [&] {
        auto& in = msg->reader();
        const auto view = readHero(*msg);
        LoadMapScreen::IDBack = in.readByte();
        LoadMapScreen::HBack = in.readShort();
        LoadMapScreen::isNextMap = true;
        GameCanvas::gameScr->setTypeViewPlayer(view);
    });
    if (!isRead && !LoadMapScreen::isNextMap) GameCanvas::loadMapScr->requestMapAgain();
}

void ReadMessenge::AreaStatus(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto howFullAreasAre = in.readBytes(in.readByte());
    const auto choice = make<MsgArea>();
    choice->setinfoChangeArea(howFullAreasAre, MsgArea::TYPE_AREA);
    GameCanvas::Start_Current_Dialog(choice);
}

// The server asks whether the hero, who is at an exit, wants to leave. He does if he stands still and does not fight by
// himself. Otherwise nothing is answered.
void ReadMessenge::Ok_Change_Map_Link(const Ref<Message>& msg) {
    if (Player::AutoFireCur < 1 && GameScreen::player->Action == MainObject::AC_STAND)
        GlobalService::gI()->OkChangeMapLink();
}

void ReadMessenge::updateNumPlayerMap(const Ref<Message>& msg) {
    LoadMap::numPlayerMap = msg->reader().readByte();
    LoadMap::maxnumPlayerMap = msg->reader().readByte();
}

void ReadMessenge::setWeather(const Ref<Message>& msg) {
    const bool isDark = LoadMapScreen::isSuperBoss;  // darkness stays until the hero leaves the map
    if (GameCanvas::lowGraphic || isDark) return;
    const auto kind = msg->reader().readByte();
    const auto level = msg->reader().readByte();
    GameScreen::effMap = makeWeather(kind, level);
    const auto& back = GameCanvas::mapBack;
    if (!back) return;
    if (kind == Effect_Map::SNOW) back->setSkySnow();
    if (kind == Effect_Map::RAIN_THUNDER) back->setSkyDragon();
    if (kind == Effect_Map::DARK) {
        back->setDark();
        LoadMapScreen::isSuperBoss = true;
    }
}

// -- Crossings -------------------------------------------------------------------------------------------------------

void ReadMessenge::Strait(const Ref<Message>& msg) {
    auto& in = msg->reader();
    // Reads the row of arrows that the player must now press, one picture for each, and the time that he has.
    const auto readTask = [&] {
        Array<Ref<mImage>> pictures(in.checkedCount(in.readByte(), 4));
        for (auto& picture : pictures) picture = mImage::createImage(in.readBytes(in.readInt()), 0, 0);
        const auto time = in.readInt();
        KeyChallenge::isRunning = true;
        mImgCapStrait = pictures;
        MapOff_Strait::timeStrait = time;
        MapOff_Strait::timebegin = GameCanvas::timeNow;
        MapOff_Strait::tickSendDie = 0;
        Player::indexRhythm = -1;  // no arrow is pressed yet
    };
    const auto endTask = [](const std::string& text) {
        KeyChallenge::isRunning = false;
        mImgCapStrait = {};
        Interface_Game::addInfoPlayerNormal(text, mFont::sans_7_white);
        Player::indexRhythm = -1;
    };
    switch (in.readByte()) {
        case CAPCHAR_STRAIT:
            MapOff_Strait::setTypeMoveStrait(Player::STRAIT_FREE);
            readTask();
            break;
        case CAPCHAR_STRAIT_FAIL:
            endTask(T::StraitFail);
            MapOff_Strait::setTypeMoveStrait(Player::STRAIT_DIE);
            break;
        case CAPCHAR_STRAIT_FINISH:
            endTask(T::StraitFinish);
            MapOff_Strait::setTypeMoveStrait(Player::STRAIT_FINISH);
            break;
        case CAPCHAR_GOTO_SKY:
            GameScreen::player->typeMoveGotoSky = Player::GOTO_CAPCHAR;
            readTask();
            break;
        case CAPCHAR_GOTO_SKY_FAIL:
            endTask(T::gotoSkyFail);
            MapGotoSky::setTypeMoveStrait(Player::GOTO_DIE);
            break;
        case CAPCHAR_GOTO_SKY_FINISH:
            endTask(T::gotoSkyFinish);
            if (LoadMap::specMap == LoadMap::MAP_GOTO_SKY) MapGotoSky::setTypeMoveStrait(Player::GOTO_FINISH);
            if (LoadMap::specMap == LoadMap::MAP_GOTO_TEMPLE) MapGotoTemple::setTypeMoveStrait(Player::GOTO_FINISH);
            break;
        default:
            break;
    }
}

void ReadMessenge::LoadStrait(bool isFinish) {
    using Scene = MapOff_Strait;
    const int w = MotherCanvas::w, h = MotherCanvas::h;
    const auto& hero = GameScreen::player;
    if (!isFinish) KeyChallenge::clear();
    Scene::setTypeMoveStrait(Player::STRAIT_FREE);
    GameCanvas::loadMapScr->mItemMap = {};
    MainScreen::cameraMain->setCamera(0, 0);
    Scene::xHardCodeMapStrait = w / 3;
    Scene::isFinish = isFinish;
    Scene::vxHardcodeStrait = isFinish ? 8 : 6;
    Scene::yHarcodeMapStrait = h / 5 * (isFinish ? 3 : 4);
    hero->x = isFinish ? 0 : w / 3;
    hero->y = Scene::yHarcodeMapStrait + (isFinish ? 20 : 0);
    hero->Dir = hero->type_left_right = MainObject::DIR_RIGHT;
    hero->boatSea = make<Boat>(hero->ID, hero->x, hero->y, 0, int8_t(MainObject::DIR_RIGHT));
    hero->boatSea->setPartImage(hero->myBoat, hero->typePirate);
    Player::isShowDie = Player::SHIP_SAILS;
    Player::isChangeLine = false;
    hero->lineShowStraitCur = hero->lineShowStraitNext = 2;

    Scene::xOffline = 0;
    Scene::yOffline = Scene::yHarcodeMapStrait - 40;
    for (const auto& list :
         {Scene::vecSongTuong, Scene::vecSongBien, Scene::vecDaBien, Scene::vecEffDie, Scene::vecEffSongTuong})
        list->removeAllElements();
    constexpr int tileSize = LoadMap::wTile, waveFrames = 7;
    // By how many pixels the coast drops from each tile to the next one on the right.
    const int slope = isFinish ? 5 : -5;
    // The waves along the coast.
    for (int i = 0; i < w / tileSize + 4; i++) {
        const auto wave = make<Point>(tileSize * i, slope * i);
        wave->frame = CRes::random(waveFrames);
        Scene::vecSongTuong->addElement(wave);
    }
    // The waves on the sea, in columns from the coast down to the lower edge of the screen.
    for (int i = 0; i <= w / tileSize + 1; i++)
        for (int j = 0; j <= (h - Scene::yOffline + 6 + 10 * i) / tileSize; j++) {
            const auto wave = make<Point>(tileSize * i, -6 + slope * i + tileSize * j);
            wave->frame = CRes::random(waveFrames);
            wave->isSmall = CRes::random(10) == 0;  // whether the wave is shown at first
            Scene::vecSongBien->addElement(wave);
        }
}
