#pragma once
#include <cstdint>
#include <functional>
#include <iosfwd>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "server/core/Clock.h"

namespace server {

// Something that a hero owns: one piece of equipment, or a stack of anything else.
struct Item {
    enum Category { Equipment = 3, Potion = 4, QuestItem = 5, Material = 7 };

    int category = Equipment;
    int kind = -1;  // its entry in the world's list; -1: an empty slot
    int count = 1;
    int id = 0;  // equipment: what clients call this very piece
    int level = 0, sockets = 0;
    std::vector<int> stones = {};
    std::map<std::string, int> marks = {};  // whatever else a workshop did to it, by the field of its record

    explicit operator bool() const { return kind >= 0; }
    // What clients call it: stacks go by their kind.
    int number() const { return category == Equipment ? id : kind; }
};

struct Hero {
    enum State { Normal, Leaving, Locked };

    int id = 0;
    std::string name;
    int clazz = 1, level = 1, progress = 0;
    int head = 0, hair = 0;
    int map = 0, x = 0, y = 0;
    int hp = 0, mp = 0;
    int64_t peso = 0;
    int ruby = 0;
    std::vector<Item> worn = std::vector<Item>(8);  // by slot
    std::vector<Item> bag, chest, stall;
    int lastItem = 0;  // the number that equipment got last
    // What the features remember of this hero, under names of their own: "quests.done".
    std::map<std::string, int64_t> numbers;
    std::map<std::string, std::vector<int>> lists;
    std::map<std::string, std::vector<std::string>> names;
    std::map<std::string, std::string> settings;  // what clients keep here: slot, bytes in hex
    int state = Normal;
    int64_t leaves = 0;  // when a leaving hero is gone, in seconds since 1970

    // A number that none of his equipment has.
    int newItemId();
    int64_t number(const std::string& name) const { return numbers.count(name) ? numbers.at(name) : 0; }

    // The parts of his ship, by slot.
    std::vector<int> ship() const { return lists.count("ship") ? lists.at("ship") : std::vector{0, 1, 2, 3}; }

    // None of this is stored.
    int area = 0;
    std::map<int, int> partyGives;  // by attribute
    bool arrived = false;           // its client has the map before it
    int entered =
        0;  // how others see it come: 0 it was there before, 1 out of thin air, 2 from the map's side, 3 by ship
    int64_t since = 0;  // ... and when, in seconds
};

// A map and one of its areas.
using Place = std::pair<int, int>;
inline Place placeOf(const Hero& hero) { return {hero.map, hero.area}; }

struct Account {
    std::string name;      // a quick account's name is all that opens it
    std::string password;  // hashed; empty for a quick account
    std::vector<std::shared_ptr<Hero>> heroes;
    int lastHero = 0;             // the highest number that one of them ever had
    mutable std::string written;  // its file as it was last saved
};

// Accounts live as one file each, whose name says nothing about whose it is. What cannot be read ends the server's
// start, as the next save would wipe it.
class Accounts {
public:
    // `check` throws for a hero whom this world cannot take.
    explicit Accounts(const std::string& folder, const std::function<void(const Hero&)>& check = {});

    // Empty when there is no such account or the password is another.
    std::shared_ptr<Account> open(const std::string& name, const std::string& password) const;
    bool has(const std::string& name) const { return all.count(name) > 0; }
    std::shared_ptr<Account> make(const std::string& name, const std::string& password);
    // A quick account gets a name and a password of its own.
    void rename(Account& account, const std::string& name, const std::string& password);
    // Writes only what has changed.
    void save(const Account& account) const;
    bool hasHero(const std::string& name) const;
    // What belongs to no single account lies beside them, under a name. `read` gets it when there is any.
    void saveShared(const std::string& name, const std::string& text) const;
    void loadShared(const std::string& name, const std::function<void(std::istream&)>& read) const;
    const std::map<std::string, std::shared_ptr<Account>>& everybody() const { return all; }
    // Nobody ever gets the number of somebody else, even of one who is long gone.
    int newHeroId(Account& account) { return account.lastHero = ++lastHero; }

private:
    std::string file(const std::string& name) const;
    void write(const Account& account, const std::string& path) const;

    std::string folder;
    std::map<std::string, std::shared_ptr<Account>> all;
    mutable std::map<std::string, std::string> written;  // what was kept last, by its name
    int lastHero = 0;
};

}  // namespace server
