#pragma once
#include <string>

#include "platform/handles.h"

// One pairing of a tournament.
class InfoMatch : public Object {
public:
    // One against one, two against two, clan against clan.
    static constexpr int TYPE_1 = 0, TYPE_2 = 1, TYPE_ALL = 2;

    int type = TYPE_1;
    // The names of the players or clans: first those on the left side, then those on the right.
    Array<std::string> mname;
    // The side that has won. 0: left, 1: right; -1: neither.
    int typeLeftRight = -1;
};
