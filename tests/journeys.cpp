// Heroes on the road, as players walk them: from village to village, and side by side.
#include <algorithm>
#include <array>
#include <cstdio>
#include <filesystem>
#include <set>

#include "effects/Point.h"
#include "engine/Video.h"
#include "game/Camera.h"
#include "game/Interface_Game.h"
#include "Playing.h"

namespace {

namespace fs = std::filesystem;
using HUD = Interface_Game;
using Place = std::pair<int, int>;

// Plays the game by taps and keeps its own account of what the server should hear. Every tick made
// through this class can add to expected, while heard returns what did reach the server, so a test
// can compare the two lists. tapTowards makes a single tap, and leaveByTaps repeats it until the
// hero is off the map.
class Journeys : public Playing {
protected:
    // Notes what the server must hear: the hero's place whenever it has come 50 pixels further, on every map anew.
    void tick(int millis = 33) override {
        // The place is read before the game moves on, since a report is expected to carry the
        // place where the hero stood when the tick began.
        const auto hero = GameScreen::player;
        const Place at{hero->x, hero->y};
        const bool isWalking = isInWorld(), wasOnTheWayIn = !Player::isSendMove;
        Playing::tick(millis);
        if (!isWalking) return;
        // On the way in, the place is only remembered as the new starting point and not expected
        // as a report. Otherwise told stays put until the hero is 50 pixels away from it, so that
        // small steps add up.
        if (!wasOnTheWayIn && MainObject::getDistance(told.first, told.second, at.first, at.second) < 50) return;
        if (!wasOnTheWayIn) expected.push_back(at);
        told = at;
    }
    // Takes game pixels and sends them multiplied by the zoom: at zoom 2, (100, 50) goes out as
    // (200, 100). Press and release each get a tick of their own.
    void tap(int x, int y) {
        const int zoom = mGraphics::zoomLevel;
        engine::App::pointer(engine::Event::PointerDown, x * zoom, y * zoom);
        tick();
        engine::App::pointer(engine::Event::PointerUp, x * zoom, y * zoom);
        tick();
    }
    // Is there no button of the display and no monster, with room for a thumb?
    static bool isFree(int x, int y) {
        // The rectangle grows by 4 pixels on each side: a button of 22 by 22 at (100, 100) takes
        // up 96 to 126 both ways.
        const auto isOn = [&](int left, int top, int w, int h) {
            return x >= left - 4 && x <= left + w + 4 && y >= top - 4 && y <= top + h + 4;
        };
        if (x < 2 || y < 2 || x > MotherCanvas::w - 2 || y > MotherCanvas::h - 2) return false;
        for (size_t i = 0; i < HUD::mPosOther.size(); i++)
            if (isOn(HUD::mPosOther[i][0], HUD::mPosOther[i][1], HUD::mSizeImgOther[i][0], HUD::mSizeImgOther[i][1]))
                return false;
        // These positions are the centres of the keys, unlike those above, which are top left
        // corners.
        for (const auto& [xKey, yKey] : HUD::mPosKillCur)
            if (isOn(xKey - HUD::wSkill / 2, yKey - HUD::wSkill / 2, HUD::wSkill, HUD::wSkill)) return false;
        // A tap beside a monster would attack it.
        for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
            const auto& obj = GameScreen::vecPlayers->elementAt(i);
            // Monsters have places on the map, so the camera is subtracted to compare them with a
            // tap on the screen.
            const int xObj = obj->x - MainScreen::cameraMain->xCam, yObj = obj->y - MainScreen::cameraMain->yCam;
            if (obj->typeObject == MainObject::CAT_MONSTER && MainObject::getDistance(x, y, xObj, yObj - 15) < 60)
                return false;
        }
        return !isOn(HUD::xAutoFire, HUD::yAutoFire, 22, 22) && !isOn(HUD::xNumMess, HUD::yNumMess, 22, 22);
    }
    // Returns the first exit of that name on the present map, or an empty reference if there is
    // none.
    static Ref<Point> exitTo(const std::string& name) {
        for (int i = 0; i < LoadMap::vecPointChange->size(); i++)
            if (const auto& way = LoadMap::vecPointChange->elementAt(i); way->name == name) return way;
        return {};
    }
    // Taps at the exit, or at the farthest place on the way there that is in view.
    void tapTowards(const Ref<Point>& exit) {
        constexpr int side = LoadMap::wTile;
        const auto& camera = MainScreen::cameraMain;
        const auto& hero = GameScreen::player;
        // The exit itself comes first, then places close around it, in case a button or a monster
        // covers it.
        for (const auto& [dx, dy] : {Place{0, 0}, {-12, 0}, {-18, 0}, {-18, 12}, {-18, -12}, {0, 18}, {0, -18}})
            if (const int x = exit->x - camera->xCam + dx, y = exit->y - camera->yCam + dy; isFree(x, y))
                return tap(x, y);
        // The search runs from the exit to the hero, and a road lists its goal first. So the
        // hero's end is at the front and the exit's end at the back, and the loop below, going
        // backwards, tries the tiles nearest the exit first.
        const auto road = GameCanvas::loadmap->updateFindRoad(exit->x / side, exit->y / side, hero->x / side,
                                                              hero->y / side, 126, hero);
        for (auto step = road.rbegin(); step != road.rend(); ++step)
            if (const int x = *step / 256 * side + side / 2 - camera->xCam, y = *step % 256 * side + 12 - camera->yCam;
                isFree(x, y))
                return tap(x, y);
        // This leaves only tapTowards; a caller has to ask HasFatalFailure to stop as well.
        FAIL() << "no place to tap";
    }
    void leaveByTaps(const std::string& name) {
        const int from = GameCanvas::loadmap->idMap;
        const auto isGone = [&] { return !isInWorld() || GameCanvas::loadmap->idMap != from; };
        const auto exit = exitTo(name);
        ASSERT_TRUE(exit) << "no way to " << name;
        for (int taps = 0; taps < 30 && !isGone(); taps++) {
            tapTowards(exit);
            picture(name + std::to_string(taps));
            const auto& hero = GameScreen::player;
            // A walk is over when the hero has stood without a road for 10 ticks in a row; one
            // tick of walking starts the count again. The next tap then aims anew, as the camera
            // may have moved.
            for (int ticks = 0, still = 0; ticks < 300 && still < 10 && !isGone(); ticks++) {
                tick();
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
                still = hero->posTransRoad.empty() && hero->Action == MainObject::AC_STAND ? still + 1 : 0;
            }
        }
        EXPECT_TRUE(isGone()) << "the hero never left";
    }
    void picture(const std::string& name) {
        if (shots) engine::video::screenshot(std::string(shots) + "/" + name + ".png");
    }
    std::vector<Place> heard() {
        std::vector<Place> places;
        for (const auto& report : server.requests(1))
            places.emplace_back(int(report.number("x")), int(report.number("y")));
        return places;
    }

    // In the order of walking, so that it can be compared directly with heard.
    std::vector<Place> expected;
    // The place from which the next 50 pixels are measured.
    Place told;
};

TEST_F(Journeys, FromVillageToVillageByTapsAlone) {
    for (int i = 0; i < 60; i++) tick();  // a newcomer says where it stands
    until([this] { return heard().size() >= 2; });
    const auto before = heard().size();
    const auto& hero = GameScreen::player;
    // Both sides start afresh here: expected is emptied, and the reports counted in before are cut
    // off at the end.
    told = {hero->xStand, hero->yStand};
    expected.clear();
    std::vector<Place> exits;
    for (const auto& [map, name] : {std::pair(2, "Gorse Field"), {3, "Wreck Beach"}, {9, "Kettle Harbour"}}) {
        const auto exit = exitTo(name);
        // Noted before leaving, because the list of exits belongs to the map the hero is on.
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
    // Besides, whoever stands at the exit that was tapped asks to go through.
    std::erase_if(reports, [&](const Place& place) { return std::ranges::count(exits, place) > 0; });
    EXPECT_EQ(reports, expected);
    // Two nearly empty lists would be equal too, so this makes sure that a long walk was compared.
    EXPECT_GT(reports.size(), 50u);
}

// Another player, in a program of his own.
class Beside : public Journeys {
protected:
    void begin(const std::string& lines) {
        const std::string script = home.path + "/tour";
        std::FILE* const file = std::fopen(script.c_str(), "w");
        std::fputs(lines.c_str(), file);
        std::fclose(file);
        // The game is looked for in the directory of the running test program.
        const std::string game = fs::read_symlink("/proc/self/exe").parent_path() / "skerrow";
        // The other game gets a data directory of its own but the same server. Its error stream is
        // dropped, so end sees only standard output.
        const std::string command = game + " --tour " + script + " --shots " + (shots ? shots : home.path) +
                                    " --data " + home.path + "/other --language en --device android --size 480x270" +
                                    " --server 127.0.0.1:" + std::to_string(server.port(1)) + " 2>/dev/null";
        other = popen(command.c_str(), "r");
    }
    // What went wrong there.
    std::string end() {
        // Reads until the other program closes its output, and so waits for it to finish. An empty
        // result means that it printed no error line and exited with 0.
        std::string errors;
        for (std::array<char, 1000> line{}; std::fgets(line.data(), line.size(), other);)
            if (std::string(line.data()).starts_with("error")) errors += line.data();
        if (pclose(other) != 0) errors += "the game failed\n";
        return errors;
    }
    static Ref<MainObject> somebody(const std::string& name) {
        // Players already marked for removal count as gone.
        for (int i = 0; i < GameScreen::vecPlayers->size(); i++)
            if (const auto& obj = GameScreen::vecPlayers->elementAt(i); obj && !obj->isRemove && obj->name == name)
                return obj;
        return {};
    }
    std::FILE* other = nullptr;
};

// GoogleTest skips tests with the prefix DISABLED_ unless it is told to run them too.
TEST_F(Beside, DISABLED_TwoPlayersSeeEachOtherComeWalkAndLeave) {
    const auto& hero = GameScreen::player;
    // Within sight of the exit: who is out of sight for long is forgotten.
    const auto exit = exitTo("Gorse Field");
    while (hero->x < exit->x - 200 && !HasFatalFailure()) {
        tapTowards(exit);
        for (int i = 0; i < 30; i++) tick();
    }
    // The other one goes off through that exit and comes back. The banners with the names of the maps must be gone
    // first: the exits have the same names.
    const std::string lines[] = {"until New Game",
                                 "tap New Game",
                                 "until Character Name",
                                 "tap Character Name",
                                 "type Bella",
                                 "key enter",
                                 "tap Create",
                                 "until Delete",
                                 "tap 240 200",
                                 "until Old Damson",
                                 "wait 30",
                                 "gone Lantern Cove",
                                 "hold right",
                                 "until " + hero->name,
                                 "until Lantern Cove",
                                 "release right",
                                 "wait 30",
                                 "gone Gorse Field",
                                 "hold left",
                                 "until Gorse Field",
                                 "release left",
                                 "until " + hero->name,
                                 "shot together",
                                 "gone " + hero->name};
    std::string script;
    for (const auto& line : lines) script += line + "\n";
    begin(script);
    std::set<int> places;
    // Each look also notes where Bella is. The set is sorted and drops repeats, so its ends are
    // her leftmost and rightmost places, and standing still adds nothing.
    const auto isThere = [&] {
        const auto bella = somebody("Bella");
        if (bella) places.insert(bella->x);
        return bool(bella);
    };
    until([&] { return isThere() && *places.rbegin() > exit->x - 60; });
    // She must have been seen far to the left as well, not just beside the exit.
    EXPECT_LT(*places.begin(), exit->x - 300);
    EXPECT_GT(places.size(), 40u) << "step by step";
    until([&] { return !isThere(); });
    until(isThere);
    // The hero has to go before end is called: the last line of the script waits for his name to
    // disappear.
    leaveByTaps("Gorse Field");
    arrive(2);
    EXPECT_EQ(end(), "");
}

}  // namespace
