#pragma once

// The commands of the dice table.
namespace betting {

enum Command {
    // The buttons "Bet" and "All in". Each opens a menu in which the player chooses big or small.
    doOfferSidesForBet = 1,
    doOfferSidesForAllIn = 2,
    doAskStakeOnBig = 11,  // after "Bet": asks the player to type a stake
    doAskStakeOnSmall = 12,
    doOfferStakesOnBig = 21,  // after "All in": opens a menu of stakes
    doOfferStakesOnSmall = 22,
    // These two bet the smallest of the stakes that the menu offers. The numbers after them bet the larger stakes.
    firstStakeOnBig = 31,
    firstStakeOnSmall = 41,
    doBetTypedBig = 111,
    doBetTypedSmall = 121
};

}  // namespace betting
