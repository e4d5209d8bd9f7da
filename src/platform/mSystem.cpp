#include "platform/mSystem.h"

#include "engine/Clock.h"
#include "engine/Log.h"

int64_t mSystem::currentTimeMillis() { return engine::Clock::now(); }

void mSystem::outz(const std::string& line) { engine::logRarely(line); }
void mSystem::println(const std::string& line) { engine::logRarely(line); }
void mSystem::outloi(const std::string& line) { engine::logRarely(line); }
