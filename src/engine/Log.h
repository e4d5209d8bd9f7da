#pragma once
#include <string>

namespace engine {

// One line in the game's log, standard error. Any thread may call these.
void log(const std::string& line);
// The same line is written once a second at most, so that a fault that returns each tick stays readable.
void logRarely(const std::string& line);

}  // namespace engine
