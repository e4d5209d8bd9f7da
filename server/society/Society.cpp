/*
 * Gives the social features their common tools: it finds heroes among the accounts and the
 * neighbours, sends them texts in the language of their client, and stores pairs of numbers as
 * shared data. Searches by number or name go through everybody(), and messages go through
 * clientOf(), so a hero whom no client plays simply gets nothing. An invitation is a pair of
 * numbers that takeInvitation() uses up, so it can be accepted once.
 */
#include "server/society/Society.h"

#include <algorithm>
#include <sstream>

namespace server {

void Society::savePairs(const std::string& name, const Pairs& pairs) const {
    std::ostringstream out;
    for (const auto& [a, b] : pairs) out << a << ' ' << b << '\n';
    game.accounts.saveShared(name, out.str());
}

Society::Pairs Society::loadPairs(const std::string& name) const {
    Pairs pairs;
    game.accounts.loadShared(name, [&](std::istream& in) {
        for (std::string line; std::getline(in, line);) {
            std::istringstream numbers(line);
            int a = 0, b = 0;
            // A line must hold two whole numbers and nothing more: "3 7" passes, while "3", "3 7
            // 9" or an empty line throws.
            if (!(numbers >> a >> b) || !(numbers >> std::ws).eof()) throw std::runtime_error("no pair: " + line);
            if (heroExists(a) && heroExists(b)) pairs.emplace(a, b);
        }
    });
    return pairs;
}

std::vector<const Hero*> Society::everybody() const {
    std::vector<const Hero*> all;
    for (const auto& [_, account] : game.accounts.byName())
        for (const auto& hero : account->heroes) all.push_back(hero.get());
    for (const auto& one : game.neighbours) all.push_back(&one.hero);
    return all;
}

const Hero* Society::heroOf(int id) const {
    for (const auto* hero : everybody())
        if (hero->id == id) return hero;
    return nullptr;
}

const Hero* Society::heroOf(const std::string& name) const {
    // The heroes of accounts come before the neighbours in this list, so a player's hero is found
    // first if a neighbour has the same name.
    for (const auto* hero : everybody())
        if (hero->name == name) return hero;
    return nullptr;
}

std::vector<const Hero*> Society::heroesOf(const std::vector<int>& ids) const {
    std::vector<const Hero*> found;
    for (const int id : ids)
        if (const auto* hero = heroOf(id)) found.push_back(hero);
    return found;
}

std::vector<int> Society::idsOf(const std::vector<const Hero*>& heroes) {
    std::vector<int> ids;
    for (const auto* hero : heroes) ids.push_back(hero->id);
    return ids;
}

Client* Society::clientOf(const Hero& hero) const {
    // Compares addresses, so `hero` must be the very object that the client holds; a copy with the
    // same id finds no client.
    for (auto* client : game.clients)
        if (client->playing && client->hero.get() == &hero) return client;
    return nullptr;
}

bool Society::isPlayedByServer(const Hero& hero) const {
    return std::ranges::any_of(game.neighbours, [&](const auto& one) { return &one.hero == &hero; });
}

void Society::sendFields(const Hero& to, int opcode, const char* layout, const Data& values) const {
    auto* client = clientOf(to);
    if (!client) return;
    myWriter out;
    write(out, layout, values, client->language);
    client->send(opcode, out);
}

void Society::sendPage(const Hero& to, int list, const char* title, const char* layout, int page, int count,
                       const std::function<Data(int)>& rowAt) const {
    const int size = int(rules()["rowsOfPage"]);
    // Pages count from 0. With 21 rows and 10 on a page, the last page is 20 / 10 = 2 and holds
    // row 20 alone. Without rows, page 0 goes out empty.
    page = std::clamp(page, 0, std::max(0, count - 1) / size);
    Data rows;
    for (int place = page * size; place < std::min(count, (page + 1) * size); place++) rows.add(rowAt(place));
    send(to, LIST_FROM_SERVER, layout, list, phrase(title), page, rows);
}

// Puts the values into a text in one pass, so that braces in a value, which a player may have written, are left alone.
Data Society::withValues(const Data& text, const std::vector<Data>& values) {
    Data both;
    for (const int language : {0, 1}) {
        const auto form = text.text(language);
        std::string filled;
        for (size_t at = 0; at < form.size(); at++) {
            if (form[at] != '{') {
                filled += form[at];
                continue;
            }
            // A placeholder is one digit in braces. Adding 2 here and 1 in the loop steps over all
            // of "{1}". A digit for which there is no value throws.
            filled += values.at(size_t(form.at(at + 1) - '0')).text(language);
            at += 2;
        }
        both.add(Data(filled));
    }
    return both;
}

void Society::soon(Client& client, std::function<void()> work) const {
    client.later(int(rules()["answerTime"]) / game.worldSpeed, [&client, hero = client.hero, work = std::move(work)] {
        // The player may have changed to another hero while the work was waiting, so the hero is
        // compared too.
        if (client.playing && client.hero == hero) work();
    });
}

const Hero* Society::reachableHero(Client& from, const Hero* other) const {
    const auto& hero = *from.hero;
    if (other == &hero) return nullptr;
    if (!other || !isOnline(*other)) {
        showDialog(hero, "notOnline");
        return nullptr;
    }
    return tellIfBlocked(hero, *other) ? nullptr : other;
}

bool Society::tellIfBlocked(const Hero& from, const Hero& by) const {
    const auto blocked = by.lists.find("friends.blocked");
    if (blocked == by.lists.end() || !std::ranges::count(blocked->second, from.id)) return false;
    showDialog(from, "blocksYou", by.name);
    return true;
}

const Hero* Society::takeInvitation(int id, const Hero& invited) {
    // The invitation is erased before the hero is looked up, so it is used up even if its sender
    // no longer exists.
    const auto* hero = invitations.erase({id, invited.id}) ? heroOf(id) : nullptr;
    if (!hero) showDialog(invited, "invitationGone");
    return hero;
}

}  // namespace server
