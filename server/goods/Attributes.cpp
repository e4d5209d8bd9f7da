/*
 * Turns worn equipment into attribute values: upgrades and perfection scale a piece's own
 * attributes, while stones and hidden power add fixed ones. addWornAttributes sums both kinds and
 * the outfit's part into the caller's totals without clearing them first.
 */
#include "server/goods/Attributes.h"

#include <algorithm>

namespace server {

Data ownAttributes(const World& world, const Item& item) {
    const auto& levels = world["rules"]["upgrades"];
    // How much of its usual attributes the piece gives, in tenths of a percent.
    int64_t share = 1000;
    // Level 1 reads the first entry, and levels beyond the table use its last one.
    if (item.level > 0) share += levels[std::min(item.level, levels.size()) - 1]["attributes"];
    if (item.marks.contains("perfect")) share += world["workshops"]["perfect"]["attributes"];
    auto all = Data::of({});
    // Values are rounded up and capped at INT16_MAX: 15 with a share of 1100 makes 16.5, so 17.
    if (const auto* kind = world.find("equipment", item.kind))
        for (const auto& pair : (*kind)["gives"])
            all.add(Data::of({int(pair[0]), int(std::min<int64_t>((pair[1] * share + 999) / 1000, INT16_MAX))}));
    return all;
}

Data addedAttributes(const World& world, const Item& item) {
    auto all = Data::of({});
    for (const int id : item.stones)
        if (const auto* stone = world.find("potions", id); stone && stone->has("gives")) all.add((*stone)["gives"]);
    if (const auto power = item.marks.find("hiddenPower"); power != item.marks.end())
        all.add(world["workshops"]["awaken"]["gives"][power->second]);
    return all;
}

void addWornAttributes(std::map<int, int>& totals, const World& world, const Hero& hero) {
    const auto add = [&](const Data& gives, int64_t times) {
        for (const auto& pair : gives) totals[int(pair[0])] += int(pair[1] * times);
    };
    for (const auto& worn : hero.worn) {
        add(ownAttributes(world, worn), 1);
        add(addedAttributes(world, worn), 1);
    }
    // Each outfit has a level of its own, which multiplies the values: at level 3, a 20 counts as
    // 60.
    const bool wearsOutfit = hero.lists.contains("outfit");
    if (wearsOutfit)
        add(world["workshops"]["outfit"]["gives"], hero.number(outfitLevelKey(int(hero.number("outfit")))));
}

int relicBonus(const World& world, const Hero& hero, int skill) {
    return int(hero.number(relicLevelKey(skill)) * world["workshops"]["relicSkill"]["adds"]);
}

}  // namespace server
