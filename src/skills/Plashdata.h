#pragma once
#include "platform/handles.h"

// The posture of a caster for each tick of a cast. Never changed; a newer one takes its place in the table.
class Plashdata : public Object {
public:
    Array<int16_t> mDataPlash{8, 8, 8, 9, 9, 9, 10, 10, 10, 13, 13, 17, 18, 17, 17};
};
