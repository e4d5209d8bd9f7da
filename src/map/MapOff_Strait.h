#pragma once
#include "platform/handles.h"

class Point;
class mGraphics;
class mImage;

// The crossing through a strait. The coast slides by, and the player presses the arrows that are shown in a row, so
// that the ship dodges the rocks. In the end the ship is wrecked, or sails out into the open.
class MapOff_Strait {
public:
    static constexpr int laneHeight = 24;  // in pixels; the ship sails in one of four lanes

    static void updateStrait();
    static void paintStrait(mGraphics& g);
    static void updateKeyRhythm();               // sends the arrow that the player presses
    static void paintRhythm(mGraphics& g);       // paints the row of arrows
    static void moveTypeKeypad();                // reads a tap on the arrows of a touch screen
    static void setTypeMoveStrait(int8_t type);  // lets the ship sail on, fail or arrive: a Player::STRAIT_ constant
    static void changeFinish();                  // begins the last part of the crossing

    inline static ofHero<Made<mVector<Point>>> vecSongTuong;     // waves at the cliff
    inline static ofHero<Made<mVector<Point>>> vecSongBien;      // waves on the sea
    inline static ofHero<Made<mVector<Point>>> vecDaBien;        // rocks
    inline static ofHero<Made<mVector<Point>>> vecEffDie;        // spray around a wreck
    inline static ofHero<Made<mVector<Point>>> vecEffSongTuong;  // spray at the cliff
    inline static ofRun<Array<Ref<mImage>>> mImgMapOffline;      // the pictures of the scene
    inline static ofHero<int> timeStrait = 0;     // how many milliseconds the player has for a row of arrows
    inline static ofHero<int64_t> timebegin = 0;  // when that row came
    inline static ofHero<int> tickSendDie = 0;    // ticks until the game tells the server again that time is up
    inline static ofHero<int> xHardCodeMapStrait = 0, yHarcodeMapStrait = 0;  // where the ship sails on the screen
    inline static ofHero<int> vxHardcodeStrait = 6;              // how many pixels the coast slides by in a tick
    inline static ofHero<int> xOffline = 0, yOffline = 0;        // the left end of the coast, before it moves
    inline static ofHero<int> xCamOffline = 0, yCamOffline = 0;  // how far the coast has moved
    // Whether the last part of the crossing has begun: the coast slopes down, and the ship leaves the strait.
    inline static ofHero<bool> isFinish = false;
    inline static ofHero<int> tickNoPaint = 0;  // how many more repaints skip the scene; 5 when the last part begins
    inline static ofHero<int> tickAddDa = 0;    // ticks until the next rock may come

private:
    static void loadImgStrait();
    // Returns how many pixels lower the coast is after `along` pixels to the right.
    static int slope(int along);
    static void updateEffDie();
    static void updateEffSongTuong();
    static void addRock();    // adds a rock at once
    static void addDaBien();  // adds a rock now and then
    static void updateSongTuong();
    static void updateSongBien();
    static void updateDaBien();
    static void updateStraitFail();
    static void addEffSongTuong();
    static void reportTimeOut();
    static void paintLand(mGraphics& g, int x, int y);
    static void paintWaves(mGraphics& g, int x, int y);
    static void paintSprays(mGraphics& g, const Ref<mVector<Point>>& list, int up);
    static void paintDa(mGraphics& g, const Ref<Point>& p);
};
