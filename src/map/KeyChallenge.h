#pragma once
#include "platform/handles.h"

class mGraphics;

// What a crossing asks of the player: a row of arrows, to be answered with the direction keys or the touch pad before
// the time is up. The server alone knows whether an answer was right.
struct KeyChallenge {
    // From its arrival to the verdict, even when its row is empty.
    inline static ofHero<bool> isRunning = false;

    // A new voyage: nothing is asked yet.
    static void clear();
    // Milliseconds; below 0 when it is over.
    static int64_t timeLeft();

    // Sends the direction that is held, one each tick. `kind` tells the server which crossing it is.
    static void answer(int8_t kind);
    // A tap on the pad holds that direction for the next tick.
    static void touch();
    static void update();

    // Bar and row, in screen pixels, the row's middle at y.
    static void paint(mGraphics& g, int y);
    static void paintRow(mGraphics& g, int y);
    static void paintPad(mGraphics& g);
};
