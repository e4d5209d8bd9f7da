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

// One side of a hero's life on the server: fights, shops, quests, clans. The game tells every feature what happens,
// and each minds its own business. What a feature remembers of a hero it keeps with him (Hero::numbers).
class Feature {
public:
    explicit Feature(Game& game) : game(game) {}
    virtual ~Feature() = default;

    // A request of somebody who plays. True: it was this feature's, and nobody else gets it.
    virtual bool answer(Client&, const Request&) { return false; }
    // Somebody talks to a person of inhabitants.json: adds what can be done there.
    virtual void offer(Client&, const Data& person, Offers&) {}
    // The hero has come into the world, his client has a map before it, he leaves the world.
    virtual void enteredWorld(Client&) {}
    virtual void arrivedOnMap(Client&) {}
    virtual void leftWorld(Client&) {}
    // The client has just been told who somebody near is.
    virtual void heroIntroduced(Client&, const Hero&) {}
    // The hero has beaten a monster of monsters.json.
    virtual void monsterBeaten(Client&, const Data& monster) {}
    // That hero is no more. He is still among his account's when this is told.
    virtual void heroDeleted(const Hero&) {}
    // Every Game::stepTime milliseconds.
    virtual void step() {}
    // Writes what belongs to no single account.
    virtual void save() const {}

protected:
    // What its dice begin with.
    unsigned luck() const;

    Game& game;
};

// Features.cpp lists them.
std::vector<std::unique_ptr<Feature>> makeFeatures(Game& game);

}  // namespace server
