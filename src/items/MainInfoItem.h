#pragma once
#include "platform/handles.h"

// An attribute with its value, or a row of the table of attribute names.
class MainInfoItem : public Object {
public:
    void create(int8_t id, int value, int8_t colorMain = -1) {
        this->id = id;
        this->value = value;
        this->colorMain = colorMain;
    }
    void create(const std::string& name, int8_t color, int8_t percent) {
        this->name = name;
        this->color = color;
        ispercent = percent;
    }
    void create(const std::string& name, int value) {
        this->name = name;
        this->value = value;
    }

    int8_t id = 0;
    int8_t color = 0;
    // The unit of `value`: 0 none, 1 tenths and 2 hundredths of a percent, 10 tenths of a second.
    int8_t ispercent = 0;
    // A colour that replaces the attribute's own, or one of the marks of infoShow; -1 for neither.
    int8_t colorMain = -1;
    int value = 0;
    std::string name;
};
