#pragma once
#include "platform/handles.h"
#include "platform/myReader.h"

class mGraphics;

// A rectangle of a sheet. The static functions deal with the pictures of body parts.
class SmallImage : public Object {
public:
    void create(int id, int x, int y, int w, int h);

    // Reads the rectangles of the body parts into `smallImg`, from a message of the server or a record.
    static void readImage(const Bytes& data);
    // Draws the picture of a body part by its number, or nothing until the picture is there. `index` is not used.
    static void drawSmallImage(mGraphics& g, int id, int x, int y, int transform, int anchor, int index);

    int16_t id = 0, x = 0, y = 0, w = 0, h = 0;

    // Nothing in the game reads this table. Each row holds the number of a sheet, x, y, width and height.
    inline static ofRun<std::vector<Array<int>>> smallImg;
};
