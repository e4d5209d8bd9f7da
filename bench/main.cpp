#include <cstdio>

#include "engine/App.h"
#include "game/GameScreen.h"
#include "game/Main.h"
#include "tests/support/Home.h"
#include "ui/GameCanvas.h"
#include "village.h"

// Each of these measures one thing, and returns whether it is fast enough.
bool decoding();
bool drawing();
// These measure the running game.
bool ticking(const village::People& people);
bool crowd(const village::People& people);
bool texts();
bool largePictures();
bool floods();

static bool inTheGame() {
    village::enterMap();
    if (GameCanvas::currentScreen != GameCanvas::gameScr) {
        std::printf("the hero did not reach the map\n");
        return false;
    }
    const auto people = village::makePeople();
    for (const auto& one : people) GameScreen::addPlayer(one);
    bool good = ticking(people);
    good &= crowd(people);
    good &= texts();
    good &= largePictures();
    good &= floods();
    return good;
}

int main() {
    bool good = decoding();
    good &= drawing();
    const Home home;
    const auto program = make<Main>();
    village::start(*program);
    good &= inTheGame();
    engine::App::stop();
    return good ? 0 : 1;
}
