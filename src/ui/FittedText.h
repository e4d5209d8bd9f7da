#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

class mFont;
class mGraphics;

// Texts that keep to a width, whatever the language or the server puts there.
namespace fitted {

// No more than `most` lines; the last one ends in dots when there would be more.
std::vector<std::string> lines(mFont& font, std::string_view text, int w, int most);

// In bold if that is no wider than w, else in small letters. If these are too wide as well, they make two lines with
// their middle where the one would stand.
void paint(mGraphics& g, const std::string& text, int x, int y, int align, int w, int8_t color);
void paintWithShadow(mGraphics& g, const std::string& text, int x, int y, int align, int w, int8_t color);

}  // namespace fitted
