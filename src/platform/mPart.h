#pragma once
#include "platform/handles.h"

// One of the pictures of a body part, and its offset. Each posture shows one of them.
struct PartImage {
    int16_t id = 0;
    int8_t dx = 0;
    int8_t dy = 0;
};

// A body part: head, hair or something worn. `pi` is empty until the server has sent the part.
struct mPart : Object {
    void create() {}
    void create(int kind) {
        type = kind;
        pi = Array<PartImage>(slots(kind));
    }
    // Returns how many pictures a part of this type has: 0 if the type is unknown.
    static int slots(int type) {
        static const int count[] = {5, 20, 15, 24, 2, 2};
        return type < 0 || type > 5 ? 0 : count[type];
    }

    int type = 0;
    int timeNull = 0;    // how often the part was wanted in vain since the server was last asked for it
    int64_t count = -1;  // when the part was last looked up, in seconds since 1970
    Array<PartImage> pi;
};
