#pragma once
#include "platform/spans.h"

// The size of the screen's usable part in device pixels, from which the zoom level is chosen.
struct ScaleGUI {
    inline static ofProgram<float> WIDTH = 0, HEIGHT = 0;
    static constexpr bool scaleScreen = false;  // the game draws at exactly WIDTH x HEIGHT

    static void initScaleGUI();
};
