#pragma once
#include "items/ItemHair.h"
#include "world/MainObject.h"

// In spite of the name, hair from the barber. Nothing in the game makes such an item.
class ItemHead : public ItemHair {
public:
    void create(int16_t ID, int16_t IDIcon, const std::string& name) {
        ItemHair::create(ID, IDIcon, name, MainObject::CAT_ITEM_HAIR);
    }
};
