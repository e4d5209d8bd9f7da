/*
 * Passes the engine's clock and log on to the game; the three log methods do the same.
 */
#include "platform/mSystem.h"

#include <ctime>

#include "engine/Clock.h"
#include "engine/Log.h"

int64_t mSystem::currentTimeMillis() { return engine::Clock::now(); }

int mSystem::currentHour() {
    const auto seconds = std::time_t(engine::Clock::date() / 1000);
    const auto* const local = std::localtime(&seconds);
    // localtime() returns null for a time that it cannot convert; the hour is then 0.
    return local ? local->tm_hour : 0;
}

void mSystem::outz(const std::string& line) { engine::logUnlessRepeated(line); }
void mSystem::println(const std::string& line) { engine::logUnlessRepeated(line); }
void mSystem::outloi(const std::string& line) { engine::logUnlessRepeated(line); }
