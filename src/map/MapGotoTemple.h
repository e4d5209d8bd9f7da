#pragma once
#include "platform/handles.h"

class MainImage;
class Point;
class mGraphics;
class mImage;

// The crossing to the temple, under swinging axes. All of the party ride on one ship.
class MapGotoTemple {
public:
    static void setPos();
    static void update();
    static void paint(mGraphics& g);
    static void updateKeyRhythm();
    static void paintRhythm(mGraphics& g);
    // The ship stays where it is.
    static void SetPosNextMove() {}
    static void setTypeMoveStrait(int8_t type);

    inline static ofHero<Ref<mVector<Point>>> vecAxe;
    // Where the ship sails, how far it sways, and how fast the sea goes by.
    inline static ofHero<int> xHardCode = 0, yHardCode = 0, range = 0, vxHardCode = 6;
    inline static ofHero<int> xCamOffline = 0;
    // finalAxe: the last axe has been ordered. finalMove: that axe has hit.
    inline static ofHero<int8_t> finalAxe = 0, finalMove = 0;

private:
    static void updateActionPlayer();
    static void addAxe();
    static void updateAxe();
    static void paintScene(mGraphics& g);
    static void paintAxe(mGraphics& g, const Ref<Point>& p);

    inline static ofRun<Ref<mImage>> imgAxe;
    inline static ofRun<Ref<MainImage>> imgTile, imgTileWater;
    // The ship's last sway was to the right; an axe is due, so many ticks from now.
    inline static ofHero<bool> right = false, createAxe = false;
    inline static ofHero<int> tickAxe = 0;
};
