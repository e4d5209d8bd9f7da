#pragma once
#include "platform/handles.h"

class Point;
class mGraphics;

// The exits of a map as the player sees them: arrows with the names of the next maps.
namespace waysout {

void paint(mGraphics& g);
// Returns the exit whose arrow or name is at a point of the map.
Ref<Point> at(int x, int y);

}  // namespace waysout
