#pragma once
#include <cstdint>
#include <string>

#include "platform/handles.h"

class mFont;
class mGraphics;

// A countdown in whole seconds. Its owner updates and draws it.
class CountDownTicket : public Object {
public:
    void setCountDown(int time);
    void updateTimeCountDownTicket();
    // Updates the countdown. Returns 1 while time is left, 0 when it has just run out, and -1 when it was not running.
    int CheckUpdate();
    static std::string timeShow(int time);
    // Draws the time that is left.
    void paintCountDownTicket(mGraphics& g, const Ref<mFont>& f, int x, int y, int anchor);
    // The same, but the hours have two digits, and the minutes do not move when the colon blinks.
    void paintCountDownTicketHour(mGraphics& g, const Ref<mFont>& f, int x, int y, int anchor);

    // The seconds that are left.
    int timeCountDown = 0;
    // When the current second began, in milliseconds.
    int64_t tickBeginCount = 0;
    // For the timer of an arena or event: its title, its kind and the scores of both sides.
    std::string strInfo;
    int8_t typeTime = 0;
    int valueLeft = 0;
    int valueright = 0;
};
