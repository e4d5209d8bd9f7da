#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

class mFont;
class mGraphics;

// Texts that keep to a width, whatever the language or the server puts there.
namespace fitted {

// Breaks a text into at most `mostLines` lines. The last line ends in dots when the text is longer.
std::vector<std::string> lines(mFont& font, std::string_view text, int w, int mostLines);

// Draws a text in bold letters if it is then no wider than `w`, else in plain ones. A text that is too wide for these
// as well is drawn in two lines, centred where a single line would stand.
void paint(mGraphics& g, const std::string& text, int x, int y, int align, int w, int8_t color);
void paintWithShadow(mGraphics& g, const std::string& text, int x, int y, int align, int w, int8_t color);

}  // namespace fitted
