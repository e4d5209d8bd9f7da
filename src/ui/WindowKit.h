#pragma once
// Functions that the windows of all folders share.
#include <initializer_list>

#include "ui/GameCanvas.h"
#include "ui/iCommand.h"

// Returns a list of commands for a menu or a row of buttons. Empty handles are left out, so entries may be conditional.
inline Ref<mVector<iCommand>> commandList(std::initializer_list<Ref<iCommand>> offered) {
    const auto list = make<mVector<iCommand>>();
    for (const auto& cmd : offered)
        if (cmd) list->addElement(cmd);
    return list;
}

// Reads the direction keys for lists and grids. A key that has been read is used up.
namespace arrows {

enum Direction { LEFT = 0, UP = 1, RIGHT = 2, DOWN = 3 };

inline bool take(Direction dir) {
    if (!GameCanvas::keyMove(dir)) return false;
    GameCanvas::ClearkeyMove(dir);
    return true;
}

// Return -1 for up or left, 1 for down or right, 0 when neither is pressed.
inline int upDown() { return take(UP) ? -1 : take(DOWN) ? 1 : 0; }
inline int leftRight() { return take(LEFT) ? -1 : take(RIGHT) ? 1 : 0; }

}  // namespace arrows
