#include "map/Effect_Map.h"

const Array<int> Effect_Map::frameLeaf[2] = {{0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 1, 1, 1, 1, 1},
                                             {0, 0, 1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6, 7, 7}};

void Effect_Map::create(int8_t type, int8_t level) {
    this->type = type;
    PENDING("the weather begins");
}

void Effect_Map::update() { PENDING("the weather goes on"); }

void Effect_Map::paintLast(mGraphics& g) { PENDING("the weather, drawn"); }

void Effect_Map::updateSea() { PENDING("the sea sparkles"); }

void Effect_Map::paintSea(mGraphics& g) { PENDING("sparkles on the sea, drawn"); }

void Effect_Map::createSea(int x, int y) { PENDING("a sparkle on the sea"); }

void Effect_Map::randomSpeed() { PENDING("the wind turns"); }

Ref<Point> Effect_Map::setCreate(const Ref<Point>& p) {
    PENDING("a piece of weather begins");
    return p;
}

void Effect_Map::setPos() { PENDING("the weather follows the screen"); }

Ref<Point> Effect_Map::resetPos(const Ref<Point>& p) {
    PENDING("a piece of weather falls anew");
    return p;
}
