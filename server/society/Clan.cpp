/*
 * Finds and removes the members of a clan, and turns whole clans into JSON and back. Members are
 * searched by hero id, and a removal also settles who leads.
 */
#include "server/society/Clan.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace server {

// A key that the JSON lacks leaves its field at the default from Clan.h, so a renamed field
// silently loses its stored values.
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(Clan::Member, id, rank, gifts, ruby, merit, nextGift)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(Clan::Entry, kind, id, about, name, text, time)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(Clan, id, icon, name, notice, level, xp, rebirths, activity, ruby, peso,
                                                points, attributes, store, members, log, cups, lastEntry)

Clan::Member* Clan::member(int hero) {
    const auto found = std::ranges::find(members, hero, &Member::id);
    // The pointer leads into the vector, so adding or dropping members can make it invalid.
    return found == members.end() ? nullptr : &*found;
}

int Clan::rankOf(int hero) const {
    const auto found = std::ranges::find(members, hero, &Member::id);
    return found == members.end() ? Stranger : found->rank;
}

void Clan::drop(int hero) {
    std::erase_if(members, [&](const Member& member) { return member.id == hero; });
    // Among equal ranks the earliest in the list wins: ranks 10, 1, 1 become 0, 10, 1.
    const auto highest = std::ranges::min_element(members, {}, &Member::rank);  // the captain, unless he was removed
    if (highest == members.end()) return;
    highest->rank = Captain;
    std::rotate(members.begin(), highest, highest + 1);
}

std::vector<int> Clan::ids() const {
    std::vector<int> all;
    for (const auto& one : members) all.push_back(one.id);
    return all;
}

// What players write need not be proper UTF-8, so invalid bytes are replaced.
std::string Clan::toJson(const std::vector<Clan>& clans) {
    return nlohmann::json(clans).dump(1, ' ', false, nlohmann::json::error_handler_t::replace);
}

std::vector<Clan> Clan::fromJson(std::istream& in) {
    const auto clans = nlohmann::json::parse(in).get<std::vector<Clan>>();
    // A list missing from the JSON keeps its default length and passes; the length of `store` is
    // not checked.
    for (const auto& clan : clans)  // the notice is a list too, with a text for each language
        if (clan.attributes.size() != Clan().attributes.size() || clan.notice.size() != Clan().notice.size())
            throw std::runtime_error("a list of " + clan.name + " has another length");
    return clans;
}

}  // namespace server
