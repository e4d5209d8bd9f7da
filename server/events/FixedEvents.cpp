/*
 * Turns each event that has "sends" into a menu entry that sends the messages listed there, in
 * their order, and keeps no state.
 */
#include "server/events/FixedEvents.h"

#include "server/core/Game.h"

namespace server {

FixedEvents::FixedEvents(Game& game) : EventFeature(game) {
    for (const auto& entry : game.world["events"]) {
        if (!entry.has("sends")) continue;
        addMenuEntry(entry.name.c_str(), [&game, &entry](Client& client) {
            for (const auto& message : entry["sends"]) game.sendFromData(client, {}, message);
        });
    }
}

}  // namespace server
