#pragma once
#include <list>

#include "server/society/Society.h"

namespace server {

// Parties, which last while their members play. Neighbours, whom the server itself plays, keep near the first real
// player of their party. When the leader sails into the sky or to the temple, the living members on his map and in his
// area come along on his ship.
class Parties : public Society {
public:
    using Society::Society;
    bool answer(Client& client, const Request& request) override;
    void arrivedOnMap(Client& client) override;
    void leftWorld(Client& client) override;
    void step() override;

    // Returns the members of the hero's party, the leader first; empty when he has none.
    std::vector<const Hero*> partyOf(const Hero& hero) const;
    // Invites `to` into the party of `from` or, when only `to` has a party, asks its leader to let `from` in. Returns
    // false when both have a party.
    bool propose(const Hero& from, const Hero& to);
    // Tells the members of the hero's party who is in it and where they are, and sets what the party adds to their
    // attributes.
    void refresh(const Hero& hero);
    // Returns the player whom a neighbour follows; null when he follows nobody.
    const Hero* guideOf(const Hero& follower) const;
    // On a crossing, returns everybody on the hero's ship, its owner first. On other maps, returns nobody.
    std::vector<const Hero*> aboard(const Hero& hero) const;

private:
    using Members = std::vector<int>;
    Members* membersOf(int id);
    void proposeAndTellPlayer(Client& client, int id);
    void join(const Hero& host, const Hero& guest);
    void leave(int id);
    void disband(Members& members);
    void release(int id);  // tells a hero that he is in no party any more, and ends his bonuses
    void setBonuses(const Hero& hero, int others);

    std::list<Members> parties;
    // The shipmates whom each client shows, by the client's id. step() keeps these lists up to date.
    std::map<int, std::set<int>> shipmates;
};

}  // namespace server
