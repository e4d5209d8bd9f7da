#include "ui/Scroll.h"

void Scroll::setInfo(int x, int y, int h, int color) { PENDING("Scroll.setInfo"); }

void Scroll::setYScrool(int yS, int yMax) { PENDING("Scroll.setYScrool"); }

void Scroll::sethEff() { PENDING("Scroll.sethEff"); }

void Scroll::paint(mGraphics& g) { PENDING("Scroll.paint"); }
