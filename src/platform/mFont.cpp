/*
 * Makes the game's fonts, draws texts with them and breaks texts into lines. loadmFont() has to
 * run first; create() then turns each font's number into type face, size, vertical shift and
 * colours, which setTypePaint() hands to mGraphics for drawing. The engine's fonts work in device
 * pixels and the callers in logical ones, so sizes are converted by the zoom level. Only the main
 * thread measures texts; others count every letter as wide as an "o".
 */
#include "platform/mFont.h"

#include <algorithm>

#include "engine/Files.h"
#include "engine/MainThread.h"
#include "engine/Video.h"

namespace {

// Fonts from this number on have outlines, and colours of their own.
constexpr int firstBig = 25;

struct BigColors {
    Color main, outline;
};
constexpr Color shade(int r, int g, int b) { return {float(r) / 256, float(g) / 256, float(b) / 256, 1}; }
// The first entry belongs to font 25 and the last to font 34, so a new font with an outline needs
// its entry at the matching place. bigColorsOf() gives numbers beyond the end the last entry.
constexpr BigColors bigColors[] = {
    {{1, 0, 0, 1}, shade(92, 0, 0)},        {{1, 235 / 255.F, 4 / 255.F, 1}, shade(109, 100, 1)},
    {{0, 1, 0, 1}, shade(0, 30, 0)},        {{1, 1, 1, 1}, shade(0, 0, 0)},
    {shade(0, 157, 212), shade(0, 36, 48)}, {{1, 0, 0, 1}, shade(92, 0, 0)},
    {{1, 1, 1, 1}, shade(78, 61, 61)},      {{1, 1, 1, 1}, shade(78, 61, 61)},
    {{1, 0, 0, 1}, shade(92, 0, 0)},        {{1, 0, 0, 1}, shade(92, 0, 0)},
};

const BigColors& bigColorsOf(int id) { return bigColors[std::clamp(id - firstBig, 0, int(std::size(bigColors)) - 1)]; }

// An index outside colorPhong gets the first or the last colour.
Color smallColor(int index) {
    const int rgb = mFont::colorPhong[std::clamp(index, 0, int(std::size(mFont::colorPhong)) - 1)];
    return shade(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255);
}

struct Style {
    const char* file;  // the type face
    int size;
    // By how many pixels texts are drawn higher: the layouts expect the middle of the capitals 6 pixels below y, and
    // some type faces have it elsewhere.
    int yAdd;
};

// Returns the style of a font. With `coarse`, at zoom level 1, most fonts share a type face made for few pixels.
Style styleOf(int id, bool coarse) {
    // This test has to come before the one for firstBig: font 31 has an outline, but shares the
    // style of fonts 1 to 9. Numbers 0 and 20 to 24 match no test and get the last style at every
    // zoom level.
    if ((id >= 1 && id <= 9) || id == 19 || id == 31) return coarse ? Style{"fontx1", 11, 1} : Style{"fontbu", 8, -1};
    if (id >= 10 && id <= 18) return coarse ? Style{"fontx1", 9, 0} : Style{"fontnho", 9, 0};
    if (id >= firstBig) return coarse ? Style{"fontx1", 11, 1} : Style{"fontbu", 10, 0};
    return {"chelthm", 10, 0};
}

}  // namespace

void mFont::loadmFont() {
    // Each font gets its number, which decides its type face, and the index of its colour, which fonts with an outline
    // ignore.
    gI = make<mFont>(0, 0);
    sans_7b_red = make<mFont>(1, 6);
    sans_7b_blue = make<mFont>(2, 4);
    sans_7b_white = make<mFont>(3, 0);
    sans_7b_yellow = make<mFont>(4, 5);
    sans_7b_black = make<mFont>(5, 7);
    sans_7b_green = make<mFont>(7, 1);
    sans_7b_violet = make<mFont>(7, 2);
    sans_7b_orange = make<mFont>(7, 3);
    sans_7b_brown = make<mFont>(8, 8);

    sans_7_yellow = make<mFont>(13, 5);
    sans_7_red = make<mFont>(15, 6);
    sans_7_blue = make<mFont>(16, 4);
    sans_7_green = make<mFont>(17, 1);
    sans_7_white = make<mFont>(18, 0);
    sans_7_black = make<mFont>(18, 7);
    sans_7_violet = make<mFont>(18, 2);
    sans_7_orange = make<mFont>(18, 3);
    sans_7_brown = make<mFont>(18, 8);

    number_yellow = make<mFont>(20, 5);
    number_red = make<mFont>(21, 6);
    number_green = make<mFont>(22, 1);
    number_orange = make<mFont>(24, 3);

    bigNumber_red = make<mFont>(25, 0);
    bigNumber_yellow = make<mFont>(26, 0);
    bigNumber_green = make<mFont>(27, 0);
    bigNumber_While = make<mFont>(28, 0);
    bigNumber_blue = make<mFont>(29, 0);
    bigNumber_orange = make<mFont>(30, 0);
    fontBigBorder = make<mFont>(31, 0);
    font_f12_White = make<mFont>(32, 0);
    sans_7_white_Border = make<mFont>(33, 0);
    sans_7b_yellow_Border = make<mFont>(34, 0);

    // These share fonts made above, so they have to come after them.
    nameFontRed = sans_7b_red;
    nameFontYellow = sans_7_yellow;
    nameFontGreen = sans_7_green;
}

// Has to run on the main thread: elsewhere `wO` would be computed from itself and stay 0, and so
// would all estimated widths. The zoom level is built into the opened fonts: size 8 at zoom level
// 3 is opened as 24.
void mFont::create(int8_t id, int8_t colorP) {
    this->id = id;
    idPhong = colorP;
    const int zoom = mGraphics::zoomLevel;
    const Style style = styleOf(id, zoom == 1);
    sizef = style.size;
    yAdd = style.yAdd;
    const std::string file = engine::Resources::find(std::string("res/FontSys/") + style.file);
    myFont = engine::Font::open(file, zoom * sizef);
    if (id >= firstBig) outline = engine::Font::open(file, zoom * sizef, zoom);
    color1 = id >= firstBig ? bigColorsOf(id).main : smallColor(colorP);
    wO = getWidthExactOf("o");
}

void mFont::drawString(mGraphics& g, std::string_view st, int x, int y, int align) {
    setTypePaint(g, st, x, y, align, 0);
}

void mFont::setTypePaint(mGraphics& g, std::string_view st, int x, int y, int align, int8_t idFont) {
    x -= 1;
    y -= yAdd;
    switch (align) {
        case LEFT:
        case RIGHT:
        case CENTER:
            break;
        case 3:
            align = CENTER;
            break;
        default:
            align = LEFT;
            x = y = 0;
    }
    // The outline goes first, so that the letters lie on top of it.
    if (outline) g.drawString(*outline, st, x, y, align, bigColorsOf(id).outline);
    g.drawString(*myFont, st, x, y, align, idFont > 0 && !outline ? smallColor(idFont) : color1);
}

// Measured widths are rounded down to logical pixels. The estimate skips UTF-8's continuation
// bytes, 10xxxxxx in binary, to count letters: "né" has three bytes but two letters, so a `wO` of
// 6 gives 12.
int mFont::getWidthExactOf(std::string_view s) {
    if (engine::MainThread::isCurrent()) return myFont->width(s) / mGraphics::zoomLevel;
    return wO * int(std::count_if(s.begin(), s.end(), [](char c) { return (c & 0xC0) != 0x80; }));
}

// Two device pixels are added to the measured height before the division: 30 becomes 32, which is
// 16 at zoom level 2.
int mFont::getHeight() {
    if (height == 0) height = engine::MainThread::isCurrent() ? myFont->height() + 2 : 20;
    return height / mGraphics::zoomLevel;
}

std::vector<std::string> mFont::splitFontArray(std::string_view src, int lineWidth) {
    std::vector<std::string> lines;
    constexpr size_t none = std::string_view::npos;
    const int zoom = mGraphics::zoomLevel;
    const bool isExact = engine::MainThread::isCurrent();
    // The line so far: where it starts, its last space, its width in device pixels.
    size_t start = 0, space = none;
    int64_t width = 0;
    const auto endLine = [&](size_t stop) {
        lines.emplace_back(src.substr(start, stop - start));
        space = none;
        width = 0;
    };
    for (size_t at = 0; at < src.size();) {
        if (src[at] == '\n' || src[at] == '\b') {
            endLine(at);
            start = ++at;
            continue;
        }
        const size_t letter = at++;
        while (at < src.size() && (src[at] & 0xC0) == 0x80) at++;
        if (src[letter] == ' ') space = letter;
        const int advance = isExact ? myFont->width(src.substr(letter, at - letter)) : wO * zoom;
        width += advance;
        // The limit is one logical pixel higher because widths are rounded down: for a `lineWidth`
        // of 100 at zoom level 2, 201 device pixels still count as 100, and 202 end the line.
        if (width < (int64_t(lineWidth) + 1) * zoom) continue;
        // Goes back to just after the last space, which is dropped, and measures the letters
        // behind it again for the next line.
        if (space != none) {
            at = space + 1;
            endLine(space);
            start = at;
        } else {
            // Without a space the line is cut before this letter, whose width then already counts
            // for the next line.
            endLine(letter);
            start = letter;
            width = advance;
        }
    }
    // A rest of nothing but spaces is left out, so an empty text gives no lines and a final '\n'
    // adds no empty one.
    if (src.find_first_not_of(' ', start) != std::string_view::npos) endLine(src.size());
    return lines;
}

std::vector<std::string> mFont::split(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    size_t start = 0;
    // An empty separator would be found at `start` again and again, so the text then stays whole.
    // Otherwise empty pieces are kept: "a,,b" split at "," gives "a", "" and "b".
    while (!separator.empty()) {
        const size_t found = text.find(separator, start);
        if (found == std::string_view::npos) break;
        pieces.emplace_back(text.substr(start, found - start));
        start = found + separator.size();
    }
    pieces.emplace_back(text.substr(start));
    return pieces;
}
