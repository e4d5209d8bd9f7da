#pragma once
#include "platform/handles.h"

// The caster's posture for each tick of a cast. A Plashdata never changes: new data comes as another object.
class Plashdata : public Object {
public:
    Array<int16_t> mDataPlash{8, 8, 8, 9, 9, 9, 10, 10, 10, 13, 13, 17, 18, 17, 17};
};
