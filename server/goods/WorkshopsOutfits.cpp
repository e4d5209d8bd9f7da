// Raising the level of outfits with stones and a material.
#include <algorithm>
#include <set>

#include "server/core/Game.h"
#include "server/goods/Workshops.h"
#include "server/goods/Worth.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

enum Action { OpenLists = 0, Put = 1, Attempt = 2, Verdict = 3, Ask = 4, NewLists = 5, Luck = 6 };

constexpr int outfitCategory = 105;
// Each level of an outfit lowers the chance by `costOfLevel` percent, and the material `doubler` doubles what is left.
// Clients work out the chance in the same way.
constexpr int costOfLevel = 4, doubler = 17;
constexpr int stoneSlots = 4;

std::vector<const Data*> outfitsOf(const World& world, Hero& hero) {
    std::vector<const Data*> owned;
    for (const auto& outfit : world["shops"]["outfits"]["goods"])
        if (std::ranges::count(hero.lists["looks.105"], int(outfit["id"]))) owned.push_back(&outfit);
    return owned;
}

}  // namespace

void Workshops::answerOutfitRequest(Client& client, const Request& request) {
    auto& hero = *client.hero;
    const auto& rules = terms("outfit");
    const auto type = request.number("type");
    const Lot lot{int(request.number("cat")), int(request.number("item")), 1};
    if (type == Attempt) return upgradeOutfit(client, int(request.number("id")), request);
    if (type == Luck) return Reply().B(Luck).B(harmonyOf(request.numbers("id"))).send(client, UPGRADE_SKIN);
    if (type == Ask) return askToUpgradeOutfit(client, lot.number);
    if (type != Put) return;
    const bool isOutfit = lot.category == outfitCategory;
    Reply reply;
    reply.B(Put).B(lot.category).S(lot.number).B(rateAddedBy(lot)).B(request.number("pos")).B(request.number("in"));
    reply.I(isOutfit ? rules["peso"] * (hero.number(outfitLevelKey(lot.number)) + 1) : 0).S(0).I(0);
    reply.send(client, UPGRADE_SKIN);
}

void Workshops::askToUpgradeOutfit(Client& client, int id) {
    const auto outfits = outfitsOf(game.world, *client.hero);
    const auto outfit = std::ranges::find_if(outfits, [&](const Data* one) { return (*one)["id"] == id; });
    require(client, outfit != outfits.end(), "noOutfit");
    const int next = int(client.hero->number(outfitLevelKey(id))) + 1;
    const auto cost = costOf(terms("outfit"), next);
    quote(openWorkshop(client, Outfit), {id}, cost);
    const auto name = (*outfit)->find("name")->text(client.language);
    const auto text = words(client, "askOutfit", {name, std::to_string(next), std::to_string(cost.peso)});
    Reply().B(Ask).U(text).S(id).send(client, UPGRADE_SKIN);
}

void Workshops::sendOutfits(Client& client, bool opens) {
    auto& hero = *client.hero;
    const auto outfits = outfitsOf(game.world, hero);
    if (outfits.empty()) return game.dialog(client, words(client, "noOutfit"));
    Reply reply;
    reply.B(opens ? OpenLists : NewLists).B(0).B(int(outfits.size()));
    for (const auto* outfit : outfits) {
        write(reply.out, "S id, U name, U about, S id", *outfit, client.language);
        reply.B(hero.number(outfitLevelKey(int((*outfit)["id"]))));
    }
    auto usable = hero.bag;
    std::erase_if(usable, [&](const Item& item) {
        return rateAddedBy({item.category, item.number()}) == 0 &&
               !(item.category == Item::Material && item.kind == doubler);
    });
    reply.B(int(usable.size()));
    for (const auto& item : usable)
        reply.B(item.category)
            .S(item.kind)
            .S(item.count)
            .U(nameOf(client, item))
            .S(about(item.category, item.kind)["picture"]);
    reply.send(client, UPGRADE_SKIN);
}

// Returns how many percent a stone or material adds to the chance.
int Workshops::rateAddedBy(const Lot& lot) const {
    if (lot.category == Item::Potion) return int(about(lot.category, lot.number).number("share", 0));
    return lot.category == Item::Material ? int(terms("outfit")["materials"].number(std::to_string(lot.number), 0)) : 0;
}

// Returns how many percent four stones add to the chance when each raises a different attribute; 0 otherwise.
int Workshops::harmonyOf(const std::vector<int>& stones) const {
    std::set<int64_t> attributes;
    for (const int id : stones)
        if (const auto* gives = about(Item::Potion, id).find("gives")) attributes.insert((*gives)[0]);
    return attributes.size() == stoneSlots ? int(terms("outfit")["harmony"]) : 0;
}

void Workshops::upgradeOutfit(Client& client, int id, const Request& request) {
    auto& hero = *client.hero;
    const auto& rules = terms("outfit");
    const auto ids = request.numbers("id"), categories = request.numbers("cat");
    const auto outfits = outfitsOf(game.world, hero);
    const auto outfit = std::ranges::find_if(outfits, [&](const Data* one) { return (*one)["id"] == id; });
    require(client, outfit != outfits.end() && !ids.empty() && categories[0] == outfitCategory, "noOutfit");
    auto& level = hero.numbers[outfitLevelKey(id)];
    auto cost = costOf(rules, int(level) + 1);
    if (!isQuoted(openWorkshop(client, Outfit), {id}, cost)) return askToUpgradeOutfit(client, id);
    std::vector<int> stones;
    int rate = -costOfLevel * int(level), factor = 1;
    for (size_t i = 1; i < ids.size(); i++) {
        cost.lots.push_back({categories[i], ids[i], 1});
        rate += rateAddedBy(cost.lots.back());
        if (categories[i] == Item::Potion) stones.push_back(ids[i]);
        if (categories[i] == Item::Material && ids[i] == doubler) factor = 2;
    }
    Reply reply;
    try {
        require(client, level < rules["most"], "highest");
        require(client, stones.size() <= stoneSlots && cost.lots.size() <= stones.size() + 1, "notHere");
        require(client, rate > 0, "noChance");
        charge(client, cost);
    } catch (const Refusal& refusal) {
        // The refusal is sent as a failed attempt, else a client that tries again by itself would wait for ever.
        return reply.B(Verdict).B(1).S(id).B(level).U(refusal.why).send(client, UPGRADE_SKIN);
    }
    const bool isSuccess = chance(rate * factor + harmonyOf(stones));
    level += isSuccess;
    sendOutfits(client, false);
    if (isSuccess) game.sendHero(client);
    const auto name = (*outfit)->find("name")->text(client.language) + (level > 0 ? " +" + std::to_string(level) : "");
    reply.B(Verdict).B(!isSuccess).S(id).B(level).U(words(client, isSuccess ? "upgraded" : "failed", {name}));
    reply.send(client, UPGRADE_SKIN);
}

}  // namespace server
