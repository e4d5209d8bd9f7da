#pragma once
#include "platform/mImage.h"

// An entry of a picture cache: the picture, which may still be on its way from the server, and when it was last used.
class MainImage : public Object {
public:
    void create() {}
    void create(const Ref<mImage>& im);

    void set_W_H();
    // Counts the frames of a strip whose frames are `hOne` pixels high.
    void set_Frame(int hOne);
    // Counts the frames of a strip whose frames are square.
    void set_Frame();

    Ref<mImage> img;
    int16_t w = 0, h = 0;
    // How many frames the picture has; -1 until set_Frame() has counted them.
    int16_t frame = -1;
    // When the picture was last used, in seconds since 1970; 0 or -1 when it has not been used yet.
    int64_t count = -1;
    // How often the missing picture was wanted since the server was last asked for it.
    int timeImageNull = 0;
};
