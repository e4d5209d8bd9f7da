#pragma once
#include "platform/handles.h"

// A moving line. Its ends and its speed count in thousandths of a pixel.
class Line : public Object {
public:
    void setLine(int x0, int y0, int x1, int y1, int vx, int vy, bool is2Line) {
        this->x0 = x0;
        this->y0 = y0;
        this->x1 = x1;
        this->y1 = y1;
        this->vx = vx;
        this->vy = vy;
        this->is2Line = is2Line;
    }
    void update() {
        x0 += vx;
        x1 += vx;
        y0 += vy;
        y1 += vy;
        f++;
    }

    int x0 = 0, y0 = 0, x1 = 0, y1 = 0;
    int vx = 0, vy = 0;
    int f = 0, fRe = 0;
    int idColor = 0;
    int type = 0;  // only for END_BUFF: whether the line is drawn as a sparkle
    bool is2Line = false;
};
