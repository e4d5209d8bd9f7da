#include "map/BackGroundPainter.h"

#include "effects/Point.h"
#include "effects/Point_Focus.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "map/BackGroundKind.h"
#include "map/LoadMap.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"

BackGroundPainter::BackGroundPainter(MapBackGround& back, const BackGroundKind& kind, mGraphics& g)
    : back(back),
      kind(kind),
      g(g),
      X(MainScreen::cameraMain->xCam),
      Y(MainScreen::cameraMain->yCam),
      W(MotherCanvas::w),
      H(MotherCanvas::h),
      yShift(back.yeff) {}

void BackGroundPainter::paint() const {
    // When the view reaches above the map, the colour of the sky fills it first.
    if (Y < 0) fillView(back.color);
    if (MapBackGround::isReduced() && !kind.extras.hasOwnLookWhenReduced) return paintReduced();
    const int foot = back.hBack + yShift;
    if (kind.extras.fill == BackGroundKind::UnderSky)
        fillView(back.color);
    else if (Y < foot)
        // While the world shakes, the view lies dx and dy pixels beside the camera's place.
        g.fill(back.color, X - GameScreen::dx, Y - GameScreen::dy, W + GameScreen::dx, foot - Y + GameScreen::dy);
    back.paintSky(g);
    if (kind.extras.fill == BackGroundKind::OverSky) fillView(back.color);
    if (kind.extras.ground != BackGroundKind::NO_GROUND)
        g.fill(back.colorMini, X, back.mHBegin[0] + kind.extras.ground, W, 100);
    (this->*kind.paint)();
}

// Paints a single layer as the background, and the colour of the ground below it.
void BackGroundPainter::paintReduced() const {
    constexpr int layerHeight = 96, groundHeight = 40;
    if (yShift + Y <= back.hBack) fillView(back.color);
    if (MapBackGround::isSkyMap()) return;
    paintLayer(0);
    g.fill(back.colorMini, X, back.mHBegin[0] + yShift + layerHeight, W, groundHeight);
}

void BackGroundPainter::paintFront() const {
    if (MapBackGround::isReduced() && !kind.extras.hasOwnLookWhenReduced) return;
    if (kind.extras.front) (this->*kind.extras.front)();
    constexpr int waveWidth = 64, waveHeight = 12;
    const auto* shore = kind.extras.shore;
    const auto& map = *GameCanvas::loadmap;
    // The shore is only in view near the lower edge of the map.
    if (!shore || Y <= map.limitH - shore->near) return;
    const int depth = back.hEff + shore->depth;  // hEff is the height of the tide
    g.fill(back.colorMini, X, map.maxHMap - depth, W, depth);
    back.paintSeaLast(g, picture(shore->picture), waveWidth, waveHeight, shore->begin, shore->apart);
}

// -- Single pictures and layers --------------------------------------------------------------------------------------

const Ref<mImage>& BackGroundPainter::picture(int i) const {
    static const Ref<mImage> none;
    return i < 0 || i >= back.mImg.size() ? none : back.mImg[i];
}

template <class F>
void BackGroundPainter::forEachCopy(int layer, F&& draw, int shift) const {
    const int w = back.mWImg[layer];
    for (int x = X / back.mSpeedImg[layer] % w; x < w + W + shift; x += w) draw(X + W + shift - x);
}

void BackGroundPainter::paintLayer(int layer, int number, int down) const {
    const int y = back.mHBegin[layer] + yShift + down;
    forEachCopy(layer, [&](int x) { put(number, x, y); });
}

void BackGroundPainter::paintLayers() const {
    for (int i = back.mWImg.size() - 1; i >= 0; i--) paintLayer(i);
}

void BackGroundPainter::put(int number, int x, int y, int anchor) const { g.drawImage(picture(number), x, y, anchor); }

void BackGroundPainter::putTurned(int number, int transform, int x, int y) const {
    if (const auto& img = picture(number))
        g.drawRegion(img, 0, 0, img->w, img->h, transform, float(x), float(y), anchorCentre);
}

void BackGroundPainter::putTurned(const MapBackGround::Table& things, int x, int y) const {
    for (const auto& e : things) putTurned(e[0], e[1], x + e[2], y + e[3]);
}

// -- Backgrounds of layers and clouds --------------------------------------------------------------------------------

void BackGroundPainter::layersAndClouds() const {
    paintLayers();
    paintClouds();
}

void BackGroundPainter::cloudsAndLayers() const {
    paintClouds();
    for (int i = back.mWImg.size() - 1; i >= 0; i--) paintLayer(i, i, kind.extras.down);
}

// Paints a place at night: the layer as it looks by day (picture 0), and over it the dark with its lights (picture 1).
void BackGroundPainter::cloudsAndLayersAtNight() const {
    cloudsAndLayers();
    paintLayer(0, 1, kind.extras.down);
}

void BackGroundPainter::layersAndCloudsAtNight() const {
    paintLayer(0);
    paintLayer(0, 1);
    paintClouds();
}

// The tide raises the sea by hEff pixels. The gap below its picture is filled with its colour.
void BackGroundPainter::tidalSea() const {
    paintLayer(0, 0, -back.hEff);
    g.fill(back.colorMini, X, back.hBack + yShift - back.hEff, W, back.hEff);
    paintClouds();
}

void BackGroundPainter::flickeringSea() const {
    constexpr int side = 24;
    paintClouds();
    paintLayer(2);
    const int frame = GameCanvas::gameTick / 8 % 2;
    forEachCopy(1, [&](int x) {
        g.drawRegion(picture(1), 0, side * frame, side, side, 0, float(x), float(back.mHBegin[1] + yShift), 0);
    });
    paintLayer(0);
}

void BackGroundPainter::bay() const {
    paintClouds();
    paintLayer(1);
    put(2, xSlowedBy(16) + 120, back.hBack + yShift - 112);  // a mountain
    paintLayer(0);
}

void BackGroundPainter::peaks() const {
    const bool isWhole = !MapBackGround::isReduced();
    if (isWhole) paintClouds();
    paintLayer(1);
    if (isWhole) {
        put(3, xSlowedBy(12) + 180, back.hBack + yShift - 70);  // a temple
        put(2, xSlowedBy(12) + 60, back.hBack + yShift - 90);   // a mountain
    }
    paintLayer(0);
}

void BackGroundPainter::walls() const {
    if (!MapBackGround::isDarkCave()) paintLayers();
}

// -- Scenery ---------------------------------------------------------------------------------------------------------

void BackGroundPainter::windmills() const {
    // Each copy of the layer's picture shows one mill. Its sails turn around the point (xHub, yHub) of that picture.
    const auto paintLayerWithMills = [&](int layer, const Ref<FrameImage>& sails, int turn, int xHub, int yHub) {
        const int y = back.mHBegin[layer] + yShift;
        forEachCopy(layer, [&](int x) {
            put(layer, x, y);
            if (sails) sails->drawFrame(mod(turn, sails->nFrame), x + xHub, y + yHub, 0, anchorCentre, g);
        });
    };
    paintLayer(2);
    paintLayerWithMills(1, MapBackGround::fraChongNho, GameCanvas::gameTickChia4, 243, 4);
    paintLayerWithMills(0, MapBackGround::fraChong, GameCanvas::gameTick / 3, 187, 7);
    paintClouds();
}

// Paints the islands or boats of PosObj, which scroll with the farthest layer. A row is: picture, x, y.
void BackGroundPainter::islands() const {
    layersAndClouds();
    const int x = xSlowedBy(back.mSpeedImg[back.mSpeedImg.size() - 1]);
    for (const auto& e : back.PosObj) put(e[0], x + e[1], back.hBack + yShift + e[2] - 48, anchorFoot);
}

void BackGroundPainter::boats() const {
    islands();  // here PosObj has only boats
    const auto& water = MapBackGround::fraWater7;
    if (GameCanvas::loadmap->idMap == MapBackGround::FOUNTAIN && water)
        water->drawFrame(mod(GameCanvas::gameTick / 3, water->nFrame), X + W / 2 - X / 4, yShift + 45, 0, anchorCentre,
                         g);
}

void BackGroundPainter::arena() const {
    paintLayer(1);
    const int y = back.mHBegin[0] + yShift;
    // When the map's width is no multiple of the stands' width, the copies are shifted by the remainder.
    constexpr int standsWidth = 125;
    forEachCopy(
        0, [&](int x) { put(0, x, y); }, GameCanvas::loadmap->maxWMap % standsWidth);
    // The spectators. Frame `dis` of the picture shows one sitting, the next frame shows him cheering.
    constexpr int w = 25, h = 15;
    for (int i = 0; i < back.mVecKhangia->size(); i++) {
        const auto& p = back.mVecKhangia->elementAt(i);
        if (p->x > X - w && p->x < X + W + w)
            g.drawRegion(picture(2), 0, h * (p->dis + p->frame), w, h, 0, float(p->x), float(p->y), anchorFoot);
    }
    paintClouds();
}

void BackGroundPainter::whaleBay() const {
    constexpr int CAPE = 5, CLIFF = 1, REEF = 2, REEF_WITH_FLAG = 3, WHALE = 4, FOAM = 6;  // numbers of pictures
    constexpr int capeEnd = 219, cliffEnd = 95, firstReef = 180, reefWidth = 96;
    const int sea = back.mHBegin[0];
    if (X <= capeEnd) put(CAPE, 0, sea - 85);
    if (const auto& whale = back.whale) {
        // When the whale lands in tick 20, spray is painted for eight ticks. Until tick 119 there is foam below it.
        if (whale->f >= 20 && whale->f <= 27 && back.fraImgNew)
            back.fraImgNew->drawFrame((whale->f - 20) / 4, whale->x + 4, sea + whale->y + 12, 0, anchorCentre, g);
        put(WHALE, whale->x, sea + whale->y);
        if (whale->f <= 119)
            g.drawRegion(picture(FOAM), 0, 12 * (whale->f / 4 % 2), 78, 12, 0, float(whale->x), float(sea - 2), 0);
    }
    if (X <= cliffEnd) put(CLIFF, 0, sea - 30);
    for (int o = 0; o < GameCanvas::loadmap->maxWMap - firstReef; o += reefWidth)
        if (o + firstReef >= X - reefWidth && o + firstReef <= X + W)
            put(o == 0 ? REEF_WITH_FLAG : REEF, o + firstReef, sea - 30);
    forEachCopy(0, [&](int x) { put(0, x, sea); });
    paintClouds();
}

void BackGroundPainter::desertNight() const {
    const auto paintCacti = [&](const Array<Ref<Point>>& cacti, int divisor, int up, int firstPicture) {
        for (const auto& cactus : cacti) {
            const bool isHidden = cactus->isSmall;
            const int x = X / divisor + cactus->x;
            if (!isHidden && x >= X - 145 && x <= X + W)
                put(firstPicture + cactus->frame, x, back.mHBegin[0] + cactus->y + yShift - up);
        }
    };
    paintCacti(back.posXuongRong2, 8, 55, 4);
    paintCacti(back.posXuongRong, 6, 65, 2);
    paintLayers();
    put(5, xSlowedBy(16) + 100 + W / 3, back.mHBegin[0] - 120);  // the moon
    back.paintCloudNight(g);
}

// A row of PosObj is a mountain: picture, x, pixels up. Those of PosObj2 are firs, whose picture is always 4.
void BackGroundPainter::snowyIsland() const {
    const bool isWhole = !MapBackGround::isReduced();
    if (isWhole) {
        for (const auto& e : back.PosObj) put(e[0], xSlowedBy(24) + 80 + e[1], back.hBack + yShift - e[2] - 100);
        paintLayer(0);
        for (const auto& e : back.PosObj2) put(4, xSlowedBy(12) + e[1], back.hBack + yShift - e[2] - 45);
    }
    constexpr int w = 124;  // the width of imgSpec, a sea with ice
    for (int x = X % w; x < W + w; x += w) g.drawImage(back.imgSpec, X + W - x, back.mHBegin[0] + 80, 0);
    if (isWhole) paintClouds();
}

void BackGroundPainter::twoSeas() const {
    g.fill(back.colorMini, X, back.mHBegin[1] + yShift + 4, W, 100);
    paintLayer(1);
    put(0, xSlowedBy(8) + 200, back.hBack + yShift - 35, anchorFoot);  // an iceberg
    paintLayer(0, 1);
    paintClouds();
}

// The picture shows the left half of the palace. The right half is its mirror image.
void BackGroundPainter::paintPalace(int x, int y) const {
    constexpr int w = 92, h = 125;
    put(2, x + 160, y);
    g.drawRegion(picture(2), 0, 0, w, h, mGraphics::TRANS_MIRROR, float(x + 160 + w), float(y), 0);
}

void BackGroundPainter::nearPalace() const {
    paintLayers();
    paintPalace(xSlowedBy(4), back.hBack + yShift - 75);
    paintClouds();
}

void BackGroundPainter::farPalace() const {
    paintLayer(1);
    paintPalace(xSlowedBy(8), back.hBack + yShift - 85);
    paintLayer(0);
    paintClouds();
}

void BackGroundPainter::cloudIslands() const {
    putTurned(back.PosObj, xSlowedBy(8) + 120, back.hBack + yShift);
    paintLayer(0, 6);  // banks of clouds, if this background has a picture 6
    paintClouds();
}

void BackGroundPainter::nearClouds() const {
    putTurned(back.PosObj, xSlowedBy(4) + 180, back.hBack + yShift + 30);
    paintClouds();
}

// A row of PosObj21 is: x, y, frame, pass.
void BackGroundPainter::paintLeaves(int x, int sheet, int pass) const {
    constexpr int side = 18;
    for (const auto& e : MapBackGround::PosObj21)
        if (e[3] == pass)
            g.drawRegion(picture(sheet), 0, side * e[2], side, side, 0, float(x + e[0]),
                         float(back.hBack + yShift + e[1]), anchorCentre);
}

void BackGroundPainter::paintStalk(int x, int foot, int piece, int leaves) const {
    constexpr int pieceHeight = 47;
    const int y = back.hBack + yShift + 7;
    paintLeaves(x, leaves, 0);
    putTurned(foot, 0, x, y);
    // At least five pieces stand on the foot, and more until the stalk leaves the view.
    for (int k = 1; k <= 5 || y - pieceHeight * k > Y - 24; k++) putTurned(piece, 0, x, y - pieceHeight * k);
    paintLeaves(x, leaves, 1);
}

void BackGroundPainter::beanstalk() const {
    const int x = xSlowedBy(8) + 180;
    paintStalk(x, 6, 7, 9);
    putTurned(back.PosObj, x, back.hBack + yShift + 30);
    paintLayer(0, 8);  // banks of clouds
    paintClouds();
}

void BackGroundPainter::farBeanstalk() const {
    paintStalk(xSlowedBy(12) + 180, 3, 4, 5);
    layersAndClouds();
}

// Paints the people of PosObj. A row is: x, y, look, posture, a counter for the postures, transform. An empty row ends
// the table.
void BackGroundPainter::paintCrowd(int dx, int down) const {
    constexpr int w = 17, h = 30;
    for (const auto& e : back.PosObj) {
        if (e.empty()) return;
        if (e[0] + 12 > X - w && e[0] + 12 < X + W + w)
            g.drawRegion(picture(2), w * e[2], h * e[3], w, h, e[5], float(e[0] + dx),
                         float(back.mHBegin[0] + e[1] + down), anchorFoot);
    }
}

void BackGroundPainter::crowdAtSea() const {
    tidalSea();
    paintCrowd(0, 73);
}

void BackGroundPainter::crowdInFront() const { paintCrowd(12, 133); }

// Paints a layer of the jungle with its plants. A row of `things` is a plant: x, y, picture.
void BackGroundPainter::paintGrove(const MapBackGround::Table& things, int layer) const {
    paintLayer(layer);
    const int timesSlower = back.mSpeedImg[layer];
    for (const auto& e : things) {
        const int x = xSlowedBy(timesSlower) + e[0];
        if (x >= X - 120 && x <= X + W + 120) put(e[2], x, back.mHBegin[layer] + yShift + e[1] + 40, anchorFoot);
    }
}

void BackGroundPainter::jungle() const {
    paintGrove(MapBackGround::PosObj24, 2);
    paintGrove(MapBackGround::PosObj23, 1);
    paintGrove(MapBackGround::PosObj22, 0);
    paintClouds();
}

// Paints a layer of the moving jungle with its plants. A row of `things` is a plant: its distance from the plant
// before, y, picture.
void BackGroundPainter::paintMovingGrove(const MapBackGround::Table& things, int layer, int x) const {
    const int w = back.mWImg[layer], y = back.mHBegin[layer] + yShift;
    x /= back.mSpeedImg[layer];
    for (int at = x % w; at < X + W + w; at += w)
        if (at >= -w) put(layer, at, y);
    int length = 0;  // after so many pixels the plants repeat
    for (const auto& e : things) length += e[0];
    if (length <= 0) return;
    for (int at = x % length - length; at < X + W;)
        for (const auto& e : things) {
            at += e[0];
            if (at >= -30) put(e[2], at, y + e[1] + 40, anchorFoot);
        }
}

void BackGroundPainter::movingJungle() const {
    const int x = back.moveJungle() + X;
    paintMovingGrove(MapBackGround::PosObj24, 2, x);
    paintMovingGrove(MapBackGround::PosObj23, 1, x);
    paintMovingGrove(MapBackGround::PosObj22, 0, x);
    paintClouds();
}
