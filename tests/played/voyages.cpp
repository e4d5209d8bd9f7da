// The ways from map to map on the local server, the crossings among them, and what happens when messages get lost.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <memory>
#include <set>

#include "effects/Point.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Device.h"
#include "engine/Video.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/Main.h"
#include "map/DataMap.h"
#include "map/KeyChallenge.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "map/MapGotoTemple.h"
#include "map/MapOff_Strait.h"
#include "net/GlobalMessageHandler.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/CRes.h"
#include "platform/Image.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "readers/ReadMessenge.h"
#include "server/core/Accounts.h"
#include "server/core/World.h"
#include "server/net/Server.h"
#include "tests/support/Playing.h"
#include "tests/support/RawClient.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/ListChar_Screen.h"
#include "ui/LoginScreen.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "world/Boat.h"
#include "world/ItemMap.h"
#include "world/MainItemMap.h"
#include "world/Other_Player.h"
#include "world/Player.h"

namespace {

// Tools for travelling: leaveFor() starts a journey, look() records the map so that two visits can
// be compared, and halfAMap() makes a broken arrival. Most waits rest on count(), which reads what
// the server has received and so shows whether the game asked again.
class Voyages : public Playing {
protected:
    // Tells the server that the hero stands at the exit of that name; he does not walk there. The
    // call returns before the map changes, so a test has to wait for the new map, usually with
    // arrive(). An unknown name fails the test.
    void leaveFor(const std::string& name) {
        for (int i = 0; i < LoadMap::vecPointChange->size(); i++) {
            const auto& way = LoadMap::vecPointChange->elementAt(i);
            if (way->name == name) return GlobalService::gI()->Obj_Move(int16_t(way->x), int16_t(way->y));
        }
        FAIL() << "no way to " << name;
    }
    int count(int opcode) { return int(server.requests(opcode).size()); }

    // Everything that a hero sees of a map.
    struct Seen {
        std::vector<int> ground;
        // Layer, IDItem, IDImage, x and y, in this order, which is also the order of sorting.
        std::vector<std::array<int, 5>> things;
        std::vector<std::string> ways;
        int background, height;
        // Compares every member, so one expectation covers the whole map.
        bool operator==(const Seen&) const = default;
    };
    static Seen look() {
        Seen seen;
        seen.ground = GameCanvas::loadmap->mapPaint.list();
        for (int layer = 0; layer < LoadMap::mItemMap.size(); layer++)
            for (int i = 0; i < LoadMap::mItemMap[layer]->size(); i++) {
                const auto& thing = LoadMap::mItemMap[layer]->elementAt(i);
                seen.things.push_back({layer, thing->IDItem, thing->IDImage, thing->x, thing->y});
            }
        // Things are listed as they enter their layers, and that may depend on when their
        // templates came. Sorting makes two visits comparable. The ways below are not sorted, so
        // their order counts.
        std::ranges::sort(seen.things);
        for (int i = 0; i < LoadMap::vecPointChange->size(); i++) {
            const auto& way = LoadMap::vecPointChange->elementAt(i);
            seen.ways.push_back(way->name + " " + std::to_string(way->x) + "," + std::to_string(way->y) + " " +
                                std::to_string(way->dis));
        }
        seen.background = LoadMapScreen::IDBack;
        seen.height = LoadMapScreen::HBack;
        return seen;
    }
    // Waits until the templates of all things on the map have come.
    void awaitThings() {
        until([] { return LoadMap::mItemMapNonData->size() == 0; });
        // The waiting list is also empty on a map without things; this keeps such a map from
        // passing as a complete one.
        EXPECT_FALSE(look().things.empty());
    }

    // Returns the first half of the message that brings the hero to the map where he already is.
    myWriter halfAMap() {
        // The map must be in hashDataMap already, because its tiles are taken from there. Place
        // and points are the hero's own, so only the missing half is wrong with the message.
        const auto& hero = GameScreen::player;
        const auto& map = GameCanvas::loadmap;
        const auto& tiles = DataMap::hashDataMap->get(map->idMap)->dataMap;
        myWriter out;
        out.writeShort(map->idMap);
        out.writeShort(0);
        out.writeShort(hero->x);
        out.writeShort(hero->y);
        for (const int points : {hero->maxHp, hero->Hp, hero->maxMp, hero->Mp}) out.writeInt(points);
        // Two single bytes in one short: 1 in the upper and 0 in the lower. They stand where the
        // test of a map without tiles writes its withoutTiles and ordinary, so this map claims to
        // have tiles and to be an ordinary one.
        out.writeShort(1 << 8);
        // The full number of tiles is announced but only half of them follow. With 1000 tiles, the
        // reader is told 1000 and finds 500 bytes, so it runs out of data in the middle of the
        // map.
        out.writeInt(int(tiles.size()));
        out.write(Bytes(tiles.begin(), tiles.begin() + long(tiles.size() / 2)));
        return out;
    }
    static Ref<MsgDialog> dialog() { return as<MsgDialog>(GameCanvas::currentDialog); }
    // Presses the button of that name.
    static void choose(const std::string& caption) {
        // Needs an open MsgDialog. The first button with the caption is performed directly,
        // without a tap; if there is none, the failure prints the text of the dialog. A failure
        // here ends only this helper, not the test that called it.
        const auto shown = dialog();
        ASSERT_TRUE(shown);
        for (int i = 0; i < shown->cmdList->size(); i++)
            if (shown->cmdList->elementAt(i)->caption == caption) return shown->cmdList->elementAt(i)->perform();
        FAIL() << "no button " << caption << " below: " << testing::PrintToString(shown->strinfo.list());
    }
};

// The way is 1, 2, 3 and back through 2 to 1. there[0] and there[1] hold what was seen of maps 1
// and 2 on the first visit, and the later visits must look the same down to each thing and exit.
TEST_F(Voyages, ThreeMapsAndBackFromMemory) {
    std::vector<Seen> there;
    const std::pair<int, const char*> way[] = {{2, "Gorse Field"}, {3, "Wreck Beach"}};
    awaitThings();
    there.push_back(look());
    for (const auto& [map, name] : way) {
        leaveFor(name);
        arrive(map);
        awaitThings();
        there.push_back(look());
    }
    EXPECT_EQ(DataMap::hashDataMap->size(), 3);

    leaveFor("Gorse Field");
    arrive(2);
    EXPECT_EQ(look(), there[1]);
    leaveFor("Lantern Cove");
    arrive(1);
    EXPECT_EQ(look(), there[0]);
    // One for the start on map 1 and one for each of the four journeys.
    EXPECT_EQ(count(Op::CHANGE_MAP), 5) << "each arrival is told once";
    EXPECT_EQ(count(Op::NEXT_MAP), 0) << "no map was asked for again";

    // A game that has forgotten a map asks for it.
    DataMap::hashDataMap->clear();
    leaveFor("Gorse Field");
    arrive(2);
    EXPECT_EQ(look(), there[1]);
    EXPECT_EQ(count(Op::NEXT_MAP), 1);
    EXPECT_EQ(count(Op::CHANGE_MAP), 6);
}

TEST_F(Voyages, AMapThatComesBrokenIsAskedForAgain) {
    awaitThings();
    const auto village = look();
    server.push(Op::CHANGE_MAP, halfAMap());
    until([] { return isLoading(); });
    // The first CHANGE_MAP belongs to the start and the second to the map that came whole after
    // the broken one. Waiting for isInWorld() alone would not show that the arrival was told
    // again.
    until([&] { return isInWorld() && count(Op::CHANGE_MAP) == 2; });
    EXPECT_EQ(count(Op::NEXT_MAP), 1);
    awaitThings();
    // Compared member by member instead of with ==, which leaves the height out.
    const auto again = look();
    EXPECT_EQ(again.ground, village.ground);
    EXPECT_EQ(again.things, village.things);
    EXPECT_EQ(again.ways, village.ways);
    EXPECT_EQ(again.background, village.background);
}

// Only three kinds of maps are drawn without tiles. On another the hero could not take a step.
TEST_F(Voyages, AMapWithoutTilesThatIsNoCrossingIsAskedForAgain) {
    constexpr int withoutTiles = 0, ordinary = 0;
    // The fields follow the order of halfAMap(): map 1, a zero short as two bytes, the place 400
    // and 300, then the four points. After them come the two bytes that make this a map without
    // tiles and of no special kind.
    server.push(Op::CHANGE_MAP, Fields()
                                    .S(1)
                                    .B(0)
                                    .B(0)
                                    .S(400)
                                    .S(300)
                                    .I(280)
                                    .I(280)
                                    .I(90)
                                    .I(90)
                                    .B(withoutTiles)
                                    .B(ordinary)
                                    .B(0)
                                    .S(100)
                                    .B(-1)
                                    .B(0)
                                    .B(0)
                                    .U("Nowhere")
                                    .out);
    until([] { return isLoading(); });
    until(isInWorld);
    // The map that was asked for has replaced the one that was pushed: the hero is on an ordinary
    // map again, after a single request.
    EXPECT_TRUE(LoadMap::isOnlineMap);
    EXPECT_EQ(count(Op::NEXT_MAP), 1);
}

TEST_F(Voyages, AMapThatNeverComesEndsInWordsAndAChoice) {
    server::Faults deaf;
    deaf.silent = {34};
    // The server goes on recording requests while it is deaf, as the counts below show, but the
    // awaited map does not come.
    server.set(deaf);
    server.push(Op::CHANGE_MAP, halfAMap());
    until([] { return isLoading(); });
    until([&] { return count(Op::NEXT_MAP) == 1; });
    // After the first request the game repeats it twice, each time after about twenty ticks of
    // 1000, and shows no dialog meanwhile. That makes 2 requests after the first round and 3 after
    // the second.
    for (int i = 0; i < 2; i++) {
        EXPECT_FALSE(GameCanvas::currentDialog);
        for (int t = 0; t < 20; t++) tick(1000);
        until([&] { return count(Op::NEXT_MAP) == 2 + i; });
    }
    // Once the third request has gone unanswered as well, the game stops asking by itself and puts
    // the choice to the player, still on the loading screen.
    for (int t = 0; t < 20; t++) tick(1000);
    ASSERT_TRUE(dialog());
    EXPECT_TRUE(isLoading());

    // The server has to answer again before the button is pressed, or the new request would be
    // lost like the others.
    server.set({});
    choose(T::again);
    until([&] { return isInWorld() && count(Op::CHANGE_MAP) == 2; });
}

TEST_F(Voyages, ALostConnectionLeadsBackToTheLogin) {
    server::Faults deaf;
    deaf.silent = {34};
    server.set(deaf);
    server.push(Op::CHANGE_MAP, halfAMap());
    until([] { return isLoading(); });
    // The loss has to strike while the map is still awaited, which is why the server was made deaf
    // first; otherwise the whole map could arrive before the connection ends.
    tick(1000);
    server.disconnect();
    until([] { return bool(dialog()); });
    EXPECT_TRUE(isLoading());
    // A player who only closes the dialog is asked again.
    GameCanvas::end_Dialog();
    // One tick is enough for the loading screen to notice that its question is gone and to ask it
    // again. Without it choose() would find no dialog.
    tick();
    choose(T::exit);
    EXPECT_EQ(GameCanvas::currentScreen, GameCanvas::loginScr);
}

TEST_F(Voyages, AThingWhoseTemplateIsLostIsTheOnlyOneMissing) {
    awaitThings();
    // Forgetting all templates forces the game to ask for them on the next map, where the silent
    // server then withholds them.
    LoadMap::hashMapItem->clear();
    server::Faults deaf;
    deaf.silent = {48};
    server.set(deaf);
    leaveFor("Gorse Field");
    arrive(2);
    // Things whose template has not come wait in mItemMapNonData and are absent from look(), so
    // bare shows the map without them.
    const int missing = LoadMap::mItemMapNonData->size();
    const auto bare = look();
    // The things that close the water are not drawn.
    const server::World world("server/world", "build/res");
    // These are counted apart because they will not turn up in look() even with their template. If
    // 5 are missing and 2 of them close the water, only 3 more things may appear at the end.
    int unseen = 0;
    for (int i = 0; i < missing; i++)
        unseen += world.find("things", LoadMap::mItemMapNonData->elementAt(i)->IDItem)->has("closes");
    EXPECT_GT(missing, 0);
    server.set({});
    // Long enough for the game to give up on the templates. The things stay on the waiting list
    // even though the server answers again, and the game simply goes on without them.
    for (int i = 0; i < 70; i++) tick(1000);
    EXPECT_EQ(LoadMap::mItemMapNonData->size(), missing);
    EXPECT_TRUE(isInWorld());

    // Only a new visit to the map makes the game ask for the lost templates again, hence the way
    // there and back.
    leaveFor("Lantern Cove");
    arrive(1);
    leaveFor("Gorse Field");
    arrive(2);
    awaitThings();
    EXPECT_EQ(look().things.size(), bare.things.size() + size_t(missing - unseen));
}

TEST_F(Voyages, NobodyIsSeenToWalkOnWaterWhenHeBoardsOrLands) {
    constexpr int sound = 21;
    using M = MainObject;
    RawClient other(server, 1);
    play(other, "Barnacle");
    const auto isDry = [](const M& hero) {
        return GameCanvas::loadmap->getTile(hero.x, hero.y) == LoadMap::T_MAP_NORMAL;
    };
    // Shared by both heroes and all harbours and never set back, so after one wet step each later
    // check fails too. The first failure names the place to look at.
    int wetSteps = 0;
    // The condition given to until() doubles as a probe: each time it is evaluated it first counts
    // a step on water without a boat, then asks whether the wait is over. Steps made outside such
    // a wait are not counted.
    const auto untilOff = [&](const Ref<M>& hero, const auto& isOver) {
        until([&] {
            wetSteps += !hero->boatSea && hero->Action == M::AC_MOVE && !isDry(*hero);
            return isOver();
        });
        EXPECT_EQ(wetSteps, 0) << hero->name << " walks on water";
    };
    // First the boat has to be done with, then the hero gets time to finish his walk ashore. Only
    // then is his place compared with the server's, which may differ by up to 48.
    const auto land = [&](const Ref<M>& hero) {
        untilOff(hero, [&] { return hero->typeActionBoat == M::ACTIONBOAT_NORMAL; });
        wait(30);
        const auto& his = *server.hero(hero->name);
        EXPECT_TRUE(isDry(*hero)) << hero->name;
        EXPECT_LE(M::getDistance(hero->x, hero->y, his.x, his.y), 48) << hero->name;
    };
    const server::World world("server/world", "build/res");
    // Each exit of the sound is tried twice: the player lands there himself, and then he watches
    // another hero land and leave again. The player has to be ashore first, since he can see the
    // other one only on the same map.
    for (const auto& way : world.map(sound)->exits) {
        const auto& harbour = *world.map(way.to);
        SCOPED_TRACE(harbour.name(1));
        server.bring(GameScreen::player->name, sound);
        arrive(sound);
        GlobalService::gI()->Obj_Move(int16_t(way.x), int16_t(way.y));
        arrive(way.to);
        land(GameScreen::player);

        server.bring("Barnacle", sound);
        // A RawClient has no game behind it, so each step is sent by hand: it reports being on the
        // sound, moves to the exit and reports its arrival at the harbour.
        other.send(Op::CHANGE_MAP, payload(S(sound), B(0)));
        other.send(Op::OBJ_MOVE, payload(S(way.x), S(way.y)));
        other.send(Op::CHANGE_MAP, payload(S(way.to), B(0)));
        Ref<M> seen;
        // The other hero is looked up anew each time, as he is null until the game knows him. His
        // boat must already be in action; otherwise land() could find ACTIONBOAT_NORMAL before the
        // landing has begun and end at once.
        until([&] {
            seen = M::get_Object(server.hero("Barnacle")->id, M::CAT_PLAYER);
            return seen && seen->typeActionBoat != M::ACTIONBOAT_NORMAL;
        });
        land(seen);
        // Each harbour needs an exit that leads back to the sound, because the result of the
        // search is used without a check.
        const auto back = std::ranges::find(harbour.exits, sound, &server::Map::Exit::to);
        other.send(Op::OBJ_MOVE, payload(S(back->x), S(back->y)));
        untilOff(seen, [&] { return !GameScreen::vecPlayers->contains(seen); });
    }
}

// -- Crossings -------------------------------------------------------------------------------------------------------

class Crossings : public Voyages {
protected:
    // Travels from map 1 through 2 and 3 to map 9, the harbour from which the crossings start.
    // Each map has exits only to its neighbours, so the order matters.
    Crossings() {
        const std::pair<int, const char*> way[] = {{2, "Gorse Field"}, {3, "Wreck Beach"}, {9, "Kettle Harbour"}};
        for (const auto& [map, name] : way) {
            leaveFor(name);
            arrive(map);
        }
        // The hero must not stand at the gate.
        hero->posTransRoad = {};
        // The place and the target are set together, so that he has nowhere left to walk to.
        hero->x = hero->toX = 490;
        hero->y = hero->toY = 350;
    }

    struct Crossing {
        int captain, kind;
        bool isSuccessful;
        int landing;
    };
    // What has been seen during a crossing.
    struct Seen {
        // Each flag stays true once set, so a short moment such as the wreck can still be checked
        // after the landing. Only sail() calls look(), after each of its ticks; what happens
        // during press() or until() is not recorded.
        bool rocks = false, axes = false, wreck = false, fall = false, end = false;
        void look() {
            const auto& hero = GameScreen::player;
            const bool isStrait = LoadMap::specMap == LoadMap::MAP_STRAIT;
            rocks |= isStrait && MapOff_Strait::vecDaBien->size() > 0;
            wreck |= isStrait && Player::isShowDie == Player::FAILURE_REPORTED;
            axes |= LoadMap::specMap == LoadMap::MAP_GOTO_TEMPLE && MapGotoTemple::vecAxe->size() > 0;
            // Falling counts only once he is dropping at more than 5, not from the moment the
            // state changes.
            fall |= !isStrait && hero->typeMoveGotoSky == Player::GOTO_DIE && hero->vy > 5;
            end |= isStrait ? MapOff_Strait::isFinish : hero->typeMoveGotoSky == Player::GOTO_FINISH;
        }
    };
    // Sails on until the condition is true.
    template <class Condition>
    void sail(Seen& seen, Condition condition) {
        // The condition is tested before each tick, so nothing moves if it is true already. After
        // 3000 ticks the loop gives up, and the assertion turns an endless voyage into a failure.
        for (int i = 0; i < 3000 && !condition(); i++) {
            tick();
            seen.look();
            // One picture in forty ticks. The number starts at 1000 so that the file names keep
            // the same length and sort in the order of the voyage.
            if (screenshotFolder && i % 40 == 0)
                engine::video::screenshot(screenshotFolder + ("/crossing" + std::to_string(LoadMap::specMap)) + "-" +
                                          std::to_string(1000 + pictures++) + ".png");
        }
        ASSERT_TRUE(condition()) << "sailed in vain";
    }
    // Which arrows the pictures of the row show.
    static std::vector<int> arrows() {
        // The game has only pictures of the row, so each is compared with key0 to key3 to win back
        // its number. The search stops at 3: whatever is unlike the first three counts as 3.
        std::vector<int> row;
        for (const auto& picture : ReadMessenge::mImgCapStrait) {
            int key = 0;
            while (key < 3 &&
                   mImage::createImage("/crossing/key" + std::to_string(key) + ".png")->image->texture->pixels() !=
                       picture->image->texture->pixels())
                key++;
            row.push_back(key);
        }
        return row;
    }
    // Answers an arrow: one with a key, the next on the touch pad, and so on in turn.
    void press(int direction) {
        // Directions run 0 left, 1 up, 2 right, 3 down, as the offsets show. The slots 4, 2, 6 and
        // 8 are the same directions on a phone's number keys. The first arrow of a test goes by
        // key, since isByTouch starts as false.
        if (isByTouch) {
            constexpr int dx[] = {-30, 0, 30, 0}, dy[] = {0, -30, 0, 30};
            tap(Interface_Game::xPointMove + dx[direction], Interface_Game::yPointMove + dy[direction]);
        } else {
            constexpr int slots[] = {4, 2, 6, 8};
            GameCanvas::keyMyHold[slots[direction]] = true;
        }
        isByTouch = !isByTouch;
        // The game gets a tick to read each arrow before the next one is pressed.
        tick();
    }
    // Plays a whole crossing: asks the captain, answers the rows and waits for the landing. A
    // successful one takes three rows answered rightly, a failed one a single row answered
    // wrongly. Returns what was seen on the way, for the test to judge.
    Seen cross(const Crossing& crossing) {
        Seen seen;
        GlobalService::gI()->shop_NPC(int16_t(crossing.captain));
        until([] { return isInWorld() && !LoadMap::isOnlineMap; });
        EXPECT_EQ(LoadMap::specMap, crossing.kind);
        const int kindOfAnswer = crossing.kind == LoadMap::MAP_STRAIT ? 0 : 3;
        for (int row = 0; row < (crossing.isSuccessful ? 3 : 1); row++) {
            // A row can be answered only when its pictures are there and indexRhythm is back at
            // -1, so the answers to one row do not run into the next.
            sail(seen, [] { return !ReadMessenge::mImgCapStrait.empty() && Player::indexRhythm == -1; });
            const int before = count(Op::STRAIT);
            const auto wanted = arrows();
            // A wrong answer is the next direction round the circle: 0 becomes 1, and 3 becomes 0.
            // It therefore never matches by chance.
            for (const int key : wanted) press(crossing.isSuccessful ? key : (key + 1) % 4);
            // Right arrows are reported one by one, so as many requests as arrows are awaited.
            // After a wrong one a single report is enough, as the rest of the row may no longer
            // count.
            until([&] { return count(Op::STRAIT) >= before + (crossing.isSuccessful ? int(wanted.size()) : 1); });
            EXPECT_EQ(server.requests(Op::STRAIT).back().number("type"), kindOfAnswer);
        }
        sail(seen, [] { return isLoading(); });
        arrive(crossing.landing);
        EXPECT_TRUE(ReadMessenge::mImgCapStrait.empty());
        return seen;
    }
    // A reference to the game's own pointer, not a copy, so it still names the right hero if the
    // game puts another object there. It is set before the constructor's body runs, which already
    // uses it.
    const Ref<Player>& hero = GameScreen::player;
    bool isByTouch = false;
    int pictures = 0;
};

TEST_F(Crossings, WhoBoardsSailsOnWhateverHeAsksOfTheHarbour) {
    const auto ship = GameScreen::vecBoat->elementAt(0);
    ASSERT_EQ(ship->ID, hero->ID);
    EXPECT_EQ(ship->mPartImage.list(), hero->myBoat.list()) << "he lands with the ship that waits for him here";
    leaveFor("Teapot Sound");
    // The arrival has come but is held back while he boards. The two requests that follow are sent
    // in just this gap, and neither may keep him from reaching map 21 or leave a dialog open.
    until([] { return bool(GameCanvas::readMess->msgLuu); });
    GlobalService::gI()->shop_NPC(-14);
    GlobalService::gI()->Select_Area(GlobalService::AREA_ENTER, 1);
    arrive(21);
    EXPECT_FALSE(GameCanvas::currentDialog);
}

TEST_F(Crossings, WhoeverIsGoneStandsOnTheShipNoMore) {
    constexpr int harbour = 9, bosun = -15, invite = 0, sendAway = 2, accept = 4;
    // The map owns the clients, so setting an entry to nullptr destroys the client and with it the
    // connection.
    std::map<std::string, std::unique_ptr<RawClient>> mates;
    const auto idOf = [&](const std::string& name) { return int16_t(server.hero(name)->id); };
    for (const char* name : {"Anna", "Ben", "Cid", "Dan"}) {
        auto& mate = *(mates[name] = std::make_unique<RawClient>(server, 1));
        play(mate, name);
        server.bring(name, harbour);
        mate.send(Op::CHANGE_MAP, payload(S(harbour), B(0)));
        // The invitation must reach the mate before his acceptance does, hence the short wait
        // between them.
        GlobalService::gI()->Party(invite, idOf(name));
        wait(2);
        mate.send(Op::PARTY, payload(B(accept), S(hero->ID)));
    }
    // The hero himself and his four mates.
    until([] { return Player::vecParty->size() == 5; });
    GlobalService::gI()->shop_NPC(bosun);
    until([] { return isInWorld() && !LoadMap::isOnlineMap; });

    const auto aboard = [] {
        std::set<std::string> names;
        for (int i = 0; i < GameScreen::vecPlayers->size(); i++)
            if (const auto& obj = GameScreen::vecPlayers->elementAt(i); !(obj == GameScreen::player))
                names.insert(obj->name);
        return names;
    };
    using Names = std::set<std::string>;
    // All four must be seen aboard first, or their absence later would prove nothing.
    until([&] { return aboard() == Names{"Anna", "Ben", "Cid", "Dan"}; });
    mates["Anna"] = nullptr;
    wait(15);
    // The parentheses around the set are needed: without them the macro would split its arguments
    // at the commas inside the braces.
    EXPECT_EQ(aboard(), (Names{"Ben", "Cid", "Dan"})) << "the connection is lost";
    server.bring("Ben", 1);
    wait(15);
    EXPECT_EQ(aboard(), (Names{"Cid", "Dan"})) << "called to another map";
    GlobalService::gI()->Party(sendAway, idOf("Cid"));
    wait(15);
    EXPECT_EQ(aboard(), (Names{"Dan"})) << "sent away";
}

TEST_F(Crossings, WhenTheCaptainIsGoneAnotherTakesTheHelm) {
    constexpr int harbour = 9, bosun = -15, invite = 0, accept = 4;
    auto captain = std::make_unique<RawClient>(server, 1);
    play(*captain, "Anna");
    server.bring("Anna", harbour);
    captain->send(Op::CHANGE_MAP, payload(S(harbour), B(0)));
    captain->send(Op::PARTY, payload(B(invite), S(hero->ID)));
    wait(2);
    GlobalService::gI()->Party(accept, int16_t(server.hero("Anna")->id));
    until([] { return Player::vecParty->size() == 2; });
    captain->send(Op::SHOP_NPC, payload(S(bosun)));
    // Both must be aboard before the captain goes, so that it is the ship that loses her and not
    // the party ashore.
    until([] { return isInWorld() && !LoadMap::isOnlineMap && GameScreen::vecPlayers->size() == 2; });
    captain = nullptr;
    // The row of arrows now comes to the hero who is left, and boatKeyParty tells that he is the
    // one to answer it.
    until([] { return !ReadMessenge::mImgCapStrait.empty(); });
    EXPECT_EQ(GameScreen::vecPlayers->size(), 1);
    EXPECT_TRUE(Player::boatKeyParty);
    // Nobody presses a key, so the voyage fails and ends in the harbour where it began.
    arrive(harbour);
}

TEST_F(Crossings, TheStraitWrecksAndLetsThrough) {
    const auto wreck = cross({-14, LoadMap::MAP_STRAIT, false, 9});
    EXPECT_TRUE(wreck.rocks && wreck.wreck && !wreck.end);
    // Marks where the reports of the failed crossing end, so that the loop below reads only those
    // of the successful one.
    const int reports = count(Op::STRAIT);
    const auto good = cross({-14, LoadMap::MAP_STRAIT, true, 49});
    EXPECT_TRUE(good.end && !good.wreck);
    const auto told = server.requests(Op::STRAIT);
    EXPECT_EQ(told.back().number("type"), 2) << "the ship is out of sight";
    for (size_t i = size_t(reports); i < told.size(); i++) EXPECT_NE(told[i].number("key"), 10) << "there was time";
}

TEST_F(Crossings, ARowThatIsFinishedAtTheLastMomentCountsOnASlowNetwork) {
    // Set before the captain is asked, so that both the rows and the answers travel slowly.
    delay(18);
    GlobalService::gI()->shop_NPC(-14);
    until([] { return !ReadMessenge::mImgCapStrait.empty(); });
    const auto wanted = arrows();
    // Waits until little of the row's time is left; the answers then reach the server later than
    // they were given.
    until([] { return KeyChallenge::timeLeft() < 600; });
    for (const int key : wanted) press(key);
    // Ends on any outcome, the next row, a wreck or a new map, so that the expectations below tell
    // which one it was instead of the wait running out.
    until([] { return Player::indexRhythm == -1 || Player::isShowDie != Player::SHIP_SAILS || isLoading(); });
    EXPECT_EQ(Player::isShowDie, Player::SHIP_SAILS);
    EXPECT_GT(KeyChallenge::timeLeft(), 0) << "the next row";
}

// The order is part of the test, as each landing is the start of the next crossing: the fall leads
// back to 9, the way up to 41, the failed temple back to 41 and the last one on to 33.
TEST_F(Crossings, TheSkyAndTheTempleThrowOffAndLetThrough) {
    const auto fall = cross({-15, LoadMap::MAP_GOTO_SKY, false, 9});
    EXPECT_TRUE(fall.fall && !fall.end);
    const auto up = cross({-15, LoadMap::MAP_GOTO_SKY, true, 41});
    EXPECT_TRUE(up.end && !up.fall);
    const auto struck = cross({-16, LoadMap::MAP_GOTO_TEMPLE, false, 41});
    EXPECT_TRUE(struck.axes && struck.fall && !struck.end);
    EXPECT_EQ(MapGotoTemple::finalMove, 1) << "the last axe hit";
    const auto through = cross({-16, LoadMap::MAP_GOTO_TEMPLE, true, 33});
    EXPECT_TRUE(through.axes && through.end && !through.fall);
}

}  // namespace
