#pragma once
#include "server/Accounts.h"
#include "server/World.h"

namespace server {

// What a piece of equipment gives after all that the workshops did to it, as pairs of attribute and value: by itself,
Data ownGives(const World& world, const Item& item);
// and through its stones and its hidden power.
Data addedGives(const World& world, const Item& item);

}  // namespace server
