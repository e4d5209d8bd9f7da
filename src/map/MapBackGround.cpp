// Sets up the background of a map.
#include "map/MapBackGround.h"

#include <algorithm>

#include "effects/Point.h"
#include "effects/Point_Focus.h"
#include "map/BackGroundKind.h"
#include "map/LoadMap.h"
#include "platform/CRes.h"
#include "platform/FrameImage.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"

namespace {

constexpr int mostPeople = 99;

Ref<mImage> load(const std::string& name) {
    return name.empty() ? nullptr : mImage::createImage("/bg/" + name + ".png");
}

}  // namespace

void MapBackGround::create() {
    mVecKhangia = make<mVector<Point_Focus>>();
    mVecThunder = make<mVector<Point>>();
}

bool MapBackGround::isReduced() { return GameCanvas::isLowGraOrWP_PvP() || GameCanvas::isOffBg; }

bool MapBackGround::isSkyMap() { return LoadMap::idTile == 11 || LoadMap::idTile == 14; }

bool MapBackGround::checkDonotLow() const { return !BackGroundKind::of(typeMap).extras.hasOwnLookWhenReduced; }

void MapBackGround::setBackGround(int8_t type, int16_t h) {
    constexpr int skyCrossing = 35;  // the background of the crossing into the sky, whose scene is 700 pixels high
    mVecThunder->removeAllElements();
    tickRanThunder = 10;  // the sky does not flash yet
    mVecKhangia->removeAllElements();
    typeMap = type;
    whale = nullptr;
    isEffKhangia = isNight = false;
    hBack = (type == skyCrossing ? 700 : GameCanvas::loadmap->maxHMap) - h;
    yeff = 0;
    mImgCloudNight = {};
    if (isReduced() && checkDonotLow()) return setReduced(h);
    if (type == lastMap) return;

    const auto& kind = BackGroundKind::of(type);  // a plain sky if the game doesn't know `type`
    color = kind.color;
    colorMini = kind.colorMini;
    mHImg = mWImg = mSpeedImg = {};
    const auto count =
        int(std::count_if(std::begin(kind.layers), std::end(kind.layers), [](auto& l) { return l.width > 0; }));
    mHImg = mWImg = mSpeedImg = Array<int>(count);
    for (int i = 0; i < count; i++) {
        mHImg[i] = kind.layers[i].height;
        mWImg[i] = kind.layers[i].width;
        mSpeedImg[i] = kind.layers[i].timesSlower;
    }
    const auto last = std::find(std::begin(kind.pictures), std::end(kind.pictures), nullptr);
    mImg = Pictures(int(last - std::begin(kind.pictures)));
    for (int i = 0; i < mImg.size(); i++) mImg[i] = load(kind.pictures[i]);
    if (kind.isKnown()) {
        yplusCloud = kind.yplusCloud;
        hLimit = kind.hLimit;
        hSky = kind.hSky;
        imgSky = load(kind.sky);
        PosObj = kind.extras.scenery ? *kind.extras.scenery : Table();
        if (kind.extras.prepare) (this->*kind.extras.prepare)();
        mImgCloud = {};
        valueMyRandom = hBack + yplusCloud - hLimit;  // about the y of the lowest clouds
    }
    mHBegin = Array<int>(mHImg.size());
    for (int i = 0, top = hBack; i < mHBegin.size(); i++) {
        top -= mHImg[i];
        mHBegin[i] = top;
    }
    if (!kind.isKnown()) return;
    if (!GameCanvas::lowGraphic && !kind.extras.isCloudless) placeClouds();
    lastMap = type;
}

// Sets up the reduced background: one layer, or only a colour when the map lies in the sky.
void MapBackGround::setReduced(int h) {
    struct SingleLayer {
        int id, height, width, timesSlower;
        const char* picture;
        int color, colorMini;
    };
    // The last one is for all backgrounds that are not listed before it.
    constexpr SingleLayer layers[] = {{20, 55, 124, 1, "b121", 0xD5E5F6, 0xD5E5F6},
                                      {21, 45, 124, 1, "b121", 0xD5E5F6, 0xD5E5F6},
                                      {41, 55, 124, 1, "b121", 0xD5E5F6, 0xD5E5F6},
                                      {18, 96, 96, 8, "login3", 0x5E7B86, 0x2570AF},
                                      {-1, 96, 96, 8, "login1", 0x8EC3FF, 0x42A2F7}};
    constexpr int mostRaised = 280;  // the background is raised by `h` pixels, but by no more than this
    if (h > mostRaised) hBack = GameCanvas::loadmap->maxHMap - mostRaised;
    if (isSkyMap()) {
        color = colorMini = 0xF2FAFA;
        mHImg = mWImg = mSpeedImg = mHBegin = {};
        return;
    }
    const auto* layer = layers;
    while (layer->id >= 0 && layer->id != typeMap) layer++;
    color = layer->color;
    colorMini = layer->colorMini;
    isNight = typeMap == 18;
    mHImg = {layer->height};
    mWImg = {layer->width};
    mSpeedImg = {layer->timesSlower};
    mHBegin = {hBack - layer->height};
    mImg = {load(layer->picture)};
}

void MapBackGround::placeClouds() {
    const int width = GameCanvas::loadmap->maxWMap;
    PosCloud = Array<Array<Ref<Point>>>(3);
    for (int row = 0; row < PosCloud.size(); row++) {
        PosCloud[row] = Array<Ref<Point>>(width / 250 + 1);
        // The x of clouds is in hundredths of a pixel.
        for (auto& cloud : PosCloud[row]) cloud = placeCloud(make<Point>(CRes::random(width) * 100), row);
    }
}

// Gives a cloud its height and speed. Row 0 flies highest and fastest.
Ref<Point> MapBackGround::placeCloud(const Ref<Point>& cloud, int row) const {
    cloud->y = valueMyRandom + 30 * row - 60 + (row == 1 ? 5 : 0) + CRes::random_Am_0(10);
    cloud->vx = -60 / (4 * row + 1);
    cloud->frame = row;
    return cloud;
}

// -- Scenery ---------------------------------------------------------------------------------------------------------

void MapBackGround::loadWindmills() {
    imgSeaLogin = {load("sea0")};  // for the login and loading screens
    if (fraChong && fraChongNho) return;
    fraChong = make<FrameImage>(load("chong"), 50, 50);
    fraChongNho = make<FrameImage>(load("chongnho"), 24, 24);
}

void MapBackGround::placeBoats() {
    PosObj = PosObj13;
    if (GameCanvas::loadmap->idMap == FOUNTAIN && !fraWater7) fraWater7 = make<FrameImage>(load("water7"), 3);
}

void MapBackGround::chooseTideSpeed() {
    valueTick = CRes::random(5, 10);           // ticks until the tide rises or falls by a pixel
    valueEndTurn = CRes::random(12, 21) * 10;  // ticks until the tide turns
}

void MapBackGround::placeCrowd() {
    const int width = GameCanvas::loadmap->maxWMap;
    PosObj.clear();
    for (int stretch = 0; stretch <= width; stretch += 120)
        for (const int place : PosObj20) {
            if (CRes::random(5) == 0) continue;
            if (int(PosObj.size()) == mostPeople) return;
            const int x = place + stretch + CRes::random_Am_0(3);
            const int pixelsDown = CRes::random(3);
            const int look = CRes::random(6);
            // The zeros are for stepCrowd. The last number is a transform: 2 mirrors the picture.
            PosObj.push_back({int16_t(x), int16_t(pixelsDown), int16_t(look), 0, 0, int16_t(x < width / 2 ? 2 : 0)});
        }
}

void MapBackGround::prepareTideAndCrowd() {
    chooseTideSpeed();
    placeCrowd();
}

// Seats a random group of spectators every 125 pixels, beginning near the right edge of the map.
void MapBackGround::seatSpectators() {
    constexpr int apart = 125;
    const auto& map = *GameCanvas::loadmap;
    const int shift = MotherCanvas::w < 320 ? 0 : MotherCanvas::w < 480 ? 24 : 34;
    const int right = map.maxWMap + shift + map.limitW % apart - map.maxWMap % apart;
    for (int group = 0; group <= map.maxWMap / apart + 1; group++)
        for (const auto& seat : posKhanGia[size_t(CRes::random(int(posKhanGia.size())))]) {
            const auto p = make<Point_Focus>(right + seat[0] - apart * group, hBack - seat[1]);
            p->dis = 2 * CRes::random(6);  // the frame in which he sits; in the next one he cheers
            mVecKhangia->addElement(p);
        }
}

void MapBackGround::placeWhale() {
    fraImgNew = make<FrameImage>(144, 37, 55);  // the spray when the whale lands
    whale = make<Point>(140, 0);
}

void MapBackGround::plantCacti() {
    isNight = true;
    // Plants a row of cacti. Of each four, the one with the number `hidden` (0 to 3) is not painted.
    const auto plant = [](int begin, int length, int hidden, bool areAlike) {
        constexpr int apart = 190;
        const int id = GameCanvas::loadmap->idMap;
        Array<Ref<Point>> cacti(length >= apart ? length / apart + 1 : 2);
        for (int i = 0; i < cacti.size(); i++) {
            cacti[i] = make<Point>(begin + apart * i);
            cacti[i]->frame = areAlike ? 0 : (i + id) % 2;
            cacti[i]->isSmall = (i + id) % 4 == hidden;  // isSmall means: not painted
        }
        return cacti;
    };
    const int width = GameCanvas::loadmap->maxWMap;
    posXuongRong = plant(-30, width + 30, 1, false /* two kinds */);
    posXuongRong2 = plant(90, width - 90, 3, true /* all alike */);
}

void MapBackGround::useSnowyIsland() {
    PosObj = PosObj15;
    PosObj2 = PosObj16;
    imgSpec = load("b121");
    if (isReduced()) color = colorMini;
    dropSkyWhenReduced();
}

void MapBackGround::dropSkyWhenReduced() {
    if (isReduced()) imgSky = nullptr;
}

bool MapBackGround::isDarkCave() {
    const int id = GameCanvas::loadmap->idMap;
    return id >= 167 && id <= 176;
}

void MapBackGround::darkenCave() {
    if (isDarkCave()) color = colorMini = 0x0C131B;
}

// Sets the colour, the pictures and the layers of the tower. Its floors are the maps 195 to 198.
void MapBackGround::prepareTower() {
    const int id = GameCanvas::loadmap->idMap;
    switch (id) {
        case 195:
            color = 0xBA7AAA;
            break;
        case 196:
            color = 0xC1AE9C;
            break;
        case 197:
            color = 0xE7EFBD;
            break;
        case 198:
            color = 0x414365;
            break;
        default:
            color = 0;
    }
    colorMini = color;
    const auto picture = load("b" + std::to_string(id - 2));
    mImg = {picture};
    if (id == 198) mWImg = {124};
    if (id != 197) return;
    mHImg = {95, 140};
    mWImg = {99, 99};
    mSpeedImg = {1, 1};
    mImg = {picture, picture};
}

// -- Fixed scenery ---------------------------------------------------------------------------------------------------

// Islands and boats: picture, x, y.
const MapBackGround::Table MapBackGround::PosObj12 = {{2, 100, 0}, {3, 160, 0}, {3, 280, 0}};
const MapBackGround::Table MapBackGround::PosObj13 = {{2, 40, 10}, {3, 80, 3}, {3, 180, 1}, {2, 300, 14}};
const MapBackGround::Table MapBackGround::PosObj14 = {{3, 80, 0}, {2, 140, 0}, {2, 260, 0}, {4, 70, 8},
                                                      {5, 20, 1}, {5, 230, 4}, {4, 290, 10}};
// Mountains of the snowy island: picture, x, how far up.
const MapBackGround::Table MapBackGround::PosObj15 = {{1, 0, 47}, {2, 26, 56}, {3, 62, 75}, {2, 110, 56}, {1, 144, 47}};
// Firs of the snowy island: unused, x, how far up.
const MapBackGround::Table MapBackGround::PosObj16 = {
    {0, 10, 47},  {0, 45, 50},  {0, 105, 54}, {0, 120, 57}, {0, 180, 52}, {0, 210, 48}, {0, 230, 47},
    {0, 280, 50}, {0, 310, 52}, {0, 30, 32},  {0, 140, 27}, {0, 205, 30}, {0, 270, 33}};
// Clouds, some with a house or a tree: picture, transform, x, y.
const MapBackGround::Table MapBackGround::PosObj17 = {
    {2, 0, -50, -180}, {2, 0, 280, -210}, {2, 2, 200, -200}, {2, 2, 105, -175},  {3, 2, 170, -125},  {3, 2, 20, -240},
    {3, 2, 35, -75},   {3, 2, 260, -95},  {5, 0, 20, -235},  {3, 0, 20, -200},   {5, 0, -60, -150},  {0, 0, 110, -174},
    {1, 2, 16, -51},   {1, 2, -190, -54}, {1, 0, 270, -56},  {3, 0, -339, -170}, {4, 0, -188, -157}, {3, 2, -65, -115},
    {4, 2, 105, -130}, {4, 0, 260, -164}, {4, 0, 300, -260}, {4, 0, 200, -255}};
const MapBackGround::Table MapBackGround::PosObj18 = {
    {0, 0, -127, -165}, {2, 0, 20, -115},  {4, 0, 25, -80},   {2, 2, 260, -135},  {3, 2, 262, -105}, {4, 2, 222, -185},
    {4, 0, 160, -65},   {4, 0, -110, -45}, {4, 0, -80, -165}, {5, 2, 56, -195},   {0, 2, 192, -129}, {1, 0, -120, 0},
    {1, 2, 110, 0},     {3, 2, 192, -95},  {3, 0, 56, -160},  {3, 0, -127, -130}, {4, 2, -212, -75}};
const MapBackGround::Table MapBackGround::PosObj19 = {
    {5, 0, -30, -12},   {0, 0, 30, -10},    {5, 2, 52, -195},   {3, 2, 52, -160},  {0, 2, 72, -120},
    {0, 0, -106, -133}, {2, 0, -139, -190}, {5, 0, -180, -193}, {3, 0, 72, -85},   {3, 0, -106, -100},
    {3, 0, -180, -160}, {2, 2, 190, -160},  {4, 0, 200, -120},  {3, 0, 180, -205}, {3, 0, -100, -205}};
const MapBackGround::Table MapBackGround::PosObj25 = {{0, 2, 52, -160},   {0, 0, 72, -85},   {1, 0, -106, -100},
                                                      {0, 0, -180, -160}, {1, 0, 200, -120}, {0, 0, 180, -205},
                                                      {1, 0, -100, -205}};
// Leaves of the beanstalk: x, y, leaf, behind the stalk (0) or in front of it (1).
const MapBackGround::Table MapBackGround::PosObj21 = {
    {20, -42, 1, 0}, {-24, -79, 0, 1}, {-14, -167, 3, 1}, {26, -178, 2, 0}, {16, -115, 1, 1}};
// Plants of the jungle: x, y, picture.
const MapBackGround::Table MapBackGround::PosObj22 = {{120, 10, 3}, {250, -5, 4}, {380, 3, 3}, {500, -10, 3},
                                                      {630, 5, 4},  {750, 8, 3},  {900, 0, 4}};
const MapBackGround::Table MapBackGround::PosObj23 = {{60, 5, 5}, {190, 0, 6}, {320, -5, 5}, {450, 3, 6}};
const MapBackGround::Table MapBackGround::PosObj24 = {{30, 0, 8}, {110, -5, 7}, {200, 5, 7}, {300, 3, 8}};
// Where people stand in each stretch of 120 pixels.
const std::vector<int16_t> MapBackGround::PosObj20 = {16, 30, 40, 65, 76, 84, 98, 108};
// Groups of spectators: the x of each seat, and how far up it lies.
const std::vector<MapBackGround::Table> MapBackGround::posKhanGia = {
    {{73, 16}, {55, 13}, {28, 9}, {49, 3}, {40, 1}, {64, -2}},
    {{53, 17}, {80, 13}, {57, 4}, {64, 3}, {33, 0}},
    {{23, 16}, {65, 15}, {48, 7}, {77, -3}},
    {{77, 5}, {55, 4}, {28, 1}, {43, 0}, {62, -2}}};
