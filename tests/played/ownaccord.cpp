// The hero goes where the player sends him, and nowhere of his own accord.
#include <algorithm>

#include "character/MainSkill.h"
#include "effects/Point.h"
#include "game/Camera.h"
#include "game/GameScreenCommands.h"
#include "game/Interface_Game.h"
#include "server/core/Accounts.h"
#include "tests/support/Playing.h"
#include "ui/iCommand.h"

namespace {

using C = GameCanvas;
using HUD = Interface_Game;
using M = MainObject;

// Sends the hero through exits, disturbs him or lets him strike, and then expects him to stay
// where he is. go() brings him to a neighbouring map by way of the server, and expectRest() checks
// both the map and his position once nobody steers him. The tests run many rounds in one world, so
// each round has to put the hero back on the map where the next one begins. Automatic fire is off
// meanwhile, through static fields that the destructor sets again.
class OwnAccord : public Playing {
protected:
    OwnAccord() {
        GlobalService::gI()->get_DATA(GlobalService::DATA_SKILL);
        Player::typeAutoFireMain = Player::AutoFireCur = -1;
    }
    ~OwnAccord() override {
        // These fields are static and outlive the fixture, so the next test in this process would
        // find -1 in them.
        Player::typeAutoFireMain = 1;
        Player::AutoFireCur = 0;
    }
    // Leaves through an exit, and waits for the hero's first tick on the next map.
    void go(const std::string& name, int map) {
        const auto way = exitTo(name);
        // Only a position is sent to the server. The hero's own x and y are not touched here, so
        // he doesn't have to walk to the exit.
        GlobalService::gI()->Obj_Move(int16_t(way->x), int16_t(way->y));
        until([&] { return isInWorld() && C::loadmap->idMap == map; });
    }
    // Expects the hero to stand still on this map after three seconds without a finger or a key.
    void expectRest(int map) {
        // A key that a test still holds, or a window it left open, must not be the reason why he
        // moves or rests.
        C::clearKeyHold();
        C::gameScr->Show();
        // The first 90 ticks give a leftover order time to take effect. His place is noted after
        // them and compared 30 ticks later.
        wait(90);
        EXPECT_TRUE(isInWorld());
        EXPECT_EQ(C::loadmap->idMap, map);
        const std::pair place{hero->x, hero->y};
        wait(30);
        EXPECT_EQ(std::pair(hero->x, hero->y), place);
    }

    // The tests keep this one handle across all changes of map.
    const Ref<Player> hero = GameScreen::player;
};

TEST_F(OwnAccord, NeitherAWindowNorAButtonNorATapTakesHimBackWhereHeCameFrom) {
    const std::pair<const char*, std::function<void()>> disturbances[] = {
        {"the bag", [] { C::gameScr->commandPointer(playing::CMD_SHOW_OWN_PAGES, 0); }},
        {"the lamp", [&] { tap(HUD::xAutoFire + 11, HUD::yAutoFire + 8); }},
        {"a tap at his feet",
         [&] { tap(hero->x - MainScreen::cameraMain->xCam - 15, hero->y - MainScreen::cameraMain->yCam); }},
    };
    // Three disturbances at eight moments after the arrival make 24 round trips.
    for (const auto& [what, disturb] : disturbances)
        for (const int ticks : {1, 3, 5, 6, 7, 8, 9, 14}) {
            SCOPED_TRACE(std::string(what) + " after " + std::to_string(ticks));
            hero->timeStand = 0;  // he has walked there
            go("Gorse Field", 2);
            wait(ticks);
            disturb();
            wait(30);
            expectRest(2);
            // If he was taken back, he is on map 1 already and has no exit to Lantern Cove before
            // him.
            if (C::loadmap->idMap == 2) go("Lantern Cove", 1);
            arrive(1);
        }
}

TEST_F(OwnAccord, AnExitThatIsTappedLeadsNoFurtherThanTheNextMap) {
    for (const int lag : {0, 1, 2, 3}) {
        SCOPED_TRACE("lag " + std::to_string(lag));
        const auto way = exitTo("Gorse Field");
        // Setting the target along with the position leaves him no way to walk, so he waits 44 to
        // the right of the exit.
        hero->x = hero->toX = way->x + 44;
        hero->y = hero->toY = way->y;
        delay(lag);
        wait(40);
        // The player taps the exit again and again.
        while (isInWorld()) tap(way->x - MainScreen::cameraMain->xCam, way->y - MainScreen::cameraMain->yCam);
        until([] { return isInWorld() && C::loadmap->idMap == 2; });
        expectRest(2);
        // He comes in 60 to the left of the exit that leads back, give or take 24, so between 36
        // and 84 from it.
        EXPECT_NEAR(hero->x, exitTo("Lantern Cove")->x - 60, 24);
        go("Lantern Cove", 1);
        arrive(1);
    }
}

TEST_F(OwnAccord, AHeroStopsWalkingWhenThePlayerOpensTheChat) {
    until([] { return Player::isSendMove; });
    constexpr int right = 6;
    // The key is set directly and stays held to the end, so it is the chat that has to stop him.
    C::keyMyHold[right] = true;
    wait(10);
    C::gameScr->cmdChatPopup->perform();
    wait(2);
    const int x = hero->x;
    wait(60);
    EXPECT_EQ(hero->x, x);
}

TEST_F(OwnAccord, AHeroWalksAsFastAsEverIfTheGamesSpeedChangesWhileHeLands) {
    constexpr int sea = 21, landing = 70;
    for (const int first : {0, 1}) {
        server.bring(hero->name, sea);
        // Waiting for the loading first matters, as the old map would satisfy the next condition
        // at once.
        until([] { return isLoading(); });
        until([] { return isInWorld() && Player::isSendMove; });
        go("Kettle Harbour", 9);
        for (int i = 0; i < landing; i++) {
            // The value changes with every tick. With first = 0 the even ticks get 25 and the odd
            // ones 0, and with first = 1 it is the other way round.
            C::percent = i % 2 == first ? 25 : 0;
            tick();
        }
        C::percent = 0;
        wait(2);
        EXPECT_EQ(hero->typeActionBoat, M::ACTIONBOAT_NORMAL);
        EXPECT_EQ(hero->vMax, 7);
    }
}

// On a battlefield no arrow shows the way out.
TEST_F(OwnAccord, NobodyLeavesABattlefieldByStrikingBesideItsExit) {
    constexpr int battlefield = 157;
    auto& his = *server.hero(hero->name);
    for (int dice = 0; dice < 4; dice++) {
        // The place is set in the server's own hero before he is brought to the map.
        his.x = 92;
        his.y = 324;
        server.bring(hero->name, battlefield);
        until([] { return isLoading(); });
        until([] { return isInWorld() && M::get_Object(0, M::CAT_MONSTER) && Player::isSendMove; });
        hero->clazz = M::CLASS_GUNNER;
        // Each round has its own seed, so that four different but repeatable courses of the strike
        // are tried.
        engine::Random::seed(unsigned(dice));
        const auto sailor = M::get_Object(0, M::CAT_MONSTER);
        // The target stands 25 beside him and has no way to walk, since its destination is the
        // same point.
        sailor->x = sailor->toX = hero->x + 25;
        sailor->y = sailor->toY = hero->y;
        GameScreen::objFocus = sailor;
        hero->beginPlayerFire(2);
        wait(60);
        expectRest(battlefield);
    }
}

// The first monster of the beach stands near the way in.
TEST_F(OwnAccord, NobodyShootsHimselfThroughAnExit) {
    go("Gorse Field", 2);
    wait(40);
    for (const int8_t clazz : {M::CLASS_GUNNER, M::CLASS_FIGHTER})
        for (int dice = 0; dice < 8; dice++) {
            SCOPED_TRACE(testing::Message() << int(clazz) << ", dice " << dice);
            if (C::loadmap->idMap == 2) go("Wreck Beach", 3);
            arrive(3);
            until([] { return M::get_Object(0, M::CAT_MONSTER) && Player::isSendMove; });
            hero->clazz = clazz;
            engine::Random::seed(unsigned(dice));
            const auto crab = M::get_Object(0, M::CAT_MONSTER);
            // The crab is put on the side away from the nearer edge: a hero at 150 gets it at 175,
            // one at 300 at 275.
            crab->x = crab->toX = hero->x + (hero->x < 200 ? 25 : -25);
            crab->y = crab->toY = hero->y;
            GameScreen::objFocus = crab;
            hero->beginPlayerFire(2);
            wait(60);
            expectRest(3);
            // If a strike did carry him out, he is on another map already, and the next round
            // still starts from map 2.
            if (C::loadmap->idMap == 3) go("Gorse Field", 2);
            arrive(2);
        }
}

}  // namespace
