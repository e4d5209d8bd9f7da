/*
 * Follows the lastScreen links down from the current screen to tell whether the world is ready and
 * whether a window is already open. A window that comes too early is kept in loadMapScr, which has
 * room for one.
 */
#include "ui/screens.h"

#include "game/GameScreen.h"
#include "map/LoadMapScreen.h"
#include "ui/GameCanvas.h"
#include "ui/ListChar_Screen.h"

namespace screens {

bool isBeforeArrival() {
    for (auto screen = GameCanvas::currentScreen; screen; screen = screen->lastScreen)
        if (as<LoadMapScreen>(screen) || as<ListChar_Screen>(screen)) return true;
    return !GameScreen::player;
}

bool isShown(const Ref<MainScreen>& window) {
    for (auto screen = GameCanvas::currentScreen; screen; screen = screen->lastScreen)
        if (screen == window) return true;
    return GameCanvas::loadMapScr && GameCanvas::loadMapScr->windowWaiting == window;
}

void showOnArrival(const Ref<MainScreen>& window) {
    if (GameCanvas::loadMapScr) GameCanvas::loadMapScr->windowWaiting = window;
}

void backToWorld() {
    // The waiting window is dropped in any case, even when the world cannot be shown yet.
    showOnArrival(nullptr);
    if (!isBeforeArrival() && !(GameCanvas::currentScreen == GameCanvas::gameScr)) GameCanvas::gameScr->Show();
}

}  // namespace screens
