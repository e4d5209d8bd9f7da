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

// A colour as 0xAARRGGBB.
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

// A picture, which is uploaded to the drawing device when it is first drawn. For the main thread only.
// In memory a picture from a file stays packed. It has pixels only on the device, while there is room for them.
class Texture {
public:
    // How many bytes the device's pixels of all OUTSIDE pictures, which a server has sent, may take; those of the
    // BUILT_IN ones may take as much again. When the room is full, the pictures that were not drawn for longest lose
    // their pixels. When all of them were drawn within the last half second, a further OUTSIDE picture is not shown,
    // and a BUILT_IN one takes more than the room.
    static constexpr size_t room = 160 << 20;
    enum Origin : uint8_t { OUTSIDE, BUILT_IN };
    static size_t roomTaken(Origin origin);

    // Returns an empty pointer when the bytes are no picture or png::check() refuses them. Of a BUILT_IN picture only
    // the size is checked.
    static std::shared_ptr<Texture> decode(const void* bytes, size_t size, Origin origin = OUTSIDE);
    // Without `pixels` the picture is transparent at first.
    Texture(int width, int height, std::vector<Argb> pixels = {});
    Texture(const Texture&) = delete;
    ~Texture();

    int width() const { return w; }
    int height() const { return h; }
    std::vector<Argb> pixels() const;
    size_t fileSize() const { return file.size(); }
    // Replaces a part of a picture that is not from a file.
    void write(const Box& area, const Argb* pixels);

    // Returns the device's copy of the whole picture in one of its eight turns, and makes it when missing. Returns
    // nullptr when there is no room for it or the picture is damaged.
    SDL_Texture* uploaded(int turn);

private:
    void drop();
    bool makeRoom();
    SDL_Texture* upload(int turn);
    size_t copySize() const { return size_t(w) * size_t(h) * sizeof(Argb); }
    int w = 0, h = 0;
    // A picture has either pixels or the bytes of its file.
    std::vector<Argb> argb;
    std::vector<uint8_t> file;
    Origin origin = BUILT_IN;
    // How many bytes of `room` the picture takes.
    size_t bytesTaken = 0;
    // The picture's place in the list of those that take room. Not valid while `bytesTaken` is 0.
    std::list<Texture*>::iterator place;
    unsigned lastFrameDrawn = 0;
    // The device's copies of the picture, by their turn, and the number of the device that made them.
    std::array<SDL_Texture*, 8> copies{};
    unsigned device = 0;
};

// A type face at one size in device pixels. Each letter is rasterised once, when it is first drawn or measured.
// Letters that have colours of their own keep them.
class Font {
public:
    // Opens a type face, or one of the system's when the file is missing. With `pixelsWider` the letters are
    // silhouettes, so many pixels wider on every side, which are drawn under a text as its outline. Equal fonts are
    // shared.
    static std::shared_ptr<Font> open(const std::string& file, int size, int pixelsWider = 0);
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
// Returns where the frame is shown in a window of another size: in the middle, as large as its shape allows.
Box placeIn(int width, int height);

// begin() clears the frame, present() shows it. In between, each call draws over what came before.
void begin();
void present();
// Save or return the frame as drawn so far, also after present().
void screenshot(const std::string& path);
std::vector<Argb> pixels();

// A line of text that the frame shows, and its place. Lines are kept only after keepTexts(true), which tests and tours
// (see Tour.h) call.
struct Shown {
    std::string text;
    Box area;
    // Is the line cut off at a side?
    bool isCut = false;
};
void keepTexts(bool keep);
const std::vector<Shown>& texts();
// Remembers a line that was drawn. Fonts call this.
void noteText(std::string_view text, const Box& area);

// Confines drawing to a rectangle whose corner becomes the origin, until the matching endClip().
void beginClip(const Box& area);
void endClip();
// Closes the clips that an error has left open. `depth` is what clipDepth() returned before them.
int clipDepth();
void closeClips(int depth);

void fill(const Box& area, Argb color);
void line(int x1, int y1, int x2, int y2, Argb color);
// Draws a region of a picture, turned, with its top left corner at (x, y) and its colours multiplied by `tint`.
void draw(Texture& picture, const Box& region, int x, int y, int turn = PLAIN, Argb tint = WHITE);
// Draws a region stretched over a box, then turned clockwise about the box's middle.
void stretch(Texture& picture, const Box& region, float x, float y, float w, float h, bool mirrored = false,
             float degrees = 0);
}  // namespace video

}  // namespace engine
