#include "tilesheet.h"

#include <cmath>
#include <cstdio>
#include <map>
#include <vector>

#include "svgsource.h"

namespace art {
namespace {

constexpr int kTile = 24;
constexpr int kColumn = 10;      // how many cells a column of the sheet has
constexpr int kMostCells = 127;  // a map holds its tiles as signed bytes

struct Vec {
    double x, y;
};

std::string text(double v) {
    char buffer[32];
    std::snprintf(buffer, sizeof buffer, "%.2f ", v);
    return buffer;
}
std::string text(Vec p) { return text(p.x) + text(p.y); }

double noise(int seed, int i) {
    const double v = std::sin(seed * 12.9898 + i * 78.233 + 4.1414) * 43758.5453;
    return v - std::floor(v);
}

// How a ground's border runs through a tile. `corners` adds up the corners with that ground: 1 top left, 2 top right, 4
// bottom left, 8 bottom right. The border crosses a side in its middle and at a right angle, so any two tiles meet. A
// tile goes from 0 to 24; the border begins and ends 9 pixels outside.
class Border {
public:
    Border(int corners, int bumps, double size, double rough)
        : corners(corners), bumps(bumps), size(size), rough(rough) {
        const bool tl = corners & 1, tr = corners & 2, bl = corners & 4, br = corners & 8;
        if (corners == 6 || corners == 9) {  // two opposite corners
            for (const int one : {1, 2, 4, 8})
                if (corners & one) drawAroundCorner(one, false);
        } else if (tl + tr + bl + br == 1) {
            drawAroundCorner(corners, false);
        } else if (tl + tr + bl + br == 3) {
            drawAroundCorner(15 - corners, true);
        } else {
            drawStraight();
        }
    }
    std::string area, line;

private:
    // Draws the border around one corner. With `out` the ground lies everywhere else, not in that corner.
    void drawAroundCorner(int corner, bool out) {
        const Vec c{corner & 10 ? 24.0 : 0.0, corner & 12 ? 24.0 : 0.0};
        const double sx = c.x > 0 ? -1 : 1, sy = c.y > 0 ? -1 : 1;
        std::vector<Vec> points{{c.x + sx * 12, c.y - sy * 9}};
        const int n = std::max(bumps, 3);
        for (int i = 0; i <= n; i++) {
            const double a = M_PI / 2 * i / n;
            const double r = 12 + wobble(i, n);
            points.push_back({c.x + sx * r * std::cos(a), c.y + sy * r * std::sin(a)});
        }
        points.push_back({c.x - sx * 9, c.y + sy * 12});
        const bool outward = !out;  // the bumps point away from the ground
        add(points, c, outward);
        if (out) {
            const Vec far{24 - c.x, 24 - c.y};
            close({{c.x - sx * 9, far.y + sy * 9}, {far.x + sx * 9, far.y + sy * 9}, {far.x + sx * 9, c.y - sy * 9}});
        } else {
            close({{c.x - sx * 9, c.y - sy * 9}});
        }
    }
    void drawStraight() {
        const bool level = corners == 3 || corners == 12;
        const bool first = corners == 3 || corners == 5;  // the ground is above, or left
        const int n = std::max(bumps, 4);
        std::vector<Vec> points{{-9, 12}};
        for (int i = 0; i <= n; i++) points.push_back({24.0 * i / n, 12 + wobble(i, n) * 1.2});
        points.push_back({33, 12});
        if (!level)
            for (auto& p : points) std::swap(p.x, p.y);
        add(points, level ? Vec{12, first ? -200.0 : 224.0} : Vec{first ? -200.0 : 224.0, 12}, true);
        const double side = first ? -9 : 33;
        close(level ? std::vector<Vec>{{33, side}, {-9, side}} : std::vector<Vec>{{side, 33}, {side, -9}});
    }
    // Returns how far the border strays from its line: not at all at the sides of the tile, a little in between.
    double wobble(int i, int n) const {
        return i == 0 || i == n ? 0 : (noise(corners, i) * 2 - 1) * rough * std::sin(M_PI * i / n);
    }
    void add(const std::vector<Vec>& points, Vec from, bool outward) {
        std::string d = "M" + text(points[0]);
        d += "L" + text(points[1]);
        for (size_t i = 2; i + 1 < points.size(); i++) {
            const auto a = points[i - 1], b = points[i];
            if (bumps == 0) {
                // Without bumps the line is soft: it runs through the middles between its points, which pull it.
                if (i + 2 < points.size()) {
                    const auto next = points[i + 1];
                    const bool last = i + 2 == points.size() - 1;
                    d += "Q" + text(b) + text(last ? next : Vec{(b.x + next.x) / 2, (b.y + next.y) / 2});
                }
                continue;
            }
            Vec middle{(a.x + b.x) / 2, (a.y + b.y) / 2};
            const double far = std::hypot(middle.x - from.x, middle.y - from.y);
            const double push = size * (.7 + .6 * noise(corners + 3, int(i))) * (outward ? 1 : -1);
            middle.x += (middle.x - from.x) / far * push;
            middle.y += (middle.y - from.y) / far * push;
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
    std::string svg;  // {p} in it stands for the phase of the water's movement
    bool water = false;
};

std::string sheet(const std::vector<std::string>& cells) {
    const int columns = (int(cells.size()) + kColumn - 1) / kColumn;
    std::string out = "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" + std::to_string(columns * kTile) +
                      "\" height=\"" + std::to_string(kColumn * kTile) + "\">";
    for (size_t i = 0; i < cells.size(); i++)
        out += "<svg x=\"" + std::to_string(int(i) / kColumn * kTile) + "\" y=\"" +
               std::to_string(int(i) % kColumn * kTile) + "\" width=\"24\" height=\"24\">" + cells[i] + "</svg>";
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
    std::map<std::string, std::pair<std::string, std::string>> grounds;  // by their sign: the symbol and its values
    std::vector<Cell> cells;
    std::map<std::string, std::string> lists;  // parts of the JSON: fills, blends and so on
    std::string order;
    int firstWater = 0, firstBlocked = 0;
    bool still = false;
    const auto groundOf = [&](const std::string& sign) -> const std::pair<std::string, std::string>& {
        const auto found = grounds.find(sign);
        if (found == grounds.end()) throw SourceError("no ground has the sign " + sign);
        return found->second;
    };
    const auto addCell = [&](const std::string& svg) {
        if (cells.size() == kMostCells) throw SourceError("more than 127 cells");
        cells.push_back({svg, firstWater > 0 && firstBlocked == 0 && !still});
    };
    const auto addEntry = [&](const std::string& list, const std::string& key, const std::string& value) {
        lists[list] += (lists[list].empty() ? "" : ", ") + ("\"" + key + "\": ") + value;
    };
    const auto symbol = [](const std::pair<std::string, std::string>& ground, int k) {
        return "<use href=\"lib:ground/" + ground.first + "\" k=\"" + std::to_string(k) + "\" p=\"{p}\"" +
               ground.second + "/>";  // the ground's own values come last and replace the others
    };
    for (const auto& row : split(description, '\n')) {
        if (row.empty() || row[0] == '#') continue;
        auto cell = split(row, '\t');
        cell.resize(4);
        const auto& kind = cell[0];
        std::string values;
        for (const auto& value : split(cell[3], ' '))
            if (const auto equalsSign = value.find('='); equalsSign != value.npos)
                values += " " + value.substr(0, equalsSign) + "=\"" + value.substr(equalsSign + 1) + "\"";
        const int next = int(cells.size()) + 1;
        if (kind == "water") {
            firstWater = next;
        } else if (kind == "blocked") {
            firstBlocked = next;
        } else if (kind == "ground") {
            grounds[cell[1]] = {cell[2], values};
            order += cell[1];
        } else if (kind == "patches") {
            addEntry(kind, cell[1], "\"" + cell[2] + "\"");
        } else if (kind == "still") {
            still = true;  // water from here on does not move
        } else if (kind == "cell") {
            addCell(symbol(groundOf(cell[1]), 0));
        } else if (kind == "fill") {
            const int count = std::stoi(cell[2]);
            for (int k = 0; k < count; k++) addCell(symbol(groundOf(cell[1]), k));
            addEntry("fills", cell[1], "[" + std::to_string(next) + ", " + std::to_string(count) + "]");
        } else if (kind == "blend") {
            const auto& over = groundOf(cell[1].substr(0, 1));
            const auto& under = groundOf(cell[1].substr(1));
            double shape[3] = {0, 0, 1};  // bumps, their size, roughness
            readShape(cell[3], shape);
            for (int corners = 1; corners < 15; corners++) {
                const Border border(corners, int(shape[0]), shape[1], shape[2]);
                addCell(symbol(under, -1) + "<use href=\"lib:edge/" + cell[2] + "\" p=\"{p}\" n=\"" +
                        std::to_string(corners) + "\" d=\"" + border.area + "\" line=\"" + border.line + "\"" +
                        over.second + values + "/>");
            }
            addEntry("blends", cell[1], std::to_string(next));
        } else if (kind == "meet") {
            // Tiles where three grounds meet: the first covers two corners, each of the others one.
            const auto &over = groundOf(cell[1].substr(0, 1)), &one = groundOf(cell[1].substr(1, 1)),
                       &other = groundOf(cell[1].substr(2, 1));
            double shape[3] = {0, 0, 1};
            readShape(cell[3], shape);
            for (const int side : {10, 5, 12, 3})  // the first ground is right, left, below, above
                for (const bool turned : {false, true}) {
                    const int under = side == 10 || side == 5 ? (turned ? 12 : 3) : (turned ? 10 : 5);
                    const Border lawn(under, int(shape[0]), shape[1], shape[2]), kerb(side, 0, 0, .4);
                    addCell(symbol(other, -1) + "<use href=\"lib:edge/lawn\" d=\"" + lawn.area + "\" line=\"" +
                            lawn.line + "\"" + one.second + "/><use href=\"lib:edge/" + cell[2] + "\" d=\"" +
                            kerb.area + "\" line=\"" + kerb.line + "\"" + over.second + "/>");
                }
            addEntry("meets", cell[1], std::to_string(next));
        } else if (kind == "tile") {
            // `sides` adds up where the thing goes on in the next tile: 1 at the left, 2 at the right.
            for (int sides = 0; sides < 4; sides++) addCell(symbol({cell[2], values}, sides));
            std::string under;  // the ground around the tile
            for (const auto& value : split(cell[3], ' '))
                if (value.starts_with("under=")) under = value.substr(6);
            addEntry("tiles", cell[1], "[" + std::to_string(next) + ", \"" + under + "\"]");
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
            if (cell.water) water.push_back(withPhase(cell.svg, phase));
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
