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

// The folder in which tests leave pictures, set by SHOTS=folder in the environment; null when they are to take none.
inline const char* const screenshotFolder = [] {
    const char* const folder = std::getenv("SHOTS");
    if (folder) std::filesystem::create_directories(folder);
    return folder;
}();

// Writes the record of the downloaded start-up pictures. Without it the game would ask the server for them.
inline void markPicturesAsLoaded() {
    for (const int zoom : {1, 2, 3, 4})
        engine::Files::write("x" + std::to_string(zoom) + "Main_Load_Image_Android_OK",
                             Fields().U(GameCanvas::VERSION).bytes());
}

// Lets a finger touch, move or leave the screen at (x, y), in logical pixels.
inline void sendFingerEvent(engine::Event::Kind kind, int x, int y) {
    const int zoom = mGraphics::zoomLevel;
    engine::App::pointer(kind, x * zoom + int(engine::Device::safeArea.x), y * zoom);
}

// A device on which tests run the game, and the language of the game. Sizes are in device pixels.
struct TestDevice {
    std::string name;
    engine::Device::Platform platform;
    int w, h;
    int notch;  // the width that a cut-out covers at the left; 0 for none
    std::string language;
};

inline void PrintTo(const TestDevice& device, std::ostream* out) { *out << device.name << " " << device.language; }

inline std::vector<TestDevice> testDevices() {
    using engine::Device;
    std::vector<TestDevice> all;
    for (const std::string language : {"en", "vi"}) {
        all.push_back({"phone", Device::Android, 1280, 720, 0, language});
        all.push_back({"notch", Device::Android, 2400, 1080, 90, language});
        all.push_back({"keypad", Device::Keypad, 240, 320, 0, language});
        all.push_back({"pc", Device::Pc, 1024, 550, 0, language});
    }
    return all;
}

inline std::string nameOf(const testing::TestParamInfo<TestDevice>& info) {
    return info.param.name + "_" + info.param.language;
}

// Makes the game run as on this device. Call it before the game starts.
inline void useDevice(const TestDevice& device) {
    using engine::Device;
    Device::platform = device.platform;
    Device::width = device.w;
    Device::height = device.h;
    Device::isSizeFixed = true;
    Device::safeArea = {float(device.notch), 0, float(device.w - device.notch), float(device.h)};
    Device::orientation = device.w < device.h ? Device::Portrait : Device::LandscapeLeft;
    Device::language = device.language;
}
