#pragma once
#include <set>

#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// The lots of market.json, auctioned for medals again and again. The winner pays when he collects.
class Auction : public Feature {
public:
    explicit Auction(Game& game);
    bool answer(Client& client, const Request& request) override;
    void offer(Client& client, const Data& person, Offers& offers) override;
    void leftWorld(Client& client) override { watching.erase(&client); }
    void step() override;

private:
    struct Lot {
        const Data* about = nullptr;
        int bid = 0;
        int bidder = 0;  // a hero's number; 0 for nobody
        int64_t ends = 0;
    };
    // Seconds of the world's time.
    int64_t now() const;
    int32_t secondsUntil(int64_t end) const;
    // 0 when it is sold to the highest bidder only.
    static int buyOutOf(const Lot& lot);
    void begin(Lot& lot) const;
    void sendLots(Client& client);
    void announce(int row);
    void bid(Client& client, int row);
    void handOver(Client& client, int row, int price);

    int64_t steps = 0;
    std::vector<Lot> lots;
    std::set<Client*> watching;
};

}  // namespace server
