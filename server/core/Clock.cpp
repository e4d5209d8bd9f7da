#include "server/core/Clock.h"

#include <chrono>

namespace server {

namespace {
std::optional<int64_t> stoppedAt;
}

int64_t milliseconds() {
    using namespace std::chrono;
    return stoppedAt ? *stoppedAt
                     : duration_cast<std::chrono::milliseconds>(system_clock::now().time_since_epoch()).count();
}

void setClock(std::optional<int64_t> milliseconds) { stoppedAt = milliseconds; }

}  // namespace server
