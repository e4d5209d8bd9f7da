#pragma once
#include "server/society/Society.h"

namespace server {

// Crews of a master and his disciples. They gather points by the monsters that they beat.
class Crews : public Society {
public:
    explicit Crews(Game& game);
    bool answer(Client& client, const Request& request) override;
    void arrivedOnMap(Client& client) override { sendMembership(*client.hero, *client.hero); }
    void heroIntroduced(Client& client, const Hero& other) override { sendMembership(*client.hero, other); }
    void monsterBeaten(Client& client, const Data& monster) override;
    void heroDeleted(const Hero& hero) override;
    void save() const override { savePairs("crews", {masters.begin(), masters.end()}); }
    // Asks `master` to take `disciple` into his crew. Returns false if the disciple has a crew or the master can take
    // nobody.
    bool propose(const Hero& disciple, const Hero& master);

private:
    bool canLearn(const Hero& disciple, const Hero& master) const;
    // Returns the members of the hero's crew, the master first; empty when he has none.
    std::vector<const Hero*> crewOf(const Hero& hero) const;
    int rankOf(const Hero& hero) const;
    int64_t pointsOf(const std::vector<const Hero*>& crew) const;
    void proposeAndTellPlayer(Client& client, int id);
    void acceptDisciple(const Hero& disciple, const Hero& master);
    void release(const Hero& disciple);
    void sendList(const Hero& to);
    void sendInfo(const Hero& to);
    void sendMembership(const Hero& to, const Hero& about);
    // Shows the changed crew to its members and to all who see them, and saves it.
    void showAndSave(const std::vector<const Hero*>& crew);

    // The master of each disciple.
    std::map<int, int> masters;
};

}  // namespace server
