// Makes the pictures of the game from art/: build/res/x1 to x4, one folder for each zoom level, and contact sheets.
//   pictures ART BUILD                      paints what has changed
//   pictures ART BUILD --look 'point/*' 4   also makes BUILD/contact/look.png: these pictures, at zoom level 4
#include <fcntl.h>
#include <fnmatch.h>
#include <librsvg/rsvg.h>
#include <pango/pangocairo.h>
#include <sys/file.h>

#include <algorithm>
#include <atomic>
#include <cmath>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <functional>
#include <iostream>
#include <mutex>
#include <set>
#include <thread>
#include <utility>

#include "figures.h"
#include "svgsource.h"
#include "tilesheet.h"

namespace fs = std::filesystem;
using art::asAttributes, art::IndexEntry, art::Index, art::Picture, art::SourceError;

namespace {

constexpr int kZooms = 4;
constexpr int kPainterVersion = 2;  // raise this to have every picture painted anew

struct Size {
    int w = 0, h = 0;
};

Size sizeOf(const std::string& svg) {
    const auto head = art::parse(svg.substr(0, svg.find('>')) + "/>");
    const auto side = [&](const char* key) {
        const auto* value = head.find(key);
        const double v = value ? std::atof(value->c_str()) : 0;
        if (v < 1 || v != std::floor(v)) throw SourceError(std::string(key) + " is no whole number");
        return int(v);
    };
    const int w = side("width");
    return {w, side("height")};
}

// -- The sources: each function adds the pictures of one kind --------------------------------------------------------

void addSvgFiles(const fs::path& art, std::vector<Picture>& out) {
    const auto folder = art / "pictures";
    if (!fs::exists(folder)) return;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.path().extension() != ".svg") continue;
        const auto path = fs::relative(entry.path(), folder).replace_extension().generic_string();
        out.push_back({path, art::readFile(entry.path().string()), "pictures/" + path + ".svg"});
    }
}

// Rows of art/glyphs/*.tsv: path, glyph or lib:SYMBOL, size, tint, outline, the symbol's values ("c=$red top=1"). A
// column with "-" or nothing has its usual value.
void addGlyphTables(const fs::path& art, std::vector<Picture>& out) {
    if (!fs::exists(art / "glyphs")) return;
    for (const auto& entry : fs::directory_iterator(art / "glyphs")) {
        if (entry.path().extension() != ".tsv") continue;
        int number = 0;
        for (const auto& line : art::split(art::readFile(entry.path().string()), '\n')) {
            number++;
            if (line.empty() || line[0] == '#') continue;
            auto cells = art::split(line, '\t');
            cells.resize(6);
            for (auto& cell : cells)
                if (cell == "-") cell.clear();
            const auto from = "glyphs/" + entry.path().filename().string() + ":" + std::to_string(number);
            const auto x = cells[2].find('x');
            const auto w = cells[2].substr(0, x);
            const auto h = x == std::string::npos ? w : cells[2].substr(x + 1);
            auto svg = "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" + w + "\" height=\"" + h + "\">";
            if (cells[1].starts_with("lib:"))
                svg += "<use href=\"" + cells[1] + "\" w=\"" + w + "\" h=\"" + h + "\"" +
                       (cells[3].empty() ? "" : " tint=\"" + cells[3] + "\"") + asAttributes(cells[5]) + "/>";
            else
                svg += "<image href=\"glyph:" + cells[1] + "\" width=\"" + w + "\" height=\"" + h + "\" tint=\"" +
                       cells[3] + "\" outline=\"" + (cells[4].empty() ? "1" : cells[4]) + "\"/>";
            out.push_back({cells[0], svg + "</svg>", from});
        }
    }
}

// Calls `take` with the cells of each row of a table, and with the row's file and line, which error messages name.
// Throws when a row has fewer than `columns` cells.
void eachRow(const fs::path& art, const std::string& table, size_t columns,
             const std::function<void(const std::vector<std::string>&, const std::string& from)>& take) {
    if (!fs::exists(art / table)) return;
    int number = 0;
    for (const auto& line : art::split(art::readFile((art / table).string()), '\n')) {
        const auto from = table + ":" + std::to_string(++number);
        if (line.empty() || line[0] == '#') continue;
        const auto cells = art::split(line, '\t');
        if (cells.size() < columns) throw SourceError(from + ": " + std::to_string(columns) + " columns are wanted");
        take(cells, from);
    }
}

// Rows of art/pieces.tsv: path, symbol, x, y, width, height and the symbol's values ("c=$red top=1"). The game builds
// its window frames from pieces. Each frame is drawn whole, as one symbol, and cut here, so that its pieces fit.
void addPieces(const fs::path& art, std::vector<Picture>& out) {
    eachRow(art, "pieces.tsv", 6, [&](const auto& cells, const auto& from) {
        auto svg = "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" + cells[4] + "\" height=\"" + cells[5] +
                   "\"><use href=\"lib:" + cells[1] + "\" x=\"{-(" + cells[2] + ")}\" y=\"{-(" + cells[3] + ")}\"";
        if (cells.size() > 6) svg += asAttributes(cells[6]);
        out.push_back({cells[0], svg + "/></svg>", from});
    });
}

// art/tiles/N.tsv describes tile set N: its sheet is the server's picture 23020 + N, its moving water 23070 + N.
void addTileSheets(const fs::path& art, std::vector<Picture>& out) {
    if (!fs::exists(art / "tiles")) return;
    for (const auto& entry : fs::directory_iterator(art / "tiles")) {
        if (entry.path().extension() != ".tsv") continue;
        const auto from = "tiles/" + entry.path().filename().string();
        const int set = std::stoi(entry.path().stem().string());
        try {
            const auto sheet = art::tileSheet(art::readFile(entry.path().string()));
            out.push_back({"server/" + std::to_string(23020 + set), sheet.tiles, from});
            if (!sheet.water.empty()) out.push_back({"server/" + std::to_string(23070 + set), sheet.water, from});
        } catch (const std::exception& e) {
            throw SourceError(from + ": " + e.what());
        }
    }
}

// Reads a size such as "30x44".
Size readSize(const std::string& text) { return {std::stoi(text), std::stoi(text.substr(text.find('x') + 1))}; }

std::string openingTag(Size size, const std::string& more = "") {
    return "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" + std::to_string(size.w) + "\" height=\"" +
           std::to_string(size.h) + "\"" + more + ">";
}

// Returns a sheet whose frames show one motif of lib/fx/ at different moments. `columns` holds the values for each
// column of the sheet, with "|" in between; those of the first column also hold for the others.
std::string motifSheet(const std::string& motif, Size frame, int count, const std::string& columns,
                       const std::string& more = "") {
    const auto looks = art::split(columns, '|');
    auto svg = openingTag({frame.w * int(looks.size()), frame.h * count}, more);
    const auto w = std::to_string(frame.w), h = std::to_string(frame.h), n = std::to_string(count);
    for (size_t column = 0; column < looks.size(); column++)
        svg += "<g transform=\"translate(" + std::to_string(frame.w * int(column)) + ")\"><frames width=\"" + w +
               "\" height=\"" + h + "\"><each i=\"0..{" + n + "-1}\"><use href=\"lib:fx/" + motif + "\" x=\"{" + w +
               "/2}\" y=\"{" + h + "/2}\" w=\"" + w + "\" h=\"" + h + "\" n=\"" + n + "\" i=\"$i\"" +
               asAttributes(looks[0]) + asAttributes(column ? looks[column] : "") + "/></each></frames></g>";
    return svg + "</svg>";
}

// Rows of art/sheets.tsv and art/sheets-heroes.tsv: path, motif, size of a frame, frames in a column, values.
void addMotifSheets(const fs::path& art, std::vector<Picture>& out) {
    for (const auto* table : {"sheets.tsv", "sheets-heroes.tsv"})
        eachRow(art, table, 5, [&](const auto& cells, const auto& from) {
            out.push_back({cells[0], motifSheet(cells[1], readSize(cells[2]), std::stoi(cells[3]), cells[4]), from});
        });
}

// Rows of art/packages.tsv: number, motif, size of a frame, frames, ticks of each, the y of the figure's feet in a
// frame, "front" or "behind" the figure, values.
void addEffectPackages(const fs::path& art, std::vector<Picture>& out) {
    eachRow(art, "packages.tsv", 8, [&](const auto& cells, const auto& from) {
        const auto about = asAttributes("data-frame=" + cells[2] + " data-ticks=" + cells[4] +
                                        " data-feet=" + cells[5] + " data-layer=" + cells[6]);
        out.push_back({"server/effect" + cells[0],
                       motifSheet(cells[1], readSize(cells[2]), std::stoi(cells[3]), cells[7], about), from});
    });
}

// Rows of art/low.tsv: the number N of an effect sheet, the size of its frames, and their size with low graphics. The
// smaller sheet is the server's picture 25000 + N.
void addLowSheets(const fs::path& art, std::vector<Picture>& out) {
    eachRow(art, "low.tsv", 3, [&](const auto& cells, const auto& from) {
        const auto full = std::ranges::find(out, "eff/g" + cells[0], &Picture::path);
        if (full == out.end()) return;  // there is nothing to make smaller
        const auto whole = sizeOf(full->source), frame = readSize(cells[1]), low = readSize(cells[2]);
        const auto svg = openingTag({whole.w / frame.w * low.w, whole.h / frame.h * low.h}) + "<g transform=\"scale(" +
                         std::to_string(double(low.w) / frame.w) + "," + std::to_string(double(low.h) / frame.h) +
                         ")\">" + full->source + "</g></svg>";
        out.push_back({"server/" + std::to_string(25000 + std::stoi(cells[0])), svg, from});
    });
}

using SourceKind = void (*)(const fs::path& art, std::vector<Picture>& out);
constexpr SourceKind sourceKinds[] = {addSvgFiles,    addGlyphTables,    addPieces,   addTileSheets,
                                      addMotifSheets, addEffectPackages, addLowSheets};

// Writes which cells of the tile sheets show which ground. The server needs this to build its maps.
void writeTileCells(const fs::path& art, const fs::path& res) {
    if (!fs::exists(art / "tiles")) return;
    std::map<int, std::string> sets;
    for (const auto& entry : fs::directory_iterator(art / "tiles"))
        if (entry.path().extension() == ".tsv")
            sets[std::stoi(entry.path().stem().string())] = art::tileSheet(art::readFile(entry.path().string())).cells;
    std::string text;
    for (const auto& [set, cells] : sets)
        text += (text.empty() ? "{\n" : ",\n") + ("\"" + std::to_string(set) + "\": ") + cells;
    std::ofstream(res / "tiles.json") << text << "}\n";
}

// -- Painting --------------------------------------------------------------------------------------------------------

struct Surface {
    cairo_surface_t* s;
    Surface(int w, int h) : s(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, std::max(1, w), std::max(1, h))) {}
    explicit Surface(cairo_surface_t* s) : s(s) {}
    Surface(const Surface&) = delete;
    ~Surface() { cairo_surface_destroy(s); }
    int width() const { return cairo_image_surface_get_width(s); }
    int height() const { return cairo_image_surface_get_height(s); }
};

struct Pen {
    cairo_t* c;
    explicit Pen(const Surface& on) : c(cairo_create(on.s)) {}
    Pen(const Pen&) = delete;
    ~Pen() { cairo_destroy(c); }
};

void setColour(cairo_t* c, const std::string& colour) {
    const auto v = colour.size() == 7 ? std::stoul(colour.substr(1), nullptr, 16) : 0x3a2012;
    cairo_set_source_rgb(c, double(v >> 16 & 255) / 255, double(v >> 8 & 255) / 255, double(v & 255) / 255);
}

std::string base64(const std::string& bytes) {
    gchar* text = g_base64_encode(reinterpret_cast<const guchar*>(bytes.data()), bytes.size());
    std::string out = text;
    g_free(text);
    return out;
}

std::string png(const Surface& surface) {
    std::string out;
    cairo_surface_write_to_png_stream(
        surface.s,
        [](void* to, const unsigned char* data, unsigned length) {
            static_cast<std::string*>(to)->append(reinterpret_cast<const char*>(data), length);
            return CAIRO_STATUS_SUCCESS;
        },
        &out);
    return out;
}

// Returns a character of the colour emoji font as a PNG in a data URL, cut to its visible pixels, tinted and outlined.
// `outline` is the outline's width, `ink` its colour.
std::string glyph(const std::string& letters, double width, double height, const std::string& tint, double outline,
                  const std::string& ink) {
    constexpr int paperSide = 320;  // pixels; the glyph is first drawn on a larger paper than it needs
    constexpr int faint = 24;       // pixels that are no more opaque than this (of 255) don't count
    Surface raw(paperSide, paperSide);
    {
        Pen pen(raw);
        auto* layout = pango_cairo_create_layout(pen.c);
        auto* font = pango_font_description_from_string("Noto Color Emoji");
        pango_font_description_set_absolute_size(font, 128 * PANGO_SCALE);
        pango_layout_set_font_description(layout, font);
        pango_layout_set_text(layout, letters.c_str(), -1);
        const int unknown = pango_layout_get_unknown_glyphs_count(layout);
        cairo_move_to(pen.c, 40, 40);
        pango_cairo_show_layout(pen.c, layout);
        pango_font_description_free(font);
        g_object_unref(layout);
        if (unknown > 0) throw SourceError("the emoji font has no " + letters);
    }
    cairo_surface_flush(raw.s);
    int left = paperSide, top = paperSide, right = -1, bottom = -1;
    const auto* data = cairo_image_surface_get_data(raw.s);
    const int stride = cairo_image_surface_get_stride(raw.s);
    for (int y = 0; y < paperSide; y++)
        for (int x = 0; x < paperSide; x++)
            if (data[y * stride + x * 4 + 3] > faint) {
                left = std::min(left, x);
                right = std::max(right, x);
                top = std::min(top, y);
                bottom = std::max(bottom, y);
            }
    if (right < 0) throw SourceError("the glyph " + letters + " is empty");
    const int w = right - left + 1, h = bottom - top + 1;
    const double scale = std::min((width - 2 * outline) / w, (height - 2 * outline) / h);
    const double line = outline / scale;
    const int rim = int(std::ceil(line)) + 1;
    Surface out(w + 2 * rim, h + 2 * rim);
    {
        Pen pen(out);
        if (!tint.empty()) {
            Pen over(raw);
            setColour(over.c, tint);
            cairo_set_operator(over.c, CAIRO_OPERATOR_HSL_COLOR);
            Surface copy(paperSide, paperSide);  // the tint stays inside the glyph
            {
                Pen keep(copy);
                cairo_set_source_surface(keep.c, raw.s, 0, 0);
                cairo_paint(keep.c);
            }
            cairo_mask_surface(over.c, copy.s, 0, 0);
        }
        if (line > 0) {
            setColour(pen.c, ink);
            for (int i = 0; i < 36; i++) {  // the outline is the glyph's shape, moved to all sides
                const double a = i * G_PI / 18;
                cairo_mask_surface(pen.c, raw.s, rim - left + line * std::cos(a), rim - top + line * std::sin(a));
            }
        }
        cairo_set_source_surface(pen.c, raw.s, rim - left, rim - top);
        cairo_paint(pen.c);
    }
    return "data:image/png;base64," + base64(png(out));
}

// Puts the glyph's PNG into each <image href="glyph:...">.
std::string withGlyphs(std::string svg) {
    for (size_t at = svg.find("<image "); at != svg.npos; at = svg.find("<image ", at)) {
        const auto end = svg.find('>', at);
        const auto image = art::parse(svg.substr(at, end + 1 - at));
        const auto get = [&](std::string_view key, const char* otherwise) {
            const auto* value = image.find(key);
            return value && !value->empty() ? *value : std::string(otherwise);
        };
        const auto href = get("href", "");
        at++;
        if (!href.starts_with("glyph:")) continue;
        std::string plain = "<image";
        for (const auto& [key, value] : image.attributes)
            if (key != "href" && key != "tint" && key != "outline" && key != "ink")
                plain += " " + key + "=\"" + value + "\"";
        plain += " href=\"" +
                 glyph(href.substr(6), std::stod(get("width", "16")), std::stod(get("height", "16")), get("tint", ""),
                       std::stod(get("outline", "0")), get("ink", "#3a2012")) +
                 "\"/>";
        svg.replace(at - 1, end + 2 - at, plain);
    }
    return svg;
}

// Returns the smallest box that holds all visible pixels of a drawing, in quarters of a logical pixel. For an invisible
// drawing it is one logical pixel large.
RsvgRectangle inkOf(RsvgHandle* handle, const IndexEntry& paper, GError** error) {
    const Surface surface(paper.w * kZooms, paper.h * kZooms);
    {
        Pen pen(surface);
        const RsvgRectangle whole{0, 0, double(surface.width()), double(surface.height())};
        if (!rsvg_handle_render_document(handle, pen.c, &whole, error)) return {};
    }
    cairo_surface_flush(surface.s);
    int left = surface.width(), top = surface.height(), right = 0, bottom = 0;
    for (int y = 0; y < surface.height(); y++) {
        const auto* row = reinterpret_cast<const guint32*>(cairo_image_surface_get_data(surface.s) +
                                                           y * cairo_image_surface_get_stride(surface.s));
        for (int x = 0; x < surface.width(); x++)
            if (row[x] >> 24 > 8) {  // the pixel is visible
                left = std::min(left, x);
                right = std::max(right, x + 1);
                top = std::min(top, y);
                bottom = y + 1;
            }
    }
    if (right == 0) return {0, 0, kZooms, kZooms};
    return {double(left), double(top), double(right - left), double(bottom - top)};
}

// Sets the size of the picture. With Picture::cut it is the size of the drawing's visible part, with Picture::fit that
// of a square icon. Returns where the whole drawing must be rendered, so that its visible part lies in the picture.
RsvgRectangle placeInk(RsvgHandle* handle, const Picture& picture, IndexEntry& entry, GError** error) {
    const double width = entry.w, height = entry.h;
    if (!picture.cut && !picture.fit) return {0, 0, width, height};
    auto ink = inkOf(handle, entry, error);
    if (picture.fit) {
        for (auto* side : {&ink.x, &ink.y, &ink.width, &ink.height}) *side /= kZooms;
        entry.w = entry.h = picture.fit;
        const double scale = std::min(1.7, picture.fit / std::max(ink.width, ink.height));  // 1.7: the most it may grow
        return {picture.fit / 2. - (ink.x + ink.width / 2) * scale, picture.fit / 2. - (ink.y + ink.height / 2) * scale,
                width * scale, height * scale};
    }
    entry.x = int(ink.x) / kZooms;
    entry.y = int(ink.y) / kZooms;
    entry.w = (int(ink.x + ink.width) + kZooms - 1) / kZooms - entry.x;
    entry.h = (int(ink.y + ink.height) + kZooms - 1) / kZooms - entry.y;
    return {double(-entry.x), double(-entry.y), width, height};
}

// Returns an ambient effect of maps as the server sends it. In the source, data-frame ("26x40") is the size of a frame,
// data-ticks how long each is shown, and data-run ("0 1 2 1") their order.
std::string ambientPackage(const std::string& path, const art::Node& head, Size size, const std::string& png) {
    const auto get = [&](const char* key, const std::string& otherwise) {
        const auto* value = head.find(key);
        return value ? *value : otherwise;
    };
    const auto frame = art::split(get("data-frame", ""), 'x');
    if (frame.size() != 2) throw SourceError("an ambient effect wants data-frame=\"WIDTHxHEIGHT\"");
    const int w = std::stoi(frame[0]), h = std::stoi(frame[1]), across = size.w / w, count = across * (size.h / h);
    if (size.w % w || size.h % h || size.w - w > 127 || size.h - h > 127 || w > 127 || h > 127)
        throw SourceError("its frames do not fit, or lie further than 127 from the corner");
    std::string data;
    const auto byte = [&](int v) { data += char(v); };
    const auto twoBytes = [&](int v) {
        byte(v >> 8);
        byte(v);
    };
    byte(count);  // how many rectangles follow: the places of the frames in the picture
    for (int i = 0; i < count; i++) {
        byte(i);
        byte(i % across * w);
        byte(i / across * h);
        byte(w);
        byte(h);
    }
    twoBytes(count);  // how many frames follow
    for (int i = 0; i < count; i++) {
        byte(1);  // the frame has one part, which is rectangle i at (0, 0)
        twoBytes(0);
        twoBytes(0);
        byte(i);
    }
    std::vector<int> run;
    if (const auto order = get("data-run", ""); !order.empty())
        for (const auto& step : art::split(order, ' ')) run.push_back(std::stoi(step));
    else
        for (int i = 0; i < count; i++) run.push_back(i);
    const int ticks = std::stoi(get("data-ticks", "3"));
    twoBytes(int(run.size()) * ticks);  // how many ticks the animation lasts
    for (const int step : run)
        for (int i = 0; i < ticks; i++) twoBytes(step);
    twoBytes(0);  // not used by the game
    const auto body = std::exchange(data, "");
    twoBytes(std::stoi(path.substr(path.find("ambient") + 7)));
    twoBytes(int(body.size()));
    constexpr size_t mostSent = 0xFFFF;
    auto package = data + body + png;
    if (package.size() + 2 > mostSent) throw SourceError("an ambient effect is too large to be sent");
    return package;
}

// Returns an effect of figures as the server sends it.
std::string effectPackage(const std::string& path, const art::Node& head, Size size, const std::string& png) {
    const auto frame = readSize(*head.find("data-frame"));
    const int count = size.h / frame.h, ticks = std::stoi(*head.find("data-ticks"));
    const int feet = std::stoi(*head.find("data-feet"));
    if (count > 127 || count * ticks > 255) throw SourceError("it has too many frames");
    std::string data;
    const auto byte = [&](int v) { data += char(v); };
    const auto twoBytes = [&](int v) {
        byte(v >> 8);
        byte(v);
    };
    constexpr int inShorts = 255;  // says that x, y, width and height have two bytes each
    byte(count);                   // how many rectangles follow: the places of the frames in the picture
    for (int i = 0; i < count; i++) {
        byte(inShorts);
        byte(i);
        twoBytes(0);
        twoBytes(i * frame.h);
        twoBytes(frame.w);
        twoBytes(frame.h);
    }
    twoBytes(count);  // how many frames follow
    for (int i = 0; i < count; i++) {
        byte(1);  // the frame has one part
        twoBytes(-frame.w / 2);
        twoBytes(-feet);
        byte(i);
        byte(0);  // neither mirrored nor turned
        byte(*head.find("data-layer") == "behind");
    }
    byte(count * ticks);  // how many ticks the animation lasts
    for (int i = 0; i < count * ticks; i++) twoBytes(i / ticks);
    data.append(4, 0);  // a byte and three empty lists, which the game does not use
    const auto body = std::exchange(data, "");
    twoBytes(std::stoi(path.substr(path.find("effect") + 6)));
    twoBytes(int(body.size()));
    return data + body + png;
}

void paint(const std::string& svg, const Picture& picture, IndexEntry& entry, const fs::path& res) {
    const auto& path = picture.path;
    GError* error = nullptr;
    const auto text = withGlyphs(svg);
    auto* handle = rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error);
    RsvgRectangle paper{};
    if (handle && !error) paper = placeInk(handle, picture, entry, &error);
    for (int zoom = 1; handle && !error && zoom <= kZooms; zoom++) {
        Surface surface(entry.w * zoom, entry.h * zoom);
        {
            Pen pen(surface);
            const RsvgRectangle whole{paper.x * zoom, paper.y * zoom, paper.width * zoom, paper.height * zoom};
            rsvg_handle_render_document(handle, pen.c, &whole, &error);
        }
        const auto file = res / ("x" + std::to_string(zoom)) / (path + ".png");
        fs::create_directories(file.parent_path());
        if (!error && cairo_surface_write_to_png(surface.s, file.c_str()) != CAIRO_STATUS_SUCCESS)
            throw SourceError("cannot write " + file.string());
        const auto pack = path.starts_with("server/ambient")  ? ambientPackage
                          : path.starts_with("server/effect") ? effectPackage
                                                              : nullptr;
        if (pack)
            std::ofstream(res / ("x" + std::to_string(zoom)) / path, std::ios::binary)
                << pack(path, art::parse(svg.substr(0, svg.find('>')) + "/>"), {entry.w, entry.h}, png(surface));
    }
    // A few pictures are the same at every zoom level; these lie beside the zoom folders.
    const auto head = art::parse(svg.substr(0, svg.find('>')) + "/>");
    if (const auto* zoom = head.find("data-zoom"); zoom && !error)
        fs::copy_file(res / ("x" + *zoom) / (path + ".png"), res / (path + ".png"),
                      fs::copy_options::overwrite_existing);
    if (handle) g_object_unref(handle);
    if (error) {
        const std::string what = error->message;
        g_error_free(error);
        throw SourceError(what);
    }
}

// -- Frames ----------------------------------------------------------------------------------------------------------

// The rows of art/frames.tsv; the key is the picture's path. The cells of a row are: path, frame width ("*": nothing is
// checked), frame height, number of frames ("+": one or more).
using Frames = std::map<std::string, std::vector<std::string>>;

Frames readFrames(const fs::path& art) {
    Frames frames;
    if (!fs::exists(art / "frames.tsv")) return frames;
    for (const auto& line : art::split(art::readFile((art / "frames.tsv").string()), '\n'))
        if (!line.empty() && line[0] != '#') {
            auto cells = art::split(line, '\t');
            if (cells.size() < 4) throw SourceError("frames.tsv: four columns are wanted in " + line);
            frames[cells[0]] = cells;
        }
    return frames;
}

void checkFrames(const std::vector<std::string>& row, Size size) {
    if (row[1] == "*") return;
    const int w = std::stoi(row[1]), h = std::stoi(row[2]);
    const bool fits = size.w % w == 0 && size.h % h == 0;
    const int count = size.w / w * (size.h / h);
    if (!fits || (row[3] == "+" ? count < 1 : count != std::stoi(row[3])))
        throw SourceError("is " + std::to_string(size.w) + "x" + std::to_string(size.h) +
                          ", but the game cuts it into " + (row[3] == "+" ? "" : row[3] + " ") + "frames of " + row[1] +
                          "x" + row[2]);
}

// -- Contact sheets --------------------------------------------------------------------------------------------------

Index readIndex(const fs::path& file) {
    Index index;
    if (!fs::exists(file)) return index;
    for (const auto& line : art::split(art::readFile(file.string()), '\n'))
        if (const auto cells = art::split(line, '\t'); cells.size() == 6)
            index[cells[0]] = {cells[1], std::stoi(cells[2]), std::stoi(cells[3]), std::stoi(cells[4]),
                               std::stoi(cells[5])};
    return index;
}

void label(cairo_t* c, double x, double y, const std::string& text) {
    cairo_select_font_face(c, "DejaVu Sans", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(c, 10);
    cairo_set_source_rgb(c, .1, .13, .16);
    cairo_move_to(c, x, y);
    cairo_show_text(c, text.c_str());
}

// Lays pictures out in rows, on sheets that can be looked at as a whole: NAME.png, NAME-2.png ...
void contactSheets(const std::vector<std::string>& paths, const Index& index, int zoom, const fs::path& res,
                   const fs::path& folder, const std::string& name) {
    constexpr int width = 1500, height = 1500, gap = 10, text = 14;
    struct Place {
        std::string path;
        int x, y, w, h;
    };
    std::vector<std::vector<Place>> sheets(1);
    int x = gap, y = gap, row = 0;  // `row`: the height of the current row
    for (const auto& path : paths) {
        const auto& size = index.at(path);
        int w = size.w * zoom, h = size.h * zoom;
        if (const double timesTooLarge = std::max(double(w) / (width - 2 * gap), double(h) / 900); timesTooLarge > 1) {
            w = int(w / timesTooLarge);
            h = int(h / timesTooLarge);
        }
        const int cell = std::max(w, int(path.size() - path.rfind('/') - 1) * 6 + 2);
        if (x + cell + gap > width) {
            x = gap;
            y += row + gap;
            row = 0;
        }
        if (y + h + text + gap > height && row + y > gap) {  // the row does not fit below the others
            sheets.emplace_back();
            x = gap;
            y = gap;
            row = 0;
        }
        sheets.back().push_back({path, x, y, w, h});
        x += cell + gap;
        row = std::max(row, h + text);
    }
    fs::create_directories(folder);
    for (int n = 0; n < int(sheets.size()); n++) {
        int used = 0;
        for (const auto& place : sheets[size_t(n)]) used = std::max(used, place.y + place.h + text + gap);
        Surface sheet(width, used);
        {
            Pen pen(sheet);
            for (int i = 0; i * 16 < used; i++)
                for (int j = 0; j * 16 < width; j++) {
                    const double v = (i + j) % 2 ? .66 : .69;
                    cairo_set_source_rgb(pen.c, v - .04, v + .01, v + .02);
                    cairo_rectangle(pen.c, j * 16, i * 16, 16, 16);
                    cairo_fill(pen.c);
                }
            for (const auto& place : sheets[size_t(n)]) {
                const auto file = res / ("x" + std::to_string(zoom)) / (place.path + ".png");
                Surface picture(cairo_image_surface_create_from_png(file.c_str()));
                if (cairo_surface_status(picture.s) != CAIRO_STATUS_SUCCESS) continue;
                cairo_save(pen.c);
                cairo_translate(pen.c, place.x, place.y);
                cairo_scale(pen.c, double(place.w) / picture.width(), double(place.h) / picture.height());
                cairo_set_source_surface(pen.c, picture.s, 0, 0);
                cairo_paint(pen.c);
                cairo_restore(pen.c);
                label(pen.c, place.x, place.y + place.h + 11, place.path.substr(place.path.rfind('/') + 1));
            }
        }
        cairo_surface_write_to_png(sheet.s,
                                   (folder / (name + (n ? "-" + std::to_string(n + 1) : "") + ".png")).c_str());
    }
}

// Returns the name of a picture's contact sheet. The server's pictures are many, and have a sheet for each thousand
// numbers.
std::string sheetOf(const std::string& path) {
    const auto slash = path.rfind('/');
    if (slash == path.npos) return "root";
    auto name = path.substr(0, slash);
    std::replace(name.begin(), name.end(), '/', '-');
    return name == "server" ? name + "-" + std::to_string(std::atoi(path.c_str() + slash + 1) / 1000) + "000" : name;
}

void inParallel(size_t count, const std::function<void(size_t)>& work) {
    std::atomic<size_t> next = 0;
    std::vector<std::jthread> threads;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); i++)
        threads.emplace_back([&] {
            for (size_t job = next++; job < count; job = next++) work(job);
        });
}

std::string stampOf(const std::string& text) {
    guint64 hash = 14695981039346656037u + kPainterVersion;  // FNV-1a
    for (const unsigned char c : text) hash = (hash ^ c) * 1099511628211u;
    char buffer[20];
    std::snprintf(buffer, sizeof buffer, "%016llx", static_cast<unsigned long long>(hash));
    return buffer;
}

int paintAll(const fs::path& art, const fs::path& build, const std::string& look, int lookZoom) {
    const auto res = build / "res";
    fs::create_directories(res);
    // ./play and ./test may run this program at the same time, so one waits for the other.
    const int lock = open((res / ".lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644);
    flock(lock, LOCK_EX);

    const art::Library library((art / "lib").string());
    const auto frames = readFrames(art);
    std::vector<Picture> pictures;
    for (const auto kind : sourceKinds) kind(art, pictures);
    const art::Figures figures(art);
    figures.pictures(pictures);

    writeTileCells(art, res);
    const auto oldIndex = readIndex(res / "index.tsv");
    Index index;
    std::set<std::string> changed;
    std::mutex guard;
    int mistakes = 0, painted = 0;
    std::set<std::string> known;
    for (const auto& picture : pictures)
        if (!known.insert(picture.path).second) {
            std::cerr << "art/" << picture.from << ": " << picture.path << " is drawn twice\n";
            mistakes++;
        }
    inParallel(pictures.size(), [&](size_t i) {
        const auto& picture = pictures[i];
        try {
            const auto svg = art::expand(picture.source, library);
            const auto size = sizeOf(svg);
            IndexEntry entry{stampOf(svg), size.w, size.h};
            if (const auto row = frames.find(picture.path); row != frames.end()) checkFrames(row->second, size);
            const auto old = oldIndex.find(picture.path);
            const bool same = old != oldIndex.end() && old->second.stamp == entry.stamp;
            if (same)
                entry = old->second;
            else
                paint(svg, picture, entry, res);
            const std::lock_guard hold(guard);
            index[picture.path] = entry;
            if (!same) {
                changed.insert(sheetOf(picture.path));
                painted++;
            }
        } catch (const std::exception& e) {
            const std::lock_guard hold(guard);
            std::cerr << "art/" << picture.from << ": " << e.what() << "\n";
            mistakes++;
        }
    });
    for (const auto& [path, drawn] : oldIndex)
        if (!index.contains(path)) {
            changed.insert(sheetOf(path));
            for (int zoom = 1; zoom <= kZooms; zoom++) {
                fs::remove(res / ("x" + std::to_string(zoom)) / (path + ".png"));
                fs::remove(res / ("x" + std::to_string(zoom)) / path);
            }
        }
    std::ofstream out(res / "index.tsv");
    for (const auto& [path, drawn] : index)
        out << path << '\t' << drawn.stamp << '\t' << drawn.w << '\t' << drawn.h << '\t' << drawn.x << '\t' << drawn.y
            << '\n';
    out.close();

    std::map<std::string, std::vector<std::string>> sheets;
    std::vector<std::string> wanted;
    for (const auto& [path, drawn] : index) {
        if (changed.contains(sheetOf(path))) sheets[sheetOf(path)].push_back(path);
        for (const auto& pattern : art::split(look, ' '))
            if (fnmatch(pattern.c_str(), path.c_str(), 0) == 0) {
                wanted.push_back(path);
                break;
            }
    }
    for (const auto& name : changed)
        for (int n = 1; fs::remove(build / "contact" / (name + (n > 1 ? "-" + std::to_string(n) : "") + ".png")); n++) {
        }
    const std::vector<std::pair<std::string, std::vector<std::string>>> work(sheets.begin(), sheets.end());
    inParallel(work.size(),
               [&](size_t i) { contactSheets(work[i].second, index, 2, res, build / "contact", work[i].first); });
    figures.writeParts(index, res / "parts.json");
    // These sheets hold the pictures of people's body parts.
    const bool partsChanged = std::any_of(changed.begin(), changed.end(), [](const std::string& name) {
        return name.size() == 12 && ((name >= "server-10000" && name < "server-20000") || name >= "server-26000");
    });
    if (partsChanged || figures.isOutdated(build / "contact")) figures.sheets(index, res, build / "contact");
    if (!wanted.empty()) contactSheets(wanted, index, lookZoom, res, build / "contact", "look");

    std::cout << painted << " of " << pictures.size() << " pictures painted\n";
    close(lock);
    return mistakes ? 1 : 0;
}

}  // namespace

int main(int argc, char** argv) {
    if (argc < 3) {
        std::cerr << "usage: pictures ART BUILD [--look PATTERN [ZOOM]]\n";
        return 2;
    }
    try {
        const bool look = argc > 4 && std::strcmp(argv[3], "--look") == 0;
        return paintAll(argv[1], argv[2], look ? argv[4] : "",
                        argc > 5 ? std::clamp(std::atoi(argv[5]), 1, kZooms) : 2);
    } catch (const std::exception& e) {
        std::cerr << "pictures: " << e.what() << "\n";
        return 1;
    }
}
