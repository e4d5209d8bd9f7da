#pragma once
#include "ui/PaintListScreen.h"

// The inbox of invitations.
class MainEvent : public PaintListScreen {
public:
    void create(int8_t type, const Ref<mVector<InfoMemList>>& vec);

    // The card that tells of a new one; x is its middle.
    static void paintShort(mGraphics& g, int x, int y, const Ref<InfoMemList>& mem);

    static constexpr int wShort = 120, hShort = 40;
    inline static Ref<FrameImage> fraEvent;
    inline static Ref<mImage> imgNew;
};
