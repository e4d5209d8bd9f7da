#pragma once
#include <set>

#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// The auction, at which heroes bid medals for the lots of market.json. The winner of a lot pays when he collects it;
// then it comes up again.
class Auction : public Feature {
public:
    explicit Auction(Game& game);
    bool answer(Client& client, const Request& request) override;
    void fillMenu(Client& client, const Data& person, MenuEntries& entries) override;
    void leftWorld(Client& client) override { watching.erase(&client); }
    void step() override;

private:
    struct Lot {
        const Data* about = nullptr;
        int bid = 0;       // the highest bid; the starting price while nobody has bid
        int bidder = 0;    // a hero's number; 0 for nobody
        int64_t ends = 0;  // when its auction ends, on the clock of now()
    };
    // Returns how many seconds of the world's time have passed since the server's start.
    int64_t now() const;
    int32_t secondsUntil(int64_t end) const;
    // Returns the price at which a lot can be bought at once; 0 when only the highest bidder gets it.
    static int buyOutOf(const Lot& lot);
    void begin(Lot& lot) const;
    void sendLots(Client& client);
    // Tells all clients that have the list open how the bids for a lot stand.
    void announce(int row);
    void bid(Client& client, int row);
    void handOver(Client& client, int row, int price);
    // Tells the winner, if he is in the game, that he still has so many minutes to collect his lot.
    void remindWinner(const Lot& lot, int64_t minutes);

    int64_t steps = 0;  // how often step() was called
    std::vector<Lot> lots;
    // The clients that have the list of lots open.
    std::set<Client*> watching;
};

}  // namespace server
