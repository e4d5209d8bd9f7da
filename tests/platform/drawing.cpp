// Pictures, fills, lines and clips, pixel by pixel.
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "engine/Video.h"
#include "game/ObjectData.h"
#include "platform/FrameImage.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "tests/support/Pictures.h"

namespace {

using engine::Argb;

// A picture as rows of pixels, which can be cut, mirrored and turned like a sheet of paper.
struct Sheet {
    int w, h;
    // Row by row from the top, w * h entries. The methods below append in this order, and none of
    // them checks bounds.
    std::vector<Argb> p;
    Argb at(int x, int y) const { return p[size_t(y * w + x)]; }

    Sheet cut(int x0, int y0, int cw, int ch) const {
        Sheet s{cw, ch, {}};
        for (int y = 0; y < ch; y++)
            for (int x = 0; x < cw; x++) s.p.push_back(at(x0 + x, y0 + y));
        return s;
    }
    Sheet mirror() const {
        Sheet s{w, h, {}};
        for (int y = 0; y < h; y++)
            for (int x = 0; x < w; x++) s.p.push_back(at(w - 1 - x, y));
        return s;
    }
    // Width and height change places. The new top left pixel, x = 0 and y = 0, comes from at(0, h
    // - 1), the old bottom left one.
    Sheet quarter() const {  // clockwise
        Sheet s{h, w, {}};
        for (int y = 0; y < w; y++)
            for (int x = 0; x < h; x++) s.p.push_back(at(y, h - 1 - x));
        return s;
    }
    // The mirroring comes before the turns, and the order matters: a quarter turn followed by a
    // mirroring gives another picture. Numbers 7 and 8 mean the same, and 0 and 9 leave the sheet
    // as it is.
    Sheet transformed(int number) const {
        switch (number) {
            case 1:
                return mirror().quarter().quarter();
            case 2:
                return mirror();
            case 3:
                return quarter().quarter();
            case 4:
                return mirror().quarter().quarter().quarter();
            case 5:
                return quarter();
            case 6:
                return quarter().quarter().quarter();
            case 7:
            case 8:
                return mirror().quarter();
            default:
                return *this;
        }
    }
};

constexpr Argb black = 0xFF000000;

class Drawing : public testing::Test {
protected:
    void SetUp() override { open(1); }
    void TearDown() override {
        g = nullptr;
        engine::video::close();
        // The zoom is static and outlives the fixture, so it is put back for whatever test runs
        // next.
        mGraphics::zoomLevel = 1;
    }
    // A test may call this again to change the zoom. It replaces g as well, so no translation,
    // clip or colour set on the old one is carried over.
    void open(int zoom) {
        mGraphics::zoomLevel = zoom;
        engine::video::open(60 * zoom, 50 * zoom, "drawing");
        g = make<mGraphics>();
        engine::video::begin();
    }
    // Every pixel has a colour of its own.
    static Sheet unique(int w, int h) {
        Sheet s{w, h, {}};
        // Counting from 1 keeps the first pixel, 0xFF000101, apart from black. The largest sheet
        // here, 60 by 30, ends at 1800 * 0x0101 = 0x70F08, so the colour never runs into the alpha
        // bits.
        for (int i = 0; i < w * h; i++) s.p.push_back(black | Argb(i + 1) * 0x0101);
        return s;
    }
    static Ref<mImage> picture(const Sheet& s) {
        return make<mImage>(make<Image>(std::make_shared<engine::Texture>(s.w, s.h, s.p)));
    }
    // Takes pixels of the frame, not units of the game: at zoom 3 the unit (1, 1) begins at pixel
    // (3, 3).
    static Argb pixel(int x, int y) { return engine::video::pixels()[size_t(y * engine::video::width() + x)]; }
    // How many pixels are not black.
    static int painted() {
        const auto all = engine::video::pixels();
        return int(std::count_if(all.begin(), all.end(), [](Argb p) { return p != black; }));
    }
    Ref<mGraphics> g;
};

// The expected frame is worked out from Sheet and plain arithmetic, without mGraphics, for each
// combination of zoom, region, transform, anchor and clip. Whole frames are compared, so a stray
// pixel far from the picture fails too.
TEST_F(Drawing, ARegionAgreesWithTheTableOfTransformsAnchorsAndClips) {
    // x and y: 0 puts the left or top edge at the point, 1 the middle, 2 the right or bottom edge.
    struct Anchor {
        int number, x, y;
    };
    constexpr Anchor anchors[] = {{0, 0, 0},  {1, 0, 0},  {3, 1, 1},  {6, 0, 1},  {10, 2, 1}, {17, 1, 0},
                                  {20, 0, 0}, {24, 2, 0}, {33, 1, 2}, {36, 0, 2}, {40, 2, 2}};
    // Two clips must leave the frame black: the one without width, and the last, which starts at
    // 50 while a picture placed at 28 and at most 20 wide ends by 48.
    constexpr engine::Box clips[] = {{0, 0, 60, 50}, {27, 0, 60, 50}, {0, 22, 60, 50}, {0, 0, 33, 28},
                                     {26, 21, 3, 2}, {28, 23, 0, 5},  {50, 45, 9, 4}};
    // The second region has odd sides, so that the middle anchors have a half pixel to round.
    constexpr engine::Box regions[] = {{0, 0, 20, 10}, {3, 2, 13, 7}};
    constexpr int x = 28, y = 24, tx = 2, ty = -1;
    for (int zoom : {1, 3}) {
        open(zoom);
        const Sheet whole = unique(20 * zoom, 10 * zoom);
        const auto img = picture(whole);
        for (const auto& region : regions)
            for (int transform = 0; transform <= 9; transform++) {
                const Sheet shown = whole.cut(region.x * zoom, region.y * zoom, region.w * zoom, region.h * zoom)
                                        .transformed(transform);
                for (const auto& anchor : anchors)
                    for (const auto& clip : clips) {
                        // The size is that of the transformed picture, and halves are dropped in
                        // pixels, after zooming. The region 13 wide, centred at zoom 3, is 39
                        // pixels wide and starts at 90 - 19 = 71. Rounding before zooming would
                        // give (30 - 6) * 3 = 72.
                        const int left = (x + tx) * zoom - anchor.x * shown.w / 2;
                        const int top = (y + ty) * zoom - anchor.y * shown.h / 2;
                        std::vector<Argb> expected;
                        for (int py = 0; py < 50 * zoom; py++)
                            for (int px = 0; px < 60 * zoom; px++) {
                                // Left and top edges are inside, right and bottom edges outside.
                                // The clip moves with the translation, as the picture does.
                                const bool in = px >= left && px < left + shown.w && py >= top && py < top + shown.h &&
                                                px >= (clip.x + tx) * zoom && px < (clip.x + tx + clip.w) * zoom &&
                                                py >= (clip.y + ty) * zoom && py < (clip.y + ty + clip.h) * zoom;
                                expected.push_back(in ? shown.at(px - left, py - top) : black);
                            }
                        engine::video::begin();
                        // Without this the translation of the previous combination would still
                        // count. The translation must then come before the clip, which is measured
                        // from the origin in force when it is set.
                        g->reset();
                        g->translate(tx, ty);
                        g->setClip(clip.x, clip.y, clip.w, clip.h);
                        g->drawRegion(img, region.x, region.y, region.w, region.h, transform, x, y, anchor.number);
                        // Comparing inside ASSERT_TRUE keeps thousands of pixels out of the
                        // failure message, which names the combination instead.
                        ASSERT_TRUE(engine::video::pixels() == expected)
                            << "zoom " << zoom << " transform " << transform << " anchor " << anchor.number << " clip "
                            << clip.x << ' ' << clip.y << ' ' << clip.w << ' ' << clip.h;
                    }
            }
    }
}

TEST_F(Drawing, FillsAndLinesCoverTheirPixels) {
    g->setColor(0xFFFFFF);
    // This is 255 / 256, not 1: a full channel is divided by 256.
    EXPECT_EQ(g->r, 0.99609375F);
    const struct {
        const char* what;
        std::function<void()> draw;
        // An outline covers one pixel more than its size each way: 4 by 2 gives 5 by 3 with 3 left
        // open inside, so 12. A straight line from 10 to 4 paints 6 pixels and leaves out the
        // larger end, while the slanted one paints 4 for three steps.
        int count, x, y;  // how many pixels are painted, and where one of them is
    } cases[] = {
        {"outline of nothing", [&] { g->drawRect(5, 5, 0, 0); }, 1, 5, 5},
        {"outline", [&] { g->drawRect(5, 5, 4, 2); }, 12, 9, 7},
        {"line to the left", [&] { g->drawLine(10, 3, 4, 3); }, 6, 4, 3},
        {"line upwards", [&] { g->drawLine(3, 10, 3, 4); }, 6, 3, 4},
        {"slanted line", [&] { g->drawLine(2, 2, 5, 5); }, 4, 3, 3},
        {"negative size", [&] { g->fillRect(5, 5, -3, 4); }, 0, 0, 0},
    };
    for (const auto& c : cases) {
        engine::video::begin();
        c.draw();
        EXPECT_EQ(painted(), c.count) << c.what;
        EXPECT_EQ(pixel(c.x, c.y), c.count ? engine::WHITE : black) << c.what;
    }
    engine::video::begin();
    g->drawRecAlpa(0, 0, 2, 2, 0xFF8000);
    // Half of red 255 over black is about 127. The tolerance allows either rounding.
    EXPECT_NEAR(pixel(1, 1) >> 16 & 255, 127, 1);
    EXPECT_EQ(painted(), 4);
}

TEST_F(Drawing, ASlantedLineIsAsThickAsTheZoom) {
    for (int zoom = 1; zoom <= 4; zoom++) {
        open(zoom);
        g->setColor(0xFFFFFF);
        for (const auto& [w, h] : {std::pair(25, 2), {25, 12}, {25, 25}, {-25, 25}, {12, 36}, {-3, 40}}) {
            engine::video::begin();
            g->drawLine(30, 5, 30 + w, 5 + h);
            // Painted area divided by length is thickness. At zoom 2 the line (12, 36) is about 76
            // pixels long, so some 152 pixels are due. All the lines end inside the frame; a cut
            // one would seem too thin.
            EXPECT_NEAR(painted() / std::hypot(zoom * w, zoom * h), zoom, .4) << zoom << ": " << w << ", " << h;
        }
    }
}

TEST_F(Drawing, TheClipStaysWhereItWasSet) {
    g->setColor(0xFF0000);
    g->translate(10, 10);
    g->setClip(0, 0, 5, 5);
    // Only what is drawn later moves. The fill now spans -7 to 52 both ways, but the clip still
    // lets through 10 to 14, 25 pixels.
    g->translate(3, 3);
    g->fillRect(-20, -20, 60, 60);
    EXPECT_EQ(painted(), 25);
    EXPECT_EQ(pixel(10, 10), 0xFFFF0000);
    EXPECT_EQ(pixel(14, 14), 0xFFFF0000);
    g->reset();
    mGraphics::addYWhenOpenKeyBoard = 7;
    EXPECT_EQ(g->getTranslateY(), 7);
    // The shift is static and is added even after a reset, so it would move the drawing of later
    // tests.
    mGraphics::addYWhenOpenKeyBoard = 0;
}

TEST_F(Drawing, ClipGroupsNestAndMoveTheOrigin) {
    engine::video::beginClip({10, 10, 20, 20});
    // The inner box counts from the corner of the outer one: it starts at 15 and would reach 45,
    // but the outer box ends at 30, which leaves 15 by 15.
    engine::video::beginClip({5, 5, 30, 30});
    engine::video::fill({0, 0, 100, 100}, engine::WHITE);
    engine::video::endClip();
    engine::video::endClip();
    EXPECT_EQ(painted(), 15 * 15);
    EXPECT_EQ(pixel(15, 15), engine::WHITE);
    EXPECT_EQ(pixel(29, 29), engine::WHITE);
}

TEST_F(Drawing, AScaledAndTurnedRegionKeepsItsPlace) {
    const Sheet whole = unique(20, 10);
    const auto img = picture(whole);
    // Twice 20 by 10 is 40 by 20, or 800 pixels. Centred on (30, 25) it begins at (10, 15).
    g->drawRegionRot(img, 0, 0, 20, 10, 30, 25, false, 0, 3, 2, 2);
    EXPECT_EQ(painted(), 800);
    EXPECT_EQ(pixel(10, 15), whole.at(0, 0));
    engine::video::begin();
    g->drawRegionRot(img, 0, 0, 20, 10, 30, 25, true, 90, 3, 1, 1);
    // The middle of the mirrored and turned picture is at the anchor.
    const Sheet shown = whole.transformed(7);
    // Pixels along the turned edges may fall either way, so the area is only near 200.
    EXPECT_NEAR(painted(), 200, 20);
    EXPECT_EQ(pixel(30, 25), shown.at(5, 10));
    engine::video::begin();
    g->setClip(15, 20, 10, 50);
    g->drawRegionRot(img, 0, 0, 20, 10, 30, 25, false, 0, 3, 2, 2);
    // The clip leaves columns 15 to 24 and rows 20 to 34, where the picture ends.
    EXPECT_EQ(painted(), 10 * 15);
    EXPECT_NE(pixel(15, 20), black);
}

TEST_F(Drawing, PicturesSurviveAnotherDevice) {
    const Sheet whole = unique(20, 10);
    const auto img = picture(whole);
    // Draws once on the first device, so that the picture has been in use there before that device
    // goes.
    g->drawImage(img, 0, 0, 0);
    engine::video::close();
    engine::video::open(40, 30, "again");
    engine::video::begin();
    g->drawImage(img, 1, 1, 0);
    EXPECT_EQ(painted(), 200);
    // Here the old device is not closed first. The picture fills the bottom right corner, so its
    // last pixel (19, 9) lands on (69, 59).
    engine::video::open(70, 60, "again");
    engine::video::begin();
    g->drawImage(img, 50, 50, 0);
    engine::video::present();
    EXPECT_EQ(pixel(69, 59), whole.at(19, 9));
}

TEST_F(Drawing, LargePicturesShareTheirRoom) {
    using engine::Texture;
    const Bytes file = blackPng(4096, 4096);
    std::vector<std::shared_ptr<Texture>> pictures;
    for (int i = 0; i < 3; i++) pictures.push_back(Texture::decode(file.data(), file.size()));
    EXPECT_EQ(Texture::roomTaken(Texture::OUTSIDE), 0u) << "nobody draws them";
    // Draws the pictures with these numbers on white. Returns # for each of the three pictures that is seen, else -.
    const auto frame = [&](const std::vector<int>& wanted) {
        engine::video::begin();
        engine::video::fill({0, 0, 3, 1}, engine::WHITE);
        // Picture i covers only pixel i of the row. The pictures are black, so a pixel that stays
        // white tells that its picture found no room.
        for (const int i : wanted) engine::video::draw(*pictures[size_t(i)], {0, 0, 1, 1}, i, 0);
        EXPECT_LE(Texture::roomTaken(Texture::OUTSIDE), Texture::room);
        const auto pixels = engine::video::pixels();
        std::string shown;
        for (size_t i = 0; i < 3; i++) shown += pixels[i] == engine::WHITE ? '-' : '#';
        return shown;
    };
    engine::video::open(3, 1, "large");
    // There is room for two. The third picture does not push out one that the same frame has
    // already drawn.
    EXPECT_EQ(frame({0, 1, 2}), "##-");
    // Pictures 1 and 2 go undrawn for twenty frames, after which 2 can take the room of 1. In the
    // next frame 1 comes last and finds none.
    for (int i = 0; i < 20; i++) frame({0});
    EXPECT_EQ(frame({2, 0, 1}), "#-#");
    pictures.clear();
    EXPECT_EQ(Texture::roomTaken(Texture::OUTSIDE), 0u);
}

TEST_F(Drawing, TheFrameKeepsItsShapeInAnyWindow) {
    using engine::Box;
    using engine::video::framePlaceIn;
    open(1);
    EXPECT_EQ(framePlaceIn(60, 50), (Box{0, 0, 60, 50}));
    // The height limits the scale to 2, so 120 by 100 is centred at (400 - 120) / 2 = 140. In the
    // next case the width limits it to one half, and (101 - 25) / 2 = 38.
    EXPECT_EQ(framePlaceIn(400, 100), (Box{140, 0, 120, 100}));
    EXPECT_EQ(framePlaceIn(30, 101), (Box{0, 38, 30, 25}));
    EXPECT_TRUE(framePlaceIn(0, 0).empty());
}

TEST_F(Drawing, MissingPicturesDrawNothing) {
    g->drawImage(nullptr, 0, 0, 0);
    g->drawRegion(make<mImage>(), 0, 0, 5, 5, 0, 0, 0, 0);
    make<FrameImage>(Ref<mImage>(), 5, 5)->drawFrame(0, 0, 0, 0, 0, *g);
    EXPECT_EQ(painted(), 0);
}

TEST_F(Drawing, ALateSheetIsCutWhoeverAsksForItFirst) {
    spans::begin();
    ObjectData::start();
    const auto entry = make<MainImage>();
    ObjectData::HashImageEffClient->put(7, entry);
    // Both are made while the entry has no picture, so the 80 / 16 = 5 frames can only be counted
    // at first use, by drawing one and by asking the other.
    const auto drawn = make<FrameImage>(7, 20, 16), fetched = make<FrameImage>(7, 20, 16);
    entry->img = picture(unique(20, 80));
    drawn->drawFrame(0, 0, 0, 0, 0, *g);
    EXPECT_EQ(drawn->nFrame, 5);
    EXPECT_TRUE(fetched->getImageFrame());
    EXPECT_EQ(fetched->nFrame, 5);
    spans::end(spans::Run);
}

TEST_F(Drawing, FramesAreCutFromStripsAndGrids) {
    const Sheet strip = unique(20, 80), grid = unique(40, 30);
    const auto five = make<FrameImage>(picture(strip), 20, 16);
    const auto twelve = make<FrameImage>(picture(grid), 10, 10, 3);
    const auto super = make<FrameImage>(picture(grid), 10, 10, 3, int8_t(1));
    const auto counted = make<FrameImage>(picture(strip), 5);
    EXPECT_EQ(five->nFrame, 5);
    EXPECT_EQ(twelve->nFrame, 12);
    EXPECT_EQ(counted->frameHeight, 16);
    // Strip frame 4 starts at 4 * 16 = 64. The grid has three rows, so frame 7 is column 2, row 1,
    // at (20, 10), and a start one column later puts frame 0 at (10, 0).
    const struct {
        const char* what;
        std::function<void()> draw;
        Argb corner;
    } cases[] = {
        {"last of a strip", [&] { five->drawFrame(4, 0, 0, 0, 0, *g); }, strip.at(0, 64)},
        {"past a strip", [&] { five->drawFrame(5, 0, 0, 0, 0, *g); }, black},
        {"before a strip", [&] { five->drawFrame(-1, 0, 0, 0, 0, *g); }, black},
        {"a strip drawn as a grid", [&] { five->drawFrameNew(3, 0, 0, 0, 0, *g); }, strip.at(0, 48)},
        {"column by column", [&] { twelve->drawFrameNew(7, 0, 0, 0, 0, *g); }, grid.at(20, 10)},
        {"from a later column", [&] { super->drawFrameNew_BeginSuper(0, 0, 0, 0, 0, *g); }, grid.at(10, 0)},
        {"by count", [&] { counted->drawFrame(1, 0, 0, 0, 0, *g); }, strip.at(0, 16)},
    };
    for (const auto& c : cases) {
        engine::video::begin();
        c.draw();
        // One pixel is enough to tell the frame, because no two pixels of a sheet share a colour.
        EXPECT_EQ(pixel(0, 0), c.corner) << c.what;
    }
}

}  // namespace
