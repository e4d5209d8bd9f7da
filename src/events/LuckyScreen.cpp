#include "events/LuckyScreen.h"

void LuckyScreen::addEffectNumImage(const std::string& content, int x, int y, int8_t typeColor,
                                    const Ref<FrameImage>& fra, int frame) {
    PENDING("numbers over the wheel of luck");
}
