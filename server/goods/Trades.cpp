#include "server/goods/Trades.h"

#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"
#include "server/society/Friends.h"

namespace server {

namespace {

enum What { Opens = 0, Offered = 1, Chat = 2, Lock = 3, Agree = 4, Ends = 5, Invite = 6 };
enum State { Open, Locked, Agreed };

constexpr int money = 6;         // the category by which clients offer peso
constexpr size_t mostItems = 4;  // on each side of a trade

// Sends a message with a text. `speaker` only matters in a Chat: 0 is the client's own hero, 1 his partner.
void sendText(Client& client, int what, int speaker, const std::string& text) {
    myWriter out;
    out.writeByte(what);
    out.writeByte(speaker);
    out.writeUTF(text);
    client.send(TRADE, out);
}

bool isSame(const Item& a, const Item& b) {
    return a.kind == b.kind && a.level == b.level && a.sockets == b.sockets && a.stones == b.stones &&
           a.marks == b.marks;
}

}  // namespace

std::list<Trades::Trade>::iterator Trades::tradeOf(const Client& client) {
    return std::ranges::find_if(trades,
                                [&](const Trade& t) { return t[0].client == &client || t[1].client == &client; });
}

bool Trades::answer(Client& client, const Request& request) {
    const auto found = tradeOf(client);
    // The table covers the map and its menus. So this choice was made before the table opened, and must not hide it.
    if (request.opcode == DYNAMIC_MENU) return found != trades.end();
    // Whoever talks to a person does not see the table, or will not when that person answers.
    if (request.opcode == SHOP_NPC && found != trades.end()) {
        sendText(client, Ends, 0, game.text(client, "tradeLeft"));
        cancel(client);
    }
    if (request.opcode != TRADE) return false;
    const auto what = request.number("action");
    if (found == trades.end()) {
        if (what == Invite) invite(client, int(request.number("id")));
        return true;
    }
    auto& trade = *found;
    const bool isFirst = trade[0].client == &client;
    auto &mine = trade[!isFirst], &other = trade[isFirst];
    if (what == Offered && mine.state == Open) {
        if (request.number("cat") == money)
            setPeso(trade, mine, std::clamp<int64_t>(request.number("num"), 0, client.hero->peso));
        else
            offerOrTakeBack(trade, mine, int(request.number("cat")), int(request.number("id")),
                            int(request.number("num")));
    } else if (what == Chat && other.client) {
        const auto line = request.text("text");
        if (game.isShort(line) && game.checkChatSpeed(client)) sendText(*other.client, Chat, 1, line);
    } else if (what == Lock && mine.state == Open) {
        advance(trade, mine, Locked);
    } else if (what == Agree && mine.state == Locked) {
        if (other.state == Open)
            showDialog(game, client, "tradeNotLocked");
        else
            advance(trade, mine, Agreed);
    } else if (what == Ends) {
        cancel(client);
    }
    return true;
}

// Invites the hero with this number to trade. If he has already invited the client's hero, or is a neighbour, the trade
// begins.
void Trades::invite(Client& client, int id) {
    const auto& hero = *client.hero;
    const auto here = game.around(hero);
    const auto found = std::ranges::find(here, id, &Hero::id);
    if (found == here.end()) return showDialog(game, client, "traderIsAway");
    const auto& partner = **found;
    if (game.feature<Friends>().tellIfBlocked(hero, partner)) return;
    auto* other = game.playerOf(partner.name);
    if (other && tradeOf(*other) != trades.end()) return showDialog(game, client, "traderIsBusy");
    if (other && !invited.erase({id, hero.id})) {
        invited.emplace(hero.id, id);
        myWriter out;
        out.writeByte(Invite);
        out.writeByte(1);  // clients ignore this
        out.writeShort(hero.id);
        out.writeUTF(hero.name);
        return other->send(TRADE, out);
    }
    trades.push_back({Side{&client}, Side{other}});
    sendText(client, Opens, 0, partner.name);
    if (other) return sendText(*other, Opens, 0, hero.name);
    sendText(client, Chat, 1, game.text(client, "neighbourTrades"));
}

void Trades::send(Trade& trade, const Side& side, int what,
                  const std::function<void(myWriter&, const Client&)>& writeMore) {
    for (const auto& to : trade) {
        if (!to.client) continue;
        myWriter out;
        out.writeByte(what);
        out.writeByte(&to != &side);  // 0: the client's own side, 1: the other
        if (writeMore) writeMore(out, *to.client);
        to.client->send(TRADE, out);
    }
}

// -- Offers ----------------------------------------------------------------------------------------------------------

void Trades::setPeso(Trade& trade, Side& side, int64_t peso) {
    side.peso = peso;
    send(trade, side, Offered, [&](myWriter& out, const Client&) {
        out.writeByte(money);
        out.writeInt(int32_t(peso));
    });
}

void Trades::sendItem(Trade& trade, const Side& side, const Item& item, bool isOffered) {
    send(trade, side, Offered, [&](myWriter& out, const Client& to) {
        out.writeByte(item.category);
        out.writeBoolean(isOffered);
        if (isOffered)
            game.writeItem(out, item, to.language);
        else
            out.writeShort(item.number());
    });
}

// Adds a thing to a side's offer, or takes it back if it is offered already. A neighbour then changes what he pays.
void Trades::offerOrTakeBack(Trade& trade, Side& side, int category, int number, int count) {
    auto& client = *side.client;
    if (const auto* offered = findIn(side.items, category, number)) {
        // Takes the whole item back, and tells the clients which item is gone.
        sendItem(trade, side, lowerCountBy(side.items, category, number, offered->count), false /* isOffered */);
    } else {
        const auto* held = Game::inBag(*client.hero, category, number);
        if (!held || count < 1) return;
        if (!isTradable(game.world, *held)) return showDialog(game, client, "notTradable");
        if (side.items.size() >= mostItems) return showDialog(game, client, "tradeIsFull");
        auto& item = side.items.emplace_back(*held);
        item.count = std::min(count, held->count);
        sendItem(trade, side, item, true);
    }
    auto& neighbour = trade[1];
    if (neighbour.client) return;  // a human plays this side
    constexpr int64_t mostPaid = 100'000;
    int64_t worth = 0;
    for (const auto& item : side.items) worth += priceOf(game.world, item) * item.count;
    setPeso(trade, neighbour, std::min(worth / 2, mostPaid));
    const auto food = itemFrom(game.world["market"]["treat"]);
    const bool addsFood = worth >= 2 * priceOf(game.world, food) * food.count;
    if (addsFood == !neighbour.items.empty()) return;
    neighbour.items.assign(addsFood, food);  // one item or none
    sendItem(trade, neighbour, food, addsFood);
}

// -- Closing the trade -----------------------------------------------------------------------------------------------

// Brings one side to its next state, and a neighbour too, as he agrees to everything. When both have agreed, carries
// out the trade and ends it.
void Trades::advance(Trade& trade, Side& side, int state) {
    for (auto& one : trade) {
        if (&one != &side && one.client) continue;
        one.state = state;
        send(trade, one, state == Locked ? Lock : Agree);
    }
    if (trade[0].state == Agreed && trade[1].state == Agreed) end(trade, exchange(trade));
}

// Exchanges all things and peso, or nothing: this is first tried on copies of the bags. Returns the name of the text
// that tells the players the result.
const char* Trades::exchange(Trade& trade) {
    for (const size_t i : {0, 1}) {
        if (!trade[i].client) continue;
        auto bag = trade[i].client->hero->bag;
        if (trade[i].client->hero->peso < trade[i].peso) return "tradeChanged";
        for (const auto& item : trade[i].items) {
            const auto* held = findIn(bag, item.category, item.number());
            if (!held || held->count < item.count || !isSame(*held, item)) return "tradeChanged";
            lowerCountBy(bag, item.category, item.number(), item.count);
        }
        for (const auto& item : trade[1 - i].items)
            if (!putInto(bag, item, bagCells(game.world))) return "tradeNoRoom";
    }
    for (const size_t i : {0, 1}) {
        auto* client = trade[i].client;
        if (!client) continue;
        for (const auto& item : trade[i].items) game.take(*client, item.category, item.number(), item.count);
        for (const auto& item : trade[1 - i].items) game.give(*client, item);
        game.earn(*client, trade[1 - i].peso - trade[i].peso);
    }
    game.save();
    return "tradeDone";
}

void Trades::end(Trade& trade, const char* why) {
    for (const auto& side : trade)
        if (side.client) sendText(*side.client, Ends, 0, game.text(*side.client, why));
    trades.remove_if([&](const Trade& one) { return &one == &trade; });
}

// Ends the trade of a client that has closed the trade's window or gone away. Only the other client is told.
void Trades::cancel(Client& client) {
    const auto trade = tradeOf(client);
    if (trade == trades.end()) return;
    (*trade)[(*trade)[0].client != &client].client = nullptr;
    end(*trade, "tradeCancelled");
}

void Trades::leftWorld(Client& client) {
    std::erase_if(invited, [&](const auto& pair) { return pair.first == client.hero->id; });
    cancel(client);
}

}  // namespace server
