#pragma once

// Random numbers, all from the engine's one generator, whose seed a test can set.
struct MyRandom {
    // 0 to a - 1; 0 for an `a` below 1.
    int nextInt(int a);
};
