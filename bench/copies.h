#pragma once
#include <functional>

// Compares the time to paint a scene with that of the same calls to SDL without the game. Returns false when the scene
// takes more than `most` times as long. The window must be open.
bool compareWithBareSdl(const char* name, double most, const std::function<void()>& scene);
