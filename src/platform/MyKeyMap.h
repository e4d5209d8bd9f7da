#pragma once

// Translates the device's keys into the codes of a handset with a keypad.
struct MyKeyMap {
    // Returns 0 for a key that the game doesn't know.
    static int map(int key);
};
