#pragma once
#include "platform/handles.h"

class MainObject;

// A point on its way to a target.
class Point_Focus : public Object {
public:
    void create(int x = 0, int y = 0) {
        this->x = x;
        this->y = y;
    }
    void create(int x, int y, int toX, int toY, int maxdis) {
        create(x, y);
        this->toX = toX;
        this->toY = toY;
        this->maxdis = maxdis;
    }
    void update_Vx_Vy() {
        f++;
        x += vx;
        y += vy;
    }
    // Steers the point towards (toX, toY). Returns true once it is less than `maxdis` pixels away on both axes.
    bool update();
    void createNormal();

    bool isSpeedUp = false;
    int8_t Dir = 0;
    int x = 0, y = 0;
    int dis = 0;
    int fRe = 0, f = 0;  // how many ticks the flight takes, and how many it has lasted
    int frame = 0;
    int vx = 0, vy = 0;
    int toX = 0, toY = 0;
    int maxdis = 0;
    int vxMax = 0, vyMax = 0;
    int goc = 0;
    int typeSpec = 0;
    Ref<MainObject> objMain;
};
