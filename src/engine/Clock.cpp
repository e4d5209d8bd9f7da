#include "engine/Clock.h"

#include <atomic>
#include <chrono>

namespace engine {

namespace {
constexpr int64_t running = -1;
std::atomic<int64_t> stopped = running;
}  // namespace

int64_t Clock::now() {
    using namespace std::chrono;
    const int64_t set = stopped;
    return set != running ? set : duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

void Clock::set(int64_t millis) { stopped = millis; }

void Clock::advance(int64_t millis) {
    if (stopped != running) stopped += millis;
}

void Clock::release() { stopped = running; }

}  // namespace engine
