#pragma once
#include "platform/handles.h"
#include "platform/myReader.h"

// Reads what somebody wears, as all messages tell it: a count, and for each slot a flag, which is 1 if the part
// follows. Empty slots get -1.
inline Array<int16_t> readWearing(myReader& in) {
    Array<int16_t> parts(in.checkedCount(in.readByte()), -1);
    for (auto& part : parts)
        if (in.readByte() == 1) part = in.readShort();
    return parts;
}
