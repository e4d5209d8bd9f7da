#include "server/events/Rewards.h"

#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {
namespace {

// The states of a gift: not yet earned, to be claimed, claimed.
enum { Ahead, Ready, Taken };
// The first number of a message. To the client: All for a whole list, DeedChanged or TierChanged for one entry. From
// the client: Claim for the reward of a deed.
enum { All = 0, DeedChanged = 1, Claim = 1, TierChanged = 2 };

// Three opcodes have tiers of rewards. Returns the name of their entry in events.json. "savings" counts top-ups like
// "topUps", but its tiers can be claimed again and again.
const char* eventOf(int opcode) {
    return opcode == TICH_TIEU ? "spending" : opcode == TICH_LUY_NAP_THE ? "topUps" : "savings";
}

// Returns the name of the number in Hero::numbers that counts how often the hero has claimed this tier.
std::string claimCounter(int opcode, int index) { return eventOf(opcode) + ("." + std::to_string(index)); }

}  // namespace

Rewards::Rewards(Game& game) : EventFeature(game) {
    addMenuEntry("calendar", [this](Client& client) { sendCalendar(client); });
    addMenuEntry("deeds", [this](Client& client) { sendDeeds(client); });
    for (const int opcode : {TICH_LUY_NAP_THE, TICH_TIEU, TICH_LUY_CONG_DON})
        addMenuEntry(eventOf(opcode), [this, opcode](Client& client) { sendTiers(client, opcode); });
}

bool Rewards::answer(Client& client, const Request& request) {
    switch (request.opcode) {
        case DAILY_LOGIN:
            claimDay(client);
            return true;
        case ARCHI_DAILY:
            if (request.number("type") == Claim)
                claimDeed(client, int(request.number("index")));
            else
                sendDeeds(client);
            return true;
        case USE_POTION:
            return openBox(client, int(request.number("id")));
        case USE_ITEM_SELECT_ONE_ON_MORE:
            chooseFromBox(client, int(request.number("id")), int(request.number("select")));
            return true;
        case TICH_LUY_NAP_THE:
        case TICH_TIEU:
            claimTier(client, request.opcode, int(request.number("id")));
            return true;
        case TICH_LUY_CONG_DON:  // this request names the tier by its cost
            for (int i = 0; i < about("savings")["tiers"].size(); i++)
                if (about("savings")["tiers"][i]["cost"] == request.number("cost"))
                    claimTier(client, request.opcode, i);
            return true;
        default:
            return false;
    }
}

// -- Grids of gifts --------------------------------------------------------------------------------------------------

// Writes the gifts of an entry of events.json, which clients show in a grid. `stateOf` returns the state of a gift.
void Rewards::writeGiftGrid(myWriter& out, Client& client, const char* name, const std::function<int(int)>& stateOf) {
    const auto& grid = about(name);
    write(out, "U name, U button", grid, client.language);
    out.writeByte(grid["gifts"].size());
    int index = 0;
    for (const auto& gift : giftsOf(grid["gifts"])) {
        out.writeByte(gift.category);
        // The label under the picture. There is room for a word or two.
        out.writeUTF(grid.has("labels") ? grid["labels"][index].text(client.language)
                                        : textWith(game, client, "dayNumber", {std::to_string(index + 1)}));
        writeGift(out, "S picture, B colour=0, S count", gift, client.language);
        out.writeByte(stateOf(index++));
    }
}

// Sends the calendar of daily gifts. After its last day it begins again.
void Rewards::sendCalendar(Client& client) {
    const bool isTakenToday = countOfToday(*client.hero, "calendar") > 0;
    // The hero's number "calendar" counts the gifts that he has taken.
    const int takenBeforeToday = int(client.hero->number("calendar") - isTakenToday);
    const int today = takenBeforeToday % about("calendar")["gifts"].size();
    myWriter out;
    writeGiftGrid(out, client, "calendar", [&](int i) {
        return i < today ? Taken : i > today ? Ahead : isTakenToday ? Taken : Ready;
    });
    client.send(DAILY_LOGIN, out);
}

void Rewards::claimDay(Client& client) {
    auto& taken = countOfToday(*client.hero, "calendar");
    if (taken > 0) return showDialog(game, client, "comeTomorrow");
    const auto& days = about("calendar")["gifts"];
    auto& day = client.hero->numbers["calendar"];
    if (!presentGifts(client, title(client, "calendar"), {itemFrom(days[int(day % days.size())])})) return;
    taken = 1;
    day++;
}

bool Rewards::openBox(Client& client, int potion) {
    if (potion != about("choice")["box"] || !Game::inBag(*client.hero, Item::Potion, potion)) return false;
    myWriter out;
    // The client puts no mark on gifts that are Ahead. It marks the one that the player chooses.
    writeGiftGrid(out, client, "choice", [](int) { return Ahead; });
    out.writeShort(potion);
    out.writeByte(Item::Potion);
    client.send(USE_ITEM_SELECT_ONE_ON_MORE, out);
    return true;
}

void Rewards::chooseFromBox(Client& client, int potion, int index) {
    const auto& box = about("choice");
    if (potion != box["box"] || index < 0 || index >= box["gifts"].size()) return;
    const Gifts chosen{itemFrom(box["gifts"][index])};
    if (checkRoom(client, chosen, potion, 1) && charge(client, potion, 1))
        presentGifts(client, title(client, "choice"), chosen);
}

// -- The day's deeds -------------------------------------------------------------------------------------------------

// Returns the state of the reward for one of the day's deeds.
int Rewards::stateOfDeed(Client& client, int index) {
    const auto& deed = about("deeds")["list"][index];
    if (countOfToday(*client.hero, "deed" + std::to_string(index)) > 0) return Taken;
    return countOfToday(*client.hero, deed["counts"].text(0)) >= deed["goal"] ? Ready : Ahead;
}

void Rewards::sendDeeds(Client& client) {
    const auto& deeds = about("deeds")["list"];
    send(client, ARCHI_DAILY, "B", {All}, [&](myWriter& out) {
        out.writeUTF(title(client, "deeds"));
        out.writeByte(deeds.size());
        for (int i = 0; i < deeds.size(); i++) {
            auto deed = deeds[i];
            deed.set("done", std::min<int64_t>(countOfToday(*client.hero, deed["counts"].text(0)), deed["goal"]));
            deed.set("state", stateOfDeed(client, i));
            write(out, "U name, U about, I done, I goal, S picture, B state", deed, client.language);
        }
    });
}

void Rewards::claimDeed(Client& client, int index) {
    const auto& deeds = about("deeds")["list"];
    if (index < 0 || index >= deeds.size()) return;
    if (const int state = stateOfDeed(client, index); state != Ready)
        return showDialog(game, client, state == Taken ? "takenAlready" : "notThereYet");
    const auto& deed = deeds[index];
    const int chestPicture = int(deed.number("chest", -1));
    constexpr int withoutChest = 1, withChest = 21;  // ways to show the gifts
    if (!presentGifts(client, deed["name"].text(client.language), giftsOf(deed["gifts"]),
                      chestPicture < 0 ? withoutChest : withChest, chestPicture))
        return;
    countOfToday(*client.hero, "deed" + std::to_string(index)) = 1;
    countOfToday(*client.hero, "deeds")++;  // the deed "A Full Day" counts the rewards claimed today
    for (int i = 0; i < deeds.size(); i++) send(client, ARCHI_DAILY, "BBB", {DeedChanged, i, stateOfDeed(client, i)});
}

// -- Rewards for spending and topping up -----------------------------------------------------------------------------

// Returns the sum that counts towards a tier: the rubies that the hero has spent, or the money that he has topped up.
int64_t Rewards::amountTowardsTier(const Client& client, int opcode, int index) const {
    if (opcode == TICH_TIEU) return client.hero->number("rubiesSpent");
    // Nobody pays real money here. So events.json says for everybody how much he has topped up.
    const auto& list = about(eventOf(opcode));
    // In "savings" each claim uses up the tier's cost.
    const int64_t used = opcode == TICH_LUY_CONG_DON
                             ? client.hero->number(claimCounter(opcode, index)) * list["tiers"][index]["cost"]
                             : 0;
    return list["toppedUp"] - used;
}

void Rewards::writeTierGifts(myWriter& out, const Data& tier, int language) const {
    for (const auto& gift : giftsOf(tier["gifts"]))
        writeGift(out, "U name, B category, S picture, S count, B colour=0", gift, language);
}

void Rewards::sendTiers(Client& client, int opcode) {
    const auto& tiers = about(eventOf(opcode))["tiers"];
    const bool isSavings = opcode == TICH_LUY_CONG_DON;
    send(client, opcode, "B", {All}, [&](myWriter& out) {
        if (!isSavings) out.writeInt(int(amountTowardsTier(client, opcode, 0)));
        out.writeByte(tiers.size());
        for (int i = 0; i < tiers.size(); i++) {
            const int cost = int(tiers[i]["cost"]), sum = int(amountTowardsTier(client, opcode, i)),
                      gifts = tiers[i]["gifts"].size();
            const int state = client.hero->number(claimCounter(opcode, i)) > 0 ? Taken : sum >= cost ? Ready : Ahead;
            if (isSavings)
                write(out, "SIB", Data::of({cost, sum, gifts}), client.language);
            else
                write(out, "BIBS", Data::of({i, cost, state, gifts}), client.language);
            writeTierGifts(out, tiers[i], client.language);
        }
    });
}

void Rewards::claimTier(Client& client, int opcode, int index) {
    const auto& tiers = about(eventOf(opcode))["tiers"];
    if (index < 0 || index >= tiers.size()) return;
    const bool isSavings = opcode == TICH_LUY_CONG_DON;
    const int cost = int(tiers[index]["cost"]);
    auto& claims = client.hero->numbers[claimCounter(opcode, index)];
    if (!isSavings && claims > 0) return showDialog(game, client, "takenAlready");
    if (amountTowardsTier(client, opcode, index) < cost) return showDialog(game, client, "notThereYet");
    if (!presentGifts(client, title(client, eventOf(opcode)), giftsOf(tiers[index]["gifts"]))) return;
    claims++;
    if (isSavings)
        send(client, opcode, "BSI", {TierChanged, cost, int(amountTowardsTier(client, opcode, index))});
    else
        send(client, opcode, "BB", {TierChanged, index});
}

}  // namespace server
