#pragma once
#include <cstdint>
#include <string>

#include "platform/handles.h"

// Clock, log and memory.
struct mSystem {
    // Milliseconds since 1970, UTC.
    static int64_t currentTimeMillis();
    // By the device's own time zone, 0 to 23.
    static int currentHour();
    // The place to let go of what nothing uses any more.
    // Nothing waits for it here: pictures and sounds go with their last holder.
    static void gc() {}
    static void gcc() { gc(); }
    // `rows` rows of `cols` zeros.
    static Array<Array<int>> new_M_Int(int rows, int cols) { return Array<Array<int>>(rows, Array<int>(cols)); }

    static void outz(const std::string& line);
    static void println(const std::string& line);
    // An error's line.
    static void outloi(const std::string& line);
};
