#pragma once
#include <vector>

#include "skills/Effect_Skill.h"
#include "world/Other_Player.h"

class Main;

// The scene in which the game is measured: a village with 300 people on one screen, each with a shadow, six body parts
// and a name.
namespace village {

constexpr int w = 480, h = 270, zoom = 2;
constexpr size_t casters = 100;  // the first people of the list, who use skills
constexpr int tickMillis = 33;

using People = std::vector<Ref<Other_Player>>;

// Returns the processor time that this thread has taken, in milliseconds.
double millisAtWork();
// Starts the whole game as on a phone, with a clock that only play() moves.
void start(Main& program);
void play(int ticks);
// Takes the hero to a map of the screen's size: a lawn under falling leaves.
void enterMap();

// Returns a picture of one colour, of so many logical pixels.
Ref<mImage> plain(int width, int height, unsigned color);
People makePeople();
// Makes the skill of one of the casters, which has not yet begun.
Ref<Effect_Skill> makeSkill(const People& people, size_t caster);

}  // namespace village
