// The workshops that raise the level of a piece of equipment or the power of a skill.
#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Attributes.h"
#include "server/goods/Workshops.h"
#include "server/heroes/Training.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

// The steps of an upgrade. In a request Success orders the attempt. In an answer it says that the attempt succeeded.
enum Step { Ask = 1, Success = 2, Failure = 3, Put = 4, Luck = 5, Insurance = 6, Shield = 14 };
enum Slot { MainSlot, LuckSlot, InsuranceSlot, ShieldSlot };
enum Currency { Peso = 1, Ruby = 2 };
// The kinds of materials in materials.json.
enum Material { Lucky = 2, Insuring = 3, VeryLucky = 4, Shielding = 7 };

constexpr int skillCategory = 104, heartSlot = 7;
// In percent. Clients work with the same numbers.
constexpr int superRisk = 80,           // the chance that a failed super upgrade lowers the piece's level
    perInsurance = 15, perShield = 20;  // how much one insurance and a shield reduce this chance
// Plain upgrades and those of dials end at this level. A failed super upgrade never lowers a piece below it.
constexpr int safeLevel = 10;

}  // namespace

// -- Equipment and dials ---------------------------------------------------------------------------------------------

void Workshops::upgrade(Client& client, const Request& request, int kind) {
    // With these steps the player asks for another workshop instead of an upgrade.
    static const std::map<int64_t, const char*> otherWorkshops = {
        {9, "setStone"}, {10, "drill"}, {12, "joinStones"}, {13, "takeStone"}};
    const auto step = request.number("type");
    if (step == Open) return open(client, kind);
    if (step == Put) return putPieceIntoSlot(client, request, kind);
    if (step == Luck || step == Insurance || step == Shield) return putLuckOrProtection(client, request, kind);
    if (step == Success) return attemptUpgrade(client, request, kind);
    if (step == UpgradeHeart && kind == Upgrade) return upgradeHeart(client);
    if (otherWorkshops.contains(step) && kind == Upgrade) {
        const auto& other = workshopData(otherWorkshops.at(step));
        open(client, int(other["screen"]));
        return game.showDialog(client, captionOf(client, other));
    }
    if (step == Ask) askToUpgrade(client, request, kind);
}

// Asks the player whether to upgrade a piece. When the question arrives, his screen may show another piece. So the
// question names all that the upgrade uses up and risks.
void Workshops::askToUpgrade(Client& client, const Request& request, int kind) {
    const auto& item = equipment(client, int(request.number("item")));
    const auto& level = nextLevel(client, kind, item);
    auto& opened = workshopOf(client, kind);
    auto cost = upgradeCost(kind, item, level, Peso);
    if (kind != DialUpgrade) cost.ruby = int(level["ruby"]);
    quote(opened, thingsAtStake(opened, item), cost);
    cost.things.insert(cost.things.end(), opened.slots + LuckSlot, std::end(opened.slots));  // all but the piece
    // The price stands on the buttons, but for a dial it is part of the text.
    const auto peso = kind == DialUpgrade ? 0 : std::exchange(cost.peso, 0);
    const auto ruby = std::exchange(cost.ruby, 0);
    auto text =
        words(client, "askUpgrade", {nameOf(client, item), std::to_string(item.level + 1), textOf(client, cost)});
    if (riskOf(opened, item) > 0 && level["falls"] < item.level)
        text += words(client, "mayFall", {std::to_string(int(level["falls"]))});
    Reply question;
    question.B(Ask).U(text);
    if (kind != DialUpgrade) question.I(peso).S(ruby);
    question.S(item.id).send(client, request.opcode);
}

// Returns the price and chance of the piece's next level.
const Data& Workshops::nextLevel(Client& client, int kind, const Item& item, bool mayBeHighest) const {
    const auto& levels = game.world["rules"]["upgrades"];
    const auto& piece = about(item.category, item.kind);
    require(client, piece.has("dial") == (kind == DialUpgrade) && !piece.has("relic") && !piece.has("heart"),
            "notHere");
    require(client, kind != SuperUpgrade || item.level >= safeLevel, "tooLow");
    require(client, mayBeHighest || item.level < (kind == SuperUpgrade ? levels.size() : safeLevel), "highest");
    return levels[std::min(item.level, levels.size() - 1)];
}

std::vector<int> Workshops::thingsAtStake(const OpenWorkshop& opened, const Item& item) {
    std::vector<int> all{item.id, item.level};
    // The list has the counts, too, so that the player is asked anew when he has changed one.
    for (const int slot : {LuckSlot, InsuranceSlot, ShieldSlot})
        if (const auto& stack = opened.slots[slot]) all.insert(all.end(), {stack.id, stack.count});
    return all;
}

Workshops::Cost Workshops::upgradeCost(int kind, const Item& item, const Data& level, int currency) const {
    const auto colour = about(item.category, item.kind).number("colour", 0);
    Cost cost;
    if (currency == Ruby && kind != DialUpgrade)
        cost.ruby = int(level["ruby"]);
    else
        cost.peso = level[colour <= 1 ? "priceLow" : "price"];
    for (const auto& need : level["materials"])
        if (need[0] == -1 || need[0] == colour) cost.things.push_back({Item::Material, int(need[1]), int(need[2])});
    return cost;
}

void Workshops::putPieceIntoSlot(Client& client, const Request& request, int kind) {
    const auto& item = equipment(client, int(request.number("item")));
    // Clients send this after each attempt, too. Refusing a piece of the highest level would hide the result.
    const auto& level = nextLevel(client, kind, item, true /* mayBeHighest */);
    const auto cost = upgradeCost(kind, item, level, Peso);
    auto& opened = workshopOf(client, kind);
    opened.slots[MainSlot] = {Item::Equipment, item.id, 1};
    Reply reply;
    reply.B(Put).S(item.id);
    if (kind == DialUpgrade) reply.B(int(cost.things.size()));
    if (kind != Upgrade)
        for (const auto& stack : cost.things) reply.S(stack.id).S(stack.count);
    if (kind == DialUpgrade) reply.I(cost.peso).I(0).I(0).B(workshopData("dial")["risk"]);  // no rubies, no topaz
    reply.send(client, request.opcode);
    // Putting in a dial empties the slots for luck and insurance.
    for (const int step : {Luck, Insurance})
        if (kind == DialUpgrade && std::exchange(opened.slots[step == Luck ? LuckSlot : InsuranceSlot], {}))
            Reply().B(step).B(0).S(0).B(0).B(0).send(client, request.opcode);
}

void Workshops::putLuckOrProtection(Client& client, const Request& request, int kind) {
    const auto step = request.number("type");
    // Here "money" is 1 when the material is put into its slot, and 0 when it is taken out.
    const bool isIn = request.number("money") != 0;
    const bool hasCount = kind == DialUpgrade ? step != Shield : kind == SuperUpgrade && step == Insurance;
    const Stack stack{Item::Material, int(request.number("item")),
                      !isIn      ? 0
                      : hasCount ? int(request.number("num"))
                                 : 1};
    if (isIn) {
        const auto materialKind = about(stack.category, itemInBag(client, stack).kind).number("kind", 0);
        require(client,
                step == Luck        ? materialKind == Lucky || materialKind == VeryLucky
                : step == Insurance ? materialKind == Insuring
                                    : materialKind == Shielding && kind != Upgrade,
                "notHere");
    }
    auto& opened = workshopOf(client, kind);
    opened.slots[step == Luck ? LuckSlot : step == Insurance ? InsuranceSlot : ShieldSlot] = stack;
    Reply reply;
    reply.B(step).B(isIn).S(stack.id);
    if (hasCount) reply.B(stack.count);
    if (hasCount && kind == DialUpgrade)
        reply.B(std::min(step == Luck ? luckOf(opened) : perInsurance * stack.count, 100));
    reply.send(client, request.opcode);
}

// Returns by how many percent the material in the slot for luck raises the chance.
int Workshops::luckOf(const OpenWorkshop& opened) const {
    const auto& luck = opened.slots[LuckSlot];
    return luck.count * (about(luck.category, luck.id).number("kind", 0) == VeryLucky ? 100 : 50);
}

// Returns in percent how likely a failure lowers the piece, to the level that rules.json gives as "falls".
int Workshops::riskOf(const OpenWorkshop& opened, const Item& item) const {
    if (opened.kind == Upgrade) return opened.slots[InsuranceSlot] ? 0 : 100;
    if (item.level == 0 || item.level == safeLevel) return 0;
    const int risk = opened.kind == DialUpgrade ? int(workshopData("dial")["risk"]) : superRisk;
    return risk - perInsurance * opened.slots[InsuranceSlot].count - (opened.slots[ShieldSlot] ? perShield : 0);
}

void Workshops::attemptUpgrade(Client& client, const Request& request, int kind) {
    const Item before = equipment(client, int(request.number("item")));
    const auto& level = nextLevel(client, kind, before);
    auto& opened = workshopOf(client, kind);
    auto cost = upgradeCost(kind, before, level, int(request.number("money")));
    if (!isQuoted(opened, thingsAtStake(opened, before), cost)) return askToUpgrade(client, request, kind);
    cost.things.insert(cost.things.end(), opened.slots + LuckSlot, std::end(opened.slots));  // all but the piece
    const bool isSuccess = roll(0, 999) < level["rate"] * (100 + luckOf(opened)) / 100;
    const int reached = isSuccess                        ? before.level + 1
                        : chance(riskOf(opened, before)) ? int(level["falls"])
                                                         : before.level;
    changePiece(client, cost, before.id, [&](Item& item) { item.level = reached; });
    std::ranges::fill(opened.slots, Stack());
    const char* verdict = isSuccess ? "upgraded" : reached < before.level ? "fell" : "failed";
    Reply()
        .B(isSuccess ? Success : Failure)
        .U(words(client, verdict, {nameOf(client, equipment(client, before.id))}))
        .send(client, request.opcode);
}

// -- The heart, relics and skills ------------------------------------------------------------------------------------

void Workshops::upgradeHeart(Client& client) {
    constexpr int heartUpgraded = 16, heartFailed = 17;
    const auto& rules = workshopData("heart");
    auto& heart = client.hero->worn.at(heartSlot);
    require(client, bool(heart), "noHeart");
    require(client, heart.level < rules["most"], "highest");
    charge(client, costOf(rules));
    const bool isSuccess = chance(rules["rate"]);
    if (isSuccess) heart.level++;
    game.sendLook(client, *client.hero, true);
    game.sendHero(client);
    Reply()
        .B(isSuccess ? heartUpgraded : heartFailed)
        .U(words(client, isSuccess ? "upgraded" : "failed", {nameOf(client, heart)}))
        .send(client, UPGRADE_ITEM);
}

void Workshops::answerRelicRequest(Client& client, const Request& request) {
    const auto action = request.number("action");
    // Actions 9 and 14 put a thing into its slot; 12, 17 and 20 do the work.
    if (action == 9 || action == 12) strengthenSkill(client, request);
    if (action == 14 || action == 17) strengthenRelic(client, request);
    if (action == 20) assemble(client, request);
}

// Puts a skill into the slot, or tries to raise the skill's relic level, which adds to its damage.
void Workshops::strengthenSkill(Client& client, const Request& request) {
    constexpr int put = 9, verdict = 12;
    const auto& rules = workshopData("relicSkill");
    const auto* skill = game.world.find("skills", int(request.number("item")));
    require(client, skill && skill->number("kind", 1) == 1 && Training::knows(*client.hero, *skill), "notLearnt");
    const int skillId = int((*skill)["id"]);
    const auto cost = costOf(rules);
    if (request.number("action") == put) {
        Reply().B(put).B(0).stack({skillCategory, skillId, 1}).send(client, RELIC_UPGRADE);
        return Reply().B(put).B(1).stack(cost.things.at(0)).send(client, RELIC_UPGRADE);
    }
    require(client, client.hero->number(relicLevelKey(skillId)) < rules["most"], "highest");
    charge(client, cost);
    const bool isSuccess = chance(rules["rate"]);
    if (isSuccess) client.hero->numbers[relicLevelKey(skillId)]++;
    game.sendSkills(client);
    Reply()
        .B(verdict)
        .B(isSuccess)
        .U(words(client, isSuccess ? "skillGrew" : "failed", {(*skill)["name"].text(client.language)}))
        .send(client, RELIC_UPGRADE);
}

void Workshops::strengthenRelic(Client& client, const Request& request) {
    constexpr int put = 14, verdict = 17, rate = 19;
    const auto& rules = workshopData("relic");
    const Stack stack{int(request.number("cat")), int(request.number("item")), 1};
    const Item item = itemInBag(client, stack);
    const auto cost = costOf(rules);
    require(client, about(item.category, item.kind).has("relic"), "noRelic");
    require(client, item.level < rules["most"], "highest");
    if (request.number("action") == put) {
        Reply().B(put).B(0).stack(stack).send(client, RELIC_UPGRADE);
        Reply().B(rate).B(rules["rate"]).send(client, RELIC_UPGRADE);
        requireAffordable(client, cost);
        return Reply().B(put).B(1).stack(cost.things.at(0)).send(client, RELIC_UPGRADE);
    }
    const bool isSuccess = chance(rules["rate"]);
    changePiece(client, cost, item.id, [&](Item& piece) { piece.level += isSuccess; });
    Reply()
        .B(verdict)
        .B(isSuccess)
        .U(words(client, isSuccess ? "upgraded" : "failed", {nameOf(client, equipment(client, item.id))}))
        .send(client, RELIC_UPGRADE);
}

}  // namespace server
