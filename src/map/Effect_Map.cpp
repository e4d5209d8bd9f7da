/*
 * Moves and paints the particles of a map's weather or the sparkles on its water. For weather,
 * create fills vecEff once; update then moves the particles and resetPos brings back those that
 * have left the view, so their number stays the same. Splashes of rain live apart from them in
 * vecEffSub. For SEA, vecEff holds the sparkles, which updateSea adds and removes. updateSea and
 * paintSea do not check the type, so callers must keep them for SEA.
 */
#include "map/Effect_Map.h"

#include <algorithm>

#include "effects/Point.h"
#include "game/Camera.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "map/MapBackGround.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"

namespace {

constexpr int splashTicks = 5;

enum Look { Leaf, Flake, Petal, Drop, None };

struct Weather {
    int8_t type;
    Look look;
    int pixelsPerParticle;
    const char* picture;
    int w, h;
    // How fast particles drift to the left, in pixels a tick: from `slowest` to below `fastest`.
    int slowest, fastest;
};
constexpr Weather kinds[] = {{Effect_Map::GREEN_LEAF, Leaf, 8000, "leaf", 11, 11, 2, 5},
                             {Effect_Map::SNOW, Flake, 3000, "snow", 7, 7, 3, 6},
                             {Effect_Map::FLOWER, Petal, 8000, "flower", 9, 10, 2, 5},
                             {Effect_Map::RAIN, Drop, 2000, "rain", 12, 7, 2, 4},
                             {Effect_Map::MAI, Petal, 8000, "flowermai", 9, 10, 2, 5},
                             {Effect_Map::PHAO, Petal, 3000, "flowerphao", 7, 7, 2, 5},
                             {Effect_Map::DAO, Petal, 8000, "flowerdao", 9, 10, 2, 5},
                             {Effect_Map::RAIN_THUNDER, Drop, 1500, "rain", 12, 7, 3, 5},
                             {-1, None, 8000, "", 0, 0, 0, 0}};

// A type without a row of its own, such as SEA or DARK, gets the last row: the search stops before
// that row and then returns its place.
const Weather& weatherOf(int8_t type) {
    return *std::find_if(std::begin(kinds), std::end(kinds) - 1, [&](auto& kind) { return kind.type == type; });
}

Ref<FrameImage> loadSheet(const std::string& name, int w, int h) {
    return make<FrameImage>(mImage::createImage("/bg/" + name + ".png"), w, h);
}

const Camera& camera() { return *MainScreen::cameraMain; }

}  // namespace

// A leaf is painted with entry (frame + f) % maxframe, so repeated numbers hold a picture longer.
// The drifting leaf goes through 0, 1, 2, 1 with five entries each, the tumbling one through 0 to
// 7 with two each.
const Array<int> Effect_Map::frameLeaf[2] = {{0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 1, 1, 1, 1, 1},
                                             {0, 0, 1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6, 7, 7}};

void Effect_Map::create(int8_t type, int8_t level) {
    this->type = type;
    vecEff = make<mVector<Point>>();
    vecEffSub = make<mVector<Point>>();
    if (type == SEA) {
        const std::string sky = LoadMapScreen::isMapSky == 1 ? "fly" : "";
        fraImg = loadSheet("sea1" + sky, 24, 24);
        fraImgSub = loadSheet("sea2" + sky, 24, 24);
        return;
    }
    const int w = MotherCanvas::w, h = MotherCanvas::h;
    const auto& kind = weatherOf(type);
    hRain = level < 3 ? 5 : 6;
    randomSpeed();
    if (kind.look == None) return;
    // Levels 0 to 4 have 25, 50, 100, 150 and 200 per cent of the usual number of particles.
    int count = w * h / kind.pixelsPerParticle;
    if (level == 0)
        count /= 4;
    else if (level > 0 && level <= 4)
        count = count * level / 2;
    fraImg = loadSheet(kind.picture, kind.w, kind.h);
    Plus = kind.look == Drop ? 10 : 30;
    // A view of 320 x 240 with snow has 76800 / 3000 = 25 particles, and level 3 makes that 25 * 3
    // / 2 = 37. Even a tiny view gets one.
    for (int i = std::max(count, 1); i > 0; i--) {
        const int x = camera().xCam + Plus + CRes::random(w);
        const auto p = make<Point>(x, camera().yCam - Plus + CRes::random(h));
        p->vx = swingXSpeed;
        if (kind.look == Leaf || kind.look == Petal) p->vy = YSpped;
        // Must be set before setCreate, which draws a random frame below maxframe. For a leaf,
        // setTumbling then replaces it with the length of a table.
        p->maxframe = fraImg->nFrame;
        vecEff->addElement(setCreate(p));
    }
}

void Effect_Map::randomSpeed() {
    const auto& kind = weatherOf(type);
    time = 0;
    timeSpeed = CRes::random(30, 100);
    // The minus sign makes the wind blow to the left: -3, -4 or -5 for snow. Existing particles
    // keep their vx until update copies the new speed.
    if (kind.look != None) swingXSpeed = -CRes::random(kind.slowest, kind.fastest);
}

// dis picks the table, and maxframe must change with it: the tables have 20 and 16 entries, so an
// index taken modulo an old 20 could lie beyond the end of the shorter one.
void Effect_Map::setTumbling(const Ref<Point>& leaf, bool isTumbling) {
    leaf->dis = isTumbling;
    leaf->maxframe = frameLeaf[leaf->dis].size();
}

Ref<Point> Effect_Map::setCreate(const Ref<Point>& p) {
    switch (weatherOf(type).look) {
        case Leaf:
            setTumbling(p, CRes::random(15) == 1);
            p->frame = CRes::random(p->maxframe);
            break;
        case Flake:
            p->frame = CRes::random(p->maxframe);
            p->vy = CRes::random(10) > 0;
            break;
        case Petal:
            p->frame = CRes::random(p->maxframe);
            break;
        case Drop:
            p->h = CRes::random(1, hRain);
            p->frame = 0;
            p->vy = hRain;
            break;
        case None:
            break;
    }
    return p;
}

void Effect_Map::update() {
    const auto look = weatherOf(type).look;
    if (look == None) return;
    const bool isNewWind = ++time > timeSpeed;
    if (isNewWind) randomSpeed();
    setPos();
    for (int i = 0; i < vecEff->size(); i++) {
        const auto& p = vecEff->elementAt(i);
        // A falling flake stops with a chance of 1 in 30, and a floating one falls again with 1 in
        // 10. Between changes of the wind, only resetPos can alter this.
        if (isNewWind) {
            p->vx = swingXSpeed;
            if (look == Leaf || look == Petal) p->vy = YSpped;
            // A few flakes stop falling for a while.
            if (look == Flake && CRes::random(p->vy == 1 ? 30 : 10) == 0) p->vy = 1 - p->vy;
        }
        if (look == Petal && CRes::random(5) == 0) p->frame = CRes::random(p->maxframe);
        p->update();
        // Now and then a leaf tumbles, for about 30 ticks.
        if (look == Leaf && CRes::random(p->dis == 0 ? 80 : 30) == 0) setTumbling(p, p->dis == 0);
        // The drop starts again at the edge of the view, while its splash appears at a random
        // place. splash adds to vecEffSub, so the reference p into vecEff stays valid.
        if (look == Drop && CRes::random(40) == 0) {
            splash();
            resetPos(p);
        }
    }
    // A splash is marked when it is over, and removed one tick later.
    vecEffSub->removeIf([](const Ref<Point>& drop) {
        drop->f++;
        // exchange returns the old mark while it sets the new one. A splash made in this tick gets
        // f = 1 at once, is painted while f is 1 to 5, is marked at 6 and goes at 7.
        return std::exchange(drop->isRemove, drop->f > splashTicks);
    });
}

// Lets a drop hit the ground at a random place.
void Effect_Map::splash() {
    const auto& back = GameCanvas::mapBack;
    const int top = back ? back->hBack : 200;
    // With hBack 200 and maxHMap 480, a splash lands at y 200 to 479. If there is no room below
    // hBack, depth is 1, so random is not called with a range of zero or less.
    const int depth = back && top < GameCanvas::loadmap->maxHMap ? CRes::random(GameCanvas::loadmap->maxHMap - top) : 1;
    constexpr int smallSplash = 0, bigSplash = 2;  // each has two frames of the sheet
    const auto drop = make<Point>(camera().xCam + CRes::random(MotherCanvas::w), top + depth);
    drop->dis = CRes::random(4) != 0 ? bigSplash : smallSplash;
    vecEffSub->addElement(drop);
}

// Brings back particles that have left the view.
void Effect_Map::setPos() {
    const int X = camera().xCam, w = MotherCanvas::w, bottom = camera().yCam + MotherCanvas::h;
    for (int i = 0; i < vecEff->size(); i++) {
        const auto& p = vecEff->elementAt(i);
        if (p->x < X - Plus || p->y > bottom + Plus) resetPos(p);
        // Catches particles left behind when the camera moves to the left. With X = 0, w = 320 and
        // Plus = 30, one at 381 goes to 31.
        if (p->x > X + w + 2 * Plus) p->x -= w + Plus;
    }
}

Ref<Point> Effect_Map::resetPos(const Ref<Point>& p) {
    const auto look = weatherOf(type).look;
    if (look == None) return p;
    const int X = camera().xCam, Y = camera().yCam, w = MotherCanvas::w;
    // One raindrop in three comes in from the right. Of the flakes, leaves and petals, two in three do.
    const bool isOneInThree = CRes::random(3) == 0;
    const bool comesFromRight = isOneInThree == (look == Drop);
    if (comesFromRight) {
        p->x = X + w + CRes::random(Plus);
        p->y = Y - Plus + CRes::random(MotherCanvas::h);
    } else {  // from above
        p->x = X + Plus + CRes::random(w);
        p->y = Y - CRes::random(Plus);
    }
    return setCreate(p);
}

void Effect_Map::paintLast(mGraphics& g) {
    const auto look = weatherOf(type).look;
    if (look == None) return;
    if (look == Drop) g.setColor(0xFFFFFF);
    for (int i = 0; i < vecEff->size(); i++) {
        const auto& p = vecEff->elementAt(i);
        if (look == Drop)
            g.drawLine(p->x, p->y, p->x - 1, p->y + p->h);
        else
            fraImg->drawFrame(look == Leaf ? frameLeaf[p->dis][(p->frame + p->f) % p->maxframe] : p->frame, p->x, p->y,
                              0, anchorCentre, g);
    }
    for (int i = 0; i < vecEffSub->size(); i++) {
        const auto& drop = vecEffSub->elementAt(i);
        if (!drop->isRemove)
            fraImg->drawFrame(drop->dis + mod(drop->f / 3, fraImg->nFrame), drop->x, drop->y, 0, anchorCentre, g);
    }
}

// -- Sparkles on the sea ---------------------------------------------------------------------------------------------

void Effect_Map::updateSea() {
    // Sparkles age on every tick, though new ones come only on every fifth. With fRe = 3 * 7 = 21,
    // a sparkle is painted while f is 0 to 20.
    vecEff->removeIf([](const Ref<Point>& p) { return ++p->f >= p->fRe; });
    if (GameCanvas::gameTick % 5 != 0) return;
    constexpr int tileSize = LoadMap::wTile;
    const auto& map = *GameCanvas::loadmap;
    const int left = std::max(camera().xCam / tileSize - 1, 0), right = std::min(left + map.maxX + 2, map.mapW);
    const int top = std::max(camera().yCam / tileSize - 1, 0), bottom = std::min(top + map.maxY + 2, map.mapH);
    for (int column = left; column < right; column++)
        for (int row = top; row < bottom; row++)
            if (map.mapType[column + row * map.mapW] == LoadMap::T_MAP_SLOW && CRes::random(20) == 0)
                createSea(column * tileSize, row * tileSize);
}

void Effect_Map::createSea(int x, int y) {
    const auto p = make<Point>(x, y);
    p->frame = CRes::random(2);
    p->dis = CRes::random(20) > 18 ? mGraphics::TRANS_MIRROR : 0;
    p->fRe = numNextFrame * 7;
    vecEff->addElement(p);
}

void Effect_Map::paintSea(mGraphics& g) {
    for (int i = 0; i < vecEff->size(); i++) {
        const auto& p = vecEff->elementAt(i);
        const auto& sparkle = p->frame == 0 ? fraImg : fraImgSub;
        sparkle->drawFrame(mod(p->f / numNextFrame, sparkle->nFrame), p->x, p->y, p->dis, 0, g);
    }
}
