// Raising the level of outfits with stones and a material.
#include <algorithm>
#include <set>

#include "server/core/Game.h"
#include "server/goods/Attributes.h"
#include "server/goods/Workshops.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

enum Action { OpenLists = 0, Put = 1, Attempt = 2, Verdict = 3, Ask = 4, NewLists = 5, VarietyBonus = 6 };

constexpr int outfitCategory = 105;
// Clients work out the chance in the same way as upgradeOutfit(), and only ask the server for varietyBonusOf().
constexpr int rateLostPerLevel = 4;  // how many percent each level of the outfit takes from the chance
constexpr int doubler = 17;          // the kind of material that doubles the chance instead of adding to it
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
    const auto& rules = workshopData("outfit");
    const auto type = request.number("type");
    const Stack stack{int(request.number("cat")), int(request.number("item")), 1};
    if (type == Attempt) return upgradeOutfit(client, int(request.number("id")), request);
    if (type == VarietyBonus)
        return Reply().B(VarietyBonus).B(varietyBonusOf(request.numbers("id"))).send(client, UPGRADE_SKIN);
    if (type == Ask) return askToUpgradeOutfit(client, stack.id);
    if (type != Put) return;
    const bool isOutfit = stack.category == outfitCategory;
    Reply reply;
    // "pos" is the slot. "in" is 1 when the thing is put there, and 0 when it is taken out.
    reply.B(Put).B(stack.category).S(stack.id).B(rateAddedBy(stack)).B(request.number("pos")).B(request.number("in"));
    // The price in peso, rubies and topaz.
    reply.I(isOutfit ? rules["peso"] * (hero.number(outfitLevelKey(stack.id)) + 1) : 0).S(0).I(0);
    reply.send(client, UPGRADE_SKIN);
}

void Workshops::askToUpgradeOutfit(Client& client, int id) {
    const auto outfits = outfitsOf(game.world, *client.hero);
    const auto outfit = std::ranges::find_if(outfits, [&](const Data* one) { return (*one)["id"] == id; });
    require(client, outfit != outfits.end(), "noOutfit");
    const auto& rules = workshopData("outfit");
    const int next = int(client.hero->number(outfitLevelKey(id))) + 1;
    require(client, next <= rules["most"], "highest");
    const auto cost = costOf(rules, next);
    quote(workshopOf(client, Outfit), {id}, cost);
    const auto name = (*outfit)->find("name")->text(client.language);
    const auto text = words(client, "askOutfit", {name, std::to_string(next), std::to_string(cost.peso)});
    Reply().B(Ask).U(text).S(id).send(client, UPGRADE_SKIN);
}

void Workshops::sendOutfits(Client& client, bool opens) {
    auto& hero = *client.hero;
    const auto outfits = outfitsOf(game.world, hero);
    if (outfits.empty()) return game.showDialog(client, words(client, "noOutfit"));
    Reply reply;
    reply.B(opens ? OpenLists : NewLists).B(0).B(int(outfits.size()));  // clients skip the 0
    for (const auto* outfit : outfits) {
        write(reply.out, "S id, U name, U about, S id", *outfit, client.language);  // its picture has the same number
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
int Workshops::rateAddedBy(const Stack& stack) const {
    if (stack.category == Item::Potion) return int(about(stack.category, stack.id).number("share", 0));
    return stack.category == Item::Material
               ? int(workshopData("outfit")["materials"].number(std::to_string(stack.id), 0))
               : 0;
}

// Returns how many percent four stones add to the chance when each raises a different attribute; 0 otherwise.
int Workshops::varietyBonusOf(const std::vector<int>& stones) const {
    std::set<int64_t> attributes;
    for (const int id : stones)
        if (const auto* gives = about(Item::Potion, id).find("gives")) attributes.insert((*gives)[0]);
    return attributes.size() == stoneSlots ? int(workshopData("outfit")["varietyBonus"]) : 0;
}

void Workshops::upgradeOutfit(Client& client, int id, const Request& request) {
    auto& hero = *client.hero;
    const auto& rules = workshopData("outfit");
    // Entry 0 of both lists is the outfit. The others are the stones and the material.
    const auto ids = request.numbers("id"), categories = request.numbers("cat");
    const auto outfits = outfitsOf(game.world, hero);
    const auto outfit = std::ranges::find_if(outfits, [&](const Data* one) { return (*one)["id"] == id; });
    require(client, outfit != outfits.end() && !ids.empty() && categories[0] == outfitCategory, "noOutfit");
    auto& level = hero.numbers[outfitLevelKey(id)];
    auto cost = costOf(rules, int(level) + 1);
    if (!isQuoted(workshopOf(client, Outfit), {id}, cost)) return askToUpgradeOutfit(client, id);
    std::vector<int> stones;
    int rate = -rateLostPerLevel * int(level), factor = 1;
    for (size_t i = 1; i < ids.size(); i++) {
        cost.things.push_back({categories[i], ids[i], 1});
        rate += rateAddedBy(cost.things.back());
        if (categories[i] == Item::Potion) stones.push_back(ids[i]);
        if (categories[i] == Item::Material && ids[i] == doubler) factor = 2;
    }
    Reply reply;
    try {
        require(client, level < rules["most"], "highest");
        require(client, stones.size() <= stoneSlots && cost.things.size() <= stones.size() + 1, "notHere");
        require(client, rate > 0, "noChance");
        charge(client, cost);
    } catch (const Refusal& refusal) {
        // The refusal is sent as a failed attempt (1), because a client that repeats its attempts waits for a verdict.
        return reply.B(Verdict).B(1).S(id).B(level).U(refusal.why).send(client, UPGRADE_SKIN);
    }
    const bool isSuccess = chance(rate * factor + varietyBonusOf(stones));
    level += isSuccess;
    constexpr bool opensWorkshop = false;
    sendOutfits(client, opensWorkshop);
    if (isSuccess) game.sendHero(client);
    const auto name = (*outfit)->find("name")->text(client.language) + (level > 0 ? " +" + std::to_string(level) : "");
    reply.B(Verdict).B(!isSuccess).S(id).B(level).U(words(client, isSuccess ? "upgraded" : "failed", {name}));
    reply.send(client, UPGRADE_SKIN);
}

}  // namespace server
