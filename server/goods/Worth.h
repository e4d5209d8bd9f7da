#pragma once
#include "server/core/Accounts.h"
#include "server/core/World.h"

namespace server {

// What a piece of equipment gives after all that the workshops did to it, as pairs of attribute and value: by itself,
Data ownAttributes(const World& world, const Item& item);
// and through its stones and its hidden power.
Data addedAttributes(const World& world, const Item& item);
// Adds all of that for what a hero wears, and the levels of his outfit.
void addWornAttributes(std::map<int, int>& totals, const World& world, const Hero& hero);

// Under which of Hero::numbers these levels are kept.
inline std::string outfitLevelKey(int outfit) { return "workshops.outfit." + std::to_string(outfit); }
inline std::string relicLevelKey(int skill) { return "workshops.relic." + std::to_string(skill); }
// The percents by which its relic power makes a skill stronger.
int relicBonus(const World& world, const Hero& hero, int skill);

}  // namespace server
