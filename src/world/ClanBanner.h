#pragma once

class MainImage;
class mGraphics;

// A clan's icon, wherever it shows: over heads, on sails, in lists and notices.
struct ClanBanner {
    // Moving icons rest on their last frame. The bearer keeps which frame shows, and since when.
    static void paint(mGraphics& g, MainImage& icon, int x, int y, int& frame, int& lastTick);
};
