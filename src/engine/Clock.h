#pragma once
#include <cstdint>

namespace engine {

// The game's time. Tests and tours (see Tour.h) may set it and advance it themselves. Any thread may ask for it.
struct Clock {
    // Returns the milliseconds since 1970, UTC. They run on evenly when somebody changes the device's clock, so this is
    // for whatever waits or counts down.
    static int64_t now();
    // Returns the milliseconds since 1970 by the device's clock as it is set now. This is for whatever shows the hour.
    static int64_t date();
    // Stops the clock at this time. From then on only advance() moves it, until release().
    static void set(int64_t millis);
    static void advance(int64_t millis);
    // Lets the clock run by itself again.
    static void release();
};

}  // namespace engine
