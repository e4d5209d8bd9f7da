#pragma once
#include "ui/MainScreen.h"

// The wheel of luck.
class LuckyScreen : public MainScreen {
public:
    // Money that changes while the wheel is open.
    void addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor, const Ref<FrameImage>& fra,
                           int frame);

    // The number of tickets has changed.
    inline static bool isUpdateVe = false;
};
