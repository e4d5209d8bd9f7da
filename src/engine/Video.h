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

// How a picture is shown. The eight sums of these flags are all quarter turns, with and without a mirror.
enum Turn : uint8_t {
    PLAIN = 0,
    MIRRORED = 1,  // left and right are swapped
    FLIPPED = 2,   // top and bottom are swapped
    SWAPPED = 4    // rows and columns are swapped, before the other two
};

// A picture, which is uploaded to the drawing device when it is first drawn. For the main thread only.
class Texture {
public:
    // The file of a picture comes from a server (OUTSIDE) or with the game (BUILT_IN).
    enum Origin : uint8_t { OUTSIDE, BUILT_IN };
    // How many bytes the pictures of one origin may take on the device. If a new one needs more, those that have not
    // been drawn for longest leave the device. While all are in use, a new one is shown only if it is BUILT_IN.
    static constexpr size_t room = 160 << 20;
    static size_t roomTaken(Origin origin);

    // Reads a PNG file. Returns an empty pointer if it is none, or if it is OUTSIDE and png::check() refuses it.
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

    // Returns the device's copy of the whole picture, turned by a sum of Turn flags, and makes it if it is missing.
    // Returns nullptr if it cannot be made, for example because there is no room.
    SDL_Texture* deviceCopy(int turn);

private:
    void dropCopies();
    bool makeRoom();
    SDL_Texture* upload(int turn);
    size_t copySize() const { return size_t(w) * size_t(h) * sizeof(Argb); }
    int w = 0, h = 0;
    std::vector<Argb> argb;     // the pixels; empty for a picture from a file
    std::vector<uint8_t> file;  // the packed bytes of its file, if any; emptied when they prove damaged
    Origin origin = BUILT_IN;
    size_t bytesTaken = 0;  // of `room`
    // The picture's place in the list of those that take room. Not valid while `bytesTaken` is 0.
    std::list<Texture*>::iterator place;
    unsigned lastFrameDrawn = 0;           // the number of the frame in which the picture was last drawn
    std::array<SDL_Texture*, 8> copies{};  // on the device, by their turn
    unsigned device = 0;                   // the number of the device with the copies; a new device has a new number
};

// A type face at one size in device pixels. Each letter is rasterised once, when it is first drawn or measured.
// Letters with colours of their own, such as the sign for coins, keep them in a text of any colour.
class Font {
public:
    // Opens a type face, or one of the system's if the file is missing. Calls with the same values share one font.
    // `pixelsWider` makes each letter a silhouette, larger by so many pixels on every side. Drawn under a text, such
    // letters are its outline.
    static std::shared_ptr<Font> open(const std::string& file, int size, int pixelsWider = 0);
    ~Font();

    int width(std::string_view text);
    int height() const;
    // Draws lines of text below each other; `y` is the top of the first. `align` says what part of every line lies at
    // `x`. 0: the left end, 1: the right end, 2: the middle.
    void draw(std::string_view text, int x, int y, Argb color, int align = 0);

private:
    Font();
    struct Face;
    std::unique_ptr<Face> face;
};

// The drawing device. Without a display it draws the same pixels into memory. All sizes are device pixels.
namespace video {
bool findDisplay();  // returns whether there is a screen to show a window on
void open(int width, int height, const std::string& title);
void close();
int width();
int height();
// Returns where a window of this size shows the frame: in its middle, as large as fits.
Box framePlaceIn(int width, int height);

// begin() clears the frame, and present() shows it. It stays as it is until the next begin().
void begin();
void present();
void screenshot(const std::string& path);  // saves the frame as a PNG file
std::vector<Argb> pixels();                // returns the frame

// A line of text in the frame. Tests and tours (see Tour.h) call keepTexts(true) to find these in texts().
struct ShownText {
    std::string text;
    Box area;            // where the line can be seen
    bool isCut = false;  // whether it is cut off on the left or right
};
void keepTexts(bool keep);
const std::vector<ShownText>& texts();
// Called by a Font for each line that it draws.
void noteText(std::string_view text, const Box& area);

// Confines drawing to a rectangle whose top left corner becomes the origin, until the matching endClip().
void beginClip(const Box& area);
void endClip();
int clipDepth();  // how many clips are open
// Closes the clips that an error has left open: all but the first `depth`.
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
