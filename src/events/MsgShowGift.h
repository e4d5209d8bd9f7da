#pragma once
#include "ui/MsgDialog.h"

// What a box, a quest or a wheel has given.
class MsgShowGift : public MsgDialog {
public:
    // The box that was opened last.
    inline static Ref<MainItem> gift;
};
