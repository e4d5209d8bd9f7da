#pragma once
#include "platform/handles.h"

class MainScreen;

// A message may come on any screen, but the world is only there for a hero who has arrived on a map.
namespace screens {

// There is no hero, or the hero's map is still loading.
bool isWorldAway();
// The window is on the display, perhaps under another one, or waits for the map that is loading.
bool isShown(const Ref<MainScreen>& window);
// Keeps one window for the map that is loading, in place of an earlier one.
void showOnArrival(const Ref<MainScreen>& window);
// Closes the windows that stand over the world, or wait for it.
void backToWorld();

}  // namespace screens
