#pragma once
#include "server/core/Accounts.h"
#include "server/core/Feature.h"
#include "server/core/World.h"

namespace server {

// What a hero gets for his levels: attribute points, skills from teachers, and mastery. training.json has the rules.
class Training : public Feature {
public:
    using Feature::Feature;

    bool answer(Client& client, const Request& request) override;
    void fillMenu(Client& client, const Data& person, MenuEntries& entries) override;
    void arrivedOnMap(Client& client) override;

    static bool knows(const Hero& hero, const Data& skill);
    static int spentOn(const Hero& hero, int attribute);
    static int freePoints(const World& world, const Hero& hero);
    // Returns the hero's level of mastery, which is how many points of mastery his levels have brought him.
    static int masteryOf(const World& world, const Hero& hero);
    // Adds to `totals` what the hero's attributes gain from attribute points, passive skills and mastery.
    static void addAttributes(std::map<int, int>& totals, const World& world, const Hero& hero);
    // Writes the record of a skill. Returns false, and writes nothing, if the hero neither knows the skill nor can
    // learn it yet.
    static bool writeSkill(myWriter& out, const World& world, const Client& client, const Data& skill);

private:
    void spend(Client& client, int attribute, int points);
    static bool canLearn(const Hero& hero, const Data& skill);
    int64_t priceOf(const Data& skill) const;
    void showSkills(Client& client, int teacher);
    void sendSkill(Client& client, int action, const Data& skill);
    void learn(Client& client, int id);
    int freeMasteryPoints(const Hero& hero) const;
    void showMastery(Client& client);
    void addMastery(Client& client, int attribute);
    std::string text(const Client& client, const char* name) const;
};

}  // namespace server
