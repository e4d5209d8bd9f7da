#pragma once
#include "ui/MainScreen.h"

// The auction house.
class AuctionScreen : public MainScreen {
public:
    static void addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor,
                                  const Ref<FrameImage>& fra, int frame);
    inline static Ref<AuctionScreen> instance;
};
