#pragma once
#include <functional>

// Compares painting a scene with the same copies made without the game. False when it takes more than `most` times as
// long. The window is open.
bool againstBareCopies(const char* name, double most, const std::function<void()>& scene);
