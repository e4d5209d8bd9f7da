#pragma once
#include "platform/handles.h"

class Point;
class mGraphics;
class mImage;

// The voyage through a strait: the coast slides by, the ship dodges rocks, and the player answers rows of arrows. In
// the end the ship is wrecked, or sails out into the open.
class MapOff_Strait {
public:
    static void updateStrait();
    static void paintStrait(mGraphics& g);
    static void updateKeyRhythm();
    static void paintRhythm(mGraphics& g);
    static void moveTypeKeypad();
    static void setTypeMoveStrait(int8_t type);
    static void changeFinish();

    // Waves at the cliff and on the sea, rocks, spray around a wreck and at the cliff.
    inline static ofHero<Made<mVector<Point>>> vecSongTuong, vecSongBien, vecDaBien, vecEffDie, vecEffSongTuong;
    // The pictures of the scene, loaded when they are first needed.
    inline static ofRun<Array<Ref<mImage>>> mImgMapOffline;
    // The milliseconds that the player has for a task, when it came, and the ticks until a timeout is reported again.
    inline static ofHero<int> timeStrait = 0;
    inline static ofHero<int64_t> timebegin = 0;
    inline static ofHero<int> tickSendDie = 0;
    // Where the ship sails on the screen, and how many pixels the coast slides by in a tick.
    inline static ofHero<int> xHardCodeMapStrait = 0, yHarcodeMapStrait = 0, vxHardcodeStrait = 6;
    // Where the coast began at the left edge, and how far it has moved since.
    inline static ofHero<int> xOffline = 0, yOffline = 0, xCamOffline = 0, yCamOffline = 0;
    // Whether the last part has begun: the coast falls away, and the ship is through.
    inline static ofHero<bool> isFinish = false;
    // How many repaints are skipped when the last part begins.
    inline static ofHero<int> tickNoPaint = 0;
    // Ticks until the next rock may come.
    inline static ofHero<int> tickAddDa = 0;

private:
    static void loadImgStrait();
    // Returns how much lower the coast is `along` pixels further on.
    static int slope(int along);
    static void updateEffDie();
    static void updateEffSongTuong();
    static void addRock();
    static void addDaBien();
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
