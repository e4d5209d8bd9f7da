#pragma once
#include "platform/handles.h"

class MainImage;
class Point;
class mGraphics;
class mImage;

// The crossing to the temple, under swinging axes. The whole party sails on one ship.
class MapGotoTemple {
public:
    static void setPos();  // begins the crossing
    static void update();
    static void paint(mGraphics& g);
    static void updateKeyRhythm();  // sends the arrow that the player presses
    static void paintRhythm(mGraphics& g);
    static void SetPosNextMove() {}              // does nothing
    static void setTypeMoveStrait(int8_t type);  // sets the stage of the crossing: GOTO_SKY_BEGIN ... GOTO_FINISH

    inline static ofHero<Ref<mVector<Point>>> vecAxe;
    inline static ofHero<int> xHardCode = 0, yHardCode = 0;  // where the ship sails on the screen
    inline static ofHero<int> range = 0;                     // how far the ship sways to each side, in pixels
    inline static ofHero<int> vxHardCode = 6;                // how many pixels the sea goes by in a tick
    inline static ofHero<int> xCamOffline = 0;  // how far the sea has moved to the left, as a negative number
    // When the crossing fails, one last axe comes. finalAxe is 1 from then on, finalMove is 1 when this axe has hit the
    // ship.
    inline static ofHero<int8_t> finalAxe = 0, finalMove = 0;

private:
    static void updateActionPlayer();  // decides where the ship sways, and when an axe is due
    static void addAxe();
    static void updateAxe();
    static void paintScene(mGraphics& g);
    static void paintAxe(mGraphics& g, const Ref<Point>& p);

    inline static ofRun<Ref<mImage>> imgAxe;
    inline static ofRun<Ref<MainImage>> imgTile, imgTileWater;
    inline static ofHero<bool> right = false;      // whether the ship sways to the right
    inline static ofHero<bool> createAxe = false;  // whether another axe is about to appear
    inline static ofHero<int> tickAxe = 0;         // in how many ticks that axe appears
};
