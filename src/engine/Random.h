#pragma once
#include <cstdint>

namespace engine {

// The random numbers of the game. The device chooses the seed. Tests and tours (see Tour.h) set one, so that they take
// the same course each time.
struct Random {
    static void seed(uint64_t value);
    static uint32_t next();
    // Returns a number from 0 to n - 1, all equally likely; 0 when n is below 2.
    static int below(int n);
};

}  // namespace engine
