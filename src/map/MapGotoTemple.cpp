#include "map/MapGotoTemple.h"

void MapGotoTemple::setPos() { PENDING("the way to the temple begins"); }

void MapGotoTemple::update() { PENDING("the way to the temple goes on"); }

void MapGotoTemple::paint(mGraphics& g) { PENDING("the way to the temple, drawn"); }

void MapGotoTemple::updateKeyRhythm() { PENDING("answers on the way to the temple"); }

void MapGotoTemple::paintRhythm(mGraphics& g) { PENDING("arrows on the way to the temple"); }

void MapGotoTemple::SetPosNextMove() { PENDING("the next turn on the way to the temple"); }

void MapGotoTemple::setTypeMoveStrait(int8_t type) { PENDING("how the way to the temple ends"); }
