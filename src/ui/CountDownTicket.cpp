/*
 * Counts seconds down by the clock of GameCanvas and turns the rest into text. setCountDown stores
 * the seconds together with the current time, and an update moves both on in step. The paint
 * methods only read the result, so the owner has to update as well.
 */
#include "ui/CountDownTicket.h"

#include <algorithm>

#include "platform/mFont.h"
#include "ui/GameCanvas.h"

namespace {

std::string twoDigits(int n) { return (n < 10 ? "0" : "") + std::to_string(n); }

}  // namespace

void CountDownTicket::setCountDown(int time) {
    timeCountDown = time;
    tickBeginCount = GameCanvas::timeNow;
}

// Subtracts the whole seconds that have passed. The rest is kept for the next call, so that no time is lost.
void CountDownTicket::updateTimeCountDownTicket() {
    if (timeCountDown < 1) return;
    const int64_t elapsed = GameCanvas::timeNow - tickBeginCount;
    // Catches up after a pause: 4500 ms take off 4 seconds at once and leave 500 ms for later.
    if (elapsed > 2000) {
        timeCountDown = int(std::max<int64_t>(timeCountDown - elapsed / 1000, INT32_MIN));
        tickBeginCount += elapsed / 1000 * 1000;
    }
    if (GameCanvas::timeNow - tickBeginCount > 1000) {
        tickBeginCount += 1000;
        timeCountDown--;
    }
}

int CountDownTicket::CheckUpdate() {
    if (timeCountDown < 1) return -1;
    updateTimeCountDownTicket();
    return timeCountDown > 0 ? 1 : 0;
}

std::string CountDownTicket::timeShow(int time) {
    // Below an hour this shows minutes and seconds, so 125 gives 02:05. From an hour on it shows
    // hours and minutes, so 3725 gives 1:02.
    if (time < 3600) return twoDigits(time / 60) + ":" + twoDigits(time % 60);
    return std::to_string(time / 3600) + (GameCanvas::gameTick % 25 < 20 ? ":" : " ") + twoDigits(time / 60 % 60);
}

void CountDownTicket::paintCountDownTicket(mGraphics& g, const Ref<mFont>& f, int x, int y, int anchor) {
    f->drawString(g, timeShow(std::max(timeCountDown, 0)), x, y, anchor);
}

void CountDownTicket::paintCountDownTicketHour(mGraphics& g, const Ref<mFont>& f, int x, int y, int anchor) {
    if (timeCountDown < 3600) {
        paintCountDownTicket(g, f, x, y, anchor);
        return;
    }
    const auto hours = twoDigits(timeCountDown / 3600);
    const int w = f->getWidth(hours);
    f->drawString(g, hours, x, y, anchor);
    if (GameCanvas::gameTick % 25 <= 19) f->drawString(g, ":", x + w + 1, y, anchor);
    f->drawString(g, twoDigits(timeCountDown / 60 % 60), x + w + 4, y, anchor);
}
