#pragma once
#include <cstdint>

#include "platform/myReader.h"
#include "ui/MainScreen.h"

// Stands between two maps: clears the old one, waits for the new one, and lets the hero enter it.
class LoadMapScreen : public MainScreen {
public:
    using MainScreen::Show;
    void Show() override;
    void paint(mGraphics& g) override;
    void update() override;
    void setxyPlus12() override;
    // Screens that must be made anew on the next map.
    static void checkDelInstance();

    // The arrival.
    void setMapSea();
    static void goToMapSea();
    static void PlayMusicLang();
    void CheckHuongDanVaoLang();
    static bool checkMapDontshow();

    // The new map has been read. Until then readers drop attacks and moves.
    inline static bool isNextMap = false;
    inline static bool isLoadDataMon = false;
    inline static bool isPaintBack = true;
    inline static bool isSuperBoss = false;
    inline static int8_t IDBack = 0;
    // The hero 0 simply stands there, 1 appears, 2 walks in from the side.
    inline static int8_t typeChangeMap = 0;
    inline static int16_t HBack = 0;
    // -1 not known yet, 0 ground, 1 sky.
    inline static int8_t isMapSky = -1;
    inline static int8_t countLoadMap = 0;

    int64_t time = 0;
    Bytes mItemMap;
    int tick = 0;
    int tickPaintMap = 0;
    int8_t area = -1;

private:
    void finish();
    void walkIn();
};
