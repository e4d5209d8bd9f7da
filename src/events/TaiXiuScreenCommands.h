#pragma once

// The commands of the dice table.
namespace betting {

enum Command {
    doBet = 1,
    doAllIn = 2,
    doAskStakeOnBig = 11,  // asks the player to type a stake
    doAskStakeOnSmall = 12,
    doOfferStakesOnBig = 21,  // opens a menu of stakes
    doOfferStakesOnSmall = 22,
    // These two bet the smallest of the stakes that the menu offers. The numbers after them bet the larger stakes.
    firstStakeOnBig = 31,
    firstStakeOnSmall = 41,
    doBetTypedBig = 111,
    doBetTypedSmall = 121
};

}  // namespace betting
