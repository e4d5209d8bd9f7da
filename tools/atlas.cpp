// Paints each map of the local server as one picture in BUILD/contact, for those who draw and build maps. Crossings
// (see Map::isCrossing) have no tiles and are left out.
//   atlas WORLD BUILD [ID [ZOOM]]
#include <cairo.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <iostream>
#include <memory>

#include "engine/Files.h"
#include "engine/MainThread.h"
#include "engine/Video.h"
#include "game/Camera.h"
#include "map/LoadMap.h"
#include "map/MapBackGround.h"
#include "platform/mGraphics.h"
#include "server/core/World.h"
#include "ui/GameCanvas.h"
#include "ui/MainScreen.h"
#include "world/MainObject.h"

namespace {

using server::tileSize;

int zoom = 2;     // the width and height of a logical pixel, in real pixels
std::string res;  // the folder of the painted pictures

struct Picture {
    cairo_surface_t* s = nullptr;
    explicit Picture(const std::string& path)
        : s(cairo_image_surface_create_from_png((res + "/x" + std::to_string(zoom) + "/" + path + ".png").c_str())) {
        if (cairo_surface_status(s) != CAIRO_STATUS_SUCCESS) std::cerr << "no picture " << path << "\n";
    }
    ~Picture() { cairo_surface_destroy(s); }
    double w() const { return double(cairo_image_surface_get_width(s)) / zoom; }
    double h() const { return double(cairo_image_surface_get_height(s)) / zoom; }
};

const Picture& picture(const std::string& path) {
    static std::map<std::string, std::unique_ptr<Picture>> all;
    auto& one = all[path];
    if (!one) one = std::make_unique<Picture>(path);
    return *one;
}

struct Canvas {
    int w, h;
    cairo_surface_t* s;
    cairo_t* c;
    Canvas(int w, int h)
        : w(w), h(h), s(cairo_image_surface_create(CAIRO_FORMAT_RGB24, w * zoom, h * zoom)), c(cairo_create(s)) {}
    ~Canvas() {
        cairo_destroy(c);
        cairo_surface_destroy(s);
    }
    void fill(int rgb, double x, double y, double fw, double fh) {
        cairo_set_source_rgb(c, (rgb >> 16 & 255) / 255.0, (rgb >> 8 & 255) / 255.0, (rgb & 255) / 255.0);
        cairo_rectangle(c, x * zoom, y * zoom, fw * zoom, fh * zoom);
        cairo_fill(c);
    }
    // Draws the part (sx, sy, sw, sh) of a picture, or the whole picture when `sw` is 0.
    void draw(const std::string& path, double x, double y, double sx = 0, double sy = 0, double sw = 0, double sh = 0,
              bool mirror = false) {
        const auto& p = picture(path);
        if (sw == 0) {
            sw = p.w();
            sh = p.h();
        }
        cairo_save(c);
        cairo_rectangle(c, x * zoom, y * zoom, sw * zoom, sh * zoom);
        cairo_clip(c);
        if (mirror) {
            cairo_translate(c, (x + x + sw) * zoom, 0);
            cairo_scale(c, -1, 1);
        }
        cairo_set_source_surface(c, p.s, (x - sx) * zoom, (y - sy) * zoom);
        cairo_paint(c);
        cairo_restore(c);
    }
    void save(const std::string& path) {
        cairo_surface_write_to_png(s, path.c_str());
        std::cout << path << "\n";
    }
};

// Paints background `id` behind a map, as players see it. The land begins at y = `base`.
void paintSky(Canvas& to, int id, int base, int map) {
    using namespace engine;
    if (!GameCanvas::loadmap) {
        Resources::open(res);
        mGraphics::zoomLevel = zoom;
        GameCanvas::loadmap = make<LoadMap>();
        MainScreen::cameraMain = make<Camera>();
    }
    auto& ground = *GameCanvas::loadmap;
    ground.idMap = map;
    MotherCanvas::w = ground.maxWMap = to.w;
    MotherCanvas::h = ground.maxHMap = to.h;
    video::open(to.w * zoom, to.h * zoom, "atlas");
    const auto back = make<MapBackGround>();
    back->setBackGround(int8_t(id), int16_t(to.h - base));
    video::begin();
    const auto g = make<mGraphics>();
    back->paint(*g);  // loads the pictures of the clouds
    back->paint(*g);
    const auto seen = video::pixels();
    cairo_surface_flush(to.s);
    const int stride = cairo_image_surface_get_stride(to.s);
    for (int y = 0; y < to.h * zoom; y++)
        std::memcpy(cairo_image_surface_get_data(to.s) + y * stride, &seen[size_t(y * to.w * zoom)],
                    size_t(to.w * zoom) * sizeof(Argb));
    cairo_surface_mark_dirty(to.s);
    video::close();
}

// Paints a person with the body parts that the server gives him.
void paintPerson(Canvas& to, const server::World& world, const server::Data& look, int x, int y) {
    const auto& parts = look["parts"];
    // The column of each part in MainObject::CharInfo, and the part's number, in the order in which they are drawn.
    const std::pair<int, int64_t> worn[] = {{1, parts[5]},     {2, parts[3]}, {0, look["head"]},
                                            {5, look["hair"]}, {4, parts[1]}, {3, parts[0]}};
    for (const auto& [column, id] : worn) {
        const auto* part = id < 0 ? nullptr : world["parts"].find(std::to_string(id));
        if (!part) continue;
        const auto& at = MainObject::CharInfo[0][column];
        const auto& frame = (*part)["frames"][at[0]];
        const int number = int(frame[0]);
        to.draw("server/" + std::to_string(number + (number < 10000 ? 10000 : 16000)), x + at[1] + int(frame[1]),
                y + at[2] + int(frame[2]));
    }
}

// Paints a monster that has one picture with its frames below each other.
void paintBeast(Canvas& to, const server::Data& kind, int x, int y) {
    // The number of frames in the picture, for each value of "moves" in monsters.json.
    constexpr int frames[] = {5, 7, 8, 5, 7, 6, 6, 1, 2, 5, 4, 7, 6, 1, 4, 9, 6, 4, 4, 2, 1, 5};
    constexpr int flying = 12;  // the "moves" of monsters that fly
    const int moves = int(kind["moves"]);
    const auto path = "server/" + std::to_string(1000 + int(kind["picture"]));
    const auto& strip = picture(path);
    const double h = strip.h() / frames[moves];
    to.draw(path, x - strip.w() / 2, y - h - (moves == flying ? 30 : 0), 0, 0, strip.w(), h);
}

// How a thing or an animation is drawn. For an animation `picture` is -N, and its package is server/ambientN.
struct Kind {
    int picture, layer, dx, dy;
};

void paintMap(const server::World& world, const server::Map& map, const std::string& file) {
    Canvas to(map.width, map.height);
    paintSky(to, int((*map.about)["sky"][0]), map.height - map.heightBelowHorizon, map.id);

    myReader tiles(map.tiles);
    const int columns = tiles.readByte(), rows = tiles.readByte(), set = tiles.readByte();
    struct Placed {
        Kind kind;
        int x, y;
    };
    std::vector<Placed> placed;
    myReader things(map.things);
    for (int n = things.readShort(); n > 0; n--) {
        const int id = things.readShort(), x = things.readShort() * tileSize, y = things.readShort() * tileSize;
        myWriter out;
        world.writeThing(out, *world.find("things", id));
        myReader kind(out.getData());
        Kind k{kind.readShort(), kind.readByte(), kind.readShort(), kind.readShort()};
        placed.push_back({k, x, y});
    }
    // Animations are shown with their first frame.
    for (int n = things.readShort(); n > 0; n--) {
        things.readBytes(things.readByte());
        const auto bytes = things.readBytes(things.readByte());
        int thing, package, x, y, dx, dy;
        if (std::sscanf(std::string(bytes.begin(), bytes.end()).c_str(), "%d;%d;%d;%d;%d;%d", &thing, &package, &x, &y,
                        &dx, &dy) == 6)
            placed.push_back({{-package, 3, dx, dy}, x * tileSize, y * tileSize});
    }
    std::stable_sort(placed.begin(), placed.end(), [](auto& a, auto& b) { return a.y < b.y; });
    const auto layer = [&](int wanted) {
        for (const auto& p : placed)
            if (p.kind.layer != wanted) {
            } else if (p.kind.picture >= 0) {
                to.draw("server/" + std::to_string(p.kind.picture), p.x + p.kind.dx, p.y + p.kind.dy);
            } else {
                const auto name = "server/ambient" + std::to_string(-p.kind.picture);
                const auto package = world.resource(name, 1);
                // Its bytes 8 and 9 are the width and height of the first frame.
                if (package.size() > 10) to.draw(name, p.x + p.kind.dx, p.y + p.kind.dy, 0, 0, package[8], package[9]);
            }
    };
    layer(0);
    layer(1);
    for (int y = 0; y < rows; y++)
        for (int x = 0; x < columns; x++)
            if (const int t = tiles.readByte(); t > 0)
                to.draw("server/" + std::to_string(23020 + set), x * tileSize, y * tileSize, (t - 1) / 10 * tileSize,
                        (t - 1) % 10 * tileSize, tileSize, tileSize);
    for (int i = 2; i < 6; i++) layer(i);
    // Last come the people, the monsters and the exits.
    const auto mark = [&](int rgb, int x, int y) {
        cairo_arc(to.c, x * zoom, y * zoom, 6 * zoom, 0, 7);
        cairo_set_source_rgba(to.c, (rgb >> 16) / 255.0, (rgb >> 8 & 255) / 255.0, (rgb & 255) / 255.0, .7);
        cairo_fill(to.c);
    };
    for (const auto& one : map.people)
        if (one.about->has("head"))
            paintPerson(to, world, *one.about, one.x, one.y);
        else
            mark(0x2040ff, one.x, one.y);
    for (const auto& one : map.monsters) {
        const auto& kind = *world.find("monsters", int((*one.about)["kind"]));
        if (kind.has("head"))
            paintPerson(to, world, kind, one.x, one.y);
        else
            paintBeast(to, kind, one.x, one.y);
    }
    for (const auto& exit : map.exits) mark(0xffffff, exit.x, exit.y);
    to.save(file);
}

}  // namespace

int main(int argc, char** argv) {
    if (argc < 3) {
        std::cerr << "usage: atlas WORLD BUILD [ID [ZOOM]]\n";
        return 2;
    }
    const std::string build = argv[2];
    const int id = argc > 3 ? std::atoi(argv[3]) : -1;
    if (argc > 4) zoom = std::clamp(std::atoi(argv[4]), 1, 4);
    res = build + "/res";
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    engine::MainThread::claim();
    try {
        const server::World world(argv[1], res);
        for (const auto& about : world["maps"])
            if (const int number = int(about["id"]); (id < 0 || number == id) && !world.map(number)->isCrossing())
                paintMap(world, *world.map(number), build + "/contact/map-" + std::to_string(number) + ".png");
    } catch (const std::exception& e) {
        std::cerr << "atlas: " << e.what() << "\n";
        return 1;
    }
    return 0;
}
