#include "effects/Point_Focus.h"

bool Point_Focus::update() {
    PENDING("a point finds its target");
    return {};
}

void Point_Focus::createNormal() { PENDING("a point flies anywhere"); }
