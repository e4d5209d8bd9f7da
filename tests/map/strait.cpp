// The strait, without a server: what the game sends, when, and how the ship dodges rocks. Also the places of
// backgrounds.
#include <gtest/gtest.h>

#include "effects/Point.h"
#include "map/MapBackGround.h"
#include "map/MapGotoSky.h"
#include "map/MapOff_Strait.h"
#include "platform/CRes.h"
#include "readers/ReadMessenge.h"
#include "tests/support/World.h"

namespace {

// `World` is a base, so the game already stands when the constructor below begins.
struct Strait : testing::Test, World {
    Strait() {
        LoadMap::isOnlineMap = false;
        LoadMap::specMap = LoadMap::MAP_STRAIT;
        GameCanvas::readMess->LoadStrait(false);
        // Forgets what loading may have sent, so that the tests count only their own messages.
        outbox.sent.clear();
    }
    // The pictures are static and would outlive the test. This body runs before the destructor of
    // `World`, so they go while the game still stands.
    ~Strait() override { ReadMessenge::mImgCapStrait = {}; }
    // Asks the player for one arrow within so many milliseconds.
    void askForArrow(int time) { receive(Op::STRAIT, Fields().B(0).B(1).I(0).I(time)); }
    // Moves only the ticks. `timeNow` stands still, so a test that wants time to run out must
    // advance it by hand.
    static void sail(int ticks) {
        for (; ticks > 0; ticks--) {
            GameCanvas::gameTick++;
            MapOff_Strait::updateStrait();
        }
    }
};

struct Backgrounds : testing::Test, World {};

}  // namespace

TEST_F(Strait, TellsThatTimeIsUpWhileSomethingIsAsked) {
    sail(100);
    EXPECT_TRUE(outbox.take(Op::STRAIT).empty()) << "nobody has asked anything yet";
    askForArrow(1000);
    // However many ticks pass, nothing is sent, as the time itself has not moved.
    sail(50);
    EXPECT_TRUE(outbox.take(Op::STRAIT).empty());
    GameCanvas::timeNow += 1000;
    // The first tick after the end reports it, then every 41st: ticks 1, 42 and 83 make three
    // messages.
    sail(83);
    EXPECT_EQ(outbox.take(Op::STRAIT), std::vector<Bytes>(3, Bytes{0, 10})) << "every 41 ticks";
    // This message ends the question, and the reports end with it.
    receive(Op::STRAIT, Fields().B(1));
    sail(50);
    EXPECT_TRUE(outbox.take(Op::STRAIT).empty());

    // The count of arrows is 0, so the time follows it directly.
    receive(Op::STRAIT, "B0 B0 I1000");
    GameCanvas::timeNow += 1000;
    sail(1);
    EXPECT_EQ(outbox.take(Op::STRAIT).size(), 1u) << "a row without arrows runs out as well";

    // A new crossing forgets what was asked on the last one.
    askForArrow(1000);
    GameCanvas::readMess->LoadStrait(false);
    // Twice the time allowed, which would have been reported if the question were still open.
    GameCanvas::timeNow += 2000;
    sail(50);
    EXPECT_TRUE(outbox.take(Op::STRAIT).empty());
}

TEST_F(Strait, SendsEachDirectionOnce) {
    askForArrow(10'000);
    // Both keys stay down for five ticks, yet each direction is sent once and not once a tick.
    GameCanvas::keyMyHold[6] = GameCanvas::keyMyHold[2] = true;
    sail(5);
    EXPECT_EQ(outbox.take(Op::STRAIT), (std::vector<Bytes>{{0, 1}, {0, 2}}));
    EXPECT_EQ(Player::indexRhythm, 1);
}

// Rocks come in the lane in which the ship sails, but the ship has left that lane whenever one passes.
TEST_F(Strait, TheShipDodges) {
    int passed = 0;
    for (int i = 0; i < 6000; i++) {
        sail(1);
        for (int k = 0; k < MapOff_Strait::vecDaBien->size(); k++) {
            const auto& rock = MapOff_Strait::vecDaBien->elementAt(k);
            // Looks only at rocks within 5 pixels of the ship. One rock can be near for several
            // ticks and then counts in each of them, so `passed` counts sightings, not rocks.
            if (std::abs(rock->x + rock->x2 - hero->x) > 5) continue;
            passed++;
            EXPECT_NE(rock->dis, hero->lineShowStraitCur) << i;
        }
    }
    // Without this the test would also pass if no rock came near.
    EXPECT_GT(passed, 20);
    // The ship keeps its place at a third of the screen while the rocks come to it.
    EXPECT_EQ(hero->x, MotherCanvas::w / 3);
}

TEST_F(Backgrounds, StandWhereTheMapWantsThem) {
    auto& map = *GameCanvas::loadmap;
    map.maxHMap = 400;
    map.maxWMap = 250;
    // A value left by an earlier background. It is static, so `setBackGround` has to reset it.
    MapBackGround::tickRanThunder = 3;
    const auto back = make<MapBackGround>();
    back->setBackGround(0, 250);
    EXPECT_EQ(back->mHBegin, (Array<int>{80, 94, 39}));
    EXPECT_EQ(back->PosCloud[2].size(), 2);
    EXPECT_EQ(MapBackGround::tickRanThunder, 10) << "the storm stayed behind";
    map.maxWMap = 249;
    const auto sky = make<MapBackGround>();
    sky->setBackGround(35, 250);
    EXPECT_EQ(sky->hBack, 450);
    EXPECT_TRUE(sky->PosCloud.empty());

    GameCanvas::isOffBg = true;
    // A whole background ends at 400 - 300 = 100, the others 20 lower. `height` is the distance
    // from there up to the first layer: number 1 begins at 120 - 96 = 24, and 51 at 100 - 24 = 76.
    const struct {
        int id, height, left, color;
        bool isWhole;
    } reduced[] = {{1, 96, 1, 0x8EC3FF, false},
                   {21, 45, 1, 0xD5E5F6, false},
                   {18, 96, 1, 0x5E7B86, false},
                   {51, 24, 2, 0x9DD2FF, true},
                   {50, 96, 1, 0x8EC3FF, false}};
    for (const auto& c : reduced) {
        const auto one = make<MapBackGround>();
        one->setBackGround(int8_t(c.id), 300);
        EXPECT_EQ(one->hBack, c.isWhole ? 100 : 120) << c.id;
        EXPECT_EQ(one->mHBegin.size(), c.left) << c.id;
        EXPECT_EQ(one->mHBegin[0], one->hBack - c.height) << c.id;
        EXPECT_EQ(one->color, c.color) << c.id;
    }
    // The fixture does not reset this static flag. A failed EXPECT does not leave the test, so
    // this line is still reached.
    GameCanvas::isOffBg = false;
}
