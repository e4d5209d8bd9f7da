#pragma once
#include "platform/handles.h"

class Point;
class mGraphics;

// The arrows that show where a map is left, with the name of the next one.
namespace waysout {

void paint(mGraphics& g);
// The one whose arrow or name is at a point of the map.
Ref<Point> at(int x, int y);

}  // namespace waysout
