#include "map/MapGotoSky.h"

void MapGotoSky::setPos() { PENDING("the way up into the sky begins"); }

void MapGotoSky::update() { PENDING("the way up into the sky goes on"); }

void MapGotoSky::paint(mGraphics& g) { PENDING("the way up into the sky, drawn"); }

void MapGotoSky::updateKeyRhythm() { PENDING("answers on the way up into the sky"); }

void MapGotoSky::paintRhythm(mGraphics& g) { PENDING("arrows on the way up into the sky"); }

void MapGotoSky::SetPosNextMove() { PENDING("the next turn on the way up into the sky"); }

void MapGotoSky::setTypeMoveStrait(int8_t type) { PENDING("how the way up into the sky ends"); }
