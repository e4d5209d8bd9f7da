#pragma once
#include "server/events/Attraction.h"

namespace server {

// The board of warrants and the hunters' room. With few players there is nobody to hunt: a warrant is fulfilled by
// beating so many monsters, and a duel of the room is decided by chance.
class Bounties : public Attraction {
public:
    explicit Bounties(Game& game);
    bool answer(Client& client, const Request& request) override;
    void monsterBeaten(Client& client, const Data& monster) override;
    void leftWorld(Client& client) override { searches.erase(client.id); }

private:
    const Data* warrant(int id) const;
    void board(Client& client, int type, int id, int action);
    void sendPoster(Client& client, int type, const Data& shown);

    void room(Client& client, int action);
    void duel(Client& client);
    void sendRoom(Client& client);
    void openChest(Client& client, int slot);

    // The numbers of the searches for an opponent that are under way, by client.
    std::map<int, int> searches;
    int lastSearch = 0;
};

}  // namespace server
