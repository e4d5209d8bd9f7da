#pragma once
#include <cstdint>

namespace engine {

// All random numbers of the game. The device chooses the seed, unless a test sets it to see the same run each time.
struct Random {
    static void seed(uint64_t value);
    static uint32_t next();
    // Returns a number from 0 to n - 1, all equally likely; 0 when n is below 2.
    static int below(int n);
};

}  // namespace engine
