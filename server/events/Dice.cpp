#include "server/events/Dice.h"

#include <numeric>
#include <utility>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {
namespace {

enum { Open, Bet, Result, Totals, History };
constexpr int diceTable = 0;
constexpr int64_t mostAtStake = 100'000'000;
constexpr size_t roundsRemembered = 10;

// Returns the side that wins: 1 for a big sum, 0 for a small one.
int sideOf(const std::vector<int>& dice) { return std::accumulate(dice.begin(), dice.end(), 0) > 10; }

}  // namespace

Dice::Dice(Game& game) : Attraction(game) {
    host("dice", [this](Client& client) { open(client); });
    host("diceHistory", [this](Client& client) {
        const auto& lines = tables[client.id].history;
        if (lines.empty()) return tell(this->game, client, "noRoundsYet");
        send(client, EVENT, "BBB", {diceTable, History, int(lines.size())}, [&](myWriter& out) {
            for (const auto& line : lines) out.writeUTF(line);
        });
    });
}

bool Dice::answer(Client& client, const Request& request) {
    if (request.opcode != EVENT || request.number("type") != diceTable) return false;
    const auto action = request.number("action");
    if (action == Open) open(client);
    if (action == Bet) bet(client, int(request.number("stake")), int(request.number("side")));
    if (action == Result) rollDice(client);
    if (action == Totals) {
        if (auto& table = tables[client.id]; seconds() < table.closes)
            for (int& sum : table.crowd) sum += 1000 * roll(20);
        send(client, EVENT, "BB", {diceTable, Totals}, [&](myWriter& out) { writeBets(out, client, false); });
    }
    return true;
}

void Dice::writeBets(myWriter& out, Client& client, bool withOwn) {
    const int stake = int(client.hero->number("dice.stake"));
    const int side = stake > 0 ? int(client.hero->number("dice.side")) : -1;
    for (const int i : {0, 1}) out.writeInt(tables[client.id].crowd[i] + (i == side ? stake : 0));
    if (!withOwn) return;
    out.writeInt(stake);
    out.writeByte(side);
}

void Dice::writeDice(myWriter& out, const Table& table) const {
    out.writeByte(sideOf(table.dice));
    for (const int die : table.dice) out.writeByte(die);
}

void Dice::open(Client& client) {
    auto& table = tables[client.id];
    const int time = int(about("dice")["seconds"]);
    table.closes = seconds() + time;
    for (int& sum : table.crowd) sum = 1000 * roll(50);
    send(client, EVENT, "BB", {diceTable, Open}, [&](myWriter& out) {
        out.writeUTF(title(client, "dice"));
        out.writeShort(time);
        writeBets(out, client, true);
        writeDice(out, table);
    });
}

void Dice::bet(Client& client, int stake, int side) {
    auto& staked = client.hero->numbers["dice.stake"];
    if (stake <= 0 || staked + stake > mostAtStake || (side != 0 && side != 1)) return;
    if (tables[client.id].closes == 0) return tell(game, client, "betsAreClosed");
    if (staked > 0 && client.hero->number("dice.side") != side) return tell(game, client, "oneSideOnly");
    if (!game.pay(client, stake)) return tell(game, client, "youNeed", {std::to_string(stake), "Peso"});
    staked += stake;
    client.hero->numbers["dice.side"] = side;
    countOfToday(*client.hero, "bets")++;
    send(client, EVENT, "BB", {diceTable, Bet}, [&](myWriter& out) { writeBets(out, client, true); });
}

// Rolls the dice and pays the bet. As nobody else sits at the table, this happens as soon as the client asks for it.
void Dice::rollDice(Client& client) {
    auto& table = tables[client.id];
    if (std::exchange(table.closes, 0) == 0) return;
    std::string line;
    for (int& die : table.dice) {
        die = 1 + roll(6);
        line += std::to_string(die) + "  ";
    }
    const int side = sideOf(table.dice);
    table.history.insert(table.history.begin(), line + game.text(client, side ? "diceBig" : "diceSmall"));
    if (table.history.size() > roundsRemembered) table.history.pop_back();
    const auto stake = std::exchange(client.hero->numbers["dice.stake"], 0);
    if (side == client.hero->number("dice.side")) client.hero->peso += 2 * stake;
    send(client, EVENT, "BB", {diceTable, Result}, [&](myWriter& out) { writeDice(out, table); });
    // The purse would give the result away, so it is sent only when the client shows the dice lying still.
    client.later(5500 / game.haste, [this, &client] {
        if (client.playing) game.sendPurse(client);
    });
}

}  // namespace server
