#pragma once
#include "platform/mGraphics.h"

// The ways to mirror and turn a picture, in the class where the handset library has them.
struct Sprite {
    enum {
        TRANS_NONE = mGraphics::TRANS_NONE,
        TRANS_MIRROR_ROT180 = mGraphics::TRANS_MIRROR_ROT180,
        TRANS_MIRROR = mGraphics::TRANS_MIRROR,
        TRANS_ROT180 = mGraphics::TRANS_ROT180,
        TRANS_MIRROR_ROT270 = mGraphics::TRANS_MIRROR_ROT270,
        TRANS_ROT90 = mGraphics::TRANS_ROT90,
        TRANS_ROT270 = mGraphics::TRANS_ROT270,
        TRANS_MIRROR_ROT90 = mGraphics::TRANS_MIRROR_ROT90
    };
};
