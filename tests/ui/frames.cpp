// Frames of any size are put together from small pictures: they must close everywhere and stick out nowhere.
#include <algorithm>

#include "tests/support/Gallery.h"
#include "ui/AvMain.h"

namespace {

using engine::Argb;
using A = AvMain;

struct Frame {
    std::string name;
    void (*paint)(mGraphics& g, int x, int y, int w, int h);
    bool isSymmetric;  // its left side mirrors its right side
};

const std::vector<Frame> frames{
    {"ribbon", [](auto& g, int x, int y, int w, int h) { A::paintBG_AChi(g, x, y, w, h, A::TYPE_ARCHI); }, true},
    {"top", [](auto& g, int x, int y, int w, int h) { A::paintBG_AChi(g, x, y, w, h, A::TYPE_TOP); }, true},
    {"duel", [](auto& g, int x, int y, int w, int h) { A::paintBG_AChi(g, x, y, w, h, A::TYPE_PVP); }, true},
    {"room", [](auto& g, int x, int y, int w, int h) { A::paintBG_Wanted_Room(g, x, y, w, h); }, true},
    {"tabs",
     [](auto& g, int x, int y, int w, int h) { A::paintBg_WantedList(g, x + 50, y, w - 100, h, A::TYPE_TOP, 100); },
     false},
    {"mastery", [](auto& g, int x, int y, int w, int h) { A::paintThongThao(g, x, y, w, h); }, true},
    {"treasure", [](auto& g, int x, int y, int w, int h) { A::paintRuongVip(g, x, y, w, h); }, true},
    {"paper", [](auto& g, int x, int y, int w, int h) { A::paintPaper(g, x, y, w, h, w, A::PAPER_NORMAL); }, true},
    {"blue", [](auto& g, int x, int y, int w, int h) { A::paintPaper(g, x, y, w, h, w, A::PAPER_BLUE); }, true},
    {"scroll", [](auto& g, int x, int y, int w, int h) { A::paintPaper_UpDown(g, x, y, w, h, w); }, true},
    {"poster", [](auto& g, int x, int y, int w, int h) { A::paintWantedPaper(g, x, y, w, h); }, false},
    {"festive", [](auto& g, int x, int y, int w, int h) { A::paintBgDialogTrangTri(g, x, y, w, h); }, true},
    {"plate", [](auto& g, int x, int y, int w, int) { A::paintnenFocus(g, x, y, w, 36); }, true},
};

constexpr int ground = 0xFF00FF;

// The pixels of a painted frame, on a ground whose colour no picture contains.
struct Print {
    int w = engine::video::width(), h = engine::video::height();
    std::vector<Argb> pixels = engine::video::pixels();

    bool isGround(int x, int y) const { return (pixels[size_t(y * w + x)] & 0xFFFFFF) == ground; }

    // Returns how many pixels of the ground are seen through the frame.
    int holes() const {
        std::vector<char> seen(pixels.size());
        std::vector<int> open{0};
        seen[0] = 1;
        while (!open.empty()) {
            const int at = open.back(), x = at % w, y = at / w;
            open.pop_back();
            for (const auto& [dx, dy] : {std::pair{1, 0}, {-1, 0}, {0, 1}, {0, -1}}) {
                const int nx = x + dx, ny = y + dy;
                if (nx < 0 || ny < 0 || nx >= w || ny >= h || seen[size_t(ny * w + nx)] || !isGround(nx, ny)) continue;
                seen[size_t(ny * w + nx)] = 1;
                open.push_back(ny * w + nx);
            }
        }
        int n = 0;
        for (int i = 0; i < w * h; i++) n += !seen[size_t(i)] && isGround(i % w, i / w);
        return n;
    }

    // Returns how many pixels the right edge is away from the mirrored left edge, in the worst row.
    int slant() const {
        std::vector<std::pair<int, int>> rows;
        int left = w, right = 0;
        for (int y = 0; y < h; y++) {
            int from = 0, to = w - 1;
            while (from < w && isGround(from, y)) from++;
            while (to > from && isGround(to, y)) to--;
            if (from == w) continue;
            rows.emplace_back(from, to);
            left = std::min(left, from);
            right = std::max(right, to);
        }
        int worst = 0;
        for (const auto& [from, to] : rows) worst = std::max(worst, std::abs((from - left) - (right - to)));
        return worst;
    }
};

struct Frames : Gallery {
    // Drops pictures that another test may have loaded for another screen, as they are kept from their first use on.
    Frames() {
        A::mimgBgB = A::mimgBgC = {};
        A::load_Img_Blue();
    }

    void check(const Frame& frame, int w, int h) {
        engine::video::begin();
        GameCanvas::resetTrans(g);
        g.setColor(ground);
        g.fillRect(0, 0, MotherCanvas::w, MotherCanvas::h);
        frame.paint(g, 20, 40, w, h);
        const Print print;
        const auto which = frame.name + " " + std::to_string(w) + "x" + std::to_string(h);
        EXPECT_EQ(print.holes(), 0) << which;
        if (frame.isSymmetric) {
            EXPECT_LE(print.slant(), 2 * mGraphics::zoomLevel) << which;
        }
    }
    mGraphics g;
};
struct FramesOfEverySize : Frames {};

// Screens whose logical widths are 320, 427, 480 and 600.
std::vector<TestDevice> screens() {
    const auto phone = [](const char* name, int w, int h) {
        return TestDevice{name, engine::Device::Android, w, h, 0, "en"};
    };
    return {phone("w320", 960, 720), phone("w427", 1280, 720), phone("w480", 1440, 810), phone("w600", 1800, 810)};
}

}  // namespace

TEST_P(Frames, CloseAndStickOutNowhere) {
    EXPECT_EQ("w" + std::to_string(MotherCanvas::w), GetParam().name);
    for (const auto& frame : frames) {
        check(frame, MotherCanvas::w - 40, MotherCanvas::h - 70);
        shot("frame-" + frame.name);
        engine::video::present();
    }
}

// The repeated pieces are 30 to 46 pixels long, so the last one ends elsewhere with each size of the frame.
TEST_P(FramesOfEverySize, CloseAndStickOutNowhere) {
    for (const auto& frame : frames)
        for (int more = 0; more < 46; more++) check(frame, 170 + more, 116 + more);
}

INSTANTIATE_TEST_SUITE_P(, Frames, testing::ValuesIn(screens()), [](const auto& info) { return info.param.name; });
INSTANTIATE_TEST_SUITE_P(, FramesOfEverySize,
                         testing::Values(TestDevice{"keypad", engine::Device::Keypad, 320, 240, 0, "en"}), nameOf);
