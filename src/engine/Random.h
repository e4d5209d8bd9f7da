#pragma once
#include <cstdint>

namespace engine {

// The one source of chance. Seeded by the device at the start; a test that sets the seed sees the same run each time.
struct Random {
    static void seed(uint64_t value);
    static uint32_t next();
    // 0 to n - 1, all equally likely; 0 when n is below 2.
    static int below(int n);
};

}  // namespace engine
