#include "game/DelaySkill.h"

Ref<DelaySkill> DelaySkill::getDelay(int index) {
    PENDING("looking up a cooldown");
    return {};
}

void DelaySkill::paint(mGraphics& g, int x, int y, int w) { PENDING("a cooldown over a button"); }

void DelaySkill::paintOnlytime(mGraphics& g, int x, int y, int w, int8_t color) {
    PENDING("the seconds of a cooldown");
}
