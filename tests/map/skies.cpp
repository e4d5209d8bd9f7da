// The backgrounds behind the maps, the scenes of the login and between two maps, and the weather.
#include <ctime>
#include <functional>
#include <map>
#include <set>

#include "effects/Point.h"
#include "game/Camera.h"
#include "map/Effect_Map.h"
#include "map/LoadMap.h"
#include "map/MapBackGround.h"
#include "tests/support/Gallery.h"
#include "tests/support/World.h"

namespace {

using engine::Argb;

// Views of a wide map, drawn beside each other. Each shows the background down to `line`, and land below it.
class Skies : public Gallery {
protected:
    // A sheet is three windows wide and six high. At zoom 2 that is 3 * 640 = 1920 by 6 * 360 =
    // 2160 pixels, exactly the device at the end of the file, so a larger view or more lines need
    // a larger device.
    static constexpr int w = 320, h = 180, line = 148, lines = 6;
    static constexpr int mapW = 1440, mapH = 700, top = mapH - h;
    // An opaque magenta that marks unpainted pixels. A background that used this very colour would
    // be reported as having a hole.
    static constexpr Argb nothing = 0xFFFF00FF;
    // Zoom 1 is enough to find holes. Pictures for people are larger.
    const int zoom = std::getenv("SHOTS") ? 2 : 1;

    Skies() {
        MotherCanvas::w = w;
        MotherCanvas::h = h;
        mGraphics::zoomLevel = zoom;
        auto& map = *GameCanvas::loadmap;
        map.maxWMap = mapW;
        map.maxHMap = mapH;
        // The furthest corner the camera may reach: 1440 - 320 = 1120 and 700 - 180 = 520.
        map.limitW = mapW - w;
        map.limitH = top;
        LoadMap::idTile = 0;
    }
    // The flag is static, and the first test ends with it switched on, so it would reach the tests
    // that follow.
    ~Skies() override { GameCanvas::isOffBg = false; }

    // Returns a background that ends at the edge of the land, or `down` pixels below that edge.
    static Ref<MapBackGround> background(int id, int down = 0) {
        // With the same seed for each background, the pictures repeat from run to run, and two
        // numbers differ by their content and not by chance.
        engine::Random::seed(1);
        const auto back = make<MapBackGround>();
        // The height is counted from the bottom of the map: 700 - 520 - 148 = 32, as high as the
        // strip of land. With `down` at 24 it is 8.
        back->setBackGround(int8_t(id), int16_t(mapH - top - line - down));
        for (int i = 0; i < 40; i++) {
            back->update();
            back->updateCloud();
        }
        // Reset after the updates, so that whatever they left here does not enter the picture.
        back->yeff = 0;
        return back;
    }
    // In pixels of the device, not of the game. At zoom 2, column 2 and row 5 begin at (1280,
    // 1800).
    engine::Box window(int column, int row) const { return {column * w * zoom, row * h * zoom, w * zoom, h * zoom}; }
    static void paint(
        MapBackGround& back, const engine::Box& window, int xCam,
        const std::function<void(mGraphics&)>& more = [](mGraphics&) {}) {
        using namespace engine;
        // The camera and the translation below must get the same numbers. Then the point (xCam,
        // top) of the map falls on the upper left corner of the window.
        MainScreen::cameraMain->setCamera(xCam, top);
        video::fill(window, nothing);
        // Keeps wide backgrounds from running into the neighbouring windows of the sheet.
        video::beginClip(window);
        const auto g = make<mGraphics>();
        g->translate(-xCam, -top);
        // The clouds' pictures are loaded by the first repaint.
        back.paint(*g);
        back.paint(*g);
        g->setColor(0x8FCE66);
        // The land covers rows 148 to 179 of the view, so the search for holes is really about the
        // rows above. What `paintLast` and `more` draw comes later and lies over the land.
        g->fillRect(xCam, top + line, w, h - line);
        back.paintLast(*g);
        more(*g);
        video::endClip();
    }
    // Copies the window row by row, so that two windows can be compared wherever they stand on the
    // sheet. `all` must be a whole frame, and the window must lie inside it, as nothing is checked
    // here.
    static std::vector<Argb> cut(const std::vector<Argb>& all, const engine::Box& window) {
        std::vector<Argb> seen;
        for (int y = window.y; y < window.y + window.h; y++) {
            const auto from = all.begin() + y * engine::video::width() + window.x;
            seen.insert(seen.end(), from, from + window.w);
        }
        return seen;
    }
};

}  // namespace

// No background has holes, and each number that has a background of its own looks different.
TEST_P(Skies, CoverTheViewFromEndToEnd) {
    // The left end, a place between, and the right end at 1440 - 320 = 1120.
    constexpr int cameras[] = {0, 300, mapW - w};
    for (const bool isReduced : {false, true}) {
        // Set before the backgrounds are made, because `setBackGround` already builds a different
        // one when the flag is on.
        GameCanvas::isOffBg = isReduced;
        std::map<std::vector<Argb>, int> looks;
        // Six numbers to a sheet make eleven sheets in each pass. The last holds only 60 to 63,
        // hence the second condition of the loops over rows.
        for (int first = 0; first < 64; first += lines) {
            engine::video::begin();
            for (int row = 0; row < lines && first + row < 64; row++) {
                const int id = first + row;
                // Background 63 has its colours from a floor of the tower. 40 shows people at the water's edge, and
                // stands lower.
                GameCanvas::loadmap->idMap = id == 63 ? 195 : 1;
                const auto back = background(id, id == 40 ? 24 : 0);
                // The background is not updated between the three views, so they show one moment
                // from three places.
                for (int i = 0; i < 3; i++) paint(*back, window(i, row), cameras[i]);
            }
            engine::video::present();
            shot(std::string(isReduced ? "reduced" : "sky") + std::to_string(first / lines));
            const auto all = engine::video::pixels();
            for (int row = 0; row < lines && first + row < 64; row++)
                for (int i = 0; i < 3; i++) {
                    const int id = first + row;
                    const auto seen = cut(all, window(i, row));
                    // The index of the first hole, or the size of the window if there is none. At
                    // zoom 2 an index of 1290 is column 10 of row 2, which the message gives as 5,
                    // 1 in pixels of the game.
                    const auto hole = std::find(seen.begin(), seen.end(), nothing) - seen.begin();
                    EXPECT_EQ(hole, long(seen.size()))
                        << "background " << id << (isReduced ? ", reduced," : "") << " at " << cameras[i]
                        << ": hole at " << hole % (w * zoom) / zoom << ", " << hole / (w * zoom) / zoom;
                    // Only the full backgrounds are compared, and only at the left end. Reduced
                    // ones may look alike.
                    if (isReduced || i > 0) continue;
                    // `emplace` keeps the first number that had a look, so the plain skies are all
                    // compared with 34, the lowest of them.
                    const auto [other, isNew] = looks.emplace(seen, id);
                    // Numbers without a background of their own share a plain sky.
                    EXPECT_TRUE(isNew || other->second == 34) << id << " looks like " << other->second;
                }
        }
    }
}

// The scenes of the login and between two maps, by day and by night.
TEST_P(Skies, DayAndNightFillTheScreen) {
    // The hours on both sides of each change: day begins at 6 and night at 18.
    const std::pair<int, int8_t> hours[] = {
        {5, GameCanvas::NIGHT}, {6, GameCanvas::DAY}, {17, GameCanvas::DAY}, {18, GameCanvas::NIGHT}};
    for (const auto& [hour, expected] : hours) {
        std::tm local{};
        local.tm_year = 125;
        local.tm_mday = 3;
        local.tm_hour = hour;
        // `mktime` reads the fields as local time, so the hour holds in whatever time zone the
        // test runs. It gives seconds, and the clock is set in milliseconds.
        engine::Clock::set(std::mktime(&local) * 1000LL);
        EXPECT_EQ(GameCanvas::get_Day_Night(), expected) << hour;
    }
    // Larger views than in the other tests. Two by two at zoom 2 they take 1920 by 1080 pixels,
    // which still fits on the sheet.
    const int width = MotherCanvas::w = 480, height = MotherCanvas::h = 270;
    std::set<std::vector<Argb>> looks;
    engine::video::begin();
    for (const int8_t time : {GameCanvas::DAY, GameCanvas::NIGHT})
        for (const bool isLoading : {false, true}) {
            // Set before the scene is made, so that its setup and its painting see the same time
            // of day.
            GameCanvas::Day_Night = time;
            const auto scene = make<MapBackGround>();
            isLoading ? scene->setBGLoading() : scene->setBGLogin();
            for (int i = 0; i < 30; i++) {
                scene->updateCloudLogin();
                scene->updateBoat();
            }
            // The flags serve as column and row: loading stands on the right, night below. Night
            // and loading at zoom 1 begin at (480, 270).
            const engine::Box place{isLoading * width * zoom, (time == GameCanvas::NIGHT) * height * zoom, width * zoom,
                                    height * zoom};
            engine::video::fill(place, nothing);
            engine::video::beginClip(place);
            const auto g = make<mGraphics>();
            for (int i = 0; i < 2; i++) {
                isLoading ? scene->paintBgLoading(*g) : scene->paintBgLogin(*g);
                if (isLoading) scene->paintObjLoading(*g);
                if (!isLoading) scene->paintObjFristLogin(*g), scene->paintObjLastLogin(*g);
            }
            engine::video::endClip();
            const auto seen = cut(engine::video::pixels(), place);
            EXPECT_EQ(std::count(seen.begin(), seen.end(), nothing), 0);
            // `second` is false if an equal picture is already in the set, so all four scenes must
            // differ.
            EXPECT_TRUE(looks.insert(seen).second);
        }
    engine::video::present();
    shot("login");
    GameCanvas::Day_Night = GameCanvas::DAY;
}

// Each kind of weather looks different.
TEST_P(Skies, BearAllWeathers) {
    engine::video::begin();
    std::set<std::vector<Argb>> looks;
    // -1 stands for no weather at all, which must differ from the others as well.
    for (int type = -1; type < 10; type++) {
        if (type == Effect_Map::SEA) continue;
        // Apart from snow, all share background 5, so that only the weather and what it does to
        // the sky can tell them apart.
        const auto back = background(type == Effect_Map::SNOW ? 20 : 5);
        // A reference to the game's own `effMap`, not a copy: the assignment puts the weather into
        // the game, and -1 takes the last one out.
        auto& weather = GameScreen::effMap = type < 0 ? nullptr : make<Effect_Map>(int8_t(type), int8_t(3));
        if (type == Effect_Map::RAIN_THUNDER) back->setSkyDragon();
        if (type == Effect_Map::DARK) back->setDark();
        // The weather moves with the camera, so the camera must stand in its place before the
        // updates and not only when `paint` sets it again.
        MainScreen::cameraMain->setCamera(0, top);
        for (int i = 0; i < 200; i++) {
            if (weather) weather->update();
            back->update();
        }
        back->yeff = 0;
        // Type 9, for example, is the tenth after none and stands in column 10 % 3 = 1, row 10 / 3
        // = 3.
        const auto place = window((type + 1) % 3, (type + 1) / 3);
        GameCanvas::mapBack = back;
        // The weather is painted through `more`, so it lies over the land and is still cut off at
        // the window.
        paint(*back, place, 0, [&](mGraphics& g) {
            if (weather) weather->paintLast(g);
        });
        EXPECT_TRUE(looks.insert(cut(engine::video::pixels(), place)).second) << "weather " << type;
    }
    engine::video::present();
    shot("weather");
    GameScreen::effMap = nullptr;
}

// The number of drops, flakes and leaves follows from the size of the screen, and they stay with the camera.
TEST_P(Skies, WeatherFillsTheScreen) {
    MotherCanvas::w = 480;
    MotherCanvas::h = 320;
    const struct {
        int8_t type, level;
        int count;
    } cases[] = {{Effect_Map::SNOW, 2, 51},         {Effect_Map::SNOW, 0, 12},  {Effect_Map::RAIN, 4, 152},
                 {Effect_Map::GREEN_LEAF, 2, 19},   {Effect_Map::FLOWER, 1, 9}, {Effect_Map::DARK, 2, 0},
                 {Effect_Map::RAIN_THUNDER, 3, 153}};
    for (const auto& c : cases) {
        MainScreen::cameraMain->setCamera(0, 100);
        const auto weather = make<Effect_Map>(c.type, c.level);
        EXPECT_EQ(weather->vecEff->size(), c.count) << int(c.type);
        int xCam = 0;
        for (int i = 0; i < 300; i++) {
            // Runs 150 ticks to the right, up to 1350, and as many back to 0, so that particles
            // must re-enter at both sides.
            MainScreen::cameraMain->setCamera(xCam += i < 150 ? 9 : -9, 100);
            weather->update();
            for (int k = 0; k < weather->vecEff->size(); k++) {
                const auto& p = weather->vecEff->elementAt(k);
                // The screen spans 480 by 320 from (xCam, 100). A particle may leave it by 45
                // pixels, or by 70 on the right.
                ASSERT_TRUE(p->x > xCam - 45 && p->x < xCam + 480 + 70 && p->y > 100 - 45 && p->y < 420 + 45)
                    << int(c.type) << " at " << p->x - xCam << ", " << p->y;
            }
        }
        // Particles are used again rather than added or dropped on the way.
        EXPECT_EQ(weather->vecEff->size(), c.count);
    }
    // Even a tiny screen at the lowest level keeps one leaf.
    MotherCanvas::w = MotherCanvas::h = 24;
    EXPECT_EQ((make<Effect_Map>(Effect_Map::GREEN_LEAF, int8_t(0))->vecEff->size()), 1);
}

INSTANTIATE_TEST_SUITE_P(, Skies, testing::Values(TestDevice{"sheet", engine::Device::Pc, 1920, 2160, 0, "en"}),
                         nameOf);
