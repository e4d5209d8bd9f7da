#pragma once
#include "platform/handles.h"

// One slot of a body part: a picture for some of the postures, and the picture's offset.
struct PartImage {
    int16_t id = 0;
    int8_t dx = 0;
    int8_t dy = 0;
};

// A body part: head, hair or something worn. `pi` has no slots until the server has sent them.
struct mPart : Object {
    void create() {}
    // Makes a part of this type with its empty slots. An unknown type has none.
    void create(int kind) {
        type = kind;
        pi = Array<PartImage>(slots(kind));
    }
    static int slots(int type) {
        static const int count[] = {5, 20, 15, 24, 2, 2};
        return type < 0 || type > 5 ? 0 : count[type];
    }

    int type = 0;
    int timeNull = 0;    // how often the part was wanted in vain since the server was last asked for its slots
    int64_t count = -1;  // when the part was last looked up, in seconds since 1970
    Array<PartImage> pi;
};
