#pragma once
#include "platform/handles.h"

class FrameImage;
class mGraphics;

// Numbers drawn from pictures of digits. `type` is one of the constants COLOR_... of EffectNum.
class NumberDam {
public:
    static void paintSmall(mGraphics& g, int value, int x, int y, int type);
    // Draws the word that stands for a miss. `value` is not shown.
    static void paintStringBig(mGraphics& g, int value, int x, int y, int type);
    // Draws `value` multiplied by 100. paintSmallWantedPoster draws `value` itself.
    static void paintSmallWanted(mGraphics& g, int value, int x, int y);
    static void paintSmallWantedPoster(mGraphics& g, int value, int x, int y);
    // Returns an empty handle until loadImg has loaded the digits of that type.
    static Ref<FrameImage> getFraNum(int type);
    static void loadImg(int type);
    static int checkLenght(int64_t value);

    inline static ofRun<Ref<FrameImage>> fraImgSmallYellow, fraImgSmallRed, fraImgSmallWhite, fraImgCri, fraImgMiss,
        fraImgBigRed, fraImgWanted, fraImgSmallViolet, fraImgSmallGreen, fraImgSmallEffRed, fraImgSmallEffBlue,
        fraImgSuperBig, fraImgHapThu;
};
