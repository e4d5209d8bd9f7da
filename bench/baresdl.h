#pragma once
#include <functional>

// Measures how long the game takes to paint a scene, and how long the scene's calls to SDL take alone, without the game
// around them. Returns false when painting takes more than `most` times as long. The window must be open.
bool compareWithBareSdl(const char* name, double most, const std::function<void()>& scene);
