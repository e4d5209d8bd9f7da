#pragma once
#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace art {

struct Picture {
    std::string path;    // as the game names it, without ".png": interface/hotkey, server/2001
    std::string source;  // SVG text in the language of art/README.md
    std::string from;    // the file a mistake is to be mended in
    bool cut = false;    // only its ink is kept; the index remembers where that was
    int fit = 0;         // its ink fills a square of that size: an icon
};

struct Drawn {
    std::string stamp;
    int w = 0, h = 0;
    int x = 0, y = 0;  // what was cut off on the left and above
};
using Index = std::map<std::string, Drawn>;

}  // namespace art
