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

// The background of a map, of the login screens, or of the screen between two maps: sky, layers that scroll slower than
// the camera, clouds, and scenery.
class MapBackGround : public Object {
public:
    void create();

    // Sets up background `type` for the current map, raised by `h` pixels.
    void setBackGround(int8_t type, int16_t h);
    // Despite its name, returns true if this background can be reduced to one layer or, in the sky, to a plain colour.
    bool checkDonotLow() const;
    // Whether backgrounds are reduced like that: with low graphics, or because the player wants plainer backgrounds.
    static bool isReduced();
    // Whether the map lies in the sky.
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
    // Paints what lies over the tiles, such as a shore.
    void paintLast(mGraphics& g);
    // Paints two rows of waves along the lower edge of the map, from a strip of four frames.
    void paintSeaLast(mGraphics& g, const Ref<mImage>& img, int w, int h, int hbegin, int apart = 10);

    // The scene behind the login screens.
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
    // The scene between two maps.
    void setBGLoading();
    void paintBgLoading(mGraphics& g);
    void paintObjLoading(mGraphics& g);

    using Table = std::vector<std::vector<int16_t>>;
    using Pictures = Array<Ref<mImage>>;

    int8_t typeMap = 0;  // the number of the background
    // One entry for each layer, the nearest first.
    Array<int> mHImg;           // how many pixels its top lies above that of the layer before
    Array<int> mWImg;           // the width of its picture
    Array<int> mSpeedImg;       // how many times slower than the camera it scrolls
    Array<int> mHBegin;         // the y of its top
    int hLimit = 0;             // raises the clouds by so many pixels
    int valueMyRandom = 0;      // roughly the y of the lowest clouds
    int hEff = 0;               // the height of the tide, in pixels
    int valueTick = 3;          // every so many ticks, stepBigTide lets the tide rise or fall by a pixel
    int valueEndTurn = 150;     // every so many ticks, stepBigTide lets the tide turn
    int yplusCloud = 0;         // lowers the clouds by so many pixels
    int hSky = 0;               // how many pixels the sky reaches above the top of the nearest layer
    int hBack = 0;              // the y of the foot of the layers
    bool isEff = false;         // whether the tide is falling
    bool isEffKhangia = false;  // whether the spectators cheer
    bool isNight = false;
    Ref<mVector<Point_Focus>> mVecKhangia;
    Ref<mVector<Point>> mVecThunder;
    Array<Array<Ref<Point>>> PosCloud;
    Ref<Point> whale;
    // -- What only some backgrounds need, see BackGroundKind::Extras -----------------------------------------------
    void loadWindmills();
    void placeBoats();
    void chooseTideSpeed();  // for stepBigTide
    void placeCrowd();       // people who stand
    void prepareTideAndCrowd();
    void seatSpectators();  // people who sit in an arena
    void placeWhale();
    void plantCacti();
    void useSnowyIsland();
    void dropSkyWhenReduced();
    void darkenCave();
    void prepareTower();
    void stepTide();     // a tide of up to 6 pixels
    void stepBigTide();  // a tide of up to 12 pixels
    void stepCrowd();
    void stepTideAndCrowd();
    void stepSpectators();
    void stepWhale();
    // Moves the jungle beside the crossing to the temple. Returns how far it has moved to the left in all, as a
    // negative number.
    int moveJungle();
    static bool isDarkCave();
    // The number of the one map where boats lie beside a fountain.
    static constexpr int FOUNTAIN = 191;
    // The number of the background whose clouds rise and fall with the tide.
    static constexpr int TIDAL_SEA = 8;

    // The scenery of the current background.
    Table PosObj;
    Table PosObj2;

    Pictures mImg;  // of the layers and the scenery
    Pictures mImgCloud;
    Pictures imgBgLogin;
    Pictures imgSeaLogin;
    Pictures mImgCloudNight;
    Ref<mImage> imgSpec;  // a sea with ice
    Ref<mImage> imgSky;
    Ref<mImage> imgThunder;
    Ref<FrameImage> fraStar;
    Ref<FrameImage> fraImgNew;  // the spray when the whale lands
    int color = 0;              // of the sky
    int colorMini = 0;          // of the ground or the sea
    int8_t lastMap = -1;        // the number of the background that was last loaded in full; -1 for none
    // Two rows of cacti.
    Array<Ref<Point>> posXuongRong;
    Array<Ref<Point>> posXuongRong2;
    int xCamOffline = 0;          // how far the jungle has moved
    int yeff = 0;                 // how many pixels the background has moved down with the camera
    int8_t indexBg = 0;           // in imgBgLogin, the first of the two pictures for the time of day
    Array<Ref<Point>> mPointObj;  // the boat, and the other things behind the login screens

    // Tables of fixed scenery.
    static const Table PosObj12, PosObj13, PosObj14, PosObj15, PosObj16, PosObj17, PosObj18, PosObj19, PosObj21,
        PosObj22, PosObj23, PosObj24, PosObj25;
    static const std::vector<int16_t> PosObj20;
    static const std::vector<Table> posKhanGia;

    inline static ofRun<Ref<FrameImage>> fraChong;     // the near windmills
    inline static ofRun<Ref<FrameImage>> fraChongNho;  // the far windmills
    inline static ofRun<Ref<FrameImage>> fraWater7;    // the fountain
    inline static ofRun<int> tickRanThunder = 10;      // ticks since lightning lit up the sky

private:
    void setReduced(int h);
    void stepThunder();
    void placeClouds();
    Ref<Point> placeCloud(const Ref<Point>& cloud, int row) const;
    void paintCloudRows(mGraphics& g, const Pictures& pictures, int pixelsUp) const;
    void placeLoginClouds(int up, int apart);
    void placeStars(int wPerStar, int up);
    static Ref<Point> makeBoat(int up);
    void paintSkyLogin(mGraphics& g);
    void paintThings(mGraphics& g, int from, int to);
};
