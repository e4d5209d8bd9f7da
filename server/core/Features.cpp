/*
 * Creates the features and hands them to Game, which owns them and calls them in the order of this
 * list. For a request, Game::handle stops at the first feature that returns true, so a feature
 * further up can keep one from all those below it. Steps, saves and departures go through the
 * whole list, so a later feature can see what earlier ones did in the same step.
 */
#include "server/core/Feature.h"
#include "server/core/Game.h"
#include "server/events/Bounties.h"
#include "server/events/Dice.h"
#include "server/events/Festivals.h"
#include "server/events/FixedEvents.h"
#include "server/events/Rewards.h"
#include "server/events/Wheels.h"
#include "server/fights/Fights.h"
#include "server/fights/Giants.h"
#include "server/fights/Spoils.h"
#include "server/goods/Auction.h"
#include "server/goods/Bag.h"
#include "server/goods/Market.h"
#include "server/goods/Shops.h"
#include "server/goods/Trades.h"
#include "server/goods/Workshops.h"
#include "server/heroes/Experience.h"
#include "server/heroes/Pets.h"
#include "server/heroes/Quests.h"
#include "server/heroes/Training.h"
#include "server/society/Chats.h"
#include "server/society/Clans.h"
#include "server/society/Crews.h"
#include "server/society/Friends.h"
#include "server/society/Parties.h"

namespace server {

// Defined here because Feature.h only declares Game, and reading its seed needs the full class.
unsigned Feature::seed() const { return game.seed; }

// Features get requests in this order, and their entries stand in this order in people's menus.
std::vector<std::unique_ptr<Feature>> makeFeatures(Game& game) {
    // Game's constructor calls this once its world and accounts are loaded, but Game::features
    // stays empty until the whole list is returned, so a feature's constructor cannot reach the
    // others through it.
    std::vector<std::unique_ptr<Feature>> all;
    all.push_back(std::make_unique<Chats>(game));
    all.push_back(std::make_unique<Parties>(game));
    all.push_back(std::make_unique<Clans>(game));
    all.push_back(std::make_unique<Crews>(game));
    all.push_back(std::make_unique<Friends>(game));
    all.push_back(std::make_unique<Wheels>(game));
    all.push_back(std::make_unique<Dice>(game));
    all.push_back(std::make_unique<Rewards>(game));
    all.push_back(std::make_unique<Festivals>(game));
    all.push_back(std::make_unique<Bounties>(game));
    all.push_back(std::make_unique<FixedEvents>(game));
    all.push_back(std::make_unique<Fights>(game));
    all.push_back(std::make_unique<Spoils>(game));
    all.push_back(std::make_unique<Experience>(game));
    all.push_back(std::make_unique<Shops>(game));
    all.push_back(std::make_unique<Pets>(game));
    all.push_back(std::make_unique<Bag>(game));
    all.push_back(std::make_unique<Market>(game));
    all.push_back(std::make_unique<Auction>(game));
    all.push_back(std::make_unique<Trades>(game));
    all.push_back(std::make_unique<Training>(game));
    all.push_back(std::make_unique<Workshops>(game));
    all.push_back(std::make_unique<Quests>(game));
    all.push_back(std::make_unique<Giants>(game));
    return all;
}

}  // namespace server
