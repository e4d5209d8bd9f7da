#pragma once
#include <set>

#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// The pets of pets.json. Heroes buy them from a keeper and collect them, and one of them follows its hero.
class Pets : public Feature {
public:
    using Feature::Feature;
    bool answer(Client& client, const Request& request) override;
    void fillMenu(Client& client, const Data& person, MenuEntries& entries) override;
    void arrivedOnMap(Client& client) override;
    void leftWorld(Client& client) override { ownersShown.erase(client.id); }
    void step() override;

private:
    void showPetsForSale(Client& client, const Data& person);
    void adopt(Client& client, const Data& pet);
    void sendCollection(Client& client);
    // Lets the pet with the id `pet` follow the hero; 0 means no pet.
    void setPet(Client& client, int pet);
    void sendPet(Client& to, int owner, int pet);

    // For each client, the heroes whose pets it has been told about.
    std::map<int, std::set<int>> ownersShown;
};

}  // namespace server
