#pragma once

// The device's keys in the codes of a keypad handset.
struct MyKeyMap {
    // 0 for a key that the game doesn't know.
    static int map(int key);
};
