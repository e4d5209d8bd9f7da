#pragma once
#include <list>

#include "server/society/Society.h"

namespace server {

// Parties, which last while their members play. Neighbours in a party keep near its first player, and all members who
// stand on one map sail into the sky on one ship.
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
    // Tells the members of the hero's party who is in it, and where they are.
    void refresh(const Hero& hero);
    // Returns the player whom a neighbour follows; null when he follows nobody.
    const Hero* guideOf(const Hero& follower) const;
    // Returns all who are on the ship of a hero on a crossing, its owner first; empty on other maps.
    std::vector<const Hero*> aboard(const Hero& hero) const;

private:
    using Members = std::vector<int>;
    Members* membersOf(int id);
    void ask(Client& client, int id);
    void join(const Hero& host, const Hero& guest);
    void leave(int id);
    void disband(Members& members);
    void release(int id);  // tells a hero that he is in no party any more
    void setBonuses(const Hero& hero, int others);

    std::list<Members> parties;
    // The heroes that each client on a crossing sees beside its own.
    std::map<int, std::set<int>> shipmates;
};

}  // namespace server
