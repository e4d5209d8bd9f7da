#pragma once
#include "items/ItemHair.h"
#include "world/MainObject.h"

// A barber's style that is always worn as hair.
class ItemHead : public ItemHair {
public:
    void create(int16_t ID, int16_t IDIcon, const std::string& name) {
        ItemHair::create(ID, IDIcon, name, MainObject::CAT_ITEM_HAIR);
    }
};
