#pragma once
#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <functional>
#include <string>
#include <thread>

#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Device.h"
#include "game/GameScreen.h"
#include "game/Main.h"
#include "tests/support/Home.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/Image.h"
#include "server/Server.h"
#include "ui/GameCanvas.h"
#include "ui/ListChar_Screen.h"
#include "ui/LoginScreen.h"
#include "world/Other_Player.h"
#include "world/Player.h"

// With SHOTS=folder in the environment the tests of the whole game leave pictures there.
inline const char* const shots = std::getenv("SHOTS");

// The whole game and a server, and a hero who has just come to the first village.
class Playing : public testing::Test {
protected:
    static server::Options withHeroes(int haste, const std::string& world) {
        server::Options options;
        options.world = world;
        options.samples = "anchor12";
        options.haste = haste;
        return options;
    }

    // `chooseDevice` may make it another one than a phone in English.
    explicit Playing(int haste = 1, const std::string& world = server::Options().world,
                     const std::function<void()>& chooseDevice = {})
        : Playing(withHeroes(haste, world), chooseDevice) {}
    Playing(const server::Options& options, const std::function<void()>& chooseDevice) : server(options) {
        myWriter version;
        version.writeUTF(GameCanvas::VERSION);
        for (const int zoom : {1, 2, 3, 4})
            engine::Files::write("x" + std::to_string(zoom) + "Main_Load_Image_Android_OK", version.getData());
        engine::Resources::open("build/res");
        engine::Device::platform = engine::Device::Android;
        engine::Device::language = "en";
        engine::Device::width = shots ? 854 : 480;
        engine::Device::height = shots ? 480 : 270;
        if (chooseDevice) chooseDevice();
        GameCanvas::strIP = "127.0.0.1-" + std::to_string(server.port(engine::Device::language == "en"));
        engine::App::start(*program, "test");
        until([] { return bool(GameCanvas::loginScr); });
        GameCanvas::loginScr->Show();
        GameCanvas::loginScr->doLogin(true, 0, "sample1", "anchor12");
        until([] { return ListChar_Screen::vecListChar->size() > 0; });
        GlobalService::gI()->Select_Char(ListChar_Screen::vecListChar->elementAt(0)->ID, 0, -1);
        arrive(1);
    }
    ~Playing() override {
        engine::App::stop();
        GameCanvas::strIP = "";
        engine::Clock::release();
    }

    virtual void tick(int millis = 33) {
        engine::Clock::set(now += millis);
        engine::App::tick();
        engine::App::gui();
        engine::App::repaint();
    }
    // The game's time stands nearly still while the network is at work.
    template <class Condition>
    void until(Condition condition) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(180);
        while (!condition()) {
            ASSERT_LT(std::chrono::steady_clock::now(), end) << "waited in vain";
            tick(shots ? 33 : 1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    static bool isInWorld() { return GameCanvas::currentScreen == GameCanvas::gameScr; }
    static bool isLoading() { return GameCanvas::currentScreen == GameCanvas::loadMapScr; }

    // On that map, and the server knows.
    void arrive(int map) {
        until([&] {
            const auto confirmed = server.requests(0);
            return isInWorld() && GameCanvas::loadmap->idMap == map && !confirmed.empty() &&
                   confirmed.back().number("map") == map;
        });
    }

    Home home;
    int64_t now = 1'700'000'000'000;
    server::Server server;
    Ref<Main> program = make<Main>();
};
