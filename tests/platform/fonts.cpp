// Texts: how they are measured, broken into lines and drawn.
#include <gtest/gtest.h>

#include <thread>

#include "engine/Files.h"
#include "engine/MainThread.h"
#include "engine/Video.h"
#include "platform/mFont.h"

namespace {

// Each test starts at zoom 2 with an open window, loaded fonts and a frame already begun, so a
// body may draw at once. The zoom level is shared by the whole program, so TearDown puts it back
// to 1 for the tests that follow.
class Fonts : public testing::Test {
protected:
    void SetUp() override { load(2); }
    void TearDown() override {
        engine::video::close();
        mGraphics::zoomLevel = 1;
    }
    // The zoom level is set first because the window is sized from it: 200 by 60 logical pixels
    // are 400 by 120 device pixels at zoom 2. A test may call this again in its body to go on at
    // another zoom with an empty frame.
    void load(int zoom) {
        mGraphics::zoomLevel = zoom;
        engine::video::open(200 * zoom, 60 * zoom, "fonts");
        mFont::loadmFont();
        engine::video::begin();
    }
    // Returns the box, in device pixels, around all pixels with at least as much red, green and blue as `least`.
    static engine::Box inked(engine::Argb least) {
        const auto all = engine::video::pixels();
        const int w = engine::video::width();
        // The box starts inside out, so the first pixel that counts sets all four edges. If none
        // counts, the width comes out as -1 - w + 1 = -w, and callers see an empty box.
        int x1 = w, y1 = int(all.size()), x2 = -1, y2 = -1;
        for (int i = 0; i < int(all.size()); i++) {
            bool reached = true;
            // Blue, green and red are compared one by one, and alpha is left out. Comparing whole
            // numbers would let a strong red hide a missing green: 0x900000 is greater than
            // 0x808080, but it does not reach it.
            for (int shift : {0, 8, 16}) reached &= (all[size_t(i)] >> shift & 255) >= (least >> shift & 255);
            if (!reached) continue;
            x1 = std::min(x1, i % w), x2 = std::max(x2, i % w), y1 = std::min(y1, i / w), y2 = std::max(y2, i / w);
        }
        return {x1, y1, x2 - x1 + 1, y2 - y1 + 1};
    }
};

TEST_F(Fonts, TextsAreBrokenIntoLines) {
    const auto& font = mFont::sans_7_white;
    // Line widths are measured with the font itself, so the cases hold whatever its letters
    // measure. "aaa bbb" gets room for "aaa b" and must go back to the space; "mmmmm" has no space
    // and is cut between letters. The Vietnamese cases would fail if a cut fell between the bytes
    // of one letter.
    const auto width = [&](const char* text) { return font->getWidth(text); };
    const struct {
        const char* text;
        int lineWidth;
        std::vector<std::string> lines;
    } cases[] = {
        {"", 100, {}},
        {"   ", 100, {}},
        {"ab\n\ncd", 100, {"ab", "", "cd"}},
        {"ab\bcd\n", 100, {"ab", "cd"}},
        {"aaa bbb", width("aaa b"), {"aaa", "bbb"}},
        {"a bb ccc", width("a bb c"), {"a bb", "ccc"}},
        {"mmmmm", width("mm"), {"mm", "mm", "m"}},
        {"Đảo Hải Tặc", width("Đảo Hải"), {"Đảo Hải", "Tặc"}},
        {"ảảảả", width("ảảả"), {"ảảả", "ả"}},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(font->splitFontArray(c.text, c.lineWidth), c.lines) << c.text;
        for (const auto& line : c.lines) EXPECT_LE(font->getWidth(line), c.lineWidth) << line;
    }
    using Pieces = std::vector<std::string>;
    EXPECT_EQ(mFont::split("a,,b", ","), (Pieces{"a", "", "b"}));
    EXPECT_EQ(mFont::split("ab", ","), Pieces{"ab"});
    // A separator may have several characters, and one at the very end leaves an empty last piece.
    EXPECT_EQ(mFont::split("a##", "##"), (Pieces{"a", ""}));
}

TEST_F(Fonts, AlignedTextStandsWhereItWasMeasured) {
    auto g = make<mGraphics>();
    const auto& font = mFont::sans_7_white;
    const char* text = "MMMMMMMM";
    // Fonts measure in logical pixels while the ink is found in device pixels, hence the factor of
    // 2 at this zoom. Alignment 0 puts the left end at the given x, 1 the right end, and 2 and 3
    // the middle.
    const int width = 2 * font->getWidth(text);
    for (const auto& [align, left] :
         {std::pair(0, 200), {1, 200 - width}, {2, 200 - width / 2}, {3, 200 - width / 2}}) {
        engine::video::begin();
        font->drawString(*g, text, 101, 20, align);
        const auto ink = inked(0x101010);
        EXPECT_NEAR(ink.x, left, 3) << align;
        EXPECT_NEAR(ink.w, width, 5) << align;
    }
    // The clip is given in logical pixels too: x from 100 to 109 becomes 200 to 219 on the device,
    // so at most 20 columns of the centred text remain.
    g->setClip(100, 0, 10, 60);
    engine::video::begin();
    font->drawString(*g, text, 101, 20, 2);
    EXPECT_GE(inked(0x101010).x, 200);
    EXPECT_LE(inked(0x101010).w, 20);
}

TEST_F(Fonts, LinesStandInTheMiddleOfTheirBoxes) {
    engine::Resources::open("build/res");
    auto g = make<mGraphics>();
    for (int zoom : {1, 2, 3, 4}) {
        load(zoom);
        for (const auto& font : {mFont::sans_7b_white, mFont::sans_7_white, mFont::bigNumber_While, mFont::gI}) {
            engine::video::begin();
            font->setTypePaint(*g, "H", 20, 20, 0, 0);
            const auto ink = inked(0x808080);
            // Half the height added to the top gives the middle in device pixels, and the division
            // makes it logical. A letter from y 46 with a height of 12 at zoom 2 gives 52 / 2 =
            // 26, which is 6 below the y it was drawn at.
            EXPECT_NEAR((ink.y + ink.h / 2.0) / zoom, 26, 1) << int(font->id) << " at " << zoom;
        }
    }
}

TEST_F(Fonts, BigFontsHaveAnOutlineAllAround) {
    auto g = make<mGraphics>();
    for (int zoom : {1, 2, 4}) {
        load(zoom);
        mFont::bigNumber_red->drawString(*g, "H", 20, 20, 0);
        // The high threshold finds the letter alone, the low one also takes in its dark outline.
        // The outline is one logical pixel wide, so at zoom 4 the outer box begins about 4 device
        // pixels earlier and is about 8 larger both ways.
        const auto letter = inked(0x800000), all = inked(0x010000);
        EXPECT_NEAR(letter.x - all.x, zoom, 1);
        EXPECT_NEAR(letter.y - all.y, zoom, 1);
        EXPECT_NEAR(all.w - letter.w, 2 * zoom, 2);
        EXPECT_NEAR(all.h - letter.h, 2 * zoom, 2);
    }
}

TEST_F(Fonts, AColourCanBeChosenForSmallFontsOnly) {
    auto g = make<mGraphics>();
    mFont::sans_7_white->setTypePaint(*g, "H", 20, 20, 0, 6);
    EXPECT_FALSE(inked(0xC00000).empty());
    // No pixel may have even a little green, so the white font has painted in pure red here.
    EXPECT_TRUE(inked(0x000800).empty());
    // The red letter is still in the frame, but it cannot reach 0xC0C0C0. A match therefore shows
    // that the chosen colour did not stick to the font.
    mFont::sans_7_white->drawString(*g, "H", 40, 20, 0);
    EXPECT_FALSE(inked(0xC0C0C0).empty());
    engine::video::begin();
    mFont::bigNumber_green->setTypePaint(*g, "H", 20, 20, 0, 6);
    EXPECT_FALSE(inked(0x00C000).empty());
}

TEST_F(Fonts, CoinsAndGemsKeepTheirColoursInEveryText) {
    engine::Resources::open("build/res");
    load(2);
    auto g = make<mGraphics>();
    for (const auto& font : {mFont::sans_7_black, mFont::sans_7b_blue, mFont::bigNumber_green}) {
        engine::video::begin();
        font->drawString(*g, mFont::xuStr, 20, 20, 0);
        EXPECT_FALSE(inked(0xE0A020).empty()) << "a coin of brass";
        EXPECT_GT(font->getWidth(mFont::xuStr), 5);
    }
}

TEST_F(Fonts, BrokenTextsAndTextsOfOtherThreadsAreMeasuredToo) {
    engine::MainThread::claim();
    const auto& font = mFont::sans_7_white;
    // 0xFF can't occur in UTF-8, and 0xC3 announces a second byte that does not follow. Such bytes
    // still take up width.
    EXPECT_GT(font->getWidth("a\xFF\xC3"), font->getWidth("a"));
    int there = 0;
    // The main thread waits in join and serves no requests meanwhile, so measuring on another
    // thread must not wait for it. The result counts three characters, although the text has more
    // bytes than that.
    std::thread([&] { there = font->getWidth("Tặc"); }).join();
    EXPECT_EQ(there, 3 * font->wO);
}

}  // namespace
