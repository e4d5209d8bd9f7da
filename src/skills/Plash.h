#pragma once
#include "platform/handles.h"

class DataInputStream;

// The postures and effects of one cast, in time.
class Plash : public Object {
public:
    static void readDataPlash(const Ref<DataInputStream>& iss);
};
