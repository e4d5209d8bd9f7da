#pragma once
#include "server/society/Society.h"

namespace server {

// Friends, the black list, the ranking of heroes by level, and travelling to a friend.
class Friends : public Society {
public:
    explicit Friends(Game& game);
    bool answer(Client& client, const Request& request) override;
    void fillMenu(Client& client, const Data& person, MenuEntries& entries) override;
    // Asks `to` whether he wants `from` as a friend. Returns false when the two are friends already.
    bool propose(const Hero& from, const Hero& to);
    void heroDeleted(const Hero& hero) override;
    void save() const override { savePairs("friends", pairs); }

private:
    static std::pair<int, int> pairOf(int a, int b) { return {std::min(a, b), std::max(a, b)}; }
    // Returns a hero's row in a list. `rank` is his place in the ranking; 0 in other lists.
    Data describe(const Hero& hero, int rank = 0) const;
    void proposeAndTellPlayer(Client& client, int id);
    void befriend(const Hero& a, const Hero& b);
    void unfriend(const Hero& hero, int id);
    void sendFriends(const Hero& hero);
    void sendBlocked(Hero& hero);
    void sendRanking(const Hero& hero, int page);
    void blockOrUnblock(Hero& hero, const std::string& name);  // unblocks a player who is blocked already
    void visit(Client& client, int id);

    Pairs pairs;  // the numbers of heroes who are friends
};

}  // namespace server
