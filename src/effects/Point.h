#pragma once
#include "platform/handles.h"

class FrameImage;
class MainObject;
class mGraphics;

// A moving point of an effect or a background. What its fields mean depends on who uses it.
class Point : public Object {
public:
    Point();
    ~Point() override;
    void create(int x = 0, int y = 0) {
        this->x = x;
        this->y = y;
    }
    // Makes a spark, chip or shard, and adds it to `parts`, unless the whole game has too many of them already. A
    // list with fewer than `atLeast` entries gets it even then.
    static Ref<Point> addNewTo(const Ref<mVector<Object>>& parts, int x, int y, int atLeast = 0);
    void update() {
        f++;
        x += vx;
        y += vy;
    }
    void paint(mGraphics& g);
    void updateInMap();
    void updateObj();

    int x = 0, y = 0;
    int g = 0, v = 0, w = 0, h = 0;
    int color = 0;
    int limitY = 0;
    int vx = 0, vy = 0;
    int x2 = 0, y2 = 0, x0 = 0, y0 = 0;
    int dis = 0;
    // How many ticks the point has lived, and how many it has to live.
    int f = 0, fRe = 0;
    int frame = 0, maxframe = 0;
    int fSmall = 0;
    int levelPaint = 0, subType = 0;
    Ref<mVector<Point>> vecEffPoint;
    std::string name;
    bool isRemove = false, isSmall = false;
    Ref<FrameImage> fraImgEff;
    Ref<MainObject> obj;

    inline static ofRun<Array<Ref<FrameImage>>> FraEffInMap;
};
