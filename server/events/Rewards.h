#pragma once
#include "server/events/EventFeature.h"

namespace server {

// Rewards for playing each day, for the day's tasks ("deeds"), for spending rubies and for topping up; and the box from
// which the player chooses one thing.
class Rewards : public EventFeature {
public:
    explicit Rewards(Game& game);
    bool answer(Client& client, const Request& request) override;
    void monsterBeaten(Client& client, const Data&) override { countOfToday(*client.hero, "monsters")++; }

private:
    void writeGiftGrid(myWriter& out, Client& client, const char* name, const std::function<int(int)>& stateOf);
    void sendCalendar(Client& client);
    void claimDay(Client& client);
    bool openBox(Client& client, int potion);
    void chooseFromBox(Client& client, int potion, int index);

    int stateOfDeed(Client& client, int index);
    void sendDeeds(Client& client);
    void claimDeed(Client& client, int index);

    int64_t amountTowardsTier(const Client& client, int opcode, int index) const;
    void writeTierGifts(myWriter& out, const Data& tier, int language) const;
    void sendTiers(Client& client, int opcode);
    void claimTier(Client& client, int opcode, int index);
};

}  // namespace server
