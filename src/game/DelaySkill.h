#pragma once
#include "platform/handles.h"

class mGraphics;

// A cooldown. Everything with the same index shares one.
class DelaySkill : public Object {
public:
    // Made when it is missing.
    static Ref<DelaySkill> getDelay(int index);
    bool isCoolDown() const { return value < 1; }
    void paint(mGraphics& g, int x, int y, int w);
    void paintOnlytime(mGraphics& g, int x, int y, int w, int8_t color);

    int8_t typeSkill = 0;
    int64_t timebegin = 0;
    // Milliseconds left, and of the whole.
    int value = 0;
    int limit = 0;
};
