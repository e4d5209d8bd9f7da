// Founding clans, their members, and who may do what there.
#include "server/society/Clans.h"

#include <algorithm>
#include <cctype>

namespace server {

namespace {

enum Wish {
    Say = 0,
    Kick = 1,
    Give = 2,
    Promote = 3,
    Leave = 4,
    SetNotice = 5,
    SpendPoint = 6,
    TakeIn = 7,
    Open = 9,
    Recruit = 10,
    Apply = 11,
    AcceptInvitation = 12,
    LevelUp = 13,
    Use = 14,
    Contribute = 15,
    Refuse = 16,
    ListMembers = 17
};

constexpr int shopOfFlags = 107, shopOfGoods = 110, listOfClans = 6;

// Returns the lowest rank that may send this kind of request.
int rankFor(int wish) {
    switch (wish) {
        case SpendPoint:
        case LevelUp:
            return Clan::Captain;
        case Kick:
        case Promote:
        case SetNotice:
        case Use:
            return Clan::Mate;
        case TakeIn:
        case Refuse:
        case Recruit:
            return Clan::Navigator;
        default:
            return Clan::Hand;
    }
}

}  // namespace

Clans::Clans(Game& game) : Society(game) {
    game.accounts.loadShared("clans", [this](std::istream& in) { clans = Clan::fromJson(in); });
    for (auto& clan : clans)
        for (const int id : clan.ids())
            if (!heroExists(id)) clan.drop(id);
    std::erase_if(clans, [](const Clan& one) { return one.members.empty(); });
    if (clans.empty()) makeNeighbourClans();
}

void Clans::makeNeighbourClans() {
    for (const auto& about : rules()["neighbourClans"]) {
        const auto* captain = heroOf(about["members"][0].text(0));
        if (!captain || !neighbour(*captain)) continue;
        auto& clan = makeClan(about["name"].text(0), int(about["icon"]), *captain);
        clan.level = int(about["level"]);
        clan.notice = about["notice"].texts();
        for (int i = 1; i < about["members"].size(); i++)
            clan.members.push_back(
                {.id = heroOf(about["members"][i].text(0))->id, .rank = i == 1 ? Clan::Mate : Clan::Hand});
    }
}

Clan* Clans::find(int id) {
    const auto found = std::ranges::find(clans, id, &Clan::id);
    return found == clans.end() ? nullptr : &*found;
}

Clan* Clans::clanOf(const Hero& hero) {
    for (auto& clan : clans)
        if (clan.member(hero.id)) return &clan;
    return nullptr;
}

std::vector<const Hero*> Clans::clanmatesOf(const Hero& hero) {
    const auto* clan = clanOf(hero);
    return clan ? heroesOf(clan->ids()) : std::vector<const Hero*>();
}

void Clans::arrivedOnMap(Client& client) {
    sendLabel(*client.hero, *client.hero);
    if (!clanOf(*client.hero)) setBonuses(*client.hero, Clan().attributes);
}

void Clans::leftWorld(Client& client) { founding.erase(client.hero->id); }

void Clans::heroDeleted(const Hero& hero) {
    if (auto* clan = clanOf(hero)) dismiss(*clan, hero, "leavesClan");
}

void Clans::heroIntroduced(Client& client, const Hero& other) { sendLabel(*client.hero, other); }

void Clans::offer(Client& client, const Data& person, Offers& offers) {
    if (!isRegistrar(person)) return;
    const auto* clan = clanOf(*client.hero);
    if (clan)
        offers.push_back({game.text(client, "clanShop"), [this, &client] { showShop(*client.hero); }});
    else
        offers.push_back({game.text(client, "foundClan"), [this, &client] { askForName(client); }});
    offers.push_back({game.text(client, "clanRanking"), [this, &client] { sendRanking(*client.hero, 0); }});
    // Other members have a button for this in the clan's window.
    if (clan && clan->rankOf(client.hero->id) == Clan::Captain)
        offers.push_back({game.text(client, "leaveClan"), [this, &client] { askToLeave(client); }});
}

// -- Requests --------------------------------------------------------------------------------------------------------

bool Clans::answer(Client& client, const Request& request) {
    const auto& hero = *client.hero;
    const int id = int(request.number("id"));
    const int shop = request.opcode == BUY_ITEM_POTION ? int(request.number("shop")) : -1;
    if (request.opcode == LIST_FROM_SERVER && request.number("list") == listOfClans) {
        sendRanking(hero, int(request.number("page")));
        return true;
    }
    if (shop == shopOfFlags) {
        foundClan(client, id);
    } else if (shop == shopOfGoods) {
        buy(client, id, int(request.number("num")));
    } else if (request.opcode != CLAN) {
        return false;
    } else if (auto* clan = clanOf(hero)) {
        answerMember(client, *clan, request);
    } else if (request.number("type") == Apply) {
        apply(client, id);
    } else if (request.number("type") != AcceptInvitation) {
        tell(hero, "noClan");
    } else if (const auto* host = inviter(id, hero)) {
        if (auto* theirs = clanOf(*host))
            admit(*theirs, hero);
        else
            tell(hero, "invitationGone");
    }
    game.save();
    return true;
}

void Clans::answerMember(Client& client, Clan& clan, const Request& request) {
    const auto& hero = *client.hero;
    const int wish = int(request.number("type")), id = int(request.number("id")), own = clan.rankOf(hero.id);
    const int rank = int(request.number("rank"));
    const auto text = request.text("text");
    if (own > rankFor(wish)) return tell(hero, "notAllowed");
    if (!game.isShort(text)) return tell(hero, "badText");
    const auto* other = heroOf(text);
    if (wish == Kick || wish == Give || wish == Promote) {
        if (!other || other == &hero || !clan.member(other->id)) return tell(hero, "noHero");
        if (wish != Give && clan.rankOf(other->id) <= own) return tell(hero, "notAllowed");
    }
    switch (wish) {
        case Open:
            return sendEverything(hero, clan);
        case ListMembers:
            return sendMembers(hero, clan);
        case Say:
            if (game.mayRelay(client)) chat(client, clan, text);
            return;
        case Give:
            return give(client, clan, *other);
        case Contribute:
            return askForContribution(client);
        case SpendPoint:
            return spendPoint(clan, hero, rank);  // in this request "rank" is the attribute
        case LevelUp:
            return levelUp(client, clan);
        case Use:
            return use(clan, hero, id);
        case Recruit:
            return recruit(client, clan, id);
        case TakeIn:
        case Refuse:
            return answerRequest(clan, id, wish == TakeIn);
        case Kick:
            return dismiss(clan, *other, "isSentAway");
        case Leave:
            if (own == Clan::Captain && clan.members.size() > 1) return tell(hero, "notAllowed");
            return dismiss(clan, hero, "leavesClan");
        case Promote:
            if (rank <= own || (rank > Clan::Navigator && rank != Clan::Hand)) return tell(hero, "notAllowed");
            return promote(clan, *other, rank);
        case SetNotice:
            clan.notice = {text, text};
            sendAll(clan, "BU", clanNews::Notice, text);
            record(clan, Clan::Entry::Notice, hero, Data(text));
            return;
        default:
            return tell(hero, "inClanAlready", hero.name);
    }
}

// -- Founding --------------------------------------------------------------------------------------------------------

void Clans::askForName(Client& client) {
    game.askFor(client, game.text(client, "foundClan"), {game.text(client, "clanName")},
                [this, &client](const auto& texts) {
                    if (!texts.empty()) showFlags(client, texts[0]);
                });
}

void Clans::showFlags(Client& client, const std::string& name) {
    const auto& hero = *client.hero;
    const auto isPlain = [](unsigned char c) { return std::isalnum(c) || c == ' '; };
    if (name.size() < 3 || name.size() > 14 || name.front() == ' ' || !std::ranges::all_of(name, isPlain))
        return tell(hero, "badClanName");
    if (std::ranges::count(clans, name, &Clan::name)) return tell(hero, "takenClanName");
    founding[hero.id] = name;
    Data flags;
    for (int icon = 0; icon < rule("flags"); icon++)
        flags.add(row(icon, icon, phrase("flag", icon + 1), phrase("flagOf", name), rule("ruby")));
    send(hero, SHOP_NPC, "BUBS{SSUUS}", shopOfFlags, phrase("chooseFlag"), shopOfFlags, flags);
}

void Clans::foundClan(Client& client, int icon) {
    const auto& hero = *client.hero;
    const auto chosen = founding.find(hero.id);
    if (chosen == founding.end() || clanOf(hero) || icon < 0 || icon >= rule("flags")) return tell(hero, "notAllowed");
    if (std::ranges::count(clans, chosen->second, &Clan::name)) return tell(hero, "takenClanName");
    if (!game.pay(client, 0, int(rule("ruby")))) return tell(hero, "costsRuby", int(rule("ruby")));
    const auto& clan = makeClan(chosen->second, icon, hero);
    founding.erase(chosen);
    showLabel(hero);
    send(hero, CLAN, "BU", clanNews::Founded, phrase("clanFounded", clan.name));
    // After a moment a neighbour asks to be taken into the new clan.
    soon(client, [this, &hero] {
        for (const auto& one : game.neighbours)
            if (propose(one.hero, hero)) return;
    });
}

Clan& Clans::makeClan(const std::string& name, int icon, const Hero& captain) {
    const int id = clans.empty() ? 1 : clans.back().id + 1;
    auto& clan = clans.emplace_back();
    clan.id = id;
    clan.name = name;
    clan.icon = icon;
    clan.notice = phrase("firstNotice").texts();
    clan.members.push_back({.id = captain.id, .rank = Clan::Captain});
    award(clan, captain, phrase("hasFounded", name));
    return clan;
}

// -- Joining and leaving ---------------------------------------------------------------------------------------------

bool Clans::propose(const Hero& from, const Hero& to) {
    auto* theirs = clanOf(to);
    if (bool(theirs) == bool(clanOf(from))) return false;
    if (!theirs) {
        invite(from, to);
        send(to, CLAN, "BIU", clanNews::Invitation, from.id, from.name);
        return true;
    }
    const auto isWaiting = [&](auto& entry) { return entry.kind == Clan::Entry::Request && entry.about == from.id; };
    if (std::ranges::none_of(theirs->log, isWaiting))
        record(*theirs, Clan::Entry::Request, from, phrase("asksToJoin", from.level));
    return true;
}

void Clans::recruit(Client& client, Clan& clan, int id) {
    const auto& hero = *client.hero;
    const auto* other = reachableHero(client, heroOf(id));
    if (!other) return;
    if (!propose(hero, *other)) return tell(hero, "inClanAlready", other->name);
    notify(hero, "invitationSent", other->name);
    if (!neighbour(*other)) return;
    soon(client, [=, this, clanId = clan.id] {
        if (auto* joined = find(clanId); joined && admit(*joined, *other)) game.save();
    });
}

void Clans::apply(Client& client, int clanId) {
    const auto& hero = *client.hero;
    const auto* clan = find(clanId);
    const auto* captain = clan ? heroOf(clan->members.front().id) : nullptr;
    if (!captain) return tell(hero, "invitationGone");
    if (isRefused(hero, *captain)) return;
    propose(hero, *captain);
    notify(hero, "invitationSent", clan->name);
    if (!neighbour(*captain)) return;
    soon(client, [=, this, &hero] {
        if (auto* joined = find(clanId); joined && admit(*joined, hero)) game.save();
    });
}

void Clans::answerRequest(Clan& clan, int entry, bool isAccepted) {
    const auto asked = std::ranges::find(clan.log, entry, &Clan::Entry::id);
    if (asked == clan.log.end() || asked->kind != Clan::Entry::Request) return;
    const auto* applicant = heroOf(asked->about);
    clan.log.erase(asked);
    sendAll(clan, "BS", clanNews::EntryGone, entry);
    if (applicant && isAccepted) admit(clan, *applicant);
    if (applicant && !isAccepted) notify(*applicant, "clanRefuses", clan.name);
}

bool Clans::admit(Clan& clan, const Hero& hero) {
    if (clanOf(hero)) return false;
    if (int(clan.members.size()) >= roomOf(clan)) {
        tell(hero, "clanFull");
        return false;
    }
    // The hero's requests to join this clan and others are deleted.
    for (auto& one : clans)
        std::erase_if(one.log, [&](const auto& entry) {
            const bool isSettled = entry.kind == Clan::Entry::Request && entry.about == hero.id;
            if (isSettled) sendAll(one, "BS", clanNews::EntryGone, entry.id);
            return isSettled;
        });
    clan.members.push_back({.id = hero.id});
    showLabel(hero);
    announce(clan, clan.members.back());
    record(clan, Clan::Entry::Alert, hero, phrase("joinsClan"));
    refresh(clan);
    tell(hero, "welcomeToClan", clan.name);
    return true;
}

void Clans::dismiss(Clan& clan, const Hero& hero, const char* how) {
    const bool wasCaptain = clan.rankOf(hero.id) == Clan::Captain;
    clan.drop(hero.id);
    showLabel(hero);
    setBonuses(hero, Clan().attributes);
    notify(hero, "outOfClan", clan.name);
    sendAll(clan, "BBU", clanNews::ComesOrGoes, 1, hero.name);
    record(clan, Clan::Entry::Alert, hero, phrase(how));
    if (const auto mates = heroesOf(clan.ids()); wasCaptain && !mates.empty())
        promote(clan, *mates.front(), Clan::Captain);
    refresh(clan);
    std::erase_if(clans, [](const Clan& one) { return one.members.empty(); });
}

// Lets the captain leave, who must be the last member. He is asked first, as the clan then ends, with all that it owns.
void Clans::askToLeave(Client& client) {
    const auto leave = [this, &hero = *client.hero] {
        auto* clan = clanOf(hero);
        if (!clan || clan->members.size() > 1) return tell(hero, clan ? "captainLeavesLast" : "noClan");
        dismiss(*clan, hero, "leavesClan");
        game.save();
    };
    const auto* clan = clanOf(*client.hero);
    if (!clan || clan->members.size() > 1) return leave();
    game.ask(client, phrase("leaveClanAsks", clan->name).text(client.language), {{game.text(client, "agree"), leave}});
}

void Clans::promote(Clan& clan, const Hero& hero, int rank) {
    clan.member(hero.id)->rank = rank;
    sendAll(clan, "BUB", clanNews::Rank, hero.name, rank);
    showLabel(hero);
    record(clan, Clan::Entry::Alert, hero,
           phrase(rank == Clan::Captain     ? "becomesCaptain"
                  : rank == Clan::Mate      ? "becomesMate"
                  : rank == Clan::Navigator ? "becomesNavigator"
                                            : "becomesHand"));
}

}  // namespace server
