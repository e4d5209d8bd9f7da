/*
 * Makes a text fit a width by trying bold letters, then plain ones, and at last two lines cut off
 * with dots.
 */
#include "ui/FittedText.h"

#include "platform/mFont.h"
#include "ui/AvMain.h"

namespace fitted {

std::vector<std::string> lines(mFont& font, std::string_view text, int w, int mostLines) {
    auto all = font.splitFontArray(text, w);
    if (int(all.size()) <= mostLines) return all;
    // `mostLines` has to be at least 1, because the last remaining line is read next.
    all.resize(size_t(mostLines));
    auto& last = all.back();
    const std::string dots = "…";
    // Takes off whole UTF-8 characters: first the bytes that continue one, then the byte that
    // starts it. If nothing fits, the dots stand alone.
    while (!last.empty() && font.getWidth(last + dots) > w) {
        while ((last.back() & 0xC0) == 0x80) last.pop_back();
        last.pop_back();
    }
    last += dots;
    return all;
}

void paint(mGraphics& g, const std::string& text, int x, int y, int align, int w, int8_t color) {
    const auto& bold = AvMain::setTextColorName(color);
    if (bold->getWidth(text) <= w) return bold->drawString(g, text, x, y, align);
    const auto& plain = AvMain::setTextColor(color);
    if (plain->getWidth(text) <= w) return plain->drawString(g, text, x, y, align);
    // Two full lines would look cramped without a margin.
    constexpr int pitch = 10, margin = 2;
    // Which font has the smaller letters depends on the zoom level.
    const auto& small = plain->sizef < bold->sizef ? plain : bold;
    const auto all = lines(*small, text, w - 2 * margin, 2);
    // Two lines start 5 pixels higher, so that they lie evenly around the place of a single one.
    y -= pitch / 2 * (int(all.size()) - 1);
    for (const auto& line : all) {
        small->drawString(g, line, x, y, align);
        y += pitch;
    }
}

void paintWithShadow(mGraphics& g, const std::string& text, int x, int y, int align, int w, int8_t color) {
    // The shadow has to be drawn first, or it would cover the text.
    paint(g, text, x + 1, y + 1, align, w, AvMain::COLOR_BLACK);
    paint(g, text, x, y, align, w, color);
}

}  // namespace fitted
