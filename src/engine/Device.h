#pragma once
#include <string>

namespace engine {

struct Area {
    float x = 0, y = 0, width = 0, height = 0;
    bool operator==(const Area&) const = default;
};

// What the device reports of itself. Switches and tests make it report another.
struct Device {
    enum Platform { Keypad, Android, Pc, Ios, WindowsPhone };
    enum Orientation { LandscapeLeft, LandscapeRight, Portrait, PortraitUpsideDown };

    static inline Platform platform = Pc;
    // The screen in device pixels.
    static inline int width = 1280, height = 720;
    // A size that the game must not change.
    static inline bool isSizeFixed = false;
    // The part of the screen that no cut-out covers.
    static inline Area safeArea{0, 0, 1280, 720};
    static inline Orientation orientation = LandscapeLeft;
    // Two letters, such as "vi".
    static inline std::string language = "en";

    // What the device's own settings say.
    static std::string systemLanguage();
    static std::string machineName();
    static std::string systemName();
    // Of the first network interface that has one, as hexadecimal digits; "" without any.
    static std::string hardwareAddress();
};

}  // namespace engine
