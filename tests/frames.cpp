// The frames that are put together from pieces: whatever their size, nothing of what lies behind shows between them.
#include <functional>

#include "Gallery.h"
#include "game/GameMidlet.h"
#include "platform/mGraphics.h"
#include "ui/AvMain.h"
#include "ui/iCommand.h"
#include "ui/LoadImageStatic.h"

namespace {

// Works by contrast: begin() floods the screen with one loud colour, a frame is painted over it,
// and holes() counts where that colour still shows.
class Frames : public Gallery {
protected:
    // The colour must not occur in a frame's own artwork, or those pixels would count as holes. It
    // has no alpha part, which is why holes() masks the pixels to their lower 24 bits before
    // comparing.
    static constexpr int behind = 0xFF00FF;
    void begin() {
        engine::video::begin();
        GameCanvas::resetTrans(g);
        g.setColor(behind);
        g.fillRect(0, 0, MotherCanvas::w, MotherCanvas::h);
    }
    // How many of the frame's own pixels show what lies behind.
    static int holes(int x, int y, int w, int h) {
        const auto all = engine::video::pixels();
        // Positions come in the game's units while the picture is in real pixels, stored row by
        // row. With a zoom of 2, x 28 and w 96 cover the columns 56 to 247.
        const int zoom = mGraphics::zoomLevel, width = engine::video::width();
        int n = 0;
        for (int py = y * zoom; py < (y + h) * zoom; py++)
            for (int px = x * zoom; px < (x + w) * zoom; px++) n += (all[size_t(py * width + px)] & 0xFFFFFF) == behind;
        return n;
    }
    // Bound while the fixture is being built, after the base class, so the canvas and its graphics
    // must exist by then.
    mGraphics& g = *GameMidlet::gameCanvas->g;
};
INSTANTIATE_TEST_SUITE_P(, Frames, testing::Values(places()[0], places()[2]), nameOf);

TEST_P(Frames, HaveNoGaps) {
    using A = AvMain;
    // The edge leaves room for corners that are rounded or ornamented, where the background may
    // rightly show.
    struct Frame {
        const char* name;
        // How far inside its corners a frame is whole.
        int edge;
        std::function<void(mGraphics&, int, int, int, int)> paint;
    };
    const Frame frames[] = {
        {"achievements", 12, [](auto& g, int x, int y, int w, int h) { A::paintBG_AChi(g, x, y, w, h, 0); }},
        {"ranking", 12, [](auto& g, int x, int y, int w, int h) { A::paintBG_AChi(g, x, y, w, h, 1); }},
        {"duel", 12, [](auto& g, int x, int y, int w, int h) { A::paintBG_AChi(g, x, y, w, h, 2); }},
        {"wanted-room", 12, [](auto& g, int x, int y, int w, int h) { A::paintBG_Wanted_Room(g, x, y, w, h); }},
        {"mastery", 8, [](auto& g, int x, int y, int w, int h) { A::paintThongThao(g, x, y, w, h); }},
        {"chest", 8, [](auto& g, int x, int y, int w, int h) { A::paintRuongVip(g, x, y, w, h); }},
        {"paper", 6, [](auto& g, int x, int y, int w, int h) { A::paintPaper(g, x, y, w, h, 0, A::PAPER_NORMAL); }},
        {"blue-paper", 6, [](auto& g, int x, int y, int w, int h) { A::paintPaper(g, x, y, w, h, 0, A::PAPER_BLUE); }},
        {"scroll", 6, [](auto& g, int x, int y, int w, int h) { A::paintPaper_UpDown(g, x, y, w, h, 0); }},
        {"wanted-paper", 8, [](auto& g, int x, int y, int w, int h) { A::paintWantedPaper(g, x, y, w, h); }},
        {"ornaments", 8, [](auto& g, int x, int y, int w, int h) { A::paintBgDialogTrangTri(g, x, y, w, h); }},
        {"button", 2, [](auto& g, int x, int y, int w, int h) { A::paintImgButton(g, x, y, w, h, 0); }},
        {"box", 3, [](auto& g, int x, int y, int w, int h) { A::paintRect(g, x, y, w, h, A::BOR_WHITE, 3); }},
    };
    LoadImageStatic::LoadWantedPaperSrcImg();
    A::load_Img_Blue();
    const int x = 16, y = 26;
    for (const auto& frame : frames) {
        SCOPED_TRACE(frame.name);
        // Width grows by one and height follows it, so the pieces meet at many different
        // remainders. Pieces 16 wide, for example, would see each remainder at least five times in
        // these 81 widths.
        for (int w = 120; w <= 200; w++) {
            const int h = w - 10;
            // Flooding anew for each size matters: otherwise the previous, slightly smaller frame
            // would still cover the gaps of this one.
            begin();
            frame.paint(g, x, y, w, h);
            // For an edge of 12 and a width of 120 this looks at 96 by 86 units from 28, 38. The
            // first gap ends the test on this screen, frames further down the table included.
            ASSERT_EQ(holes(x + frame.edge, y + frame.edge, w - 2 * frame.edge, h - 2 * frame.edge), 0) << w << " wide";
        }
        // The picture shows the last size painted, 200 by 190.
        shot(std::string("frame-") + frame.name);
    }
}

}  // namespace
