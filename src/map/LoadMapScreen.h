#pragma once
#include <cstdint>

#include "platform/myReader.h"
#include "ui/MainScreen.h"

// The screen between two maps. It clears the old map, waits for the new map, and lets the hero enter it.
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
    // Called when the map does not come, or comes broken. Requests it again. After some attempts it asks the player
    // what to do.
    void requestMapAgain();

    // Steps of the hero's arrival.
    void setMapSea();             // lets a hero who has come by sea land from his ship
    static void goToMapSea();     // at sea, puts the ship's weapon on his hot keys instead of his attacks
    static void PlayMusicLang();  // plays the music of this map
    void CheckHuongDanVaoLang();  // shows a new player the tip for this village
    // Despite its name, returns true if the hero's arrival is shown. It is not shown where clans fight for an island.
    static bool checkMapDontshow();

    // Whether the new map has been read. Until then readers drop attacks, moves and monsters.
    inline static ofMap<bool> isNextMap = false;
    // Whether the table of monsters has come. The first map waits for that.
    inline static ofRun<bool> isLoadDataMon = false;
    inline static ofMap<bool> isPaintBack = true;   // whether the picture between two maps is still shown
    inline static ofMap<bool> isSuperBoss = false;  // despite its name, whether the sky has turned dark
    inline static ofHero<int8_t> IDBack = 0;        // the number of the new map's background
    // How the hero arrives when he does not land from his ship: he appears with an effect, or walks in from the map's
    // left or right edge if his place is near one of them.
    enum { appears = 1, walksIn = 2 };
    inline static ofHero<int8_t> typeChangeMap = 0;
    inline static ofHero<int16_t> HBack = 0;  // how many pixels the new map's background is raised
    // Whether the map lies in the sky. -1: not known yet, 0: no, 1: yes.
    inline static ofRun<int8_t> isMapSky = -1;
    inline static ofRun<int8_t> countLoadMap = 0;  // how often this screen was opened; nothing reads this

    int64_t time = 0;      // when this screen was opened
    Bytes mItemMap;        // the scenery of the new map, such as houses and trees
    int tick = 0;          // ticks since this screen was opened
    int tickPaintMap = 0;  // ticks since everything has come
    int8_t area = -1;      // the area of the new map
    // The last window that the server has opened while the map was loading. It is shown when the hero has arrived.
    Ref<MainScreen> windowWaiting;

private:
    static bool canShowPicture();  // whether the device and the settings allow the picture between two maps
    void finish();                 // shows the new map
    void enter();                  // shows how the hero arrives
    void walkInFromEdge();
    void stopAutoPlay();
    void showLoadFailure();

    int16_t idMapNext = 0;  // the map for which this screen waits
    int64_t timeAsked = 0;  // when it was last requested
    int attempts = 0;       // how often it was requested again
};
