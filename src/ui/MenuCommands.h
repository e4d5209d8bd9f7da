#pragma once

// The commands that a menu performs itself. QuickMenu has numbers of its own.
namespace menus {

enum Command {
    CMD_CLOSE = 1,
    // For the rows of a menu from the server, which is told the selected row or the one in the command's sub-index.
    CMD_SEND_SELECTED = 2,
    CMD_SEND_SUB_INDEX = 3
};

}  // namespace menus
