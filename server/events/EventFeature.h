#pragma once
#include <functional>
#include <map>
#include <random>
#include <string>
#include <vector>

#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// The base of the features that events.json describes, such as games, gifts and bounties.
class EventFeature : public Feature {
public:
    using Feature::Feature;
    // Adds those entries of this feature whose names stand in the person's field "hosts".
    void fillMenu(Client& client, const Data& person, MenuEntries& entries) override;

protected:
    using Gifts = std::vector<Item>;

    // Registers the function that is called when a player chooses the entry `name` of events.json in a person's menu.
    void addMenuEntry(const char* name, std::function<void(Client&)> open) { menuEntries[name] = std::move(open); }
    // Returns the entry of that name in events.json.
    const Data& about(const char* name) const;
    std::string title(const Client& client, const char* name) const {
        return about(name)["name"].text(client.language);
    }

    // Sends the numbers and what `more` writes after them. `layout` has a letter for the size of each number, such as
    // "BS" for 1 byte and 2 bytes (see Data.h).
    static void send(Client& client, int opcode, const char* layout, std::initializer_list<int> numbers,
                     const std::function<void(myWriter&)>& more = {});
    // Returns a random number from 0 to faces - 1.
    int roll(int faces);
    // Returns the hero's counter of that name, which starts at 0 each day, at midnight by the machine's clock.
    static int64_t& countOfToday(Hero& hero, const std::string& name);

    static Gifts giftsOf(const Data& rows);
    static constexpr int noPotion = -1;
    // Returns false, and tells the player, when the gifts would not all fit into the bag, even after he has paid for
    // them with `count` of a potion.
    bool checkRoom(Client& client, const Gifts& gifts, int potion = noPotion, int count = 0);
    void give(Client& client, const Gifts& gifts);
    // Gives the gifts and shows them in a dialog. Returns false if there is no room for them. `kind` tells clients how
    // to show them. Kind 21 first shows a chest that opens; `chestPicture` is the number of its picture.
    bool presentGifts(Client& client, const std::string& title, const Gifts& gifts, int kind = 1,
                      int chestPicture = -1);
    // Takes `count` of a potion from the player. Returns false, and tells the player, when he has too few.
    bool charge(Client& client, int potion, int count);
    // Writes a gift. `layout` lists its fields, such as "U name, S picture" (see Data.h).
    void writeGift(myWriter& out, const char* layout, const Item& gift, int language) const;
    void writeGifts(myWriter& out, const Gifts& gifts, int language) const;

private:
    std::map<std::string, std::function<void(Client&)>> menuEntries;
    std::minstd_rand random{seed()};
};

}  // namespace server
