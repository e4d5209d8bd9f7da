// The world screen: arriving on a map, and the figures that the server puts there, moves and takes away.
#include <gtest/gtest.h>

#include <map>

#include "character/MainHelp.h"
#include "character/MainSkill.h"
#include "character/Skill_Info.h"
#include "effects/EffectNum.h"
#include "effects/Point.h"
#include "game/CharPartInfo.h"
#include "game/Hotkey.h"
#include "game/Interface_Game.h"
#include "game/SaveImageRMS.h"
#include "map/DataMap.h"
#include "map/Effect_Map.h"
#include "map/MapBackGround.h"
#include "readers/ReadMessenge.h"
#include "social/Clan_Screen.h"
#include "tests/support/World.h"
#include "ui/iCommand.h"
#include "ui/MainDialog.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "world/Boat.h"
#include "world/ItemMap.h"
#include "world/ObjMove.h"

namespace {

using S = GameScreen;

// Somebody who tells what happens.
struct Figure : MainObject {
    // The target equals the position, so a new figure has nowhere to go. Without a log it stays
    // silent.
    void create(int id, int kind, int px, int py, std::string* l = nullptr) {
        MainObject::create();
        ID = int16_t(id);
        typeObject = int8_t(kind);
        x = toX = px;
        y = toY = py;
        wOne = hOne = 20;
        vMax = 7;
        isInfo = true;
        timeBeginUpdateMove = -1;
        log = l;
    }
    // The update of the base class is not called, so a figure stays where a test puts it and the
    // log shows just what the screen asked of it.
    void update() override { told('u'); }
    void paint(mGraphics&) override {
        // The call is noted before it can fail, so the log shows the attempt too.
        told('p');
        if (fails) throw Failure("no picture");
    }
    void paintHideAvatar(mGraphics&) override { told('h'); }
    void paintOnlyShadown(mGraphics&) override { told('s'); }
    // Writes the letter of the call, the number and a space, so an update of figure 2 reads as "u2
    // ".
    void told(char what) {
        if (log) *log += what + std::to_string(ID) + " ";
    }
    std::string* log = nullptr;
    bool fails = false;
};

// Stands in the list of things on the map and notes when it is drawn. It needs a log, unlike a
// figure, and counts as on the screen wherever the camera is.
struct Tree : MainItemMap {
    void create(int id, int py, int8_t kind, std::string* l) {
        MainItemMap::create();
        IDItem = int16_t(id);
        y = ySort = py;
        TypeItem = kind;
        log = l;
    }
    bool isInScreen() override { return true; }
    void paint(mGraphics&) override { *log += "t" + std::to_string(IDItem) + " "; }
    std::string* log = nullptr;
};

struct Spark : MainEffect {
    void create(std::string* l, std::string n) {
        log = l;
        name = std::move(n);
    }
    // Puts its successor into the very queue that is being worked off, which shows whether that
    // one begins in the same tick or the next. Returning false stands for an effect that could not
    // begin.
    bool CreateEffectSkill() override {
        *log += "+" + name + " ";
        if (next) S::vecEffTam->addElement(next);
        return !isRefused;
    }
    void update() override {
        *log += name + " ";
        // An effect that begins with f at 0 ends with its second update, so its name appears twice
        // in the log after the "+".
        if (++f >= 2) isStop = true;
    }
    Ref<Spark> next;
    std::string* log = nullptr;
    std::string name;
    bool isRefused = false;
};

struct WorldScreen : testing::Test, World {
    LoadMap& map() { return *GameCanvas::loadmap; }
    Ref<LoadMapScreen> loading() { return GameCanvas::loadMapScr; }

    // What the server says of a map. The defaults make an ordinary map of 40 x 30 tiles without
    // weather, things or ways out, so a test names just what it needs, in the order of the fields.
    struct Change {
        int id = 2, x = 300, y = 200, view = 0, data = 1, kind = 0, weather = -1, entry = 0;
        Bytes tiles = plainMap(40, 30), things = {};
        std::vector<std::pair<int, int>> ways = {};
    };
    // The order is that of the wire. Zone 3 and the values 90, 80, 70 and 60 are fixed, and tests
    // look for them again in the hero.
    static Fields message(const Change& c) {
        Fields f;
        f.S(c.id).B(3).B(c.view).S(c.x).S(c.y).I(90).I(80).I(70).I(60).B(c.data).B(c.kind);
        // Tiles, things and ways are sent just with data = 1; other messages go straight on to the
        // part behind them.
        if (c.data == 1) {
            f.data(c.tiles).data(c.things).B(int(c.ways.size()));
            for (const auto& [x, y] : c.ways) f.U("out").S(x).S(y);
        }
        f.B(5).S(100).B(c.weather).B(2).B(c.entry);
        // Training has four more fields between the common part and the name, so the name would be
        // misread if they were left out.
        if (c.kind == LoadMap::MAP_TRAIN) f.B(1).B(6).B(5).U("soon");
        return f.U("Somewhere");
    }
    void change(const Change& c) { receive(GlobalService::CHANGE_MAP, message(c)); }
    // Until the hero stands on the new map.
    void arrive() {
        // The loading screen waits for the table of monsters, which no test server sends, so it is
        // declared to be there.
        LoadMapScreen::isLoadDataMon = true;
        for (int i = 0; i < 20 && !isInWorld(); i++) tick();
        EXPECT_TRUE(isInWorld());
    }
    void go(const Change& c) {
        change(c);
        arrive();
    }
    static bool isInWorld() { return GameCanvas::currentScreen == GameCanvas::gameScr; }
    // The depth is set by hand because drawing sorts by it. The figures of one test share the log,
    // so it shows the order among them.
    Ref<Figure> add(int id, int kind, int x, int y) {
        const auto figure = make<Figure>(id, kind, x, y, &log);
        figure->ySort = y;
        S::addPlayer(figure);
        return figure;
    }
    // Returns what was noted since the last call and empties the log.
    std::string take() { return std::exchange(log, ""); }
    std::string log;
};

// -- From map to map -------------------------------------------------------------------------------------------------

TEST_F(WorldScreen, TheHeroArrivesWhenEverythingIsThereAndSaysSoOnce) {
    const auto monster = add(5, MainObject::CAT_MONSTER, 10, 10);
    change({});
    EXPECT_EQ(GameCanvas::currentScreen, loading());
    EXPECT_TRUE(monster->isRemove);
    tick(50);
    EXPECT_EQ(GameCanvas::currentScreen, loading()) << "the table of monsters is missing";
    // Five ticks bring these 45 down to 20, which is five pictures a tick.
    for (int i = 0; i < 45; i++) SaveImageRMS::vecSaveImage->addElement(make<idSaveImage>(1, Bytes{1}));
    LoadMapScreen::isLoadDataMon = true;
    tick(5);
    EXPECT_EQ(SaveImageRMS::vecSaveImage->size(), 20) << "pictures are kept first";
    // At that pace the last 20 take four ticks. The seven after them still do not bring the hero
    // in; the next one does.
    tick(11);
    EXPECT_EQ(GameCanvas::currentScreen, loading());
    // Takes out what was sent before, so the check below sees just the message of the arrival.
    outbox.take(Op::CHANGE_MAP);
    tick();
    EXPECT_TRUE(isInWorld());
    tick(30);
    // The map's number, 2, and a zero byte, sent once although thirty more ticks have gone by.
    EXPECT_EQ(outbox.take(GlobalService::CHANGE_MAP), (std::vector<Bytes>{{0, 2, 0}}));
    EXPECT_EQ(S::vecPlayers->size(), 1);
    EXPECT_EQ(std::vector({hero->x, hero->y, hero->maxHp, hero->Hp, hero->maxMp, hero->Mp}),
              (std::vector{300, 200, 90, 80, 70, 60}));
    EXPECT_EQ(LoadMap::Area, 3);
    EXPECT_EQ(Interface_Game::nameMap, "Somewhere");
}

TEST_F(WorldScreen, ABareMapHasNothingOfTheOneBefore) {
    go({});
    // The tree stands for what the old map left. The message for map 3 brings no things, so
    // nothing would replace the tree by itself.
    LoadMap::mItemMap[3]->addElement(make<Tree>(1, 100, int8_t(0), &log));
    go({.id = 3});
    EXPECT_EQ(LoadMap::mItemMap[3]->size(), 0);
}

TEST_F(WorldScreen, NobodyWhoStaysBehindCanBeTalkedToOnACrossing) {
    go({});
    S::objFocus = add(-1, MainObject::CAT_NPC, 300, 200);
    GameCanvas::gameScr->center = S::cmdGiaoTiep;
    // A strait comes without data, so this is the short path through the message. Focus and
    // command must be gone as soon as it is read, before the hero arrives.
    change({.id = 3, .data = 0, .kind = LoadMap::MAP_STRAIT});
    EXPECT_FALSE(S::objFocus);
    EXPECT_FALSE(GameCanvas::gameScr->center);
}

TEST_F(WorldScreen, ASpectatorLooksSidewaysBeforeUpOrDown) {
    go({.x = 480, .y = 360});
    constexpr int up = 2, right = 6;
    // Both directions are held at once; after two updates the camera has moved sideways and not at
    // all upwards.
    GameCanvas::keyMyHold[up] = GameCanvas::keyMyHold[right] = true;
    S::isMoveCamera = false;
    for (int i = 0; i < 2; i++) GameCanvas::gameScr->updateKeyView();
    EXPECT_EQ(std::pair(S::xMoveCam, S::yMoveCam), std::pair(-10, 0));
    S::isMoveCamera = false;
    // The held keys are static and would reach the next test.
    GameCanvas::clearAll();
}

TEST_F(WorldScreen, OnlyAPlayerWhoIsAwayIsReported) {
    // Hands the question to the reader directly, without a tick between. Taking the answers out
    // lets each call count its own.
    const auto ask = [&] {
        GameCanvas::readMess->check_AFK(make<Message>(int8_t(Op::CHECK_AFK), Bytes{}));
        return outbox.take(Op::CHECK_AFK).size();
    };
    GameCanvas::tickAction = 0;
    EXPECT_EQ(ask(), 1u);
    tap(5, 5);
    EXPECT_EQ(ask(), 0u);
    GameCanvas::clearAll();
}

TEST_F(WorldScreen, WhateverTheMapLacksTheGameGoesOn) {
    // Each message is cut after every byte: either the map is asked for again, or the hero arrives.
    std::map<std::string, int> ends;
    // The three shapes a message can have: with data, with data and the fields of training, and
    // without data.
    const Change cases[] = {{.tiles = plainMap(2, 2), .ways = {{5, 5}}},
                            {.kind = LoadMap::MAP_TRAIN, .tiles = plainMap(2, 2)},
                            {.data = 0, .kind = LoadMap::MAP_STRAIT}};
    LoadMapScreen::isLoadDataMon = true;
    // Messages that break off may be reported on the error output, which would bury the results of
    // hundreds of rounds.
    testing::internal::CaptureStderr();
    for (auto one : cases) {
        const size_t length = message(one).bytes().size();
        // The length runs from 0 to one less than the whole, so no message here is complete.
        for (size_t n = 0; n < length; n++) {
            // Each time another map: one that fails again and again ends in words.
            one.id++;
            const auto whole = message(one).bytes();
            // Each round begins in the world, so a message that leads nowhere is seen to leave the
            // hero there.
            GameCanvas::gameScr->Show();
            receive(Op::CHANGE_MAP, Bytes(whole.begin(), whole.begin() + long(n)));
            tick(13);
            const auto asked = outbox.take(GlobalService::NEXT_MAP);
            // Exactly one of the two must hold. A hero on a loading screen that has asked for
            // nothing would wait forever, and one in the world has no reason to ask.
            ASSERT_NE(asked.empty(), !isInWorld()) << n;
            ends[asked.empty() ? n < 2 ? "stayed" : "arrived" : "asked"]++;
        }
    }
    testing::internal::GetCapturedStderr();
    // With fewer than two bytes even the map's number is incomplete, so there is nothing to ask
    // for. That is lengths 0 and 1 in three cases.
    EXPECT_EQ(ends["stayed"], 6);
    EXPECT_GT(ends["asked"], 100);
    EXPECT_GT(ends["arrived"], 30);
}

TEST_F(WorldScreen, WaysOutHaveArrowsAtTheSideWhereTheyLie) {
    struct Row {
        int map, x, y;
        const char* expected;  // side, label's alignment and place, arrow's height
    };
    // On the usual map, 960 x 720, x = 50 is on the left, 950 on the right and y = 700 at the
    // bottom; anything else gets side 2, with the arrow 10 higher. The label moves away from the
    // way, as from (50, 200) to (42, 182). The maps from 157 on have rules of their own, which may
    // depend on the height.
    const Row rows[] = {
        {2, 50, 200, "0 0 42,182 200"},
        {2, 950, 200, "1 1 958,182 200"},
        {2, 400, 700, "3 2 400,680 700"},
        {2, 400, 200, "2 2 400,200 190"},
        {191, 400, 200, "3 2 400,180 200"},
        {158, 50, 200, "2 2 50,200 190"},
        {158, 50, 700, "0 0 42,682 700"},
        {163, 50, 200, ""},
        {157, 400, 200, ""},
        {170, 400, 60, ""},
        {170, 400, 200, "2 2 400,200 190"},
    };
    for (const auto& row : rows) {
        Change c{.id = row.map};
        c.ways = {{row.x, row.y}};
        // There is no mark between two ways, so a second one would spoil the comparison as well.
        const auto seen = [&] {
            std::string all;
            for (int i = 0; i < LoadMap::vecPointChange->size(); i++) {
                const auto& p = LoadMap::vecPointChange->elementAt(i);
                all += std::to_string(p->dis) + " " + std::to_string(p->f) + " " + std::to_string(p->x2) + "," +
                       std::to_string(p->y2) + " " + std::to_string(p->y);
            }
            return all;
        };
        go(c);
        EXPECT_EQ(seen(), row.expected) << row.map << " at " << row.x << "," << row.y;
        // The same from memory, twice.
        for (int i = 0; i < 2; i++) {
            // The list is emptied first, so what is found afterwards was made anew. A second round
            // shows that making it did not change what is remembered.
            LoadMap::vecPointChange->removeAllElements();
            receive(GlobalService::CHANGE_MAP_NON_DATA,
                    Fields().S(row.map).B(0).B(0).S(9).S(9).I(1).I(1).I(1).I(1).B(1).B(0).B(-1).B(0).B(0));
            arrive();
            EXPECT_EQ(seen(), row.expected) << row.map << " from memory";
        }
    }
    outbox.take(Op::CHANGE_MAP);
    // Map 77 has not been seen before, so there is nothing in memory to build it from, and the
    // whole of it is asked for.
    receive(GlobalService::CHANGE_MAP_NON_DATA, Fields().S(77));
    EXPECT_EQ(outbox.take(GlobalService::NEXT_MAP), (std::vector<Bytes>{{0, 77}}));
    EXPECT_EQ(GameCanvas::currentScreen, loading());
}

TEST_F(WorldScreen, HeroesWalkInFromTheSide) {
    struct Row {
        int x, start;
        std::vector<int> columns;
    };
    // Tiles are 24 wide. From x = 50, column 2, the way leads in over columns 0, 1 and 2; from
    // 900, column 37, it begins in the last column at 39 * 24 = 936. At 150 the hero is too far
    // inside, and at 10 already in the outermost column.
    const Row rows[] = {{50, 0, {0, 1, 2}}, {150, 150, {}}, {900, 936, {39, 38, 37}}, {10, 0, {}}};
    for (const auto& row : rows) {
        go({.x = row.x, .entry = 2});
        EXPECT_EQ(hero->x, row.start);
        std::vector<int> columns;
        // A step holds column and row in one number, the column in units of 256.
        for (const auto step : hero->posTransRoad) columns.push_back(step / 256);
        EXPECT_EQ(columns, row.columns) << row.x;
    }
    // Behind a wall there is no way in.
    auto walled = plainMap(40, 30);
    // Tiles lie row by row behind three bytes of head. This shuts column 1 from top to bottom.
    for (int y = 0; y < 30; y++) walled[size_t(3 + 1 + y * 40)] = 0;
    go({.x = 50, .entry = 2, .tiles = walled});
    // The hero stands at the edge of column 2, 2 * 24 = 48, instead of starting outside the wall.
    EXPECT_EQ(hero->x, 48);
    EXPECT_TRUE(hero->posTransRoad.empty());
}

TEST_F(WorldScreen, TrainingWalksToASpotUnlessThereIsNoWay) {
    go({.kind = LoadMap::MAP_TRAIN});
    EXPECT_EQ(hero->posTransRoad.size(), 10u);
    auto walled = plainMap(40, 30);
    // Shuts row 7 over the whole width, so no path leads from one side of it to the other.
    for (int x = 0; x < 40; x++) walled[size_t(3 + x + 7 * 40)] = 0;
    go({.kind = LoadMap::MAP_TRAIN, .tiles = walled});
    EXPECT_TRUE(hero->posTransRoad.empty());
    EXPECT_EQ(Player::strTimeChange, "soon");
}

TEST_F(WorldScreen, AQuayHoldsTheMapBackUntilTheHeroIsOnBoard) {
    struct Sailor : Player {
        // Notes the voyage instead of making it, so the test decides when the hero is on board.
        void setActionSea(int8_t kind, int xSea, int ySea) override { boarded.push_back({kind, xSea, ySea}); }
        std::vector<std::array<int, 3>> boarded;
    };
    const auto sailor = make<Sailor>();
    // The list, the game's player and the hero of the test must be the same object, or the message
    // would reach another one than the test looks at.
    S::vecPlayers->removeAllElements();
    S::addPlayer(sailor);
    S::player = hero = sailor;
    // The quay at (300, 400) leads from map 20 to map 21.
    LoadMap::mSea = {{20, 21, 2, 300, 400, 1}};
    map().idMap = 20;
    GameCanvas::gameScr->Show();
    change({.id = 21});
    // The message has come, but the world stays on the screen: kind 1 is boarding, and the map
    // waits for it.
    EXPECT_TRUE(isInWorld());
    EXPECT_EQ(sailor->boarded, (std::vector<std::array<int, 3>>{{1, 300, 400}}));
    // On board the rest of the message is read.
    sailor->setNextSea();
    sailor->enterMapBehindSea();
    arrive();
    EXPECT_EQ(map().idMap, 21);
    EXPECT_EQ(Interface_Game::nameMap, "Somewhere");
    // Reading the rest must not send the hero on board a second time.
    EXPECT_EQ(sailor->boarded.size(), 1u);
    // Back from there the hero lands; from elsewhere nothing happens.
    go({.id = 20});
    // Kind 2 is landing, at the same quay.
    EXPECT_EQ(sailor->boarded.back(), (std::array{2, 300, 400}));
    go({.id = 22});
    go({.id = 20});
    EXPECT_EQ(sailor->boarded.size(), 2u);
}

TEST_F(WorldScreen, TheShipHasItsOwnWeapon) {
    const auto learnt = make<Skill_Info>();
    learnt->typeSkill = Skill_Info::SKILL_ACTIVE_SEA;
    learnt->ID = 7;
    Player::vecListSkill->addElement(learnt);
    Player::hotkeyPlayer = Array<Array<Ref<Hotkey>>>(1, Array<Ref<Hotkey>>(6));
    auto& row = Player::hotkeyPlayer[0];
    for (auto& slot : row) slot = make<Hotkey>();
    // Slots 0 and 1 hold ordinary skills and slot 2 a buff, which is what the ship tells apart.
    for (const int i : {0, 1, 2}) row[i]->skill = make<MainSkill>(int16_t(i), int16_t(0));
    row[2]->skill->typeBuff = MainSkill::BUFF_NOR;
    LoadMapScreen::goToMapSea();
    ASSERT_TRUE(row[1]->skill);
    // The learnt skill for the sea takes slot 1, slot 0 is cleared and the buff stays.
    EXPECT_EQ(row[1]->skill->ID, 7);
    EXPECT_FALSE(row[0]->skill);
    EXPECT_EQ(row[2]->skill->ID, 2);
    Player::vecListSkill->removeAllElements();
    LoadMapScreen::goToMapSea();
    // With no skills learnt there is no weapon for slot 1, and the buff does not stay either.
    EXPECT_FALSE(row[1]->skill || row[2]->skill);
}

TEST_F(WorldScreen, ANewcomerIsWelcomedOnceWhenTheSettingsComeAfterTheMap) {
    T::loadT_E();
    // -1 means that the server has not yet said how far the help has come, so the arrival alone
    // cannot decide on a welcome.
    S::indexHelp = -1;
    go({});
    // The same answer comes twice, and just the first opens a dialog.
    for (const bool isFirst : {true, false}) {
        GameCanvas::end_Dialog();
        receive(Op::SAVE_RMS, "B4 S0");
        tick(3);
        EXPECT_EQ(bool(GameCanvas::currentDialog), isFirst);
    }
}

TEST_F(WorldScreen, VillagesGreetNewcomersOnce) {
    T::loadT_E();
    S::indexHDVaoLang = 0;
    // Returns the count that was sent to the server, its last byte, or 0 if nothing was sent. The
    // dialog and the sending must go together, otherwise the tip would come again or be lost.
    const auto tipOn = [&](int id, int level) {
        map().idMap = id;
        // Map and level are set directly, without a journey, because the check reads just the
        // present state.
        hero->Lv = level;
        GameCanvas::currentDialog = nullptr;
        outbox.take(Op::CHANGE_MAP);
        loading()->CheckHuongDanVaoLang();
        const auto stored = outbox.take(GlobalService::SAVE_RMS);
        EXPECT_EQ(stored.empty(), !GameCanvas::currentDialog);
        return stored.empty() ? 0 : int(stored[0].back());
    };
    EXPECT_EQ(tipOn(17, 15), 2);
    EXPECT_EQ(tipOn(9, 15), 0);
    EXPECT_EQ(tipOn(25, 40), 0);
    EXPECT_EQ(tipOn(49, 45), 6);
    // The same village at the same level: the count is 6 by now, so the tip has been given.
    EXPECT_EQ(tipOn(49, 45), 0);
    S::indexHDVaoLang = 0;
    // Even with the count back at 0, this map and level bring no tip.
    EXPECT_EQ(tipOn(33, 50), 0);
    S::indexHDVaoLang = 0;
}

TEST_F(WorldScreen, AVillagesTipWaitsForTheServersCount) {
    T::loadT_E();
    hero->Lv = 15;
    // Arriving at level 15 on map 17 calls for tip 2. No count or a count of 1 lies below it, so
    // it is shown and 2 is stored; a count of 4 is past it.
    for (const auto& [answer, stored] : {std::pair{"B8 S0", 2}, {"B8 S1 B1", 2}, {"B8 S1 B4", 0}}) {
        SCOPED_TRACE(answer);
        // With the count unknown the arrival has to send nothing, or it could overwrite a higher
        // count on the server.
        S::indexHDVaoLang = -1;
        GameCanvas::currentDialog = nullptr;
        go({.id = 17});
        EXPECT_TRUE(outbox.take(Op::SAVE_RMS).empty());
        receive(Op::SAVE_RMS, answer);
        EXPECT_EQ(bool(GameCanvas::currentDialog), stored > 0);
        const auto sent = outbox.take(Op::SAVE_RMS);
        EXPECT_EQ(sent.empty() ? 0 : int(sent[0].back()), stored);
    }
    S::indexHDVaoLang = 0;
}

TEST_F(WorldScreen, DarknessStaysUntilTheNextMap) {
    go({.weather = Effect_Map::RAIN});
    EXPECT_EQ(S::effMap->type, Effect_Map::RAIN);
    const auto weather = [&](int kind) { receive(GlobalService::SET_WEATHER, Fields().B(kind).B(1)); };
    weather(Effect_Map::DARK);
    // -1 ends other weather, as with the snow below, but not darkness.
    weather(-1);
    EXPECT_EQ(S::effMap->type, Effect_Map::DARK);
    go({});
    // The new map has weather -1 in its own message, and that does clear the darkness.
    EXPECT_FALSE(S::effMap);
    weather(Effect_Map::SNOW);
    EXPECT_EQ(S::effMap->type, Effect_Map::SNOW);
    weather(-1);
    EXPECT_FALSE(S::effMap);
}

TEST_F(WorldScreen, AnotherZoneHasTheSameMap) {
    Change c;
    c.things = Fields().S(1).S(4).S(2).S(2).S(0).bytes();
    go(c);
    // This message has neither a map number nor tiles, so both must come from what is remembered
    // of the map before.
    receive(GlobalService::CHANGE_AREA, Fields().B(5).B(0).S(77).S(88).I(9).I(8).I(7).I(6).B(1).S(0));
    arrive();
    EXPECT_EQ(LoadMap::Area, 5);
    EXPECT_EQ(hero->x, 77);
    // The one thing on the map was in the first message alone.
    EXPECT_EQ(LoadMap::mItemMapNonData->size(), 1);
    receive(GlobalService::CHANGE_AREA, Fields().B(6).B(0).S(77));
    EXPECT_EQ(GameCanvas::currentScreen, loading());
    // The message breaks off within the position. The present map, 2, is then asked for as a
    // whole.
    EXPECT_EQ(outbox.take(GlobalService::NEXT_MAP), (std::vector<Bytes>{{0, 2}}));
}

TEST_F(WorldScreen, BlowsOfTheZoneBeforeDoNotLandInTheNext) {
    go({});
    // No tick passes before the zone changes, so the blow is still waiting. Its numbers must not
    // touch the 500 that the new zone gives.
    receive(Op::FIRE_NEW, Fields().S(hero->ID).B(MainObject::CAT_PLAYER).I(7).I(3).S(0).B(0));
    receive(Op::CHANGE_AREA, "B5 B0 S77 S88 I500 I500 I90 I90 B1 S0");
    arrive();
    tick();
    EXPECT_EQ(hero->Hp, 500);
}

// -- In the world ----------------------------------------------------------------------------------------------------

TEST_F(WorldScreen, MovesOfOthersWaitForTheTick) {
    go({});
    const auto standing = add(4, 0, 300, 200), busy = add(5, 0, 300, 200);
    busy->Action = MainObject::AC_FIRE;
    // Puts a move where the reader of the network would leave it; nothing happens to the figure
    // before the tick.
    const auto move = [](int id, int kind, int x, int y) {
        S::vecObjMove->addElement(make<ObjMove>(int8_t(kind), int16_t(id), int16_t(x), int16_t(y)));
    };
    move(4, 0, 303, 203);
    move(5, 0, 400, 200);
    move(hero->ID, 0, 350, 200);
    tick();
    // 0 means that no step is planned. The move was 3 pixels in each direction, and the next one,
    // of 20, counts.
    EXPECT_EQ(standing->toXNew, 0) << "too near to be a step";
    EXPECT_EQ(busy->toXNew, 0);
    // The hero's own target is set at once, without the delay that others get.
    EXPECT_EQ(hero->toX, 350);
    move(4, 0, 320, 200);
    tick();
    EXPECT_EQ(standing->toXNew, 320);
    // The delay varies from 1 to 10 ticks, so the test can check just its bounds.
    EXPECT_GE(standing->timeBeginUpdateMove, 1);
    EXPECT_LE(standing->timeBeginUpdateMove, 10);
    EXPECT_EQ(S::vecObjMove->size(), 0);

    outbox.take(Op::CHANGE_MAP);
    const int people = S::vecPlayers->size();
    move(70, 3, 1, 1);
    move(71, 1, 1, 1);
    tick();
    // Of the two unknown ones just number 71, of kind 1, gets a figure, and its particulars are
    // asked for. Number 70, of kind 3, is passed over.
    EXPECT_EQ(S::vecPlayers->size(), people + 1);
    EXPECT_EQ(outbox.take(GlobalService::MONSTER_INFO), (std::vector<Bytes>{{0, 71}}));
}

TEST_F(WorldScreen, WhoLeavesIsGoneAndTheHeroStays) {
    go({});
    hero->x = 300;
    const auto a = add(1, 1, 300, 200), b = add(2, 1, 300, 200), far = add(3, 0, 5000, 5000);
    a->isRemove = b->isRemove = true;
    // The first goes at once, while this one stays for the two ticks of its last effect.
    b->timeEffRemoveChar = 2;
    take();
    tick();
    // The first is out before the updates run, so it does not get another one.
    EXPECT_EQ(take(), "u2 u3 ");
    tick(2);
    EXPECT_EQ(S::vecPlayers->indexOf(b), -1);
    // With the three ticks before, this makes 999. The figure far away is marked in the
    // thousandth.
    tick(996);
    EXPECT_FALSE(far->isRemove);
    tick();
    EXPECT_TRUE(far->isRemove);

    // Watching somebody else for long does not cost the hero's place.
    hero->x = hero->y = 9000;
    S::typeViewPlayer = S::VIEW_KHANGIA;
    tick(1100);
    // The way of viewing is static and has to be put back.
    S::typeViewPlayer = S::VIEW_NORMAL;
    EXPECT_FALSE(hero->isRemove);
}

TEST_F(WorldScreen, TheLastStepOfOneWhoLeavesMakesNoDouble) {
    go({});
    add(5, MainObject::CAT_PLAYER, 300, 200);
    receive(GlobalService::OBJ_MOVE, Fields().B(MainObject::CAT_PLAYER).S(5).S(360).S(200));
    // The step is still waiting for the tick when the removal comes. Carried out afterwards it
    // would meet an unknown number, and that can create a figure.
    receive(GlobalService::REMOVE_CHAR, Fields().S(5).B(ReadMessenge::REMOVE_LINK_MAP));
    tick(20);
    EXPECT_FALSE(S::findObjByID(5));
}

TEST_F(WorldScreen, GoesOnUnderAWindow) {
    go({});
    add(4, 1, 300, 200);
    const auto window = make<TabScreen>(0, int8_t(0));
    window->Show(GameCanvas::gameScr);
    S::vecObjMove->addElement(make<ObjMove>(int8_t(1), int16_t(4), int16_t(350), int16_t(200)));
    take();
    tick(3);
    // The world is updated once per tick under the window, and the queue of moves is emptied too.
    EXPECT_EQ(take(), "u4 u4 u4 ");
    EXPECT_EQ(S::vecObjMove->size(), 0);
    // The window is the current screen and paints the world behind itself.
    GameCanvas::currentScreen->paint(*canvas->g);
    EXPECT_EQ(take(), "p4 ");
    // A crossing closes it.
    change({});
    tick(3);
    // No figure was updated any more, so neither the window nor the world below it went on.
    EXPECT_EQ(take(), "");
    EXPECT_EQ(GameCanvas::currentScreen, loading());
}

TEST_F(WorldScreen, EffectsBeginOneTickAfterAnother) {
    go({});
    const auto first = make<Spark>(&log, "a");
    first->next = make<Spark>(&log, "b");
    const auto refused = make<Spark>(&log, "c");
    refused->isRefused = true;
    S::vecEffTam->addElement(first);
    S::vecEffTam->addElement(refused);
    tick();
    EXPECT_EQ(take(), "+a +c ");
    tick();
    // Running effects are updated before waiting ones begin. The second, queued while the first
    // one began, had to wait for this tick, and the refused one does not appear again.
    EXPECT_EQ(take(), "a +b ");
    tick(2);
    // The first one's second update, then both of its successor's.
    EXPECT_EQ(take(), "a b b ");
    EXPECT_EQ(S::numEff, 1);
    // Ended ones keep their place for the next; a clearing takes them out, numbers too.
    EXPECT_EQ(S::VecEffect->size(), 2);
    S::vecEffTam->addElement(make<Spark>(&log, "d"));
    const auto number = make<EffectNum>();
    number->isStop = true;
    S::VecNum->addElement(number);
    tick();
    // The new effect took the place of an ended one, otherwise there would be three.
    EXPECT_EQ(S::VecEffect->size(), 2);
    S::checkRemoveImage(1, false);
    S::checkRemoveImage(3, false);
    tick();
    // Just the effect that still runs is left.
    EXPECT_EQ(S::VecEffect->size(), 1);
    EXPECT_EQ(S::VecNum->size(), 0);
}

TEST_F(WorldScreen, OnlySoManyEffectsBeginUnlessTheyAreTheHeros) {
    // Tries one effect at a place and one that flies to figure 99, with the number of running
    // effects simply set. Returns how many were let into the queue, from 0 to 2.
    const auto queued = [&](const Ref<MainObject>& owner, bool isLow, int running) {
        S::numEff = running;
        GameCanvas::lowGraphic = isLow;
        S::vecEffTam->removeAllElements();
        S::addEffectEnd(1, 0, 5, 5, 0, owner);
        S::addEffectEnd_ObjTo(1, 0, 5, 5, 99, 0, 0, owner);
        return S::vecEffTam->size();
    };
    const auto other = add(4, 0, 1, 1);
    // The limit itself still passes: 100 running effects usually, 20 with low graphics. The hero's
    // own are let in even at 1000.
    EXPECT_EQ(queued(other, false, 100), 2);
    EXPECT_EQ(queued(other, false, 101), 0);
    EXPECT_EQ(queued(other, true, 20), 2);
    EXPECT_EQ(queued(other, true, 21), 0);
    EXPECT_EQ(queued(hero, true, 1000), 2);
    // What flies to somebody who is not there has ended already.
    EXPECT_TRUE(S::vecEffTam->elementAt(1)->isStop);
}

TEST_F(WorldScreen, FootprintsFadeAndAreNeverTooMany) {
    go({});
    for (int i = 0; i < 150; i++) S::CreateEffOnMap(S::FOOT, 100, 100, 2, int8_t(i % 100));
    // Of 150 prints 101 remain, so creating one also makes room.
    EXPECT_EQ(S::vecEffOnMap->size(), 101);
    EXPECT_EQ(S::vecEffOnMap->elementAt(7)->subType, 1);
    S::vecEffOnMap->removeAllElements();
    GameCanvas::lowGraphic = true;
    S::CreateEffOnMap(S::FOOT, 100, 100, 2, 0);
    EXPECT_EQ(S::vecEffOnMap->size(), 0);
    GameCanvas::lowGraphic = false;

    // Notes the frame of the first print after every tenth tick until it leaves the list, so the
    // length of the text tells how long it lived.
    const auto life = [&](int prints) {
        S::vecEffOnMap->removeAllElements();
        for (int i = 0; i < prints; i++) S::CreateEffOnMap(S::FOOT, 100, 100, 2, 0);
        // All get the same value, so the two runs below differ just in the number of prints.
        for (int i = 0; i < prints; i++) S::vecEffOnMap->elementAt(i)->fRe = 60;
        const auto print = S::vecEffOnMap->elementAt(0);
        std::string frames;
        for (int f = 1; S::vecEffOnMap->contains(print); f++) {
            tick();
            if (f % 10 == 0) frames += char('0' + print->frame);
        }
        return frames;
    };
    // A single print is seen last at tick 90 and is gone before tick 100. Among 22 it changes
    // frames at the same pace but is gone before tick 70.
    EXPECT_EQ(life(1), "000122222");
    EXPECT_EQ(life(22), "000122");
}

TEST_F(WorldScreen, FiguresAndTreesAreDrawnByDepth) {
    go({});
    // The hero is drawn too, so he is put far outside the picture.
    hero->x = hero->y = -9000;
    MainScreen::cameraMain->setCamera(0, 0);
    const auto drawn = [&](std::initializer_list<int> figures, std::initializer_list<std::pair<int, int>> things) {
        while (S::vecPlayers->size() > 1) S::vecPlayers->removeElementAt(S::vecPlayers->indexOf(hero) == 0 ? 1 : 0);
        LoadMap::mItemMap[3]->removeAllElements();
        // The height serves as the number, so the log tells which figure it was. Trees are
        // numbered in the order given.
        for (const int y : figures) add(y, 1, 50, y);
        int id = 0;
        for (const auto& [y, kind] : things) LoadMap::mItemMap[3]->addElement(make<Tree>(id++, y, int8_t(kind), &log));
        take();
        GameCanvas::gameScr->paint(*canvas->g);
        return take();
    };
    // Things of kind 0 count as 24 lower than they stand: at 100 they cover figures down to 123,
    // and one at 124 is drawn over them. Kind 1 has no such shift, so the change comes between 99
    // and 100.
    EXPECT_EQ(drawn({123}, {{100, 0}}), "p123 t0 ");
    EXPECT_EQ(drawn({124}, {{100, 0}}), "t0 p124 ");
    EXPECT_EQ(drawn({99}, {{100, 1}}), "p99 t0 ");
    EXPECT_EQ(drawn({100}, {{100, 1}}), "t0 p100 ");
    // The trees count as 50 + 24 = 74, 150 and 190 + 24 = 214, and the figures as 10 and 200,
    // which gives this order.
    EXPECT_EQ(drawn({10, 200}, {{50, 0}, {150, 1}, {190, 0}}), "p10 t0 t1 p200 t2 ");
    EXPECT_EQ(drawn({}, {{50, 0}, {60, 0}}), "t0 t1 ");
    // The lower one was added first, so the order comes from sorting and not from the list.
    EXPECT_EQ(drawn({60, 50}, {}), "p50 p60 ");
}

TEST_F(WorldScreen, SimplerGraphicsDrawLessOfThoseFarAway) {
    go({});
    hero->x = 0;
    hero->y = 100;
    MainScreen::cameraMain->setCamera(0, 0);
    const auto monster = add(1, 1, 150, 110), player = add(2, 0, 30, 100);
    const auto paint = [&] {
        take();
        GameCanvas::gameScr->paint(*canvas->g);
        return take();
    };
    // The player stands at height 100 and the monster at 110, so the player comes first
    // throughout.
    EXPECT_EQ(paint(), "p2 p1 ");
    S::isShowNhanVat = false;
    // Hiding concerns players; the monster is drawn as before.
    EXPECT_EQ(paint(), "h2 p1 ");
    S::isShowNhanVat = true;
    GameCanvas::isSuperLowGraphic = true;
    std::string all;
    // The change need not show in the first repaint, so just the last of 21 is compared.
    for (int i = 0; i < 21; i++) all = paint();
    // The monster is 150 away from the hero and becomes a shadow; the player at 30 stays whole. At
    // 100 the monster is whole again.
    EXPECT_EQ(all, "p2 s1 ");
    monster->x = 100;
    EXPECT_EQ(paint(), "p2 p1 ");
    GameCanvas::isSuperLowGraphic = false;
    GameCanvas::lowGraphic = true;
    monster->x = 150;
    EXPECT_EQ(paint(), "p2 s1 ");
    S::objFocus = monster;
    // Whoever is in focus is drawn whole at any distance tried here.
    EXPECT_EQ(paint(), "p2 p1 ");

    // One that cannot be drawn does not take the others along.
    player->fails = true;
    EXPECT_EQ(paint(), "p2 p1 ");
}

TEST_F(WorldScreen, TheWorldShakesByRepaints) {
    go({});
    // A count below 100 shakes for that many repaints in both directions and ends at 0. From 100
    // on just the rest counts, so 105 shakes five times, up and down alone, and ends at -1.
    for (const auto& [count, repaints, left] : {std::array{3, 3, 0}, {105, 5, -1}}) {
        LoadMap::timeVibrateScreen = count;
        for (int i = 0; i < repaints; i++) {
            GameCanvas::gameScr->paint(*canvas->g);
            EXPECT_NE(S::dy, 0);
            EXPECT_TRUE(count < 100 || S::dx == 0);
        }
        // One more repaint brings the picture to rest.
        GameCanvas::gameScr->paint(*canvas->g);
        EXPECT_EQ(S::dy, 0);
        EXPECT_EQ(LoadMap::timeVibrateScreen, left);
    }
}

TEST_F(WorldScreen, ADuelBeginsWithALookAtTheOther) {
    go({});
    hero->x = 300;
    hero->y = 300;
    // The hero's own pet is not the other one.
    add(1, MainObject::CAT_PET, 50, 50);
    add(2, 0, 500, 500)->name = "Rival";
    S::tickPvP = 3;
    tick();
    // The rival is in the middle of a screen 427 wide: 500 - 213 = 287.
    EXPECT_EQ(MainScreen::cameraMain->xTo, 500 - 427 / 2);
    EXPECT_EQ(GameCanvas::gameScr->center, GameCanvas::gameScr->cmdInfoDoithu);
    GameCanvas::gameScr->center->perform();
    EXPECT_EQ(outbox.sent.back().payload, Fields().U("Rival").bytes());
    tick(2);
    // The three ticks are over, so the command goes and the camera returns to the hero.
    EXPECT_FALSE(GameCanvas::gameScr->center);
    EXPECT_EQ(MainScreen::cameraMain->xTo, 300 - 427 / 2);
    // The hero is kept at two thirds of the height of 240, so the camera aims at 300 - 160 = 140.
    EXPECT_EQ(MainScreen::cameraMain->yTo, 300 - 240 / 3 * 2);
}

TEST_F(WorldScreen, AnotherLoginLeavesNoDouble) {
    // The old hero has the number of the new one.
    const auto old = hero;
    S::player = hero = make<Player>();
    hero->ID = old->ID = 9;
    S::addPlayer(hero);
    const auto pet = add(1, MainObject::CAT_PET, 0, 0), other = add(2, MainObject::CAT_PET, 0, 0);
    // This makes the pet the hero's; the other one belongs to nobody here.
    pet->IDMainShiper = 9;
    // This marks figures but leaves them in the list. As both heroes have number 9, the old one
    // can be told from the new one just by being another object.
    S::RemoveLoadMap();
    EXPECT_TRUE(old->isRemove);
    EXPECT_FALSE(hero->isRemove);
    EXPECT_FALSE(pet->isRemove);
    EXPECT_TRUE(other->isRemove);
    S::removeMarkedObjects();
    // The new hero and his pet.
    EXPECT_EQ(S::vecPlayers->size(), 2);
}

// The hero's record, as far as a test cares.
void record(const std::string& totals, int level = 5) {
    // The hero gets number 9, which the messages below refer to. The totals come last: how many
    // there are, then a byte for the kind and an int for the value of each.
    receive(Op::MAIN_CHAR_INFO, "S9 UAnn I100 I90 I100 I90 S" + std::to_string(level) +
                                    " S0 S0 S0 I0 B1 I0 S0 B-1 B0 B0 B0 B0 S0 B0 " + totals);
}

TEST_F(WorldScreen, TheHintOfTheTwentiethLevelIsNotSkippedWithIt) {
    T::loadT_E();
    record("B0", 18);
    S::indexHelp = -1;
    const auto hints = S::vecHelp = make<mVector<MainHelp>>();
    // Level 19 is too early, and the jump to 22 passes over 20 and must still bring the hint.
    // Level 23 must not bring it again.
    for (const auto& [level, count] : {std::pair{19, 0}, {22, 1}, {23, 1}}) {
        record("B0", level);
        // The effect on the hero sets off the check, after the record has brought the new level.
        receive(Op::EFF_OBJ, Fields().B(0).S(9).B(0).S(0));
        EXPECT_EQ(hints->size(), count) << level;
    }
    S::vecHelp = nullptr;
}

TEST_F(WorldScreen, WhatTheLastHeroHadIsNotShownOfTheNext) {
    T::loadT_E();
    const auto& pkButton = GameCanvas::gameScr->cmdSetDosat;
    record("B2 B0 I50 B10 I60");
    receive(Op::PK, "S9 B0 B0 B0 S0 B0 B0");
    EXPECT_EQ(pkButton->caption, T::tatDosat);
    // Kind 0 is shown as a plain number, while kind 10 is in tenths of a percent, so 60 reads as
    // 6,0%.
    EXPECT_EQ(Player::InfoShortEquip[0] + " " + Player::InfoShortEquip[3], "50 6,0%");
    record("B1 B10 I60");
    // A kind that the new record leaves out falls back to 0, although the hero is still the same.
    EXPECT_EQ(Player::InfoShortEquip[0] + " " + Player::InfoShortEquip[3], "0 6,0%") << "taken off";
    // Without this step the caption of the button would survive, since the next record says
    // nothing of it.
    S::forgetHero();
    record("B0");
    EXPECT_EQ(Player::InfoShortEquip[3], MainItem::strGetPercent(0, 1));
    EXPECT_EQ(pkButton->caption, T::Dosat);
}

TEST_F(WorldScreen, TheClansButtonRestsWhenNothingIsLeftToRead) {
    go({});
    Clan_Screen::isNew = true;
    GameCanvas::gameScr->Show();
    // The flag was raised without anything to read, so showing the world takes it down.
    EXPECT_FALSE(Clan_Screen::isNew);
}

TEST_F(WorldScreen, NobodyHandsOutTheGamesOwnPicturesHere) {
    go({});
    receive(GlobalService::SAVE_IMAGE_ANDROID, Fields().U("interface_btlogin.png").I(1));
    // The message belongs to loading the start-up pack; in the world it must not fill the queue of
    // files to be stored.
    EXPECT_EQ(SaveImageRMS::vecSaveImageAndroid->size(), 0);
}

TEST_F(WorldScreen, TheHerosPosturesAreAskedForBeforeTheyAreDrawn) {
    go({});
    const auto body = make<mPart>(1);
    // Each slot gets a picture number of its own, so that requests for different postures do not
    // fall together.
    for (int i = 0; i < body->pi.size(); i++) body->pi[i].id = int16_t(500 + i);
    // The part is put into the cache ready-made, so looking it up does not have to wait for the
    // server.
    CharPartInfo::hashMyPart->put(9, body);
    hero->body = 9;
    outbox.sent.clear();
    tick(60);
    EXPECT_EQ(outbox.take(GlobalService::LOAD_IMAGE).size(), 20u);
}

TEST_F(WorldScreen, BackAsksBeforeItLeaves) {
    T::loadT_E();
    go({});
    GameCanvas::Start_Normal_Only_CmdClose_DiaLog("a word");
    // The first press closes the open dialog and does no more. The second finds none and opens the
    // question. Both return false, so the caller does not leave.
    EXPECT_FALSE(GameCanvas::gameScr->keyBack());
    EXPECT_FALSE(GameCanvas::currentDialog);
    EXPECT_FALSE(GameCanvas::gameScr->keyBack());
    EXPECT_TRUE(GameCanvas::currentDialog);
}

}  // namespace
