#include "server/events/Wheels.h"

#include <algorithm>

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {
namespace {

// Each request and answer begins with one of these numbers. For the lucky draw (QUAY_SO) and the wheel "cup" (QUAY_WC):
enum { Open, TurnOnce, TurnThrice, Prizes, Tickets };
// The wheel of shells (QUAY_OC_SEN): requests, then answers to a turn. ShellsPrizes is both request and answer.
enum { ShellsPrizes = 1, ShellsTurnForRubies = 3, ShellsTurnForShell = 4 };
enum { ShellsTurned = 3, ShellsSettings = 4 };
// Badges (HUY_HIEU_CLAN_VIP). In an answer, BadgeDraw is followed by BadgeDrawOpen (a new window) or BadgeDrawn.
enum { BadgesOwned = 1, BadgeWorn = 2, BadgeDraw = 3 };
enum { BadgeDrawOpen, BadgeDrawn };
constexpr int prizesPerTurn = 3;

bool holds(const std::vector<int>& list, int value) { return std::ranges::count(list, value) > 0; }

}  // namespace

Wheels::Wheels(Game& game) : EventFeature(game) {
    addMenuEntry("wheel", [](Client& client) { send(client, QUAY_SO, "B", {Open}); });
    addMenuEntry("cup", [this](Client& client) {
        send(client, QUAY_WC, "B", {Open});
        sendCupTickets(client);
    });
    addMenuEntry("shells", [this](Client& client) {
        // The price in rubies stands in the title, as the wheel's screen shows it nowhere else.
        const auto priced = textWith(this->game, client, "shellsTitle", {std::to_string(int(about("shells")["ruby"]))});
        send(client, QUAY_OC_SEN, "B", {Open}, [&](myWriter& out) { out.writeUTF(priced); });
    });
    addMenuEntry("ownBadges", [this](Client& client) { sendBadges(client); });
    addMenuEntry("badges", [this](Client& client) {
        const auto& coin = *this->game.world.find("potions", int(about("badges")["coin"]));
        send(client, HUY_HIEU_CLAN_VIP, "BBSSBS",
             {BadgeDraw, BadgeDrawOpen, int(coin["id"]), coinsOf(client), Item::Potion, int(coin["picture"])});
    });
}

bool Wheels::answer(Client& client, const Request& request) {
    const int action = int(request.number("action"));
    switch (request.opcode) {
        case QUAY_SO:
        case QUAY_WC:
            answerDrawOrCup(client, request.opcode, action);
            return true;
        case QUAY_OC_SEN:
            if (action == ShellsPrizes) sendShells(client);
            if (action == ShellsTurnForRubies || action == ShellsTurnForShell)
                turnShells(client, action == ShellsTurnForRubies);
            return true;
        case HUY_HIEU_CLAN_VIP:
            if (action == BadgesOwned) sendBadges(client);
            if (action == BadgeWorn) wearBadge(client, int(request.number("id")), request.number("type") == 1);
            if (action == BadgeDraw) drawBadge(client);
            return action >= BadgesOwned;  // 0 asks for badges on sale, which this server lacks
        default:
            return false;
    }
}

void Wheels::answerDrawOrCup(Client& client, int opcode, int action) {
    // In events.json the lucky draw is called "wheel".
    const auto prizes = giftsOf(about(opcode == QUAY_SO ? "wheel" : "cup")["prizes"]);
    if (action == Prizes)
        send(client, opcode, "BB", {Prizes, int(prizes.size())}, [&](myWriter& out) {
            for (const auto& prize : prizes) writeGift(out, "B category, S picture", prize, client.language);
        });
    if (action == TurnOnce || action == TurnThrice) {
        const int turns = action == TurnOnce ? 1 : 3;
        Gifts won;
        for (int i = 0; i < turns * prizesPerTurn; i++) won.push_back(prizes[size_t(roll(int(prizes.size())))]);
        const int ticket = opcode == QUAY_SO ? int(about("wheel")["ticket"]) : noPotion;
        if (!checkRoom(client, won, ticket, turns) || !payForTurns(client, opcode, turns)) return;
        countOfToday(*client.hero, "turns") += turns;  // for the day's deeds
        give(client, won);
        send(client, opcode, "B", {action}, [&](myWriter& out) { writeGifts(out, won, client.language); });
    }
    if (opcode == QUAY_WC) sendCupTickets(client);
}

// Takes the tickets for some turns. Tickets for the cup cost nothing, and new ones come each day.
bool Wheels::payForTurns(Client& client, int opcode, int tickets) {
    if (opcode == QUAY_SO) return charge(client, int(about("wheel")["ticket"]), tickets);
    auto& used = countOfToday(*client.hero, "cup");
    if (used + tickets > about("cup")["tickets"]) {
        showDialog(game, client, "comeTomorrow");
        return false;
    }
    used += tickets;
    return true;
}

void Wheels::sendCupTickets(Client& client) {
    const auto& cup = about("cup");
    const int used = int(countOfToday(*client.hero, "cup"));
    send(client, QUAY_WC, "BSSS", {Tickets, int(cup["picture"]), int(cup["tickets"]) - used, used});
}

void Wheels::sendShells(Client& client) {
    const auto prizes = giftsOf(about("shells")["prizes"]);
    send(client, QUAY_OC_SEN, "BB", {ShellsPrizes, int(prizes.size())}, [&](myWriter& out) {
        for (int i = 0; i < int(prizes.size()); i++) {
            out.writeByte(i);
            writeGift(out, "B category, S picture, I count", prizes[size_t(i)], client.language);
            out.writeByte(holds(client.hero->lists["shells"], i));  // 1: this prize has been won and is gone
        }
    });
}

// Turns the wheel of shells. A prize that is won leaves the wheel. When none is left, the turn is free and brings all
// prizes back.
void Wheels::turnShells(Client& client, bool forRubies) {
    const auto& wheel = about("shells");
    auto& wonBefore = client.hero->lists["shells"];
    std::vector<int> stillThere;
    for (int i = 0; i < wheel["prizes"].size(); i++)
        if (!holds(wonBefore, i)) stillThere.push_back(i);
    if (stillThere.empty()) {
        constexpr int noNewButtonPicture = -1;  // for the button that turns the wheel for a shell
        constexpr int wonPrizesLeave = 1;
        wonBefore.clear();
        // Repeats the wheel's settings. Without this answer the client would refuse the next turn for four seconds.
        send(client, QUAY_OC_SEN, "BSSSB",
             {ShellsSettings, int(wheel["ticket"]), int(wheel["picture"]), noNewButtonPicture, wonPrizesLeave});
        return sendShells(client);
    }
    const int stop = stillThere[size_t(roll(int(stillThere.size())))];
    const Gifts won{itemFrom(wheel["prizes"][stop])};
    if (!checkRoom(client, won, forRubies ? noPotion : int(wheel["ticket"]), 1)) return;
    if (forRubies && !game.pay(client, Game::noPeso, int(wheel["ruby"])))
        return showDialog(game, client, "youNeed", {std::to_string(int(wheel["ruby"])), "Ruby"});
    if (!forRubies && !charge(client, int(wheel["ticket"]), 1)) return;
    wonBefore.push_back(stop);
    countOfToday(*client.hero, "turns")++;
    give(client, won);
    send(client, QUAY_OC_SEN, "B", {ShellsTurned}, [&](myWriter& out) {
        writeGifts(out, won, client.language);
        out.writeByte(stop);
    });
}

int Wheels::coinsOf(Client& client) const {
    const auto* stack = Game::inBag(*client.hero, Item::Potion, int(about("badges")["coin"]));
    return stack ? stack->count : 0;
}

void Wheels::drawBadge(Client& client) {
    constexpr int noBadge = -1, badgeCategory = 107;
    const auto& badges = about("badges");
    auto& owned = client.hero->lists["badges"];
    if (int(owned.size()) >= badges["prizes"].size()) return showDialog(game, client, "allBadges");
    if (!charge(client, int(badges["coin"]), 1)) return;
    if (roll(100) >= badges["percent"])
        return send(client, HUY_HIEU_CLAN_VIP, "BBSS", {BadgeDraw, BadgeDrawn, coinsOf(client), noBadge});
    const int icon = int(badges["prizes"][roll(badges["prizes"].size())]["id"]);
    if (!holds(owned, icon)) owned.push_back(icon);
    send(client, HUY_HIEU_CLAN_VIP, "BBSSB", {BadgeDraw, BadgeDrawn, coinsOf(client), icon, badgeCategory});
}

void Wheels::sendBadges(Client& client) {
    std::vector<const Data*> owned;
    for (const auto& badge : about("badges")["prizes"])
        if (holds(client.hero->lists["badges"], int(badge["id"]))) owned.push_back(&badge);
    send(client, HUY_HIEU_CLAN_VIP, "BS", {BadgesOwned, int(owned.size())}, [&](myWriter& out) {
        for (const auto* badge : owned) {
            write(out, "S id, U name, U about, S id", *badge, client.language);  // the second id is the picture
            const bool isWorn = client.hero->number("badge") == (*badge)["id"];
            out.writeByte(isWorn);
            out.writeByte(0);  // no attributes
        }
    });
}

// Lets the hero put on a badge that he owns, or take it off.
void Wheels::wearBadge(Client& client, int icon, bool putOn) {
    if (!holds(client.hero->lists["badges"], icon)) return;
    client.hero->numbers["badge"] = putOn ? icon : -1;
    send(client, HUY_HIEU_CLAN_VIP, "BS", {BadgeWorn, putOn ? icon : -1});
}

}  // namespace server
