#pragma once

// The commands of the start screen.
namespace welcoming {

enum Command {
    CMD_CONTINUE = 0,
    CMD_CHANGE_ACCOUNT = 1,
    CMD_NEW_GAME = 2,
    CMD_REGISTER = 3,
    CMD_SHOW_SERVERS = 4,
    CMD_SET_SERVER = 5
};

}  // namespace welcoming
