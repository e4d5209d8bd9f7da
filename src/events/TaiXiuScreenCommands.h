#pragma once

// The commands of the dice table.
namespace betting {

enum Command {
    doBet = 1,
    doAllIn = 2,
    doBetBig = 11,
    doBetSmall = 12,
    doAllInBig = 21,
    doAllInSmall = 22,
    // These two bet the smallest of the stakes that the menu offers. The numbers after them bet the larger stakes.
    firstOnBig = 31,
    firstOnSmall = 41,
    doTypedBig = 111,
    doTypedSmall = 121
};

}  // namespace betting
