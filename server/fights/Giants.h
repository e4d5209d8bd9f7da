#pragma once
#include "server/core/Feature.h"

namespace server {

// The two giants that fight in the background of maps with "giants", for ever: each recovers before he would fall.
class Giants : public Feature {
public:
    using Feature::Feature;
    void arrivedOnMap(Client& client) override;
    void step() override;

private:
    bool seesGiants(const Client& client) const;
    void sendPoints(Client& client, int giant) const;

    static constexpr int fullHp = 5000;
    int hp[2] = {fullHp, fullHp};
    int steps = 0;  // how often step() was called
};

}  // namespace server
