#pragma once
#include <functional>
#include <map>
#include <random>
#include <string>
#include <vector>

#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// Games, gifts and boards of events.json, to which people lead who name them in their "hosts".
class Attraction : public Feature {
public:
    using Feature::Feature;
    void offer(Client& client, const Data& person, Offers& offers) override;

protected:
    using Gifts = std::vector<Item>;

    void host(const char* name, std::function<void(Client&)> open) { hosted[name] = std::move(open); }
    const Data& about(const char* name) const;
    std::string title(const Client& client, const char* name) const {
        return about(name)["name"].text(client.language);
    }

    // A message of numbers only, or of numbers and then what `more` writes.
    static void send(Client& client, int opcode, const char* layout, std::initializer_list<int> numbers,
                     const std::function<void(myWriter&)>& more = {});
    int roll(int faces);
    // A counter of the hero's that begins anew each day.
    static int64_t& today(Hero& hero, const std::string& name);

    static Gifts giftsOf(const Data& rows);
    // False, and the player is told: they would not all fit into the bag.
    bool hasRoom(Client& client, const Gifts& gifts);
    void give(Client& client, const Gifts& gifts);
    // Gives them and shows them in a dialog of that kind, if there is room.
    bool present(Client& client, const std::string& title, const Gifts& gifts, int kind = 1, int chest = -1);
    // Takes so many of a potion, or says that they are missing.
    bool charge(Client& client, int potion, int count);
    // The layout may name "category" and "count" beside the fields of the gift's kind.
    void writeGift(myWriter& out, const char* layout, const Item& gift, int language) const;
    void writeWon(myWriter& out, const Gifts& gifts, int language) const;

private:
    std::map<std::string, std::function<void(Client&)>> hosted;
    std::minstd_rand random{luck()};
};

}  // namespace server
