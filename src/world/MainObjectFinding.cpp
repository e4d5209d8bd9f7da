// Finds objects on the map, and measures distances.
#include "game/Camera.h"
#include "game/GameScreen.h"
#include "platform/CRes.h"
#include "platform/MotherCanvas.h"
#include "ui/MainScreen.h"
#include "world/Player.h"

namespace {

// Whether the point is on the screen, or at most `beside`, `above` or `below` pixels outside it.
bool isInView(int x, int y, int beside, int above, int below) {
    const auto& camera = MainScreen::cameraMain;
    return x >= camera->xCam - beside && x <= camera->xCam + MotherCanvas::w + beside && y >= camera->yCam - above &&
           y <= camera->yCam + MotherCanvas::h + below;
}

}  // namespace

// Compares the objects themselves, not their IDs.
bool MainObject::isOwnHero() const { return GameScreen::player.pointer() == this; }

// Searches from the end, so of several matches the one added last decides. If that one is marked
// isRemove, the result is empty and the search stops.
Ref<MainObject> MainObject::get_Object(int16_t ID, int8_t tem) {
    for (int i = GameScreen::vecPlayers->size() - 1; i >= 0; i--) {
        const auto& obj = GameScreen::vecPlayers->elementAt(i);
        if (!obj || obj->typeObject != tem) continue;
        // A pet is looked up by the ID of its owner.
        if ((tem == CAT_PET ? obj->IDMainShiper : obj->ID) == ID) return obj->isRemove ? nullptr : obj;
    }
    return {};
}

// Unlike get_Object, this passes over removed pets and goes on searching.
Ref<MainObject> MainObject::getPet(int16_t IDMain) {
    for (int i = 0; i < GameScreen::vecPlayers->size(); i++) {
        const auto& obj = GameScreen::vecPlayers->elementAt(i);
        if (obj && !obj->isRemove && obj->typeObject == CAT_PET && obj->IDMainShiper == IDMain) return obj;
    }
    return {};
}

int MainObject::getDistance(int x, int y, int x2, int y2) { return getDistance(x - x2, y - y2); }

// The squares are summed in 64 bits, as 50000 squared is already too big for an int. The sum must
// fit an int again, which holds for distances up to 46340.
int MainObject::getDistance(int dx, int dy) { return CRes::sqrt(int(int64_t(dx) * dx + int64_t(dy) * dy)); }

// The object must not be null. The margin below is the largest because y is at the feet: with hOne
// 40, the object counts until y is 60 below the edge.
bool MainObject::isInScreen(const Ref<MainObject>& obj) {
    return isInView(obj->x, obj->y, obj->wOne, obj->hOne, obj->hOne * 3 / 2);
}

bool MainObject::setIsInScreen(int x, int y, int wOne, int hOne) {
    return isInView(x, y, wOne, hOne / 2, hOne * 3 / 2);
}
