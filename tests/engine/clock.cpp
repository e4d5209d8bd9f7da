// The game's time, while somebody sets the device's clock.
#include "engine/Clock.h"

#include <gtest/gtest.h>
#include <sys/syscall.h>
#include <time.h>
#include <unistd.h>

namespace {

time_t secondsAhead = 0;

}  // namespace

// Replaces the system's function, so that the tests can set the device's clock ahead.
extern "C" int clock_gettime(clockid_t which, timespec* time) noexcept {
    const auto error = int(syscall(SYS_clock_gettime, which, time));
    if (which == CLOCK_REALTIME) time->tv_sec += secondsAhead;
    return error;
}

namespace {

TEST(Clock, GoesOnEvenlyWhateverTheDevicesClockIsSetTo) {
    using engine::Clock;
    constexpr int hour = 3'600'000, tolerance = hour / 10;
    const auto now = Clock::now(), date = Clock::date();
    for (const int hours : {-1, 1}) {
        secondsAhead = hours * 3600;
        EXPECT_NEAR(double(Clock::now() - now), 0, tolerance);
        EXPECT_NEAR(double(Clock::date() - date), hours * hour, tolerance);
    }
    secondsAhead = 0;
}

}  // namespace
