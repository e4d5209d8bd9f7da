#pragma once
#include <array>
#include <list>
#include <set>

#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// Two heroes trade things and peso: both lock their offers, both agree, and only then does anything change hands.
// Neighbours, the players whom the server itself plays, trade too: they pay half the price of what they are offered,
// but no more than 100,000 peso, add some food if the offer is worth it, and agree to everything.
class Trades : public Feature {
public:
    using Feature::Feature;
    bool answer(Client& client, const Request& request) override;
    void arrivedOnMap(Client& client) override { cancel(client); }
    void leftWorld(Client& client) override;

private:
    struct Side {
        Client* client = nullptr;  // null for a neighbour
        std::vector<Item> items = {};
        int64_t peso = 0;
        int state = 0;  // one of State in Trades.cpp: open, locked, agreed
    };
    using Trade = std::array<Side, 2>;

    std::list<Trade>::iterator tradeOf(const Client& client);
    void invite(Client& client, int id);
    void offerOrTakeBack(Trade& trade, Side& side, int category, int number, int count);
    void setPeso(Trade& trade, Side& side, int64_t peso);
    void sendItem(Trade& trade, const Side& side, const Item& item, bool isOffered);
    void advance(Trade& trade, Side& side, int state);
    const char* exchange(Trade& trade);  // returns the name of the text that tells the result, such as "tradeDone"
    void end(Trade& trade, const char* why);
    void cancel(Client& client);
    // Tells both clients something about one side of the trade; each is told whether that side is its own.
    static void send(Trade& trade, const Side& side, int what,
                     const std::function<void(myWriter&, const Client&)>& writeMore = {});

    std::list<Trade> trades;
    std::set<std::pair<int, int>> invited;  // the numbers of who has invited and of who is invited
};

}  // namespace server
