#pragma once
#include <cstdint>

#include "platform/myReader.h"
#include "ui/MainScreen.h"

// Stands between two maps: clears the old one, waits for the new one, and lets the hero enter it. A map that does not
// come, or comes broken, is asked for again; in the end the player is told and chooses.
class LoadMapScreen : public MainScreen {
public:
    void create();
    using MainScreen::Show;
    void Show() override;
    void paint(mGraphics& g) override;
    void update() override;
    void setxyPlus12() override;
    void commandPointer(int index, int subIndex) override;
    // Screens that must be made anew on the next map.
    static void checkDelInstance();

    // The change leads to this map. Called after Show.
    void expectMap(int16_t idMap);
    // What has come was of no use.
    void requestMapAgain();

    // The arrival.
    void setMapSea();
    static void goToMapSea();
    static void PlayMusicLang();
    void CheckHuongDanVaoLang();
    static bool checkMapDontshow();

    // The new map has been read. Until then readers drop attacks and moves.
    inline static ofMap<bool> isNextMap = false;
    // The first map waits for the table of monsters.
    inline static ofRun<bool> isLoadDataMon = false;
    inline static ofMap<bool> isPaintBack = true;
    inline static ofMap<bool> isSuperBoss = false;
    inline static ofHero<int8_t> IDBack = 0;
    // The hero 0 simply stands there, 1 appears, 2 walks in from the side.
    inline static ofHero<int8_t> typeChangeMap = 0;
    inline static ofHero<int16_t> HBack = 0;
    // -1 not known yet, 0 ground, 1 sky.
    inline static ofRun<int8_t> isMapSky = -1;
    inline static ofRun<int8_t> countLoadMap = 0;

    int64_t time = 0;
    Bytes mItemMap;
    int tick = 0;
    int tickPaintMap = 0;
    int8_t area = -1;
    // The last window that the server has opened meanwhile. It comes up when the hero has arrived.
    Ref<MainScreen> windowWaiting;

private:
    static bool hasVoyageScene();
    void finish();
    void enter();
    void walkInFromEdge();
    void stopAutoPlay();
    void showLoadFailure();

    int16_t idMapNext = 0;
    int64_t timeAsked = 0;
    int timesAsked = 0;
};
