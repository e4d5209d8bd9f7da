#include "effects/Point.h"

void Point::paint(mGraphics& g) { PENDING("a mark on the map, drawn"); }

void Point::updateInMap() { PENDING("a mark on the map grows old"); }

void Point::updateObj() { PENDING("a point follows somebody"); }
