#pragma once
#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace art {

struct Picture {
    std::string path;    // as the game names it, without ".png": interface/hotkey, server/2001
    std::string source;  // SVG text in the language of art/README.md
    std::string from;    // the source file, for messages about its mistakes
    bool cut = false;    // only the part with visible pixels is kept; the index remembers its place
    int fit = 0;         // if above 0, the picture is an icon: a square of this size, which the visible pixels fill
};

// What the index tells of a painted picture.
struct Drawn {
    std::string stamp;  // a checksum of its source, which tells whether it must be painted again
    int w = 0, h = 0;
    int x = 0, y = 0;  // how many pixels were cut off on the left and above
};
using Index = std::map<std::string, Drawn>;

}  // namespace art
