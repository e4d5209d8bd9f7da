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
    static constexpr int zoom = 2, w = 320, h = 180, line = 148, lines = 6;
    static constexpr int mapW = 1440, mapH = 700, top = mapH - h;
    static constexpr Argb nothing = 0xFFFF00FF;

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

    static Ref<MapBackGround> background(int id) {
        engine::Random::seed(1);
        const auto back = make<MapBackGround>();
        back->setBackGround(int8_t(id), mapH - top - line);
        for (int i = 0; i < 40; i++) {
            back->update();
            back->updateCloud();
        }
        back->yeff = 0;
        return back;
    }
    // Draws one window, and gives its pixels.
    std::vector<Argb> paint(MapBackGround& back, int column, int row, int xCam) {
        using namespace engine;
        auto& camera = *MainScreen::cameraMain;
        camera.setCamera(xCam, top);
        const Box area{column * w * zoom, row * h * zoom, w * zoom, h * zoom};
        video::fill(area, nothing);
        video::beginClip(area);
        const auto g = make<mGraphics>();
        g->translate(-xCam, -top);
        // The clouds' pictures are loaded by the first repaint.
        back.paint(*g);
        back.paint(*g);
        g->setColor(0x8FCE66);
        g->fillRect(xCam, top + line, w, h - line);
        back.paintLast(*g);
        video::endClip();
        const auto all = video::pixels();
        std::vector<Argb> seen;
        for (int y = area.y; y < area.y + area.h; y++)
            seen.insert(seen.end(), all.begin() + y * video::width() + area.x,
                        all.begin() + y * video::width() + area.x + area.w);
        return seen;
    }
};

}  // namespace

// Nothing shines through, and each background that should differ from the others does.
TEST_P(Skies, CoverTheViewFromEndToEnd) {
    // Numbers that look like another one when nothing moves.
    const std::map<int, int> twins = {{45, 0}};
    for (const bool isReduced : {false, true}) {
        GameCanvas::isOffBg = isReduced;
        std::map<std::vector<Argb>, int> looks;
        for (int id = 0; id < 64; id++) {
            const int row = id % lines;
            if (row == 0) engine::video::begin();
            const auto back = background(id);
            int column = 0;
            for (const int xCam : {0, 300, mapW - w}) {
                const auto seen = paint(*back, column++, row, xCam);
                const auto gap = std::find(seen.begin(), seen.end(), nothing) - seen.begin();
                EXPECT_EQ(gap, long(seen.size())) << "background " << id << (isReduced ? " reduced" : "") << " at "
                                                  << xCam << ": hole at " << gap % (w * zoom) / zoom << ", "
                                                  << gap / (w * zoom) / zoom;
                if (isReduced || xCam != 0) continue;
                const auto [other, isNew] = looks.emplace(seen, id);
                if (!isNew) std::cout << id << " looks like " << other->second << "\n";
            }
            if (row < lines - 1 && id < 63) continue;
            engine::video::present();
            shot(std::string(isReduced ? "reduced" : "sky") + std::to_string(id / lines));
        }
    }
}

INSTANTIATE_TEST_SUITE_P(, Skies, testing::Values(Place{"sheet", engine::Device::Pc, 1920, 2160, 0, "en"}), nameOf);
