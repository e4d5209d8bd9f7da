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
      ye(back.yeff) {}

void BackGroundPainter::paint() const {
    if (Y < 0) fillView(back.color);
    if (MapBackGround::isReduced() && !kind.more.isWhole) return paintReduced();
    const int bottom = back.hBack + ye;
    if (kind.more.fill == BackGroundKind::UnderSky)
        fillView(back.color);
    else if (Y < bottom)
        // Fill a little more than the view, as the view may be shaking. This colour fills the gaps between far hills.
        g.fill(back.color, X - GameScreen::dx, Y - GameScreen::dy, W + GameScreen::dx, bottom - Y + GameScreen::dy);
    back.paintSky(g);
    if (kind.more.fill == BackGroundKind::OverSky) fillView(back.color);
    if (kind.more.ground != BackGroundKind::NO_GROUND)
        g.fill(back.colorMini, X, back.mHBegin[0] + kind.more.ground, W, 100);
    (this->*kind.paint)();
}

void BackGroundPainter::paintReduced() const {
    if (ye + Y <= back.hBack) fillView(back.color);
    if (MapBackGround::isSkyMap()) return;
    paintLayer(0);
    g.fill(back.colorMini, X, back.mHBegin[0] + ye + 96, W, 40);
}

void BackGroundPainter::paintFront() const {
    if (MapBackGround::isReduced() && !kind.more.isWhole) return;
    if (kind.more.front) (this->*kind.more.front)();
    const auto* shore = kind.more.shore;
    const auto& map = *GameCanvas::loadmap;
    if (!shore || Y <= map.limitH - shore->near) return;
    const int depth = back.hEff + shore->depth;
    g.fill(back.colorMini, X, map.maxHMap - depth, W, depth);
    back.paintSeaLast(g, picture(shore->picture), 64, 12, shore->begin, shore->apart);
}

// -- Single pictures and layers --------------------------------------------------------------------------------------

const Ref<mImage>& BackGroundPainter::picture(int i) const {
    static const Ref<mImage> none;
    return i < 0 || i >= back.mImg.size() ? none : back.mImg[i];
}

template <class F>
void BackGroundPainter::forEachTile(int layer, F&& draw, int more) const {
    const int w = back.mWImg[layer];
    for (int x = X / back.mSpeedImg[layer] % w; x < w + W + more; x += w) draw(X + W + more - x);
}

void BackGroundPainter::paintLayer(int layer, int number, int down) const {
    const int y = back.mHBegin[layer] + ye + down;
    forEachTile(layer, [&](int x) { put(number, x, y); });
}

void BackGroundPainter::paintLayers() const {
    for (int i = back.mWImg.size() - 1; i >= 0; i--) paintLayer(i);
}

void BackGroundPainter::put(int number, int x, int y, int anchor) const { g.drawImage(picture(number), x, y, anchor); }

void BackGroundPainter::putTurned(int number, int transform, int x, int y) const {
    if (const auto& img = picture(number))
        g.drawRegion(img, 0, 0, img->w, img->h, transform, float(x), float(y), anchorCentre);
}

// Paints `things`, whose rows are picture, transform, x, y.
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
    for (int i = back.mWImg.size() - 1; i >= 0; i--) paintLayer(i, i, kind.more.down);
}

// The second picture holds the lights of the layer.
void BackGroundPainter::cloudsAndLitLayer() const {
    cloudsAndLayers();
    paintLayer(0, 1, kind.more.down);
}

void BackGroundPainter::litLayerAndClouds() const {
    paintLayer(0);
    paintLayer(0, 1);
    paintClouds();
}

void BackGroundPainter::highSea() const {
    paintLayer(0, 0, -back.hEff);
    g.fill(back.colorMini, X, back.hBack + ye - back.hEff, W, back.hEff);
    paintClouds();
}

void BackGroundPainter::flickeringSea() const {
    constexpr int side = 24;
    paintClouds();
    paintLayer(2);
    const int frame = GameCanvas::gameTick / 8 % 2;
    forEachTile(1, [&](int x) {
        g.drawRegion(picture(1), 0, side * frame, side, side, 0, float(x), float(back.mHBegin[1] + ye), 0);
    });
    paintLayer(0);
}

void BackGroundPainter::bay() const {
    paintClouds();
    paintLayer(1);
    put(2, xFar(16) + 120, back.hBack + ye - 112);
    paintLayer(0);
}

void BackGroundPainter::peaks() const {
    const bool isWhole = !MapBackGround::isReduced();
    if (isWhole) paintClouds();
    paintLayer(1);
    if (isWhole) {
        put(3, xFar(12) + 180, back.hBack + ye - 70);
        put(2, xFar(12) + 60, back.hBack + ye - 90);
    }
    paintLayer(0);
}

void BackGroundPainter::walls() const {
    if (!MapBackGround::isDarkCave()) paintLayers();
}

// -- Scenery ---------------------------------------------------------------------------------------------------------

void BackGroundPainter::windmills() const {
    const auto turning = [&](int layer, const Ref<FrameImage>& mill, int tick, int dx, int dy) {
        const int y = back.mHBegin[layer] + ye;
        forEachTile(layer, [&](int x) {
            put(layer, x, y);
            if (mill) mill->drawFrame(rest(tick, mill->nFrame), x + dx, y + dy, 0, anchorCentre, g);
        });
    };
    paintLayer(2);
    turning(1, MapBackGround::fraChongNho, GameCanvas::gameTickChia4, 243, 4);
    turning(0, MapBackGround::fraChong, GameCanvas::gameTick / 3, 187, 7);
    paintClouds();
}

void BackGroundPainter::islands() const {
    layersAndClouds();
    const int x = xFar(back.mSpeedImg[back.mSpeedImg.size() - 1]);
    for (const auto& e : back.PosObj) put(e[0], x + e[1], back.hBack + ye + e[2] - 48, anchorFoot);
}

void BackGroundPainter::boats() const {
    islands();
    const auto& water = MapBackGround::fraWater7;
    if (GameCanvas::loadmap->idMap == MapBackGround::FOUNTAIN && water)
        water->drawFrame(rest(GameCanvas::gameTick / 3, water->nFrame), X + W / 2 - X / 4, ye + 45, 0, anchorCentre, g);
}

void BackGroundPainter::arena() const {
    paintLayer(1);
    const int y = back.mHBegin[0] + ye;
    // The pictures of the stands are 125 pixels wide, and are counted from the right edge of the map.
    forEachTile(
        0, [&](int x) { put(0, x, y); }, GameCanvas::loadmap->maxWMap % 125);
    constexpr int w = 25, h = 15;
    for (int i = 0; i < back.mVecKhangia->size(); i++) {
        const auto& p = back.mVecKhangia->elementAt(i);
        if (p->x > X - w && p->x < X + W + w)
            g.drawRegion(picture(2), 0, h * (p->dis + p->frame), w, h, 0, float(p->x), float(p->y), anchorFoot);
    }
    paintClouds();
}

void BackGroundPainter::whaleBay() const {
    const int sea = back.mHBegin[0];
    if (X <= 219) put(5, 0, sea - 85);
    if (const auto& whale = back.whale) {
        // Spray while the whale lands, and its wake until it is back in the water.
        if (whale->f >= 20 && whale->f <= 27 && back.fraImgNew)
            back.fraImgNew->drawFrame((whale->f - 20) / 4, whale->x + 4, sea + whale->y + 12, 0, anchorCentre, g);
        put(4, whale->x, sea + whale->y);
        if (whale->f <= 119)
            g.drawRegion(picture(6), 0, 12 * (whale->f / 4 % 2), 78, 12, 0, float(whale->x), float(sea - 2), 0);
    }
    if (X <= 95) put(1, 0, sea - 30);
    for (int o = 0; o < GameCanvas::loadmap->maxWMap - 180; o += 96)
        if (o + 180 >= X - 96 && o + 180 <= X + W) put(o == 0 ? 3 : 2, o + 180, sea - 30);
    forEachTile(0, [&](int x) { put(0, x, sea); });
    paintClouds();
}

void BackGroundPainter::desertNight() const {
    const auto cacti = [&](const Array<Ref<Point>>& all, int slower, int up, int number) {
        for (const auto& q : all) {
            const int x = X / slower + q->x;
            if (!q->isSmall && x >= X - 145 && x <= X + W) put(number + q->frame, x, back.mHBegin[0] + q->y + ye - up);
        }
    };
    cacti(back.posXuongRong2, 8, 55, 4);
    cacti(back.posXuongRong, 6, 65, 2);
    paintLayers();
    put(5, xFar(16) + 100 + W / 3, back.mHBegin[0] - 120);
    back.paintCloudNight(g);
}

void BackGroundPainter::snowyIsland() const {
    const bool isWhole = !MapBackGround::isReduced();
    if (isWhole) {
        for (const auto& e : back.PosObj) put(e[0], xFar(24) + 80 + e[1], back.hBack + ye - e[2] - 100);
        paintLayer(0);
        for (const auto& e : back.PosObj2) put(4, xFar(12) + e[1], back.hBack + ye - e[2] - 45);
    }
    constexpr int w = 124;
    for (int x = X % w; x < W + w; x += w) g.drawImage(back.imgSpec, X + W - x, back.mHBegin[0] + 80, 0);
    if (isWhole) paintClouds();
}

void BackGroundPainter::twoSeas() const {
    g.fill(back.colorMini, X, back.mHBegin[1] + ye + 4, W, 100);
    paintLayer(1);
    put(0, xFar(8) + 200, back.hBack + ye - 35, anchorFoot);
    paintLayer(0, 1);
    paintClouds();
}

// Paints a picture, and its mirror image to the right of it.
void BackGroundPainter::paintPair(int x, int y) const {
    constexpr int w = 92, h = 125;
    put(2, x + 160, y);
    g.drawRegion(picture(2), 0, 0, w, h, mGraphics::TRANS_MIRROR, float(x + 160 + w), float(y), 0);
}

void BackGroundPainter::nearPalace() const {
    paintLayers();
    paintPair(xFar(4), back.hBack + ye - 75);
    paintClouds();
}

void BackGroundPainter::farPalace() const {
    paintLayer(1);
    paintPair(xFar(8), back.hBack + ye - 85);
    paintLayer(0);
    paintClouds();
}

void BackGroundPainter::cloudIslands() const {
    putTurned(back.PosObj, xFar(8) + 120, back.hBack + ye);
    paintLayer(0, 6);
    paintClouds();
}

void BackGroundPainter::nearClouds() const {
    putTurned(back.PosObj, xFar(4) + 180, back.hBack + ye + 30);
    paintClouds();
}

// Paints the leaves behind the beanstalk (pass 0) or in front of it (pass 1).
void BackGroundPainter::paintLeaves(int x, int sheet, int pass) const {
    constexpr int side = 18;
    for (const auto& e : MapBackGround::PosObj21)
        if (e[3] == pass)
            g.drawRegion(picture(sheet), 0, side * e[2], side, side, 0, float(x + e[0]), float(back.hBack + ye + e[1]),
                         anchorCentre);
}

void BackGroundPainter::paintStalk(int x, int foot, int piece, int sheet) const {
    const int y = back.hBack + ye + 7;
    paintLeaves(x, sheet, 0);
    putTurned(foot, 0, x, y);
    // The stalk goes on until it is out of sight.
    for (int k = 1; k <= 5 || y - 47 * k > Y - 24; k++) putTurned(piece, 0, x, y - 47 * k);
    paintLeaves(x, sheet, 1);
}

void BackGroundPainter::beanstalk() const {
    const int x = xFar(8) + 180;
    paintStalk(x, 6, 7, 9);
    putTurned(back.PosObj, x, back.hBack + ye + 30);
    paintLayer(0, 8);
    paintClouds();
}

void BackGroundPainter::farBeanstalk() const {
    paintStalk(xFar(12) + 180, 3, 4, 5);
    layersAndClouds();
}

// Paints the people in PosObj. Each row is x, y, look, posture, ticks in that posture, and transform; an empty row ends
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
    highSea();
    paintCrowd(0, 73);
}

void BackGroundPainter::crowdAhead() const { paintCrowd(12, 133); }

void BackGroundPainter::paintGrove(const MapBackGround::Table& things, int layer) const {
    paintLayer(layer);
    const int slower = back.mSpeedImg[layer];
    for (const auto& e : things) {
        const int x = xFar(slower) + e[0];
        if (x >= X - 120 && x <= X + W + 120) put(e[2], x, back.mHBegin[layer] + ye + e[1] + 40, anchorFoot);
    }
}

void BackGroundPainter::jungle() const {
    paintGrove(MapBackGround::PosObj24, 2);
    paintGrove(MapBackGround::PosObj23, 1);
    paintGrove(MapBackGround::PosObj22, 0);
    paintClouds();
}

// Paints a layer with plants that pass by. The first number of each row is the gap from the plant before it.
void BackGroundPainter::paintPassingGrove(const MapBackGround::Table& things, int layer, int x) const {
    const int w = back.mWImg[layer], y = back.mHBegin[layer] + ye;
    x /= back.mSpeedImg[layer];
    for (int at = x % w; at < X + W + w; at += w)
        if (at >= -w) put(layer, at, y);
    int length = 0;
    for (const auto& e : things) length += e[0];
    if (length <= 0) return;
    for (int at = x % length - length; at < X + W;)
        for (const auto& e : things) {
            at += e[0];
            if (at >= -30) put(e[2], at, y + e[1] + 40, anchorFoot);
        }
}

void BackGroundPainter::runningJungle() const {
    const int x = back.runOn() + X;
    paintPassingGrove(MapBackGround::PosObj24, 2, x);
    paintPassingGrove(MapBackGround::PosObj23, 1, x);
    paintPassingGrove(MapBackGround::PosObj22, 0, x);
    paintClouds();
}
