#pragma once
#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// The market, where heroes sell things to each other for topaz, also while they are away. An offer is an item of
// Hero::stall whose marks hold its number, price, end and state. The islanders, whom the server plays, have a stall
// too, and buy what is cheap.
class Market : public Feature {
public:
    explicit Market(Game& game);
    bool answer(Client& client, const Request& request) override;
    void offer(Client& client, const Data& person, Offers& offers) override;
    void enteredWorld(Client& client) override;
    void step() override;

private:
    struct Listing {
        Account* account = nullptr;  // null for the islanders
        Item* item = nullptr;
    };
    std::vector<Listing> listings(int tab, const Hero& viewer);
    void sendPage(Client& client, int tab, int page);
    void sendPageCount(Client& client, int tab);
    void buy(Client& client, int tab, int number);
    void askPrice(Client& client, const Item& item, std::function<void(int)> then);
    // Asks the player for a price, and then offers these things of his bag.
    void sell(Client& client, int category, int number, int count);
    void putOnSale(Item& item, int price);
    // Does with an offer of the player's own what he wishes: ends it, takes it back, or puts it on sale again.
    void manage(Client& client, int wish, int number);
    void buyCurrency(Client& client, const char* currency, int64_t amount);
    void restock();

    std::vector<Item> islandersItems;
    int lastNumber = 0;  // the number of the newest offer
};

}  // namespace server
