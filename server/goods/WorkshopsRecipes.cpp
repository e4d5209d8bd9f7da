// Splitting equipment, making one thing out of several, and moving an upgrade level from one piece to another.
#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Workshops.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

// SPLIT_ITEM serves two workshops. Its first byte says which one it is for.
enum Type { ForSplitting = 0, ForJoining = 1 };
// Then follows an action. Put fills the slots. In a request, Done orders the work. In an answer, it says that the work
// is done. With Again a client asks to see the last recipe once more.
enum Action { Put = 0, Done = 1, Again = 4 };

// Returns what the recipe makes when it is used so many times.
Item productOf(const Data& recipe, int times = 1) {
    return {.category = int(recipe["makes"][0]), .kind = int(recipe["makes"][1]), .count = times};
}

}  // namespace

// Turns a piece of equipment into materials. If the piece has been improved, the player has to confirm first.
void Workshops::split(Client& client, const Request& request) {
    const Stack stack{int(request.number("cat")), int(request.number("item")), 1};
    const Item item = itemInBag(client, stack);
    require(client, item.category == Item::Equipment, "notHere");
    require(client, item.stones.empty(), "hasStones");
    if (request.number("action") == Put) return Reply().B(ForSplitting).B(Put).stack(stack).send(client, SPLIT_ITEM);
    if (request.number("action") != Done) return;
    const auto& byColour = workshopData("split")["yields"];
    const auto& yield =
        byColour[std::min(int(about(item.category, item.kind).number("colour", 0)), byColour.size() - 1)];
    const Item scrap{.category = Item::Material, .kind = int(yield[0]), .count = int(yield[1]) + item.level};
    const bool isImproved = item.level > 0 || item.sockets > 0 || !item.marks.empty();
    const auto gain = textOf(client, {.things = {{scrap.category, scrap.kind, scrap.count}}});
    if (isImproved && !confirmLoss(client, request, words(client, "askSplit", {nameOf(client, item), gain}))) return;
    exchange(client, {.things = {stack}}, scrap);
    Reply()
        .B(ForSplitting)
        .B(Done)
        .U(words(client, "made", {std::to_string(scrap.count), nameOf(client, scrap)}))
        .stack({scrap.category, scrap.kind, scrap.count})
        .send(client, SPLIT_ITEM);
}

// -- Recipes ---------------------------------------------------------------------------------------------------------

void Workshops::offerRecipes(Client& client, int kind, int person) {
    const auto& rules = workshopData(kind == Join ? "join" : "assemble");
    MenuEntries entries;
    for (const auto& recipe : rules["recipes"])
        entries.push_back(
            {nameOf(client, productOf(recipe)), [this, &client, kind, &recipe] { showRecipe(client, kind, recipe); }});
    game.menu(client, person, rules["name"].text(client.language), std::move(entries));
}

void Workshops::showRecipe(Client& client, int kind, const Data& recipe) {
    const auto product = productOf(recipe);
    const auto cost = costOf(recipe);
    const Stack made{product.category, product.kind, 1};
    workshopOf(client, kind).slots[0] = made;
    Reply reply;
    if (kind == Join) {
        reply.B(ForJoining).B(Put).U(words(client, "recipe", {nameOf(client, product), std::to_string(cost.peso)}));
        reply.B(int(cost.things.size()) + 1).stack(made);
        for (const auto& stack : cost.things) reply.stack(stack);
        return reply.send(client, SPLIT_ITEM);
    }
    const auto addWithPicture = [&](const Stack& stack) {
        reply.S(stack.id).S(stack.count).B(stack.category).S(about(stack.category, stack.id)["picture"]);
    };
    reply.B(Assemble).U(nameOf(client, product)).B(int(cost.things.size()));
    for (const auto& stack : cost.things) addWithPicture(stack);
    reply.I(cost.peso).S(cost.ruby).I(0);  // no topaz
    addWithPicture(made);
    reply.B(recipe["rate"]).send(client, RELIC_UPGRADE);
}

const Data& Workshops::recipeFor(Client& client, const char* workshop, const Request& request) const {
    for (const auto& recipe : workshopData(workshop)["recipes"])
        if (recipe["makes"][0] == request.number("cat") && recipe["makes"][1] == request.number("item")) return recipe;
    throw Refusal{words(client, "notHere")};
}

void Workshops::join(Client& client, const Request& request) {
    if (request.number("action") == Again) {
        const auto last = workshopOf(client, Join).slots[0];
        for (const auto& recipe : workshopData("join")["recipes"])
            if (last && recipe["makes"][1] == last.id) return showRecipe(client, Join, recipe);
        constexpr int noPerson = 0;
        return offerRecipes(client, Join, noPerson);
    }
    const auto& recipe = recipeFor(client, "join", request);
    const int times = int(request.number("num"));
    require(client, times >= 1, "notHere");
    const auto product = productOf(recipe, times);
    exchange(client, costOf(recipe, times), product);
    Reply()
        .B(ForJoining)
        .B(Done)
        .U(words(client, "made", {std::to_string(times), nameOf(client, product)}))
        .stack({product.category, product.kind, times})
        .send(client, SPLIT_ITEM);
}

void Workshops::assemble(Client& client, const Request& request) {
    constexpr int verdict = 21;
    const auto& recipe = recipeFor(client, "assemble", request);
    const auto product = productOf(recipe);
    const auto cost = costOf(recipe);
    requireExchangeable(client, cost, product);
    const bool isSuccess = chance(recipe["rate"]);
    charge(client, cost);
    if (isSuccess) game.give(client, product);
    Reply()
        .B(verdict)
        .B(isSuccess)
        .U(words(client, isSuccess ? "made" : "crumbled", {"1", nameOf(client, product)}))
        .send(client, RELIC_UPGRADE);
}

// -- Moving a level --------------------------------------------------------------------------------------------------

// Moves the upgrade level of the left piece to the right one. A player first puts in both pieces, then asks for the
// price, and then has the level moved. Each step is a request of its own.
void Workshops::transfer(Client& client, const Request& request) {
    constexpr int put = 1, price = 2, carryOut = 3;
    const auto type = request.number("type");
    const auto pieceFrom = [&](const char* field) {
        const Item item = equipment(client, int(request.number(field)));
        const auto& piece = about(item.category, item.kind);
        require(client, !piece.has("dial") && !piece.has("relic") && !piece.has("heart"), "notHere");
        return item;
    };
    // A client that puts in a piece always names it in "left". The server then chooses the slot.
    const Item source = pieceFrom("left");
    auto& opened = workshopOf(client, Transfer);
    auto& leftSlot = opened.slots[0];
    if (type == put) {
        const auto* leftBefore = leftSlot ? Game::inBag(*client.hero, leftSlot.category, leftSlot.id) : nullptr;
        // A piece without a level goes to the right. So does one whose level is not above that of the left piece.
        const bool isLeft =
            source.level > 0 && (!leftBefore || source.level > leftBefore->level || leftBefore->id == source.id);
        if (isLeft) leftSlot = {Item::Equipment, source.id, 1};
        const bool isRight = !isLeft;
        return Reply().B(put).B(isRight).S(source.id).send(client, CHUYEN_HOA);
    }
    const Item target = pieceFrom("right");
    require(client, source.level > target.level, "nothingToMove");
    if (type != price && type != carryOut) return;
    const auto cost = costOf(workshopData("transfer"), source.level);
    const std::vector<int> pieces{source.id, target.id};
    // The level is moved only after the player has been told this price for these two pieces.
    if (type == price || !isQuoted(opened, pieces, cost)) {
        const auto loss = words(client, "askTransfer", {nameOf(client, target), nameOf(client, source)});
        if (target.level > 0 && !confirmLoss(client, request, loss)) return;
        quote(opened, pieces, cost);
        // The answer below makes the client show `source` in its left slot.
        leftSlot = {Item::Equipment, source.id, 1};
        return Reply().B(price).S(cost.ruby).send(client, CHUYEN_HOA);
    }
    changePiece(client, cost, source.id, [](Item& piece) { piece.level = 0; });
    changePiece(client, {}, target.id, [&](Item& piece) { piece.level = source.level; });
    Reply()
        .B(carryOut)
        .U(words(client, "upgraded", {nameOf(client, equipment(client, target.id))}))
        .B(source.level)
        .send(client, CHUYEN_HOA);
}

}  // namespace server
