// Builds maps from rows of signs, which server/world/README.md explains.
#include <algorithm>
#include <cmath>
#include <functional>
#include <map>

#include "server/core/World.h"

namespace server {
namespace {

// Returns a "random" number from 0 to 1 that is the same for the same place each time the world is built.
double noise(int x, int y, int seed) {
    uint32_t v = uint32_t(x) * 374761393u + uint32_t(y) * 668265263u + uint32_t(seed) * 2246822519u;
    v = (v ^ (v >> 13)) * 1274126177u;
    return double((v ^ (v >> 16)) & 0xffff) / 65536;
}

// Returns a "random" number from 0 to 1, like noise(), that changes only slowly from place to place.
double smoothNoise(double x, double y, int seed) {
    const int i = int(std::floor(x)), j = int(std::floor(y));
    const double u = x - i, v = y - j;
    const auto mix = [](double a, double b, double t) { return a + (b - a) * t * t * (3 - 2 * t); };
    return mix(mix(noise(i, j, seed), noise(i + 1, j, seed), u),
               mix(noise(i, j + 1, seed), noise(i + 1, j + 1, seed), u), v);
}

class Builder {
public:
    Builder(const Data& about, const Data& tileSet, const Data& things)
        : about(about), tileSet(tileSet), things(things) {
        rows = about["rows"].texts();
        width = int(rows.at(0).size());
        height = int(rows.size());
        if (height > 127 || width > 127) throw std::runtime_error("more than 127 tiles");
        for (int y = 0; y < height; y++)
            if (int(rows[size_t(y)].size()) != width)
                throw std::runtime_error("row " + std::to_string(y) + " has another length");
        order = tileSet["order"].text(0);
        while (skyRows < height && rows[size_t(skyRows)].find_first_not_of(' ') == std::string::npos) skyRows++;
    }

    Map build() {
        placeThings();
        layGround();
        Map map;
        map.width = width * tileSize;
        map.height = height * tileSize;
        // The horizon lies right below the rows of sky, or "lift" pixels higher.
        map.heightBelowHorizon = (height - skyRows) * tileSize + int(about.number("lift", 0));
        myWriter tiles;
        tiles.writeByte(width);
        tiles.writeByte(height);
        tiles.writeByte(int(about["tiles"]));
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) tiles.writeByte(cell(x, y));
        map.tiles = tiles.getData();
        growRim();
        closeTiles();

        myWriter all;
        all.writeShort(count);
        all.write(placed.getData());
        all.writeShort(int(ambient.size()));
        for (const auto& effect : ambient) {
            all.writeByte(0);  // an empty name, which nobody reads
            all.writeByte(int(effect.size()));
            for (const char c : effect) all.writeByte(c);
        }
        map.things = all.getData();
        return map;
    }

private:
    bool isGround(char sign) const { return order.find(sign) != std::string::npos; }
    bool fillsTile(char sign) const { return tileSet["tiles"].has({&sign, 1}); }
    char sign(int x, int y) const {
        return rows[size_t(std::clamp(y, skyRows, height - 1))][size_t(std::clamp(x, 0, width - 1))];
    }

    void place(const Data& thing, int x, int y) {
        if (thing["picture"] >= 0 || thing.has("blocks")) {
            placed.writeShort(int(thing["id"]));
            placed.writeShort(x);
            placed.writeShort(y);
            count++;
        }
        // A thing may carry animations, whose fields things.json explains. An animation is placed in the row below, so
        // that it is painted after the thing.
        const auto* moves = thing.find("moves");
        for (int i = 0; moves && i < moves->size(); i++) {
            const auto& moving = (*moves)[i];
            const auto field = [&](int n, int otherwise) { return n < moving.size() ? int(moving[n]) : otherwise; };
            std::string text;
            for (const int v : {int(thing["id"]), field(0, 0), x, y + 1, tileSize / 2 + field(1, 0), field(2, 0),
                                field(3, 1), field(4, 0)})
                text += (text.empty() ? "" : ";") + std::to_string(v);
            ambient.push_back(text);
        }
    }
    const Data& thing(const char* field, const std::string& wanted) const {
        for (const auto& thing : things)
            if (const auto* found = thing.find(field); found && found->text(0) == wanted) return thing;
        throw std::runtime_error(std::string("no thing has the ") + field + " " + wanted);
    }

    // Places the map's things. Replaces their signs in the rows by the ground to the left or, if there is none, by
    // `plain`.
    void placeThings() {
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) {
                auto& here = rows[size_t(y)][size_t(x)];
                if (here == ' ' || isGround(here) || fillsTile(here)) continue;
                place(thing("sign", std::string(1, here)), x, y);
                here = x > 0 && rows[size_t(y)][size_t(x - 1)] != ' ' ? rows[size_t(y)][size_t(x - 1)] : plain;
            }
        if (const auto* named = about.find("things"))
            for (const auto& places : *named)
                for (const auto& at : places) place(thing("name", places.name), int(at[0]), int(at[1]));
    }

    // Returns the ground at the corner where four tiles meet. A sign in the rows tells the ground at the lower left
    // corner of its tile.
    char& corner(int x, int y) {
        return corners[size_t(std::clamp(y, 0, height) * (width + 1) + std::clamp(x, 0, width))];
    }

    void layGround() {
        corners.assign(size_t((width + 1) * (height + 1)), ' ');
        // True for islands in the sky, whose land ends in the air.
        const auto endsInSky = tileSet["blends"].has(std::string(1, plain) + " ");
        for (int y = 0; y <= height; y++)
            for (int x = 0; x <= width; x++) {
                auto here = endsInSky && y <= skyRows ? ' ' : sign(x, y - 1);
                // A pier or a quay fills its tile. Under it lies the ground that the tile set names. If the tile set
                // names none, the ground to the left goes on.
                for (int i = x; fillsTile(here); i--) {
                    const auto under = tileSet["tiles"][std::string(1, here)][1].text(0);
                    here = !under.empty() ? under[0] : i > 0 ? sign(i - 1, y - 1) : plain;
                }
                corner(x, y) = here;
            }
        // If the tile set has no border for two grounds that touch, a third ground is put between them, like a beach.
        for (bool again = true; again;) {
            again = false;
            for (int y = 0; y <= height; y++)
                for (int x = 0; x <= width; x++)
                    for (const auto& [i, j] : {std::pair{1, 0}, {0, 1}, {1, 1}, {-1, 1}}) {
                        if (x + i < 0 || x + i > width || y + j > height) continue;
                        auto *a = &corner(x, y), *b = &corner(x + i, y + j);
                        if (*a == *b || isSkyOrQuay(*a) || isSkyOrQuay(*b) || canMeet(*a, *b)) continue;
                        if (order.find(*a) > order.find(*b)) std::swap(a, b);  // so that *a gives way
                        const char next = stepTowards(*a, *b);
                        if (next != *a) {
                            *a = next;
                            again = true;
                        }
                    }
        }
        // Inside some grounds grow patches of another ground.
        for (const auto& patch : tileSet["patches"]) {
            const auto before = corners;
            for (int y = 0; y <= height; y++)
                for (int x = 0; x <= width; x++) {
                    bool inside = y > skyRows + 1;
                    for (int j = -1; j <= 1; j++)
                        for (int i = -1; i <= 1; i++) {
                            const auto at =
                                size_t(std::clamp(y + j, 0, height) * (width + 1) + std::clamp(x + i, 0, width));
                            inside = inside && before[at] == patch.name[0];
                        }
                    if (inside && corner(x, y) == patch.name[0] &&
                        smoothNoise(x / 3.1, y / 2.3, int(about["id"])) > .56)
                        corner(x, y) = patch.text(0)[0];
                }
        }
    }
    static constexpr char underQuay = '*';  // what tile sets call the ground under a quay; cell() replaces it
    static bool isSkyOrQuay(char ground) { return ground == ' ' || ground == underQuay; }
    bool canMeet(char a, char b) const {
        const auto& blends = tileSet["blends"];
        return blends.has(std::string{a, b}) || blends.has(std::string{b, a});
    }
    // Returns the first step of the shortest way from one ground to another, over grounds that meet.
    char stepTowards(char from, char to) const {
        std::string seen(1, to);
        for (size_t i = 0; i < seen.size(); i++)
            for (const char next : order)
                if (seen.find(next) == std::string::npos && canMeet(next, seen[i])) {
                    if (next == from) return seen[i];
                    seen += next;
                }
        return from;
    }

    // Returns the number of the cell of the tile set that shows this tile.
    int cell(int x, int y) {
        const char own = rows[size_t(y)][size_t(x)];
        if (fillsTile(own)) {
            const int firstCell = int(tileSet["tiles"][std::string(1, own)][0]);
            const auto goesOn = [&](int i) { return i < 0 || i >= width || rows[size_t(y)][size_t(i)] == own; };
            return firstCell + goesOn(x - 1) + 2 * goesOn(x + 1);
        }
        // The grounds at the tile's corners: upper left, upper right, lower left, lower right.
        char at[4] = {corner(x, y), corner(x + 1, y), corner(x, y + 1), corner(x + 1, y + 1)};
        const bool endsInSky = tileSet["blends"].has(std::string(1, plain) + " ");
        if (!endsInSky) {
            if (own == ' ') return 0;
            for (int i = 0; i < 2; i++)
                if (at[i] == ' ') at[i] = at[i + 2];
        }
        // A corner under a quay takes the ground above or below it or, if the quay is there too, the ground beside it.
        for (int i = 0; i < 4; i++)
            if (at[i] == underQuay) at[i] = at[i ^ 2] != underQuay ? at[i ^ 2] : at[i ^ 1];
        // Looks for a cell in which two grounds meet. The best cell matches the tile at the most corners.
        int best = 0, mostMatchingCorners = 0;
        for (const char over : at)
            for (const char under : at) {
                const auto* blend = tileSet["blends"].find(std::string{over, under});
                if (over == under || !blend) continue;
                int bits = 0, matchingCorners = 0;
                for (int i = 0; i < 4; i++) {
                    bits += at[i] == over ? 1 << i : 0;
                    matchingCorners += at[i] == over || at[i] == under;
                }
                if (matchingCorners > mostMatchingCorners) {
                    mostMatchingCorners = matchingCorners;
                    best = int(*blend) + bits - 1;
                }
                if (mostMatchingCorners == 4) return best;
            }
        // Looks for a cell in which three grounds meet: grounds[0] at two corners, the others at one corner each.
        for (const auto& firstCell : tileSet["meets"]) {
            const auto& grounds = firstCell.name;
            const bool over[4] = {at[0] == grounds[0], at[1] == grounds[0], at[2] == grounds[0], at[3] == grounds[0]};
            // For each side of the tile: its two corners, and the two opposite them.
            const int sides[4][4] = {{1, 3, 0, 2}, {0, 2, 1, 3}, {2, 3, 0, 1}, {0, 1, 2, 3}};
            for (int i = 0; i < 4; i++) {
                const auto& [a, b, c, d] = sides[i];
                if (!over[a] || !over[b]) continue;
                if (at[c] == grounds[1] && at[d] == grounds[2]) return int(firstCell) + 2 * i;
                if (at[c] == grounds[2] && at[d] == grounds[1]) return int(firstCell) + 2 * i + 1;
            }
        }
        if (best) return best;
        const char ground = std::all_of(at, at + 4, [&](char c) { return c == at[0]; }) ? at[0] : own;
        const auto* fill = tileSet["fills"].find({&ground, 1});
        if (!fill) return 0;
        const int firstCell = int((*fill)[0]), kinds = int((*fill)[1]);
        // The last kind is the rarest: a mushroom, a shell. Right below the horizon, where growRim() puts things, all
        // tiles are of the first kind, which is bare.
        const double r = y == skyRows ? 0 : noise(x, y, int(about["id"]));
        return firstCell + (r < .6 ? 0 : r > .98 ? kinds - 1 : int((r - .6) / .38 * std::max(1, kinds - 1)));
    }

    // Places grass, reeds, snow or walls along the upper edge of the land, where it meets the sky.
    void growRim() {
        for (int x = 0; x < width;) {
            std::vector<const Data*> fitting;
            for (const auto& thing : things)
                if (const auto* rim = thing.find("rim");
                    rim && (*rim)[0] == about["tiles"] && (*rim)[1].text(0)[0] == corner(x, skyRows + 1))
                    fitting.push_back(&thing);
            if (fitting.empty() || skyRows == 0) {
                x++;
                continue;
            }
            const auto& thing = *fitting[size_t(noise(x, skyRows, 7) * double(fitting.size()))];
            place(thing, x, skyRows);
            x += int(thing["rim"][2]);
        }
    }

    // Keeps heroes off the water (on sea maps: off the land), and off the columns at the map's sides, where they would
    // stand half outside. Lays invisible barriers over these tiles, each as long as possible.
    void closeTiles() {
        constexpr int most = 16;                              // tiles that the longest barrier closes
        std::map<int, const Data*, std::greater<>> barriers;  // by how many tiles they close
        for (const auto& thing : things)
            if (thing.has("closes")) barriers[int(thing["closes"])] = &thing;
        for (int y = skyRows; y < height; y++)
            for (int x = 0; x < width;) {
                int closedTiles = 0;
                while (x + closedTiles < width && closedTiles < most && isClosed(x + closedTiles, y)) closedTiles++;
                const auto barrier = barriers.lower_bound(closedTiles);  // the longest that fits
                if (barrier != barriers.end()) place(*barrier->second, x, y);
                x += barrier != barriers.end() ? barrier->first : 1;
            }
    }
    bool isClosed(int x, int y) {
        const bool atSea = about.number("kind", 0) == Map::Sea;
        return (atSea ? isLand(x, y) : isWater(x, y)) || isEdge(x, y, atSea ? 2 : 1);
    }
    // Returns whether a tile is too near to the map's left or right side. Tiles beside an exit never are, as heroes
    // come in there.
    bool isEdge(int x, int y, int breadth) const {
        if (x >= breadth && x < width - breadth) return false;
        const auto* exits = about.find("exits");
        for (int i = 0; exits && i < exits->size(); i++)
            if (const auto& exit = (*exits)[i]; std::abs(exit["x"] - x) <= 2 && std::abs(exit["y"] - y) <= 1)
                return false;
        return true;
    }
    bool isLand(int x, int y) {
        int waterCorners = 0;
        for (const auto& [i, j] : {std::pair{0, 0}, {1, 0}, {0, 1}, {1, 1}})
            waterCorners += corner(x + i, y + j) == '~' || corner(x + i, y + j) == '#';
        return waterCorners < 2;
    }
    bool isWater(int x, int y) { return !fillsTile(rows[size_t(y)][size_t(x)]) && !isLand(x, y); }

    static constexpr char plain = '.';  // the ground where the map names no other
    const Data &about, &tileSet, &things;
    std::vector<std::string> rows;
    std::string order;          // the signs of all grounds; where two cannot meet, the earlier in this list gives way
    std::string corners;        // the ground at each corner, row by row
    int width = 0, height = 0;  // in tiles
    int skyRows = 0;            // how many rows at the top show only the sky
    int count = 0;              // how many things have been placed
    myWriter placed;            // these things, as clients get them
    std::vector<std::string> ambient;  // the animations, as clients get them
};

}  // namespace

Map World::build(const Data& about) const { return Builder(about, tileSet(about), files["things"]).build(); }

}  // namespace server
