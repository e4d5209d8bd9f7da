#pragma once
#include <map>
#include <random>

#include "server/core/Accounts.h"
#include "server/core/Feature.h"

namespace server {

// What monsters leave on the ground. First only the hero who beat them may take it, then anybody, then it disappears.
class Spoils : public Feature {
public:
    using Feature::Feature;

    bool answer(Client& client, const Request& request) override;
    void step() override;

    // Lays a beaten monster's loot on the ground. `monster` is its kind, `index` its number on the hero's map.
    void dropLoot(Client& client, const Data& monster, int index);
    // Lays a thing at the hero's feet.
    void drop(Client& client, const Item& item) { scatter(client, {{item}}, -1); }  // -1: not from a monster

private:
    struct Drop {
        Item item;  // empty when the drop is peso
        int peso = 0;
        int owner = 0;
        Place place = {};
        int age = 0;  // milliseconds

        int category() const { return item ? item.category : Item::Potion; }
    };

    void scatter(Client& client, std::vector<Drop> loot, int monster);
    void writeDrop(myWriter& out, const Drop& drop, const Client& to) const;
    Item someEquipment(const Hero& hero, int level);
    int roll(int least, int most) { return std::uniform_int_distribution(least, most)(dice); }

    std::map<int, Drop> drops;
    int lastDrop = 0;
    std::minstd_rand dice{seed()};
};

}  // namespace server
