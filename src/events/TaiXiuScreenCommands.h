#pragma once

// The commands of the dice table.
namespace betting {

enum Command {
    // The buttons "Bet" and "All in". Each opens a menu in which the player chooses big or small.
    CMD_OFFER_SIDES_FOR_BET = 1,
    CMD_OFFER_SIDES_FOR_ALL_IN = 2,
    CMD_ASK_STAKE_ON_BIG = 11,  // after "Bet": asks the player to type a stake
    CMD_ASK_STAKE_ON_SMALL = 12,
    CMD_OFFER_STAKES_ON_BIG = 21,  // after "All in": opens a menu of stakes
    CMD_OFFER_STAKES_ON_SMALL = 22,
    // These two bet the smallest of the stakes that the menu offers. The numbers after them bet the larger stakes.
    CMD_FIRST_STAKE_ON_BIG = 31,
    CMD_FIRST_STAKE_ON_SMALL = 41,
    CMD_BET_TYPED_BIG = 111,
    CMD_BET_TYPED_SMALL = 121
};

}  // namespace betting
