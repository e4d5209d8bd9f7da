// Whatever the player does while his hero is on the way from one state to another, the hero is free afterwards.
#include <algorithm>
#include <cstdlib>

#include "game/GameScreenCommands.h"
#include "map/LoadMapScreen.h"
#include "tests/support/Afterwards.h"
#include "ui/LoginScreen.h"

namespace {

using C = GameCanvas;

class Disturbances;

// A change of the hero's state. He stands at `x`, `y` of the map `map`, `begin` starts the change, and after `ticks` it
// is over. Then he may be on any of `maps`. `exit` is where takeExit() leads.
struct Transition {
    const char* name;
    int map;
    const char* exit;
    int x, y;
    void (*begin)(Disturbances&);
    int ticks;
    std::set<int> maps;
    // One more tick to try, if the change has a moment that is easily disturbed, such as the jump ashore; else 0.
    int riskyTick = 0;
};

struct Disturbance {
    const char* name;
    void (*happen)(Disturbances&);
};

void PrintTo(const Transition& transition, std::ostream* out) { *out << transition.name; }
void PrintTo(const Disturbance& disturbance, std::ostream* out) { *out << disturbance.name; }

class Disturbances : public Afterwards, public testing::WithParamInterface<std::tuple<Transition, Disturbance>> {
public:
    Disturbances() {
        C::loginScr->useAccount("sample1", "anchor12");
        ListChar_Screen::IDChar = GameScreen::player->ID;
    }

    void prepare(const Transition& t) {
        bring(t.map, t.x, t.y);
        exit = t.exit;
        server.hero(GameScreen::player->name)->hp = GameScreen::player->Hp;
    }
    // Reports the hero at the exit, as a tap there does, and waits until he has left the map.
    void takeExit() {
        const auto way = exitTo(exit);
        GlobalService::gI()->Obj_Move(int16_t(way->x), int16_t(way->y));
        waitUntilHeHasLeft();
    }
    void waitUntilHeHasLeft() {
        until([this, map = C::loadmap->idMap] { return heroOnServer()->map != map; });
    }
    // Has the hero attack the nearest monster with one hit point left, until a blow of the monster kills him.
    void die() {
        const auto& hero = GameScreen::player;
        auto& his = *server.hero(hero->name);
        Ref<MainObject> beast;
        const auto distance = [&](const MainObject& to) {
            return MainObject::getDistance(hero->x, hero->y, to.x, to.y);
        };
        for (int i = 0; i < GameScreen::vecPlayers->size(); i++)
            if (const auto& obj = GameScreen::vecPlayers->elementAt(i); obj->typeObject == MainObject::CAT_MONSTER &&
                                                                        obj->Action != MainObject::AC_DIE &&
                                                                        (!beast || distance(*obj) < distance(*beast)))
                beast = obj;
        hero->x = hero->toX = beast->x + 40;
        hero->y = hero->toY = beast->y;
        GlobalService::gI()->Obj_Move(int16_t(hero->x), int16_t(hero->y));
        GameScreen::objFocus = beast;
        hero->beginPlayerFirePoint();
        until([&] { return (his.hp = std::min(his.hp, 1)) == 0; });
    }
    // Lets somebody out of sight kill the hero.
    void fall() {
        auto& his = *server.hero(GameScreen::player->name);
        his.hp = 0;
        server.push(Op::PLAYER_DIE, fallen(his.id));
    }
    static myWriter fallen(int id) {
        myWriter out;
        for (const int who : {-1, id}) {
            out.writeShort(who);
            out.writeByte(0);
        }
        out.writeShort(0);
        return out;
    }
    void goHome() {
        constexpr int scroll = 167;
        server.hero(GameScreen::player->name)->bag.push_back({.category = server::Item::Potion, .kind = scroll});
        GlobalService::gI()->Use_Potion(scroll);
        waitUntilHeHasLeft();
    }
    void cut() { server.disconnect(); }
    void comeBack() {
        cut();
        until([] { return bool(C::currentDialog); });
        reactAsPlayer();
    }
    void changeHero() {
        C::gameScr->commandPointer(playing::CMD_LOG_OUT, 0);
        account = account == "sample1" ? "sample2" : "sample1";
        C::loginScr->useAccount(account, "anchor12");
        C::loginScr->doLogin(false, 0, account, "anchor12");
    }
    void setSail() {
        GlobalService::gI()->shop_NPC(-14);
        waitUntilHeHasLeft();
    }

    void touch() { tap(MotherCanvas::w / 2 - 60, MotherCanvas::h / 3 * 2); }
    void hold() {
        engine::App::key(engine::KeyRight, true);
        wait(10);
    }
    void open() {
        if (isInWorld()) C::gameScr->commandPointer(playing::CMD_SHOW_OWN_PAGES, 0);
    }
    void stall() { tick(6000); }

    std::string exit, account = "sample1";
};

using D = Disturbances;

const Transition transitions[] = {
    {"LandExit", 1, "Gorse Field", 100, 300, [](D& d) { d.takeExit(); }, 60, {1, 2}},
    {"Boarding", 9, "Teapot Sound", 1136, 420, [](D& d) { d.takeExit(); }, 130, {9, 21}},
    {"Landing", 21, "Kettle Harbour", 480, 400, [](D& d) { d.takeExit(); }, 90, {21, 9}, 44},
    {"Crossing", 9, "Wreck Beach", 490, 350, [](D& d) { d.setSail(); }, 1100, {9}},
    {"DeathOnLand", 3, "Gorse Field", 1000, 300, [](D& d) { d.fall(); }, 150, {3, 9, 1}},
    {"DeathAtSea", 21, "Kettle Harbour", 700, 450, [](D& d) { d.die(); }, 150, {21, 9, 1}},
    {"HomewardScroll", 2, "Lantern Cove", 1000, 300, [](D& d) { d.goHome(); }, 40, {1, 2}},
    {"Reconnection", 2, "Lantern Cove", 1000, 300, [](D& d) { d.comeBack(); }, 70, {2}},
    {"AnotherHero", 2, "Lantern Cove", 1000, 300, [](D& d) { d.changeHero(); }, 70, {1, 2}},
};

const Disturbance disturbances[] = {
    {"Tap", [](D& d) { d.touch(); }},   {"Key", [](D& d) { d.hold(); }}, {"Window", [](D& d) { d.open(); }},
    {"Stall", [](D& d) { d.stall(); }}, {"Cut", [](D& d) { d.cut(); }},
};

// Disturbs each change at a few moments or, with EVERY=5 in the environment, at every fifth tick.
TEST_P(Disturbances, LeaveTheHeroFree) {
    const auto& [transition, disturbance] = GetParam();
    const char* const every = std::getenv("EVERY");
    const int step = every ? std::max(std::atoi(every), 1) : transition.ticks / 3;
    std::vector<int> moments;
    for (int at = every ? 0 : step / 2; at < transition.ticks; at += step) moments.push_back(at);
    if (transition.riskyTick) moments.push_back(transition.riskyTick);
    for (const int at : moments) {
        prepare(transition);
        transition.begin(*this);
        wait(at);
        disturbance.happen(*this);
        wait(3);
        ASSERT_EQ(trouble(transition.maps), "") << "disturbed in tick " << at;
    }
}

INSTANTIATE_TEST_SUITE_P(Of, Disturbances,
                         testing::Combine(testing::ValuesIn(transitions), testing::ValuesIn(disturbances)),
                         [](const auto& info) {
                             return std::string(std::get<0>(info.param).name) + std::get<1>(info.param).name;
                         });

using Trouble = Afterwards;

TEST_F(Trouble, IsSeenWhereOnlyANewLoginWouldHelp) {
    server::Faults faults;
    faults.silent = {Op::NEXT_MAP};
    server.set(faults);
    C::loadMapScr->Show();
    EXPECT_EQ(trouble().substr(0, 18), "loading never ends");
}

// Each route at sea begins with the number of the map before. A hero who has just come into the world has no map
// before.
TEST_F(Trouble, IsNotMadeByARouteFromNowhereOrFromACrossing) {
    constexpr int strait = 54, harbour = 9;
    C::loginScr->useAccount("sample1", "anchor12");
    LoadMap::mSea = {{0, 1, 4, 500, 320, 1}, {strait, harbour, 4, 500, 320, 1}};
    server.disconnect();
    until([] { return bool(C::currentDialog); });
    reactAsPlayer();
    EXPECT_EQ(trouble({1}), "");
    bring(harbour, 490, 350);
    server.bring(GameScreen::player->name, strait);
    until([] { return isInWorld() && !LoadMap::isOnlineMap; });
    server.bring(GameScreen::player->name, harbour);
    EXPECT_EQ(trouble({harbour}), "");
}

TEST_F(Trouble, IsNoneBesideAnExitNorAmongMonsters) {
    constexpr int theOldQuay = 49, rivalsIsle = 157;
    bring(theOldQuay, 36, 252);
    EXPECT_EQ(trouble({theOldQuay}), "");
    bring(rivalsIsle, 36, 156);
    EXPECT_EQ(trouble({rivalsIsle}), "");
}

}  // namespace
