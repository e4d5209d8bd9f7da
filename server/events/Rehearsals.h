#pragma once
#include "server/events/Attraction.h"

namespace server {

// The entries of events.json that only "send" messages. The fixed answers to what the player then does stand in
// answers.json.
class Rehearsals : public Attraction {
public:
    explicit Rehearsals(Game& game);
};

}  // namespace server
