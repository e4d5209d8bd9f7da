// Opening the workshops, and what all of them need: the bag, prices and payment, and refusals.
#include "server/goods/Workshops.h"

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/goods/Shops.h"
#include "server/net/Opcodes.h"

namespace server {

void Workshops::fillMenu(Client& client, const Data& person, MenuEntries& entries) {
    if (!person.has("workshops")) return;
    for (const auto& name : person["workshops"].texts()) {
        const auto& workshop = workshopData(name.c_str());
        const int kind = int(workshop["screen"]), id = int(person["id"]);
        entries.push_back({captionOf(client, workshop), [=, this, &client] { open(client, kind, id); }});
    }
}

// The menu shows some workshops with their price. For these, workshops.json has a "quote": the name of a text.
// The text "priceEach" turns name, price and the number "each" into "Combine Stone (10 peso per 3)".
std::string Workshops::captionOf(const Client& client, const Data& workshop) const {
    const auto name = workshop["name"].text(client.language);
    const auto* withPrice = workshop.find("quote");
    if (!withPrice) return name;
    const auto each = std::to_string(workshop.number("each", 1));
    return words(client, withPrice->text(0).c_str(), {name, textOf(client, costOf(workshop)), each});
}

void Workshops::open(Client& client, int kind, int person) {
    openWorkshops[client.id] = {.kind = kind, .slots = {}};
    // The numbers in these messages make the client open its screen for this workshop.
    switch (kind) {
        case Upgrade:
            return Reply().B(Open).send(client, UPGRADE_ITEM);
        case SuperUpgrade:
            return Reply().B(Open).send(client, UPGRADE_SUPER_ITEM);
        case DialUpgrade:
            return Reply().B(Open).send(client, UPGRADE_DIAL);
        case Heart:
            return Reply().B(UpgradeHeart).send(client, UPGRADE_ITEM);
        case Split:
            return Reply().B(0).B(OpenSplit).send(client, SPLIT_ITEM);
        case Transfer:
            return Reply().B(0).send(client, CHUYEN_HOA);
        case RelicSkill:
            return Reply().B(OpenRelicSkill).send(client, RELIC_UPGRADE);
        case RelicItem:
            return Reply().B(OpenRelicItem).send(client, RELIC_UPGRADE);
        case Outfit:
            return sendOutfits(client, true);
        case Join:
        case Assemble:
            return offerRecipes(client, kind, person);
        default:
            return Reply().B(0).B(kind).send(client, REBUILD_ITEM);
    }
}

bool Workshops::answer(Client& client, const Request& request) {
    constexpr int materialShop = 8, stoneShop = 11;
    const auto type = request.number("type");
    // The first fields of the answer to a refused request. They make the client show the reason in the open workshop.
    // If there are none, a dialog shows the reason.
    Reply refusal;
    try {
        switch (request.opcode) {
            case UPGRADE_ITEM:
                if (type == materialShop || type == stoneShop) {
                    game.feature<Shops>().open(client, game.world["shops"][type == stoneShop ? "stones" : "smithy"]);
                    return true;
                }
                [[fallthrough]];
            case UPGRADE_SUPER_ITEM:
            case UPGRADE_DIAL:
                refusal.B(0);
                upgrade(client, request,
                        request.opcode == UPGRADE_ITEM   ? Upgrade
                        : request.opcode == UPGRADE_DIAL ? DialUpgrade
                                                         : SuperUpgrade);
                return true;
            case REBUILD_ITEM:
                refusal.B(RebuildRefused);
                rebuild(client, request);
                return true;
            case SPLIT_ITEM:
                refusal.B(type).B(2);
                if (type == 0)
                    split(client, request);
                else
                    join(client, request);
                return true;
            case RELIC_UPGRADE:
                refusal.B(RelicRefused);
                answerRelicRequest(client, request);
                return true;
            case CHUYEN_HOA:
                transfer(client, request);
                return true;
            case UPGRADE_SKIN:
                answerOutfitRequest(client, request);
                return true;
            default:
                return false;
        }
    } catch (const Refusal& refused) {
        if (refusal.out.size() > 0)
            refusal.U(refused.why).send(client, request.opcode);
        else
            game.showDialog(client, refused.why);
        return true;
    }
}

Workshops::OpenWorkshop& Workshops::workshopOf(Client& client, int kind) {
    auto& opened = openWorkshops[client.id];
    if (opened.kind != kind) opened = {.kind = kind, .slots = {}};
    return opened;
}

const Data& Workshops::workshopData(const char* workshop) const { return game.world["workshops"][workshop]; }

std::string Workshops::words(const Client& client, const char* name, std::initializer_list<std::string> values) const {
    return textWith(game, client, (std::string("workshops.") + name).c_str(), values);
}

void Workshops::require(const Client& client, bool holds, const char* otherwise) const {
    if (!holds) throw Refusal{words(client, otherwise)};
}

const Data& Workshops::about(int category, int kind) const {
    static const Data unknown;
    const auto* found = kindOf(game.world, {.category = category, .kind = kind});
    return found ? *found : unknown;
}

std::string Workshops::nameOf(const Client& client, const Item& item) const {
    return server::nameOf(game.world, item, client.language) +
           (item.level > 0 ? " +" + std::to_string(item.level) : "");
}

Item& Workshops::itemInBag(Client& client, const Stack& stack) const {
    auto* item = stack ? Game::inBag(*client.hero, stack.category, stack.id) : nullptr;
    require(client, item && item->count >= stack.count, "notInBag");
    return *item;
}

// -- Prices and payment ----------------------------------------------------------------------------------------------

Workshops::Cost Workshops::costOf(const Data& entry, int times) {
    Cost cost{entry.number("peso", 0) * times, int(entry.number("ruby", 0)) * times};
    if (const auto* needs = entry.find("needs"))
        for (const auto& need : *needs) cost.things.push_back({int(need[0]), int(need[1]), int(need[2]) * times});
    return cost;
}

std::string Workshops::textOf(const Client& client, const Cost& cost) const {
    std::string all;
    const auto add = [&](int64_t count, const std::string& what) {
        if (count > 0) all += (all.empty() ? "" : ", ") + std::to_string(count) + what;
    };
    add(cost.peso, " peso");
    add(cost.ruby, " ruby");
    for (const auto& stack : cost.things) add(stack.count, " " + nameOf(client, {stack.category, stack.id}));
    return all;
}

void Workshops::quote(OpenWorkshop& opened, const std::vector<int>& forWhat, const Cost& cost) {
    opened.quotedFor = forWhat;
    opened.peso = cost.peso;
    opened.ruby = cost.ruby;
}

bool Workshops::isQuoted(const OpenWorkshop& opened, const std::vector<int>& forWhat, const Cost& cost) {
    return opened.quotedFor == forWhat && cost.peso <= opened.peso && cost.ruby <= opened.ruby;
}

// Returns whether the player has just said yes to this question. If not, asks him. After a yes, his request is answered
// again from the start.
bool Workshops::confirmLoss(Client& client, const Request& request, const std::string& question) {
    auto& opened = openWorkshops[client.id];
    if (opened.agreed == question) return true;
    const auto again = [=, this, &client, asked = opened] {
        // The slots get back what lay in them when he was asked.
        auto& restored = openWorkshops[client.id] = asked;
        restored.agreed = question;
        answer(client, request);
        restored.agreed.clear();
    };
    game.ask(client, question, {{game.text(client, "agree"), again}});
    return false;
}

// Throws a refusal when the player cannot pay the cost.
void Workshops::requireAffordable(Client& client, const Cost& cost) const {
    // How many are needed of each thing. A cost may name a thing twice, such as a stone that lies in two slots.
    std::map<std::pair<int, int>, int> sums;
    for (const auto& stack : cost.things) {
        if (!stack) continue;
        auto& needed = sums[{stack.category, stack.id}];
        needed += stack.count;
        const auto* item = Game::inBag(*client.hero, stack.category, stack.id);
        if (item && item->count >= needed) continue;
        require(client, stack.category != Item::Equipment, "notInBag");
        throw Refusal{words(client, "lacks", {std::to_string(needed), nameOf(client, {stack.category, stack.id})})};
    }
    if (client.hero->peso < cost.peso) throw Refusal{words(client, "lacks", {std::to_string(cost.peso), "Peso"})};
    if (client.hero->ruby < cost.ruby) throw Refusal{words(client, "lacks", {std::to_string(cost.ruby), "Ruby"})};
}

void Workshops::requireExchangeable(Client& client, const Cost& cost, const Item& product) const {
    requireAffordable(client, cost);
    auto bag = client.hero->bag;
    for (const auto& stack : cost.things)
        if (stack) lowerCountBy(bag, stack.category, stack.id, stack.count);
    require(client, putInto(bag, product, bagCells(game.world)), "bagFull");
}

void Workshops::charge(Client& client, const Cost& cost) {
    requireAffordable(client, cost);
    game.pay(client, cost.peso, cost.ruby);
    for (const auto& stack : cost.things)
        if (stack) game.take(client, stack.category, stack.id, stack.count);
}

void Workshops::exchange(Client& client, const Cost& cost, const Item& product) {
    requireExchangeable(client, cost, product);
    charge(client, cost);
    game.give(client, product);
}

void Workshops::changePiece(Client& client, const Cost& cost, int number, const std::function<void(Item&)>& work) {
    equipment(client, number);  // refuses if the piece is not in the bag
    charge(client, cost);
    // Taking the cost may have moved the piece within the bag, so it is looked up again.
    auto& piece = equipment(client, number);
    work(piece);
    sendCell(game, client, UPDATE_INVENTORY, piece);
}

}  // namespace server
