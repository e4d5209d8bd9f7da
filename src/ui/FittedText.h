#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

class mFont;
class mGraphics;

// Texts that are made to fit a given width: in plain letters, in several lines, or cut off with dots.
namespace fitted {

// Breaks a text into at most `mostLines` lines. The last line ends in dots when the text is longer.
std::vector<std::string> lines(mFont& font, std::string_view text, int w, int mostLines);

// Draws a text in bold letters, or in plain ones if the bold text would be wider than `w`. A text that is still too
// wide is broken into two lines.
void paint(mGraphics& g, const std::string& text, int x, int y, int align, int w, int8_t color);
void paintWithShadow(mGraphics& g, const std::string& text, int x, int y, int align, int w, int8_t color);

}  // namespace fitted
