#pragma once

// The commands of the upgrade screen. The workshops that derive from it number their own.
namespace upgrading {

enum Command {
    CMD_PUT = 0,
    CMD_ASK = 1,
    CMD_SHOP = 2,
    CMD_MENU = 3,
    CMD_PUT_SUPER = 4,
    CMD_ASK_SUPER = 5,
    CMD_SUPER_INSURANCE_AMOUNT = 6,
    CMD_DIAL_LUCK_AMOUNT = 7,
    CMD_DIAL_INSURANCE_AMOUNT = 8,
    CMD_JOIN = 10,
    CMD_PUT_DIAL = 11,
    CMD_ASK_DIAL = 12
};

}  // namespace upgrading
