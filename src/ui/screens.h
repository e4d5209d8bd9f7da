#pragma once
#include "platform/handles.h"

class MainScreen;

// Whether and when a window can open. A message may open one at any time, but a window over the world must wait until
// the hero has arrived on a map.
namespace screens {

// Returns whether there is no hero in the world, or the hero's map is still loading.
bool isBeforeArrival();
// Returns whether the window is on the screen, perhaps under another one, or waits for the map that is loading.
bool isShown(const Ref<MainScreen>& window);
// Keeps a window, and shows it when the map that is loading is ready. Only the last such window is kept.
void showOnArrival(const Ref<MainScreen>& window);
// Closes the windows that stand over the world, or wait for it.
void backToWorld();

}  // namespace screens
