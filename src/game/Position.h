#pragma once
#include <cstdlib>

#include "platform/handles.h"

// A point that can be kept in a list. Nothing in the game uses this class.
class Position : public Object {
public:
    void create(int x = 0, int y = 0, int anchor = 0) {
        this->x = x;
        this->y = y;
        this->anchor = anchor;
    }
    bool setDetectX(int xx, int num) const { return std::abs(xx - x) <= num; }
    bool setDetectY(int yy, int num) const { return std::abs(yy - y) <= num; }

    int x = 0, y = 0;
    int anchor = 0;
    int8_t depth = 0;
    int16_t index = -1;
};
