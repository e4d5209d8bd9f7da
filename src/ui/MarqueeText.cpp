#include "ui/MarqueeText.h"

void MarqueeText::setdata(const std::string& str, const Ref<mFont>& font) { PENDING("MarqueeText.setdata"); }

void MarqueeText::update() { PENDING("MarqueeText.update"); }

void MarqueeText::update2() { PENDING("MarqueeText.update2"); }

void MarqueeText::paint(mGraphics& g, int x, int y, int align) { PENDING("MarqueeText.paint"); }
