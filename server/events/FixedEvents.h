#pragma once
#include "server/events/EventFeature.h"

namespace server {

// The entries of events.json that have a list "sends". A player who chooses such an entry gets the messages of this
// list, which open windows. What these windows ask is answered from answers-events.json.
class FixedEvents : public EventFeature {
public:
    explicit FixedEvents(Game& game);
};

}  // namespace server
