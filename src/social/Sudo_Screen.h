#pragma once
#include "social/ChatTabScreen.h"

class MainSudo;

// The window of the hero's crew. Opening it asks for what it shows.
class Sudo_Screen : public ChatTabScreen {
public:
    void create(const Ref<MainSudo>& sudo);
};
