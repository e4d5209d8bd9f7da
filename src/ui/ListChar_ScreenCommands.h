#pragma once

// The commands of the list of heroes.
namespace choosing {

enum Command { CMD_SELECT = 0, CMD_EXIT = 1, CMD_ASK_DELETE = 2, CMD_CHOOSE_WHOM_TO_DELETE = 3, CMD_DELETE = 4 };

}  // namespace choosing
