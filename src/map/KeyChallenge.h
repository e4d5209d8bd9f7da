#pragma once
#include "platform/handles.h"

class mGraphics;

// The task of a crossing: a row of arrows, which the player must answer with the direction keys or the touch pad before
// the time is up. Only the server knows whether an answer was right.
struct KeyChallenge {
    // True from the arrival of a task to the server's verdict, even if the task has no arrows.
    inline static ofHero<bool> isRunning = false;

    // Forgets the last task when a new crossing begins.
    static void clear();
    // Returns the milliseconds that are left; below 0 when the time is up.
    static int64_t timeLeft();

    // Sends the direction that is held, at most one in each tick. `kind` is CAPCHAR_STRAIT in the strait, and
    // CAPCHAR_GOTO_SKY on the crossings to the sky and the temple.
    static void answer(int8_t kind);
    // Turns a tap on the touch pad into a held direction key, which `answer` sends in the same tick.
    static void touch();
    static void update();  // counts down how long a pressed arrow of the pad stays lit

    // Paints the time that is left and the row of arrows, whose middle is at `y` on the screen.
    static void paint(mGraphics& g, int y);
    static void paintRow(mGraphics& g, int y);
    static void paintPad(mGraphics& g);
};
