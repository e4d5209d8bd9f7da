#pragma once
#include "platform/spans.h"

// The drawable size in device pixels, from which the zoom level is chosen. Drawing itself is never scaled.
struct ScaleGUI {
    inline static ofProgram<float> WIDTH = 0, HEIGHT = 0;
    static constexpr bool scaleScreen = false;

    static void initScaleGUI();
};
