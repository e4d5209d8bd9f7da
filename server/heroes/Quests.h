#pragma once
#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// The quests of quests.json: how they are offered, accepted, done and handed in.
class Quests : public Feature {
public:
    using Feature::Feature;

    bool answer(Client& client, const Request& request) override;
    void enteredWorld(Client& client) override { sendAll(client); }
    // When several quests need the same monster, clients count it for one of them only. So they are sent the true
    // counts on each new map.
    void arrivedOnMap(Client& client) override { sendAll(client); }
    void monsterBeaten(Client& client, const Data& monster) override;

private:
    // Clients know the first three states by these numbers.
    enum State { Offered, Taken, Ready, Hidden };
    State stateOf(const Hero& hero, const Data& quest) const;
    bool sharesMapWith(const Hero& hero, int person) const;
    std::string whereIs(int person, int language) const;

    void writeRecord(myWriter& out, const Client& client, const Data& quest) const;
    void writeGoals(myWriter& out, const Hero& hero, const Data& quest) const;
    void sendAll(Client& client);
    void sendOne(Client& client, const Data& quest);
    void sendAction(Client& client, int action, const Data& quest);

    void accept(Client& client, const Data& quest);
    void endQuest(Client& client, const Data& quest);
    void giveUp(Client& client, const Data& quest);
    void handIn(Client& client, const Data& quest);
    void reward(Client& client, const Data& quest);
};

}  // namespace server
