#pragma once

// The commands that a menu performs itself. QuickMenu has numbers of its own.
namespace menus {

enum Command {
    CMD_CLOSE = 1,
    // For the rows of a menu that the server has sent. The server is told the selected row, or the row's sub-index.
    CMD_SEND_SELECTED = 2,
    CMD_SEND_SUB_INDEX = 3
};

}  // namespace menus
