#pragma once
#include "platform/handles.h"

class MainScreen;

// A message may come on any screen, but the world is only there for a hero who has arrived on a map.
namespace screens {

// Returns whether there is no hero in the world, or the hero's map is still loading.
bool isWorldAway();
// Returns whether the window is on the screen, perhaps under another one, or waits for the map that is loading.
bool isShown(const Ref<MainScreen>& window);
// Keeps a window, and shows it when the map that is loading is ready. Only the last such window is kept.
void showOnArrival(const Ref<MainScreen>& window);
// Closes the windows that stand over the world, or wait for it.
void backToWorld();

}  // namespace screens
