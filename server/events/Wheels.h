#pragma once
#include "server/events/EventFeature.h"

namespace server {

// The three wheels of fortune, and the chest that gives badges for journey coins. The wheels are the lucky draw, the
// regatta's wheel (called "cup" in the code) and the wheel of shells.
class Wheels : public EventFeature {
public:
    explicit Wheels(Game& game);
    bool answer(Client& client, const Request& request) override;

private:
    void answerDrawOrCup(Client& client, int opcode, int action);
    bool payForTurns(Client& client, int opcode, int tickets);
    void sendCupTickets(Client& client);

    void sendShells(Client& client);
    void turnShells(Client& client, bool forRubies);

    int coinsOf(Client& client) const;
    void drawBadge(Client& client);
    void sendBadges(Client& client);
    void wearBadge(Client& client, int icon, bool putOn);
};

}  // namespace server
