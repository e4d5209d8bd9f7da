#pragma once
#include <cstdint>
#include <iosfwd>
#include <string>
#include <vector>

namespace server {

// A clan as it is stored.
struct Clan {
    enum Rank { Captain = 0, Mate = 1, Navigator = 2, Hand = 10, Stranger = 99 };

    struct Member {
        int id = 0, rank = Hand;
        int gifts = 0, ruby = 0, merit = 0;
        int64_t nextGift = 0;  // in seconds since 1970
    };
    struct Entry {
        enum Kind { Gift = -4, Notice = -3, Alert = -2, Chat = -1, Request = 1 };
        int kind = Chat, id = 0, about = 0;
        std::string name;
        std::vector<std::string> text;  // in both languages
        int64_t time = 0;               // in seconds since 1970
    };

    int id = 0, icon = 0;
    std::string name;
    std::vector<std::string> notice = {"", ""};
    int level = 1, xp = 0, rebirths = 0, activity = 0;
    int ruby = 0, peso = 0, points = 0;
    std::vector<int> attributes = std::vector<int>(5);
    std::vector<int> store;  // how many the clan has of each of the "clanPotions" of rules-society.json
    std::vector<Member> members;
    std::vector<Entry> log, cups;
    int lastEntry = 0;

    // Returns a member; null when the hero is none.
    Member* member(int hero);
    int rankOf(int hero) const;
    // Removes a member. The captain stands first, and when he goes the highest of the others takes his place.
    void drop(int hero);
    std::vector<int> ids() const;

    static std::string stored(const std::vector<Clan>& clans);
    static std::vector<Clan> restored(std::istream& in);
};

}  // namespace server
