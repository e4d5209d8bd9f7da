#pragma once
#include <array>
#include <cstdint>
#include <vector>

#include "platform/handles.h"

struct BackGroundKind;
class FrameImage;
class Point;
class Point_Focus;
class mGraphics;
class mImage;

// What lies behind a map, the login screens, or the picture between two maps: sky, layers that scroll slower than the
// camera, clouds, and scenery.
class MapBackGround : public Object {
public:
    void create();

    // Background `type`, raised by `h` pixels, for the current map.
    void setBackGround(int8_t type, int16_t h);
    // False for the few backgrounds that stay whole when backgrounds are reduced.
    bool checkDonotLow() const;
    // Do players want, or bear, one strip only?
    static bool isReduced();
    // Is there nothing but sky below the map?
    static bool isSkyMap();

    void update();
    void updateCloud();
    void loadImgCloud(bool islogin);
    void loadImageCloudNight();
    void setSkySnow();
    void setSkyDragon();
    void setDark();

    void paint(mGraphics& g);
    void paintSky(mGraphics& g);
    void paintCloud(mGraphics& g);
    void paintCloudNight(mGraphics& g);
    // Over the tiles.
    void paintLast(mGraphics& g);
    // Two rows of waves along the lower edge of the map, from a strip of four frames.
    void paintSeaLast(mGraphics& g, const Ref<mImage>& img, int w, int h, int hbegin, int apart = 10);

    // Behind the login screens.
    void setBGLogin();
    void addObj();
    void loadBGLogin();
    void loadImgStar();
    void updateCloudLogin();
    void updateBoat();
    void paintBgLogin(mGraphics& g);
    void paintCloudLogin(mGraphics& g);
    void paintStarLogin(mGraphics& g);
    void paintObjFristLogin(mGraphics& g);
    void paintObjLastLogin(mGraphics& g);
    // Between two maps.
    void setBGLoading();
    void paintBgLoading(mGraphics& g);
    void paintObjLoading(mGraphics& g);

    using Table = std::vector<std::vector<int16_t>>;
    using Pictures = Array<Ref<mImage>>;

    int8_t typeMap = 0;
    // One entry a layer, the nearest first: height above the one before, width of a tile, how many times slower than
    // the camera it scrolls, top.
    Array<int> mHImg;
    Array<int> mWImg;
    Array<int> mSpeedImg;
    Array<int> mHBegin;
    int hLimit = 0;
    int valueMyRandom = 0;
    int hEff = 0;
    int valueTick = 3;
    int valueEndTurn = 150;
    int yplusCloud = 0;
    int hSky = 0;
    int hBack = 0;
    bool isEff = false;
    bool isEffKhangia = false;
    bool isNight = false;
    Ref<mVector<Point_Focus>> mVecKhangia;
    Ref<mVector<Point>> mVecThunder;
    Array<Array<Ref<Point>>> PosCloud;
    Ref<Point> whale;
    // -- What single backgrounds have and do, see BackGroundKind ---------------------------------------------------
    void loadWindmills();
    void placeBoats();
    void drawTide();
    void drawCrowd();
    void drawTideAndCrowd();
    void seatSpectators();
    void callWhale();
    void plantCacti();
    void useSnowyIsland();
    void dropSkyWhenReduced();
    void darkenCave();
    void colourTower();
    void stepTide();
    void stepTimedTide();
    void stepCrowd();
    void stepTideAndCrowd();
    void stepSpectators();
    void stepWhale();
    // Where the scenery that passes by itself has come to.
    int runOn();
    static bool isDarkCave();
    // The one map where boats lie beside a fountain.
    static constexpr int FOUNTAIN = 191;
    // The background whose whole sea has a tide.
    static constexpr int HIGH_SEA = 8;

    // The scenery of the current background.
    Table PosObj;
    Table PosObj2;
    // The layers' pictures, then those of the scenery.
    Pictures mImg;
    Pictures mImgCloud;
    Pictures imgBgLogin;
    Pictures imgSeaLogin;
    Pictures mImgCloudNight;
    Ref<mImage> imgSpec;
    Ref<mImage> imgSky;
    Ref<mImage> imgThunder;
    Ref<FrameImage> fraStar;
    Ref<FrameImage> fraImgNew;
    int color = 0;
    int colorMini = 0;
    int8_t lastMap = -1;
    Array<Ref<Point>> posXuongRong;
    Array<Ref<Point>> posXuongRong2;
    int xCamOffline = 0;
    int yeff = 0;
    int8_t indexBg = 0;
    Array<Ref<Point>> mPointObj;

    // Fixed scenery, by the name of its table.
    static const Table PosObj12, PosObj13, PosObj14, PosObj15, PosObj16, PosObj17, PosObj18, PosObj19, PosObj21,
        PosObj22, PosObj23, PosObj24, PosObj25;
    static const std::vector<int16_t> PosObj20;
    static const std::vector<Table> posKhanGia;

    inline static ofRun<Ref<FrameImage>> fraChong;
    inline static ofRun<Ref<FrameImage>> fraChongNho;
    inline static ofRun<Ref<FrameImage>> fraWater7;
    inline static ofRun<int> tickRanThunder = 10;

private:
    void setReduced(int h);
    void stepThunder();
    void layClouds();
    Ref<Point> placeCloud(const Ref<Point>& cloud, int row) const;
    void paintCloudRows(mGraphics& g, const Pictures& pictures, int rise) const;
    void layLoginClouds(int up, int apart);
    void layStars(int each, int up);
    static Ref<Point> makeBoat(int up);
    void paintSkyLogin(mGraphics& g);
    void paintThings(mGraphics& g, int from, int to);
};
