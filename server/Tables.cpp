// The data tables and records of the world, as they go over the wire.
#include <chrono>

#include "server/World.h"

namespace server {

namespace {

// Pairs of an attribute and its value, with their count before them.
void writeAttributes(myWriter& out, const json& pairs) {
    // The count goes out as one byte, then a byte and a short for each pair, so [[3, 250]] becomes
    // 1, 3, 250.
    out.writeByte(int(pairs.size()));
    for (const auto& pair : pairs) {
        out.writeByte(pair.at(0));
        out.writeShort(pair.at(1));
    }
}

// Writes no count, because the tables differ in its width: callers put it in front, kind 7 as a
// short, kinds 26 and 30 as a byte.
void writeNames(myWriter& out, const json& names, int language) {
    for (const auto& name : names) out.writeUTF(say(name, language));
}

// Gives back a copy, not a reference, so a temporary such as json::array() may be passed as the
// default.
json valueOr(const json& object, const char* field, json other) {
    return object.contains(field) ? object.at(field) : other;
}

}  // namespace

bool World::isVersioned(int kind) const {
    for (const int versioned : {2, 6, 7, 9, 12, 15, 18, 25, 28, 29})
        if (kind == versioned) return true;
    return false;
}

// Writes one table in the layout that its kind fixes. The order and width of the fields are the
// format, so moving a line changes what a reader gets. Fields taken with at() must be there and
// throw when they are missing; those taken with value() fall back to their default. The
// constructor of World runs several of these tables, so a missing field in one of them already
// stops the start.
bool World::table(int kind, int language, myWriter& out) const {
    const auto& rules = files.at("rules");
    // The width is that of the count, not of the entries: 1 means a byte, anything else a short.
    // With width 1 the number of entries has to fit into a byte.
    const auto list = [&](const json& entries, int width, auto write) {
        if (width == 1)
            out.writeByte(int(entries.size()));
        else
            out.writeShort(int(entries.size()));
        for (const auto& entry : entries) write(entry);
    };
    const auto shorts = [&](const json& numbers, int width) {
        list(numbers, width, [&](int n) { out.writeShort(n); });
    };
    // Splits the potions by their clan flag. A missing flag counts as false, so a potion falls
    // into exactly one of the two halves and keeps its order there.
    const auto potions = [&](bool clan) {
        auto some = json::array();
        for (const auto& potion : files.at("potions"))
            if (potion.value("clan", false) == clan) some.push_back(potion);
        return some;
    };
    switch (kind) {
        case 2:
            list(rules.at("attributes"), 2, [&](const json& a) {
                out.writeUTF(say(a.at("name"), language));
                out.writeByte(a.value("colour", 0));
                out.writeByte(a.value("percent", 0));
            });
            return true;
        case 4: {
            // First water and first blocking tile of every tile set; a set that is not there has neither.
            const auto& sets = files.at("tiles");
            const int count = 15;
            // Counts bytes, not sets: two for each of the 15 sets, so 30.
            out.writeByte(2 * count);
            // A set is known only by its place, so one that is missing still has to take up its
            // two bytes.
            for (int i = 0; i < count; i++) {
                const auto set = sets.value(std::to_string(i), json::object());
                out.writeByte(set.value("water", 126));
                out.writeByte(set.value("blocked", 127));
            }
            return true;
        }
        case 5:
        case 23: {
            // Body parts are whole pictures here, so the index of their pieces is empty.
            out.writeShort(version(language));
            out.writeInt(2);
            out.writeShort(0);
            return true;
        }
        case 6: {
            // The maps are ordered by id, so the last key is the highest. Ids count from 0, hence
            // one name more than that. There must be at least one map, or there is no last key to
            // read.
            out.writeShort(maps.rbegin()->first + 1);
            for (int id = 0; id <= maps.rbegin()->first; id++) {
                const auto* found = map(id);
                // No ids are sent, so a gap needs an empty name to keep the later ones in place:
                // with maps 0 and 3, four names go out and the middle two are empty.
                out.writeUTF(found ? say(found->about.at("name"), language) : "");
            }
            return true;
        }
        case 7:
            out.writeShort(int(rules.at("questItems").size()));
            writeNames(out, rules.at("questItems"), language);
            return true;
        case 8:
            // No count goes in front, so a reader has to know how many prices there are.
            for (const int price : rules.at("sellPrices")) out.writeShort(price);
            return true;
        case 9: {
            // Things with higher numbers are told one by one, to those who ask.
            int count = 0;
            while (!find("things", count).is_null()) count++;
            // Counting stopped at the first id that is missing: with things 0, 1, 2 and 100 this
            // is 3.
            out.writeShort(count);
            for (int id = 0; id < count; id++) writeThing(out, find("things", id));
            return true;
        }
        case 10: {
            json villages = json::array();
            // The walk goes by rising id, so the list is sorted whatever the order in the file.
            for (const auto& [id, map] : maps)
                if (map.about.value("village", false)) villages.push_back(id);
            shorts(villages, 1);
            return true;
        }
        case 11:
            list(files.at("materials"), 1, [&](const json& m) {
                out.writeByte(m.at("id"));
                out.writeUTF(say(m.at("name"), language));
                out.writeByte(m.value("kind", 0));
                out.writeByte(m.at("picture"));
                out.writeInt(m.value("price", 0));
                out.writeShort(m.value("ruby", 0));
                out.writeByte(m.value("trade", 1));
            });
            return true;
        case 12:
            list(rules.at("upgrades"), 1, [&](const json& u) {
                out.writeByte(u.at("level"));
                out.writeShort(u.at("rate"));
                out.writeByte(u.at("falls"));
                out.writeInt(u.at("price"));
                out.writeInt(u.at("priceLow"));
                out.writeShort(u.at("ruby"));
                out.writeShort(u.at("attributes"));
                // A list within the record, with its own byte count, so upgrades may need
                // different numbers of materials.
                list(u.at("materials"), 1, [&](const json& m) {
                    out.writeByte(m.at(0));
                    out.writeByte(m.at(1));
                    out.writeShort(m.at(2));
                });
            });
            return true;
        case 13:
            list(rules.at("seaRoutes"), 1, [&](const json& route) {
                // Exactly six numbers go out for each route: a shorter one throws in at(), and of
                // a longer one the rest is left out.
                for (int i = 0; i < 6; i++) out.writeShort(route.at(size_t(i)));
            });
            return true;
        case 15:
            list(files.at("monsters"), 2, [&](const json& m) { writeMonster(out, m, language); });
            return true;
        // The server's clock in milliseconds. It differs from call to call, which rules out a
        // version for it.
        case 17:
            out.writeLong(std::chrono::duration_cast<std::chrono::milliseconds>(
                              std::chrono::system_clock::now().time_since_epoch())
                              .count());
            return true;
        case 18:
        case 29:
            list(potions(true), 2, [&](const json& p) { writePotion(out, p, language); });
            return true;
        case 19:
            // Two empty lists, each nothing but a zero byte as its count.
            shorts(json::array(), 1);
            shorts(json::array(), 1);
            return true;
        case 21:
            out.writeByte(0);
            return true;
        case 25:
        case 28:
            list(potions(false), 2, [&](const json& p) { writePotion(out, p, language); });
            return true;
        case 26:
            out.writeByte(int(rules.at("hiddenPowers").size()));
            writeNames(out, rules.at("hiddenPowers"), language);
            return true;
        case 30:
            out.writeByte(int(rules.at("effects").size()));
            writeNames(out, rules.at("effects"), language);
            return true;
        case 31:
            out.writeShort(0);
            out.writeShort(0);
            return true;
        // Nothing has been written on this path, so the caller's buffer is as it was before.
        default:
            return false;
    }
}

// The flag for "head" decides how the record ends: without a head comes one picture, with it head,
// hair and worn parts. An entry with a head therefore needs "hair" and "parts" too, and its
// "picture" is not read.
void World::writeMonster(myWriter& out, const json& kind, int language) const {
    out.writeShort(kind.at("id"));
    out.writeUTF(say(kind.at("name"), language));
    out.writeShort(kind.at("level"));
    out.writeShort(kind.value("height", 40));
    out.writeInt(kind.at("hp"));
    out.writeByte(kind.at("moves"));
    out.writeBoolean(kind.contains("head"));
    out.writeByte(kind.value("boss", 0));
    if (!kind.contains("head")) return out.writeShort(kind.at("picture"));
    out.writeShort(kind.at("head"));
    out.writeShort(kind.at("hair"));
    writeParts(out, kind.at("parts"));
}

// Clan potions carry their description, the others the number under which clients ask for it.
void World::writePotion(myWriter& out, const json& potion, int language) const {
    out.writeShort(potion.at("id"));
    out.writeShort(potion.at("picture"));
    out.writeUTF(say(potion.at("name"), language));
    // The same test by which table() splits the potions, so the records within one table have one
    // shape: texts in kinds 18 and 29, a second copy of the id in 25 and 28.
    if (potion.value("clan", false))
        out.writeUTF(say(potion.at("about"), language));
    else
        out.writeShort(potion.at("id"));
    out.writeInt(potion.value("price", 0));
    out.writeShort(potion.value("ruby", 0));
    out.writeByte(potion.value("trade", 1));
    out.writeByte(potion.at("kind"));
    out.writeShort(potion.value("delay", 0));
    out.writeShort(potion.value("value", 0));
    out.writeShort(potion.value("time", 0));
    out.writeUTF(say(potion.at("use"), language));
}

void World::writeThing(myWriter& out, const json& thing) const {
    const int number = thing.at("picture");
    int width = tileSize, height = tileSize;
    // In a PNG file the signature and the head of the first chunk take 16 bytes; width and height
    // follow with four bytes each. A picture that is not there comes back empty and leaves both at
    // one tile. Size 1 is read because the offsets below are reckoned against tileSize.
    if (const auto png = picture(number, 1); png.size() > 24) {
        myReader size(Bytes(png.begin() + 16, png.begin() + 24));
        width = size.readInt();
        height = size.readInt();
    }
    out.writeShort(number);
    out.writeByte(thing.value("layer", 3));
    // Unless the world says otherwise, a thing stands in the middle of its tile's lower edge.
    out.writeShort(thing.value("dx", (tileSize - width) / 2));
    // For a picture 48 wide and 60 high, dx is (24 - 48) / 2 = -12 and dy is 24 - 60 = -36, so it
    // sticks out evenly to both sides and upwards.
    out.writeShort(thing.value("dy", tileSize - height));
    const auto blocks = valueOr(thing, "blocks", json::array());
    out.writeByte(int(blocks.size()));
    for (const auto& cell : blocks) {
        out.writeByte(cell.at(0));
        out.writeByte(cell.at(1));
    }
}

// Describes a piece as its entry in the data has it, not one that somebody owns: no Item is read
// here, so what workshops would add goes out as zero, -1 or an empty list. These fields still take
// their place in the record, or those after them would shift.
void World::writeEquipment(myWriter& out, const json& item, int language) const {
    out.writeShort(item.at("id"));
    out.writeUTF(say(item.at("name"), language));
    out.writeByte(item.value("class", 0));
    out.writeByte(item.at("slot"));
    out.writeShort(item.at("picture"));
    out.writeShort(item.value("level", 1));
    out.writeByte(0);  // upgrades
    out.writeByte(item.value("colour", 0));
    out.writeByte(item.value("trade", 1));
    out.writeByte(0);   // lock
    out.writeByte(0);   // second kind of sockets
    out.writeInt(0);    // for ever
    out.writeShort(0);  // crafting
    out.writeByte(0);   // perfect
    out.writeByte(-1);  // no hidden power
    writeAttributes(out, item.at("gives"));
    writeAttributes(out, json::array());  // of stones
    out.writeByte(0);                     // sockets
    out.writeByte(0);                     // stones in them
}

// Index and level belong to the caller and are written as given; the rest comes from the skill's
// entry. Unlike equipment, a skill may do without "gives" and then sends an empty list.
void World::writeSkill(myWriter& out, const json& skill, int index, int level, int language) const {
    out.writeShort(index);
    out.writeShort(skill.at("id"));
    out.writeShort(skill.at("picture"));
    out.writeByte(skill.value("kind", 1));
    out.writeByte(skill.value("helps", 0));
    out.writeUTF(say(skill.at("name"), language));
    out.writeShort(skill.at("effect"));
    out.writeShort(skill.at("range"));
    out.writeByte(skill.value("targets", 1));
    out.writeShort(skill.value("spread", 0));
    out.writeInt(skill.value("damage", 0));
    out.writeShort(skill.value("mana", 0));
    out.writeInt(skill.value("delay", 0));
    out.writeByte(skill.value("hits", 1));
    out.writeUTF(say(skill.at("about"), language));
    out.writeByte(level);
    out.writeShort(0);  // on its way to the next level
    out.writeByte(0);   // no relic
    writeAttributes(out, valueOr(skill, "gives", json::array()));
    out.writeByte(0);  // no special effect
    out.writeByte(0);  // relic level
    out.writeByte(0);  // ... and its progress
}

bool World::writePart(myWriter& out, int id) const {
    // How many frames a part has, looked up by its kind, which must therefore be 0 to 5.
    static const int frames[] = {5, 20, 15, 24, 2, 2};
    const auto& parts = files.at("parts");
    const auto found = parts.find(std::to_string(id));
    // Leaves before the first write, so an unknown id adds nothing to the buffer.
    if (found == parts.end()) return false;
    const int kind = found->at("kind");
    out.writeShort(id);
    out.writeByte(kind);
    // The frames go out without a count, as the kind already tells it. With kind 2 and "first" 200
    // these are the fifteen pictures 200 to 214, each with offsets 0, 0. A "frames" list needs at
    // least as many entries as its kind has frames, or at() throws.
    for (int i = 0; i < frames[kind]; i++) {
        // Either [picture, dx, dy] for each frame, or pictures in a row that need no offset.
        const auto frame = found->contains("frames") ? found->at("frames").at(size_t(i))
                                                     : json{found->at("first").get<int>() + i, 0, 0};
        out.writeShort(frame.at(0));
        out.writeByte(frame.at(1));
        out.writeByte(frame.at(2));
    }
    return true;
}

}  // namespace server
