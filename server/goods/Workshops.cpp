// Opening the workshops, and what all of them need: the bag, prices and payment, and refusals.
#include "server/goods/Workshops.h"

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/goods/Shops.h"
#include "server/net/Opcodes.h"

namespace server {

void Workshops::offer(Client& client, const Data& person, Offers& offers) {
    if (!person.has("workshops")) return;
    for (const auto& name : person["workshops"].texts()) {
        const auto& workshop = terms(name.c_str());
        const int kind = int(workshop["screen"]), id = int(person["id"]);
        offers.push_back({captionOf(client, workshop), [=, this, &client] { open(client, kind, id); }});
    }
}

std::string Workshops::captionOf(const Client& client, const Data& workshop) const {
    const auto name = workshop["name"].text(client.language);
    const auto* quote = workshop.find("quote");
    return quote ? words(client, quote->text(0).c_str(), {name, costText(client, costOf(workshop))}) : name;
}

void Workshops::open(Client& client, int kind, int person) {
    openWorkshops[client.id] = {.kind = kind, .slots = {}};
    // The numbers in these messages tell the client which screen to open.
    switch (kind) {
        case Upgrade:
            return Reply().B(7).send(client, UPGRADE_ITEM);
        case SuperUpgrade:
            return Reply().B(7).send(client, UPGRADE_SUPER_ITEM);
        case DialUpgrade:
            return Reply().B(7).send(client, UPGRADE_DIAL);
        case Heart:
            return Reply().B(15).send(client, UPGRADE_ITEM);
        case Split:
            return Reply().B(0).B(3).send(client, SPLIT_ITEM);
        case Transfer:
            return Reply().B(0).send(client, CHUYEN_HOA);
        case RelicSkill:
            return Reply().B(8).send(client, RELIC_UPGRADE);
        case RelicItem:
            return Reply().B(13).send(client, RELIC_UPGRADE);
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
    // The fields with which the message of a refusal begins. If there are none, the refusal is shown as a plain dialog.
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
                refusal.B(3);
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
                refusal.B(11);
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
            game.dialog(client, refused.why);
        return true;
    }
}

Workshops::OpenWorkshop& Workshops::openWorkshop(Client& client, int kind) {
    auto& opened = openWorkshops[client.id];
    if (opened.kind != kind) opened = {.kind = kind, .slots = {}};
    return opened;
}

const Data& Workshops::terms(const char* workshop) const { return game.world["workshops"][workshop]; }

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

Item& Workshops::itemInBag(Client& client, const Lot& lot) const {
    auto* item = lot ? Game::inBag(*client.hero, lot.category, lot.number) : nullptr;
    require(client, item && item->count >= lot.count, "notInBag");
    return *item;
}

// -- Prices and payment ----------------------------------------------------------------------------------------------

Workshops::Cost Workshops::costOf(const Data& entry, int times) {
    Cost cost{entry.number("peso", 0) * times, int(entry.number("ruby", 0)) * times};
    if (const auto* needs = entry.find("needs"))
        for (const auto& need : *needs) cost.lots.push_back({int(need[0]), int(need[1]), int(need[2]) * times});
    return cost;
}

std::string Workshops::costText(const Client& client, const Cost& cost) const {
    std::string all;
    const auto add = [&](int64_t count, const std::string& what) {
        if (count > 0) all += (all.empty() ? "" : ", ") + std::to_string(count) + what;
    };
    add(cost.peso, " peso");
    add(cost.ruby, " ruby");
    for (const auto& lot : cost.lots) add(lot.count, " " + nameOf(client, {lot.category, lot.number}));
    return all;
}

void Workshops::quote(OpenWorkshop& opened, const std::vector<int>& pieces, const Cost& cost) {
    opened.pieces = pieces;
    opened.peso = cost.peso;
    opened.ruby = cost.ruby;
}

bool Workshops::isQuoted(const OpenWorkshop& opened, const std::vector<int>& pieces, const Cost& cost) {
    return opened.pieces == pieces && cost.peso <= opened.peso && cost.ruby <= opened.ruby;
}

// The question names all that is lost. So when the player says yes and that has changed meanwhile, he is asked anew.
bool Workshops::agrees(Client& client, const Request& request, const std::string& question) {
    auto& opened = openWorkshops[client.id];
    if (opened.agreed == question) return true;
    const auto again = [=, this, &client, asked = opened] {
        // Things that have come into the slots since the question do not count.
        auto& now = openWorkshops[client.id] = asked;
        now.agreed = question;
        answer(client, request);
        now.agreed.clear();
    };
    game.ask(client, question, {{game.text(client, "agree"), again}});
    return false;
}

// Throws a refusal when the player cannot pay the cost. The same thing may stand in a cost twice: once as what is
// worked on, once as what is used up.
void Workshops::requireAffordable(Client& client, const Cost& cost) const {
    std::map<std::pair<int, int>, int> sums;
    for (const auto& lot : cost.lots) {
        if (!lot) continue;
        auto& needed = sums[{lot.category, lot.number}];
        needed += lot.count;
        const auto* item = Game::inBag(*client.hero, lot.category, lot.number);
        if (item && item->count >= needed) continue;
        require(client, lot.category != Item::Equipment, "notInBag");
        throw Refusal{words(client, "lacks", {std::to_string(needed), nameOf(client, {lot.category, lot.number})})};
    }
    if (client.hero->peso < cost.peso) throw Refusal{words(client, "lacks", {std::to_string(cost.peso), "Peso"})};
    if (client.hero->ruby < cost.ruby) throw Refusal{words(client, "lacks", {std::to_string(cost.ruby), "Ruby"})};
}

void Workshops::charge(Client& client, const Cost& cost) { exchange(client, cost, {}); }

void Workshops::exchange(Client& client, const Cost& cost, const Item& product) {
    requireAffordable(client, cost);
    require(client, !product || game.give(client, product), "bagFull");
    game.pay(client, cost.peso, cost.ruby);
    for (const auto& lot : cost.lots)
        if (lot) game.take(client, lot.category, lot.number, lot.count);
}

void Workshops::change(Client& client, const Cost& cost, int number, const std::function<void(Item&)>& work) {
    equipment(client, number);
    charge(client, cost);
    // The piece is looked up only now, as taking the cost has moved the rest of the bag.
    auto& piece = equipment(client, number);
    work(piece);
    sendCell(game, client, UPDATE_INVENTORY, piece);
}

}  // namespace server
