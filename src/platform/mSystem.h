#pragma once
#include <cstdint>
#include <string>

#include "platform/handles.h"

// Clock, log and memory.
struct mSystem {
    // Returns the time of engine::Clock::now(): milliseconds since 1970, for whatever waits or counts down.
    static int64_t currentTimeMillis();
    // Returns the hour in the device's time zone, 0 to 23.
    static int currentHour();
    // On handsets this frees unused memory. Here it does nothing, as an object is destroyed when its last handle has
    // gone.
    static void gc() {}
    static void gcc() { gc(); }
    static Array<Array<int>> new_M_Int(int rows, int cols) { return Array<Array<int>>(rows, Array<int>(cols)); }

    static void outz(const std::string& line);
    static void println(const std::string& line);
    // Logs an error.
    static void outloi(const std::string& line);
};
