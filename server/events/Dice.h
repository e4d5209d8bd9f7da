#pragma once
#include "server/events/Attraction.h"

namespace server {

// A game of dice: players bet that the sum will be big or small. Every client has a table of its own. If a player
// leaves before the dice are rolled, his stake counts for the next round.
class Dice : public Attraction {
public:
    explicit Dice(Game& game);
    bool answer(Client& client, const Request& request) override;
    void leftWorld(Client& client) override { tables.erase(client.id); }

private:
    struct Table {
        // When the time that the client shows for betting is over, in seconds since 1970; 0 once the dice have rolled.
        // Until they roll, bets are taken even after that time.
        int64_t closes = 0;
        // What other people, whom the server makes up, have bet on small and on big.
        int crowd[2] = {};
        std::vector<int> dice{1, 3, 5};
        std::vector<std::string> history;
    };

    void open(Client& client);
    void bet(Client& client, int stake, int side);
    void rollDice(Client& client);
    void writeBets(myWriter& out, Client& client, bool withOwn);
    void writeDice(myWriter& out, const Table& table) const;

    std::map<int, Table> tables;
};

}  // namespace server
