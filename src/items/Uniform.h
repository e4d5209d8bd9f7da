#pragma once
#include "platform/handles.h"

// A set of equipment that can be put on at once.
class Uniform : public Object {
public:
    void setUniform(int8_t index);
    void getUniform();
    static void checkIndexItem(bool isRemove);

    int8_t index = -1;
    int8_t isSet = 0;
    // What is worn in each place; -1 for nothing.
    Array<int16_t> mIdUniform;
};
