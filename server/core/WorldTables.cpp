// The data tables and records of the world, as they are sent to clients.
#include <algorithm>

#include "server/core/Clock.h"
#include "server/core/World.h"

namespace server {

// Data.h explains these layouts, at write(). The second "id" of a potion is the number of its description.
const char* const World::potionLayout =
    "S id, S picture, U name, S id, I price=0, S ruby=0, B trade=0, B kind, S delay=0, S value=0, S time=0, U use";
const char* const World::equipmentLayout =
    "S id, U name, B class=0, B slot, S picture, S level=1, B upgrades=0, B colour=0, B trade=0, B lock=0, "
    "B punchedSockets=0, I time=0, S craft=0, B perfect=0, B hiddenPower=-1, B gives{B, S}, B stonesGive=0{B, S}, "
    "B sockets=0, B stones=0{S .}";

namespace {

// Tables that hold nothing but fields of the world's files. World::writeTable puts the others together.
struct Table {
    int kind;
    const char* file;  // the file with the layout's fields
    const char* layout;
};
constexpr const char* allFiles = nullptr;  // for a layout that names files: "materials" is materials.json
const Table tables[] = {
    {2, "rules", "S attributes{U name, B colour=0, B percent=0}"},
    {7, "rules", "S questItems{U .}"},
    {11, allFiles, "B materials{B id, U name, B kind=0, B picture, I price=0, S ruby=0, B trade=0}"},
    // A failed upgrade can lower an item to the level "falls". For white and green items the price is "priceLow".
    {12, "rules", "B upgrades{B level, S rate, B falls, I price, I priceLow, S ruby, S attributes, B materials{BBS}}"},
    {18, "rules",
     "S clanPotions=0{S id, S picture, U name, U about, I price=0, S ruby=0, B trade=0, B kind, S delay=0, S value=0, "
     "S time=0, U use}"},
    {19, "rules", "B upgrades{S rate}, B joinRates{S .}"},  // chances to upgrade, and to join stones into better ones
    {21, "rules", "B longPlayWarning=0"},
    {26, "rules", "B hiddenPowers{U .}"},
    {30, "rules", "B effects{U .}"},
    {31, "rules", "S hairAnimations=0{II}, S hairDescriptions=0{IU}"},  // each entry begins with the hair's number
};

}  // namespace

bool World::tableEndsWithVersion(int kind) {
    for (const int table : {2, 6, 7, 9, 12, 15, 18, 25, 28, 29})
        if (kind == table) return true;
    return false;
}

bool World::writeTable(int kind, int language, myWriter& out) const {
    const auto& rules = files["rules"];
    switch (kind) {
        case 4:
            // For each tile set, the numbers of its first water tile and its first blocking tile. Sets that this world
            // lacks get the usual numbers.
            out.writeByte(2 * 15);
            for (int i = 0; i < 15; i++) {
                const auto* set = files["tiles"].find(std::to_string(i));
                out.writeByte(int(set ? set->number("water", 126) : 126));
                out.writeByte(int(set ? set->number("blocked", 127) : 127));
            }
            return true;
        case 5:
        case 23:
            // Lists which rectangle of a sheet shows which body part. This server has no such sheets, so it lists none.
            out.writeShort(version(language));
            out.writeInt(2);    // how many bytes follow
            out.writeShort(0);  // the length of the list
            return true;
        case 6:
            out.writeShort(maps.rbegin()->first + 1);
            for (int id = 0; id <= maps.rbegin()->first; id++) out.writeUTF(map(id) ? map(id)->name(language) : "");
            return true;
        case 8:
            for (const auto& price : rules["sellPrices"]) out.writeShort(int(price));
            return true;
        case 9: {
            // The table ends at the first number that no thing has. Things with higher numbers are sent one by one, to
            // clients that ask for them.
            int count = 0;
            while (find("things", count)) count++;
            out.writeShort(count);
            for (int id = 0; id < count; id++) writeThing(out, *find("things", id));
            return true;
        }
        case 10: {
            Data villages;
            for (const auto& [id, map] : maps)
                if (map.about->number("village", 0)) villages.add(id);
            write(out, "B .{S .}", villages, language);
            return true;
        }
        case 13: {
            // The exits at which ships lie. Each further ship that lands lies to the left of the last one.
            constexpr int dxOfNextShip = -2;  // in units of 40 pixels, or fewer when many ships lie there
            Data routes;
            for (const auto& [id, map] : maps)
                for (const auto& exit : map.exits) {
                    if (!exit.hasShip()) continue;
                    routes.add(Data::of({id, exit.to, exit.shipSide(), exit.x, exit.yShip(), dxOfNextShip}));
                }
            write(out, "B .{SSSSSS}", routes, language);
            return true;
        }
        case 15:
            out.writeShort(files["monsters"].size());
            for (const auto& monster : files["monsters"]) writeMonster(out, monster, language);
            return true;
        case 17:
            out.writeLong(milliseconds());
            return true;
        case 25:
        case 28: {
            const auto layout = "S potions{" + std::string(potionLayout) + "}";
            write(out, layout, files, language);
            return true;
        }
        default:
            // Tables 18 and 29 hold the same.
            const auto found = std::find_if(std::begin(tables), std::end(tables),
                                            [&](const Table& t) { return t.kind == (kind == 29 ? 18 : kind); });
            if (found == std::end(tables)) return false;
            write(out, found->layout, found->file ? files[found->file] : files, language);
            return true;
    }
}

void World::writeMonster(myWriter& out, const Data& kind, int language) const {
    const bool hasBodyParts = kind.has("head");  // otherwise it is a single picture
    write(out, "S id, U name, S level, S height=40, I hp, B moves", kind, language);
    out.writeBoolean(hasBodyParts);
    out.writeByte(int(kind.number("rank", kind.number("boss", 0))));  // 0: no boss, 1: a boss, 2: a great boss
    write(out, hasBodyParts ? "S head, S hair, B parts{P .}" : "S picture", kind, language);
}

void World::writeThing(myWriter& out, const Data& thing) const {
    const int number = int(thing["picture"]);
    int width = tileSize, height = tileSize;
    if (const auto png = picture(number, 1); png.size() > 24) {
        myReader size(Bytes(png.begin() + 16, png.begin() + 24));  // where a PNG file tells its size
        width = size.readInt();
        height = size.readInt();
    }
    out.writeShort(number);
    out.writeByte(int(thing.number("layer", 3)));
    // Unless the world says otherwise, a thing stands in the middle of its tile's lower edge.
    out.writeShort(int(thing.number("dx", (tileSize - width) / 2)));
    out.writeShort(int(thing.number("dy", tileSize - height)));
    write(out, "B blocks=0{BB}", thing, 0);
}

bool World::writePart(myWriter& out, int id) const {
    const auto* part = files["parts"].find(std::to_string(id));
    if (!part) return false;
    out.writeShort(id);
    write(out, "B kind", *part, 0);
    for (const auto& frame : (*part)["frames"]) write(out, "SBB", frame, 0);  // picture, dx, dy
    return true;
}

}  // namespace server
