#pragma once
#include <gtest/gtest.h>

#include "tests/support/Running.h"
#include "ui/MainScreen.h"

// A screen that shows nothing but the sea, and counts the commands that it gets.
struct Sea : MainScreen {
    void paint(mGraphics& g) override {
        for (int i = 0; i < 16; i++) {
            g.setColor(0x4FA8D8 - i * 0x030804);
            g.fillRect(0, MotherCanvas::h * i / 16, MotherCanvas::w, MotherCanvas::h / 16 + 1);
        }
        MainScreen::paint(g);
    }
    void commandPointer(int, int) override { commandsReceived++; }
    void commandMenu(int, int) override { commandsReceived++; }
    int commandsReceived = 0;
};

// The whole game on one kind of device. It shows the sea instead of the login, and tests open their windows over it.
class Gallery : public testing::TestWithParam<TestDevice> {
protected:
    Gallery() {
        useDevice(GetParam());
        engine::Resources::open("build/res");
        engine::Random::seed(1);
        engine::Clock::set(1'750'000'000'000);  // a day in June 2025
        program = make<Main>();
        engine::App::start(*program, "gallery");
        markPicturesAsLoaded();
        engine::video::keepTexts(true);  // lets tests ask which texts can be seen
        run(20);
        sea = make<Sea>();
        sea->Show();
    }
    ~Gallery() override {
        sea = nullptr;
        engine::video::keepTexts(false);
        engine::App::stop();
        engine::Clock::release();
        engine::Device::platform = engine::Device::Pc;
    }
    static void run(int ticks) {
        for (int i = 0; i < ticks; i++) {
            engine::Clock::advance(33);
            engine::App::tick();
            engine::App::repaint();
        }
    }
    // With SHOTS=folder in the environment, this leaves a picture in that folder.
    static void shot(const std::string& name) {
        if (!screenshotFolder) return;
        const auto& device = GetParam();
        engine::video::screenshot(std::string(screenshotFolder) + "/" + name + "-" + device.name + "-" +
                                  device.language + ".png");
    }
    // Sends an event of a finger, and then runs a tick. x and y are in logical pixels.
    static void pointer(engine::Event::Kind kind, int x, int y) {
        sendFingerEvent(kind, x, y);
        run(1);
    }
    static void tap(int x, int y) {
        pointer(engine::Event::PointerDown, x, y);
        pointer(engine::Event::PointerUp, x, y);
    }

    Home home;
    Ref<Main> program;
    Ref<Sea> sea;
};
