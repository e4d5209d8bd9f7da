#pragma once
#include "platform/handles.h"
#include "platform/myReader.h"

// Reads the body parts that a figure wears: first the number of slots, then for each slot a byte, which is 1 if the
// number of a part follows. Empty slots get -1.
inline Array<int16_t> readWearing(myReader& in) {
    Array<int16_t> parts(in.checkedCount(in.readByte()), -1);
    for (auto& part : parts)
        if (in.readByte() == 1) part = in.readShort();
    return parts;
}
