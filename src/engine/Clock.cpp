#include "engine/Clock.h"

#include <atomic>
#include <chrono>
#include <ctime>

namespace engine {

namespace {
constexpr int64_t running = -1;
std::atomic<int64_t> stopped = running;

int64_t today() {
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

// Returns the milliseconds since the device was started. They count on while it sleeps, as the servers' time does.
int64_t sinceStart() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return int64_t(time.tv_sec) * 1000 + time.tv_nsec / 1'000'000;
}
}  // namespace

int64_t Clock::now() {
    static const int64_t start = today() - sinceStart();
    const int64_t set = stopped;
    return set != running ? set : start + sinceStart();
}

int64_t Clock::date() {
    const int64_t set = stopped;
    return set != running ? set : today();
}

void Clock::set(int64_t millis) { stopped = millis; }

void Clock::advance(int64_t millis) {
    if (stopped != running) stopped += millis;
}

void Clock::release() { stopped = running; }

}  // namespace engine
