/*
 * Lets players complete a tree, a stall and a journey, with the progress kept in the hero's
 * record. Tree and stall share one path: a potion buys a piece, the full set is exchanged for
 * gifts, and the new state is sent after each request. On the journey, opening a stop stores its
 * index, and the later requests to set or take a stone work on that stop. A stone leaves the bag
 * when it is set and comes back when it is taken.
 */
#include "server/events/Festivals.h"

#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {
namespace {

enum { Decorate, Exchange, Progress, Open };                 // what a message about the tree or the stall is for
enum { OpenStop, StoneOfStop, SetStone, TakeStone, Chart };  // what a message about the journey is for
constexpr int stoneKind = 12;                                // the "kind" of the stones for sockets and for the journey
constexpr bool inBag = true, atStop = false;                 // for writeStone: where the stone is

bool isStone(const Data& potion) { return potion.number("kind", 0) == stoneKind; }

}  // namespace

Festivals::Festivals(Game& game) : EventFeature(game) {
    addMenuEntry("tree", [this](Client& client) {
        send(client, CMD_EVENT, "B", {Open});
        sendTree(client);
    });
    addMenuEntry("stall", [this](Client& client) {
        const auto& stall = about("stall");
        send(client, TRANG_TRI, "BB", {int(stall["kind"]), Open},
             [&](myWriter& out) { write(out, "S slots{S .{S .}}", stall, client.language); });
        sendStall(client);
    });
    addMenuEntry("journey", [this](Client& client) { sendChart(client); });
    addMenuEntry("journeyStones", [this](Client& client) {
        MenuEntries stops;
        // The size is read before the new entry is added, so the first stop gets index 0, the
        // second 1, as in the data.
        for (const auto& stop : about("journey")["stops"])
            stops.push_back(
                {stop.text(client.language), [this, &client, i = int(stops.size())] { openStop(client, i); }});
        constexpr int noPerson = -1;
        // `this->` is needed because the constructor's parameter hides the member of the same
        // name.
        this->game.menu(client, noPerson, title(client, "journeyStones"), std::move(stops));
    });
}

bool Festivals::answer(Client& client, const Request& request) {
    const int action = int(request.number("action"));
    switch (request.opcode) {
        // The state is sent even if the action was refused, so the client's picture agrees with
        // the hero's record.
        case CMD_EVENT:
            decorateOrExchange(client, "tree", action);
            sendTree(client);
            return true;
        case TRANG_TRI:
            decorateOrExchange(client, "stall", action);
            sendStall(client);
            return true;
        case HANH_TRINH:
            if (action == SetStone) setStone(client, int(request.number("item")));
            if (action == TakeStone) takeStone(client);
            return true;
        default:
            return false;
    }
}

// `name` is the key of the festival's data and also of the hero's count of pieces. If 5 pieces are
// needed and he has 4, Decorate takes a potion and makes it 5. After that, Decorate is refused,
// and Exchange gives the gifts and sets the count to 0.
void Festivals::decorateOrExchange(Client& client, const char* name, int action) {
    const auto& festival = about(name);
    auto& pieces = client.hero->numbers[name];
    const bool isFull = pieces >= festival["pieces"];
    if (action == Decorate && isFull) return showDialog(game, client, "decoratedAlready");
    if (action == Decorate && charge(client, int(festival["needs"]), 1)) pieces++;  // a piece costs one potion
    if (action != Exchange) return;
    if (!isFull) return showDialog(game, client, "notThereYet");
    // If the gifts don't fit into the bag, the pieces stay, and he can exchange them later.
    if (presentGifts(client, title(client, name), giftsOf(festival["gifts"]))) pieces = 0;
}

void Festivals::sendTree(Client& client) {
    const int n = int(about("tree")["pieces"]);
    send(client, CMD_EVENT, "BB", {Progress, n}, [&](myWriter& out) {
        // One byte for each piece: 2 of 5 pieces give 1, 1, 0, 0, 0.
        for (int i = 0; i < n; i++) out.writeByte(i < client.hero->number("tree"));
    });
}

// Each slot of the stall takes some pieces. The hero's pieces fill one slot after the other. Slots with the same
// picture are counted together.
void Festivals::sendStall(Client& client) {
    constexpr int picture = 0, capacity = 5;  // their indexes in the data of a slot
    const auto& stall = about("stall");
    int unplaced = int(client.hero->number("stall"));
    std::map<int, int> piecesByPicture;
    for (const auto& slot : stall["slots"]) {
        if (slot[capacity] <= 0) continue;
        const int placed = std::min(unplaced, int(slot[capacity]));
        // Slots for 2, 3 and 2 pieces with pictures 7, 8 and 7 take 2, 3 and 1 of 6 pieces, so 3
        // are sent for each picture. Adding 0 matters too: it enters a picture that has no pieces
        // yet.
        piecesByPicture[int(slot[picture])] += placed;
        unplaced -= placed;
    }
    send(client, TRANG_TRI, "BBB", {int(stall["kind"]), Progress, int(piecesByPicture.size())}, [&](myWriter& out) {
        for (const auto& [id, count] : piecesByPicture) write(out, "SB", Data::of({id, count}), client.language);
    });
}

// -- The journey -----------------------------------------------------------------------------------------------------

std::vector<int>& Festivals::stonesOf(Client& client) const {
    auto& stones = client.hero->lists["journey"];
    // Fits the list to the journey in the data: a hero without stones gets -1 for each stop, and
    // stops added at the end start empty.
    stones.resize(size_t(about("journey")["stops"].size()), -1);
    return stones;
}

void Festivals::writeStone(myWriter& out, int potion, int language, bool isInBag) const {
    // The layout for the bag has a count that the other lacks, so the flag must suit the message
    // being written.
    writeGift(out,
              isInBag ? "U name, B category, S id, B count, S picture, U about"
                      : "U name, B category, S id, S picture, U about",
              {.category = Item::Potion, .kind = potion}, language);
}

void Festivals::sendChart(Client& client) {
    const auto& stones = stonesOf(client);
    send(client, HANH_TRINH, "B", {Chart}, [&](myWriter& out) {
        out.writeUTF(title(client, "journey"));
        out.writeByte(int(stones.size()));
        for (size_t i = 0; i < stones.size(); i++) {
            out.writeUTF(about("journey")["stops"][int(i)].text(client.language));
            out.writeShort(stones[i] < 0 ? -1 : int((*game.world.find("potions", stones[i]))["picture"]));
        }
    });
}

void Festivals::openStop(Client& client, int stop) {
    // Stored first, because sendStoneOfStop() below reads it, and requests to set or take a stone
    // are handled without a stop of their own.
    client.hero->numbers["journey.stop"] = stop;
    // Holds for each item in the bag: 5 of potion 40 and 2 of potion 41 are listed as 40, 40, 40,
    // 41, 41.
    constexpr int mostOfEach = 3;
    std::vector<int> stones;  // their numbers in the list of potions
    for (const auto& item : client.hero->bag)
        if (item.category == Item::Potion && isStone(*kindOf(game.world, item)))
            stones.insert(stones.end(), size_t(std::min(item.count, mostOfEach)), item.kind);
    send(client, HANH_TRINH, "BS", {OpenStop, int(about("journey")["picture"])}, [&](myWriter& out) {
        out.writeUTF(about("journey")["stops"][stop].text(client.language));
        out.writeByte(int(stones.size()));
        for (const int stone : stones) writeStone(out, stone, client.language, inBag);
    });
    sendStoneOfStop(client);
}

void Festivals::sendStoneOfStop(Client& client) {
    const int stone = stonesOf(client).at(size_t(client.hero->number("journey.stop")));
    send(client, HANH_TRINH, "BB", {StoneOfStop, stone >= 0}, [&](myWriter& out) {
        if (stone >= 0) writeStone(out, stone, client.language, atStop);
    });
}

void Festivals::setStone(Client& client, int potion) {
    auto& stone = stonesOf(client).at(size_t(client.hero->number("journey.stop")));
    const auto* entry = game.world.find("potions", potion);
    // charge() must come last, as it takes the potion: nothing is paid if the stop is occupied, or
    // if the potion is unknown or no stone.
    if (stone < 0 && entry && isStone(*entry) && charge(client, potion, 1)) {
        stone = potion;
        send(client, HANH_TRINH, "BS", {SetStone, potion});
    }
    sendStoneOfStop(client);
}

void Festivals::takeStone(Client& client) {
    auto& stone = stonesOf(client).at(size_t(client.hero->number("journey.stop")));
    // The room is checked before anything changes, so with a full bag the stone stays at its stop.
    if (const Gifts back{{.category = Item::Potion, .kind = stone}}; stone >= 0 && checkRoom(client, back)) {
        give(client, back);
        send(client, HANH_TRINH, "B", {TakeStone},
             [&](myWriter& out) { writeStone(out, stone, client.language, inBag); });
        // Cleared only now, because the message above still reads the stone through this
        // reference.
        stone = -1;
    }
    sendStoneOfStop(client);
}

}  // namespace server
