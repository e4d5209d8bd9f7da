#pragma once
#include "platform/handles.h"
#include "platform/myReader.h"

// The postures and effects of one cast, in time.
class Plash : public Object {
public:
    static void readDataPlash(const Bytes& data, bool isSave);
};
