/*
 * Draws a text shifted left by `xplus`, which either update method moves on once per call;
 * create() must come before setdata(), which compares widths, and setdata() before paint(), which
 * needs its font.
 */
#include "ui/MarqueeText.h"

#include "platform/mFont.h"

void MarqueeText::setdata(const std::string& str, const Ref<mFont>& font) {
    text = str;
    fontPaint = font;
    xplus = 0;
    time = 0;
    isLeftRight = false;
    const int w = font->getWidthExactOf(str);
    isRun = w > maxW;
    // A text of 150 pixels in a box of 100 may move 70.
    if (isRun) limit = w - maxW + 20;
}

void MarqueeText::update() {
    if (!isRun) {
        xplus = time = 0;
        return;
    }
    if (++time > 10) xplus += speed;
    if (xplus >= limit) xplus = time = 0;
}

void MarqueeText::update2() {
    if (!isRun) {
        xplus = time = 0;
        return;
    }
    if (++time <= 10) return;
    xplus += isLeftRight ? -speed : speed;
    if (xplus < -10) isLeftRight = false;
    if (xplus > limit) isLeftRight = true;
}

void MarqueeText::paint(mGraphics& g, int x, int y, int align) {
    fontPaint->setTypePaint(g, text, x - xplus, y, align, 0);
}
