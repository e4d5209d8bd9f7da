#pragma once
#include <random>

#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// What a hero does with his things: eats, opens, wears, sells and throws them away, and keeps them in the chest.
class Bag : public Feature {
public:
    using Feature::Feature;
    bool answer(Client& client, const Request& request) override;
    void fillMenu(Client& client, const Data& person, MenuEntries& entries) override;
    void enteredWorld(Client& client) override;

private:
    void use(Client& client, int potion);
    void goHome(Client& client, int scroll);
    void useUp(Client& client, int potion);
    void sendUse(Client& client, int potion);
    void restore(Client& client, int hp, int mp);
    void openBox(Client& client, const Data& box);
    void wear(Client& client, int id);
    void sell(Client& client, const Request& request);
    int chestCells(const Hero& hero) const;
    void move(Client& client, const Request& request, bool intoChest);
    void offerLargerChest(Client& client);

    std::minstd_rand random{seed()};
};

}  // namespace server
