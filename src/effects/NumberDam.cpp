#include "effects/NumberDam.h"

#include "effects/EffectNum.h"
#include "platform/FrameImage.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"

namespace {

using N = NumberDam;

// Digits stand in columns of five. After them come the dot between thousands (`separator`) and the minus.
constexpr int digitsPerColumn = 5, separator = 10, minus = 11;

// How the numbers of a kind are drawn: `step` pixels from digit to digit, `right` pixels to the right, and with a word
// (`label`) before them.
struct Kind {
    int type;
    Ref<FrameImage>* digits;
    int picture, w, h;
    int step = 8, right = 0;
    Ref<FrameImage>* label = nullptr;
    int labelPicture = 0, labelW = 0, labelH = 0;
    int labelLeft = 0, labelTicks = 1;
};

const Kind kinds[] = {
    {EffectNum::COLOR_BIG_NUMBER_SMALL_Y, &N::fraImgSmallYellow, 237, 12, 12},
    {EffectNum::COLOR_BIG_NUMBER_SMALL_R, &N::fraImgSmallRed, 235, 12, 12},
    {EffectNum::COLOR_BIG_NUMBER_SMALL_W, &N::fraImgSmallWhite, 236, 12, 12},
    {EffectNum::COLOR_BIG_CRI, &N::fraImgBigRed, 231, 16, 16, 12, 16, &N::fraImgCri, 233, 32, 14, 10, 3},
    {EffectNum::COLOR_BIG_MISS, nullptr, 0, 0, 0, 0, 0, &N::fraImgMiss, 232, 47, 14},
    {EffectNum::COLOR_BIG_NUMBER_SMALL_V, &N::fraImgSmallViolet, 234, 12, 12},
    {EffectNum::COLOR_BIG_NUMBER_SMALL_G, &N::fraImgSmallGreen, 228, 12, 12},
    {EffectNum::COLOR_BIG_NUMBER_SMALL_EFF_R, &N::fraImgSmallEffRed, 230, 12, 12},
    {EffectNum::COLOR_BIG_NUMBER_SMALL_EFF_B, &N::fraImgSmallEffBlue, 229, 12, 12},
    {EffectNum::COLOR_SUPER_BIG_CRI, &N::fraImgSuperBig, 390, 22, 22, 15},
    {EffectNum::COLOR_HAP_THU, &N::fraImgSmallGreen, 228, 12, 12, 12, 16, &N::fraImgHapThu, 399, 61, 16, 28, 4},
};

const Kind* find(int type) {
    for (const auto& kind : kinds)
        if (kind.type == type) return &kind;
    return nullptr;
}

// Calls `draw` for each digit of a value, from right to left.
template <class Draw>
void eachDigit(int64_t value, Draw draw) {
    const int count = N::checkLenght(value);
    for (int i = 0; i < count; i++, value /= 10) draw(i, int(value % 10), i == count - 1);
}

void paintWanted(mGraphics& g, int64_t value, int x, int y) {
    const auto digits = N::fraImgWanted;
    if (!digits) return N::loadImg(EffectNum::COLOR_WANTED);
    value = value < 0 ? 0 : value;
    const int last = N::checkLenght(value) - 1;
    int at = x + 4 * last + 3 * (last / 3);
    eachDigit(value, [&](int i, int digit, bool isLast) {
        digits->drawFrameNew(digit, at, y, 0, anchorCentre, g);
        if (!isLast && i % 3 == 2) {
            digits->drawFrameNew(separator, at - 3, y, 0, anchorCentre, g);
            at -= 3;
        }
        at -= 8;
    });
}

}  // namespace

int NumberDam::checkLenght(int64_t value) {
    int digits = 1;
    for (; value >= 10; value /= 10) digits++;
    return digits;
}

void NumberDam::paintSmall(mGraphics& g, int value, int x, int y, int type) {
    const auto digits = getFraNum(type);
    const Kind* kind = find(type);
    if (!digits || !kind) return loadImg(type);
    const int64_t size = value < 0 ? -int64_t(value) : value;
    int at = x + kind->right + (checkLenght(size) - 1) * (kind->step / 2) + (value < 0 ? 5 : 0);
    eachDigit(size, [&](int i, int digit, bool) {
        digits->drawFrameNew(digit, at, y, 0, anchorCentre, g);
        at -= kind->step;
        // The numbers of the greatest blows have gaps between the thousands.
        if (type == EffectNum::COLOR_SUPER_BIG_CRI && i % 3 == 2) at -= 2;
    });
    if (value < 0) digits->drawFrameNew(minus, at - 2, y, 0, anchorCentre, g);
    if (!kind->label) return;
    const auto label = *kind->label;
    if (!label) return loadImg(type);
    if (label->nFrame > 0)
        label->drawFrame(GameCanvas::gameTick / kind->labelTicks % label->nFrame, at - kind->labelLeft, y, 0,
                         anchorCentre, g);
}

void NumberDam::paintStringBig(mGraphics& g, int value, int x, int y, int type) {
    if (type != EffectNum::COLOR_BIG_MISS) return;
    if (!fraImgMiss) return loadImg(type);
    fraImgMiss->drawFrameNew(0, x, y, 0, anchorCentre, g);
}

void NumberDam::paintSmallWanted(mGraphics& g, int value, int x, int y) { paintWanted(g, int64_t(value) * 100, x, y); }

void NumberDam::paintSmallWantedPoster(mGraphics& g, int value, int x, int y) { paintWanted(g, value, x, y); }

Ref<FrameImage> NumberDam::getFraNum(int type) {
    if (type == EffectNum::COLOR_WANTED) return fraImgWanted;
    const Kind* kind = find(type);
    return kind && kind->digits ? *kind->digits : nullptr;
}

void NumberDam::loadImg(int type) {
    if (type == EffectNum::COLOR_WANTED)
        fraImgWanted = make<FrameImage>(mImage::createImage("/interface/numwanted.png"), 7, 11, digitsPerColumn);
    const Kind* kind = find(type);
    if (!kind) return;
    if (kind->digits && !*kind->digits)
        *kind->digits = make<FrameImage>(kind->picture, kind->w, kind->h, digitsPerColumn);
    if (kind->label && !*kind->label) *kind->label = make<FrameImage>(kind->labelPicture, kind->labelW, kind->labelH);
    // A critical blow of a million or more is shown by a number that counts up. When it has reached its value, it is
    // drawn with bigger digits, which are loaded here, too.
    if (type == EffectNum::COLOR_BIG_CRI) loadImg(EffectNum::COLOR_SUPER_BIG_CRI);
}
