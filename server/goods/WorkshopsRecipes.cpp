// Splitting things, making one thing of several, and moving a level from one piece to another.
#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Workshops.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

// SPLIT_ITEM holds a type, 0 for splitting and 1 for joining, and then one of these.
enum Action { Put = 0, Done = 1, Again = 4 };

Item productOf(const Data& recipe, int times = 1) {
    return {.category = int(recipe["makes"][0]), .kind = int(recipe["makes"][1]), .count = times};
}

}  // namespace

void Workshops::split(Client& client, const Request& request) {
    const Lot lot{int(request.number("cat")), int(request.number("item")), 1};
    const Item item = itemInBag(client, lot);
    require(client, item.category == Item::Equipment, "notHere");
    require(client, item.stones.empty(), "hasStones");
    if (request.number("action") == Put) return Reply().B(0).B(Put).lot(lot).send(client, SPLIT_ITEM);
    if (request.number("action") != Done) return;
    const auto& byColour = terms("split")["yields"];
    const auto& yield =
        byColour[std::min(int(about(item.category, item.kind).number("colour", 0)), byColour.size() - 1)];
    const Item scrap{.category = Item::Material, .kind = int(yield[0]), .count = int(yield[1]) + item.level};
    const bool isWorked = item.level > 0 || item.sockets > 0 || !item.marks.empty();
    const auto gets = costText(client, {.lots = {{scrap.category, scrap.kind, scrap.count}}});
    if (isWorked && !agrees(client, request, words(client, "askSplit", {nameOf(client, item), gets}))) return;
    exchange(client, {.lots = {lot}}, scrap);
    Reply()
        .B(0)
        .B(Done)
        .U(words(client, "made", {std::to_string(scrap.count), nameOf(client, scrap)}))
        .lot({scrap.category, scrap.kind, scrap.count})
        .send(client, SPLIT_ITEM);
}

// -- Recipes ---------------------------------------------------------------------------------------------------------

void Workshops::offerRecipes(Client& client, int kind, int person) {
    const auto& rules = terms(kind == Join ? "join" : "assemble");
    Offers entries;
    for (const auto& recipe : rules["recipes"])
        entries.push_back(
            {nameOf(client, productOf(recipe)), [this, &client, kind, &recipe] { showRecipe(client, kind, recipe); }});
    game.menu(client, person, rules["name"].text(client.language), std::move(entries));
}

void Workshops::showRecipe(Client& client, int kind, const Data& recipe) {
    const auto product = productOf(recipe);
    const auto cost = costOf(recipe);
    const Lot made{product.category, product.kind, 1};
    openWorkshop(client, kind).slots[0] = made;
    Reply reply;
    if (kind == Join) {
        reply.B(1).B(Put).U(words(client, "recipe", {nameOf(client, product), std::to_string(cost.peso)}));
        reply.B(int(cost.lots.size()) + 1).lot(made);
        for (const auto& lot : cost.lots) reply.lot(lot);
        return reply.send(client, SPLIT_ITEM);
    }
    const auto writePictured = [&](const Lot& lot) {
        reply.S(lot.number).S(lot.count).B(lot.category).S(about(lot.category, lot.number)["picture"]);
    };
    reply.B(Assemble).U(nameOf(client, product)).B(int(cost.lots.size()));
    for (const auto& lot : cost.lots) writePictured(lot);
    reply.I(cost.peso).S(cost.ruby).I(0);
    writePictured(made);
    reply.B(recipe["rate"]).send(client, RELIC_UPGRADE);
}

const Data& Workshops::recipeFor(Client& client, const char* workshop, const Request& request) const {
    for (const auto& recipe : terms(workshop)["recipes"])
        if (recipe["makes"][0] == request.number("cat") && recipe["makes"][1] == request.number("item")) return recipe;
    throw Refusal{words(client, "notHere")};
}

void Workshops::join(Client& client, const Request& request) {
    if (request.number("action") == Again) {
        const auto last = openWorkshop(client, Join).slots[0];
        for (const auto& recipe : terms("join")["recipes"])
            if (last && recipe["makes"][1] == last.number) return showRecipe(client, Join, recipe);
        return offerRecipes(client, Join, 0);
    }
    const auto& recipe = recipeFor(client, "join", request);
    const int times = int(request.number("num"));
    require(client, times >= 1, "notHere");
    const auto product = productOf(recipe, times);
    exchange(client, costOf(recipe, times), product);
    Reply()
        .B(1)
        .B(Done)
        .U(words(client, "made", {std::to_string(times), nameOf(client, product)}))
        .lot({product.category, product.kind, times})
        .send(client, SPLIT_ITEM);
}

void Workshops::assemble(Client& client, const Request& request) {
    constexpr int verdict = 21;
    const auto& recipe = recipeFor(client, "assemble", request);
    const auto product = productOf(recipe);
    const bool isSuccess = chance(recipe["rate"]);
    exchange(client, costOf(recipe), isSuccess ? product : Item());
    Reply()
        .B(verdict)
        .B(isSuccess)
        .U(words(client, isSuccess ? "made" : "crumbled", {"1", nameOf(client, product)}))
        .send(client, RELIC_UPGRADE);
}

// -- Moving a level --------------------------------------------------------------------------------------------------

// Moves the level of the left piece to the right one.
void Workshops::transfer(Client& client, const Request& request) {
    constexpr int put = 1, price = 2, carryOut = 3;
    const auto type = request.number("type");
    const auto pieceFrom = [&](const char* field) {
        const Item item = equipment(client, int(request.number(field)));
        const auto& piece = about(item.category, item.kind);
        require(client, !piece.has("dial") && !piece.has("relic") && !piece.has("heart"), "notHere");
        return item;
    };
    const Item source = pieceFrom("left");
    auto& opened = openWorkshop(client, Transfer);
    auto& giver = opened.slots[0];
    if (type == put) {
        const auto* known = giver ? Game::inBag(*client.hero, giver.category, giver.number) : nullptr;
        const bool gives = source.level > 0 && (!known || source.level > known->level || known->id == source.id);
        if (gives) giver = {Item::Equipment, source.id, 1};
        return Reply().B(put).B(!gives).S(source.id).send(client, CHUYEN_HOA);
    }
    const Item target = pieceFrom("right");
    require(client, source.level > target.level, "nothingToMove");
    if (type != price && type != carryOut) return;
    const auto cost = costOf(terms("transfer"), source.level);
    const std::vector<int> pieces{source.id, target.id};
    if (type == price || !isQuoted(opened, pieces, cost)) {
        const auto loss = words(client, "askTransfer", {nameOf(client, target), nameOf(client, source)});
        if (target.level > 0 && !agrees(client, request, loss)) return;
        quote(opened, pieces, cost);
        // When the price arrives, clients show again the two pieces that were asked about, even if the player has put
        // in others. So the left one is the giver again.
        giver = {Item::Equipment, source.id, 1};
        return Reply().B(price).S(cost.ruby).send(client, CHUYEN_HOA);
    }
    change(client, cost, source.id, [](Item& piece) { piece.level = 0; });
    change(client, {}, target.id, [&](Item& piece) { piece.level = source.level; });
    Reply()
        .B(carryOut)
        .U(words(client, "upgraded", {nameOf(client, equipment(client, target.id))}))
        .B(source.level)
        .send(client, CHUYEN_HOA);
}

}  // namespace server
