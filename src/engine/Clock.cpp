#include "engine/Clock.h"

#include <atomic>
#include <chrono>
#include <ctime>

namespace engine {

namespace {
constexpr int64_t notStopped = -1;
std::atomic<int64_t> stoppedAt = notStopped;

int64_t millisSince1970() {
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

// Returns the milliseconds since the device was started. They go on while the device sleeps, as the servers' time does.
int64_t sinceStart() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return int64_t(time.tv_sec) * 1000 + time.tv_nsec / 1'000'000;
}
}  // namespace

int64_t Clock::now() {
    static const int64_t start = millisSince1970() - sinceStart();
    const int64_t set = stoppedAt;
    return set != notStopped ? set : start + sinceStart();
}

int64_t Clock::date() {
    const int64_t set = stoppedAt;
    return set != notStopped ? set : millisSince1970();
}

void Clock::set(int64_t millis) { stoppedAt = millis; }

void Clock::advance(int64_t millis) {
    if (stoppedAt != notStopped) stoppedAt += millis;
}

void Clock::release() { stoppedAt = notStopped; }

}  // namespace engine
