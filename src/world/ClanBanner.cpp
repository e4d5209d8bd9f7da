/*
 * Draws a clan's flag, and steps through its square frames, stacked in one picture, using counters
 * that the caller keeps.
 */
#include "world/ClanBanner.h"

#include <cstdlib>

#include "platform/MainImage.h"
#include "platform/mGraphics.h"
#include "ui/GameCanvas.h"

void ClanBanner::paint(mGraphics& g, MainImage& icon, int x, int y, int& frame, int& lastTick) {
    constexpr int ticksEach = 3, ticksLast = 15;
    if (!icon.img) return;
    if (icon.frame < 0) icon.set_Frame();
    if (icon.frame < 2) return g.drawImage(icon.img, x, y, anchorCentre);
    // The caller's counter may come from a flag with more frames.
    if (frame < 0 || frame >= icon.frame) frame = 0;
    g.drawRegion(icon.img, 0, icon.w * frame, icon.w, icon.w, 0, float(x), float(y), anchorCentre);
    const bool isLast = frame == icon.frame - 1;
    // Drawn in every tick, a frame lasts 4 ticks and the last one 16.
    if (std::abs(GameCanvas::gameTick - lastTick) <= (isLast ? ticksLast : ticksEach)) return;
    frame = isLast ? 0 : frame + 1;
    lastTick = GameCanvas::gameTick;
}
