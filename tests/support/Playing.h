#pragma once
#include <gtest/gtest.h>

#include <functional>
#include <string>

#include "engine/Tcp.h"
#include "game/GameScreen.h"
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

// The whole game and a server, and a hero who has just come to the first village. The server goes by the
// game's ticks: what is asked in one tick is answered in the next, on any machine.
class Playing : public testing::Test {
protected:
    static constexpr int tickTime = 33;

    static server::Options withHeroes(int haste, const std::string& world) {
        server::Options options;
        options.world = world;
        options.samples = "anchor12";
        options.haste = haste;
        options.isStepped = true;
        return options;
    }

    // `chooseDevice` may make it another one than a phone in English.
    explicit Playing(int haste = 1, const std::string& world = server::Options().world,
                     const std::function<void()>& chooseDevice = {})
        : Playing(withHeroes(haste, world), chooseDevice) {}
    Playing(const server::Options& options, const std::function<void()>& chooseDevice) : server(options) {
        havePictures();
        engine::Random::seed(1);
        engine::Clock::set(now);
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

    virtual void tick(int millis = tickTime) {
        engine::Tcp::settle();
        server.step(millis);
        engine::Tcp::settle();
        engine::Clock::set(now += millis);
        engine::App::tick();
        engine::App::gui();
        engine::App::repaint();
    }
    void wait(int ticks) {
        while (ticks-- > 0) tick();
    }
    // Ends the test when it does not come true within five minutes of the game's time.
    template <class Condition>
    void until(Condition condition, int line = __builtin_LINE()) {
        for (int ticks = 0; !condition(); ticks++) {
            if (ticks == 9000) throw std::runtime_error("waited in vain in line " + std::to_string(line));
            tick();
        }
    }
    // From now on requests, and answers too, are under way for so many ticks.
    void delay(int ticks) {
        server::Switches day;
        day.delay = ticks * tickTime;
        server.set(day);
    }
    // In logical pixels.
    void tap(int x, int y) {
        for (const auto kind : {engine::Event::PointerDown, engine::Event::PointerUp}) {
            finger(kind, x, y);
            tick();
        }
    }
    static bool isInWorld() { return GameCanvas::currentScreen == GameCanvas::gameScr; }
    static bool isLoading() { return GameCanvas::currentScreen == GameCanvas::loadMapScr; }

    // On that map, and the server knows.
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
