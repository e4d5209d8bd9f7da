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
    // Each of these two is followed by one command for each further stake.
    firstOnBig = 31,
    firstOnSmall = 41,
    doTypedBig = 111,
    doTypedSmall = 121
};

}  // namespace betting
