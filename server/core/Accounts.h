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
    int kind = -1;  // the number of its entry in the list of its category, such as potions.json; -1: an empty slot
    int count = 1;
    int id = 0;  // equipment: the number by which clients know this piece
    int level = 0, sockets = 0;
    std::vector<int> stones = {};
    // Further properties and their values. The names are those of fields in World::equipmentLayout, such as "perfect"
    // or "craft". An item on sale also has some whose names begin with "offer".
    std::map<std::string, int> marks = {};

    explicit operator bool() const { return kind >= 0; }
    // Returns the number by which clients know this item. For a stack that is its kind.
    int number() const { return category == Equipment ? id : kind; }
};

// How others see a hero come to a map or leave it. Clients know these numbers.
enum Passage {
    AlreadyThere = 0,
    ByTeleport = 1,  // he appears or vanishes on the spot, also when his player logs in or out
    OnFoot = 2,      // he walks in or out at the map's side
    ByShip = 3
};

// The numbers by which messages tell a hero from a monster.
constexpr int heroCategory = 0, monsterCategory = 1;

struct Hero {
    // BeingDeleted: the player can still take the hero back for a while. Locked: nobody can play him.
    enum State { Normal, BeingDeleted, Locked };

    int id = 0;
    std::string name;
    int clazz = 1, level = 1;
    int progress = 0;  // how far he is on the way to the next level, in thousandths
    int head = 0, hair = 0;
    int map = 0, x = 0, y = 0;
    int hp = 0, mp = 0;
    int64_t peso = 0;
    int ruby = 0;
    std::vector<Item> worn = std::vector<Item>(8);  // by slot
    std::vector<Item> bag, chest, stall;            // `stall`: what he offers at the market
    int lastItem = 0;                               // the number that his newest piece of equipment got
    // What the features remember of this hero, each under a key of its own, such as "fights.guilt".
    std::map<std::string, int64_t> numbers;
    std::map<std::string, std::vector<int>> lists;
    std::map<std::string, std::vector<std::string>> names;
    std::map<std::string, std::string> settings;  // his client's settings, in hex, by their number
    int state = Normal;
    int64_t leaves = 0;  // when a hero who is BeingDeleted is gone for good, in seconds since 1970

    // Returns a free number for a new piece of equipment: no other piece on him, in his bag or in his chest has it.
    int newItemId();
    int64_t number(const std::string& name) const { return numbers.count(name) ? numbers.at(name) : 0; }

    // Returns the parts of his ship, by slot.
    std::vector<int> ship() const { return lists.count("ship") ? lists.at("ship") : std::vector{0, 1, 2, 3}; }

    // The fields below are not stored.
    int area = 0;
    std::map<int, int> partyGives;      // what his party adds to each attribute
    bool arrived = false;               // he is on his map, and his client has loaded it
    Passage howEntered = AlreadyThere;  // how others saw him come to his map
    int64_t enteredAt = 0;              // when he came to his map, by evenSeconds()
};

// A map and one of its areas. Every map exists several times, so that it does not get crowded; each copy is an area.
using Place = std::pair<int, int>;
inline Place placeOf(const Hero& hero) { return {hero.map, hero.area}; }

struct Account {
    std::string name;      // a quick account is opened by its name alone
    std::string password;  // hashed; empty for a quick account
    std::vector<std::shared_ptr<Hero>> heroes;
    int highestHeroId = 0;        // the highest `id` that one of its heroes ever had
    mutable std::string written;  // the text of its file when it was last saved
};

// All accounts. Each has a file, which is named after a checksum of the account's name. If one cannot be read, the
// server does not start: it could later overwrite that file.
class Accounts {
public:
    // Calls `check` with each stored hero. `check` throws if the hero does not fit the world, for example if he has an
    // item that the world's files lack.
    explicit Accounts(const std::string& folder, const std::function<void(const Hero&)>& check = {});

    // Returns null when there is no such account or the password is wrong.
    std::shared_ptr<Account> open(const std::string& name, const std::string& password) const;
    bool has(const std::string& name) const { return all.count(name) > 0; }
    std::shared_ptr<Account> make(const std::string& name, const std::string& password);
    // Gives a quick account the name and the password that its player has chosen.
    void rename(Account& account, const std::string& name, const std::string& password);
    // Writes the account's file if anything in it has changed.
    void save(const Account& account) const;
    bool hasHero(const std::string& name) const;
    // These store and load what belongs to no single account, such as the clans. `name` is that of the file. If there
    // is no such file yet, `read` is not called.
    void saveShared(const std::string& name, const std::string& text) const;
    void loadShared(const std::string& name, const std::function<void(std::istream&)>& read) const;
    const std::map<std::string, std::shared_ptr<Account>>& byName() const { return all; }
    // Returns a number that no hero ever had, not even one who has been deleted.
    int newHeroId(Account& account) { return account.highestHeroId = ++highestHeroId; }

private:
    std::string file(const std::string& name) const;
    void write(const Account& account, const std::string& path) const;

    std::string folder;
    std::map<std::string, std::shared_ptr<Account>> all;
    mutable std::map<std::string, std::string> written;  // the texts that saveShared wrote last, by their names
    int highestHeroId = 0;                               // of all accounts
};

}  // namespace server
