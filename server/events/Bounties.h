#pragma once
#include "server/events/EventFeature.h"

namespace server {

// The board of warrants, and the room in which bounty hunters duel (RoomWantedScreen in the client). As there are few
// players to hunt, a warrant is fulfilled by beating some monsters, and a duel in the room is decided by chance.
class Bounties : public EventFeature {
public:
    explicit Bounties(Game& game);
    bool answer(Client& client, const Request& request) override;
    void monsterBeaten(Client& client, const Data& monster) override;
    void leftWorld(Client& client) override { searches.erase(client.id); }

private:
    const Data* warrant(int id) const;
    void answerBoardRequest(Client& client, int type, int id, int action);
    void sendPoster(Client& client, int type, const Data& shown);

    void answerRoomRequest(Client& client, int action);
    void duel(Client& client);
    void sendRoom(Client& client);
    void openChest(Client& client, int slot);
    int64_t timeToOpen() const;  // how many seconds a chest's wait takes

    // The searches for an opponent are numbered. For each client, this is the number of its latest one.
    std::map<int, int> searches;
    int lastSearch = 0;
};

}  // namespace server
