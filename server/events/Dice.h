#pragma once
#include "server/events/EventFeature.h"

namespace server {

// A game of dice: players bet that the sum will be big or small. Each player sits at a table of his own.
class Dice : public EventFeature {
public:
    explicit Dice(Game& game);
    bool answer(Client& client, const Request& request) override;
    void leftWorld(Client& client) override { tables.erase(client.id); }

private:
    struct Table {
        // When the countdown on the player's screen ends, by evenSeconds(); 0 while no round is open. He can bet until
        // the dice are rolled, even after the countdown.
        int64_t closes = 0;
        // The bets of other people on small and on big. There are no such people: the server makes the sums up.
        int betsOfOthers[2] = {};
        std::vector<int> dice{1, 3, 5};    // as they lie on the table
        std::vector<std::string> history;  // the results of the last rounds, the newest first
    };

    void open(Client& client);  // begins a round
    // `side` is 0 for small and 1 for big.
    void bet(Client& client, int stake, int side);
    void rollDice(Client& client);
    // Writes the sums of all bets on small and on big. `withOwnBet`: also writes the player's stake and side.
    void writeBets(myWriter& out, Client& client, bool withOwnBet);
    // Writes which side has won, and the dice.
    void writeDice(myWriter& out, const Table& table) const;

    std::map<int, Table> tables;  // by the client's number
};

}  // namespace server
