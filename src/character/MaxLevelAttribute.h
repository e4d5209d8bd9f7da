/*
 * Holds an attribute's id, name, value and upper limit; create stores them as given, without
 * capping value at maxValue.
 */
#pragma once
#include "platform/handles.h"

// An attribute that mastery points raise.
class MaxLevelAttribute : public Object {
public:
    void create(int Id, const std::string& name, int value, int maxValue) {
        this->Id = Id;
        this->name = name;
        this->value = value;
        this->maxValue = maxValue;
    }

    int value = 0, maxValue = 0;
    int Id = 0;
    std::string name;
};
