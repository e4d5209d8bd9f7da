#pragma once
#include <array>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct SDL_Texture;

namespace engine {

// 0xAARRGGBB.
using Argb = uint32_t;

struct Rect {
    int x = 0, y = 0, w = 0, h = 0;
    bool empty() const { return w <= 0 || h <= 0; }
    bool operator==(const Rect&) const = default;
};
Rect intersect(const Rect& a, const Rect& b);

// How a picture is shown: its sides swapped first (rows become columns), then mirrored, then turned upside down.
// Every quarter turn, with and without a mirror, is one of the eight sums.
enum Turn : uint8_t { PLAIN = 0, MIRRORED = 1, UPSIDE_DOWN = 2, SWAPPED = 4 };

// A picture in memory, uploaded when it is first drawn. Made, drawn and dropped on the main thread.
class Texture {
public:
    // Empty when the bytes are no picture.
    static std::shared_ptr<Texture> decode(const void* bytes, size_t size);
    // Without pixels it starts transparent.
    Texture(int width, int height, std::vector<Argb> pixels = {});
    Texture(const Texture&) = delete;
    ~Texture();

    int width() const { return w; }
    int height() const { return h; }
    const std::vector<Argb>& pixels() const { return argb; }
    void setPixels(std::vector<Argb> pixels);

    // The device's copy of the whole picture in one of its eight turns.
    SDL_Texture* uploaded(int turn);

private:
    void drop();
    int w = 0, h = 0;
    std::vector<Argb> argb;
    std::array<SDL_Texture*, 8> copies{};
    unsigned device = 0;
};

// A type face at one size in device pixels. Each letter is rasterised once, when it is first drawn or measured.
class Font {
public:
    // `copies`: where each letter is stamped, for outlines; {{0, 0}} is the plain letter. A missing file gives the
    // built-in face, so that text always shows.
    struct Offset {
        int x, y;
    };
    static std::shared_ptr<Font> open(const std::string& path, int size, std::vector<Offset> copies = {{0, 0}});
    ~Font();

    int width(std::string_view text);
    int height() const;
    // The top left corner of the first line stands at (x, y); each further line starts below it. With `align` 0.5 or
    // 1 the middle or the right end of every line stands at x.
    void draw(std::string_view text, int x, int y, Argb color, float align = 0);

private:
    Font();
    struct Face;
    std::unique_ptr<Face> face;
};

// The drawing device. Without a display it draws the same pixels into memory. All sizes are device pixels.
namespace video {
void open(int width, int height, const std::string& title);
void close();
int width();
int height();

// begin() clears the frame, present() shows it. In between, each call draws over what came before.
void begin();
void present();
// The frame as it stands, also after present().
void screenshot(const std::string& path);
std::vector<Argb> pixels();

// Confines drawing to a rectangle whose corner becomes the origin, until the matching endClip().
void beginClip(const Rect& area);
void endClip();
// Closes groups that an error left open. `depth` is what clipDepth() gave before.
int clipDepth();
void closeClips(int depth);

void fill(const Rect& area, Argb color);
void line(int x1, int y1, int x2, int y2, Argb color);
// The region's turned image, its top left corner at (x, y).
void draw(Texture& picture, const Rect& region, int x, int y, int turn = PLAIN);
// Stretched over a box, then turned clockwise about the box's middle.
void stretch(Texture& picture, const Rect& region, float x, float y, float w, float h, bool mirrored = false,
             float degrees = 0);
}  // namespace video

}  // namespace engine
