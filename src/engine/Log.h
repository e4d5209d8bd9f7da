#pragma once
#include <string>

namespace engine {

// Writes a line to the game's log, which is the standard error. Any thread may call these functions.
void log(const std::string& line);
// Writes a line unless it was written within the last second, so that an error in each tick does not fill the log.
void logUnlessRepeated(const std::string& line);

}  // namespace engine
