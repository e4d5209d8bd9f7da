#pragma once
#include <vector>

#include "platform/handles.h"

class FrameImage;
class Point;
class mGraphics;
class mImage;

// The crossing into the sky, up a waterfall whose water rises. The whole party sails on one ship.
class MapGotoSky {
public:
    static void setPos();  // lays out the scene
    static void update();
    static void paint(mGraphics& g);
    static void updateKeyRhythm();  // sends the arrow that the player presses
    static void paintRhythm(mGraphics& g);
    static void SetPosNextMove();  // steers the ship to the place mGo[stepMove]
    // Begins a part of the crossing. `type` is one of Player::GOTO_SKY_BEGIN and the constants beside it.
    static void setTypeMoveStrait(int8_t type);

    inline static ofHero<int> hMax = 0, wMax = 0;  // the size of the scene
    // The waterfall: its left edge, its foot, its width and its height.
    inline static ofHero<int> x = 140, y = 0, w = 0, h = 0;
    // The ship sails to the places in mGo one after the other. stepMove is the index of the next one.
    struct Place {
        int x, y;
    };
    inline static ofHero<std::vector<Place>> mGo;
    inline static ofHero<int> stepMove = 0;
    // Whether the ship has reached the waterfall. From then on its wake is drawn with other pictures.
    inline static ofMap<bool> isBeginEffBoat = false;
    inline static ofHero<bool> isStopUpdateCamera = false;  // whether the camera no longer follows the ship
    inline static ofHero<int> tickGo = 0;                   // ticks since the crossing began
    inline static ofHero<int> valueGo = 0;                  // the higher, the more clouds drift past; at most 20

private:
    using List = Ref<mVector<Point>>;

    static void LoadImage();
    static void setWay(const std::vector<Place>& places);
    static void makeWaterfall();
    static void makeSea();
    static void makeCloudBank();
    // Adds foam at the foot of the waterfall. Its speed to the side is vxLeft at the left end, vxMiddle in the middle,
    // and random at the right end.
    static void addFoam(int vxLeft, int vxMiddle);
    static void updateWaterfall();
    static void updateSea();
    static void updateClouds();
    static void addWaves();
    static void updateActionPlayer();
    static void followWay();
    static void paintFarClouds(mGraphics& g);
    static void paintSea(mGraphics& g);
    static void paintWaterfall(mGraphics& g);
    static void paintClouds(mGraphics& g, bool areInFront);
    static void paintFoam(mGraphics& g, const List& list);

    inline static ofHero<List> vecEff_Song_Ria;       // spray at both sides of the waterfall
    inline static ofHero<List> vecEff_Song_Giua;      // bands of waves on the waterfall
    inline static ofHero<List> vecEff_Song_Nho;       // small waves on the waterfall
    inline static ofHero<List> vecEff_Song_Keo;       // foam at the foot of the waterfall
    inline static ofHero<List> vecEff_Song_Bien;      // the sea around the foot of the waterfall
    inline static ofHero<List> vecEff_Song_Bien_Nho;  // the sea along the lower edge of the scene
    inline static ofHero<List> vecEff_May;            // clouds that drift past
    inline static ofHero<List> vecEff_May_Goto;       // the bank of clouds at the top
    inline static ofHero<List> vecEff_Die;            // the splash if the ship falls off the waterfall
    // Sheets of waves, spray and foam.
    inline static ofRun<std::vector<Ref<FrameImage>>> fraEffSky;
    // Pictures of the clouds that drift past, of the bank of clouds at the top, and of clouds far away.
    inline static ofRun<std::vector<Ref<mImage>>> mcloud, mcloudGoto, mcloudFar;
};
