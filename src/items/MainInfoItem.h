#pragma once
#include "platform/handles.h"

// An attribute with its value, a row of the table of attribute names, or a line about a crew.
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

    static constexpr int8_t SHORTER_COOLDOWNS = 25;  // the id of an attribute
    int8_t id = 0;
    int8_t color = 0;
    static constexpr int8_t TENTHS_OF_PERCENT = 1, TENTHS_OF_SECOND = 10;
    // In a row of the table, the unit of the attribute's values. 0: none, 1: tenths of a percent, 2: hundredths of a
    // percent, 10: tenths of a second.
    int8_t ispercent = 0;
    // A colour that replaces the attribute's own; -1 for none. infoShow::HARDCODE_INFO_CO_BAN is no colour. It marks an
    // attribute of the item itself, not of a stone in its sockets.
    int8_t colorMain = -1;
    int value = 0;
    std::string name;
};
