#pragma once
#include "platform/handles.h"

// A piece of an effect's frame: the rectangle `idPartImage` of the effect's picture, and where it is drawn.
struct Part : Object {
    int16_t x = 0;
    int16_t y = 0;
    int8_t idPartImage = 0;
};
