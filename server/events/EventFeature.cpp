/*
 * Gives event features their common tools: entries in people's menus, messages, counters that
 * start again each day, and gifts. A name in a person's "hosts" leads to the function registered
 * under it. Gifts are made from rows of data, tried in a copy of the bag, and only then handed
 * over and shown, so a full bag leaves the hero as he was.
 */
#include "server/events/EventFeature.h"

#include "server/core/Game.h"
#include "server/goods/Goods.h"
#include "server/net/Opcodes.h"

namespace server {

void EventFeature::fillMenu(Client& client, const Data& person, MenuEntries& entries) {
    if (!person.has("hosts")) return;
    // Names that this feature has not registered are skipped. The iterator in the lambda stays
    // valid, as entries are added to the map but never removed.
    for (const auto& name : person["hosts"].texts())
        if (const auto found = menuEntries.find(name); found != menuEntries.end())
            entries.push_back({title(client, name.c_str()), [&client, found] { found->second(client); }});
}

const Data& EventFeature::about(const char* name) const { return game.world["events"][name]; }

void EventFeature::send(Client& client, int opcode, const char* layout, std::initializer_list<int> numbers,
                        const std::function<void(myWriter&)>& more) {
    myWriter out;
    write(out, layout, Data::of(numbers), client.language);
    if (more) more(out);
    client.send(opcode, out);
}

// The distribution includes both its ends, hence faces - 1: roll(6) gives 0 to 5. `faces` must be
// at least 1.
int EventFeature::roll(int faces) { return std::uniform_int_distribution(0, faces - 1)(random); }

int64_t& EventFeature::countOfToday(Hero& hero, const std::string& name) {
    const auto day = today();
    auto& count = hero.numbers["today." + name];
    auto& dayOfCount = hero.numbers["localDay." + name];
    // Older records have the day in UTC, under another name. If that is today here or in UTC, the count is today's.
    if (const auto old = hero.numbers.extract("day." + name))
        if (old.mapped() == day || old.mapped() == seconds() / (24 * 60 * 60)) dayOfCount = day;
    // With 3 counted on day 20000, the first call on day 20001 returns 0. Later calls that day
    // keep what callers have added through the reference.
    if (dayOfCount != day) {
        dayOfCount = day;
        count = 0;
    }
    return count;
}

EventFeature::Gifts EventFeature::giftsOf(const Data& rows) {
    Gifts gifts;
    for (const auto& row : rows) gifts.push_back(itemFrom(row));
    return gifts;
}

bool EventFeature::checkRoom(Client& client, const Gifts& gifts, int potion, int count) {
    // The trial needs a copy. The price goes out first, as paying may empty a cell, and the gifts
    // go in one after the other, so that they compete for the same cells.
    auto bag = client.hero->bag;
    const auto* price = findIn(bag, Item::Potion, potion);
    if (price && price->count >= count) lowerCountBy(bag, Item::Potion, potion, count);
    for (const auto& gift : gifts) {
        if (putInto(bag, gift, bagCells(game.world))) continue;
        showDialog(game, client, "bagIsFull");
        return false;
    }
    return true;
}

void EventFeature::give(Client& client, const Gifts& gifts) {
    for (const auto& gift : gifts) game.give(client, gift);
}

bool EventFeature::presentGifts(Client& client, const std::string& title, const Gifts& gifts, int kind,
                                int chestPicture) {
    if (!checkRoom(client, gifts)) return false;
    give(client, gifts);
    send(client, SHOW_GIFT, "B", {kind}, [&](myWriter& out) {
        if (chestPicture >= 0) out.writeShort(chestPicture);
        out.writeUTF(title);
        out.writeUTF("");
        writeGifts(out, gifts, client.language);
    });
    return true;
}

bool EventFeature::charge(Client& client, int potion, int count) {
    if (game.take(client, Item::Potion, potion, count)) return true;
    showDialog(
        game, client, "youNeed",
        {std::to_string(count), nameOf(game.world, {.category = Item::Potion, .kind = potion}, client.language)});
    return false;
}

void EventFeature::writeGift(myWriter& out, const char* layout, const Item& gift, int language) const {
    // Copied, because category and count belong to this gift and not to the entry of its kind.
    auto kind = *kindOf(game.world, gift);
    kind.set("category", gift.category);
    kind.set("count", gift.count);
    write(out, layout, kind, language);
}

void EventFeature::writeGifts(myWriter& out, const Gifts& gifts, int language) const {
    out.writeByte(int(gifts.size()));
    for (const auto& gift : gifts) writeGift(out, "B category, U name, S picture, I count, B colour=0", gift, language);
}

}  // namespace server
