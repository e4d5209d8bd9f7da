#pragma once
#include <cstdint>

#include "platform/myReader.h"
#include "ui/MainScreen.h"

// The screen between two maps: it clears the old one, waits for the new one, and lets the hero enter it. A map that
// does not come, or comes broken, is requested again; in the end the player is asked what to do.
class LoadMapScreen : public MainScreen {
public:
    void create();
    using MainScreen::Show;
    void Show() override;
    void paint(mGraphics& g) override;
    void update() override;
    void setxyPlus12() override;
    void commandPointer(int index, int subIndex) override;
    // Resets all static fields that last for one map.
    static void checkDelInstance();

    // Sets the number of the map for which this screen waits. Called after Show.
    void expectMap(int16_t idMap);
    // Requests the map again when it did not come, or came broken. After some attempts asks the player what to do.
    void requestMapAgain();

    // Steps of the hero's arrival.
    void setMapSea();
    static void goToMapSea();
    static void PlayMusicLang();
    void CheckHuongDanVaoLang();  // shows a new player the tip for this village
    // Whether the hero's arrival is shown on this map: not where clans fight for an island.
    static bool checkMapDontshow();

    // Whether the new map has been read. Until then readers drop attacks and moves.
    inline static ofMap<bool> isNextMap = false;
    // Whether the table of monsters has come. The first map waits for that.
    inline static ofRun<bool> isLoadDataMon = false;
    inline static ofMap<bool> isPaintBack = true;   // whether the picture between two maps is still shown
    inline static ofMap<bool> isSuperBoss = false;  // whether darkness has come, which keeps other weather away
    inline static ofHero<int8_t> IDBack = 0;        // the number of the new map's background
    // How the hero arrives: 1 he appears with an effect, 2 he walks in from the side if he stands near it, 0 neither.
    // Except with 1, he lands from his ship when a sea route leads here from the last map.
    inline static ofHero<int8_t> typeChangeMap = 0;
    inline static ofHero<int16_t> HBack = 0;  // how many pixels that background is raised
    // Whether the map lies in the sky: -1 not known yet, 0 no, 1 yes.
    inline static ofRun<int8_t> isMapSky = -1;
    inline static ofRun<int8_t> countLoadMap = 0;

    int64_t time = 0;
    Bytes mItemMap;
    int tick = 0;
    int tickPaintMap = 0;
    int8_t area = -1;
    // The last window that the server has opened while the map was loading. It is shown when the hero has arrived.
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
    int attempts = 0;
};
