// The maps of the local server: whoever edits them learns here what cannot be played.
#include <gtest/gtest.h>
#include <SDL_image.h>

#include <algorithm>
#include <memory>
#include <set>

#include "server/core/World.h"

namespace {

// The world is loaded at the first call and shared by the tests of this file, which only read it.
const server::World& world() {
    static const server::World one("server/world", "build/res");
    return one;
}

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// Null when the picture cannot be loaded, so callers check before they use it. The conversion
// fixes the layout at four bytes a pixel with alpha last, which isPainted relies on.
Surface sheet(int number) {
    const auto file = "build/res/x1/server/" + std::to_string(number) + ".png";
    const Surface raw(IMG_Load(file.c_str()), SDL_FreeSurface);
    return {raw ? SDL_ConvertSurfaceFormat(raw.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr, SDL_FreeSurface};
}

// Cells are 24 pixels square and numbered down the columns, ten to a column: cell 23 starts at x =
// 48, y = 72. One pixel with an alpha above 20 is enough. A cell that reaches beyond the sheet
// counts as unpainted, so no pixel outside is read.
bool isPainted(SDL_Surface& sheet, int cell) {
    const int x = cell / 10 * 24, y = cell % 10 * 24;
    if (x + 24 > sheet.w || y + 24 > sheet.h) return false;
    for (int i = 0; i < 24 * 24; i++)
        if (static_cast<const Uint8*>(sheet.pixels)[(y + i / 24) * sheet.pitch + (x + i % 24) * 4 + 3] > 20)
            return true;
    return false;
}

}  // namespace

TEST(Islands, LeadFromTheirStartToEveryExitAndEverybody) {
    for (const auto& about : world()["maps"]) {
        const auto& map = *world().map(int(about["id"]));
        if (map.isCrossing()) continue;
        const auto& start = about["start"];
        const auto from = map.nearest({int(start[0]), int(start[1])});
        const auto reached = map.waysFrom(from);
        // The ways are stored row by row, hence j * columns + i, and a negative entry means
        // unreached. The start is compared separately, so the result does not depend on what its
        // own entry holds.
        const auto isReached = [&](int x, int y) {
            const auto [i, j] = map.nearest(server::Map::tileOf(x, y));
            return std::pair(i, j) == from || reached.at(size_t(j * map.columns() + i)) >= 0;
        };
        for (const auto& exit : map.exits) {
            EXPECT_TRUE(map.isFree(server::Map::tileOf(exit.x, exit.y)) && isReached(exit.x, exit.y))
                << map.name(1) << ": the way to map " << exit.to;
            EXPECT_NE(world().map(exit.to), nullptr) << map.name(1) << " leads to map " << exit.to;
            const auto [x, y] = world().arrival(map, exit.to);
            EXPECT_TRUE(map.isFree(server::Map::tileOf(x, y))) << map.name(1) << ": who comes from map " << exit.to;
            constexpr int toHisName = 60, toTheNext = 12;
            // His name is taken to stand 60 pixels above him. With an exit at y = 100 and the same
            // x, arriving anywhere from y = 149 to 171 would put the two names on each other.
            EXPECT_FALSE(x == exit.x && std::abs(y - toHisName - exit.y) < toTheNext)
                << map.name(1) << ": his name lies on that of map " << exit.to;
        }
        for (const auto& person : map.people)
            EXPECT_TRUE(isReached(person.x, person.y)) << map.name(1) << ": " << (*person.about)["name"].text(1);
    }
}

// Beside a smaller map there would be nothing but black.
TEST(Islands, AreAtLeastAsLargeAsThePhonesOfPlayers) {
    // At four screen pixels to one of the map, this asks for at least 600 by 270 map pixels.
    constexpr int zoom = 4;
    for (const auto& about : world()["maps"])
        if (const auto& map = *world().map(int(about["id"])); !map.isCrossing())
            EXPECT_TRUE(map.width * zoom >= 2400 && map.height * zoom >= 1080) << map.name(1);
}

TEST(Islands, LetNobodyWalkOnWaterAndPointDownTheirQuays) {
    for (const auto& about : world()["maps"]) {
        const auto& map = *world().map(int(about["id"]));
        if (map.isCrossing() || map.kind() == server::Map::Sea) continue;
        const auto& fills = world()["tiles"][std::to_string(int(about["tiles"])).c_str()]["fills"];
        for (const char* water : {"~", "#"}) {
            // An entry holds the first tile and how many follow from it: [30, 5] would cover tiles
            // 30 to 34. A set without this kind of water gives null, and the loop is skipped.
            const auto* cells = fills.find(water);
            // The first three bytes of tiles are a head, so cell i lies at 3 + i, while blocked
            // has no head.
            for (int i = 0; cells && i < map.columns() * map.rows(); i++)
                if (const int kind = map.tiles[size_t(3 + i)] - int((*cells)[0]); kind >= 0 && kind < (*cells)[1]) {
                    ASSERT_TRUE(map.blocked[size_t(i)]) << map.name(1) << ": tile " << i;
                }
        }
        // A hero at the very edge would stand half outside, so he may enter those columns only beside an exit.
        for (int y = 0; y < map.rows(); y++)
            for (const int x : {0, map.columns() - 1})
                EXPECT_TRUE(!map.isFree({x, y}) || std::ranges::any_of(map.exits,
                                                                       [&](const auto& exit) {
                                                                           // Exits are in pixels and are divided down to tiles.
                                                                           // Two columns to either side and one row up or down
                                                                           // still count as beside the exit.
                                                                           return std::abs(exit.x / 24 - x) <= 2 &&
                                                                                  std::abs(exit.y / 24 - y) <= 1;
                                                                       }))
                    << map.name(1) << ": column " << x << ", row " << y;
        // Clients draw the arrow downwards only near the lower edge; the ship must still be on the map.
        for (const auto& exit : map.exits)
            EXPECT_TRUE(!exit.hasShip() || (exit.y > map.height - 115 && exit.yShip() < map.height)) << map.name(1);
    }
}

TEST(Islands, ShowOnlyWhatIsPainted) {
    // Gathered over all maps and compared at the end, so that one failure lists the missing
    // pictures together.
    std::set<int> missing;
    for (const auto& about : world()["maps"]) {
        const auto& map = *world().map(int(about["id"]));
        if (map.isCrossing()) continue;
        myReader tiles(map.tiles), things(map.things);
        // The head is two bytes and then the number of the tile set, which also picks the sheets:
        // set 2 has 23022 and 23072. What remains is one byte per cell.
        tiles.readBytes(2);
        const int set = tiles.readByte();
        const auto plain = sheet(23020 + set), water = sheet(23070 + set);
        ASSERT_TRUE(plain) << "tile set " << set;
        const auto& cells = world()["tiles"][std::to_string(set).c_str()];
        const int firstWater = int(cells["water"]), firstBlocked = int(cells["blocked"]);
        std::set<int> seen;
        while (tiles.available() > 0) seen.insert(tiles.readByte());
        // Tile n is painted from cell n - 1, so tile 0 has no cell to look at.
        for (const int tile : seen) {
            if (tile == 0) continue;
            EXPECT_TRUE(isPainted(*plain, tile - 1)) << map.name(1) << ": tile " << tile;
            // The client moves all water but that of set 3, of which it moves three cells.
            if (tile < firstWater || tile >= firstBlocked || (set == 3 && tile > 38)) continue;
            // Moving water needs two pictures, the second this many cells after the first. If
            // water began at 31 and blocked tiles at 39, tile 33 would use cells 2 and 10 of the
            // water sheet.
            const int other = set == 3 ? 3 : firstBlocked - firstWater;
            ASSERT_TRUE(water) << "tile set " << set;
            EXPECT_TRUE(isPainted(*water, tile - firstWater) && isPainted(*water, tile - firstWater + other))
                << map.name(1) << ": moving tile " << tile;
        }
        // A count, then for each thing its number and four more bytes, which have to be skipped to
        // reach the next one. The animations follow directly, so a wrong step here would garble
        // them too.
        for (int n = things.readShort(); n > 0; n--) {
            const auto* thing = world().find("things", things.readShort());
            things.readInt();
            const int picture = int((*thing)["picture"]);
            if (picture >= 0 && world().picture(picture, 1).empty()) missing.insert(picture);
        }
        // Animations: "thing;package;column;row;right;down;play;how long".
        for (int n = things.readShort(); n > 0; n--) {
            things.readBytes(things.readByte());
            const auto text = things.readBytes(things.readByte());
            const std::string effect(text.begin(), text.end());
            EXPECT_EQ(std::count(effect.begin(), effect.end(), ';'), 7) << effect;
            // The package is the second field. The number ends at the next semicolon: "3;12;5"
            // gives 12.
            const int number = std::stoi(effect.substr(effect.find(';') + 1));
            myReader package(world().resource("server/ambient" + std::to_string(number), 1));
            ASSERT_GT(package.available(), 4) << "animation " << number;
            EXPECT_EQ(package.readShort(), number);
            EXPECT_LT(package.readShort(), package.available()) << "animation " << number << " has no picture";
        }
    }
    EXPECT_EQ(missing, std::set<int>());
}

// Clients colour, store and join the potions 44 to 79 by their numbers alone.
TEST(Islands, NumberTheirStonesAsClientsDo) {
    constexpr int first = 44, last = 79, strengths = 6;
    for (int id = first; id <= last; id++) {
        const auto* stone = world().find("potions", id);
        ASSERT_TRUE(stone && stone->has("gives")) << id;
        // The potions go in groups of six. 44 to 48 each join to the next number, and 49 is the
        // best of its group, since (49 - 44) % 6 is 5, and joins to nothing.
        const bool isBest = (id - first) % strengths == strengths - 1;
        EXPECT_EQ(stone->number("joinsTo", -1), isBest ? -1 : id + 1);
    }
}
