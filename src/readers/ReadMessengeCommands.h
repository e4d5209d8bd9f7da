#pragma once

// The commands of the message reader: answers to what the server asks, help pages, and the developers' menu.
namespace answering {

enum Command {
    CMD_ANSWER_DIALOG = 0,
    // The sub-index is the currency in which the player pays. With 0 the command only closes the dialog.
    CMD_CONFIRM_UPGRADE = 1,
    CMD_NEXT_HELP = 3,
    CMD_CONFIRM_TRANSFER = 4,
    CMD_FLIP_SWITCH = 5,
    CMD_BUY_AT_MARKET = 6,
    // For developers: the looks that a class's skills have at the level in the command's name.
    CMD_CHOOSE_LOOKS_15 = 7,
    CMD_SET_LOOKS_15 = 8,
    CMD_CHOOSE_LOOKS_20 = 9,
    CMD_SET_LOOKS_20 = 10,
    CMD_CHALLENGE_CLAN = 11,
    CMD_CONFIRM_SUPER = 12,
    CMD_CONFIRM_SUPER_UNPAID = 13,
    CMD_CHOOSE_LOOKS_5 = 14,
    CMD_CHOOSE_LOOKS_10 = 15,
    CMD_SET_LOOKS_5 = 16,
    CMD_SET_LOOKS_10 = 17,
    CMD_CONFIRM_DIAL = 18
};

}  // namespace answering
