// Keys and touches in the world.
#include <algorithm>

#include "game/Camera.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "map/LoadMap.h"
#include "map/MapOff_Strait.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "world/Player.h"

// Hands the keys and touches of each tick to whoever is being controlled. In normal play they go
// to the hero and his panels; while a match is watched, the direction keys drag the camera and
// touches go to the spectator's panel. Maps that are not online have a pointer routine of their
// own.
void GameScreen::updatekey() {
    constexpr int middle = GameCanvas::NEW_CENTER;
    if (player && player->isNauBanh && center && GameCanvas::keyMyHold[middle]) {
        GameCanvas::clearKeyPressed(middle);
        GameCanvas::clearKeyHold(middle);
        center->perform();
    }
    if (typeViewPlayer != VIEW_NORMAL)
        updateKeyView();
    else if (player)
        player->updateKey();
    MainScreen::updatekey();
}

void GameScreen::updateKeyView() {
    constexpr int pixelsPerTick = 10;
    // For DIR_LEFT, DIR_UP, DIR_RIGHT and DIR_DOWN. To show what lies on the left, the map is dragged to the right.
    constexpr int drags[4][2] = {{pixelsPerTick, 0}, {0, pixelsPerTick}, {-pixelsPerTick, 0}, {0, -pixelsPerTick}};
    constexpr int order[] = {MainObject::DIR_LEFT, MainObject::DIR_RIGHT, MainObject::DIR_UP, MainObject::DIR_DOWN};
    // The first held direction in this order wins, so two held keys still move the map along one
    // axis.
    const auto* held = std::ranges::find_if(order, GameCanvas::keyMove);
    if (held == std::end(order)) return;
    const int direction = *held;
    timeResetCam = ticksUntilReturn;
    // The first tick only notes where the camera stands; dragging starts with the next one.
    if (!isMoveCamera) {
        xCur = cameraMain->xCam;
        yCur = cameraMain->yCam;
        xMoveCam = yMoveCam = 0;
        isMoveCamera = true;
        return;
    }
    // Keeps xCur - xMoveCam between 0 and xLimit. With xCur = 30, holding left gives 10, 20, 30
    // and then stays at 30.
    xMoveCam = std::clamp(xMoveCam + drags[direction][0], xCur - cameraMain->xLimit, xCur);
    yMoveCam = std::clamp(yMoveCam + drags[direction][1], yCur - cameraMain->yLimit, yCur);
}

void GameScreen::updatePointer() {
    MainScreen::updatePointer();
    if (!LoadMap::isOnlineMap) return updatePointerMapOffLine();
    if (!(GameCanvas::currentScreen == self(this))) return;
    if (typeViewPlayer != VIEW_NORMAL)
        interfaceGame->updateViewKhanGia();
    else if (player)
        interfaceGame->updateInGame();
}

void GameScreen::updatePointerMapOffLine() {
    const int map = LoadMap::specMap;
    if (map == LoadMap::MAP_STRAIT || map == LoadMap::MAP_GOTO_SKY || map == LoadMap::MAP_GOTO_TEMPLE)
        MapOff_Strait::moveTypeKeypad();
}
