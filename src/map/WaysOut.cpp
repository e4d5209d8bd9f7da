#include "map/WaysOut.h"

#include <algorithm>

#include "effects/Point.h"
#include "map/LoadMap.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"

namespace {

bool isShown(const Ref<Point>& exit) { return exit && exit->dis >= 0 && exit->dis <= 3; }

// Returns the x of an exit's name, which must not leave the map.
int xName(const Point& exit, int step) {
    constexpr int margin = 5;
    const int x = exit.x2 + exit.vx * step;
    if (exit.f == mFont::LEFT) return std::max(x, margin);
    return exit.f == mFont::RIGHT ? std::min(x, GameCanvas::loadmap->maxWMap - margin) : x;
}

}  // namespace

// Paints the arrow and the name of each exit. Both move towards the exit again and again.
void waysout::paint(mGraphics& g) {
    const int step = GameCanvas::gameTick % 6;
    for (int i = 0; i < LoadMap::vecPointChange->size(); i++) {
        const auto& exit = LoadMap::vecPointChange->elementAt(i);
        if (!isShown(exit)) continue;
        g.drawRegion(AvMain::imgSelect, 0, 0, 12, 16, LoadMap::mTranPointChangeMap[exit->dis],
                     float(exit->x + exit->vx * step), float(exit->y + exit->vy * step), anchorCentre);
        AvMain::Font3dWhite(g, exit->name, xName(*exit, step), exit->y2 + exit->vy * step, exit->f);
    }
}

Ref<Point> waysout::at(int x, int y) {
    // In pixels: half an arrow, the height of a name, and how far a finger may miss them.
    constexpr int arrow = 8, line = 12, thumb = 4;
    const auto isIn = [](int at, int from, int to) { return at >= from - thumb && at <= to + thumb; };
    for (int i = 0; i < LoadMap::vecPointChange->size(); i++) {
        const auto& exit = LoadMap::vecPointChange->elementAt(i);
        if (!isShown(exit)) continue;
        if (isIn(x, exit->x - arrow, exit->x + arrow) && isIn(y, exit->y - arrow, exit->y + arrow)) return exit;
        const int w = mFont::sans_7b_white->getWidth(exit->name);
        const int left = xName(*exit, 0) - (exit->f == mFont::LEFT ? 0 : exit->f == mFont::RIGHT ? w : w / 2);
        if (isIn(x, left, left + w) && isIn(y, exit->y2, exit->y2 + line)) return exit;
    }
    return {};
}
