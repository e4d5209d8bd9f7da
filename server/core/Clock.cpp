/*
 * Gives the server its time, either from the machine's clocks or from one stopped time that
 * setClock stores and all the functions here then share.
 */
#include "server/core/Clock.h"

#include <algorithm>
#include <chrono>
#include <ctime>

namespace server {

namespace {
std::optional<int64_t> stoppedAt;
}

int64_t milliseconds() {
    using namespace std::chrono;
    return stoppedAt ? *stoppedAt
                     : duration_cast<std::chrono::milliseconds>(system_clock::now().time_since_epoch()).count();
}

int64_t evenSeconds() {
    using namespace std::chrono;
    return stoppedAt ? seconds() : duration_cast<std::chrono::seconds>(steady_clock::now().time_since_epoch()).count();
}

int64_t today() {
    const std::time_t now = seconds();
    std::tm local{};
    localtime_r(&now, &local);
    // Adding the local offset makes the day change at local midnight: at UTC+7, 17:00 UTC already
    // counts as the next day.
    return (now + local.tm_gmtoff) / (24 * 60 * 60);
}

int64_t secondsLeft(int64_t& end, int64_t most) {
    end = std::min(end, seconds() + most);
    return std::max<int64_t>(0, end - seconds());
}

void setClock(std::optional<int64_t> milliseconds) { stoppedAt = milliseconds; }

}  // namespace server
