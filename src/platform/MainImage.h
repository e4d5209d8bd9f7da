#pragma once
#include "platform/mImage.h"

// What a picture cache holds for one number: the picture once it has come, and when it was last asked for.
class MainImage : public Object {
public:
    void create() {}
    void create(const Ref<mImage>& im);

    void set_W_H();
    // Frames of height hOne, stacked.
    void set_Frame(int hOne);
    // Square frames, stacked.
    void set_Frame();

    Ref<mImage> img;
    int16_t w = 0, h = 0;
    // -1 until counted.
    int16_t frame = -1;
    // Time of last use in seconds; -1 for never.
    int64_t count = -1;
    // How often it was asked for without a picture since the server was last told.
    int timeImageNull = 0;
};
