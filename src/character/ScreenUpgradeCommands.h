#pragma once

// The commands of the upgrade screen. The workshops that derive from it number their own. The commands with PUT put the
// selected item into a slot or take it out, and those with ASK ask the server for the price. Those with AMOUNT_TYPED
// put in as many pieces as the player has typed.
namespace upgrading {

enum Command {
    CMD_PUT = 0,
    CMD_ASK = 1,
    CMD_SHOP = 2,
    CMD_MENU = 3,
    CMD_PUT_SUPER = 4,
    CMD_ASK_SUPER = 5,
    CMD_SUPER_INSURANCE_AMOUNT_TYPED = 6,
    CMD_DIAL_LUCK_AMOUNT_TYPED = 7,
    CMD_DIAL_INSURANCE_AMOUNT_TYPED = 8,
    CMD_JOIN = 10,  // makes one thing of the materials in the slots
    CMD_PUT_DIAL = 11,
    CMD_ASK_DIAL = 12
};

}  // namespace upgrading
