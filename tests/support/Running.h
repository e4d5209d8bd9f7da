#pragma once
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <ostream>
#include <string>
#include <vector>

#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Device.h"
#include "engine/Random.h"
#include "engine/Video.h"
#include "game/Main.h"
#include "platform/mGraphics.h"
#include "tests/support/Home.h"
#include "tests/support/Wire.h"
#include "ui/GameCanvas.h"

// The folder in which tests of the whole game leave pictures, from SHOTS=folder in the environment. It need not exist.
inline const char* const shots = [] {
    const char* const folder = std::getenv("SHOTS");
    if (folder) std::filesystem::create_directories(folder);
    return folder;
}();

// Makes the game find the pack of pictures in its data folder, so that nothing has to be downloaded.
inline void havePictures() {
    for (const int zoom : {1, 2, 3, 4})
        engine::Files::write("x" + std::to_string(zoom) + "Main_Load_Image_Android_OK",
                             Fields().U(GameCanvas::VERSION).bytes());
}

// Sends an event of a finger. The place is in logical pixels.
inline void finger(engine::Event::Kind kind, int x, int y) {
    const int zoom = mGraphics::zoomLevel;
    engine::App::pointer(kind, x * zoom + int(engine::Device::safeArea.x), y * zoom);
}

// A kind of screen, and a language.
struct Place {
    std::string name;
    engine::Device::Platform platform;
    int w, h;
    int notch;  // how many device pixels a cut-out covers at the left
    std::string language;
};

inline void PrintTo(const Place& place, std::ostream* out) { *out << place.name << " " << place.language; }

inline std::vector<Place> places() {
    using engine::Device;
    std::vector<Place> all;
    for (const std::string language : {"en", "vi"}) {
        all.push_back({"phone", Device::Android, 1280, 720, 0, language});
        all.push_back({"notch", Device::Android, 2400, 1080, 90, language});
        all.push_back({"keypad", Device::Keypad, 240, 320, 0, language});
        all.push_back({"pc", Device::Pc, 1024, 550, 0, language});
    }
    return all;
}

inline std::string nameOf(const testing::TestParamInfo<Place>& info) {
    return info.param.name + "_" + info.param.language;
}

// Makes the device one of this kind. Called before the game starts.
inline void standOn(const Place& place) {
    using engine::Device;
    Device::platform = place.platform;
    Device::width = place.w;
    Device::height = place.h;
    Device::isSizeFixed = true;
    Device::safeArea = {float(place.notch), 0, float(place.w - place.notch), float(place.h)};
    Device::orientation = place.w < place.h ? Device::Portrait : Device::LandscapeLeft;
    Device::language = place.language;
}
