// Tiles, the things that stand on them, and paths between them.
#include <gtest/gtest.h>

#include "effects/Point.h"
#include "game/GameMidlet.h"
#include "platform/mImage.h"
#include "tests/support/Pictures.h"
#include "tests/support/World.h"
#include "world/Boat.h"
#include "world/EffectAuto.h"
#include "world/ItemMap.h"
#include "world/MainEffectAuto.h"
#include "world/Other_Player.h"

namespace {

using Road = std::vector<int16_t>;

struct Maps : testing::Test, World {
    LoadMap& map() { return *GameCanvas::loadmap; }
    int kind(int column, int row) { return map().getTile(column * 24 + 5, row * 24 + 5); }
};

TEST_F(Maps, TheKindOfATileFollowsFromItsSet) {
    // In set 0 the tiles from 8 on are water, and those from 11 on are walls.
    auto bytes = tiles(0, {"a.hjkz"});
    bytes.back() = -3;
    ASSERT_TRUE(map().loadmap(bytes));
    const int expected[] = {0, 1, 2, 2, 1, 0};
    for (int i = 0; i < 6; i++) EXPECT_EQ(kind(i, 0), expected[i]) << i;
    EXPECT_EQ(map().getTile(-1, 10), 1);
    EXPECT_EQ(map().getTile(10, -1), 1);
    EXPECT_EQ(map().getTile(map().maxWMap, 10), 1);
    EXPECT_EQ(map().getTile(0, map().maxHMap), 1);
    EXPECT_EQ(map().getTile(0, map().maxHMap - 1), 0);
}

TEST_F(Maps, ABrokenMapLeavesTheOneBeforeWhole) {
    ASSERT_TRUE(map().loadmap(tiles(0, {"ab", "ab"})));
    EXPECT_FALSE(map().loadmap({50, 50, 1, 1, 1}));
    EXPECT_FALSE(map().loadmap({-2, -2, 0, 1, 1, 1, 1}));
    EXPECT_FALSE(map().loadmap(plainMap(3, 3, 99)));
    EXPECT_EQ(map().mapW, 2);
    EXPECT_EQ(LoadMap::idTile, 0);
    EXPECT_EQ(kind(1, 1), 0);
    // As long as the table with the sets' limits is missing, the game asks for the table and can read no map.
    const auto limits = std::exchange(LoadMap::mLockMap, {});
    EXPECT_FALSE(map().loadmap(plainMap(3, 3, 1)));
    EXPECT_EQ(outbox.take(GlobalService::GET_DATA), std::vector<Bytes>{{4}});
    LoadMap::mLockMap = limits;
    EXPECT_TRUE(map().loadmap(plainMap(3, 3, 1)));
    EXPECT_TRUE(map().loadmap({0, 5, 1}));
    EXPECT_EQ(map().getTile(0, 0), 1);
}

TEST_F(Maps, SkyMapsAreKnownByTheirTiles) {
    for (const auto& [set, isSky] : {std::pair{5, 0}, {11, 1}, {14, 1}, {0, 0}}) {
        map().loadmap(plainMap(2, 2, set));
        EXPECT_EQ(LoadMapScreen::isMapSky, isSky) << set;
    }
    // A crossing through the sky may lead back to a map of the same set, which is no sky map.
    LoadMap::setSky(true);
    map().loadmap(plainMap(2, 2, 0));
    EXPECT_EQ(LoadMapScreen::isMapSky, 0);
}

TEST_F(Maps, AThingWaitsForItsTemplate) {
    map().loadmap(plainMap(10, 10));
    const auto place = [](int id, int column) { return Fields().S(1).S(id).S(column).S(3).S(0); };
    map().load_ItemMap(place(7, 4).bytes());
    EXPECT_EQ(outbox.take(GlobalService::CMD_GET_TEMPLATE), (std::vector<Bytes>{{98, 0, 7}}));
    EXPECT_EQ(LoadMap::demSendTem, 1001);
    map().load_ItemMap(place(7, 5).bytes());
    EXPECT_TRUE(outbox.take(GlobalService::CMD_GET_TEMPLATE).empty());
    EXPECT_EQ(kind(5, 3), 0);

    // The template: picture 40 in layer 3, drawn 5 pixels further left and 20 higher. It blocks its own tile and one
    // outside the map.
    receive(GlobalService::CMD_GET_TEMPLATE, Fields().B(98).S(7).S(40).B(3).S(-5).S(-20).B(2).B(0).B(0).B(50).B(0));
    EXPECT_EQ(LoadMap::demSendTem, 1000);
    map().placeLateScenery();
    EXPECT_EQ(LoadMap::demSendTem, 0);
    ASSERT_EQ(LoadMap::mItemMap[3]->size(), 1);
    const auto& tree = LoadMap::mItemMap[3]->elementAt(0);
    EXPECT_EQ(tree->x, 5 * 24);
    EXPECT_EQ(tree->ySort, 3 * 24);
    EXPECT_EQ(tree->dx, -5);
    EXPECT_EQ(kind(5, 3), 1);
    // The thing that was loaded first has been replaced, and blocks nothing.
    EXPECT_EQ(kind(4, 3), 0);
    EXPECT_EQ(LoadMap::mItemMapNonData->size(), 0);
}

TEST_F(Maps, ALostTemplateIsAskedForAgainOnALaterMap) {
    map().loadmap(plainMap(10, 10));
    const auto two = Fields().S(2).S(7).S(1).S(1).S(8).S(2).S(2).S(0);
    map().load_ItemMap(two.bytes());
    outbox.take(Op::CHANGE_MAP);
    // One template has come, the other never comes, so the map is shown without that thing.
    receive(GlobalService::CMD_GET_TEMPLATE, Fields().B(98).S(8).S(40).B(2).S(0).S(0).B(0));
    for (int i = 0; i < 30; i++) map().placeLateScenery();
    EXPECT_EQ(LoadMap::mItemMap[2]->size(), 1);
    EXPECT_EQ(LoadMap::mItemMapNonData->size(), 1);

    GameCanvas::timeNow += 61'000;
    map().load_ItemMap(two.bytes());
    EXPECT_EQ(outbox.take(GlobalService::CMD_GET_TEMPLATE), (std::vector<Bytes>{{98, 0, 7}}));
}

TEST_F(Maps, ThingsLieInLayersByDepth) {
    map().loadmap(plainMap(10, 10));
    struct Row {
        int picture, layer, cells;
        bool isLowShown;
    };
    const Row rows[] = {{312, 0, 0, false}, {1, 2, 0, true}, {2, 4, 1, true}, {3, 6, 1, true}, {4, 9, 1, true}};
    auto table = Fields().S(5);
    for (const auto& row : rows) {
        table.S(row.picture).B(row.layer).S(0).S(0).B(row.cells);
        if (row.cells > 0) table.B(0).B(0);
    }
    LoadMap::load_Table_Map(make<DataInputStream>(table.S(77).bytes()), true);
    EXPECT_EQ(GlobalService::VerItemMap, 77);

    // Five lamps from the bottom up, one thing of each other kind, a sixth lamp, and two animations, the first of which
    // has a damaged text.
    auto things = Fields().S(10);
    for (int i = 0; i < 5; i++) things.S(0).S(1).S(9 - i);
    for (int i = 1; i < 5; i++) things.S(i).S(4 + i).S(2);
    things.S(0).S(0).S(0).S(2);
    for (const std::string value : {"1;2;3;x", "1;2;3;4;5;6;1;0"}) {
        things.B(1).B('k').B(int(value.size()));
        for (const char c : value) things.B(c);
    }
    map().load_ItemMap(things.bytes());
    const auto& lamps = *LoadMap::mItemMap[0];
    ASSERT_EQ(lamps.size(), 6);
    for (int i = 0; i + 1 < lamps.size(); i++) EXPECT_LE(lamps.elementAt(i)->ySort, lamps.elementAt(i + 1)->ySort);
    std::string lights;
    for (int i = 0; i < lamps.size(); i++) lights += char('0' + as<ItemMap>(lamps.elementAt(i))->typeEff);
    // The first and the fifth of the map's things blink.
    EXPECT_EQ(lights, "010001");
    EXPECT_EQ(LoadMap::mItemMap[2]->size(), 1);
    EXPECT_EQ(LoadMap::mItemMap[4]->size(), 1);
    ASSERT_EQ(LoadMap::mItemMap[3]->size(), 1);
    EXPECT_EQ(LoadMap::mItemMap[3]->elementAt(0)->x, 3 * 24);
    EXPECT_EQ(kind(6, 2), 1);
    EXPECT_EQ(kind(7, 2), 1) << "hidden things block as well";
    EXPECT_EQ(kind(8, 2), 0) << "a thing of a layer that doesn't exist is no wall";

    // Simple graphics leave out what only decorates.
    GameCanvas::lowGraphic = true;
    map().load_ItemMap(things.bytes());
    EXPECT_EQ(LoadMap::mItemMap[0]->size(), 0);
    EXPECT_EQ(LoadMap::mItemMap[2]->size(), 1);
    EXPECT_EQ(LoadMap::mItemMap[3]->size(), 0);
    EXPECT_EQ(LoadMap::mItemMap[4]->size(), 1);
}

TEST_F(Maps, MovingSceneryPlaysAsTheMapSays) {
    // An animation of two frames, which are shown in the order 0, 1, 0.
    auto animation = Fields().B(1).B(0).B(0).B(0).B(4).B(4).S(2);
    for (int i = 0; i < 2; i++) animation.B(1).S(i).S(0).B(0);
    animation.S(3).S(0).S(1).S(0).B(0).B(0);
    const auto package = [&](int id, const Bytes& picture) {
        auto all = Fields().S(id).S(int(animation.bytes().size()));
        for (const auto b : animation.bytes()) all.B(b);
        all.out.write(picture);
        return all.bytes();
    };
    EXPECT_FALSE(EffectAuto::readData({0, 1, 99, 99, 1}, false));
    EffectAuto::readData(package(5, blackPng(4, 4)), true);
    const auto play = [](int mode, int value) {
        const auto fire = make<EffectAuto>("", "0;5;1;1;0;0;" + std::to_string(mode) + ";" + std::to_string(value));
        std::string shown;
        for (int i = 0; i < 9; i++) {
            GameCanvas::timeNow += 300;
            fire->update();
            shown += fire->isPaint ? char('0' + fire->f) : '-';
        }
        return shown;
    };
    EXPECT_EQ(play(0, 1), "120120120");
    EXPECT_EQ(play(0, 3), "12--012--");
    EXPECT_EQ(play(1, 0), "120120120");
    EXPECT_EQ(play(2, 1), "12----012") << "two seconds after the start";
    EXPECT_EQ(play(4, 1), "120120120");
    EXPECT_EQ(play(9, 1), "122222222");
    // After a restart the game finds the animation in its records, and need not ask for it.
    outbox.take(Op::CHANGE_MAP);
    MainEffectAuto::hashTemEffAuto->clear();
    EXPECT_EQ(EffectAuto::loadTemEff(5)->mRunFrame.size(), 3);
    EffectAuto::loadTemEff(6);
    EffectAuto::loadTemEff(6);
    EXPECT_EQ(outbox.take(GlobalService::EFF_AUTO), (std::vector<Bytes>{{0, 6}}));

    // An answer without a picture is not stored, a record without a picture is deleted, and both are asked for again.
    EffectAuto::readData(package(6, {1}), true);
    EffectAuto::saveDataEffAuto(package(7, {1}), 7);
    GameCanvas::timeNow += 10'000;
    for (const int16_t id : {5, 6, 7, 6, 7}) EffectAuto::loadTemEff(id);
    EXPECT_EQ(outbox.take(GlobalService::EFF_AUTO), (std::vector<Bytes>{{0, 6}, {0, 7}}));
    EXPECT_EQ(engine::Files::list().size(), 1u);
    for (int id = 10; id < 200; id++) EffectAuto::readData(package(id, blackPng(4, 4)), false);
    EXPECT_LT(MainEffectAuto::hashTemEffAuto->size(), 50) << "what no scenery plays";

    // A device with a keypad stores no animations, so those that scenery plays stay in memory.
    const auto device = std::exchange(GameMidlet::DEVICE, GameMidlet::JAVA);
    std::vector<Ref<EffectAuto>> scenery;
    for (int id = 300; id < 350; id++)
        scenery.push_back(make<EffectAuto>("", "0;" + std::to_string(id) + ";1;1;0;0;1;0"));
    for (int id = 300; id < 350; id++) EffectAuto::readData(package(id, blackPng(4, 4)), true);
    for (const auto& fire : scenery) {
        for (int i = 0; i < 60; i++) fire->update();
        EXPECT_TRUE(fire->eff->img) << fire->IDImage;
    }
    GameMidlet::DEVICE = device;
}

TEST_F(Maps, RoadsRunFromTheWalkerToTheGoal) {
    const auto road = [&](int xF, int yF, int xTo, int yTo, int most) {
        return map().updateFindRoad(xF, yF, xTo, yTo, most, hero);
    };
    map().loadmap(plainMap(20, 12));
    EXPECT_EQ(road(0, 0, 1, 1, 20), (Road{256 + 1, 1, 0}));
    EXPECT_EQ(road(3, 3, 3, 3, 20), Road());
    EXPECT_EQ(road(3, 3, 3, 4, 20), Road());
    EXPECT_EQ(road(-1, 3, 3, 4, 20), Road());
    EXPECT_EQ(road(20, 3, 3, 4, 20), Road());
    const auto straight = road(0, 0, 10, 0, 20);
    ASSERT_EQ(straight.size(), 11u);
    EXPECT_EQ(straight.front(), 10 * 256);
    EXPECT_EQ(straight.back(), 0);
    EXPECT_EQ(road(0, 0, 10, 0, 10), Road(11));

    // The road leads round a wall, and never onto it.
    map().loadmap(tiles(0, {"aaaaa", "a...a", "aaa.a", "aaaaa"}));
    const auto round = road(2, 2, 2, 0, 20);
    EXPECT_EQ(round.size(), 7u);
    for (size_t i = 0; i + 1 < round.size(); i++)
        EXPECT_EQ(std::abs(round[i] / 256 - round[i + 1] / 256) + std::abs(round[i] % 256 - round[i + 1] % 256), 1);
    EXPECT_EQ(road(2, 3, 2, 1, 20), Road(21));
    hero->typeActionBoat = MainObject::ACTIONBOAT_UP;
    EXPECT_EQ(road(2, 3, 2, 0, 20).size(), 4u) << "a sailor goes over everything";
    hero->typeActionBoat = 0;

    // A road of more than 126 tiles is not found.
    std::vector<std::string> maze;
    for (int i = 0; i < 9; i++) {
        maze.push_back(std::string(40, 'a'));
        maze.push_back(i % 2 == 0 ? std::string(39, '.') + "a" : "a" + std::string(39, '.'));
    }
    map().loadmap(tiles(0, maze));
    EXPECT_LE(road(0, 0, 39, 4, 200).size(), 126u);
    EXPECT_EQ(road(0, 0, 39, 8, 200), Road(201));
}

TEST_F(Maps, ShipsOfOthersAreInTheWayAtSea) {
    map().loadmap(tiles(0, {"aaaaaaaaaaaa"}));
    LoadMap::specMap = LoadMap::MAP_SEA;
    const auto other = make<Other_Player>(int16_t(9), int8_t(0), "", 150, 12);
    other->boatSea = make<Boat>(int16_t(9), 150, 12, 0, int8_t(0));
    GameScreen::addPlayer(other);
    EXPECT_EQ(map().updateFindRoad(0, 0, 11, 0, 20, hero), Road(21));
    EXPECT_EQ(map().updateFindRoad(0, 0, 11, 0, 20, hero, 1).size(), 12u);
}

TEST_F(Maps, PeopleStandInTheWay) {
    map().loadmap(plainMap(10, 10));
    map().setBlockNPC(100, 100, 48, 24);
    std::string blocked;
    for (int y = 0; y < 10; y++)
        for (int x = 0; x < 10; x++)
            if (kind(x, y) == 1) blocked += std::to_string(x) + "," + std::to_string(y) + " ";
    EXPECT_EQ(blocked, "3,4 4,4 ");
    map().setBlockNPC(200, 200, 23, 48);
    EXPECT_EQ(kind(8, 8), 0);
}

TEST_F(Maps, TheCameraGlides) {
    const auto steps = [](int from, int to, int ticks) {
        const auto camera = make<Camera>();
        camera->setAll(1000, 1000, from, 0);
        camera->moveCamera(to, 0);
        std::vector<int> at;
        for (int i = 0; i < ticks; i++) {
            camera->UpdateCamera();
            at.push_back(camera->xCam);
        }
        return at;
    };
    EXPECT_EQ(steps(0, 100, 7), (std::vector{12, 23, 33, 41, 48, 55, 61}));
    EXPECT_EQ(steps(100, 0, 4), (std::vector{87, 76, 67, 58}));
    EXPECT_EQ(steps(0, 1, 8), (std::vector{0, 0, 0, 0, 0, 0, 0, 1}));
    EXPECT_EQ(steps(5, 4, 1), std::vector{4});

    const auto camera = make<Camera>();
    camera->setAll(-10, 300, 50, -20);
    EXPECT_EQ(std::vector({camera->xLimit, camera->yLimit, camera->xCam, camera->yCam}), (std::vector{0, 300, 0, 0}));
    camera->setAll(100, 100, 0, 0);
    camera->setCameraWithLim(20, -80, false);
    EXPECT_EQ(camera->yCam, -50);
    camera->moveCamera(20, -60);
    camera->UpdateCameraGameScreen();
    EXPECT_LT(camera->yCam, -50);
    camera->UpdateCamera();
    EXPECT_EQ(camera->yCam, 0);
    camera->setCameraWithLim(20, -80, true);
    EXPECT_EQ(camera->yCam, 0);
}

}  // namespace
