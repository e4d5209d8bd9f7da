#pragma once
#include "ui/MainScreen.h"

// Downloads the pictures that the game starts with, once for each version of them.
class UpdateImageScreen : public MainScreen {
public:
    void create();
};
