#pragma once
#include "ui/PaintListScreen.h"

// The inbox of invitations.
class MainEvent : public PaintListScreen {
public:
    void create(int8_t type, const Ref<mVector<InfoMemList>>& vec);

    inline static Ref<FrameImage> fraEvent;
    inline static Ref<mImage> imgNew;
};
