#pragma once
#include "ui/GameCanvas.h"

// Direction keys for lists and grids. A key that answers is used up.
namespace arrows {

enum Direction { LEFT = 0, UP = 1, RIGHT = 2, DOWN = 3 };

inline bool take(Direction dir) {
    if (!GameCanvas::keyMove(dir)) return false;
    GameCanvas::ClearkeyMove(dir);
    return true;
}

// -1, 1, or 0 when neither is pressed.
inline int upDown() { return take(UP) ? -1 : take(DOWN) ? 1 : 0; }
inline int leftRight() { return take(LEFT) ? -1 : take(RIGHT) ? 1 : 0; }

}  // namespace arrows
