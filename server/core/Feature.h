#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "server/core/Data.h"
#include "server/net/Client.h"
#include "server/net/Requests.h"

namespace server {

class Game;

// One subject of the game on the server, such as fights, shops, quests or clans. Game tells every feature what happens.
// What must be known of a hero after he has left the world is kept in Hero::numbers, lists and names.
class Feature {
public:
    explicit Feature(Game& game) : game(game) {}
    virtual ~Feature() = default;

    // Answers a request of a client whose hero is in the world. Returns true when the request was for this feature:
    // then no other gets it.
    virtual bool answer(Client&, const Request&) { return false; }
    // Called when the player talks to a person of inhabitants.json. Adds to the person's menu what this feature lets
    // the player do there.
    virtual void fillMenu(Client&, const Data& person, MenuEntries&) {}
    virtual void enteredWorld(Client&) {}
    // Called when the client has loaded a map. On a crossing (Map::isCrossing), only Parties and Trades get this call.
    virtual void arrivedOnMap(Client&) {}
    virtual void leftWorld(Client&) {}
    // Called when the client has just been told of another hero near its own hero.
    virtual void heroIntroduced(Client&, const Hero&) {}
    // Called when the hero has beaten a monster of monsters.json.
    virtual void monsterBeaten(Client&, const Data& monster) {}
    // Called when a hero is deleted, while he is still among his account's heroes.
    virtual void heroDeleted(const Hero&) {}
    // Called every Game::stepTime milliseconds of the world's time.
    virtual void step() {}
    // Stores what belongs to no single account.
    virtual void save() const {}

protected:
    // The seed of this feature's random numbers.
    unsigned seed() const;

    Game& game;
};

// Makes all features, which Features.cpp lists.
std::vector<std::unique_ptr<Feature>> makeFeatures(Game& game);

}  // namespace server
