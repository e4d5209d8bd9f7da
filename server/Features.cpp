/*
 * Makes the features of a game and gives them out as one list, each behind the common Feature
 * type. makeFeatures hands the same Game to all of them, so they work on one shared state, and the
 * caller owns the list and with it the features. Feature::luck reads from a game too. Where a
 * feature stands in the list matters, so a new one belongs at its proper place and not simply at
 * the end.
 */
#include "server/Auction.h"
#include "server/Bag.h"
#include "server/Bounties.h"
#include "server/Chats.h"
#include "server/Clans.h"
#include "server/Crews.h"
#include "server/Dice.h"
#include "server/Experience.h"
#include "server/Feature.h"
#include "server/Festivals.h"
#include "server/Fights.h"
#include "server/Friends.h"
#include "server/Game.h"
#include "server/Giants.h"
#include "server/Market.h"
#include "server/Parties.h"
#include "server/Pets.h"
#include "server/Quests.h"
#include "server/Rehearsals.h"
#include "server/Rewards.h"
#include "server/Shops.h"
#include "server/Spoils.h"
#include "server/Trades.h"
#include "server/Training.h"
#include "server/Wheels.h"
#include "server/Workshops.h"

namespace server {

// Read from the game at each call, so a later change of the value shows.
unsigned Feature::luck() const { return game.luck; }

// In the order in which they are asked, and in which their entries stand in people's menus.
std::vector<std::unique_ptr<Feature>> makeFeatures(Game& game) {
    // The pointers can't be copied, only moved: whoever takes the list is the sole owner.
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
    all.push_back(std::make_unique<Rehearsals>(game));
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
