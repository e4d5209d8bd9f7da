/*
 * Gives each action of the login screen a fixed number that tells it apart from the others; the
 * values are written out and none is 17, so they don't follow from the order of the lines.
 */
#pragma once

// The commands of the login screen.
namespace entering {

enum Command {
    CMD_LOG_IN = 0,
    CMD_MENU = 1,
    CMD_SWITCH_FORM = 2,
    CMD_REGISTER = 3,
    CMD_ASK_EXIT = 4,
    CMD_EXIT = 5,
    CMD_SWITCH_LOW_GRAPHICS = 6,
    CMD_ASK_NEW_GAME = 7,
    CMD_ASK_ADDRESS = 8,
    CMD_SET_ADDRESS = 9,
    CMD_HELP = 10,
    CMD_OPEN_PAGE = 11,
    CMD_CONTINUE = 12,
    CMD_SOUND = 13,
    CMD_CLEAR_ADDRESS = 14,
    CMD_ASK_DELETE_RECORDS = 15,
    CMD_DELETE_RECORDS = 16,
    CMD_SWITCH_BACKGROUND = 18,
    CMD_SWITCH_NOTCH = 19,
    CMD_ASK_PC_GRAPHICS = 20,
    CMD_SWITCH_PC_GRAPHICS = 21,
    CMD_NEW_GAME = 22
};

}  // namespace entering
