#pragma once
#include "server/events/Attraction.h"

namespace server {

// The entries of events.json that only "send" messages. Fixed answers to what the player does then are in answers.json.
class Rehearsals : public Attraction {
public:
    explicit Rehearsals(Game& game);
};

}  // namespace server
