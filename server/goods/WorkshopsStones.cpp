// Sockets and stones, and other ways to remake a piece of equipment.
#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Workshops.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

// The actions of REBUILD_ITEM, in requests as well as in answers. For a failure, answers hold Perfected + 1 or
// Awakened + 1.
enum Action {
    Put = 1,
    Remove = 2,
    StoneSet = 4,
    StonesJoined = 5,
    StoneTaken = 6,
    Drilled = 7,
    Perfected = 20,
    Awakened = 22,
    AddCraftingPoints = 24,
    Crafted = 25,
    MakeSuperStone = 26,
    SuperStoneMade = 27,
    PutFirstStone = 28,
    PutSecondStone = 29,
    SuperStoneFailed = 30,
    Combined = 31,
    NotCombined = 32,
    DrillWithCharm = 33,
    DrillWithGreatCharm = 34
};

// The numbers of some potions.
constexpr int greatCharm = 323, charm = 339, dialHammer = 457;
constexpr int noCharm = -1;
// The stones of one kind have six strengths, with successive numbers. Stones for sockets begin with firstStone.
// Tide stones make equipment perfect or awaken its hidden power. They begin with firstTideStone.
constexpr int firstStone = 44, firstTideStone = 221, strengths = 6;

}  // namespace

void Workshops::rebuild(Client& client, const Request& request) {
    const int kind = int(request.number("type")), action = int(request.number("action"));
    const Stack stack{int(request.number("cat")), int(request.number("item")), int(request.number("num"))};
    if (action == Put || action == PutFirstStone || action == PutSecondStone)
        return putThingIntoSlot(client, kind, action, stack);
    auto& opened = workshopOf(client, kind);
    switch (kind) {
        case SetStone:
            return setStone(client, opened);
        case TakeStone:
            return takeStone(client, stack.id);
        case Drill:
            return drill(client, kind, stack.id,
                         action == DrillWithCharm        ? charm
                         : action == DrillWithGreatCharm ? greatCharm
                                                         : noCharm);
        case DrillDial:
            require(client, request.number("charm") == dialHammer, "noHammer");
            return drill(client, kind, stack.id, dialHammer);
        case JoinStones:
            return joinStones(client, stack);
        case SuperStone:
            return makeSuperStone(client, opened);
        case Perfect:
        case Awaken:
            return perfectOrAwaken(client, opened);
        case Craft:
            return craft(client, itemInBag(client, opened.slots[0]).id);
        case Combine:
            return combine(client, request, opened);
    }
}

void Workshops::putThingIntoSlot(Client& client, int kind, int action, const Stack& asked) {
    const Stack stack{asked.category, asked.id, kind == JoinStones ? asked.count : 1};
    const auto& thing = about(stack.category, itemInBag(client, stack).kind);
    const bool isEquipment = stack.category == Item::Equipment;
    const bool isStone = stack.category == Item::Potion && thing.has("gives");
    const bool isTideStone = thing.has("wears");  // only tide stones wear down the equipment
    const bool fits = kind == SetStone                    ? isEquipment || isStone
                      : kind == Perfect || kind == Awaken ? isEquipment || isTideStone
                      : kind == JoinStones                ? thing.has("joinsTo")
                      : kind == SuperStone                ? (action == PutFirstStone ? thing.has("pressesTo") : isStone)
                      : kind == Drill || kind == DrillDial ? isEquipment && thing.has("dial") == (kind == DrillDial)
                                                           : isEquipment;
    require(client, fits, "notHere");
    auto& opened = workshopOf(client, kind);
    // The second slot is for the stone that is used on the thing in the first.
    const bool isSecond = kind == SuperStone ? action != PutFirstStone : !isEquipment && kind != JoinStones;
    opened.slots[isSecond] = stack;
    Reply reply;
    reply.B(action).stack(stack);
    if (action != Put) reply.B(workshopData("superStone")["rate"]);
    reply.send(client, REBUILD_ITEM);
}

// -- Sockets ---------------------------------------------------------------------------------------------------------

void Workshops::setStone(Client& client, OpenWorkshop& opened) {
    const Item item = itemInBag(client, opened.slots[0]), stone = itemInBag(client, opened.slots[1]);
    // New pieces already have the sockets of their kind. `item.sockets` is 0 until another socket is drilled.
    const auto sockets = std::max<int64_t>(item.sockets, about(item.category, item.kind).number("sockets", 0));
    require(client, int(item.stones.size()) < sockets, "noSocket");
    auto cost = costOf(workshopData("setStone"));
    cost.things.push_back(opened.slots[1]);
    changePiece(client, cost, item.id, [&](Item& piece) { piece.stones.push_back(stone.kind); });
    opened.slots[1] = {};
    Reply()
        .B(StoneSet)
        .U(words(client, "stoneSet", {nameOf(client, stone), nameOf(client, item)}))
        .send(client, REBUILD_ITEM);
}

void Workshops::takeStone(Client& client, int number) {
    const auto stones = equipment(client, number).stones;
    require(client, !stones.empty(), "noStone");
    const Item stone{.category = Item::Potion, .kind = stones.back()};
    exchange(client, costOf(workshopData("takeStone")), stone);
    changePiece(client, {}, number, [](Item& piece) { piece.stones.pop_back(); });
    Reply().B(StoneTaken).U(words(client, "stoneTaken", {nameOf(client, stone)})).send(client, REBUILD_ITEM);
}

// Tries to drill one more socket into a piece. A charm raises the chance, and a dial needs a hammer. `charmOrHammer` is
// the potion's number, or noCharm.
void Workshops::drill(Client& client, int kind, int number, int charmOrHammer) {
    const Item item = equipment(client, number);
    const auto& piece = about(item.category, item.kind);
    const auto& rules = workshopData(kind == Drill ? "drill" : "drillDial");
    const int sockets = int(std::max<int64_t>(item.sockets, piece.number("sockets", 0)));
    require(client, piece.has("dial") == (kind == DrillDial), "notHere");
    require(client, sockets < rules["rates"].size(), "noMoreSockets");
    auto cost = costOf(rules);
    if (charmOrHammer >= 0) cost.things.push_back({Item::Potion, charmOrHammer, 1});
    const bool isSuccess = chance(rules["rates"][sockets] + about(Item::Potion, charmOrHammer).number("helps", 0));
    changePiece(client, cost, number, [&](Item& drilled) { drilled.sockets = sockets + isSuccess; });
    Reply()
        .B(Drilled)
        .U(words(client, isSuccess ? "drilled" : "failed", {nameOf(client, item), std::to_string(sockets + 1)}))
        .send(client, REBUILD_ITEM);
}

// -- Stones ----------------------------------------------------------------------------------------------------------

void Workshops::joinStones(Client& client, const Stack& stones) {
    const auto& rules = workshopData("joinStones");
    const auto& stone = about(stones.category, itemInBag(client, stones).kind);
    const int each = int(rules["each"]), tries = stones.count / each;
    require(client, stone.has("joinsTo"), "notHere");
    if (tries < 1) throw Refusal{words(client, "tooFewStones", {std::to_string(each)})};
    // The chance depends on the strength of the stones. Clients show the chance from the same table.
    const int first = stones.id >= firstTideStone ? firstTideStone : firstStone;
    const int rate = int(game.world["rules"]["joinRates"][(stones.id - first) % strengths + 1]);
    Item made{.category = Item::Potion, .kind = int(stone["joinsTo"]), .count = tries};  // at best
    auto cost = costOf(rules, tries);
    cost.things.push_back({stones.category, stones.id, tries * each});
    requireExchangeable(client, cost, made);
    made.count = 0;
    for (int i = 0; i < tries; i++) made.count += chance(rate);
    charge(client, cost);
    if (made.count > 0) game.give(client, made);
    Reply()
        .B(StonesJoined)
        .U(words(client, made.count > 0 ? "made" : "crumbled", {std::to_string(made.count), nameOf(client, made)}))
        .S(0)  // clients skip it
        .S(made.kind)
        .S(made.count)
        .B(made.category)
        .send(client, REBUILD_ITEM);
}

// Tries to press two stones into a super stone.
void Workshops::makeSuperStone(Client& client, OpenWorkshop& opened) {
    const auto& rules = workshopData("superStone");
    const Item made{.category = Item::Potion,
                    .kind = int(about(Item::Potion, itemInBag(client, opened.slots[0]).kind)["pressesTo"])};
    itemInBag(client, opened.slots[1]);  // refuses if the second stone is missing
    auto cost = costOf(rules);
    cost.things.insert(cost.things.end(), {opened.slots[1], opened.slots[0]});
    requireExchangeable(client, cost, made);
    const bool isSuccess = chance(rules["rate"]);
    if (!isSuccess) cost.things.pop_back();  // the player keeps the first stone
    charge(client, cost);
    if (isSuccess) game.give(client, made);
    opened.slots[0] = opened.slots[1] = {};
    Reply()
        .B(isSuccess ? SuperStoneMade : SuperStoneFailed)
        .U(words(client, isSuccess ? "made" : "secondCrumbled", {"1", nameOf(client, made)}))
        .send(client, REBUILD_ITEM);
}

// -- Remaking equipment ----------------------------------------------------------------------------------------------

// Tries to make a piece perfect, or to awaken its hidden power, with a tide stone. The attempt costs the piece some of
// its crafting points, even if it fails. The stone's "wears" has the least and the most that it can cost.
void Workshops::perfectOrAwaken(Client& client, OpenWorkshop& opened) {
    const bool perfects = opened.kind == Perfect;
    Item item = itemInBag(client, opened.slots[0]);
    const auto& tide = about(Item::Potion, itemInBag(client, opened.slots[1]).kind);
    const auto& rules = workshopData(perfects ? "perfect" : "awaken");
    const char* mark = perfects ? "perfect" : "hiddenPower";
    require(client, !item.marks.contains(mark), "doneAlready");
    if (item.marks["craft"] < tide["wears"][1])
        throw Refusal{words(client, "tooLittleCraft", {std::to_string(int(tide["wears"][1]))})};
    auto cost = costOf(rules);
    cost.things.push_back(opened.slots[1]);
    const bool isSuccess = chance(tide["rate"]);
    int pointsLeft = 0;
    changePiece(client, cost, item.id, [&](Item& piece) {
        pointsLeft = piece.marks["craft"] -= roll(int(tide["wears"][0]), int(tide["wears"][1]));
        if (isSuccess) piece.marks[mark] = perfects ? 1 : roll(0, rules["gives"].size() - 1);
    });
    opened.slots[0] = opened.slots[1] = {};
    Reply()
        .B((perfects ? Perfected : Awakened) + !isSuccess)
        .U(words(client,
                 !isSuccess ? "worn"
                 : perfects ? "perfected"
                            : "awakened",
                 {nameOf(client, item), std::to_string(pointsLeft)}))
        .send(client, REBUILD_ITEM);
}

// Raises the crafting points of a piece.
void Workshops::craft(Client& client, int number) {
    const auto& rules = workshopData("craft");
    Item item = equipment(client, number);
    require(client, item.marks["craft"] < rules["most"], "highest");
    const int points =
        std::min(item.marks["craft"] + roll(int(rules["adds"][0]), int(rules["adds"][1])), int(rules["most"]));
    changePiece(client, costOf(rules), number, [&](Item& piece) { piece.marks["craft"] = points; });
    Reply()
        .B(Crafted)
        .U(words(client, "crafted", {nameOf(client, item), std::to_string(points)}))
        .send(client, REBUILD_ITEM);
}

// Tries to turn a piece into the next better one for the same slot and class. The better piece has the same sockets and
// stones, but no upgrade level.
void Workshops::combine(Client& client, const Request& request, OpenWorkshop& opened) {
    const auto& rules = workshopData("combine");
    const Item item = itemInBag(client, opened.slots[0]);
    const int number = item.id;
    const auto& old = about(item.category, item.kind);
    const auto isPlain = [](const Data& piece) { return !piece.has("dial") && !piece.has("relic"); };
    const Data* better = nullptr;
    for (const auto& piece : game.world["equipment"]) {
        const auto level = piece.number("level", 1);
        if (isPlain(piece) && piece["slot"] == old["slot"] && piece.number("class", 0) == old.number("class", 0) &&
            level > old.number("level", 1) && (!better || level < better->number("level", 1)))
            better = &piece;
    }
    require(client, better && isPlain(old), "highest");
    const auto needed = better->number("level", 1);
    std::string warnings;
    if (item.level > 0) warnings += words(client, "losesLevels");
    if (needed > client.hero->level) warnings += words(client, "needsLevel", {std::to_string(needed)});
    const auto becomes = (*better)["name"].text(client.language);
    const auto question = words(client, "askCombine", {nameOf(client, item), becomes, warnings});
    if (!warnings.empty() && !confirmLoss(client, request, question)) return;
    const bool isSuccess = chance(rules["rate"]);
    changePiece(client, costOf(rules), number, [&](Item& piece) {
        if (!isSuccess) return;
        piece.kind = int((*better)["id"]);
        piece.level = 0;
    });
    const auto name = nameOf(client, equipment(client, number));
    if (!isSuccess) return Reply().B(NotCombined).U(words(client, "failed", {name})).send(client, REBUILD_ITEM);
    opened.slots[0] = {};
    Reply().B(Combined).U(words(client, "made", {"1", name})).S(number).send(client, REBUILD_ITEM);
}

}  // namespace server
