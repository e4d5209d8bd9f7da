#pragma once
#include <vector>

#include "platform/handles.h"

class FrameImage;
class Point;
class mGraphics;
class mImage;

// The voyage up a waterfall that rises into the sky. The whole party rides on one ship.
class MapGotoSky {
public:
    static void setPos();
    static void update();
    static void paint(mGraphics& g);
    static void updateKeyRhythm();
    static void paintRhythm(mGraphics& g);
    static void SetPosNextMove();
    static void setTypeMoveStrait(int8_t type);

    inline static ofHero<int> hMax = 0, wMax = 0;  // the size of the scene
    // The left edge, the foot and the size of the rising water.
    inline static ofHero<int> x = 140, y = 0, w = 0, h = 0;
    // The places to which the ship sails in turn, and the index of the next one.
    struct Place {
        int x, y;
    };
    inline static ofHero<std::vector<Place>> mGo;
    inline static ofHero<int> stepMove = 0;
    // Whether the ship has reached the rising water. From there on it leaves the wake of ships in the sky.
    inline static ofMap<bool> isBeginEffBoat = false;
    inline static ofHero<bool> isStopUpdateCamera = false;
    // Ticks since the voyage began, and how thick the clouds have become.
    inline static ofHero<int> tickGo = 0, valueGo = 0;

private:
    using List = Ref<mVector<Point>>;

    static void LoadImage();
    static void setWay(const std::vector<Place>& heights);
    static void makeWater();
    static void makeSea();
    static void makeCloudBank();
    static void addFoam(int vxLeft, int vxMiddle);
    static void updateWater();
    static void updateSea();
    static void updateClouds();
    static void addWaves();
    static void updateActionPlayer();
    static void followWay();
    static void paintFarClouds(mGraphics& g);
    static void paintSea(mGraphics& g);
    static void paintWater(mGraphics& g);
    static void paintClouds(mGraphics& g, bool areAhead);
    static void paintFoam(mGraphics& g, const List& list);

    // Spray at both sides of the water, bands of waves, small waves, foam at the foot; the sea around the foot and
    // along the lower edge; clouds that pass, and those above; the splash when the ship is thrown off.
    inline static ofHero<List> vecEff_Song_Ria, vecEff_Song_Giua, vecEff_Song_Nho, vecEff_Song_Keo, vecEff_Song_Bien,
        vecEff_Song_Bien_Nho, vecEff_May, vecEff_May_Goto, vecEff_Die;
    inline static ofRun<std::vector<Ref<FrameImage>>> fraEffSky;
    inline static ofRun<std::vector<Ref<mImage>>> mcloud, mcloudGoto, mcloudFar;
};
