#pragma once
#include "platform/handles.h"

// A set of equipment that the player has recorded, so that the hero can put it on again with one press.
class Uniform : public Object {
public:
    // Records what the hero wears now. `index` becomes the set's number.
    void setUniform(int8_t index);
    // Asks the server to put the set on.
    void getUniform();
    // Marks each item with the set that it belongs to (MainItem::indexUniform). `isRemove` only removes the marks.
    static void checkIndexItem(bool isRemove);

    int8_t index = -1;
    // 1 for the set in use.
    int8_t isSet = 0;
    // The id of the item in each slot; -1 for none.
    Array<int16_t> mIdUniform;
};
