/*
 * Keeps friendships between heroes and answers clients about friends, blocked players, the ranking
 * by level and trips to a friend. A friendship is one entry in `pairs`, whichever hero asked
 * first. A proposal leaves an invitation behind, an Accept request must take it up, and befriend
 * then adds the pair, saves the game and tells both sides. Blocked heroes stand in a list of the
 * hero himself. All the lists sent to clients share the rows that describe builds.
 */
#include "server/society/Friends.h"

#include <algorithm>

namespace server {

namespace {

enum { Ask, Unfriend, List, Accept };  // the `type` of the message FRIEND
enum { BlackList = 2, ByLevel = 4 };   // the `list` of the message LIST_FROM_SERVER

// The most rows of a list. Clients read the number of rows as a signed byte, which ends at 127.
constexpr int mostRows = 100;

}  // namespace

Friends::Friends(Game& game) : Society(game), pairs(loadPairs("friends")) {}

// Returns false for what it does not handle, which includes a LIST_FROM_SERVER request for another
// list: that one falls through to the test for FRIEND.
bool Friends::answer(Client& client, const Request& request) {
    auto& hero = *client.hero;
    const int id = int(request.number("id"));
    const bool isList = request.opcode == LIST_FROM_SERVER;
    if (isList && request.number("list") == BlackList) {
        sendBlocked(hero);
        return true;
    }
    if (isList && request.number("list") == ByLevel) {
        sendRanking(hero, int(request.number("page")));
        return true;
    }
    if (request.opcode == MOVE_TO_PLAYER) {
        visit(client, id);
        return true;
    }
    if (request.opcode != FRIEND) return false;
    switch (request.number("type")) {
        case Ask:
            proposeAndTellPlayer(client, id);
            break;
        case Unfriend:
            unfriend(hero, id);
            break;
        case List:
            sendFriends(hero);
            break;
        case Accept:
            if (const auto* other = takeInvitation(id, hero)) befriend(*other, hero);
    }
    return true;
}

void Friends::fillMenu(Client& client, const Data& person, MenuEntries& entries) {
    // The port's registrar keeps the rankings and the black list.
    if (!isRegistrar(person)) return;
    entries.push_back({game.text(client, "strongest"), [this, &client] { sendRanking(*client.hero, 0); }});
    entries.push_back({game.text(client, "blockSomebody"), [this, &client] {
                           game.askFor(client, game.text(client, "blockSomebody"), {game.text(client, "playerName")},
                                       [this, &client](const auto& texts) {
                                           if (!texts.empty()) blockOrUnblock(*client.hero, Game::tidied(texts[0]));
                                       });
                       }});
}

// -- Friends ---------------------------------------------------------------------------------------------------------

bool Friends::propose(const Hero& from, const Hero& to) {
    // pairOf puts the smaller number first, so heroes 7 and 3 are found as (3, 7) whoever asks.
    if (pairs.contains(pairOf(from.id, to.id))) return false;
    rememberInvitation(from, to);
    send(to, FRIEND, "BSU", Ask, from.id, from.name);
    return true;
}

void Friends::proposeAndTellPlayer(Client& client, int id) {
    const auto& hero = *client.hero;
    const auto* other = reachableHero(client, heroOf(id));
    if (!other) return;
    if (!propose(hero, *other)) return showDialog(hero, "friendsAlready", other->name);
    showBriefly(hero, "invitationSent", other->name);
    // A hero played by the server sends no Accept, so befriend is called for him directly, without
    // takeInvitation.
    if (isPlayedByServer(*other)) soon(client, [=, this, &hero] { befriend(hero, *other); });
}

void Friends::befriend(const Hero& a, const Hero& b) {
    // When the pair is there already, insert adds nothing, and a second acceptance neither saves
    // nor sends anything.
    if (!pairs.insert(pairOf(a.id, b.id)).second) return;
    game.save();
    for (const auto& [one, other] : {std::pair(&a, &b), std::pair(&b, &a)}) {
        auto message = row(Accept);
        for (const auto& field : describe(*other)) message.add(field);
        sendFields(*one, FRIEND, "BIUSSSSBUS", message);
        showBriefly(*one, "friendsNow", other->name);
    }
}

// The hero's client gets its answer even if no such friendship exists. Saving and telling the
// other hero happen only when a pair was really erased.
void Friends::unfriend(const Hero& hero, int id) {
    send(hero, FRIEND, "BI", Unfriend, id);
    if (!pairs.erase(pairOf(hero.id, id))) return;
    game.save();
    if (const auto* other = heroOf(id)) send(*other, FRIEND, "BI", Unfriend, hero.id);
}

void Friends::heroDeleted(const Hero& hero) {
    // Goes through the heroes and not through `pairs`, because unfriend erases from `pairs` and
    // would break a loop over it.
    for (const auto* other : everybody()) unfriend(hero, other->id);
}

void Friends::visit(Client& client, int id) {
    auto& hero = *client.hero;
    const auto* other = reachableHero(client, heroOf(id));
    if (!other) return;
    if (!pairs.contains(pairOf(hero.id, id))) return showDialog(hero, "onlyFriends");
    // Only crossings and training maps have a returnMap.
    const auto isOnOrdinaryMap = [&](const Hero& one) { return one.arrived && !game.world.map(one.map)->returnMap(); };
    // Both ends count: the hero can neither leave a crossing or training map this way nor get into
    // one. Whoever has no hit points left cannot travel either.
    if (!isOnOrdinaryMap(hero) || !isOnOrdinaryMap(*other) || hero.hp <= 0)
        return showDialog(hero, "outOfReach", other->name);
    // The hero vanishes while he still has his old map and place. The new place must be set before
    // goTo takes him to the other map.
    game.vanish(hero, ByTeleport);
    hero.area = other->area;
    hero.x = other->x;
    hero.y = other->y;
    game.goTo(client, other->map, Game::fromNoMap);
}

// -- Lists -----------------------------------------------------------------------------------------------------------

Data Friends::describe(const Hero& hero, int rank) const {
    // `map` stays null for a hero who is offline, and his row then says that he is away.
    const auto* map = isOnline(hero) ? game.world.map(hero.map) : nullptr;
    return row(hero.id, hero.name, hero.level, hero.head, hero.hair, hatOf(hero), isOnline(hero),
               rank > 0 ? phrase("level", hero.level)
               : map    ? (*map->about)["name"]
                        : phrase("away"),
               rank - 1);  // counts from 0; -1 for none
}

void Friends::sendFriends(const Hero& hero) {
    Data rows;
    // The hero may be either half of a pair. Pairs without him, or whose other hero is not found,
    // give no row.
    for (const auto& [a, b] : pairs)
        if (const auto* other = a == hero.id ? heroOf(b) : b == hero.id ? heroOf(a) : nullptr)
            if (rows.size() < mostRows) rows.add(describe(*other));
    send(hero, FRIEND, "BB{IUSSSSBUS}", List, rows);
}

void Friends::sendBlocked(Hero& hero) {
    Data rows;
    // The [] creates an empty list for a hero who has never blocked anybody, so `hero` cannot be
    // const here.
    for (const auto* other : heroesOf(hero.lists["friends.blocked"]))
        if (rows.size() < mostRows) rows.add(describe(*other));
    send(hero, LIST_FROM_SERVER, "BUBB{IUSSSSBUS}", BlackList, phrase("blackList"), 0, rows);
}

void Friends::blockOrUnblock(Hero& hero, const std::string& name) {
    const auto* other = heroOf(name);
    if (!other || other == &hero) return showDialog(hero, "noHero");
    auto& blocked = hero.lists["friends.blocked"];
    if (!std::erase(blocked, other->id)) blocked.push_back(other->id);  // a second call unblocks him
    sendBlocked(hero);
}

void Friends::sendRanking(const Hero& hero, int page) {
    auto all = everybody();
    // Progress decides only between equal levels: level 12 with progress 5 stands before level 11
    // with progress 900. Full ties keep the order of everybody().
    std::ranges::stable_sort(all, std::greater(), [](auto* one) { return std::pair(one->level, one->progress); });
    // Places count from 0 but ranks from 1, as rank 0 means no ranking to describe. The first hero
    // has place 0, gets rank 1, and his row ends with 0 again.
    sendPage(hero, ByLevel, "strongest", "BUBB{IUSSSSBUS}", page, int(all.size()),
             [&](int place) { return describe(*all[size_t(place)], place + 1); });
}

}  // namespace server
