#include "server/society/Parties.h"

#include <algorithm>

namespace server {

namespace {

// Kinds of PARTY requests and messages. Accept says yes to an Invite, LetIn to an AskIn.
enum { Invite = 0, Remove = 2, Disband = 3, Accept = 4, List = 5, LetIn = 6, AskIn = 7 };

}  // namespace

Parties::Members* Parties::membersOf(int id) {
    for (auto& members : parties)
        if (std::ranges::count(members, id)) return &members;
    return nullptr;
}

std::vector<const Hero*> Parties::partyOf(const Hero& hero) const {
    for (const auto& members : parties)
        if (std::ranges::count(members, hero.id)) return heroesOf(members);
    return {};
}

bool Parties::answer(Client& client, const Request& request) {
    if (request.opcode != PARTY) return false;
    const auto& hero = *client.hero;
    const int id = int(request.number("id"));
    auto* members = membersOf(hero.id);
    const bool isLeader = members && members->front() == hero.id;
    switch (request.number("type")) {
        case Invite:
            proposeAndTellPlayer(client, id);
            break;
        case Accept:
            if (const auto* host = takeInvitation(id, hero)) join(*host, hero);
            break;
        case LetIn:
            if (const auto* guest = takeInvitation(id, hero)) join(hero, *guest);
            break;
        case Remove:
            if (id == hero.id || (isLeader && membersOf(id) == members)) leave(id);
            break;
        case Disband:
            if (isLeader) disband(*members);
    }
    return true;
}

bool Parties::propose(const Hero& from, const Hero& to) {
    const auto partyOfTo = partyOf(to);
    if (!partyOfTo.empty() && membersOf(from.id)) return false;
    const auto& asked = partyOfTo.empty() ? to : *partyOfTo.front();
    rememberInvitation(from, asked);
    send(asked, PARTY, "BSU", partyOfTo.empty() ? Invite : AskIn, from.id, from.name);
    return true;
}

void Parties::proposeAndTellPlayer(Client& client, int id) {
    const auto& hero = *client.hero;
    const auto* other = reachableHero(client, heroOf(id));
    if (!other) return;
    // If `other` has no party, he is invited. If he has one, its leader is asked to let the hero in.
    const auto otherParty = partyOf(*other);
    if (!otherParty.empty() && tellIfBlocked(hero, *otherParty.front())) return;
    if (!propose(hero, *other)) return showDialog(hero, "inPartyAlready", other->name);
    showBriefly(hero, "invitationSent", other->name);
    // A neighbour, whom the server itself plays, says yes after a moment.
    if (otherParty.empty() && isPlayedByServer(*other)) soon(client, [=, this, &hero] { join(hero, *other); });
    if (!otherParty.empty() && isPlayedByServer(*otherParty.front()))
        soon(client, [=, this, &hero] { join(*other, hero); });
}

// Takes the guest into the party of the host. If the host has none, one is founded.
void Parties::join(const Hero& host, const Hero& guest) {
    const auto refuse = [&](const char* why) {
        for (const auto* one : {&host, &guest}) showDialog(*one, why, guest.name);
    };
    auto* members = membersOf(host.id);
    if (!isOnline(host) || !isOnline(guest)) return refuse("notOnline");
    if (members && membersOf(guest.id) == members) return;  // together already: each has accepted the other
    if (membersOf(guest.id)) return refuse("inPartyAlready");
    if (members && int64_t(members->size()) >= rules()["partyMost"]) return refuse("partyFull");
    if (!members) members = &parties.emplace_back(Members{host.id});
    members->push_back(guest.id);
    for (const auto* member : partyOf(host)) showBriefly(*member, "joinsParty", guest.name);
    refresh(host);
}

void Parties::release(int id) {
    if (const auto* hero = heroOf(id)) {
        send(*hero, PARTY, "B", Disband);
        setBonuses(*hero, 0);
    }
}

// Makes the hero a little stronger for each other member of his party.
void Parties::setBonuses(const Hero& hero, int others) {
    auto* client = clientOf(hero);
    if (!client) return;
    auto& gives = client->hero->partyGives;
    gives.clear();
    Data rows;
    for (const auto& pair : rules()["partyGives"]) {  // an attribute, and what each other member adds to it
        if (others <= 0) break;
        const auto amount = others * int(pair[1]);
        gives[int(pair[0])] = amount;
        rows.add(row(pair[0], amount));
    }
    send(hero, PARTY_BUFF, "B{BS}", rows);
}

void Parties::disband(Members& members) {
    for (const int id : members) release(id);
    parties.remove_if([&](const Members& one) { return &one == &members; });
}

// Takes a member out of his party. The party ends when only one member or only neighbours are left.
void Parties::leave(int id) {
    auto* members = membersOf(id);
    if (!members) return;
    std::erase(*members, id);
    release(id);
    const auto remaining = heroesOf(*members);
    // guideOf returns the first real player of a party, and null when only neighbours are left.
    if (remaining.size() < 2 || !guideOf(*remaining.front())) return disband(*members);
    refresh(*remaining.front());
}

void Parties::refresh(const Hero& hero) {
    const auto party = partyOf(hero);
    for (const auto* member : party) {
        auto order = party;
        // On a crossing a client shows the ship of the hero in the list's first row. So the ship's owner comes first.
        if (const auto onShip = aboard(*member); !onShip.empty())
            std::ranges::stable_partition(order, [&](auto* one) { return one == onShip.front(); });
        Data rows;
        for (const auto* one : order) rows.add(row(one->id, one->name, one->map, one == party.front(), one->area));
        send(*member, PARTY, "BB{SUSBB}", List, rows);
        setBonuses(*member, int(party.size()) - 1);
    }
}

const Hero* Parties::guideOf(const Hero& follower) const {
    for (const auto* member : partyOf(follower))
        if (!isPlayedByServer(*member)) return member;
    return nullptr;
}

std::vector<const Hero*> Parties::aboard(const Hero& hero) const {
    const auto* map = game.world.map(hero.map);
    if (!map || !map->isCrossing()) return {};
    auto all = partyOf(hero);
    // Through a strait everybody sails alone.
    if (all.empty() || map->kind() == Map::Strait) return {&hero};
    // A neighbour is wherever his guide is.
    const auto* guide = guideOf(hero);
    std::erase_if(all, [&](auto* one) { return (isPlayedByServer(*one) ? guide : one)->map != hero.map; });
    return all;
}

void Parties::arrivedOnMap(Client& client) {
    shipmates.erase(client.id);
    refresh(*client.hero);
}

void Parties::leftWorld(Client& client) {
    leave(client.hero->id);
    shipmates.erase(client.id);
}

// Tells clients on a crossing who has come aboard their ship and who has left it. On other maps Game does this.
void Parties::step() {
    for (const auto* client : game.clients) {
        if (!client->playing || !client->hero->arrived) continue;
        const auto& hero = *client->hero;
        auto& matesShown = shipmates[client->id];
        // At first all whom the client shows. The loop takes out those who are still aboard.
        auto matesGone = matesShown;
        for (const auto* mate : aboard(hero)) {
            if (mate == &hero || matesGone.erase(mate->id)) continue;
            matesShown.insert(mate->id);
            send(hero, OBJ_MOVE, "BSSS", heroCategory, mate->id, hero.x, hero.y);
        }
        for (const int id : matesGone) {
            matesShown.erase(id);
            send(hero, REMOVE_CHAR, "SB", id, ByTeleport);
        }
    }
}

}  // namespace server
