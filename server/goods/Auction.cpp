#include "server/goods/Auction.h"

#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {

namespace {

enum Wish { List = 0, Bid = 1, Collect = 2, BuyOut = 3, Close = 4 };

constexpr int secondsAfterBid = 15;    // an auction still runs at least so long after a bid
constexpr int secondsToCollect = 600;  // how long the winner can collect his lot
constexpr int secondsBetweenReminders = 120;
constexpr int secondsOfRest = 15;  // how long a lot without a bidder rests before it comes up again
// Seconds until a sold lot comes up again, so that a request that is still under way does not buy it a second time.
constexpr int secondsAfterSale = 5;
constexpr int anyLanguage = 0;  // for write() when there is no text to write

}  // namespace

Auction::Auction(Game& game) : Feature(game) {
    for (const auto& about : game.world["market"]["lots"]) begin(lots.emplace_back(Lot{&about}));
}

int64_t Auction::now() const { return steps * Game::stepTime / 1000; }

int32_t Auction::secondsUntil(int64_t end) const { return int32_t(std::max<int64_t>(0, end - now())); }

int Auction::buyOutOf(const Lot& lot) { return int(lot.about->number("buyOut", 0)); }

void Auction::begin(Lot& lot) const {
    lot.bid = int((*lot.about)["from"]);
    lot.bidder = 0;
    lot.ends = now() + (*lot.about)["seconds"];
}

bool Auction::answer(Client& client, const Request& request) {
    if (request.opcode != DAU_GIA) return false;
    const auto wish = request.number("type");
    const int row = int(request.number("id"));
    if (wish == List) sendLots(client);
    if (wish == Close) watching.erase(&client);
    if (row < 0 || row >= int(lots.size())) return true;
    const auto& lot = lots[size_t(row)];
    const bool isOver = lot.ends <= now();
    const int buyOut = buyOutOf(lot);
    if (wish == Collect && isOver && lot.bidder == client.hero->id)
        handOver(client, row, lot.bid);
    else if (wish == Collect)
        showDialog(game, client, "lotNotWon");
    else if ((wish == Bid || wish == BuyOut) && isOver)
        showDialog(game, client, "lotIsClosed");
    else if (wish == Bid)
        bid(client, row);
    else if (wish == BuyOut && buyOut > 0)
        handOver(client, row, buyOut);
    else if (wish == BuyOut)
        showDialog(game, client, "notSoldHere");
    return true;
}

void Auction::fillMenu(Client& client, const Data& person, MenuEntries& entries) {
    if (person.number("keepsMarket", 0))
        entries.push_back({game.text(client, "auction"), [this, &client] { sendLots(client); }});
}

void Auction::sendLots(Client& client) {
    watching.insert(&client);
    myWriter out;
    out.writeByte(List);
    out.writeByte(int(lots.size()));
    for (size_t row = 0; row < lots.size(); row++) {
        const auto& lot = lots[row];
        const auto item = itemFrom((*lot.about)["item"]);
        out.writeByte(int(row));
        out.writeInt(lot.bid);
        out.writeInt(secondsUntil(lot.ends));
        write(out, "I buyOut=0", *lot.about, anyLanguage);
        out.writeByte(item.category);
        write(out, "U name, S picture", *kindOf(game.world, item), client.language);
        out.writeShort(item.count);
        write(out, "B colour=0", *kindOf(game.world, item), anyLanguage);
        out.writeBoolean(lot.bidder == client.hero->id);
    }
    client.send(DAU_GIA, out);
}

void Auction::announce(int row) {
    const auto& lot = lots[size_t(row)];
    myWriter out;
    out.writeByte(Bid);
    out.writeByte(row);
    out.writeShort(lot.bidder);
    out.writeInt(lot.bid);
    out.writeInt(secondsUntil(lot.ends));
    for (auto* client : watching) client->send(DAU_GIA, out);
}

// Raises the bid for a lot, unless the hero then has too few medals for all lots on which his bid is the highest. A bid
// that reaches the price of buying at once ends the auction.
void Auction::bid(Client& client, int row) {
    auto& lot = lots[size_t(row)];
    const int me = client.hero->id;
    if (lot.bidder == me) return showDialog(game, client, "bestBidIsYours");
    const int raised = lot.bidder == 0 ? lot.bid : lot.bid + std::max(1, lot.bid / 10);
    const int buyOut = buyOutOf(lot), next = buyOut > 0 ? std::min(raised, buyOut) : raised;
    int64_t promised = next;
    for (const auto& other : lots) promised += other.bidder == me ? other.bid : 0;
    if (promised > client.hero->number("medals")) return showDialog(game, client, "tooFewMedals");
    lot.bid = next;
    lot.bidder = me;
    lot.ends = next == buyOut ? now() : std::max(lot.ends, now() + secondsAfterBid);
    announce(row);
    if (next == buyOut) remindWinner(lot, secondsToCollect / 60);
}

void Auction::handOver(Client& client, int row, int price) {
    auto& lot = lots[size_t(row)];
    const auto item = itemFrom((*lot.about)["item"]);
    if (client.hero->number("medals") < price) return showDialog(game, client, "tooFewMedals");
    if (!game.give(client, item)) return showDialog(game, client, "bagIsFull");
    client.hero->numbers["medals"] -= price;
    game.sendPurse(client);
    begin(lot);
    // This end lies in the past: the lot is closed, and step() begins it again in secondsAfterSale seconds.
    lot.ends = now() + secondsAfterSale - secondsOfRest;
    announce(row);
    showDialog(game, client, "bought", {nameOf(game.world, item, client.language)});
}

void Auction::remindWinner(const Lot& lot, int64_t minutes) {
    for (auto* client : game.clients) {
        if (!client->playing || client->hero->id != lot.bidder) continue;
        const auto name = nameOf(game.world, itemFrom((*lot.about)["item"]), client->language);
        myWriter out;
        out.writeByte(0);  // a plain notice
        out.writeUTF(textWith(game, *client, "lotWon", {name, std::to_string(minutes)}));
        out.writeByte(0);  // white
        client->send(NOTIFY_SERVER, out);
    }
}

void Auction::step() {
    const auto before = now();
    steps++;
    for (size_t row = 0; row < lots.size(); row++) {
        auto& lot = lots[row];
        const auto sinceEnd = now() - lot.ends;
        if (sinceEnd >= (lot.bidder ? secondsToCollect : secondsOfRest)) {
            begin(lot);
            announce(int(row));
        } else if (lot.bidder && sinceEnd >= 0 && sinceEnd % secondsBetweenReminders == 0 && now() > before) {
            remindWinner(lot, (secondsToCollect - sinceEnd) / 60);
        }
    }
}

}  // namespace server
