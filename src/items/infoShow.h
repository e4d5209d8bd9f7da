#pragma once
#include "platform/handles.h"

// A line of the box with an item's description: an attribute by its id, or a text when the id is below 0.
class infoShow : public Object {
public:
    // Values of colorMain that are not colours, but mark lines with a special meaning.
    static constexpr int8_t HARDCODE_CHECK_LVRQ = -100, HARDCODE_PAINT_CENTER = -99, HARDCODE_PAINT_CENTER_CHI_SO = -98,
                            HARDCODE_INFO_CO_BAN = 100, HARDCODE_CHECK_FULLSET_1 = 101, HARDCODE_CHECK_FULLSET_2 = 102,
                            HARDCODE_CHECK_FULLSET_3 = 103, HARDCODE_CHECK_FULLSET_4 = 104,
                            HARDCODE_CHECK_FULLSET_5 = 105;

    void create(int id, int value, const std::string& str, int8_t color, int8_t colorMain) {
        create(id, value, color, colorMain);
        strShow = str;
    }
    void create(int id, int value, int8_t color, int8_t colorMain) {
        this->id = id;
        this->value = value;
        this->color = color;
        this->colorMain = colorMain;
    }
    std::string getInfoFormID();

    std::string strShow;
    int8_t color = 0;
    int8_t colorMain = -1;
    int id = 0;
    int value = 0;
};
