#pragma once
#include "ui/AvMain.h"

// A hint of the tutorial.
class MainHelp : public AvMain {
public:
    // Shows the hint of the step that the player has reached. `isHanhTrang`: the bag has just been opened.
    static void setNextHelp(bool isHanhTrang);
};
