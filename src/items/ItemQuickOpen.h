#pragma once
#include "platform/handles.h"

// A kind of potion for which the player can type a number. The bag then uses that many, one after the other.
class ItemQuickOpen : public Object {
public:
    void create(int16_t idItemQuickOpen) { this->idItemQuickOpen = idItemQuickOpen; }

    int16_t idItemQuickOpen = 0;
};
