#pragma once
#include <vector>

#include "skills/Effect_Skill.h"
#include "world/Other_Player.h"

class Main;

// The scene in which the game is measured: a village with 300 people on one screen, each with a shadow, six body parts
// and a name.
namespace village {

constexpr int w = 480, h = 270, zoom = 2;  // the screen, in logical pixels of 2 x 2 real ones
constexpr size_t casterCount = 100;        // how many people use skills: those at the list's beginning
constexpr int tickMillis = 33;

using People = std::vector<Ref<Other_Player>>;

// Returns the processor time that this thread has taken, in milliseconds.
double millisAtWork();
// Starts the whole game as on a phone. Its clock moves only when play() or a measurement advances it.
void start(Main& program);
void play(int ticks);
// Takes the hero to a map of the screen's size: a lawn under falling leaves.
void enterMap();

// Returns a picture in one colour. Its size is in logical pixels.
Ref<mImage> plainPicture(int width, int height, unsigned color);
People makePeople();
// Makes the skill of one of the casters. To begin the skill, add it to GameScreen::vecEffTam.
Ref<Effect_Skill> makeSkill(const People& people, size_t caster);

}  // namespace village
