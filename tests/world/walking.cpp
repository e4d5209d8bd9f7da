// The hero under way: keys, pad and taps, walls and ways out, and what the server hears of it.
#include <gtest/gtest.h>

#include <algorithm>

#include <functional>

#include "effects/Effect_Spec.h"
#include "effects/Point.h"
#include "game/GameMidlet.h"
#include "game/Hotkey.h"
#include "game/Interface_Game.h"
#include "items/MainItem.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "readers/ReadMessenge.h"
#include "social/ChatTextField.h"
#include "social/MainClan.h"
#include "tests/support/World.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"
#include "world/Boat.h"
#include "world/NPC.h"
#include "world/Other_Player.h"

namespace {

using C = GameCanvas;
using Points = std::vector<std::pair<int, int>>;

// The values are indexes into keyMyHold, and they match the even digits of a keypad: 2 up, 4 left,
// 6 right, 8 down.
enum Key { UP = 2, LEFT = 4, RIGHT = 6, DOWN = 8 };

// Fixture for a hero on a small map. A test sets up a place with stand(), feeds in keys or taps,
// lets ticks pass and then looks at the hero's position and at the messages in the outbox. Tiles
// are 24 pixels wide and high, and a walking step is 7 pixels per tick, from which most of the
// expected numbers follow.
struct Walking : testing::Test, World {
    Walking() { stand(plainMap(40, 30), 300, 300); }
    ~Walking() override {
        // The control mode is static and outlives the fixture, so a test that switched to the pad
        // must not pass it on to the next one.
        Interface_Game::typeTouch = Interface_Game::TOUCH;
        C::clearAll();
    }
    // Puts the hero on a map. In the rows of letters from which tests make maps, a is free ground and k a wall.
    void stand(const Bytes& tiles, int x, int y) {
        // The map has to be loaded first, since the camera is given its limits. The hero then
        // appears in the middle of the view, two thirds of the way down.
        auto& map = *C::loadmap;
        map.loadmap(tiles);
        MainScreen::cameraMain->setAll(map.limitW, map.limitH, x - MotherCanvas::w / 2, y - MotherCanvas::h / 3 * 2);
        hero->x = hero->xStand = x;
        hero->y = hero->yStand = y;
        hero->resetAction();
        // Tests call stand() several times, so a road left from the round before must go, or the
        // hero would set off along it.
        hero->posTransRoad = {};
        hero->tickAfterSkill = hero->timeStand = -1;
        hero->Hp = hero->maxHp = 100;
        Player::isSendMove = true;
        C::gameScr->Show();
        // Cleared last, so that nothing sent while the scene is set up turns up in the first call
        // of reports().
        outbox.sent.clear();
    }
    // Sets the flag directly, without a key event. It stays set over many ticks until release(),
    // which clears the other keys as well.
    void hold(Key key) { C::keyMyHold[key] = true; }
    void release() { C::clearKeyHold(); }
    // Taps a point of the map, which must be in view.
    void tapMap(int x, int y) {
        // tap() expects a point of the screen, so the camera's offset is taken off the map point.
        const auto& camera = MainScreen::cameraMain;
        tap(x - camera->xCam, y - camera->yCam);
    }
    // Takes the position messages out of the outbox in the order of sending. A second call returns
    // just what came since, and tests also call it to throw away reports they do not care about.
    Points reports() {
        Points points;
        for (const auto& payload : outbox.take(GlobalService::OBJ_MOVE)) {
            myReader in(payload);
            // Read in a statement of its own: C++ does not fix the order in which arguments are
            // evaluated, and x comes before y in the message.
            const int x = in.readShort();
            points.emplace_back(x, in.readShort());
        }
        return points;
    }
    // Runs the game until the hero stands, and returns how many ticks that took.
    int walk(int most = 400) {
        tick(2);  // a tap is planned in one tick and begun in the next
        int n = 2;
        // Both conditions are needed: the hero can stand for a moment with road still ahead, or
        // still be moving when the road is used up. If he does not come to rest, the result is the
        // limit itself.
        for (; n < most && (hero->Action != MainObject::AC_STAND || !hero->posTransRoad.empty()); n++) tick();
        return n;
    }
    // Adds a figure that counts as known. isInfo matters for taps, as a figure without it is
    // passed over when the nearest one is looked for.
    Ref<MainObject> person(int id, int kind, int x, int y) {
        const auto obj = make<MainObject>();
        obj->ID = int16_t(id);
        obj->typeObject = int8_t(kind);
        obj->x = x;
        obj->y = y;
        obj->isInfo = true;
        GameScreen::addPlayer(obj);
        return obj;
    }
};

// -- What the server hears -------------------------------------------------------------------------------------------

TEST_F(Walking, AHeroTellsWhereItIsAfterFiftyPixelsOrWhenItStands) {
    hold(RIGHT);
    // Seven steps of 7 make 49 pixels, one short of the distance that calls for a report.
    tick(7);
    EXPECT_EQ(hero->x, 349);
    release();
    tick(20);
    EXPECT_EQ(reports(), Points());
    // The report comes with the 21st tick after the key is let go, not with a distance covered.
    tick();
    EXPECT_EQ(reports(), (Points{{349, 300}}));
    tick(200);
    EXPECT_EQ(reports(), Points()) << "and then it is silent";

    // Each tick reports the hero's position before it moves him.
    hold(LEFT);
    // The eighth tick still finds the hero at 300, 49 pixels from the last report, and then moves
    // him to 293. The ninth finds those 56 pixels and reports them. Eight ticks later he is 56
    // further on, which gives the next report.
    tick(8);
    EXPECT_EQ(reports(), Points());
    tick();
    EXPECT_EQ(reports(), (Points{{349 - 56, 300}}));
    tick(8);
    EXPECT_EQ(reports(), (Points{{349 - 112, 300}}));
}

TEST_F(Walking, ACastIsFollowedByOneReport) {
    hero->tickAfterSkill = 70;
    // The countdown of 70 holds the report back for 69 ticks. The hundred ticks after it show that
    // one report follows and no second, though the hero has not moved.
    tick(69);
    EXPECT_EQ(reports(), Points());
    tick(100);
    EXPECT_EQ(reports(), (Points{{300, 300}}));
}

TEST_F(Walking, WhatMayNotBeReportedIsNotReportedLater) {
    // Shifts the hero by 60 pixels, more than the fifty that call for a report, and returns what
    // was sent within three ticks.
    const auto far = [this] {
        hero->x += 60;
        tick(3);
        const auto held = reports();
        return held;
    };
    LoadMap::specMap = LoadMap::MAP_TRAIN;
    EXPECT_EQ(far(), Points());
    LoadMap::specMap = LoadMap::MAP_NORMAL;
    // The hero is still 60 pixels from where the server last heard of him. The silence shows that
    // a move made while reports are barred counts as settled and is not made up for afterwards.
    tick(3);
    EXPECT_EQ(reports(), Points());

    hero->addEffSpec(Effect_Spec::CHOANG, 100);
    hold(RIGHT);
    EXPECT_EQ(far(), Points());
    // 300 and two shifts of 60 give 420, so the held key has added nothing. The third shift, after
    // the effect is gone, leads to the 480 reported below.
    EXPECT_EQ(hero->x, 420) << "it cannot move either";
    hero->vecEffspec->removeAllElements();
    release();
    tick(3);
    EXPECT_EQ(reports(), Points());
    EXPECT_EQ(far(), (Points{{480, 300}}));
}

// -- Keys and pad ----------------------------------------------------------------------------------------------------

TEST_F(Walking, TheKeyPressedLastLeadsAndUpAndDownKeepTheFace) {
    hold(RIGHT);
    tick(2);
    EXPECT_EQ(std::pair(hero->x, hero->type_left_right), std::pair(314, int(MainObject::DIR_RIGHT)));
    hold(UP);
    // Both keys are down now. The later one wins outright, so x stays at 314 and the hero does not
    // go diagonally.
    tick(2);
    EXPECT_EQ(std::pair(hero->x, hero->y), std::pair(314, 286));
    EXPECT_EQ(hero->type_left_right, MainObject::DIR_RIGHT);
    // Lets go of this key alone. RIGHT is still held and takes the lead again, which gives 314 + 7
    // = 321.
    C::keyMyHold[UP] = false;
    tick();
    EXPECT_EQ(std::pair(hero->x, hero->y), std::pair(321, 286));
    // A window takes the keys and the hero stops.
    C::Start_Normal_Only_CmdClose_DiaLog("a letter");
    tick(10);
    EXPECT_EQ(hero->x, 321);
    EXPECT_EQ(hero->Action, MainObject::AC_STAND);
}

TEST_F(Walking, WhoeverLosesTheKeysStopsThereAndTheServerHearsWhere) {
    const auto inbox = make<MainScreen>();
    // Ways in which the hero can lose the keys while RIGHT stays held. Each row changes one piece
    // of state, and the end of the loop puts it back for the next row.
    const std::pair<const char*, std::function<void()>> events[] = {
        {"a question", [] { C::currentDialog = make<MsgDialog>(); }},
        {"a form", [] { C::subDialog = make<MsgDialog>(); }},
        {"the chat line", [] { ChatTextField::isShow = true; }},
        {"another screen", [&] { C::currentScreen = inbox; }},
        {"a spell that holds it", [] { Player::isBlock = true; }},
        {"death", [&] { hero->Hp = 0; }},
    };
    for (const auto& [what, happen] : events) {
        SCOPED_TRACE(what);
        stand(plainMap(40, 30), 300, 300);
        hero->Action = MainObject::AC_STAND;
        hold(RIGHT);
        tick(4);
        // Four steps make 28 pixels, too few for a report by distance. The one expected below must
        // therefore come from the hero standing still, for which the 30 ticks leave time.
        ASSERT_EQ(hero->x, 328);
        happen();
        for (int ticks = 0; ticks < 30; ticks++) {
            tick();
            // While another screen is shown, the game screen is not the current one, so it is
            // updated by hand to see what the hero does behind it.
            if (!(C::currentScreen == C::gameScr)) C::gameScr->update();
        }
        EXPECT_EQ(hero->x, 328);
        // Nothing is asked of the reports of a dead hero; for him it is enough that he has
        // stopped.
        if (hero->Hp > 0) {
            EXPECT_EQ(reports(), (Points{{328, 300}}));
        }
        C::currentDialog = C::subDialog = nullptr;
        ChatTextField::isShow = Player::isBlock = false;
        release();
    }
}

TEST_F(Walking, AKeypadsEvenDigitsWalkAndItsOddOnesAreTheHotKeys) {
    struct Flask : MainItem {
        void Use_Item() override { used++; }
        int used = 0;
    };
    // Digits are read as walking and hot keys on this kind of device without touch. Both settings
    // are static, so the old values are kept and put back at the end.
    const auto device = std::exchange(GameMidlet::DEVICE, GameMidlet::JAVA);
    const bool wasTouch = std::exchange(C::isTouch, false);
    // The tick between press and release lets the key count for one step. The tick after the
    // release lets the hero stop before the next digit.
    const auto press = [&](char digit) {
        canvas->keyPressed(digit);
        tick();
        canvas->keyReleased(digit);
        tick();
    };
    // The digits lead round a square of 7 pixels, and the hero is back at 300, 300 after the
    // fourth.
    for (const auto& [digit, x, y] : {std::tuple{'4', 293, 300}, {'2', 293, 293}, {'6', 300, 293}, {'8', 300, 300}}) {
        press(digit);
        EXPECT_EQ(std::pair(hero->x, hero->y), std::pair(x, y)) << digit;
    }
    // Slot 0 belongs to 1, slot 1 to 3 and so on up to slot 4 and 9. A count of exactly one also
    // shows that holding the key for a tick does not use the item twice.
    for (int slot = 0; slot < 5; slot++) {
        const auto flask = make<Flask>();
        Player::hotkeyPlayer[Player::currentTab][slot]->itemcur = flask;
        press("13579"[slot]);
        EXPECT_EQ(flask->used, 1) << slot;
    }
    GameMidlet::DEVICE = device;
    C::isTouch = wasTouch;
}

TEST_F(Walking, ThePadSteersByItsAngleEvenWhenTheThumbSlipsOff) {
    Interface_Game::typeTouch = Interface_Game::KEYPAD;
    Interface_Game::xPointMove = 60;
    Interface_Game::yPointMove = 180;
    C::isTouch = true;
    // dx and dy are the thumb's distance from the centre of the pad, xStep and yStep the movement
    // expected per tick.
    struct Row {
        int dx, dy, xStep, yStep;
    };
    // Each direction has a quarter of the pad, clockwise up to a diagonal, which still belongs to it.
    const Row rows[] = {{20, 0, 7, 0},   {20, 19, 7, 0},  {20, 21, 0, 7},   {0, 20, 0, 7},   {-20, 19, -7, 0},
                        {-20, 0, -7, 0}, {0, -20, 0, -7}, {19, -20, 0, -7}, {20, -19, 7, 0}, {200, -30, 7, 0}};
    // The larger of the two distances decides: 20, 19 still goes right, while 20, 21 goes down. In
    // the last row the thumb is 200 pixels away from the centre and still steers right.
    for (const auto& row : rows) {
        SCOPED_TRACE(testing::Message() << row.dx << ", " << row.dy);
        // The touch begins close to the centre and is then dragged, as the pad has to be taken
        // hold of before the thumb may slip off it.
        canvas->onPointerPressed(65, 180);
        canvas->onPointerDragged(60 + row.dx, 180 + row.dy);
        tick();  // the pad presses the key that the next tick reads
        const int x = hero->x, y = hero->y;
        tick(2);
        EXPECT_EQ(std::pair(hero->x - x, hero->y - y), std::pair(2 * row.xStep, 2 * row.yStep));
        canvas->onPointerReleased(60 + row.dx, 180 + row.dy);
        tick();
        EXPECT_EQ(hero->vx, 0);
        EXPECT_EQ(hero->vy, 0);
    }
    C::isTouch = false;
}

// -- Walls -----------------------------------------------------------------------------------------------------------

TEST_F(Walking, WhoeverRunsAgainstAWallSlidesRoundItsCorner) {
    struct Row {
        std::vector<std::string> map;
        int x, y;
        Key key;
        int vx, vy;
        const char* what;
    };
    // In the first rows the hero is in column 1 (36 / 24), row 0 (20 / 24). A step down to y 27
    // would enter the tile in row 1. If that is a wall he steps sideways instead, left if the tile
    // diagonally below on that side is free, otherwise right. Running right works the same way,
    // with above tried before below.
    const Row rows[] = {
        {{"aaa", "aka", "aaa"}, 36, 20, DOWN, -7, 0, "left of the wall"},
        {{"aaa", "kka", "aaa"}, 36, 20, DOWN, 7, 0, "right of it"},
        {{"aaa", "kaa", "aaa"}, 12, 20, DOWN, 7, 0, "the first column has no left"},
        {{"aaa", "kkk", "aaa"}, 36, 20, DOWN, 0, 0, "no way round"},
        {{"aaa", "aka", "aaa"}, 20, 36, RIGHT, 0, -7, "above"},
        {{"aka", "aka", "aaa"}, 20, 36, RIGHT, 0, 7, "below"},
        {{"aka", "aka", "aka"}, 20, 36, RIGHT, 0, 0, "a long wall"},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.what);
        stand(tiles(0, row.map), row.x, row.y);
        hold(row.key);
        tick();
        // The sidestep replaces the step forward: the other coordinate must not have changed.
        EXPECT_EQ(std::pair(hero->x - row.x, hero->y - row.y), std::pair(row.vx, row.vy));
        if (row.vx == 0 && row.vy == 0) {
            EXPECT_EQ(hero->Action, MainObject::AC_STAND);
        }
        release();
    }
}

TEST_F(Walking, OutOfAWallTheHeroComesFreeIfAnythingIsFree) {
    // The hero stands in a block of walls. The free places around the block are tried from the right on.
    stand(tiles(0, {"aaaaa", "akkka", "akkka", "akkka", "aaaaa"}), 60, 60);
    tick();
    // The walls fill columns 1 to 3, and the hero is in the middle of them. The place lies two
    // tiles to the right: 48 * 1024 / 1000 is 49 in whole numbers, so he lands at 109, which is in
    // the free column 4.
    EXPECT_EQ(std::pair(hero->x, hero->y), std::pair(60 + 48 * 1024 / 1000, 60));
    // With no free tile on the whole map the search has to give up and leave the hero where he is.
    stand(tiles(0, {"kkk", "kkk"}), 36, 20);
    tick(3);
    EXPECT_EQ(std::pair(hero->x, hero->y), std::pair(36, 20));
}

// -- Taps ------------------------------------------------------------------------------------------------------------

TEST_F(Walking, ATapLeadsTheHeroRoundTheWalls) {
    // Columns count from 0. The wall fills column 4 in rows 1 to 4, between the hero in column 2
    // and the target in column 7, so the way leads through row 0 or row 5.
    stand(tiles(0, {"aaaaaaaaaa", "aaaakaaaaa", "aaaakaaaaa", "aaaakaaaaa", "aaaakaaaaa", "aaaaaaaaaa"}), 60, 84);
    tapMap(180, 84);
    // The tap alone plans nothing. The road is made in the next tick, so it is still empty here.
    EXPECT_EQ(hero->posTransRoad.size(), 0);
    tick(2);
    EXPECT_EQ(std::pair(Interface_Game::xMoveTo, Interface_Game::yMoveto), std::pair(180, 84));
    for (int i = 0; i < 200 && !hero->posTransRoad.empty(); i++) {
        tick();
        EXPECT_FALSE(LoadMap::Tile_Stand(C::loadmap->getTile(hero->x, hero->y))) << hero->x << ", " << hero->y;
    }
    EXPECT_LE(MainObject::getDistance(hero->x, hero->y, 180, 84), 10);
    // A player who taps again and again does not push the hero through a corner either.
    for (int i = 0; i < 200 && hero->x > 70; i++) {
        // A new tap every five ticks makes a new plan while the hero is under way, often between
        // the centres of two tiles, where a road could cut a corner.
        if (i % 5 == 0) tapMap(60, 84);
        tick();
        EXPECT_FALSE(LoadMap::Tile_Stand(C::loadmap->getTile(hero->x, hero->y))) << hero->x << ", " << hero->y;
    }
    EXPECT_LE(hero->x, 70);
    walk();
    // A tap on a wall leads to a place beside the wall: here above it, as the map ends below.
    tapMap(108, 60);
    walk();
    // The tapped point is in column 4 (108 / 24), row 2 (60 / 24), which is wall. The hero ends in
    // column 3, row 1, on free ground.
    EXPECT_EQ(hero->x / 24, 3);
    EXPECT_EQ(hero->y / 24, 1);
}

// A skill moves the hero off his way, or he walks on behind a dialog after a second tap. Between these stalls, a way
// that begins elsewhere would lead him into a wall again and again.
TEST_F(Walking, NothingLeavesTheHeroRunningOnTheSpot) {
    const std::vector<std::string> stalls{"aaaaaaaaaaaaaaaa", "aaakkkaaakkkaaaa", "aaakkkaaakkkaaka",
                                          "aaaaaaaaaaaaaaaa", "akkkaaakkkaaakka", "akkkaaakkkaaakka",
                                          "aaaaaaaaaaaaaaaa", "aaakkkaaakkkaaaa", "aaaaaaaaaaaaaaaa"};
    // Gives the centre of a tile in row 0, 3 or 6. Those rows have no walls, so starts and targets
    // are on free ground.
    const auto spot = [] { return std::pair(CRes::random(16) * 24 + 12, CRes::random(3) * 72 + 12); };
    for (int i = 0; i < 1000; i++) {
        const auto [x, y] = spot();
        const auto [xFirst, yFirst] = spot();
        const auto [xNext, yNext] = spot();
        const int ticks = CRes::random(30);
        const bool isMovedBySkill = i % 2 == 0;
        stand(tiles(0, stalls), x, y);
        tapMap(xFirst, yFirst);
        tick(2 + ticks);
        if (isMovedBySkill) {
            // The skill is announced before the hero is shifted. The shift is up to 80 pixels
            // across and 40 down or up, so he may land inside a stall.
            hero->moves.setMovedBySkill();
            hero->x += CRes::random(160) - 80;
            hero->y += CRes::random(80) - 40;
        } else {
            tapMap(xNext, yNext);
            tick();
            // One tick has planned the second way but not begun it. The dialog opens in between,
            // and the hero goes on behind it for a random number of ticks.
            C::currentDialog = make<MsgDialog>();
            tick(ticks);
            C::currentDialog = nullptr;
        }
        int ticksInWall = 0, ticksToRest = 0;
        // The first two ticks run even if the road is empty, as a plan may still be pending. After
        // that the loop ends with the road, and reaching 400 means that the hero did not arrive.
        for (; ticksToRest < 400 && (ticksToRest < 2 || !hero->posTransRoad.empty()); ticksToRest++) {
            tick();
            ticksInWall += LoadMap::Tile_Stand(C::loadmap->getTile(hero->x, hero->y));
        }
        EXPECT_LT(ticksToRest, 400);
        // A skill may have put the hero into a wall, so ticks spent there count against him only
        // in the other rounds.
        EXPECT_TRUE(isMovedBySkill || ticksInWall == 0);
    }
}

TEST_F(Walking, ATapFarDownOnAScrolledMapFindsThePlaceInFrontOfAHouse) {
    std::vector<std::string> rows(30, std::string(40, 'a'));
    for (int i = 8; i <= 16; i++) rows[14][size_t(i)] = 'k';
    stand(tiles(0, rows), 300, 320);
    // The tap hits the wall in row 14, column 12. The hero waits above it in row 13, yet the place
    // chosen is below, in row 15.
    tapMap(300, 14 * 24 + 12);
    tick(2);
    EXPECT_EQ(Interface_Game::yMoveto / 24, 15);
}

TEST_F(Walking, ATappedExitIsTakenOnceTheHeroStandsThere) {
    const auto exit = make<Point>(20, 500);
    LoadMap::vecPointChange->addElement(exit);
    stand(plainMap(40, 30), 200, 420);
    tapMap(24, 480);
    walk();
    EXPECT_LT(hero->x, 48);
    reports();
    // The game leaves a pause between two requests, and 45 ticks are enough for at least two. A
    // request for the exit is a position report with the exit's own point, not the hero's.
    tick(45);
    const auto asked = reports();
    EXPECT_GE(std::ranges::count(asked, std::pair(20, 500)), 2) << "and again while the server is silent";
    // A hero who only passes the exit stays on the map.
    tapMap(120, 420);
    walk();
    reports();
    // The jump to the left edge brings one ordinary report of the hero's own place, and no request
    // for the exit at 20, 500.
    hero->x = 30;
    hero->xStand = 30;
    tick(30);
    EXPECT_EQ(reports(), (Points{{30, hero->y}})) << "only where the walk has ended";
    // A tap on the map before means nothing on this one.
    tapMap(24, 500);
    Player::isSendMove = false;
    // Takes the tap back before a tick can act on it, so that none of it may lead to a request
    // later.
    C::isPointerSelect = false;
    tick(30);
    EXPECT_EQ(reports(), Points());
    // Nor does a tap on another screen.
    Player::isSendMove = true;
    // The hero now stands near the exit, and the pointer's last position lies right on it, as a
    // touch on another screen might have left it. Show() must not turn that into a request.
    hero->y = hero->toY = 490;
    C::px = exit->x - MainScreen::cameraMain->xCam;
    C::py = exit->y - MainScreen::cameraMain->yCam;
    C::gameScr->Show();
    tick(30);
    // The hero may still report his own place here, so just the exit's point is ruled out.
    for (const auto& place : reports()) EXPECT_NE(place, std::pair(20, 500));
    // The list of exits is static. Left in place, this one would pull at the hero in later tests.
    LoadMap::vecPointChange->removeAllElements();
}

TEST_F(Walking, ANameThatIsTappedStandsForWhatItNames) {
    const auto exit = make<Point>(36, 300);
    exit->name = "Kettle Harbour";
    exit->x2 = 28;
    exit->y2 = 282;
    LoadMap::vecPointChange->addElement(exit);
    // The last pixel of the name, which begins at x2 and runs to the right. Together with x 30 it
    // covers both ends of the text.
    const int end = exit->x2 + mFont::sans_7b_white->getWidth(exit->name) - 1;
    // Taps a point from a given starting place and tells whether the exit was asked for once the
    // walk was over.
    const auto leaves = [&](int from, int x, int y) {
        stand(plainMap(40, 30), from, 320);
        reports();
        tapMap(x, y);
        walk();
        tick(25);  // the game does not ask more often
        return std::ranges::count(reports(), std::pair(36, 300)) > 0;
    };
    for (const int from : {60, 90, 200}) EXPECT_TRUE(leaves(from, end, 287) && leaves(from, 30, 293)) << from;
    const auto ann = person(1, MainObject::CAT_PLAYER, 40, 300);
    EXPECT_TRUE(leaves(130, 40, 296)) << "whoever stands there";
    ann->isRemove = true;
    // The crab stands over the end of the name, and unlike a player standing there it takes the
    // tap for itself.
    const auto crab = person(2, MainObject::CAT_MONSTER, end, 300);
    crab->wOne = crab->hOne = 30;
    EXPECT_FALSE(leaves(130, end, 290)) << "the crab is meant";
    LoadMap::vecPointChange->removeAllElements();

    const auto smith = person(3, MainObject::CAT_NPC, 400, 300);
    smith->name = "Grandfather Anvil";
    smith->hOne = 50;
    // The name of a figure is centred on it, so half the width leads to its right end. The height
    // 238 lies 12 pixels above the smith's head, which is at 300 - 50 = 250.
    const int endOfSmith = 400 + mFont::sans_7b_white->getWidth(smith->name) / 2 - 1;
    stand(plainMap(40, 30), 340, 320);
    tapMap(endOfSmith, 238);
    tick(2);
    EXPECT_EQ(GameScreen::objFocus, smith);
    const auto clerk = person(4, MainObject::CAT_NPC, 400, 180);
    for (const int from : {240, 560}) {
        stand(plainMap(40, 30), from, 280);
        // The clerk starts as the one in focus, so the test fails if the tap does not change the
        // focus or if it drifts back during the walk.
        GameScreen::objFocus = clerk;
        tapMap(endOfSmith, 238);
        walk();
        EXPECT_EQ(GameScreen::objFocus, smith) << "not whom the hero passes";
        // The hero stops two tiles from the smith, on the side he comes from: 400 - 48 = 352 or
        // 400 + 48 = 448.
        EXPECT_LT(MainObject::getDistance(hero->x, hero->y, from < 400 ? 352 : 448, 300), 20) << "beside the smith";
    }
    std::vector<std::string> rows(30, std::string(40, 'a'));
    // The smith is in column 16, row 12. With walls two tiles away on both sides the hero stops
    // three tiles off, at 328. The walls stay for the second round, which blocks three tiles as
    // well, and he comes as close as one, at 376.
    for (const auto& [taken, free] : {std::pair{2, 3}, {3, 1}}) {
        rows[12][size_t(16 - taken)] = rows[12][size_t(16 + taken)] = 'k';
        stand(tiles(0, rows), 240, 280);
        tapMap(endOfSmith, 238);
        walk();
        EXPECT_LT(MainObject::getDistance(hero->x, hero->y, 400 - 24 * free, 300), 20) << "where there is room";
    }
}

TEST_F(Walking, WhoeverIsHeldUpAtAnExitGoesBackToWhereHeWasLast) {
    for (const int x : {20, 800}) LoadMap::vecPointChange->addElement(make<Point>(x, 300));
    // Puts the hero at an exit with reporting switched off, as if a request were still open.
    // Within 40 ticks the game has to switch it on again, and the result is where the hero is by
    // then.
    const auto holdUpAt = [this](int x) {
        hero->x = hero->toX = x;
        Player::isSendMove = false;
        tick(40);
        EXPECT_TRUE(Player::isSendMove);
        return hero->x;
    };
    stand(plainMap(40, 30), 120, 300);
    // Marks 120 as the place where the hero entered the map. It is what he falls back on if he has
    // not been anywhere else yet.
    hero->resetForNewMap();
    EXPECT_NEAR(holdUpAt(20), 120, 24) << "on the way in";
    EXPECT_EQ(reports(), Points()) << "the server sees him there already";
    hero->x = hero->toX = 700;
    // One tick is enough for the game to remember this place, so that the hero returns to it from
    // 780.
    tick();
    EXPECT_NEAR(holdUpAt(780), 700, 24) << "by a spell";
    // The bounds keep 40 pixels away from the exits at 20 and 800. A report from closer by would
    // tell the server that the hero is at an exit again.
    for (const auto& [x, y] : reports()) EXPECT_TRUE(x > 60 && x < 760) << x;
    LoadMap::vecPointChange->removeAllElements();
}

TEST_F(Walking, APlannedWalkEndsWithItsMap) {
    tapMap(400, 300);
    // The plan exists after this tick but the walk has not begun. Show() comes in between and must
    // drop it, so x stays at 300.
    tick();
    C::gameScr->Show();
    tick(20);
    EXPECT_EQ(hero->x, 300);
}

// The exit lies under each button of the display in turn.
TEST_F(Walking, AControlThatTakesATouchIsNoExit) {
    using HUD = Interface_Game;
    C::isTouch = true;
    C::gameScr->Show();
    const auto exit = make<Point>(0, 0);
    LoadMap::vecPointChange->addElement(exit);
    hero->clan = make<MainClan>();
    // Buttons are kept as corner and size, so half the size is added to hit the middle. The
    // entries of mPosKillCur further down are used as they are.
    const auto centre = [](const auto& spot, const auto& size) {
        return std::pair(spot[0] + size[0] / 2, spot[1] + size[1] / 2);
    };
    std::vector<std::pair<int, int>> controls{{HUD::xAutoFire + 11, HUD::yAutoFire + 8},
                                              {HUD::xNumMess + 11, HUD::yNumMess + 8}};
    for (size_t i = 0; i < HUD::mPosOther.size(); i++)
        if (HUD::mSizeImgOther[i][0] > 0) controls.push_back(centre(HUD::mPosOther[i], HUD::mSizeImgOther[i]));
    for (const auto& [x, y] : HUD::mPosKillCur) controls.emplace_back(x, y);
    for (const auto& [x, y] : controls) {
        SCOPED_TRACE(testing::Message() << x << ", " << y);
        stand(plainMap(40, 30), 300, 300);
        // Turns the button's place on the screen into a map point under the current camera, so
        // that the tap hits button and exit at once. It must be done after stand(), which moves
        // the camera.
        exit->x = x + MainScreen::cameraMain->xCam;
        exit->y = y + MainScreen::cameraMain->yCam;
        hero->x = hero->toX = hero->xStand = exit->x;
        hero->y = hero->toY = hero->yStand = exit->y + 40;
        tap(x, y, 1);
        tick();
        // The button may have opened a window, a menu, the chat line or another screen. They are
        // closed again so that the game runs on and could still ask for the exit, if the tap had
        // reached it.
        C::currentDialog = C::subDialog = nullptr;
        C::menuCur->isShowMenu = ChatTextField::isShow = false;
        C::currentScreen = C::gameScr;
        tick(30);
        EXPECT_EQ(reports(), Points());
    }
    LoadMap::vecPointChange->removeAllElements();
    C::isTouch = false;
}

TEST_F(Walking, ATapMeansTheNearestAndAListHelpsAmongMany) {
    const auto& panel = Interface_Game::vecfocus;
    const auto pick = [&](int x, int y) { return GameScreen::interfaceGame->setObjectNear(x, y); };
    const auto crab = person(1, MainObject::CAT_MONSTER, 400, 300);
    // A tap reaches 40 pixels: 440 still finds the crab at 400, and 441 finds nobody.
    EXPECT_EQ(pick(440, 300), crab);
    EXPECT_FALSE(pick(441, 300));
    const auto gull = person(2, MainObject::CAT_MONSTER, 410, 300);
    EXPECT_EQ(pick(409, 300), gull);
    crab->typeSpecMonSter = MainObject::BOSS_SUPER_BOSS;
    // The gull is 6 pixels from the tap and the boss 10, but the boss goes before the nearer
    // monster.
    gull->x = 404;
    EXPECT_EQ(pick(410, 300), crab) << "nobody misses a boss";
    EXPECT_EQ(panel->size(), 0);

    const auto anna = person(3, MainObject::CAT_PLAYER, 200, 300), ben = person(4, MainObject::CAT_PLAYER, 210, 300);
    // Among several players near the tap none is picked. They go into the panel instead, from
    // which the right one can be chosen.
    EXPECT_FALSE(pick(205, 300));
    EXPECT_EQ(panel->size(), 2);
    EXPECT_GT(Interface_Game::timeShowNear, 0);
    ben->isInfo = false;
    EXPECT_EQ(pick(205, 300), anna);
    const auto smith = person(5, MainObject::CAT_NPC, 206, 300);
    ben->isInfo = true;
    EXPECT_FALSE(pick(205, 300));
    // The smith came last but leads the list, so a figure of the game goes before the players.
    EXPECT_EQ(panel->elementAt(0), smith);
}

// -- Over the sea ----------------------------------------------------------------------------------------------------

struct Quay : Walking {
    // The sea route leads from map 1 to map 21 and starts at 500, 320. The current map gets the
    // number 1 so that a change to 21 counts as a voyage.
    Quay() {
        LoadMap::mSea = {{1, 21, 2, 500, 320, 1}};
        C::loadmap->idMap = 1;
        LoadMapScreen::isLoadDataMon = true;
    }
    // The message that brings the hero to map 21 at 90, 90, with the tiles of a plain map inside.
    // The fields must stay in the order in which the game reads them.
    Fields toSea() {
        return Fields()
            .S(21)
            .B(0)
            .B(0)
            .S(90)
            .S(90)
            .I(90)
            .I(80)
            .I(70)
            .I(60)
            .B(1)
            .B(0)
            .data(plainMap(20, 20))
            .data({})
            .B(0)
            .B(5)
            .S(100)
            .B(-1)
            .B(0)
            .B(0)
            .U("Sea");
    }
    // Ships lie at the height of the quay, 320. The id decides whose ship it is: the hero boards
    // the one that has his own.
    Ref<Boat> ship(int id, int x) {
        const auto ship = make<Boat>(int16_t(id), x, 320, 0, int8_t(MainObject::DIR_RIGHT));
        GameScreen::addBoatVec_And_mItem(ship, true);
        return ship;
    }
};

TEST_F(Quay, TheHeroBoardsItsOwnShipAndTheMapFollows) {
    hero->ID = 7;
    // Another's ship lies nearer to the hero, who starts at 300, and must not be boarded.
    ship(8, 420);
    const auto own = ship(7, 500);
    receive(GlobalService::CHANGE_MAP, toSea());
    EXPECT_EQ(C::currentScreen, C::gameScr) << "first the ship";
    // The count goes on through both loops, so going aboard may take about ten ticks more after
    // the hero has begun to climb.
    int ticks = 0;
    while (hero->Action != MainObject::AC_UP_BOAT && ticks++ < 100) tick();
    EXPECT_LE(MainObject::getDistance(hero->x, hero->y, hero->xUpBoat, hero->yUpBoat), 60);
    while (!hero->boatSea && ticks++ < 110) tick();
    EXPECT_EQ(hero->boatSea, own);
    EXPECT_FALSE(own->isPaint);
    EXPECT_EQ(reports(), Points()) << "the server has already let it go";
    for (int i = 0; i < 60 && C::currentScreen == C::gameScr; i++) tick();
    EXPECT_EQ(C::loadmap->idMap, 21);
    EXPECT_EQ(std::pair(hero->x, hero->y), std::pair(90, 90));
}

TEST_F(Quay, WithoutAShipTheMapComesAtOnce) {
    receive(GlobalService::CHANGE_MAP, toSea());
    tick();
    EXPECT_EQ(C::loadmap->idMap, 21);
    EXPECT_FALSE(C::currentScreen == C::gameScr);
}

TEST_F(Quay, AHeroLandsAndWalksToItsPlaceFromEitherShore) {
    const std::string land(40, 'a'), sea(40, 'h');
    for (const int8_t kind : {MainObject::ACTIONBOAT_DOWN, MainObject::ACTIONBOAT_DOWN_2}) {
        SCOPED_TRACE(int(kind));
        // The sea lies above the shore, or below it.
        const bool isAbove = kind == MainObject::ACTIONBOAT_DOWN;
        // The shore runs at y 336, after 14 rows of 24. With the sea above, the boat is at 320 and
        // the hero's place at 380. With the sea below, they are at 350 and 280.
        std::vector<std::string> rows(14, isAbove ? sea : land);
        rows.resize(30, isAbove ? land : sea);
        const int yPlace = isAbove ? 380 : 280;
        stand(tiles(0, rows), 560, yPlace);
        hero->setActionSea(kind, 500, isAbove ? 320 : 350);
        EXPECT_TRUE(hero->boatSea);
        EXPECT_LE(hero->x, 500);
        int ticks = 0;
        while (hero->typeActionBoat != 0 && ticks++ < 250) tick();
        // The loop would allow 250 ticks, so a landing that gets there too slowly is told apart
        // from one that hangs.
        EXPECT_LT(ticks, 120);
        EXPECT_FALSE(hero->boatSea);
        EXPECT_LE(MainObject::getDistance(hero->x, hero->y, 560, yPlace), 48);
        // The ride must not leave its own speed behind: 7 is the pace of a walk.
        EXPECT_EQ(hero->vMax, 7);
    }
}

TEST_F(Quay, NothingKeepsTheHeroFromLandingWhereTheServerHasIt) {
    // The map is 80 tiles or 1920 pixels wide, so that a place as far from the boat as 1700 still
    // lies on it.
    const std::string land(80, 'a'), sea(80, 'h');
    const struct {
        const char* name;
        int x, y;
        std::function<void()> disturb;
    } rows[] = {
        {"no road is that short", 1700, 30, [] {}},
        {"a window opens", 560, 0, [] { C::Start_Normal_Only_CmdClose_DiaLog("Hello"); }},
        {"a tap on the ground", 560, 0, [this] { tapMap(hero->x + 60, hero->y + 40); }},
        {"a knock", 560, 0, [this] { hero->Action = MainObject::AC_AVA; }},
        {"a stun", 560, 0, [this] { hero->addEffSpec(Effect_Spec::CHOANG, 1000); }},
        {"death", 560, 0, [this] { hero->beginDie(nullptr); }},
    };
    for (const int8_t kind : {MainObject::ACTIONBOAT_DOWN, MainObject::ACTIONBOAT_DOWN_2})
        for (const auto& row : rows)
            for (int when = 0; when < 45; when += 3) {
                SCOPED_TRACE(std::string(row.name) + ", landing " + std::to_string(kind) + ", tick " +
                             std::to_string(when));
                const bool isAbove = kind == MainObject::ACTIONBOAT_DOWN;
                std::vector<std::string> ground(14, isAbove ? sea : land);
                ground.resize(30, isAbove ? land : sea);
                // The row's y is a distance further inland, which is down when the sea is above
                // and up when it is below.
                const int y = isAbove ? 380 + row.y : 280 - row.y;
                stand(tiles(0, ground), row.x, y);
                hero->setActionSea(kind, 500, isAbove ? 320 : 350);
                tick(when);
                row.disturb();
                tick(3);
                C::end_Dialog();
                int ticks = 0;
                while (hero->typeActionBoat != 0 && ticks++ < 250) tick();
                EXPECT_LT(ticks, 125);
                EXPECT_FALSE(hero->boatSea);
                EXPECT_LE(MainObject::getDistance(hero->x, hero->y, row.x, y), 48);
                EXPECT_EQ(std::pair(hero->vMax, hero->dy), std::pair(7, 0));
                // The last row kills the hero, and filling up Hp in stand() does not undo that.
                // Without this the next round would begin with a dead one.
                hero->Reveive();
            }
}

TEST_F(Quay, AMapThatIsMissingBehindTheSeaIsLoadedAtOnceWhenItComes) {
    hero->ID = 7;
    ship(7, 500);
    // This message names the voyage, but the game then has to ask for the map. The hero sails
    // first, and one request goes out by the time the game screen is left.
    receive(Op::CHANGE_MAP_NON_DATA, toSea());
    for (int ticks = 0; C::currentScreen == C::gameScr && ticks < 200; ticks++) tick();
    EXPECT_EQ(outbox.take(Op::NEXT_MAP).size(), 1u);
    receive(GlobalService::CHANGE_MAP, toSea());
    EXPECT_TRUE(LoadMapScreen::isNextMap);
    tick(20);
    EXPECT_EQ(C::currentScreen, C::gameScr);
    EXPECT_EQ(C::loadmap->idMap, 21);
}

TEST_F(Quay, NoRouteKeepsTheMapBack) {
    hero->ID = 7;
    for (int kind = -1; kind <= 6; kind++) {
        SCOPED_TRACE(kind);
        // The round before ended on map 21, so the hero is put back to where the route begins,
        // with a new ship.
        C::loadmap->idMap = 1;
        ship(7, 500);
        // Replaces the route by one with the same ends and the same quay but another kind.
        // Whatever the kind, the map has to come within 150 ticks.
        receive(Op::GET_DATA, Fields().B(13).B(1).S(1).S(21).S(kind).S(500).S(320).S(1));
        receive(GlobalService::CHANGE_MAP, toSea());
        for (int ticks = 0; C::loadmap->idMap == 1 && ticks < 150; ticks++) tick();
        EXPECT_EQ(C::loadmap->idMap, 21);
        tick(30);
        EXPECT_EQ(C::currentScreen, C::gameScr);
    }
}

TEST_F(Quay, AHeroThatIsCalledElsewhereWhileItBoardsDoesNotSailLater) {
    hero->ID = 7;
    ship(7, 500);
    receive(GlobalService::CHANGE_MAP, toSea());
    tick(10);
    receive(GlobalService::CHANGE_MAP, Fields().S(5));
    // The first message was kept back until the hero would be aboard. The second one calls him to
    // another map and must discard it, or he would be taken to map 21 later.
    EXPECT_FALSE(C::readMess->msgLuu);
}

// -- What all figures share ------------------------------------------------------------------------------------------

TEST_F(Walking, FiguresStepStraightAndSlipOutOfCorners) {
    const auto crab = person(1, MainObject::CAT_MONSTER, 100, 100);
    crab->setSpeed(7, 7);
    crab->toX = 103;
    crab->toY = 120;
    crab->move_to_XY();
    // The target is 3 pixels to the right and 20 down. The figure moves along one axis at a time,
    // here down.
    EXPECT_EQ(std::pair(crab->vx, crab->vy), std::pair(0, 7));
    crab->moveX();
    EXPECT_EQ(std::pair(crab->vx, crab->vy), std::pair(3, 0)) << "exactly onto the target";

    int stopped = 0;
    for (int i = 0; i < 24; i++) {
        crab->vx = 7;
        crab->setMove(0, LoadMap::T_MAP_STAND);
        stopped += crab->vx == 0;
    }
    // Ten of the 24 tries against the wall stop the figure, and the others leave it some speed to
    // get clear. The arguments are the same each time, so this rests on state kept between the
    // calls.
    EXPECT_EQ(stopped, 10);

    std::string pushes;
    crab->vXEffAva = 6;
    for (int i = 0; i < 4; i++) {
        crab->updatevXEffAva();
        pushes += std::to_string(crab->x) + " ";
    }
    // The push halves in whole numbers: 6, 3, 1, 0.
    EXPECT_EQ(pushes, "106 109 110 110 ");
    // The target moves along with the push, or the crab would walk back afterwards.
    EXPECT_EQ(crab->toX, 110);

    C::percent = 50;
    crab->setSpeed(7, 7);
    // Half of 7 is rounded down to 3, which gives 7 + 3 = 10.
    EXPECT_EQ(crab->vMax, 10);
    C::percent = 0;
}

TEST_F(Walking, NobodyGetsSlowerByTheSpeedThatThePlayerSets) {
    const auto speeds = [this] { return std::pair(hero->vMax, hero->vMaxYSea); };
    for (const auto& usual : {std::pair(7, 7), std::pair(4, 3), std::pair(3, 3), std::pair(1, 0)}) {
        hero->setSpeed(usual.first, usual.second);
        // The extra speed is rounded to whole pixels, which weighs most on slow figures. If it
        // were worked out from the current speed and not from the usual one, the error would grow
        // with each change. So the usual pair has to come back exactly whenever the percentage is
        // 0.
        for (const int percent : {25, 0, 50, 25, 50, 0}) {
            C::percent = percent;
            C::updateSpeed();
            EXPECT_TRUE(percent != 0 || speeds() == usual) << usual.first << " became " << hero->vMax;
        }
    }
}

TEST_F(Walking, ALossShowsInTheBarAfterAWhile) {
    hero->HpEff = 1000;
    hero->Hp = 400;
    // The first ten calls leave the bar as it is; the next two take off 120. The 30 calls further
    // down are more than it needs, and it stops at Hp.
    for (int i = 0; i < 10; i++) hero->setHpEff();
    EXPECT_EQ(hero->HpEff, 1000);
    hero->setHpEff();
    hero->setHpEff();
    EXPECT_EQ(hero->HpEff, 880);
    for (int i = 0; i < 30; i++) hero->setHpEff();
    EXPECT_EQ(hero->HpEff, 400);
}

TEST_F(Walking, WhoeverHasNoStrengthLeftFallsEvenWhenTheServerIsSilent) {
    hero->Hp = 0;
    hold(RIGHT);
    // The hero falls in the 40th tick without a word from the server. Until then the held key has
    // no effect, as the report of 300, 300 at the end shows.
    tick(39);
    EXPECT_NE(hero->Action, MainObject::AC_DIE);
    tick();
    EXPECT_EQ(hero->Action, MainObject::AC_DIE);
    EXPECT_TRUE(hero->isFlyDie);
    tick(20);
    EXPECT_TRUE(hero->isDie);
    hero->Reveive();
    EXPECT_EQ(hero->Hp, hero->maxHp);
    EXPECT_EQ(reports(), (Points{{300, 300}}));
}

TEST_F(Walking, PaidMoneyRunsDownOnTheScreen) {
    // pesoTest is the amount on the screen and peso the real one. The result is the number of
    // updates until they agree, or 50 if they do not.
    const auto ticks = [this](int64_t from, int64_t to) {
        Player::pesoTest = from;
        hero->peso = to;
        int n = 0;
        for (; Player::pesoTest != to && n < 50; n++) hero->updateMoney();
        return n;
    };
    EXPECT_EQ(ticks(9000, 4000), 11);
    EXPECT_EQ(ticks(1000, 700), 4);
    // A gain shows at once; just a loss is counted down in steps.
    EXPECT_EQ(ticks(100, 5000), 1);
}

}  // namespace
