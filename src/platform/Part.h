#pragma once
#include "platform/handles.h"

// A piece of an effect's frame: which rectangle of the sheet, and where.
struct Part : Object {
    int16_t x = 0;
    int16_t y = 0;
    int8_t idPartImage = 0;
};
