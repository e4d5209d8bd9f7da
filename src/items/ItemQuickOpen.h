#pragma once
#include "platform/handles.h"

// A kind of potion of which the player can use many at once: the bag then uses one after the other.
class ItemQuickOpen : public Object {
public:
    void create(int16_t idItemQuickOpen) { this->idItemQuickOpen = idItemQuickOpen; }

    int16_t idItemQuickOpen = 0;
};
