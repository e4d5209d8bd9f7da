#pragma once
#include <cstdint>
#include <iosfwd>
#include <string>
#include <vector>

namespace server {

// A clan as it is stored.
struct Clan {
    // A Hand is an ordinary member. A Stranger is not in the clan.
    enum Rank { Captain = 0, Deputy = 1, Navigator = 2, Hand = 10, Stranger = 99 };

    struct Member {
        int id = 0, rank = Hand;
        int gifts = 0;         // how many gifts he has given to other members
        int ruby = 0;          // how many rubies he has given to the clan
        int merit = 0;         // how much experience he has earned for the clan
        int64_t nextGift = 0;  // when he may give again, in seconds since 1970
    };
    struct Entry {
        // An Alert tells that somebody has joined, left or got another rank.
        enum Kind { Gift = -4, Notice = -3, Alert = -2, Chat = -1, Request = 1 };
        int kind = Chat, id = 0;
        int about = 0;                  // the number of the hero whom the entry is about
        std::string name;               // his name
        std::vector<std::string> text;  // in both languages
        int64_t time = 0;               // in seconds since 1970
    };

    int id = 0, icon = 0;
    std::string name;
    std::vector<std::string> notice = {"", ""};  // in both languages
    // rebirths: how often the clan has begun again at level 1, after the highest level.
    // activity: how often members have given gifts or rubies, or used something from the store.
    int level = 1, xp = 0, rebirths = 0, activity = 0;
    int ruby = 0, peso = 0;
    int points = 0;                                     // how many can still be spent on attributes
    std::vector<int> attributes = std::vector<int>(5);  // how many points were spent on each
    std::vector<int> store;  // how many the clan has of each of the "clanPotions" of rules-society.json
    std::vector<Member> members;
    // What members have said and given, notices and requests to join. Clients show the log as the clan's chat.
    std::vector<Entry> log;
    std::vector<Entry> cups;  // the clan's greatest successes, the newest first
    int lastEntry = 0;        // the number of the newest entry

    // Returns the hero's entry in `members`; null when he is not a member.
    Member* member(int hero);
    int rankOf(int hero) const;
    // Removes a member. If he was the captain, the member with the next rank becomes captain and first in the list.
    void drop(int hero);
    std::vector<int> ids() const;  // of the members

    static std::string toJson(const std::vector<Clan>& clans);
    static std::vector<Clan> fromJson(std::istream& in);
};

}  // namespace server
