#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

class mFont;
class mGraphics;

// Texts that keep to a width, whatever the language or the server puts there.
namespace fitted {

// Breaks a text into at most `most` lines. The last one ends in dots when the text is longer.
std::vector<std::string> lines(mFont& font, std::string_view text, int w, int most);

// Draws a text in bold letters if it is then no wider than `w`, else in plain ones. If these are too wide as well, the
// text takes two lines of the lower letters, with their middle where the one would stand.
void paint(mGraphics& g, const std::string& text, int x, int y, int align, int w, int8_t color);
void paintWithShadow(mGraphics& g, const std::string& text, int x, int y, int align, int w, int8_t color);

}  // namespace fitted
