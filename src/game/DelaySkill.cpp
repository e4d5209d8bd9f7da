#include "game/DelaySkill.h"

#include <algorithm>

#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/MyHashTable.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "world/Player.h"

namespace {

// On hot keys and in the bag, an icon lights up after its cooldown, until `value` has sunk to this many milliseconds.
constexpr int endOfFlash = -149;

std::string timeLeft(int value) {
    return value >= 1000 ? std::to_string(value / 1000) : "0." + std::to_string(std::max(value, 0) / 100);
}

}  // namespace

Ref<DelaySkill> DelaySkill::getDelay(int index) {
    if (const auto& known = Player::delaySkill->get(index)) return known;
    const auto delay = make<DelaySkill>();
    delay->value = endOfFlash - 1;
    delay->timebegin = GameCanvas::timeNow;
    Player::delaySkill->put(index, delay);
    return delay;
}

void DelaySkill::paint(mGraphics& g, int x, int y, int w) {
    if (limit < 1 || value < endOfFlash) return;
    w = std::min(w, 32);
    if (value <= 0) {
        g.setColor(0xEEEECC);
        g.fillRoundRect(x + 1, y + 1, w - 2, w - 2, 4, 4);
        return;
    }
    // The shade over the icon disappears in five steps while the cooldown runs.
    const auto& sheet = w > 24 ? AvMain::fraDelay : AvMain::fraDelay2;
    const int phase = value / std::max(limit / 5, 1);
    if (sheet && phase <= 4) {
        const int edge = sheet->frameWidth / 2 - w / 2;
        g.drawRegion(sheet->imgFrame, edge, edge + sheet->frameHeight * (4 - phase), w, w, mGraphics::TRANS_NONE,
                     float(x), float(y), 0);
    }
    mFont::sans_7_white->drawString(g, timeLeft(value), x + w / 2, y + w / 2 - 5, mFont::CENTER);
}

void DelaySkill::paintOnlytime(mGraphics& g, int x, int y, int w, int8_t color) {
    AvMain::setTextColor(color)->drawString(g, timeLeft(value), x + w / 2, y + w / 2 - 5, mFont::CENTER);
}
