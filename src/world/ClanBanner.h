#pragma once

class MainImage;
class mGraphics;

// The icon of the clan that holds the island, over its keeper and its pillar.
struct ClanBanner {
    // Moving icons rest on their last frame. The bearer keeps which frame shows, and since when.
    static void paint(mGraphics& g, MainImage& icon, int x, int y, int& frame, int& lastTick);
};
