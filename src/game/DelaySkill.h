#pragma once
#include "platform/handles.h"

class mGraphics;

// The cooldown of a skill or an item, or the time for which an effect still works on the hero. Skills and items with
// the same index share one cooldown.
class DelaySkill : public Object {
public:
    // Returns the cooldown with this index, and makes it when there is none.
    static Ref<DelaySkill> getDelay(int index);
    // Whether the cooldown is over.
    bool isCoolDown() const { return value < 1; }
    void paint(mGraphics& g, int x, int y, int w);
    void paintOnlytime(mGraphics& g, int x, int y, int w, int8_t color);

    int8_t typeSkill = 0;  // 1 for the cooldown of a skill, 0 for all others
    int64_t timebegin = 0;
    // The milliseconds that are left, and those that the whole cooldown takes.
    int value = 0;
    int limit = 0;
};
