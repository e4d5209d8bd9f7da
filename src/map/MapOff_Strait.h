#pragma once
#include "platform/handles.h"

class Point;
class mGraphics;
class mImage;

// The crossing of a strait: the ship dodges rocks while the player answers rows of arrows. The other crossings share
// its challenge and its touch pad.
class MapOff_Strait {
public:
    // Makes the lists of the scene empty; part of the game's start.
    static void makeStatics();
    static void stop();

    static void updateStrait();
    static void paintStrait(mGraphics& g);
    static void updateKeyRhythm();
    static void paintRhythm(mGraphics& g);
    static void moveTypeKeypad();
    static void setTypeMoveStrait(int8_t type);
    static void changeFinish();

    // Waves at the cliff and on the sea, rocks, spray around a wreck and at the cliff.
    inline static Ref<mVector<Point>> vecSongTuong, vecSongBien, vecDaBien, vecEffDie, vecEffSongTuong;
    // The pictures of the scene, loaded when they are first needed.
    inline static Array<Ref<mImage>> mImgMapOffline;
    // The time for a challenge, when it came, and a pause between two reports that it ran out.
    inline static int timeStrait = 0;
    inline static int64_t timebegin = 0;
    inline static int tickSendDie = 0;
    inline static int xHardCodeMapStrait = 0, yHarcodeMapStrait = 0, vxHardcodeStrait = 6;
    inline static int xOffline = 0, yOffline = 0, xCamOffline = 0, yCamOffline = 0;
    inline static bool isFinish = false;
};
