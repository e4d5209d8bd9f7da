#pragma once
#include "platform/mGraphics.h"

// The transforms under the names of the handset library.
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
