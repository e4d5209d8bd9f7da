#pragma once
#include <string>

namespace art {

// What is made from the description of a tile set in art/tiles/. The two sheets are SVG text with the extra elements
// that art/README.md explains.
struct TileSheet {
    std::string tiles;
    std::string water;  // the cells with moving water, each in two states of the tide; empty if there are none
    std::string cells;  // which cells of `tiles` show which ground, as JSON for the server
};

TileSheet tileSheet(const std::string& description);

}  // namespace art
