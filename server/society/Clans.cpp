// Founding clans, their members, and what members of each rank may do.
#include "server/society/Clans.h"

#include <algorithm>
#include <cctype>

namespace server {

namespace {

// What a hero can ask for: the "type" of a CLAN request.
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

constexpr int shopOfFlags = 107;  // its number in requests

// Taken from a newly made Clan, so the list is as long as a new clan's own attributes. It is sent
// to heroes who have no clan.
const std::vector<int> noBonuses = Clan().attributes;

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
            return Clan::Deputy;
        case TakeIn:
        case Refuse:
        case Recruit:
            return Clan::Navigator;
        default:
            // Numbers that are no Wish also end here. They pass the rank check, and the default
            // case of answerMember() refuses them.
            return Clan::Hand;
    }
}

}  // namespace

Clans::Clans(Game& game) : Society(game) {
    game.accounts.loadShared("clans", [this](std::istream& in) { clans = Clan::fromJson(in); });
    // Heroes may have been deleted since the clans were stored.
    for (auto& clan : clans)
        for (const int id : clan.ids())
            if (!heroExists(id)) clan.drop(id);
    // A clan without members must not stay in the list, because apply() reads members.front()
    // without asking whether there is one.
    std::erase_if(clans, [](const Clan& one) { return one.members.empty(); });
    // The neighbours' clans are made only when no stored clan is left, so a restart does not add
    // them a second time.
    if (clans.empty()) makeNeighbourClans();
}

// Makes the clans of the neighbours, the players whom the server itself plays. The first member is the captain, the
// second one the deputy. Names are the same in all languages, so text(0) returns them.
void Clans::makeNeighbourClans() {
    for (const auto& about : rules()["neighbourClans"]) {
        const auto* captain = heroOf(about["members"][0].text(0));
        // An entry is passed over when its captain does not exist or belongs to a player.
        if (!captain || !isPlayedByServer(*captain)) continue;
        auto& clan = makeClan(about["name"].text(0), int(about["icon"]), *captain);
        clan.level = int(about["level"]);
        clan.notice = about["notice"].texts();
        for (int i = 1; i < about["members"].size(); i++)
            clan.members.push_back(
                {.id = heroOf(about["members"][i].text(0))->id, .rank = i == 1 ? Clan::Deputy : Clan::Hand});
    }
}

// The pointer leads into the vector `clans`. makeClan() can move the elements and dismiss() can
// erase some, so code that runs later keeps the clan's number and calls find() again.
Clan* Clans::find(int id) {
    const auto found = std::ranges::find(clans, id, &Clan::id);
    return found == clans.end() ? nullptr : &*found;
}

// The first match is enough, since admit() and foundClan() refuse a hero who is in a clan already.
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
    sendClanOf(*client.hero, *client.hero);
    if (!clanOf(*client.hero)) setBonuses(*client.hero, noBonuses);  // he may have lost his clan while he was away
}

// A founding that was not finished ends here. foundClan() finds no name afterwards, so the player
// must type it again.
void Clans::leftWorld(Client& client) { namesOfNewClans.erase(client.hero->id); }

void Clans::heroDeleted(const Hero& hero) {
    // This takes the same path as leaving: if a captain is deleted, the first member left succeeds
    // him, and a clan that has become empty is erased.
    if (auto* clan = clanOf(hero)) dismiss(*clan, hero, "leavesClan");
}

void Clans::heroIntroduced(Client& client, const Hero& other) { sendClanOf(*client.hero, other); }

void Clans::fillMenu(Client& client, const Data& person, MenuEntries& entries) {
    // The port's registrar founds clans and sells their goods.
    if (!isRegistrar(person)) return;
    // `clan` only decides which entries appear. The entries do not keep the pointer, because the
    // clan may be gone when the player chooses one; the methods they call look it up again.
    const auto* clan = clanOf(*client.hero);
    if (clan)
        entries.push_back({game.text(client, "clanShop"), [this, &client] { showShop(*client.hero); }});
    else
        entries.push_back({game.text(client, "foundClan"), [this, &client] { askForName(client); }});
    entries.push_back({game.text(client, "clanRanking"), [this, &client] { sendRanking(*client.hero, 0); }});
    // All members but the captain leave with a button in the clan's window.
    if (clan && clan->rankOf(client.hero->id) == Clan::Captain)
        entries.push_back({game.text(client, "leaveClan"), [this, &client] { askToLeave(client); }});
}

// -- Requests --------------------------------------------------------------------------------------------------------

bool Clans::answer(Client& client, const Request& request) {
    const auto& hero = *client.hero;
    // What `id` means depends on the request: a flag, a kind of goods, a clan to apply to, the
    // hero who sent an invitation, the hero to recruit, an entry of the log or a kind of potion.
    const int id = int(request.number("id"));
    // No shop has the number -1, so requests that buy nothing pass both shop branches below.
    const int shop = request.opcode == BUY_ITEM_POTION ? int(request.number("shop")) : -1;
    if (request.opcode == LIST_FROM_SERVER && request.number("list") == listOfClans) {
        sendRanking(hero, int(request.number("page")));
        return true;
    }
    if (shop == shopOfFlags) {
        foundClan(client, id);  // the flag that the player buys is the new clan's
    } else if (shop == shopOfClanGoods) {
        buy(client, id, int(request.number("num")));
    } else if (request.opcode != CLAN) {
        return false;
    } else if (auto* clan = clanOf(hero)) {
        // The clan may have ended when this returns, so `clan` must not be used after it.
        answerMember(client, *clan, request);
    } else if (request.number("type") == Apply) {
        apply(client, id);
    } else if (request.number("type") != AcceptInvitation) {
        showDialog(hero, "noClan");
    } else if (const auto* host = takeInvitation(id, hero)) {
        // The host's clan is looked up now, not when he sent the invitation. The hero therefore
        // joins the clan that the host is in at this moment, if he still has one.
        if (auto* theirs = clanOf(*host))
            admit(*theirs, hero);
        else
            showDialog(hero, "invitationGone");
    }
    // This saves after refused requests too. Whatever runs later, such as the callbacks given to
    // soon() or the answer to a question, comes after this line and must save for itself.
    game.save();
    return true;
}

void Clans::answerMember(Client& client, Clan& clan, const Request& request) {
    const auto& hero = *client.hero;
    // A higher rank has a lower number.
    const int wish = int(request.number("type")), id = int(request.number("id")), ownRank = clan.rankOf(hero.id);
    const int rank = int(request.number("rank"));
    const auto text = request.text("text");
    if (ownRank > rankFor(wish)) return showDialog(hero, "notAllowed");
    if (!game.isShort(text)) return showDialog(hero, "badText");
    // For Kick, Give and Promote the text is a hero's name. For the other wishes the result is not
    // used.
    const auto* other = heroOf(text);
    if (wish == Kick || wish == Give || wish == Promote) {
        // The cases below dereference `other` without a check and rely on this line.
        if (!other || other == &hero || !clan.member(other->id)) return showDialog(hero, "noHero");
        // Equal ranks are refused as well: a deputy can send away a navigator, but neither another
        // deputy nor the captain. Gifts may go to members of any rank.
        if (wish != Give && clan.rankOf(other->id) <= ownRank) return showDialog(hero, "notAllowed");
    }
    switch (wish) {
        case Open:
            return sendEverything(hero, clan);
        case ListMembers:
            return sendMembers(hero, clan);
        case Say:
            if (game.checkChatSpeed(client)) chat(client, clan, text);
            return;
        case Give:
            return giveGift(client, clan, *other);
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
            // admit() checks the room too, but answerApplication() has erased the application by
            // then. Checking here first keeps it in the log, so that it can be accepted once there
            // is room.
            if (int(clan.members.size()) >= roomOf(clan)) return showDialog(hero, "clanFull");
            [[fallthrough]];
        case Refuse:
            return answerApplication(clan, id, wish == TakeIn);
        case Kick:
            return dismiss(clan, *other, "isSentAway");
        case Leave:
            // A captain who is the last member may leave, and the clan ends with him. askToLeave()
            // keeps the same rule.
            if (ownRank == Clan::Captain && clan.members.size() > 1) return showDialog(hero, "notAllowed");
            return dismiss(clan, hero, "leavesClan");
        case Promote:
            // The new rank must be below the sender's own: a captain can make deputies, navigators
            // and hands, a deputy only navigators and hands. Numbers between Navigator and Hand or
            // beyond Hand are refused. Nobody becomes captain by request; that happens only in
            // dismiss().
            if (rank <= ownRank || (rank > Clan::Navigator && rank != Clan::Hand))
                return showDialog(hero, "notAllowed");
            return promote(clan, *other, rank);
        case SetNotice:
            clan.notice = {text, text};  // the same in both languages
            sendAll(clan, "BU", clanNews::Notice, text);
            record(clan, Clan::Entry::Notice, hero, Data(text));
            return;
        default:  // Apply and AcceptInvitation
            return showDialog(hero, "inClanAlready", hero.name);
    }
}

// -- Founding --------------------------------------------------------------------------------------------------------

void Clans::askForName(Client& client) {
    game.askFor(client, game.text(client, "foundClan"), {game.text(client, "clanName")},
                [this, &client](const auto& texts) {
                    if (!texts.empty()) showFlags(client, Game::tidied(texts[0]));
                });
}

void Clans::showFlags(Client& client, const std::string& name) {
    const auto& hero = *client.hero;
    // std::isalnum is undefined for negative values other than EOF, which a plain char can have,
    // hence the unsigned char.
    const auto isPlain = [](unsigned char c) { return std::isalnum(c) || c == ' '; };
    if (name.size() < 3 || name.size() > 14 || !std::ranges::all_of(name, isPlain))
        return showDialog(hero, "badClanName");
    // The comparison is exact, so names that differ only in upper and lower case count as
    // different.
    if (std::ranges::count(clans, name, &Clan::name)) return showDialog(hero, "takenClanName");
    namesOfNewClans[hero.id] = name;
    Data flags;
    // The flag's number is also its number as goods, and comes back as the `id` of the purchase.
    // The texts count from 1, so flag 0 is described by text 1.
    for (int icon = 0; icon < rule("flags"); icon++)
        flags.add(row(icon, icon, phrase("flag", icon + 1), phrase("flagOf", name), rule("ruby")));
    send(hero, SHOP_NPC, "BUBS{SSUUS}", shopOfFlags, phrase("chooseFlag"), shopOfFlags, flags);
}

void Clans::foundClan(Client& client, int icon) {
    const auto& hero = *client.hero;
    const auto chosen = namesOfNewClans.find(hero.id);
    // Everything is checked again, because a client can send this purchase without the steps
    // before it, and the hero may have joined a clan since he typed the name.
    if (chosen == namesOfNewClans.end() || clanOf(hero) || icon < 0 || icon >= rule("flags"))
        return showDialog(hero, "notAllowed");
    if (std::ranges::count(clans, chosen->second, &Clan::name)) return showDialog(hero, "takenClanName");
    // Paying is the last check, so nothing can be refused once the rubies are gone. If he cannot
    // pay, the name stays in namesOfNewClans and he can choose a flag again without typing it.
    if (!game.pay(client, Game::noPeso, int(rule("ruby")))) return showDialog(hero, "costsRuby", int(rule("ruby")));
    const auto& clan = makeClan(chosen->second, icon, hero);
    // makeClan() gets the name as a reference into this map, so the entry may be erased only after
    // the call.
    namesOfNewClans.erase(chosen);
    showClanOf(hero);
    send(hero, CLAN, "BU", clanNews::Founded, phrase("clanFounded", clan.name));
    // After a moment a neighbour asks to be taken into the new clan.
    soon(client, [this, &hero] {
        // While the hero has his clan, propose() returns false for a neighbour who has one too,
        // and the loop tries the next. It stops at the first who can ask.
        for (const auto& one : game.neighbours)
            if (propose(one.hero, hero)) return;
    });
}

Clan& Clans::makeClan(const std::string& name, int icon, const Hero& captain) {
    // New clans go to the end and erasing keeps the order, so the last clan has the highest
    // number: after 1, 2 and 5 comes 6. This must be read before emplace_back(), when back() is
    // still the older clan.
    const int id = clans.empty() ? 1 : clans.back().id + 1;
    auto& clan = clans.emplace_back();
    clan.id = id;
    clan.name = name;
    clan.icon = icon;
    clan.notice = phrase("firstNotice").texts();
    // The captain must be a member before recordSuccess(), which shows the success to the members.
    clan.members.push_back({.id = captain.id, .rank = Clan::Captain});
    recordSuccess(clan, captain, phrase("hasFounded", name));
    return clan;
}

// -- Joining and leaving ---------------------------------------------------------------------------------------------

bool Clans::propose(const Hero& from, const Hero& to) {
    auto* theirs = clanOf(to);
    // Both have a clan or neither has one, so there is nobody to invite or nothing to join.
    if (bool(theirs) == bool(clanOf(from))) return false;
    if (!theirs) {
        rememberInvitation(from, to);
        send(to, CLAN, "BIU", clanNews::Invitation, from.id, from.name);
        return true;
    }
    // A hero has at most one open request in a clan's log. Asking again adds no entry but still
    // counts as done.
    const auto isWaiting = [&](auto& entry) { return entry.kind == Clan::Entry::Request && entry.about == from.id; };
    if (std::ranges::none_of(theirs->log, isWaiting))
        record(*theirs, Clan::Entry::Request, from, phrase("asksToJoin", from.level));
    return true;
}

void Clans::recruit(Client& client, Clan& clan, int id) {
    const auto& hero = *client.hero;
    const auto* other = reachableHero(client, heroOf(id));
    if (!other) return;
    // The sender has a clan here, so false can only mean that the other hero has one too.
    if (!propose(hero, *other)) return showDialog(hero, "inClanAlready", other->name);
    showBriefly(hero, "invitationSent", other->name);
    // A neighbour accepts the invitation after a moment.
    if (!isPlayedByServer(*other)) return;
    soon(client, [=, this, clanId = clan.id] {
        if (auto* joined = find(clanId); joined && admit(*joined, *other)) game.save();
    });
}

void Clans::apply(Client& client, int clanId) {
    const auto& hero = *client.hero;
    const auto* clan = find(clanId);
    // makeClan() puts the captain first, and dismiss() gives the rank to the first member left, so
    // the first member is taken for the captain.
    const auto* captain = clan ? heroOf(clan->members.front().id) : nullptr;
    if (!captain) return showDialog(hero, "invitationGone");
    if (tellIfBlocked(hero, *captain)) return;
    propose(hero, *captain);
    showBriefly(hero, "invitationSent", clan->name);
    // A neighbour takes the hero in after a moment.
    if (!isPlayedByServer(*captain)) return;
    soon(client, [=, this, &hero] {
        if (auto* joined = find(clanId); joined && admit(*joined, hero)) game.save();
    });
}

void Clans::answerApplication(Clan& clan, int entry, bool isAccepted) {
    const auto asked = std::ranges::find(clan.log, entry, &Clan::Entry::id);
    // The entry may be gone because another member has answered it, or may be of another kind,
    // such as a chat line. Then nothing happens.
    if (asked == clan.log.end() || asked->kind != Clan::Entry::Request) return;
    // The applicant must be read before the erasure, which makes `asked` invalid.
    const auto* applicant = heroOf(asked->about);
    clan.log.erase(asked);
    sendAll(clan, "BS", clanNews::EntryGone, entry);
    if (applicant && isAccepted) admit(clan, *applicant);
    if (applicant && !isAccepted) showBriefly(*applicant, "clanRefuses", clan.name);
}

bool Clans::admit(Clan& clan, const Hero& hero) {
    if (clanOf(hero)) return false;
    if (int(clan.members.size()) >= roomOf(clan)) {
        showDialog(hero, "clanFull");
        return false;
    }
    // The hero's requests to join this clan and others are deleted.
    for (auto& one : clans)
        std::erase_if(one.log, [&](const auto& entry) {
            const bool isSettled = entry.kind == Clan::Entry::Request && entry.about == hero.id;
            if (isSettled) sendAll(one, "BS", clanNews::EntryGone, entry.id);
            return isSettled;
        });
    // From here on clanOf() finds the new clan, and messages to all members reach the new one as
    // well. The steps below depend on that.
    clan.members.push_back({.id = hero.id});
    showClanOf(hero);
    announce(clan, clan.members.back());
    record(clan, Clan::Entry::Alert, hero, phrase("joinsClan"));
    sendOverviewToMembers(clan);
    showDialog(hero, "welcomeToClan", clan.name);
    return true;
}

// Removes a member. `how` names the text that the clan's log gets, such as "leavesClan".
void Clans::dismiss(Clan& clan, const Hero& hero, const char* how) {
    // This must be read before drop(), after which the hero has no rank in the clan.
    const bool wasCaptain = clan.rankOf(hero.id) == Clan::Captain;
    clan.drop(hero.id);
    showClanOf(hero);
    setBonuses(hero, noBonuses);
    showBriefly(hero, "outOfClan", clan.name);
    constexpr int goes = 1;
    sendAll(clan, "BBU", clanNews::ComesOrGoes, goes, hero.name);
    record(clan, Clan::Entry::Alert, hero, phrase(how));
    // When the captain has gone, the first of the remaining members succeeds him. With nobody
    // left, the erasure below ends the clan.
    if (const auto mates = heroesOf(clan.ids()); wasCaptain && !mates.empty())
        promote(clan, *mates.front(), Clan::Captain);
    sendOverviewToMembers(clan);
    // This comes last because `clan` refers to an element of this vector. Erasing also moves the
    // clans behind it, so callers must not use a Clan reference or pointer afterwards.
    std::erase_if(clans, [](const Clan& one) { return one.members.empty(); });
}

// The captain can leave only when he is the last member. The clan then ends, with all that it owns, so he is asked
// first.
void Clans::askToLeave(Client& client) {
    const auto leave = [this, &hero = *client.hero] {
        // Somebody may have joined while the captain was being asked, so the clan is looked up and
        // its size checked again when he agrees.
        auto* clan = clanOf(hero);
        if (!clan || clan->members.size() > 1) return showDialog(hero, clan ? "captainLeavesLast" : "noClan");
        dismiss(*clan, hero, "leavesClan");
        game.save();
    };
    // If he cannot leave, `leave` only tells him why.
    const auto* clan = clanOf(*client.hero);
    if (!clan || clan->members.size() > 1) return leave();
    game.ask(client, phrase("leaveClanAsks", clan->name).text(client.language), {{game.text(client, "agree"), leave}});
}

void Clans::promote(Clan& clan, const Hero& hero, int rank) {
    // The hero must be a member, since the result of member() is not checked. The rank is set
    // before showClanOf(), which shows the change.
    clan.member(hero.id)->rank = rank;
    sendAll(clan, "BUB", clanNews::Rank, hero.name, rank);
    showClanOf(hero);
    record(clan, Clan::Entry::Alert, hero,
           phrase(rank == Clan::Captain     ? "becomesCaptain"
                  : rank == Clan::Deputy    ? "becomesDeputy"
                  : rank == Clan::Navigator ? "becomesNavigator"
                                            : "becomesHand"));
}

}  // namespace server
