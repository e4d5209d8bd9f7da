#pragma once
#include <array>
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace server {

int64_t seconds();  // since 1970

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
    std::vector<int> worn = std::vector<int>(8, -1);  // equipment by slot
    std::vector<std::array<int, 3>> bag;              // category, item, how many
    std::map<std::string, std::string> settings;      // what clients keep here: slot, bytes in hex
    int state = Normal;
    int64_t leaves = 0;  // when a leaving hero is gone, in seconds since 1970

    // None of this is stored.
    int area = 0;
    bool arrived = false;  // its client has the map before it
    int entered =
        0;  // how others see it come: 0 it was there before, 1 out of thin air, 2 from the map's side, 3 by ship
    int64_t since = 0;  // ... and when, in seconds
};

struct Account {
    std::string name;      // a quick account's name is all that opens it
    std::string password;  // hashed; empty for a quick account
    std::vector<std::shared_ptr<Hero>> heroes;
};

// Accounts live as one file each, whose name says nothing about whose it is.
class Accounts {
public:
    explicit Accounts(const std::string& folder);

    // Empty when there is no such account or the password is another.
    std::shared_ptr<Account> open(const std::string& name, const std::string& password) const;
    bool has(const std::string& name) const { return all.count(name) > 0; }
    std::shared_ptr<Account> make(const std::string& name, const std::string& password);
    // A quick account gets a name and a password of its own.
    void rename(Account& account, const std::string& name, const std::string& password);
    void save(const Account& account) const;
    bool hasHero(const std::string& name) const;
    int newHeroId() { return ++lastHero; }

private:
    std::string file(const std::string& name) const;

    std::string folder;
    std::map<std::string, std::shared_ptr<Account>> all;
    int lastHero = 0;
};

}  // namespace server
