// Heroes on the road, as players walk them: from village to village, and side by side.

#include <algorithm>
#include <set>

#include "effects/Point.h"
#include "engine/Video.h"
#include "tests/support/GameProcess.h"
#include "tests/support/Playing.h"

namespace {

using Spot = std::pair<int, int>;

class Journeys : public Playing {
protected:
    // Notes the places that the game must report to the server: the hero's place whenever he is 50 pixels away from the
    // last one, and where a walk has ended.
    void tick(int millis = 33) override {
        const auto hero = GameScreen::player;
        const Spot at{hero->x, hero->y};
        const bool isWalking = isInWorld(), wasOnTheWayIn = !Player::isSendMove;
        const bool hasStood = hero->timeStand == 20 && hero->posTransRoad.empty();
        Playing::tick(millis);
        if (!isWalking) return;
        if (!wasOnTheWayIn && !hasStood && MainObject::getDistance(told.first, told.second, at.first, at.second) < 50)
            return;
        if (!wasOnTheWayIn) expected.push_back(at);
        told = at;
    }
    // Taps at the exit, or at the farthest place on the way there that is in view.
    void tapTowards(const Ref<Point>& exit) {
        constexpr int tileSize = LoadMap::wTile;
        const auto& camera = MainScreen::cameraMain;
        const auto& hero = GameScreen::player;
        for (const auto& [dx, dy] : {Spot{0, 0}, {-12, 0}, {-18, 0}, {-18, 12}, {-18, -12}, {0, 18}, {0, -18}})
            if (const int x = exit->x - camera->xCam + dx, y = exit->y - camera->yCam + dy; isGround(x, y))
                return tap(x, y);
        const auto road = GameCanvas::loadmap->updateFindRoad(exit->x / tileSize, exit->y / tileSize,
                                                              hero->x / tileSize, hero->y / tileSize, 126, hero);
        for (auto step = road.rbegin(); step != road.rend(); ++step)
            if (const int x = *step / 256 * tileSize + tileSize / 2 - camera->xCam,
                y = *step % 256 * tileSize + 12 - camera->yCam;
                isGround(x, y))
                return tap(x, y);
        // Monsters stand all over the way; they will move on.
    }
    void leaveByTaps(const std::string& name) {
        const int from = GameCanvas::loadmap->idMap;
        const auto isGone = [&] { return !isInWorld() || GameCanvas::loadmap->idMap != from; };
        const auto exit = exitTo(name);
        for (int taps = 0; taps < 100 && !isGone(); taps++) {
            tapTowards(exit);
            picture(name + std::to_string(taps));
            const auto& hero = GameScreen::player;
            for (int ticks = 0, still = 0; ticks < 300 && still < 10 && !isGone(); ticks++) {
                tick();
                still = hero->posTransRoad.empty() && hero->Action == MainObject::AC_STAND ? still + 1 : 0;
            }
        }
        EXPECT_TRUE(isGone()) << "the hero never left for " << name << ": he is at " << GameScreen::player->x << ", "
                              << GameScreen::player->y;
    }
    void picture(const std::string& name) {
        if (screenshotFolder) engine::video::screenshot(std::string(screenshotFolder) + "/" + name + ".png");
    }
    std::vector<Spot> heard() {
        std::vector<Spot> places;
        for (const auto& report : server.requests(Op::OBJ_MOVE))
            places.emplace_back(int(report.number("x")), int(report.number("y")));
        return places;
    }

    std::vector<Spot> expected;
    Spot told;
};

TEST_F(Journeys, FromVillageToVillageByTapsAlone) {
    for (int i = 0; i < 60; i++) tick();  // the game reports where a new hero stands
    until([this] { return heard().size() >= 2; });
    const auto before = heard().size();
    const auto& hero = GameScreen::player;
    told = {hero->xStand, hero->yStand};
    expected.clear();
    std::vector<Spot> exits;
    for (const auto& [map, name] : {std::pair(2, "Gorse Field"), {3, "Wreck Beach"}, {9, "Kettle Harbour"}}) {
        const auto exit = exitTo(name);
        exits.emplace_back(exit->x, exit->y);
        leaveByTaps(name);
        arrive(map);
        if (HasFatalFailure()) return;
    }
    EXPECT_TRUE(GameCanvas::loadmap->mapLang());
    for (int i = 0; i < 30; i++) tick();
    picture("there");

    auto reports = heard();
    reports.erase(reports.begin(), reports.begin() + long(before));
    // When the hero stands at an exit that was tapped, the game also reports the exit's place, to ask for the next map.
    std::erase_if(reports, [&](const Spot& place) { return std::ranges::count(exits, place) > 0; });
    EXPECT_EQ(reports, expected);
    EXPECT_GT(reports.size(), 50u);
}

// Another player, in a program of his own.
class Beside : public Journeys {
protected:
    ~Beside() override { EXPECT_TRUE(second.quit()); }
    // Plays these lines in the other game, while this one stands still.
    void other(std::initializer_list<std::string> lines) {
        for (const auto& line : lines) second.play(line);
    }
    static Ref<MainObject> somebody(const std::string& name) {
        for (int i = 0; i < GameScreen::vecPlayers->size(); i++)
            if (const auto& obj = GameScreen::vecPlayers->elementAt(i); obj && !obj->isRemove && obj->name == name)
                return obj;
        return {};
    }
    GameProcess second{server, home.path + "/other", "480x270", screenshotFolder};
};

TEST_F(Beside, TwoPlayersSeeEachOtherComeWalkAndLeave) {
    const auto& hero = GameScreen::player;
    // The hero waits within sight of the exit, as the game forgets players who are out of sight for long.
    const auto exit = exitTo("Gorse Field");
    while (hero->x > exit->x + 200 && !HasFatalFailure()) {
        tapTowards(exit);
        for (int i = 0; i < 30; i++) tick();
    }
    other({"until Login", "tap Login", "until Password", "tap Email or phone number", "type sample2", "key enter",
           "tap Password", "type anchor12", "key enter", "tap 240 236", "until Delete", "wait 30", "tap 200 200",
           "until Old Damson", "wait 30"});
    // She walks along the edge of the lane, where nobody stands.
    other({"hold left"});
    std::set<int> places;
    // Runs the other game for a tick, and returns whether this game shows the other player.
    const auto isThere = [&] {
        other({"wait 1"});
        const auto she = somebody("Sample21");
        if (she) places.insert(she->x);
        return bool(she);
    };
    until([&] { return isThere() && *places.begin() < hero->x + 60; });
    EXPECT_GT(*places.rbegin(), exit->x + 400);
    EXPECT_GT(places.size(), 25u) << "step by step";
    other({"until " + hero->name});

    // She goes off through the exit, and comes back.
    until([&] { return !isThere(); });
    other({"release left", "gone " + hero->name, "wait 60", "hold right"});
    until(isThere);
    other({"release right", "until " + hero->name, "shot together"});
    leaveByTaps("Gorse Field");
    arrive(2);
    other({"gone " + hero->name});
}

}  // namespace
