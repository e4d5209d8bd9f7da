#pragma once
#include "server/events/Attraction.h"

namespace server {

// Whatever in events.json only "sends" messages; answers.json says how it goes on.
class Rehearsals : public Attraction {
public:
    explicit Rehearsals(Game& game);
};

}  // namespace server
