#pragma once
#include "server/core/Accounts.h"
#include "server/core/World.h"

namespace server {

// Returns the attributes that a piece of equipment gives by itself, as pairs of attribute and value. They grow with its
// upgrade level, and when it is made perfect.
Data ownAttributes(const World& world, const Item& item);
// Returns the attributes that a piece of equipment gives through its stones and its hidden power.
Data addedAttributes(const World& world, const Item& item);
// Adds to `totals` the attributes of everything that a hero wears, and those that the level of his outfit gives.
void addWornAttributes(std::map<int, int>& totals, const World& world, const Hero& hero);

// These two return the names under which Hero::numbers keeps the level of an outfit and the relic level of a skill.
inline std::string outfitLevelKey(int outfit) { return "workshops.outfit." + std::to_string(outfit); }
inline std::string relicLevelKey(int skill) { return "workshops.relic." + std::to_string(skill); }
// Returns by how many percent a skill does more damage through its relic level, which heroes raise in a workshop.
int relicBonus(const World& world, const Hero& hero, int skill);

}  // namespace server
