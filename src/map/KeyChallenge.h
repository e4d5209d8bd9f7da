#pragma once
#include "platform/handles.h"

class mGraphics;

// The task of a voyage: a row of arrows, which the player must answer with the direction keys or the touch pad before
// the time is up. Only the server knows whether an answer was right.
struct KeyChallenge {
    // Whether there is a task: from its arrival to the server's verdict, even when its row is empty.
    inline static ofHero<bool> isRunning = false;

    // Forgets the last task when a new voyage begins.
    static void clear();
    // Returns the milliseconds that are left; below 0 when the time is up.
    static int64_t timeLeft();

    // Sends the direction that is held, at most one in each tick. `kind` is CAPCHAR_STRAIT in the strait, and
    // CAPCHAR_GOTO_SKY on the other two voyages.
    static void answer(int8_t kind);
    // Turns a tap on the touch pad into a direction key that is held in the next tick.
    static void touch();
    static void update();  // counts down how long a pressed arrow of the pad stays lit

    // Paints the time that is left and the row of arrows, whose middle is at `y` on the screen.
    static void paint(mGraphics& g, int y);
    static void paintRow(mGraphics& g, int y);
    static void paintPad(mGraphics& g);
};
