#pragma once
#include "items/MainInfoItem.h"

// One of the hero's attributes, with the bonuses that it gives.
class Main_Attribute : public Object {
public:
    void create(int8_t type, int16_t value, int16_t valueP, const std::string& name,
                const Array<Ref<MainInfoItem>>& minfo) {
        this->type = type;
        this->value = value;
        valuePlus = valueP;
        this->name = name;
        this->minfo = minfo;
    }

    int8_t type = 0;
    int16_t value = 0, valuePlus = 0;
    std::string name;
    Array<Ref<MainInfoItem>> minfo;
};
