#include "server/events/Dice.h"

#include <numeric>
#include <utility>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {
namespace {

enum { Open, Bet, Result, Totals, History };  // what an EVENT message about the dice is for
constexpr int diceEvent = 0;                  // tells such messages from those of other events
constexpr int64_t mostAtStake = 100'000'000;
constexpr size_t roundsRemembered = 10;
constexpr bool totalsOnly = false, alsoOwnBet = true;  // for writeBets

// Returns the side that wins: 1 for a big sum, 0 for a small one.
int sideOf(const std::vector<int>& dice) { return std::accumulate(dice.begin(), dice.end(), 0) > 10; }

}  // namespace

Dice::Dice(Game& game) : EventFeature(game) {
    addMenuEntry("dice", [this](Client& client) { open(client); });
    addMenuEntry("diceHistory", [this](Client& client) {
        const auto& lines = tables[client.id].history;
        if (lines.empty()) return showDialog(this->game, client, "noRoundsYet");
        send(client, EVENT, "BBB", {diceEvent, History, int(lines.size())}, [&](myWriter& out) {
            for (const auto& line : lines) out.writeUTF(line);
        });
    });
}

bool Dice::answer(Client& client, const Request& request) {
    if (request.opcode != EVENT || request.number("type") != diceEvent) return false;
    const auto action = request.number("action");
    if (action == Open) open(client);
    if (action == Bet) bet(client, int(request.number("stake")), int(request.number("side")));
    if (action == Result) rollDice(client);
    if (action == Totals) {
        // During the countdown the other people go on betting.
        if (auto& table = tables[client.id]; evenSeconds() < table.closes)
            for (int& sum : table.betsOfOthers) sum += 1000 * roll(20);
        send(client, EVENT, "BB", {diceEvent, Totals}, [&](myWriter& out) { writeBets(out, client, totalsOnly); });
    }
    return true;
}

// Writes how much lies on the small sum and how much on the big one. With `withOwnBet`, the player's stake and its side
// follow; the side is -1 if he has not bet.
void Dice::writeBets(myWriter& out, Client& client, bool withOwnBet) {
    const int stake = int(client.hero->number("dice.stake"));
    const int side = stake > 0 ? int(client.hero->number("dice.side")) : -1;
    for (const int i : {0, 1}) out.writeInt(tables[client.id].betsOfOthers[i] + (i == side ? stake : 0));
    if (!withOwnBet) return;
    out.writeInt(stake);
    out.writeByte(side);
}

void Dice::writeDice(myWriter& out, const Table& table) const {
    out.writeByte(sideOf(table.dice));
    for (const int die : table.dice) out.writeByte(die);
}

void Dice::open(Client& client) {
    auto& table = tables[client.id];
    const int countdown = int(about("dice")["seconds"]);
    table.closes = evenSeconds() + countdown;
    for (int& sum : table.betsOfOthers) sum = 1000 * roll(50);
    send(client, EVENT, "BB", {diceEvent, Open}, [&](myWriter& out) {
        out.writeUTF(title(client, "dice"));
        out.writeShort(countdown);
        writeBets(out, client, alsoOwnBet);
        writeDice(out, table);  // the dice of the last round
    });
}

void Dice::bet(Client& client, int stake, int side) {
    auto& staked = client.hero->numbers["dice.stake"];
    if (stake <= 0 || staked + stake > mostAtStake || (side != 0 && side != 1)) return;
    if (tables[client.id].closes == 0) return showDialog(game, client, "betsAreClosed");
    if (staked > 0 && client.hero->number("dice.side") != side) return showDialog(game, client, "oneSideOnly");
    if (!game.pay(client, stake)) return showDialog(game, client, "youNeed", {std::to_string(stake), "Peso"});
    staked += stake;
    client.hero->numbers["dice.side"] = side;
    countOfToday(*client.hero, "bets")++;
    send(client, EVENT, "BB", {diceEvent, Bet}, [&](myWriter& out) { writeBets(out, client, alsoOwnBet); });
}

// Ends the round when the client asks for the result: rolls the dice, and pays the player if he has won.
void Dice::rollDice(Client& client) {
    auto& table = tables[client.id];
    // If no round is open, the client has asked twice.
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
    send(client, EVENT, "BB", {diceEvent, Result}, [&](myWriter& out) { writeDice(out, table); });
    // The hero's new money would give the result away. So it is sent only when the client's dice have stopped rolling.
    constexpr int rollingMilliseconds = 5500;
    client.later(rollingMilliseconds / game.worldSpeed, [this, &client] {
        if (client.playing) game.sendPurse(client);
    });
}

}  // namespace server
