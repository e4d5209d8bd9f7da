/*
 * Reads a table of rectangles and draws pictures of body parts. The two are independent:
 * drawSmallImage() gets its picture and size from ObjectData, not from the table that readImage()
 * fills.
 */
#include "platform/SmallImage.h"

#include <algorithm>

#include "game/ObjectData.h"
#include "platform/MainImage.h"
#include "platform/mGraphics.h"

void SmallImage::create(int id, int x, int y, int w, int h) {
    this->id = int16_t(id);
    this->x = int16_t(x);
    this->y = int16_t(y);
    this->w = int16_t(w);
    this->h = int16_t(h);
}

void SmallImage::readImage(const Bytes& data) {
    constexpr int mostRows = 600, rowSize = 9;
    myReader in(data);
    const int announced = in.readShort();
    // A negative count leaves the old table in place.
    if (announced < 0) return;
    // A row takes 9 bytes, one for the sheet and 2 for each of four shorts. Of 700 announced rows,
    // at most 600 are read.
    const int count = in.checkedCount(std::min(announced, mostRows), rowSize);
    smallImg.assign(size_t(count), Array<int>(5));
    for (Array<int>& row : smallImg) {
        row[0] = in.readUnsignedByte();
        for (int i = 1; i < row.size(); i++) row[i] = in.readShort();
    }
}

void SmallImage::drawSmallImage(mGraphics& g, int id, int x, int y, int transform, int anchor, int index) {
    const auto entry = ObjectData::getImageAll(id, ObjectData::HashImageCharPart, ObjectData::CHAR_PART);
    if (entry && entry->img) g.drawRegion(entry->img, 0, 0, entry->w, entry->h, transform, float(x), float(y), anchor);
}
