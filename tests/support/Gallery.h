#pragma once
#include <gtest/gtest.h>

#include "tests/support/Running.h"
#include "ui/MainScreen.h"

// The whole game on one kind of screen, with open sea in place of the login. Tests open their windows on it. With
// SHOTS=folder in the environment each window leaves a picture in that folder.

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

class Gallery : public testing::TestWithParam<Place> {
protected:
    Gallery() {
        standOn(GetParam());
        engine::Resources::open("build/res");
        engine::Random::seed(1);
        engine::Clock::set(1'750'000'000'000);
        program = make<Main>();
        engine::App::start(*program, "gallery");
        havePictures();
        engine::video::keepTexts(true);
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
    static void shot(const std::string& name) {
        if (!shots) return;
        const auto& place = GetParam();
        engine::video::screenshot(std::string(shots) + "/" + name + "-" + place.name + "-" + place.language + ".png");
    }
    // The place is in logical pixels.
    static void pointer(engine::Event::Kind kind, int x, int y) {
        finger(kind, x, y);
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
