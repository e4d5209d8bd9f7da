#pragma once

// Random numbers, all from the engine's one generator, whose seed a test can set.
struct MyRandom {
    // Returns a number from 0 to a - 1, and 0 for an `a` below 2.
    int nextInt(int a);
};
