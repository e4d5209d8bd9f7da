#pragma once
#include "server/events/EventFeature.h"

namespace server {

// Festivals, at which the player completes something piece by piece: the winter tree, the stall of the feast, and the
// chart of the long journey.
class Festivals : public EventFeature {
public:
    explicit Festivals(Game& game);
    bool answer(Client& client, const Request& request) override;

private:
    // Adds a piece to the tree or the stall, or exchanges the complete one for its gifts.
    void decorateOrExchange(Client& client, const char* name, int action);
    void sendTree(Client& client);
    void sendStall(Client& client);

    // Returns the stones that the hero has set, one for each stop of the journey; -1 where none is.
    std::vector<int>& stonesOf(Client& client) const;
    void writeStone(myWriter& out, int potion, int language, bool isInBag) const;
    void sendChart(Client& client);
    // Shows the player the stones that he can set at this stop of the journey.
    void openStop(Client& client, int stop);
    // The next three are about the stop that was opened last.
    void sendStoneOfStop(Client& client);
    void setStone(Client& client, int potion);
    void takeStone(Client& client);
};

}  // namespace server
