#include <cstdio>

#include "engine/App.h"
#include "game/GameScreen.h"
#include "game/Main.h"
#include "tests/support/Home.h"
#include "ui/GameCanvas.h"
#include "village.h"

// Each of these functions measures something, prints the results, and returns whether all are within their limits.
bool measureDecoding();
bool measureDrawing();
// These measure the running game.
bool measureTicks(const village::People& people);
bool measureRepaint(const village::People& people);
bool measureLongTexts();
bool measureLargePictures();
bool measureMessageFloods();

static bool measureInGame() {
    village::enterMap();
    if (GameCanvas::currentScreen != GameCanvas::gameScr) {
        std::printf("the hero did not reach the map\n");
        return false;
    }
    const auto people = village::makePeople();
    for (const auto& one : people) GameScreen::addPlayer(one);
    bool areWithinLimits = measureTicks(people);
    areWithinLimits &= measureRepaint(people);
    areWithinLimits &= measureLongTexts();
    areWithinLimits &= measureLargePictures();
    areWithinLimits &= measureMessageFloods();
    return areWithinLimits;
}

int main() {
    bool areWithinLimits = measureDecoding();
    areWithinLimits &= measureDrawing();
    const Home home;  // an empty folder for the game's records
    const auto program = make<Main>();
    village::start(*program);
    areWithinLimits &= measureInGame();
    engine::App::stop();
    return areWithinLimits ? 0 : 1;
}
