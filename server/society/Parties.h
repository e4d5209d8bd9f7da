#pragma once
#include <list>

#include "server/society/Society.h"

namespace server {

// Parties last while their members play. Neighbours who are in one keep near its first player, and all who stand
// together sail into the sky on one ship.
class Parties : public Society {
public:
    using Society::Society;
    bool answer(Client& client, const Request& request) override;
    void arrivedOnMap(Client& client) override;
    void leftWorld(Client& client) override;
    void step() override;

    // The leader first; empty without a party.
    std::vector<const Hero*> partyOf(const Hero& hero) const;
    // Invites into `from`'s party or, when only `to` has one, asks its leader to be let in. False when both have one.
    bool propose(const Hero& from, const Hero& to);
    // Tells the party who is in it, and where.
    void refresh(const Hero& hero);
    // The player whom a neighbour follows; null when it goes its own ways.
    const Hero* guideOf(const Hero& follower) const;
    // All on the ship of somebody who is on a crossing, its owner first.
    std::vector<const Hero*> aboard(const Hero& hero) const;

private:
    using Members = std::vector<int>;
    Members* membersOf(int id);
    void ask(Client& client, int id);
    void join(const Hero& host, const Hero& guest);
    void leave(int id);
    void disband(Members& members);
    void release(int id);
    void setBonuses(const Hero& hero, int others);

    std::list<Members> parties;
    // Whom each client on a crossing sees beside its hero.
    std::map<int, std::set<int>> shipmates;
};

}  // namespace server
