#pragma once
#include <gtest/gtest.h>

#include <functional>
#include <string>

#include "effects/Point.h"
#include "engine/Tcp.h"
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/Image.h"
#include "server/net/Server.h"
#include "tests/support/Running.h"
#include "ui/GameCanvas.h"
#include "ui/ListChar_Screen.h"
#include "ui/LoginScreen.h"
#include "world/Other_Player.h"
#include "world/Player.h"

// The whole game and a server, and a hero who has just come to the first village. The server works once in each of the
// game's ticks, and answers what the game has asked in the tick before. So tests take the same course on any machine.
class Playing : public testing::Test {
protected:
    static constexpr int tickTime = 33;  // in milliseconds

    // Options for a stepped server with the account sample1, whose only hero plays here.
    static server::Options serverOptions(int worldSpeed, const std::string& world) {
        server::Options options;
        options.world = world;
        options.samplePassword = "anchor12";
        options.worldSpeed = worldSpeed;
        options.isStepped = true;
        return options;
    }

    // Time in the server's world goes `worldSpeed` times faster. The device is a phone in English, unless
    // `chooseDevice` sets another.
    explicit Playing(int worldSpeed = 1, const std::string& world = server::Options().world,
                     const std::function<void()>& chooseDevice = {})
        : Playing(serverOptions(worldSpeed, world), chooseDevice) {}
    Playing(const server::Options& options, const std::function<void()>& chooseDevice) : server(options) {
        markPicturesAsLoaded();
        engine::Random::seed(1);
        engine::Clock::set(now);
        engine::Resources::open("build/res");
        engine::Device::platform = engine::Device::Android;
        engine::Device::language = "en";
        // Pictures that somebody will look at are larger.
        engine::Device::width = screenshotFolder ? 854 : 480;
        engine::Device::height = screenshotFolder ? 480 : 270;
        if (chooseDevice) chooseDevice();
        start();
        until([] { return bool(GameCanvas::loginScr); });
        GameCanvas::loginScr->Show();
        GameCanvas::loginScr->doLogin(true, GlobalService::LOGIN_WITH_ACCOUNT, "sample1", "anchor12");
        until([] { return ListChar_Screen::vecListChar->size() > 0; });
        const auto& hero = ListChar_Screen::vecListChar->elementAt(0);
        GlobalService::gI()->Select_Char(hero->ID, GlobalService::SELECT_CHAR_BY_GAME, -1);
        constexpr int firstVillage = 1;
        arrive(firstVillage);
    }
    ~Playing() override {
        engine::App::stop();
        engine::Clock::release();
    }

    void start() {
        GameCanvas::strIP = "127.0.0.1-" + std::to_string(server.port(engine::Device::language == "en"));
        engine::App::start(*program, "test");
    }

    virtual void tick(int millis = tickTime) {
        runServer(millis);
        runGame(millis);
    }
    void runServer(int millis) {
        engine::Tcp::waitUntilIdle();
        server.step(millis);
        engine::Tcp::waitUntilIdle();
        // The server sends a long answer in pieces, and each piece only when the game has read the one before.
        for (size_t unsentBefore = 0; server.unsentBytes() != unsentBefore;) {
            unsentBefore = server.unsentBytes();
            server.step(0);
            engine::Tcp::waitUntilIdle();
        }
    }
    void runGame(int millis) {
        engine::Clock::set(now += millis);
        // Each of these calls may open a connection. The next call must find it open.
        engine::App::tick();
        engine::Tcp::waitUntilIdle();
        engine::App::sendGuiEvent();
        engine::Tcp::waitUntilIdle();
        engine::App::repaint();
    }
    void wait(int ticks) {
        while (ticks-- > 0) tick();
    }
    // Runs the game until the condition is true. Ends the test after 9,000 ticks, five minutes of the game's time.
    template <class Condition>
    void until(Condition condition, int line = __builtin_LINE()) {
        for (int ticks = 0; !condition(); ticks++) {
            if (ticks == 9000) throw std::runtime_error("waited in vain in line " + std::to_string(line));
            tick();
        }
    }
    // From now on each request, and each answer too, takes this number of ticks to arrive.
    void delay(int ticks) {
        server::Faults faults;
        faults.delay = ticks * tickTime;
        server.set(faults);
    }
    // Returns the exit of this map that leads to the place with this name.
    static Ref<Point> exitTo(const std::string& name) {
        for (int i = 0; i < LoadMap::vecPointChange->size(); i++)
            if (const auto& way = LoadMap::vecPointChange->elementAt(i); way->name == name) return way;
        throw std::runtime_error("no way to " + name);
    }
    // x and y are in logical pixels.
    void tap(int x, int y) {
        for (const auto kind : {engine::Event::PointerDown, engine::Event::PointerUp}) {
            sendFingerEvent(kind, x, y);
            tick();
        }
    }
    // Whether a tap at this point of the screen only sends the hero there, as it hits no button and no monster.
    static bool isGround(int x, int y) {
        using HUD = Interface_Game;
        // Whether the point lies on a button with this place and size, or very near to it.
        const auto isOn = [&](int left, int top, int w, int h) {
            return x >= left - 4 && x <= left + w + 4 && y >= top - 4 && y <= top + h + 4;
        };
        if (x < 2 || y < 2 || x > MotherCanvas::w - 2 || y > MotherCanvas::h - 2) return false;
        for (size_t i = 0; i < HUD::mPosOther.size(); i++)
            if (isOn(HUD::mPosOther[i][0], HUD::mPosOther[i][1], HUD::mSizeImgOther[i][0], HUD::mSizeImgOther[i][1]))
                return false;
        for (const auto& [xKey, yKey] : HUD::mPosKillCur)
            if (isOn(xKey - HUD::wSkill / 2, yKey - HUD::wSkill / 2, HUD::wSkill, HUD::wSkill)) return false;
        // Outside villages the keys for buffs take a tap, even those to which the player has given no buff.
        for (const auto& [xKey, yKey] : HUD::mPosKillBuff)
            if (!GameCanvas::loadmap->mapLang() &&
                isOn(xKey - HUD::wSkill / 2, yKey - HUD::wSkill / 2, HUD::wSkill, HUD::wSkill))
                return false;
        // A tap near a monster attacks it.
        for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
            const auto& obj = GameScreen::vecPlayers->elementAt(i);
            const int xObj = obj->x - MainScreen::cameraMain->xCam, yObj = obj->y - MainScreen::cameraMain->yCam;
            if (obj->typeObject == MainObject::CAT_MONSTER && MainObject::getDistance(x, y, xObj, yObj - 15) < 60)
                return false;
        }
        return !isOn(HUD::xAutoFire, HUD::yAutoFire, 22, 22) && !isOn(HUD::xNumMess, HUD::yNumMess, 22, 22);
    }
    static bool isInWorld() { return GameCanvas::currentScreen == GameCanvas::gameScr; }
    static bool isLoading() { return GameCanvas::currentScreen == GameCanvas::loadMapScr; }

    // Waits until the hero has entered the map with this number, and the server has heard of it from the game.
    void arrive(int map) {
        until([&] {
            const auto confirmed = server.requests(Op::CHANGE_MAP);
            return isInWorld() && GameCanvas::loadmap->idMap == map && !confirmed.empty() &&
                   confirmed.back().number("map") == map;
        });
    }

    Home home;
    int64_t now = 1'700'000'000'000;
    server::Server server;
    Ref<Main> program = make<Main>();
};
