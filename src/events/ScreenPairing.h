#pragma once
#include "ui/MainScreen.h"

// Draws the pairs of a tournament.
class ScreenPairing : public MainScreen {
public:
    void create();
};
