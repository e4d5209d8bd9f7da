#pragma once
#include "platform/handles.h"

// A potion of which many can be opened at once.
class ItemQuickOpen : public Object {
public:
    void create(int16_t idItemQuickOpen) { this->idItemQuickOpen = idItemQuickOpen; }

    int16_t idItemQuickOpen = 0;
};
