#include "effects/EffectNum.h"

#include "platform/FrameImage.h"

void EffectNum::create(const std::string& content, int x, int y, int typeColor, const Ref<FrameImage>& fra, int frame) {
    createEffNum(content, x, y, typeColor);
    if (!fra) return;
    fraImgEff = fra;
    this->frame = frame;
}

void EffectNum::paint(mGraphics& g) { PENDING("numbers and words, drawn"); }

void EffectNum::update() { PENDING("numbers and words float up"); }

void EffectNum::createEffNum(const std::string& content, int x, int y, int typeColor) {
    PENDING("words that float up");
}

void EffectNum::createEffNum(int value, int valueAP, int x, int y, int typeColor) {
    PENDING("a number that floats up");
}
