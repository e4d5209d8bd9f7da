#include "effects/NumberDam.h"

int NumberDam::checkLenght(int64_t value) {
    int digits = 1;
    for (; value >= 10 && digits < 11; value /= 10) digits++;
    return digits;
}

void NumberDam::paintSmall(mGraphics& g, int value, int x, int y, int type) { PENDING("a number in digits"); }

void NumberDam::paintStringBig(mGraphics& g, int value, int x, int y, int type) { PENDING("the word for a miss"); }

void NumberDam::paintSmallWanted(mGraphics& g, int value, int x, int y) { PENDING("a bounty in hundreds"); }

void NumberDam::paintSmallWantedPoster(mGraphics& g, int value, int x, int y) { PENDING("a bounty on a poster"); }

Ref<FrameImage> NumberDam::getFraNum(int type) {
    PENDING("the digits of a kind");
    return {};
}

void NumberDam::loadImg(int type) { PENDING("loading digits"); }
