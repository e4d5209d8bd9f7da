#pragma once
#include <cstdint>
#include <string>

#include "platform/handles.h"

class MainImage;
class mGraphics;
class mImage;

// Whatever lies in a bag, a shop or on the market.
class MainItem : public Object {
public:
    // The icon, from the middle of a cell `w` wide, with its marks.
    virtual void paintAllItem(mGraphics& g, int x, int y, int w, int lech, int8_t color);
    virtual Ref<MainImage> getImageAll();

    // Cells for the colours of names, one below the other.
    inline static Ref<mImage> imgColorItem;
};
