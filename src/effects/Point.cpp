/*
 * Ages and draws points, and counts those in memory so that addNewTo can stop filling lists when
 * there are too many.
 */
#include "effects/Point.h"

#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "world/MainObject.h"

namespace {

// How many points there are in memory.
ofProgram<int> pointCount = 0;

}  // namespace

Point::Point() { pointCount++; }
Point::~Point() { pointCount--; }

Ref<Point> Point::addNewTo(const Ref<mVector<Object>>& parts, int x, int y, int atLeast) {
    constexpr int mostPoints = 20'000;
    const auto p = make<Point>(x, y);
    // A point that is left out is still returned, so the caller can set its fields.
    if (pointCount <= mostPoints || parts->size() < atLeast) parts->addElement(p);
    return p;
}

void Point::paint(mGraphics& g) {
    if (isRemove || color < 0 || color >= FraEffInMap.size()) return;
    const int first = isSmall && f >= fSmall ? 1 : 0;
    if (const auto& sheet = FraEffInMap[color]) sheet->drawFrame(first + frame / 2, x, y, dis, anchorCentre, g);
}

// Each frame shows for two ticks.
void Point::updateInMap() {
    f++;
    // With a maxframe of 3, frame runs from 0 to 5, which paint halves to pictures 0 to 2.
    if (maxframe > 1) frame = (frame + 1) / 2 >= maxframe ? 0 : frame + 1;
    if (f >= fRe) isRemove = true;
}

void Point::updateObj() {
    if (!obj || obj->Action == MainObject::AC_DIE || obj->returnAction()) return;
    x = obj->x;
    y = obj->y;
}
