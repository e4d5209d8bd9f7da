/*
 * MyRandom holds no state, so all its instances draw from one sequence.
 */
#include "platform/MyRandom.h"

#include "engine/Random.h"

int MyRandom::nextInt(int a) { return engine::Random::below(a); }
