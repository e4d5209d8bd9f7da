#pragma once
#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace art {

struct Picture {
    std::string path;    // as the game names it, without ".png": interface/hotkey, server/2001
    std::string source;  // SVG text with the extensions that art/README.md describes
    std::string from;    // the file from which it comes; error messages name it
    bool cut = false;    // only the part with visible pixels is kept; IndexEntry says what was cut off
    int fit = 0;         // above 0: the picture becomes an icon, a square of this size that the visible pixels fill
};

// A row of the build's index.tsv, which lists the painted pictures. All its measures are in pixels of zoom 1.
struct IndexEntry {
    std::string stamp;  // a checksum of the expanded source; when it changes, the picture is painted again
    int w = 0, h = 0;
    int x = 0, y = 0;  // how many pixels were cut off on the left and above
};
using Index = std::map<std::string, IndexEntry>;  // the key is Picture::path

}  // namespace art
