#pragma once
#include <vector>

#include "skills/Effect_Skill.h"
#include "world/Other_Player.h"

class Main;

// A village on a holiday: 300 people on one screen, and everybody has a shadow, six parts and a name.
namespace holiday {

constexpr int w = 480, h = 270, zoom = 2;
constexpr size_t casters = 100;
constexpr int tickMillis = 33;

using People = std::vector<Ref<Other_Player>>;

// This thread's time, without what the machine gave to others.
double millisAtWork();
// The whole game on a phone, with a clock that only play() moves.
void start(Main& program);
void play(int ticks);
// A lawn of the screen's size, under falling leaves.
void enterMap();

Ref<mImage> plain(int width, int height, unsigned color);
People makePeople();
// The skill of one of the casters, not yet begun.
Ref<Effect_Skill> makeSkill(const People& people, size_t caster);

}  // namespace holiday
