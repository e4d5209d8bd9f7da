// Sockets and stones, and other ways to remake a piece of equipment.
#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Workshops.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

// Requests and answers share their numbers.
enum Action {
    Put = 1,
    Remove = 2,
    StoneSet = 4,
    StonesJoined = 5,
    StoneTaken = 6,
    Drilled = 7,
    Perfected = 20,  // 21: that has failed
    Awakened = 22,   // 23: that has failed
    Hammer = 24,
    Crafted = 25,
    Press = 26,
    Pressed = 27,
    PutSuper = 28,
    PutFodder = 29,
    NotPressed = 30,
    Combined = 31,
    NotCombined = 32,
    DrillWithCharm = 33,
    DrillWithGreatCharm = 34
};

// The numbers of potions, by which clients know them.
constexpr int greatCharm = 323, charm = 339, dialHammer = 457;

}  // namespace

void Workshops::rebuild(Client& client, const Request& request) {
    const int kind = int(request.number("type")), action = int(request.number("action"));
    const Lot lot{int(request.number("cat")), int(request.number("item")), int(request.number("num"))};
    if (action == Put || action == PutSuper || action == PutFodder) return putToRebuild(client, kind, action, lot);
    auto& opened = openWorkshop(client, kind);
    switch (kind) {
        case SetStone:
            return setStone(client, opened);
        case TakeStone:
            return takeStone(client, lot.number);
        case Drill:
            return drill(client, kind, lot.number,
                         action == DrillWithCharm        ? charm
                         : action == DrillWithGreatCharm ? greatCharm
                                                         : -1);
        case DrillDial:
            require(client, request.number("charm") == dialHammer, "noHammer");
            return drill(client, kind, lot.number, dialHammer);
        case JoinStones:
            return joinStones(client, lot);
        case SuperStone:
            return makeSuperStone(client, opened);
        case Perfect:
        case Awaken:
            return useTideStone(client, opened);
        case Craft:
            return craft(client, itemInBag(client, opened.slots[0]).id);
        case Combine:
            return combine(client, request, opened);
    }
}

void Workshops::putToRebuild(Client& client, int kind, int action, const Lot& asked) {
    const Lot lot{asked.category, asked.number, kind == JoinStones ? asked.count : 1};
    const auto& thing = about(lot.category, itemInBag(client, lot).kind);
    const bool isEquipment = lot.category == Item::Equipment;
    const bool isStone = lot.category == Item::Potion && thing.has("gives");
    const bool fits = kind == SetStone                     ? isEquipment || isStone
                      : kind == Perfect || kind == Awaken  ? isEquipment || thing.has("wears")
                      : kind == JoinStones                 ? thing.has("joinsTo")
                      : kind == SuperStone                 ? (action == PutSuper ? thing.has("pressesTo") : isStone)
                      : kind == Drill || kind == DrillDial ? isEquipment && thing.has("dial") == (kind == DrillDial)
                                                           : isEquipment;
    require(client, fits, "notHere");
    auto& opened = openWorkshop(client, kind);
    const bool isSecond = kind == SuperStone ? action != PutSuper : !isEquipment && kind != JoinStones;
    opened.slots[isSecond] = lot;
    Reply reply;
    reply.B(action).lot(lot);
    if (action != Put) reply.B(terms("superStone")["rate"]);
    reply.send(client, REBUILD_ITEM);
}

// -- Sockets ---------------------------------------------------------------------------------------------------------

void Workshops::setStone(Client& client, OpenWorkshop& opened) {
    const Item item = itemInBag(client, opened.slots[0]), stone = itemInBag(client, opened.slots[1]);
    const auto sockets = std::max<int64_t>(item.sockets, about(item.category, item.kind).number("sockets", 0));
    require(client, int(item.stones.size()) < sockets, "noSocket");
    auto cost = costOf(terms("setStone"));
    cost.lots.push_back(opened.slots[1]);
    change(client, cost, item.id, [&](Item& piece) { piece.stones.push_back(stone.kind); });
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
    exchange(client, costOf(terms("takeStone")), stone);
    change(client, {}, number, [](Item& piece) { piece.stones.pop_back(); });
    Reply().B(StoneTaken).U(words(client, "stoneTaken", {nameOf(client, stone)})).send(client, REBUILD_ITEM);
}

// Drills a socket. The first sockets of a piece never fail; for the others a charm (`help`) raises the chance.
void Workshops::drill(Client& client, int kind, int number, int help) {
    const Item item = equipment(client, number);
    const auto& piece = about(item.category, item.kind);
    const auto& rules = terms(kind == Drill ? "drill" : "drillDial");
    const int sockets = int(std::max<int64_t>(item.sockets, piece.number("sockets", 0)));
    require(client, piece.has("dial") == (kind == DrillDial), "notHere");
    require(client, sockets < rules["rates"].size(), "noMoreSockets");
    auto cost = costOf(rules);
    if (help >= 0) cost.lots.push_back({Item::Potion, help, 1});
    const bool isSuccess = chance(rules["rates"][sockets] + about(Item::Potion, help).number("helps", 0));
    change(client, cost, number, [&](Item& drilled) { drilled.sockets = sockets + isSuccess; });
    Reply()
        .B(Drilled)
        .U(words(client, isSuccess ? "drilled" : "failed", {nameOf(client, item), std::to_string(sockets + 1)}))
        .send(client, REBUILD_ITEM);
}

// -- Stones ----------------------------------------------------------------------------------------------------------

void Workshops::joinStones(Client& client, const Lot& stones) {
    const auto& rules = terms("joinStones");
    const auto& stone = about(stones.category, itemInBag(client, stones).kind);
    const int each = int(rules["each"]), tries = stones.count / each;
    require(client, stone.has("joinsTo"), "notHere");
    if (tries < 1) throw Refusal{words(client, "tooFewStones", {std::to_string(each)})};
    // The chance depends on the strength of the stones. Each kind has six strengths with successive numbers, from 44
    // on, or from 221 on for tide stones. Clients look the chance up in the same way.
    const int rate = int(game.world["rules"]["joinRates"][(stones.number - (stones.number >= 221 ? 221 : 44)) % 6 + 1]);
    Item made{.category = Item::Potion, .kind = int(stone["joinsTo"]), .count = 0};
    for (int i = 0; i < tries; i++) made.count += chance(rate);
    auto cost = costOf(rules, tries);
    cost.lots.push_back({stones.category, stones.number, tries * each});
    exchange(client, cost, made.count > 0 ? made : Item());
    Reply()
        .B(StonesJoined)
        .U(words(client, made.count > 0 ? "made" : "crumbled", {std::to_string(made.count), nameOf(client, made)}))
        .S(0)
        .S(made.kind)
        .S(made.count)
        .B(made.category)
        .send(client, REBUILD_ITEM);
}

// Presses two stones into a super stone. After a failure the player keeps the first stone, but not the second.
void Workshops::makeSuperStone(Client& client, OpenWorkshop& opened) {
    const auto& rules = terms("superStone");
    const Item made{.category = Item::Potion,
                    .kind = int(about(Item::Potion, itemInBag(client, opened.slots[0]).kind)["pressesTo"])};
    itemInBag(client, opened.slots[1]);
    auto cost = costOf(rules);
    cost.lots.insert(cost.lots.end(), {opened.slots[1], opened.slots[0]});
    requireAffordable(client, cost);
    const bool isSuccess = chance(rules["rate"]);
    if (!isSuccess) cost.lots.pop_back();
    exchange(client, cost, isSuccess ? made : Item());
    opened.slots[0] = opened.slots[1] = {};
    Reply()
        .B(isSuccess ? Pressed : NotPressed)
        .U(words(client, isSuccess ? "made" : "crumbled", {"1", nameOf(client, made)}))
        .send(client, REBUILD_ITEM);
}

// -- Remaking equipment ----------------------------------------------------------------------------------------------

// Makes a piece perfect, or awakens its hidden power, with a tide stone. Each attempt uses up some of the piece's
// crafting points, even when it fails.
void Workshops::useTideStone(Client& client, OpenWorkshop& opened) {
    const bool perfects = opened.kind == Perfect;
    Item item = itemInBag(client, opened.slots[0]);
    const auto& tide = about(Item::Potion, itemInBag(client, opened.slots[1]).kind);
    const auto& rules = terms(perfects ? "perfect" : "awaken");
    const char* mark = perfects ? "perfect" : "hiddenPower";
    require(client, !item.marks.contains(mark), "doneAlready");
    if (item.marks["craft"] < tide["wears"][1])
        throw Refusal{words(client, "tooLittleCraft", {std::to_string(int(tide["wears"][1]))})};
    auto cost = costOf(rules);
    cost.lots.push_back(opened.slots[1]);
    const bool isSuccess = chance(tide["rate"]);
    change(client, cost, item.id, [&](Item& piece) {
        piece.marks["craft"] -= roll(int(tide["wears"][0]), int(tide["wears"][1]));
        if (isSuccess) piece.marks[mark] = perfects ? 1 : roll(0, rules["gives"].size() - 1);
    });
    opened.slots[0] = opened.slots[1] = {};
    Reply()
        .B((perfects ? Perfected : Awakened) + !isSuccess)
        .U(words(client,
                 !isSuccess ? "failed"
                 : perfects ? "perfected"
                            : "awakened",
                 {nameOf(client, item)}))
        .send(client, REBUILD_ITEM);
}

void Workshops::craft(Client& client, int number) {
    const auto& rules = terms("craft");
    Item item = equipment(client, number);
    require(client, item.marks["craft"] < rules["most"], "highest");
    const int points =
        std::min(item.marks["craft"] + roll(int(rules["adds"][0]), int(rules["adds"][1])), int(rules["most"]));
    change(client, costOf(rules), number, [&](Item& piece) { piece.marks["craft"] = points; });
    Reply()
        .B(Crafted)
        .U(words(client, "crafted", {nameOf(client, item), std::to_string(points)}))
        .send(client, REBUILD_ITEM);
}

// Tries to turn a piece into the next better one of the same slot and class. It keeps its sockets and stones, but
// begins at level 0.
void Workshops::combine(Client& client, const Request& request, OpenWorkshop& opened) {
    const auto& rules = terms("combine");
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
    const auto becomes = (*better)["name"].text(client.language);
    if (item.level > 0 && !agrees(client, request, words(client, "askCombine", {nameOf(client, item), becomes})))
        return;
    const bool isSuccess = chance(rules["rate"]);
    change(client, costOf(rules), number, [&](Item& piece) {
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
