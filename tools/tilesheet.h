#pragma once
#include <string>

namespace art {

// The cells of one tile set, from its description in art/tiles/: two sheets as SVG text in the language of
// art/README.md, and, as JSON, which cells the map builder of the server takes for which ground.
struct TileSheet {
    std::string tiles;
    std::string water;
    std::string cells;
};

TileSheet tileSheet(const std::string& description);

}  // namespace art
