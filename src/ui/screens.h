#pragma once

// A message may come on any screen, but the world is only there for a hero who has arrived on a map.
namespace screens {

// There is no hero, or the hero's map is still loading.
bool isWorldAway();
// Closes the windows that stand over the world, if it is there.
void backToWorld();

}  // namespace screens
