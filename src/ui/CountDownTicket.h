#pragma once
#include <cstdint>
#include <string>

#include "platform/handles.h"

class mFont;
class mGraphics;

// Counts whole seconds down against the wall clock. Its owner advances and paints it.
class CountDownTicket : public Object {
public:
    void setCountDown(int time);
    void updateTimeCountDownTicket();
    // -1: not running. Otherwise it is advanced: 1 while time is left, 0 when it has just run out.
    int CheckUpdate();
    static std::string timeShow(int time);
    void paintCountDownTicket(mGraphics& g, const Ref<mFont>& f, int x, int y, int anchor);
    // From one hour on with two digits of hours, and a colon that doesn't move the minutes when it blinks.
    void paintCountDownTicketHour(mGraphics& g, const Ref<mFont>& f, int x, int y, int anchor);

    int timeCountDown = 0;
    int64_t tickBeginCount = 0;
    std::string strInfo;
    int8_t typeTime = 0;
    int valueLeft = 0;
    int valueright = 0;
};
