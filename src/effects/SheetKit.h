#pragma once
#include "map/LoadMap.h"
#include "platform/FrameImage.h"
#include "ui/GameCanvas.h"

// What skills, end effects, buffs and states all work with: sheets of frames, and the spots where they are drawn.
namespace sheetkit {

using Sheet = Ref<FrameImage>;

// A picture whose frames lie one below the other. `id` is the picture's number.
inline Sheet strip(int id, int w, int h) { return make<FrameImage>(id, w, h); }
// A strip whose frames have w x h pixels or, with low graphics, lowW x lowH.
inline Sheet stripWithLowGraphicsVersion(int id, int w, int h, int lowW, int lowH) {
    return make<FrameImage>(id, w, h, lowW, lowH);
}
// A picture with several columns of `rows` frames each.
inline Sheet grid(int id, int w, int h, int rows) { return make<FrameImage>(id, w, h, rows); }
// A strip that is given by its number of frames instead of their size.
inline Sheet stripOfFrames(int id, int frames) { return make<FrameImage>(id, frames); }
// Returns a built-in picture. It is unpacked only once for each map.
const Ref<mImage>& picture(const std::string& path);

// Returns the frame for a step of a sheet that is played round and round.
inline int looped(const Sheet& sheet, int step) { return sheet->nFrame > 0 ? step % sheet->nFrame : 0; }

struct Spot {
    int x = 0, y = 0;
    Spot operator+(Spot by) const { return {x + by.x, y + by.y}; }
};

inline int tileAt(Spot spot) { return GameCanvas::loadmap->getTile(spot.x, spot.y); }
inline bool isWalkable(Spot spot) { return !LoadMap::Tile_Stand(tileAt(spot)); }

}  // namespace sheetkit
