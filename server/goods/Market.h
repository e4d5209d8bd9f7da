#pragma once
#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// The market, where heroes sell things to each other for topaz, also while they are away. An offer is an item of
// Hero::stall; its number, price, end and state are kept in Item::marks. Islanders, who are never seen, also offer
// things and buy what is cheap.
class Market : public Feature {
public:
    explicit Market(Game& game);
    bool answer(Client& client, const Request& request) override;
    void fillMenu(Client& client, const Data& person, MenuEntries& entries) override;
    void enteredWorld(Client& client) override;
    void step() override;

private:
    struct Listing {
        Account* account = nullptr;  // the seller's; null for the islanders
        Item* item = nullptr;
    };
    std::vector<Listing> listings(int tab, const Hero& viewer);
    void sendPage(Client& client, int tab, int page);
    void sendPageCount(Client& client, int tab);
    void buy(Client& client, int tab, int number);
    void askPrice(Client& client, const Item& item, std::function<void(int)> then);
    // Offers things of the player's bag, at the price that he then types.
    void sell(Client& client, int category, int number, int count);
    void putOnSale(Item& item, int price);
    // Does what the player wishes with one of his own offers: ends it, gives him back the unsold item, pays him for
    // a sold one, or puts the item on sale again.
    void manageOwnOffer(Client& client, int wish, int number);
    // Changes the player's peso into topaz or medals.
    void buyCurrency(Client& client, const char* currency, int64_t amount);
    void askToSellPeso(Client& client, int millions);
    void restock();

    std::vector<Item> islandersItems;
    int lastNumber = 0;  // the number of the newest offer
};

}  // namespace server
