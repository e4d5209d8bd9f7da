#pragma once
#include "platform/handles.h"
#include "platform/myReader.h"

class mGraphics;

// A rectangle of a sheet; and the drawer of body-part pictures by number.
class SmallImage : public Object {
public:
    void create(int id, int x, int y, int w, int h);

    // The rectangles of the body parts, as the server sends them and the records keep them.
    static void readImage(const Bytes& data);
    // The whole body-part picture `id`; nothing while it has not come. `index` is not used.
    static void drawSmallImage(mGraphics& g, int id, int x, int y, int transform, int anchor, int index);

    int16_t id = 0, x = 0, y = 0, w = 0, h = 0;

    // Rows of sheet number, x, y, w, h.
    inline static ofRun<std::vector<Array<int>>> smallImg;
};
