#include "server/events/Bounties.h"

#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {
namespace {

enum { All, Poster, Accept, Issued, Accepted };                // what a message about the board is about
enum { View, Cancel, Collect };                                // what the player does with the warrant he has accepted
enum { Leave = -1, Open, Searching, Fighting, Idle, Points };  // what a message about the bounty hunters' room tells
enum { ChestThere, ChestGone };                                // what a message about a chest tells
constexpr int chestSlots = 2;
// Values of chestOf(): the slot has no chest, or the player has not pressed on its chest yet. His first press starts a
// wait. From then on, chestOf() is the time when this wait ends, in seconds since 1970.
constexpr int noChest = 0, untouched = -1;

int64_t& chestOf(Client& client, int slot) { return client.hero->numbers["room.chest" + std::to_string(slot)]; }

}  // namespace

Bounties::Bounties(Game& game) : EventFeature(game) {
    addMenuEntry("board", [this](Client& client) { answerBoardRequest(client, All, -1, View); });
    addMenuEntry("room", [this](Client& client) {
        sendRoom(client);
        send(client, ROOM_WANTED, "B", {Open});
    });
}

bool Bounties::answer(Client& client, const Request& request) {
    const int id = int(request.number("id")), action = int(request.number("action"));
    if (request.opcode == LENH_TRUY_NA) answerBoardRequest(client, int(request.number("type")), id, action);
    if (request.opcode == ROOM_WANTED) answerRoomRequest(client, action);
    if (request.opcode == CHEST_WANTED && id >= 0 && id < chestSlots) openChest(client, id);
    return request.opcode == LENH_TRUY_NA || request.opcode == ROOM_WANTED || request.opcode == CHEST_WANTED;
}

// -- The board -------------------------------------------------------------------------------------------------------

const Data* Bounties::warrant(int id) const {
    for (const auto& one : about("board")["warrants"])
        if (one["id"] == id) return &one;
    return nullptr;
}

// "warrant.trail" is how many monsters the hero still has to beat for his warrant.
void Bounties::monsterBeaten(Client& client, const Data&) {
    if (client.hero->number("warrant.trail") > 0 && --client.hero->numbers["warrant.trail"] == 0)
        showDialog(game, client, "warrantServed");
}

void Bounties::sendPoster(Client& client, int type, const Data& shown) {
    send(client, LENH_TRUY_NA, "B", {type}, [&](myWriter& out) {
        write(out, "S id, U name, I bounty, S level, S head, S hair, B parts{S .}", shown, client.language);
        if (type == Accepted) out.writeByte(client.hero->number("warrant.trail") == 0);
    });
}

void Bounties::answerBoardRequest(Client& client, int type, int id, int action) {
    auto& numbers = client.hero->numbers;
    const auto* mine = warrant(int(numbers["warrant"]));
    const auto* named = warrant(id);
    if (type == All)
        send(client, LENH_TRUY_NA, "B", {All}, [&](myWriter& out) {
            write(out, "S warrants{S id, U by, I bounty, U name, S level, S head, S hair, S hat=-1, B online=0}",
                  about("board"), client.language);
        });
    // Only the harbour's people issue warrants, so the list of those that the player has issued is empty.
    if (type == Issued) send(client, LENH_TRUY_NA, "BS", {Issued, 0});
    if (type == Poster && named) sendPoster(client, Poster, *named);
    if (type == Accept && named) {
        if (mine) return showDialog(game, client, "oneWarrantOnly");
        numbers["warrant"] = id;
        numbers["warrant.trail"] = (*named)["level"];
        showDialog(game, client, "warrantAccepted",
                   {(*named)["name"].text(client.language), std::to_string(numbers["warrant.trail"])});
    }
    if (type != Accepted) return;
    if (!mine) return showDialog(game, client, "noWarrant");
    // A fulfilled warrant can't be cancelled. The player is shown its poster instead.
    if (action == View || (action == Cancel && numbers["warrant.trail"] == 0))
        return sendPoster(client, Accepted, *mine);
    if (action == Collect && numbers["warrant.trail"] > 0) return;
    const auto giveUp = [&numbers] {
        // He may have fulfilled it while he was asked.
        if (numbers["warrant.trail"] > 0) numbers["warrant"] = numbers["warrant.trail"] = 0;
    };
    if (action == Cancel && numbers["warrant.trail"] < (*mine)["level"])
        return game.ask(client, textWith(game, client, "countIsLost", {(*mine)["name"].text(client.language)}),
                        {{game.text(client, "agree"), giveUp}});
    if (action == Collect) game.earn(client, (*mine)["bounty"]);
    numbers["warrant"] = numbers["warrant.trail"] = 0;
}

// -- The room --------------------------------------------------------------------------------------------------------

int64_t Bounties::timeToOpen() const { return 60 * about("room")["chest"]["minutes"] / game.worldSpeed; }

void Bounties::sendRoom(Client& client) {
    const auto& chest = about("room")["chest"];
    send(client, ROOM_WANTED, "BI", {Points, int(client.hero->number("room.points"))});
    for (int slot = 0; slot < chestSlots; slot++) {
        auto& opens = chestOf(client, slot);
        if (opens == noChest) {
            send(client, CHEST_WANTED, "BB", {ChestGone, slot});
            continue;
        }
        const int minutesLeft = opens == untouched ? -1 : int((secondsLeft(opens, timeToOpen()) + 59) / 60);
        send(client, CHEST_WANTED, "BBS", {ChestThere, slot, slot}, [&](myWriter& out) {
            write(out, "S picture, B category=109, U name, S minutes", chest, client.language);
            write(out, "SS", Data::of({minutesLeft, 0}), client.language);  // a chest costs no rubies
        });
    }
}

void Bounties::answerRoomRequest(Client& client, int action) {
    searches.erase(client.id);
    if (action == Leave) return game.goTo(client, client.hero->map, Game::fromNoMap);
    send(client, ROOM_WANTED, "B", {action == Searching ? Searching : Idle});
    if (action != Searching) return;
    const int search = ++lastSearch;
    searches[client.id] = search;
    const auto after = [this, &client, search](int milliseconds, std::function<void()> work) {
        client.later(milliseconds / game.worldSpeed, [this, &client, search, work] {
            if (const auto running = searches.find(client.id); running != searches.end() && running->second == search)
                work();
        });
    };
    after(3000, [&client] { send(client, ROOM_WANTED, "B", {Fighting}); });
    after(5000, [this, &client] { duel(client); });
}

void Bounties::duel(Client& client) {
    const bool isWon = roll(3) > 0;
    if (isWon) client.hero->numbers["room.points"] += about("room")["points"];
    for (int slot = 0; slot < chestSlots && isWon; slot++) {
        if (chestOf(client, slot) != noChest) continue;
        chestOf(client, slot) = untouched;
        break;
    }
    sendRoom(client);
    send(client, ROOM_WANTED, "B", {Idle});
    showDialog(game, client, isWon ? "roomWon" : "roomLost");
}

// Opens a chest of the room. The first press only starts the wait, after which another press opens the chest.
void Bounties::openChest(Client& client, int slot) {
    constexpr int woodenChest = 10;
    const auto& chest = about("room")["chest"];
    auto& opens = chestOf(client, slot);
    if (opens == noChest) return;
    if (secondsLeft(opens, timeToOpen()) > 0) return showDialog(game, client, "notThereYet");
    if (opens == untouched)
        opens = seconds() + timeToOpen();
    else if (presentGifts(client, chest["name"].text(client.language), giftsOf(chest["gifts"]), woodenChest))
        opens = noChest;
    sendRoom(client);
}

}  // namespace server
