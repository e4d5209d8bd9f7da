#pragma once
#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// The shops of shops.json. Goods go into the bag. Looks (hair, faces, outfits, parts of the ship) are bought once, and
// can be put on again in their shop at any time.
class Shops : public Feature {
public:
    using Feature::Feature;
    bool answer(Client& client, const Request& request) override;
    void fillMenu(Client& client, const Data& person, MenuEntries& entries) override;
    void enteredWorld(Client& client) override;
    void arrivedOnMap(Client& client) override;
    void heroIntroduced(Client& client, const Hero& other) override { sendShip(client, other); }
    void leftWorld(Client& client) override { visiting.erase(client.id); }

    // Shows a shop to the player. Workshops call this too, as some of them have a shop.
    void open(Client& client, const Data& shop);

private:
    std::vector<const Data*> stock(const Data& shop, const Hero& hero) const;
    void writeRow(myWriter& out, const Client& client, int category, const Data& good) const;
    void buy(Client& client, const Data& shop, int id, int count);
    void buyLook(Client& client, int category, const Data& look);
    void useLook(Client& client, int category, int id);
    void putOn(Client& client, int category, const Data& look);
    void sendOutfit(Client& client);
    void sendShip(Client& to, const Hero& hero);

    // The shop that each client opened last.
    std::map<int, const Data*> visiting;
};

}  // namespace server
