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
    static inline int width = 0, height = 0;
    // The part of the screen that no cut-out covers.
    static inline Area safeArea;
    static inline Orientation orientation = LandscapeLeft;
    // Two letters, such as "vi".
    static inline std::string language = "en";

    static std::string machineName();
    static std::string systemName();
};

}  // namespace engine
