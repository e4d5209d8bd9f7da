#pragma once

// Translates the key codes of engine/Input.h into those that the game knows.
struct MyKeyMap {
    // Returns 0 for a key that the game doesn't know.
    static int map(int key);
};
