#include "figures.h"

#include <cairo.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <memory>
#include <set>
#include <sstream>

#include "svgsource.h"

namespace art {
namespace fs = std::filesystem;
namespace {

constexpr int kPostures = 62;
// For each posture and each kind of part: the number of the part's picture, and the x and y where it is drawn.
constexpr int kTable[kPostures][6][3] = {
#include "../src/world/postures.inc"
};
// The kinds of parts, in the order of kTable, and the numbers by which the game knows these kinds.
enum Column { HEAD, LEGS, BODY, WEAPON, HAT, HAIR };
constexpr int kKind[] = {0, 2, 1, 3, 4, 5};

// The side of the square that a part is drawn in, and where the drawing's origin lies in it.
constexpr int kPaper = 128, kXOrigin = 64, kYOrigin = 96;

struct XY {
    double x = 0, y = 0;
};
XY operator+(XY a, XY b) { return {a.x + b.x, a.y + b.y}; }
XY operator-(XY a, XY b) { return {a.x - b.x, a.y - b.y}; }
XY operator*(XY a, double f) { return {a.x * f, a.y * f}; }

struct Arm {
    XY hand;      // relative to the neck
    double bend;  // how far the elbow sticks out, to the right of the way from shoulder to hand
};
struct BodyPose {
    XY hip;  // relative to the neck
    Arm front, rear;
    bool isRearArmInFront = false;  // of the chest
};
struct Foot {
    XY at;        // relative to the hip
    double turn;  // by how many degrees the toes point up
    double bend;  // how far the knee sticks out ahead
};
struct LegPose {
    XY hip;  // relative to the legs' place in the table
    Foot far, near;
};
struct WeaponPose {
    int bodyPicture = 0;                 // which picture of the body holds the weapon
    std::map<std::string, double> turn;  // in degrees, for each way of holding it: 0 points ahead, 90 up
};

struct Postures {
    BodyPose body[20];
    LegPose legs[15];
    WeaponPose weapon[24];
};

std::string number(double v) {
    char text[32];
    std::snprintf(text, sizeof text, "%.2f", v);
    return text;
}
std::string point(XY p) { return number(p.x) + " " + number(p.y); }

std::istream& operator>>(std::istream& in, XY& p) { return in >> p.x >> p.y; }
std::istream& operator>>(std::istream& in, Arm& a) { return in >> a.hand >> a.bend; }
std::istream& operator>>(std::istream& in, Foot& f) { return in >> f.at >> f.turn >> f.bend; }

Postures readPostures(const fs::path& file) {
    Postures all;
    std::istringstream lines(readFile(file.string()));
    std::vector<std::string> holds;
    for (std::string line; std::getline(lines, line);) {
        std::istringstream in(line);
        std::string what;
        size_t i = 0;
        if (!(in >> what) || what[0] == '#') continue;
        if (what == "hold") {  // names the columns of the weapon lines: the ways to hold a weapon
            for (std::string name; in >> name;) holds.push_back(name);
            continue;
        }
        in >> i;
        bool known = true;
        if (what == "body" && i < 20) {
            auto& b = all.body[i];
            in >> b.hip >> b.front >> b.rear >> b.isRearArmInFront;
        } else if (what == "legs" && i < 15) {
            auto& l = all.legs[i];
            in >> l.hip >> l.far >> l.near;
        } else if (what == "weapon" && i < 24) {
            in >> all.weapon[i].bodyPicture;
            for (const auto& name : holds) in >> all.weapon[i].turn[name];
        } else {
            known = false;
        }
        if (!known || !in) throw SourceError("figures/postures.txt: cannot read " + line);
    }
    return all;
}

// Returns where the table puts a part's picture, in the first posture that shows it.
XY tablePoint(Column column, int picture) {
    for (const auto& posture : kTable)
        if (posture[column][0] == picture) return {double(posture[column][1]), double(posture[column][2])};
    return {};
}
XY headOf(int bodyPicture) {
    for (const auto& posture : kTable)
        if (posture[BODY][0] == bodyPicture) return {double(posture[HEAD][1]), double(posture[HEAD][2])};
    return {};
}
XY neckOf(int bodyPicture) { return headOf(bodyPicture) + XY{7, 18}; }

// -- Descriptions of parts -------------------------------------------------------------------------------------------

struct Description {
    Node root;
    std::string from;  // the source file
    const std::string& operator[](const char* key) const {
        static const std::string none;
        const auto* value = root.find(key);
        return value ? *value : none;
    }
    // Returns the description's values as attributes, for the symbols that draw the part.
    std::string values() const {
        std::string out;
        for (const auto& [key, value] : root.attributes)
            if (key != "xmlns") out += " " + key + "=\"" + value + "\"";
        // Without a colour of their own, sleeves have that of the shirt.
        if (root.find("c") && !root.find("sleeve")) out += " sleeve=\"" + (*this)["c"] + "\"";
        return out;
    }
    // Returns the description's drawing of that name as a <part> element, which makes it usable as lib:NAME in the
    // same SVG. Without such a drawing the element is empty.
    std::string symbol(const std::string& name) const {
        std::string out = "<part name=\"" + name + "\"" + values() + ">";
        for (const auto& child : root.children)
            if (child.name == name)
                for (const auto& node : child.children) out += write(node);
        return out + "</part>";
    }
};

std::vector<Description> descriptions(const fs::path& art, const std::string& folder) {
    std::vector<Description> out;
    if (!fs::exists(art / "figures" / folder)) return out;
    for (const auto& entry : fs::directory_iterator(art / "figures" / folder)) {
        if (entry.path().extension() != ".svg") continue;
        const auto from = "figures/" + folder + "/" + entry.path().filename().string();
        try {
            out.push_back({parse(readFile(entry.path().string())), from});
        } catch (const std::exception& e) {
            throw SourceError(from + ": " + e.what());
        }
    }
    std::sort(out.begin(), out.end(), [](auto& a, auto& b) { return a.from < b.from; });
    return out;
}

std::string svgWith(const std::string& symbols, const std::string& content) {
    const auto side = std::to_string(kPaper);
    return "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" + side + "\" height=\"" + side + "\">" + symbols +
           "<g transform=\"translate(" + std::to_string(kXOrigin) + "," + std::to_string(kYOrigin) + ")\">" + content +
           "</g></svg>";
}

// -- Drawing ---------------------------------------------------------------------------------------------------------

// Returns the beginning of the curve from `a` over `b` to `c`. `share` says how much of it: 1 is the whole curve.
std::string curve(XY a, XY b, XY c, double share) {
    const auto ab = a + (b - a) * share, bc = b + (c - b) * share;
    return "M" + point(a) + " Q" + point(ab) + " " + point(ab + (bc - ab) * share);
}
// Returns the point that lies `pixels` to the right of the middle of the way from `a` to `b`.
XY besideMiddle(XY a, XY b, double pixels) {
    const auto way = b - a;
    const double length = std::max(.1, std::hypot(way.x, way.y));
    return (a + b) * .5 + XY{-way.y, way.x} * (pixels / length);
}

// Returns a piece of the curve from `a` over `b` to `c` as two lines. `from` and `to` are 0 at the curve's beginning
// and 1 at its end.
std::string pieceOfCurve(XY a, XY b, XY c, double from, double to) {
    const auto at = [&](double t) { return a * ((1 - t) * (1 - t)) + b * (2 * t * (1 - t)) + c * (t * t); };
    return "M" + point(at(from)) + " L" + point(at((from + to) / 2)) + " " + point(at(to));
}

std::string arm(const Description& outfit, XY shoulder, XY hand, double bend, bool rear) {
    const auto elbow = besideMiddle(shoulder, hand, bend);
    const auto& length = outfit["sleeves"];
    const double sleeve = length == "none" ? 0 : length == "short" ? .4 : .86;  // how much of the arm it covers
    const auto cuff = outfit["cuff"].empty() ? "" : pieceOfCurve(shoulder, elbow, hand, sleeve - .1, sleeve + .06);
    return "<use href=\"lib:figure/arm\"" + outfit.values() + " way=\"" + curve(shoulder, elbow, hand, 1) +
           "\" cloth=\"" + (sleeve > 0 ? curve(shoulder, elbow, hand, sleeve) : "") + "\" wrist=\"" + cuff +
           "\" hx=\"" + number(hand.x) + "\" hy=\"" + number(hand.y) + "\" rear=\"" + (rear ? "1" : "0") + "\"/>";
}

std::string body(const Description& outfit, const BodyPose& pose, XY neck) {
    const auto down = pose.hip * (1 / 12.);  // in the torso's drawing the hip is 12 pixels below the neck
    // The shoulders tilt half as much as the back.
    const auto across = XY{.5 * std::max(.6, down.y) + .5, -.5 * down.x};
    const auto at = [&](double x, double y) { return neck + across * x + down * y; };
    const auto rear = arm(outfit, at(4.7, 2.2), neck + pose.rear.hand, pose.rear.bend, true);
    const auto front = arm(outfit, at(-4.7, 2.2), neck + pose.front.hand, pose.front.bend, false);
    const auto torso = "<use href=\"lib:figure/torso\"" + outfit.values() + " transform=\"matrix(" + point(across) +
                       " " + point(down) + " " + point(neck) + ")\"/>";
    return svgWith(outfit.symbol("torso") + outfit.symbol("over"),
                   pose.isRearArmInFront ? torso + rear + front : rear + torso + front);
}

// Draws a shirt by itself, for an icon.
std::string shirt(const Description& outfit) {
    std::string sleeves;
    for (const int side : {-1, 1}) {
        const XY shoulder{side * 4.7, 2.2}, end{side * 9.4, 7.6};
        if (outfit["sleeves"] != "none")
            sleeves += "<use href=\"lib:figure/arm\"" + outfit.values() + " bare=\"0\" cloth=\"" +
                       curve(shoulder, besideMiddle(shoulder, end, -side), end, 1) + "\"/>";
    }
    return svgWith(outfit.symbol("torso") + outfit.symbol("over"),
                   sleeves + "<use href=\"lib:figure/torso\"" + outfit.values() + "/>");
}

std::string leg(const Description& outfit, XY hip, const Foot& foot, bool far) {
    const auto ankle = hip + foot.at + XY{0, -3.4};
    const auto knee = besideMiddle(hip, ankle, foot.bend);
    const auto& length = outfit["length"];
    const double cloth = length == "short" ? .4 : length == "knee" ? .66 : 1;  // how much of the leg it covers
    return "<use href=\"lib:figure/leg\"" + outfit.values() + " way=\"" + curve(hip, knee, ankle, 1) + "\" cloth=\"" +
           curve(hip, knee, ankle, cloth) + "\" shin=\"" + pieceOfCurve(hip, knee, ankle, .72, 1) + "\" ax=\"" +
           number(ankle.x) + "\" ay=\"" + number(ankle.y) + "\" turn=\"" + number(foot.turn) + "\" far=\"" +
           (far ? "1" : "0") + "\"/>";
}

// Draws one leg of a pair of trousers, for an icon. The foot is `spread` away from the middle, the hip .6 of that.
std::string trouser(const Description& outfit, XY spread, bool far) {
    return leg(outfit, spread * .6, {{spread.x * .4, 13}, 0, 0}, far);
}

std::string legs(const Description& outfit, const LegPose& pose, XY placeInTable) {
    const auto hip = placeInTable + pose.hip;
    return svgWith("", leg(outfit, hip + XY{-2.2, 0}, pose.far, true) + leg(outfit, hip + XY{2, 0}, pose.near, false));
}

std::string weapon(const Description& d, const WeaponPose& pose, const Postures& postures) {
    const auto& body = postures.body[pose.bodyPicture];
    const auto neck = neckOf(pose.bodyPicture);
    const auto hand = neck + body.front.hand;
    const auto weaponAt = [](XY at, double turn) {
        return "<g transform=\"translate(" + point(at) + ") rotate(" + number(turn) +
               ")\"><use href=\"lib:weapon\"/></g>";
    };
    // Gloves are drawn over both hands, in the direction of the arm.
    if (d["hold"] == "gloves") {
        std::string both;
        for (const auto& [arm, shoulder] : {std::pair(body.rear, XY{4.7, 2.2}), {body.front, XY{-4.7, 2.2}}}) {
            const auto way = arm.hand - besideMiddle(shoulder, arm.hand, arm.bend);
            both += weaponAt(neck + arm.hand, std::atan2(way.y, way.x) * 180 / M_PI + 180);  // the drawing points left
        }
        return svgWith(d.symbol("weapon"), both);
    }
    const auto turn = pose.turn.find(d["hold"].empty() ? "blade" : d["hold"]);
    if (turn == pose.turn.end()) throw SourceError(d.from + ": nobody holds a thing like a " + d["hold"]);
    return svgWith(d.symbol("weapon"), weaponAt(hand, turn->second) + "<use href=\"lib:figure/fist\"" + d.values() +
                                           " x=\"" + number(hand.x) + "\" y=\"" + number(hand.y) + "\"/>");
}

// Distances in pixels. Head, hair and hat have different places in kTable, but their drawings have the same origin.
constexpr XY kFromHeadPlaceToOrigin{-4, -1}, kFromHairPlaceToHeadPlace{3, 2}, kFromHatPlaceToHeadPlace{4, 2};

// How many pictures a part can have, and how many parts there can be. The pictures of all parts are numbered together.
constexpr int kMostPictures = 24, kMostParts = 697;
// Returns the file of a part's picture: server/10000 to 19999, then server/26000 and on. The numbers between are taken.
std::string pathOf(int number) { return "server/" + std::to_string((number < 10000 ? 10000 : 16000) + number); }
constexpr int kIconSide = 20;

// Returns how far from its place in kTable a part's picture is drawn. `picture` counts from the part's `first` one.
XY offsetFromTable(const Index& index, int column, int first, int picture) {
    const auto found = index.find(pathOf(first + picture));
    if (found == index.end()) return {};
    const XY cornerInDrawing{double(found->second.x - kXOrigin), double(found->second.y - kYOrigin)};
    if (column == HEAD) return cornerInDrawing + kFromHeadPlaceToOrigin;
    if (column == HAIR) return cornerInDrawing + kFromHeadPlaceToOrigin + kFromHairPlaceToHeadPlace;
    if (column == HAT) return cornerInDrawing + kFromHeadPlaceToOrigin + kFromHatPlaceToHeadPlace;
    // Other parts are drawn with their origin between the figure's feet. kTable measures from there, too.
    return cornerInDrawing - tablePoint(Column(column), picture);
}

// Returns an SVG transform for a head, hair or a hat. The last picture of each shows the head bowed.
std::string turnOfHead(bool isBowed) { return isBowed ? "rotate(-13 11 18)" : "rotate(0)"; }

}  // namespace

Figures::Figures(const fs::path& art) {
    if (!fs::exists(art / "figures")) return;
    const auto postures = readPostures(art / "figures/postures.txt");
    for (const auto& outfit : descriptions(art, "outfits")) {
        std::vector<std::string> bodies, trousers;
        for (int i = 0; i < 20; i++) bodies.push_back(body(outfit, postures.body[i], neckOf(i)));
        for (int i = 0; i < 15; i++) trousers.push_back(legs(outfit, postures.legs[i], tablePoint(LEGS, i)));
        add(outfit["body"], BODY, outfit.from, bodies);
        std::istringstream icon(outfit["icon"]);
        if (std::string body, legs; icon >> body >> legs) {
            addIcon(body, outfit.from, shirt(outfit));
            addIcon(legs, outfit.from,
                    svgWith("", trouser(outfit, {-4, 0}, true) + trouser(outfit, {4, 0}, false) +
                                    "<use href=\"lib:figure/waist\"" + outfit.values() + "/>"));
        }
        if (const auto costume = outfit["costume"]; !costume.empty())
            icons.push_back({"server/" + std::to_string(20000 + std::stoi(costume)), shirt(outfit), outfit.from,
                             false /* not cut */, kIconSide});
        add(outfit["legs"], LEGS, outfit.from, trousers);
    }
    for (const auto& thing : descriptions(art, "weapons")) {
        std::vector<std::string> sources;
        for (const auto& pose : postures.weapon) sources.push_back(weapon(thing, pose, postures));
        const auto* turn = thing["hold"] == "gun" ? "24" : thing["hold"] == "gloves" ? "60" : "135";  // on the icon
        addIcon(thing["icon"], thing.from,
                svgWith(thing.symbol("weapon"),
                        "<g transform=\"rotate(" + std::string(turn) + ")\"><use href=\"lib:weapon\"/></g>"));
        add(thing["part"], WEAPON, thing.from, sources);
    }
    for (const auto& head : descriptions(art, "heads")) {
        std::vector<std::string> sources;
        for (int mood = 0; mood < 5; mood++)
            sources.push_back(svgWith(head.symbol("face"), "<g transform=\"" + turnOfHead(mood == 4) +
                                                               "\"><use href=\"lib:figure/head\"" + head.values() +
                                                               " mood=\"" + std::to_string(mood) + "\"/></g>"));
        add(head["part"], HEAD, head.from, sources);
    }
    for (const auto& [folder, column] : {std::pair("hair", HAIR), {"hats", HAT}})
        for (const auto& thing : descriptions(art, folder)) {
            std::vector<std::string> sources;
            for (int bow = 0; bow < 2; bow++)
                sources.push_back(svgWith(thing.symbol("front"),
                                          "<g transform=\"" + turnOfHead(bow) + "\"><use href=\"lib:front\"/></g>"));
            addIcon(thing["icon"], thing.from, sources[0]);
            add(thing["part"], column, thing.from, sources);
        }
    std::sort(parts.begin(), parts.end(), [](auto& a, auto& b) { return a.ids < b.ids; });
    // The numbers of a part's pictures depend on the part's own number, so that they mostly stay the same when other
    // parts come and go.
    std::set<int> taken;
    for (auto& part : parts) {
        int place = part.ids[0] % kMostParts;
        while (!taken.insert(place).second) place = (place + 1) % kMostParts;
        part.first = place * kMostPictures;
    }
    peopleFile = art / "figures/people.txt";
}

void Figures::add(const std::string& ids, int column, const std::string& from, std::vector<std::string> sources) {
    Part part{{}, column, from, std::move(sources)};
    std::istringstream in(ids);
    for (int id; in >> id;) {
        if (const auto* other = find(id))
            throw SourceError(from + ": part " + std::to_string(id) + " is in " + other->from + " too");
        part.ids.push_back(id);
    }
    if (!part.ids.empty()) parts.push_back(std::move(part));
}

const Figures::Part* Figures::find(int id) const {
    for (const auto& part : parts)
        if (std::find(part.ids.begin(), part.ids.end(), id) != part.ids.end()) return &part;
    return nullptr;
}

void Figures::addIcon(const std::string& number, const std::string& from, const std::string& source) {
    if (!number.empty())
        icons.push_back(
            {"server/" + std::to_string(3000 + std::stoi(number)), source, from, false /* not cut */, kIconSide});
}

void Figures::pictures(std::vector<Picture>& out) const {
    out.insert(out.end(), icons.begin(), icons.end());
    for (const auto& part : parts)
        for (size_t i = 0; i < part.sources.size(); i++)
            out.push_back({pathOf(part.first + int(i)), part.sources[i], part.from, true /* cut */});
}

void Figures::writeParts(const Index& index, const fs::path& file) const {
    std::string out = "{";
    for (const auto& part : parts)
        for (const int id : part.ids) {
            out += (out.size() > 1 ? ",\n\"" : "\n\"") + std::to_string(id) +
                   "\": {\"kind\": " + std::to_string(kKind[part.column]) + ", \"frames\": [";
            for (int i = 0; i < int(part.sources.size()); i++) {
                const auto at = offsetFromTable(index, part.column, part.first, i);
                out += (i ? ",[" : "[") + std::to_string(part.first + i) + "," + std::to_string(int(at.x)) + "," +
                       std::to_string(int(at.y)) + "]";
            }
            out += "]}";
        }
    std::ofstream(file) << out << "\n}\n";
}

// -- Contact sheets: people as the game shows them -------------------------------------------------------------------

namespace {

using Surface = std::shared_ptr<cairo_surface_t>;

class Store {
public:
    Store(const fs::path& folder) : folder(folder) {}
    cairo_surface_t* picture(const std::string& path) {
        auto& known = all[path];
        if (!known)
            known =
                Surface(cairo_image_surface_create_from_png((folder / (path + ".png")).c_str()), cairo_surface_destroy);
        return known.get();
    }

private:
    fs::path folder;
    std::map<std::string, Surface> all;
};

}  // namespace

bool Figures::isOutdated(const fs::path& folder) const {
    const auto sheet = folder / "figures-1.png";
    return fs::exists(peopleFile) &&
           (!fs::exists(sheet) || fs::last_write_time(sheet) < fs::last_write_time(peopleFile));
}

void Figures::sheets(const Index& index, const fs::path& res, const fs::path& folder) const {
    constexpr int zoom = 3, across = 60, high = 76;  // a figure has a cell of `across` by `high` logical pixels
    Store store(res / ("x" + std::to_string(zoom)));
    const auto paint = [&](cairo_t* c, const int* worn, int posture, bool right, int x, int y) {
        // From back to front. The second order is for people who look right.
        static constexpr Column orders[2][6] = {{LEGS, BODY, HEAD, HAIR, HAT, WEAPON},
                                                {LEGS, BODY, WEAPON, HEAD, HAIR, HAT}};
        cairo_set_source_rgba(c, .2, .12, .1, .3);  // the shadow
        cairo_rectangle(c, x - 8 * zoom, y, 16 * zoom, zoom);
        cairo_fill(c);
        for (const auto column : orders[right]) {
            const auto* part = worn[column] < 0 ? nullptr : find(worn[column]);
            if (!part) continue;
            const auto& at = kTable[posture][column];
            const auto offset = offsetFromTable(index, column, part->first, at[0]);
            cairo_save(c);
            cairo_translate(c, x, y);
            if (right) cairo_scale(c, -1, 1);
            cairo_set_source_surface(c, store.picture(pathOf(part->first + at[0])), (at[1] + offset.x) * zoom,
                                     (at[2] + offset.y) * zoom);
            cairo_paint(c);
            cairo_restore(c);
        }
    };
    struct Sheet {
        Surface surface;
        std::shared_ptr<cairo_t> pen;
        Sheet(int columns, int rows)
            : surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, columns * across * zoom, rows * high * zoom),
                      cairo_surface_destroy),
              pen(cairo_create(surface.get()), cairo_destroy) {
            cairo_set_source_rgb(pen.get(), .62, .76, .62);
            cairo_paint(pen.get());
            cairo_set_font_size(pen.get(), 14);
        }
        void write(const fs::path& folder, const std::string& name) const {
            cairo_surface_write_to_png(surface.get(), (folder / ("figures-" + name + ".png")).c_str());
        }
    };
    fs::create_directories(folder);
    struct Person {
        std::string name;
        int worn[6];
    };
    std::vector<Person> all;
    if (!fs::exists(peopleFile)) return;
    std::istringstream lines(readFile(peopleFile.string()));
    for (std::string line; std::getline(lines, line);) {
        std::istringstream in(line);
        Person person;
        if (!(in >> person.name) || person.name[0] == '#') continue;
        for (const auto column : {HEAD, HAIR, HAT, BODY, LEGS, WEAPON})
            if (!(in >> person.worn[column])) throw SourceError("figures/people.txt: six parts are wanted in " + line);
        all.push_back(person);
    }
    // Everybody is shown in a few postures, in the first one also turned to the right.
    constexpr int few[] = {0, 0, 2, 4, 9, 13, 17, 20, 23, 29, 35, 38}, rows = 8;
    for (int from = 0; from < int(all.size()); from += rows) {
        const Sheet sheet(std::size(few), std::min(rows, int(all.size()) - from));
        for (int i = from; i < std::min(from + rows, int(all.size())); i++)
            for (int k = 0; k < int(std::size(few)); k++)
                paint(sheet.pen.get(), all[size_t(i)].worn, few[k], k == 0, (k * across + across / 2) * zoom,
                      ((i - from + 1) * high - 10) * zoom);
        sheet.write(folder, std::to_string(from / rows + 1));
    }
    // People whose names begin with * are also shown in all postures, to the left and to the right, on a web page where
    // they move.
    std::string names;
    for (const auto& person : all) {
        if (person.name[0] != '*') continue;
        names += (names.empty() ? "" : "','") + person.name.substr(1);
        constexpr int columns = 8;
        for (int side = 0; side < 2; side++) {
            const Sheet sheet(columns, (kPostures + columns - 1) / columns);
            for (int posture = 0; posture < kPostures; posture++) {
                const int x = (posture % columns * across + across / 2) * zoom,
                          y = ((posture / columns + 1) * high - 10) * zoom;
                paint(sheet.pen.get(), person.worn, posture, side, x, y);
                cairo_move_to(sheet.pen.get(), x - 28 * zoom, y + 8 * zoom);
                cairo_show_text(sheet.pen.get(), std::to_string(posture).c_str());
            }
            sheet.write(folder, person.name.substr(1) + (side ? "-right" : "-left"));
        }
    }
    std::ofstream(folder / "figures.html") << R"(<!doctype html><meta charset="utf-8"><title>Figures</title>
<style>body{background:#9ec29e}div{display:inline-block;width:180px;height:228px}</style><script>
// One posture a tick, 30 ticks a second, as in the game.
const stand=[0,0,0,0,1,1,1,1,1,0,0,0,0], run=[2,2,2,3,3,3,4,4,4,5,5,5,6,6,6,7,7,7], hurt=[8,8,10,10,10,10];
const cut=[23,23,19,13,13,17,17,17,18,61], punch=[8,8,12,12,35,35,33,35,35,37], kick=[8,27,27,28,29,29,29,28,27,61];
const dash=[43,44,45,52,52,53,53,54,54,61], leap=[55,56,57,57,58,58,59,59,17,18], shoot=[31,31,31,33,33,39,39,41,41,61];
const moves=[stand,run,run,stand,cut,stand,punch,stand,kick,stand,dash,stand,leap,stand,shoot,hurt].flat();
const all=[')" + names + R"('].flatMap(n=>['left','right'].map(side=>{
  const d=document.createElement('div'); d.style.backgroundImage=`url(figures-${n}-${side}.png)`; return d}));
onload=()=>document.body.append(...all);
let t=0; setInterval(()=>{const f=moves[t++%moves.length];
  for(const d of all) d.style.backgroundPosition=`${-180*(f%8)}px ${-228*Math.floor(f/8)}px`},33);
</script>
)";
}

}  // namespace art
