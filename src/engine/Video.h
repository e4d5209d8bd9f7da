#pragma once
#include <array>
#include <cstddef>
#include <cstdint>
#include <list>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct SDL_Texture;

namespace engine {

// 0xAARRGGBB.
using Argb = uint32_t;
constexpr Argb WHITE = 0xFFFFFFFF;

struct Box {
    int x = 0, y = 0, w = 0, h = 0;
    bool empty() const { return w <= 0 || h <= 0; }
    bool operator==(const Box&) const = default;
};
Box intersect(const Box& a, const Box& b);

// How a picture is shown: its sides swapped first (rows become columns), then mirrored, then turned upside down.
// Every quarter turn, with and without a mirror, is one of the eight sums.
enum Turn : uint8_t { PLAIN = 0, MIRRORED = 1, UPSIDE_DOWN = 2, SWAPPED = 4 };

// A picture in memory, uploaded when it is first drawn. Made, drawn and dropped on the main thread.
// One that comes from a file stays packed, and has pixels only on the device, for as long as there is room for them.
class Texture {
public:
    // Bytes of pixels for all pictures from outside; the game's own have as much again. Those that were not drawn for
    // longest make way. While all are being drawn, a further one from outside is not shown.
    static constexpr size_t room = 160 << 20;
    enum Origin : uint8_t { OUTSIDE, BUILT_IN };
    static size_t roomTaken(Origin origin);

    // Empty when the bytes are no picture.
    static std::shared_ptr<Texture> decode(const void* bytes, size_t size, Origin origin = OUTSIDE);
    // Without pixels it starts transparent.
    Texture(int width, int height, std::vector<Argb> pixels = {});
    Texture(const Texture&) = delete;
    ~Texture();

    int width() const { return w; }
    int height() const { return h; }
    std::vector<Argb> pixels() const;
    size_t fileSize() const { return file.size(); }
    // Replaces a part of a picture that is not from a file.
    void write(const Box& area, const Argb* pixels);

    // The device's copy of the whole picture in one of its eight turns.
    SDL_Texture* uploaded(int turn);

private:
    void drop();
    bool makeRoom();
    SDL_Texture* upload(int turn);
    size_t copySize() const { return size_t(w) * size_t(h) * sizeof(Argb); }
    int w = 0, h = 0;
    // It has one of these two.
    std::vector<Argb> argb;
    std::vector<uint8_t> file;
    Origin origin = BUILT_IN;
    // Its share of the room; while it has one, its place among the others and the frame that last showed it.
    size_t taken = 0;
    std::list<Texture*>::iterator place;
    unsigned drawn = 0;
    std::array<SDL_Texture*, 8> copies{};
    unsigned device = 0;
};

// A type face at one size in device pixels. Each letter is rasterised once, when it is first drawn or measured.
// Letters that have colours of their own keep them.
class Font {
public:
    // `grown`: each letter's silhouette, that many pixels wider on every side: what lies under a text as its outline.
    // A missing file gives the built-in face, so that text always shows. Equal fonts are shared.
    static std::shared_ptr<Font> open(const std::string& file, int size, int grown = 0);
    ~Font();

    int width(std::string_view text);
    int height() const;
    // The top left corner of the first line stands at (x, y), each further line below it. With `align` 1 or 2 the
    // right end or the middle of every line stands at x.
    void draw(std::string_view text, int x, int y, Argb color, int align = 0);

private:
    Font();
    struct Face;
    std::unique_ptr<Face> face;
};

// The drawing device. Without a display it draws the same pixels into memory. All sizes are device pixels.
namespace video {
// Is there a screen to show a window on?
bool findDisplay();
void open(int width, int height, const std::string& title);
void close();
int width();
int height();
// Where the frame stands in a window of another size: in the middle, as large as its shape allows.
Box placeIn(int width, int height);

// begin() clears the frame, present() shows it. In between, each call draws over what came before.
void begin();
void present();
// The frame as it stands, also after present().
void screenshot(const std::string& path);
std::vector<Argb> pixels();

// The lines of text that the frame shows, where they stand on the screen. Kept only when asked for, as tours do.
struct Shown {
    std::string text;
    Box area;
    // A part of the line lies beyond an edge.
    bool isCut = false;
};
void keepTexts(bool keep);
const std::vector<Shown>& texts();
void note(std::string_view text, const Box& area);

// Confines drawing to a rectangle whose corner becomes the origin, until the matching endClip().
void beginClip(const Box& area);
void endClip();
// Closes groups that an error left open. `depth` is what clipDepth() gave before.
int clipDepth();
void closeClips(int depth);

void fill(const Box& area, Argb color);
void line(int x1, int y1, int x2, int y2, Argb color);
// The region's turned image, its top left corner at (x, y), its colours multiplied by `tint`.
void draw(Texture& picture, const Box& region, int x, int y, int turn = PLAIN, Argb tint = WHITE);
// Stretched over a box, then turned clockwise about the box's middle.
void stretch(Texture& picture, const Box& region, float x, float y, float w, float h, bool mirrored = false,
             float degrees = 0);
}  // namespace video

}  // namespace engine
