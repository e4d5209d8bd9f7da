#pragma once
#include "platform/spans.h"

// The numbers of a handset's keys.
struct Key {
    static constexpr int NUM0 = 0, NUM1 = 1, NUM2 = 2, NUM3 = 3, NUM4 = 4, NUM5 = 5, NUM6 = 6, NUM7 = 7, NUM8 = 8,
                         NUM9 = 9, STAR = 10, BOUND = 11;
    inline static ofProgram<int> UP = 12, DOWN = 13, LEFT = 14, RIGHT = 15;
    static constexpr int FIRE = 16, LEFT_SOFTKEY = 17, RIGHT_SOFTKEY = 18, CLEAR = 19, BACK = 20;

    // On a PC, gives the arrows the numbers that they have there.
    static void mapKeyPC();
};
