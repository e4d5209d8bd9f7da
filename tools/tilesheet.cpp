#include "tilesheet.h"

#include <cmath>
#include <cstdio>
#include <map>
#include <vector>

#include "svgsource.h"

namespace art {
namespace {

constexpr int tileSize = 24;
constexpr int rowCount = 10;    // the cells fill a sheet column by column
constexpr int mostCells = 127;  // a map holds its tiles as signed bytes

// The corners of a tile, and the two corners at each of its sides.
constexpr int TOP_LEFT = 1, TOP_RIGHT = 2, BOTTOM_LEFT = 4, BOTTOM_RIGHT = 8, ALL = 15;
constexpr int TOP = 3, LEFT = 5, RIGHT = 10, BOTTOM = 12;

struct Vec {
    double x, y;
};

std::string text(double v) {
    char buffer[32];
    std::snprintf(buffer, sizeof buffer, "%.2f ", v);
    return buffer;
}
std::string text(Vec p) { return text(p.x) + text(p.y); }

// Returns a number from 0 to 1 that looks random, but is the same in each build.
double noise(int seed, int i) {
    const double v = std::sin(seed * 12.9898 + i * 78.233 + 4.1414) * 43758.5453;
    return v - std::floor(v);
}

// How a ground's border runs through a tile. The ground covers `corners`. The border crosses the sides of the tile in
// their middle, so it goes on in the next tile. The tile reaches from 0 to 24, the border from -9 to 33.
class Border {
public:
    Border(int corners, int bumps, double size, double rough)
        : corners(corners), bumps(bumps), size(size), rough(rough) {
        const bool tl = corners & TOP_LEFT, tr = corners & TOP_RIGHT, bl = corners & BOTTOM_LEFT,
                   br = corners & BOTTOM_RIGHT;
        constexpr bool inCorner = true, inRest = false;  // where the ground lies
        if (corners == (TOP_RIGHT | BOTTOM_LEFT) || corners == (TOP_LEFT | BOTTOM_RIGHT)) {
            for (const int corner : {TOP_LEFT, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT})
                if (corners & corner) drawAroundCorner(corner, inCorner);
        } else if (tl + tr + bl + br == 1) {
            drawAroundCorner(corners, inCorner);
        } else if (tl + tr + bl + br == 3) {
            drawAroundCorner(ALL - corners, inRest);
        } else {
            drawStraight();
        }
    }
    std::string area, line;  // SVG paths: around the ground, and along its border only

private:
    // Draws the border around one corner. The ground lies in that corner, or else in the rest of the tile.
    void drawAroundCorner(int corner, bool isInCorner) {
        const Vec c{corner & RIGHT ? 24.0 : 0.0, corner & BOTTOM ? 24.0 : 0.0};
        const double sx = c.x > 0 ? -1 : 1, sy = c.y > 0 ? -1 : 1;  // from the corner into the tile
        std::vector<Vec> points{{c.x + sx * 12, c.y - sy * 9}};
        const int n = std::max(bumps, 3);
        for (int i = 0; i <= n; i++) {
            const double a = M_PI / 2 * i / n;
            const double r = 12 + wobble(i, n);
            points.push_back({c.x + sx * r * std::cos(a), c.y + sy * r * std::sin(a)});
        }
        points.push_back({c.x - sx * 9, c.y + sy * 12});
        add(points, c, isInCorner);
        if (isInCorner) {
            close({{c.x - sx * 9, c.y - sy * 9}});
        } else {
            const Vec far{24 - c.x, 24 - c.y};
            close({{c.x - sx * 9, far.y + sy * 9}, {far.x + sx * 9, far.y + sy * 9}, {far.x + sx * 9, c.y - sy * 9}});
        }
    }
    void drawStraight() {
        const bool isLevel = corners == TOP || corners == BOTTOM;
        const bool isTopOrLeft = corners == TOP || corners == LEFT;
        const int n = std::max(bumps, 4);
        std::vector<Vec> points{{-9, 12}};
        for (int i = 0; i <= n; i++) points.push_back({24.0 * i / n, 12 + wobble(i, n) * 1.2});
        points.push_back({33, 12});
        if (!isLevel)
            for (auto& p : points) std::swap(p.x, p.y);
        const double farInGround = isTopOrLeft ? -200.0 : 224.0;
        add(points, isLevel ? Vec{12, farInGround} : Vec{farInGround, 12}, true /* isGroundThere */);
        const double side = isTopOrLeft ? -9 : 33;
        close(isLevel ? std::vector<Vec>{{33, side}, {-9, side}} : std::vector<Vec>{{side, 33}, {side, -9}});
    }
    // Returns how far the border strays from its line: not at all at the sides of the tile, a little in between.
    double wobble(int i, int n) const {
        return i == 0 || i == n ? 0 : (noise(corners, i) * 2 - 1) * rough * std::sin(M_PI * i / n);
    }
    // Adds the border through these points, with bumps that point away from the ground. `place` lies on one side of the
    // border, and isGroundThere tells whether the ground is on that side.
    void add(const std::vector<Vec>& points, Vec place, bool isGroundThere) {
        std::string d = "M" + text(points[0]);
        d += "L" + text(points[1]);
        for (size_t i = 2; i + 1 < points.size(); i++) {
            const auto a = points[i - 1], b = points[i];
            if (bumps == 0) {
                // Without bumps the border is a smooth curve. The points are its control points: it passes midway
                // between them.
                if (i + 2 < points.size()) {
                    const auto next = points[i + 1];
                    const bool last = i + 2 == points.size() - 1;
                    d += "Q" + text(b) + text(last ? next : Vec{(b.x + next.x) / 2, (b.y + next.y) / 2});
                }
                continue;
            }
            Vec middle{(a.x + b.x) / 2, (a.y + b.y) / 2};
            const double distance = std::hypot(middle.x - place.x, middle.y - place.y);
            const double push = size * (.7 + .6 * noise(corners + 3, int(i))) * (isGroundThere ? 1 : -1);
            middle.x += (middle.x - place.x) / distance * push;
            middle.y += (middle.y - place.y) / distance * push;
            d += "Q" + text(middle) + text(b);
        }
        d += "L" + text(points.back());
        line += d;
        area += d;
    }
    void close(const std::vector<Vec>& points) {
        for (const auto p : points) area += "L" + text(p);
        area += "Z";
    }

    int corners, bumps;
    double size, rough;
};

struct Cell {
    std::string svg;     // {p} in it stands for the phase of the water's movement
    bool moves = false;  // whether it shows water that moves
};

std::string sheet(const std::vector<std::string>& cells) {
    const int columns = (int(cells.size()) + rowCount - 1) / rowCount;
    std::string out = "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" + std::to_string(columns * tileSize) +
                      "\" height=\"" + std::to_string(rowCount * tileSize) + "\">";
    for (size_t i = 0; i < cells.size(); i++)
        out += "<svg x=\"" + std::to_string(int(i) / rowCount * tileSize) + "\" y=\"" +
               std::to_string(int(i) % rowCount * tileSize) + "\" width=\"" + std::to_string(tileSize) +
               "\" height=\"" + std::to_string(tileSize) + "\">" + cells[i] + "</svg>";
    return out + "</svg>";
}

std::string withPhase(std::string svg, int phase) {
    for (auto at = svg.find("{p}"); at != svg.npos; at = svg.find("{p}")) svg.replace(at, 3, std::to_string(phase));
    return svg;
}

void readShape(const std::string& values, double (&shape)[3]) {
    for (const auto& value : split(values, ' ')) {
        if (value.starts_with("bumps=")) shape[0] = std::stod(value.substr(6));
        if (value.starts_with("size=")) shape[1] = std::stod(value.substr(5));
        if (value.starts_with("rough=")) shape[2] = std::stod(value.substr(6));
    }
}

}  // namespace

TileSheet tileSheet(const std::string& description) {
    // For each sign (the character of a ground on maps): the ground's picture in art/lib/ground/, and its attributes.
    std::map<std::string, std::pair<std::string, std::string>> grounds;
    std::vector<Cell> cells;
    std::map<std::string, std::string> lists;  // the entries of "fills", "blends" and so on, as JSON for the server
    std::string order;                         // the signs of all grounds
    int firstWater = 0, firstBlocked = 0;      // the numbers of cells; 0 for none yet
    bool still = false;
    const auto groundOf = [&](const std::string& sign) -> const std::pair<std::string, std::string>& {
        const auto found = grounds.find(sign);
        if (found == grounds.end()) throw SourceError("no ground has the sign " + sign);
        return found->second;
    };
    const auto addCell = [&](const std::string& svg) {
        if (cells.size() == mostCells) throw SourceError("more than 127 cells");
        cells.push_back({svg, firstWater > 0 && firstBlocked == 0 && !still});
    };
    const auto addEntry = [&](const std::string& list, const std::string& key, const std::string& value) {
        lists[list] += (lists[list].empty() ? "" : ", ") + ("\"" + key + "\": ") + value;
    };
    constexpr int bare = -1;  // the variant of a ground on which nothing lies or grows
    const auto symbol = [](const std::pair<std::string, std::string>& ground, int variant) {
        return "<use href=\"lib:ground/" + ground.first + "\" k=\"" + std::to_string(variant) + "\" p=\"{p}\"" +
               ground.second + "/>";  // the ground's own values come last and replace the others
    };
    for (const auto& row : split(description, '\n')) {
        if (row.empty() || row[0] == '#') continue;
        auto columns = split(row, '\t');  // art/README.md explains them
        columns.resize(4);
        const auto &kind = columns[0], &signs = columns[1], &picture = columns[2];
        const auto values = asAttributes(columns[3]);
        const int firstOfRow = int(cells.size()) + 1;
        if (kind == "water") {
            firstWater = firstOfRow;
        } else if (kind == "blocked") {
            firstBlocked = firstOfRow;
        } else if (kind == "ground") {
            grounds[signs] = {picture, values};
            order += signs;
        } else if (kind == "patches") {
            addEntry(kind, signs, "\"" + columns[2] + "\"");
        } else if (kind == "still") {
            still = true;  // water from here on does not move
        } else if (kind == "cell") {
            addCell(symbol(groundOf(signs), 0));
        } else if (kind == "fill") {
            const int count = std::stoi(columns[2]);
            for (int k = 0; k < count; k++) addCell(symbol(groundOf(signs), k));
            addEntry("fills", signs, "[" + std::to_string(firstOfRow) + ", " + std::to_string(count) + "]");
        } else if (kind == "blend") {
            const auto& over = groundOf(signs.substr(0, 1));
            const auto& under = groundOf(signs.substr(1));
            double shape[3] = {0, 0, 1};  // bumps, their size, roughness
            readShape(columns[3], shape);
            for (int corners = 1; corners < 15; corners++) {
                const Border border(corners, int(shape[0]), shape[1], shape[2]);
                addCell(symbol(under, bare) + "<use href=\"lib:edge/" + picture + "\" p=\"{p}\" n=\"" +
                        std::to_string(corners) + "\" d=\"" + border.area + "\" line=\"" + border.line + "\"" +
                        over.second + values + "/>");
            }
            addEntry("blends", signs, std::to_string(firstOfRow));
        } else if (kind == "meet") {
            // Tiles where three grounds meet: the first covers a side, each of the others a corner of the other side.
            const auto &over = groundOf(signs.substr(0, 1)), &one = groundOf(signs.substr(1, 1)),
                       &other = groundOf(signs.substr(2, 1));
            double shape[3] = {0, 0, 1};
            readShape(columns[3], shape);
            for (const int side : {RIGHT, LEFT, BOTTOM, TOP})
                for (const bool turned : {false, true}) {
                    // `other` fills the tile, `one` covers `half` of it, and then `over` covers `side`.
                    const int half = side == RIGHT || side == LEFT ? (turned ? BOTTOM : TOP) : (turned ? RIGHT : LEFT);
                    const Border borderOfOne(half, int(shape[0]), shape[1], shape[2]), borderOfOver(side, 0, 0, .4);
                    addCell(symbol(other, bare) + "<use href=\"lib:edge/lawn\" d=\"" + borderOfOne.area + "\" line=\"" +
                            borderOfOne.line + "\"" + one.second + "/><use href=\"lib:edge/" + picture + "\" d=\"" +
                            borderOfOver.area + "\" line=\"" + borderOfOver.line + "\"" + over.second + "/>");
                }
            addEntry("meets", signs, std::to_string(firstOfRow));
        } else if (kind == "tile") {
            // Pieces of a pier, for example. 0: its whole width, 1: its right edge, 2: its left edge, 3: in between.
            for (int piece = 0; piece < 4; piece++) addCell(symbol({picture, values}, piece));
            std::string under;  // the ground around the tile
            for (const auto& value : split(columns[3], ' '))
                if (value.starts_with("under=")) under = value.substr(6);
            addEntry("tiles", signs, "[" + std::to_string(firstOfRow) + ", \"" + under + "\"]");
        } else {
            throw SourceError("no row is called \"" + kind + "\"");
        }
    }
    const int end = int(cells.size()) + 1;
    if (!firstBlocked) firstBlocked = end;
    if (!firstWater) firstWater = firstBlocked;

    TileSheet out;
    std::vector<std::string> plain, water;
    for (const auto& cell : cells) plain.push_back(withPhase(cell.svg, 0));
    for (const int phase : {-1, 1})
        for (const auto& cell : cells)
            if (cell.moves) water.push_back(withPhase(cell.svg, phase));
    out.tiles = sheet(plain);
    if (!water.empty()) out.water = sheet(water);
    out.cells = "{\"water\": " + std::to_string(firstWater) + ", \"blocked\": " + std::to_string(firstBlocked) +
                ", \"order\": \"" + order + "\"";
    for (const char* list : {"fills", "blends", "meets", "tiles", "patches"})
        out.cells += ",\n  \"" + std::string(list) + "\": {" + lists[list] + "}";
    out.cells += "}";
    return out;
}

}  // namespace art
