// The game's time, and a device whose clock is set while it plays.
#include "engine/Clock.h"

#include <gtest/gtest.h>
#include <sys/syscall.h>
#include <time.h>
#include <unistd.h>

namespace {

time_t setAhead = 0;

}  // namespace

// Stands in for the system's.
extern "C" int clock_gettime(clockid_t which, timespec* time) noexcept {
    const auto error = int(syscall(SYS_clock_gettime, which, time));
    if (which == CLOCK_REALTIME) time->tv_sec += setAhead;
    return error;
}

namespace {

TEST(Clock, GoesOnEvenlyWhateverTheDevicesClockIsSetTo) {
    using engine::Clock;
    constexpr int hour = 3'600'000, slow = hour / 10;
    const auto now = Clock::now(), date = Clock::date();
    for (const int hours : {-1, 1}) {
        setAhead = hours * 3600;
        EXPECT_NEAR(double(Clock::now() - now), 0, slow);
        EXPECT_NEAR(double(Clock::date() - date), hours * hour, slow);
    }
    setAhead = 0;
}

}  // namespace
