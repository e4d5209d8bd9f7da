#pragma once

// The commands of the message reader: answers to what the server asks, help pages, and the developers' menu.
namespace answering {

enum Command {
    CMD_ANSWER_DIALOG = 0,
    CMD_CONFIRM_UPGRADE = 1,  // the sub-index is the currency to pay in; 0 only closes the dialog
    CMD_NEXT_HELP = 3,
    CMD_CONFIRM_TRANSFER = 4,
    // For developers: turns a switch of GameScreen, such as isShowName, on or off.
    CMD_FLIP_SWITCH = 5,
    CMD_BUY_AT_MARKET = 6,
    // For developers: CMD_CHOOSE_LOOKS_LEVEL_N asks for a class. Then CMD_SET_LOOKS_LEVEL_N makes the hero's first
    // three skills look like those of this class at level N.
    CMD_CHOOSE_LOOKS_LEVEL_15 = 7,
    CMD_SET_LOOKS_LEVEL_15 = 8,
    CMD_CHOOSE_LOOKS_LEVEL_20 = 9,
    CMD_SET_LOOKS_LEVEL_20 = 10,
    CMD_CHALLENGE_CLAN = 11,
    CMD_CONFIRM_SUPER_UPGRADE = 12,  // the sub-index is the currency to pay in
    CMD_UNUSED_SUPER_UPGRADE = 13,   // no button has this command
    CMD_CHOOSE_LOOKS_LEVEL_5 = 14,
    CMD_CHOOSE_LOOKS_LEVEL_10 = 15,
    CMD_SET_LOOKS_LEVEL_5 = 16,
    CMD_SET_LOOKS_LEVEL_10 = 17,
    CMD_CONFIRM_DIAL_UPGRADE = 18  // a dial is a piece of equipment
};

}  // namespace answering
