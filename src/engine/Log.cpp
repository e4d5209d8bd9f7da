/*
 * Prints lines to the standard error, using a map of last printing times to hold back repeats.
 */
#include "engine/Log.h"

#include <chrono>
#include <cstdio>
#include <map>
#include <mutex>

namespace engine {

void log(const std::string& line) { std::fprintf(stderr, "%s\n", line.c_str()); }

void logUnlessRepeated(const std::string& line) {
    using Clock = std::chrono::steady_clock;
    static std::mutex lock;
    static std::map<std::string, Clock::time_point> last;
    const std::lock_guard guard(lock);
    const auto now = Clock::now();
    if (last.size() > 1000) last.clear();
    const auto [it, isNew] = last.try_emplace(line, now);
    // A held-back line keeps its old time, so a constant error still appears about once a second.
    if (!isNew && now - it->second < std::chrono::seconds(1)) return;
    it->second = now;
    log(line);
}

}  // namespace engine
