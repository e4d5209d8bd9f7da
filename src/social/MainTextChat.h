#pragma once
#include <string>

#include "platform/handles.h"

// One line of a conversation. In a clan's logs an entry has a head line, more lines, and a last line with its age.
class MainTextChat : public Object {
public:
    void create(const std::string& text, int8_t color);
    // Writes into `textTime` how long ago the line came.
    void setTimePaint();
    bool isHeadLine() const { return lenghtText > 0; }

    std::string text;
    std::string textRight;
    std::string textTime;
    std::string nameText;
    int8_t color = 0;
    // Where the bubble points. 1: left, 2: right, -1: nowhere.
    int8_t typeLeftRight = -1;
    int8_t typeBg = 0;
    int8_t typeEvent = 0;
    // In a head line the number of lines of its entry, else 0.
    int8_t lenghtText = 0;
    // In the last line of an entry, when the entry came, in milliseconds; else -1.
    int64_t timeBegin = -1;
    int16_t IDMem = -1;
    int16_t IdText = 0;
};
