#pragma once

// The commands that a menu performs itself. The quick menu numbers its own.
namespace menus {

enum Command {
    CMD_CLOSE = 1,
    // Rows of a menu from the server, which is told the selected row or the one in the sub-index.
    CMD_SEND_SELECTED = 2,
    CMD_SEND_SUB_INDEX = 3
};

}  // namespace menus
