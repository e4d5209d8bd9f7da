#pragma once
#include "platform/handles.h"

// A position that the server has sent for an object. The next tick of the world uses it.
struct ObjMove : Object {
    void create(int8_t cat, int16_t id, int16_t x, int16_t y) {
        typeObj = cat;
        this->id = id;
        this->x = x;
        this->y = y;
    }

    int8_t typeObj = 0;
    int16_t id = 0;
    int16_t x = 0, y = 0;
    bool isRemove = false;
};
