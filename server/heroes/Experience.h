#pragma once
#include "server/core/Feature.h"

namespace server {

// Experience from monsters, quests and the training map, and the levels that it brings.
class Experience : public Feature {
public:
    using Feature::Feature;

    bool answer(Client& client, const Request& request) override;
    void monsterBeaten(Client& client, const Data& monster) override;
    void step() override;

    void gain(Client& client, int64_t points);

private:
    // Returns how much experience leads from this level to the next.
    int64_t neededAt(int level) const;

    int steps = 0;  // how often step() was called
};

}  // namespace server
