#pragma once
#include "server/events/Attraction.h"

namespace server {

// The entries of events.json that only send fixed messages, those in their "sends". What the player does then is
// answered by answers.json.
class FixedEvents : public Attraction {
public:
    explicit FixedEvents(Game& game);
};

}  // namespace server
