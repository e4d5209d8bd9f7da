// What lies behind the maps.
#include <map>

#include "game/Camera.h"
#include "Gallery.h"
#include "map/LoadMap.h"
#include "map/MapBackGround.h"
#include "World.h"

namespace {

using engine::Argb;

// A wide map of which the upper half is sky, seen through windows that stand beside each other.
class Skies : public Gallery {
protected:
    static constexpr int w = 320, h = 180, line = 148, lines = 6;
    static constexpr int mapW = 1440, mapH = 700, top = mapH - h;
    static constexpr Argb nothing = 0xFFFF00FF;
    // Small windows are enough for who only looks for holes.
    const int zoom = std::getenv("SHOTS") ? 2 : 1;

    Skies() {
        MotherCanvas::w = w;
        MotherCanvas::h = h;
        mGraphics::zoomLevel = zoom;
        auto& map = *GameCanvas::loadmap;
        map.maxWMap = mapW;
        map.maxHMap = mapH;
        map.limitW = mapW - w;
        map.limitH = top;
        LoadMap::idTile = 0;
    }
    ~Skies() override { GameCanvas::isOffBg = false; }

    // As it stands behind the land, `down` pixels lower than the land's edge wants it.
    static Ref<MapBackGround> background(int id, int down = 0) {
        engine::Random::seed(1);
        const auto back = make<MapBackGround>();
        back->setBackGround(int8_t(id), int16_t(mapH - top - line - down));
        for (int i = 0; i < 40; i++) {
            back->update();
            back->updateCloud();
        }
        back->yeff = 0;
        return back;
    }
    engine::Box window(int column, int row) const { return {column * w * zoom, row * h * zoom, w * zoom, h * zoom}; }
    static void paint(MapBackGround& back, const engine::Box& window, int xCam) {
        using namespace engine;
        MainScreen::cameraMain->setCamera(xCam, top);
        video::fill(window, nothing);
        video::beginClip(window);
        const auto g = make<mGraphics>();
        g->translate(-xCam, -top);
        // The clouds' pictures are loaded by the first repaint.
        back.paint(*g);
        back.paint(*g);
        g->setColor(0x8FCE66);
        g->fillRect(xCam, top + line, w, h - line);
        back.paintLast(*g);
        video::endClip();
    }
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

// Nothing shines through, and each background that should differ from the others does.
TEST_P(Skies, CoverTheViewFromEndToEnd) {
    constexpr int cameras[] = {0, 300, mapW - w};
    for (const bool isReduced : {false, true}) {
        GameCanvas::isOffBg = isReduced;
        std::map<std::vector<Argb>, int> looks;
        for (int first = 0; first < 64; first += lines) {
            engine::video::begin();
            for (int row = 0; row < lines && first + row < 64; row++) {
                const int id = first + row;
                // A tower's room; people at the water's edge.
                GameCanvas::loadmap->idMap = id == 63 ? 195 : 1;
                const auto back = background(id, id == 40 ? 24 : 0);
                for (int i = 0; i < 3; i++) paint(*back, window(i, row), cameras[i]);
            }
            engine::video::present();
            shot(std::string(isReduced ? "reduced" : "sky") + std::to_string(first / lines));
            const auto all = engine::video::pixels();
            for (int row = 0; row < lines && first + row < 64; row++)
                for (int i = 0; i < 3; i++) {
                    const int id = first + row;
                    const auto seen = cut(all, window(i, row));
                    const auto hole = std::find(seen.begin(), seen.end(), nothing) - seen.begin();
                    EXPECT_EQ(hole, long(seen.size()))
                        << "background " << id << (isReduced ? ", reduced," : "") << " at " << cameras[i]
                        << ": hole at " << hole % (w * zoom) / zoom << ", " << hole / (w * zoom) / zoom;
                    if (isReduced || i > 0) continue;
                    const auto [other, isNew] = looks.emplace(seen, id);
                    // Numbers without a background of their own share a plain sky.
                    EXPECT_TRUE(isNew || other->second == 34) << id << " looks like " << other->second;
                }
        }
    }
}

INSTANTIATE_TEST_SUITE_P(, Skies, testing::Values(Place{"sheet", engine::Device::Pc, 1920, 2160, 0, "en"}), nameOf);
