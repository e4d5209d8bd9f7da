/*
 * Stores one line of chat and words its age for display.
 */
#include "social/MainTextChat.h"

#include <algorithm>

#include "ui/GameCanvas.h"
#include "ui/T.h"

void MainTextChat::create(const std::string& line, int8_t colorLine) {
    text = line;
    color = colorLine;
}

// The largest unit that fits decides the wording: 90 minutes give 1 hour and 30 minutes, 1500
// minutes give 1 day. Anything under a minute shows as 1.
void MainTextChat::setTimePaint() {
    constexpr int64_t hour = 60, day = 24 * hour, week = 7 * day;
    const int64_t minutes = (GameCanvas::timeNow - std::max<int64_t>(timeBegin, 0)) / 60'000;
    if (minutes < hour)
        textTime = std::to_string(std::max<int64_t>(minutes, 1)) + T::phuttruoc;
    else if (minutes < day)
        textTime = std::to_string(minutes / hour) + T::gio + " " + std::to_string(minutes % hour) + T::phuttruoc;
    else if (minutes < week)
        textTime = std::to_string(minutes / day) + " " + T::ngaytruoc;
    else
        textTime = T::hon1tuan;
}
