#pragma once
#include <string>
#include <vector>

#include "engine/Clock.h"
#include "engine/Random.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "tests/support/Home.h"
#include "tests/support/Wire.h"
#include "ui/GameCanvas.h"
#include "ui/MainScreen.h"
#include "world/Player.h"

// The world without a window and without a server: a hero on no map yet, on a screen of 427 by 240 logical pixels.
struct World : Home {
    World() {
        engine::Clock::set(1'000'000'000);
        engine::Random::seed(1);
        MotherCanvas::w = 427;
        MotherCanvas::h = 240;
        MotherCanvas::hw = 213;
        MotherCanvas::hh = 120;
        GameCanvas::gameTick = 0;
        GameCanvas::timeNow = 1'000'000'000;
        GameCanvas::lowGraphic = false;
        mFont::loadmFont();
        resetMapFields();
        GameCanvas::start();
        canvas = Ref<GameCanvas>(std::make_shared<GameCanvas>());
        canvas->g = make<mGraphics>();
        MainScreen::cameraMain = make<Camera>();
        MainScreen::cameraSub = make<Camera>();
        GameCanvas::loadmap = make<LoadMap>();
        GameCanvas::loadMapScr = make<LoadMapScreen>();
        GameCanvas::gameScr = make<GameScreen>();
        LoadMap::mLockMap = {8, 11, 8, 8, 5, 5,  20, 20, 13, 13, 8, 8, 4, 4, 4,
                             7, 4,  4, 7, 7, 25, 42, 9,  12, 5,  5, 8, 8, 9, 12};
        hero = GameScreen::player;
        hero->isInfo = true;
        GameScreen::addPlayer(hero);
    }
    ~World() {
        GameCanvas::currentScreen = nullptr;
        hero = nullptr;
        GameCanvas::stop();
        MainScreen::cameraMain = MainScreen::cameraSub = nullptr;
        resetMapFields();
        engine::Clock::release();
    }
    // Clears what an earlier map may have left behind.
    static void resetMapFields() {
        LoadMap::mLockMap = {};
        LoadMap::mMapLang = {};
        LoadMap::mSea = {};
        LoadMap::specMap = LoadMap::MAP_NORMAL;
        LoadMap::isOnlineMap = true;
        LoadMap::demSendTem = 0;
        LoadMapScreen::isMapSky = -1;
        LoadMapScreen::isLoadDataMon = LoadMapScreen::isNextMap = false;
        GameScreen::typeViewPlayer = GameScreen::VIEW_NORMAL;
    }
    void tick(int times = 1) {
        for (; times > 0; times--) {
            engine::Clock::advance(33);
            canvas->update();
        }
    }
    // Taps the screen. `ticks` pass while the finger is down, and as many after that. Without `ticks` the next tick
    // handles the tap.
    void tap(int x, int y, int ticks = 0) {
        canvas->onPointerPressed(x, y);
        tick(ticks);
        canvas->onPointerReleased(x, y);
        tick(ticks);
    }
    // Returns the bytes of a map. The rows are equally long, and each letter is a tile's value: 'a' is 1, '.' is 0.
    static Bytes tiles(int set, const std::vector<std::string>& rows) {
        Bytes map{int8_t(rows.empty() ? 0 : rows[0].size()), int8_t(rows.size()), int8_t(set)};
        for (const auto& row : rows)
            for (const char c : row) map.push_back(int8_t(c == '.' ? 0 : c - 'a' + 1));
        return map;
    }
    static Bytes plainMap(int columns, int rows, int set = 0) {
        return tiles(set, std::vector<std::string>(size_t(rows), std::string(size_t(columns), 'a')));
    }

    Outbox outbox;
    Ref<GameCanvas> canvas;
    Ref<Player> hero;
};
