#pragma once
#include <string>

namespace engine {

struct Area {
    float x = 0, y = 0, width = 0, height = 0;
    bool operator==(const Area&) const = default;
};

// Facts about the device. The command line and tests may change them.
struct Device {
    enum Platform { Keypad, Android, Pc, Ios, WindowsPhone };
    enum Orientation { LandscapeLeft, LandscapeRight, Portrait, PortraitUpsideDown };

    static inline Platform platform = Pc;
    // The screen's size in device pixels.
    static inline int width = 1280, height = 720;
    // True when the game must not change the screen's size.
    static inline bool isSizeFixed = false;
    // The part of the screen that no cut-out covers.
    static inline Area safeArea{0, 0, 1280, 720};
    static inline Orientation orientation = LandscapeLeft;
    // The language of the game until the player chooses one, in two letters such as "vi".
    static inline std::string language = "en";

    // Returns the language of the device's own settings.
    static std::string systemLanguage();
    static std::string machineName();
    static std::string systemName();
    // Returns the address of the first network interface that has one, in hexadecimal digits; "" when none has.
    static std::string hardwareAddress();
};

}  // namespace engine
