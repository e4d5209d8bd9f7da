#pragma once
#include "platform/handles.h"

class MainImage;
class Point;
class mGraphics;
class mImage;

// The voyage to the temple, under swinging axes. The whole party rides on one ship.
class MapGotoTemple {
public:
    static void setPos();
    static void update();
    static void paint(mGraphics& g);
    static void updateKeyRhythm();
    static void paintRhythm(mGraphics& g);
    // Does nothing, as the ship stays where it is.
    static void SetPosNextMove() {}
    static void setTypeMoveStrait(int8_t type);

    inline static ofHero<Ref<mVector<Point>>> vecAxe;
    // Where the ship sails, how far it sways, and how fast the sea goes by.
    inline static ofHero<int> xHardCode = 0, yHardCode = 0, range = 0, vxHardCode = 6;
    inline static ofHero<int> xCamOffline = 0;  // how far the sea has moved; below 0, as it moves to the left
    // finalAxe is 1 as soon as the last axe is due, and finalMove is 1 when that axe has hit the ship.
    inline static ofHero<int8_t> finalAxe = 0, finalMove = 0;

private:
    static void updateActionPlayer();
    static void addAxe();
    static void updateAxe();
    static void paintScene(mGraphics& g);
    static void paintAxe(mGraphics& g, const Ref<Point>& p);

    inline static ofRun<Ref<mImage>> imgAxe;
    inline static ofRun<Ref<MainImage>> imgTile, imgTileWater;
    // Whether the ship has last swayed to the right, whether an axe is due, and in how many ticks.
    inline static ofHero<bool> right = false, createAxe = false;
    inline static ofHero<int> tickAxe = 0;
};
