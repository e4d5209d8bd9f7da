#pragma once

class MainImage;
class mGraphics;

// A clan's flag, wherever it shows: over heads, on sails, in lists and notices.
struct ClanBanner {
    // An animated flag shows its last frame longest. `frame` and `lastTick` are kept by the caller: which frame shows,
    // and since which tick.
    static void paint(mGraphics& g, MainImage& icon, int x, int y, int& frame, int& lastTick);
};
