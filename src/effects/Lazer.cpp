#include "effects/Lazer.h"

void Lazer::create(int8_t type, int x, int y, int xTo, int yTo) { PENDING("a beam begins"); }

void Lazer::paint(mGraphics& g) { PENDING("a beam, drawn"); }

void Lazer::update() { PENDING("a beam thins out"); }

void Lazer::update2() { PENDING("a beam that pulses"); }

void Lazer::removeEff() { PENDING("a beam ends"); }
