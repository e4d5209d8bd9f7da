#pragma once
#include "platform/handles.h"

// A piece of a skill effect's frame: a rectangle of the effect's sheet, and where and how it is drawn.
struct PartFrame : Object {
    void create(int x, int y, int idSmall) {
        idSmallImg = int16_t(idSmall);
        dx = int16_t(x);
        dy = int16_t(y);
    }

    int16_t idSmallImg = 0;  // the rectangle's index in DataSkillEff::smallImage
    int16_t dx = 0;
    int16_t dy = 0;
    int8_t flip = 0;     // 1: mirrored left to right
    int16_t rotate = 0;  // degrees, clockwise
    int8_t onTop = 0;    // despite the name, 0: drawn in front of the figure, else behind it
};
