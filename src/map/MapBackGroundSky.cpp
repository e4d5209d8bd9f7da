// Paints the sky, clouds and waves of a background. BackGroundPainter paints the layers and the scenery.
#include <algorithm>

#include "effects/Point.h"
#include "game/Camera.h"
#include "map/BackGroundKind.h"
#include "map/BackGroundPainter.h"
#include "map/LoadMap.h"
#include "map/MapBackGround.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"
#include "ui/MainScreen.h"

namespace {

const Camera& camera() { return *MainScreen::cameraMain; }

}  // namespace

void MapBackGround::paint(mGraphics& g) { BackGroundPainter(*this, BackGroundKind::of(typeMap), g).paint(); }

void MapBackGround::paintLast(mGraphics& g) { BackGroundPainter(*this, BackGroundKind::of(typeMap), g).paintFront(); }

void MapBackGround::paintSky(mGraphics& g) {
    constexpr int tile = 20, flashTicks = 6, darkTick = 4;
    if (!imgSky) return;
    // A background with a sky picture needs at least one layer, since the sky hangs from the top
    // of the nearest one.
    const int X = camera().xCam, top = mHBegin[0] - hSky;
    for (int x = 0; x < MotherCanvas::w; x += tile) g.drawImage(imgSky, X + x, top, 0);
    // The screen is lit in ticks 0 to 3, 5 and 6. The gap at 4 makes the flash flicker.
    if (tickRanThunder <= flashTicks && tickRanThunder != darkTick) {
        g.setColor(0xF7F9FB);
        g.fillRect(X, camera().yCam, MotherCanvas::w, MotherCanvas::h);
    }
    // A bolt of lightning strikes when `f` has counted up to `fRe`. Then it grows downwards.
    for (int i = 0; i < mVecThunder->size(); i++) {
        const auto& bolt = mVecThunder->elementAt(i);
        const int ticksSinceStrike = bolt->f - bolt->fRe;
        // The visible part grows every second tick: 20 rows at tick 1, 47 at 2, 74 at 4, and the
        // full 101 from 6 on.
        if (ticksSinceStrike > 0)
            g.drawRegion(imgThunder, 0, 0, 41, std::min(27 * (ticksSinceStrike / 2) + 20, 101), bolt->dis,
                         float(bolt->x), float(top + bolt->y - 20), 0);
    }
}

void MapBackGround::paintCloudRows(mGraphics& g, const Pictures& pictures, int pixelsUp) const {
    const int X = camera().xCam;
    // Clouds scroll like the last, farthest layer. With X = 300 and a speed of 10, left is 270, so
    // they have shifted by 30 pixels on the screen.
    const int left = mSpeedImg.empty() ? X : X - X / mSpeedImg[mSpeedImg.size() - 1];
    for (const auto& row : PosCloud)
        for (const auto& cloud : row)
            g.drawImage(pictures[cloud->frame], left + cloud->x / 100, cloud->y + yeff - pixelsUp, anchorLeft);
}

void MapBackGround::paintCloud(mGraphics& g) {
    if (mImgCloud.empty()) return loadImgCloud(false);
    paintCloudRows(g, mImgCloud, typeMap == TIDAL_SEA ? hEff : 0);
}

void MapBackGround::paintCloudNight(mGraphics& g) {
    if (mImgCloudNight.empty()) return loadImageCloudNight();
    paintCloudRows(g, mImgCloudNight, typeMap == TIDAL_SEA ? hEff : 0);
}

void MapBackGround::paintSeaLast(mGraphics& g, const Ref<mImage>& img, int w, int h, int hbegin, int apart) {
    constexpr int frames = 4, ahead = 12;
    const int X = camera().xCam, W = MotherCanvas::w, top = GameCanvas::loadmap->maxHMap - hbegin - hEff;
    // Pieces are laid from right to left. X - mod(X, w) is a multiple of w, so they keep their
    // places on the map while the camera moves: X = 130 and w = 50 begin at 100 + W. The second
    // row is shifted to the right and gets an extra piece on the left.
    for (int row = 0; row < 2; row++)
        for (int x = mod(X, w); x < w * (row + 1) + W; x += w) {
            // Neighbouring pieces are one frame apart and the two rows two frames, so the waves do
            // not move in step.
            const int frame = (GameCanvas::gameTickChia4 + x / w + 2 * row) % frames;
            g.drawRegion(img, 0, h * frame, w, h, 0, float(X + W - x + ahead * row), float(top + apart * row), 0);
        }
}
