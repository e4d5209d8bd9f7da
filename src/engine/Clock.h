#pragma once
#include <cstdint>

namespace engine {

// The time that the game goes by. Tests and tours set it and move it on themselves. Any thread may ask.
struct Clock {
    // Milliseconds since 1970-01-01 00:00 UTC, by the device's clock when the game began. It runs on evenly when
    // somebody sets that clock, so all that waits or counts down goes by it.
    static int64_t now();
    // The same by the device's clock as it is now: for what shows the hour.
    static int64_t date();
    // Stops the clock at this time. From then on only advance() moves it.
    static void set(int64_t millis);
    static void advance(int64_t millis);
    // Back to the device's own clock.
    static void release();
};

}  // namespace engine
