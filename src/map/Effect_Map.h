#pragma once
#include "platform/handles.h"

class FrameImage;
class Point;
class mGraphics;

// The weather of a map: particles that drift over the screen. The type DARK has none, and SEA is the sparkles on the
// water instead.
class Effect_Map : public Object {
public:
    // MAI, PHAO and DAO are petals like FLOWER, with other pictures.
    static constexpr int8_t GREEN_LEAF = 0, SNOW = 1, FLOWER = 2, RAIN = 3, SEA = 4, MAI = 5, PHAO = 6, DAO = 7,
                            RAIN_THUNDER = 8, DARK = 9;

    void create(int8_t type, int8_t level);

    void update();
    void paintLast(mGraphics& g);
    void updateSea();
    void paintSea(mGraphics& g);
    void createSea(int x, int y);

    void randomSpeed();
    Ref<Point> setCreate(const Ref<Point>& p);
    void setPos();
    Ref<Point> resetPos(const Ref<Point>& p);

    Ref<mVector<Point>> vecEff, vecEffSub;
    int8_t type = 0;
    // How many pixels the rain falls in a tick. Its streaks are shorter than that.
    int8_t hRain = 0;
    int swingXSpeed = 0, YSpped = 1;
    int timeSpeed = 0, time = 0;  // for how many ticks the wind stays the same, and how many of them are over
    int numNextFrame = 3;         // ticks for which a sparkle shows each frame
    Ref<FrameImage> fraImg, fraImgSub;
    // Margin around the screen.
    int Plus = 30;
    static const Array<int> frameLeaf[2];  // the frames of a leaf that drifts, and of one that tumbles

private:
    static void setTumbling(const Ref<Point>& leaf, bool isTumbling);
    void splash();
};
