#pragma once
#include "server/core/Feature.h"

namespace server {

// Two giants that fight for ever on each map that has "giants" in its data: each recovers before he would fall.
class Giants : public Feature {
public:
    using Feature::Feature;
    void arrivedOnMap(Client& client) override;
    void step() override;

private:
    bool seesGiants(const Client& client) const;
    void sendHpAndMp(Client& client, int giant) const;

    static constexpr int fullHp = 5000;
    int hp[2] = {fullHp, fullHp};
    int steps = 0;  // how often step() was called
};

}  // namespace server
