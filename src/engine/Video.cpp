#include "engine/Video.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

#include "engine/Log.h"
#include "engine/Png.h"

namespace engine {

namespace {

SDL_Window* window = nullptr;
SDL_Renderer* renderer = nullptr;
// Everything is drawn into this picture, and present() copies it to the window. So the frame can be read at any time.
SDL_Texture* frame = nullptr;
int frameWidth = 0, frameHeight = 0;
// The number of the drawing device, counted from 1. A new device has no pictures yet.
unsigned currentDevice = 0;
bool deviceLost = false;

struct Clip {
    Box seen;          // what can be seen of it on the frame
    int x = 0, y = 0;  // the place on the frame that counts as its (0, 0)
};
std::vector<Clip> clips(1);  // the open ones; the first is the whole frame

// The pictures that were read from files and of which the device holds copies.
struct Uploads {
    std::list<Texture*> pictures;  // the first is the one that was not drawn for longest
    size_t bytesTaken = 0;
};
// These lists are never destroyed, as pictures in static fields still need them after the end of main().
Uploads& uploadsOf(Texture::Origin origin) {
    static auto& uploads = *new std::array<Uploads, 2>;
    return uploads[origin];
}
unsigned framesBegun = 0;

bool keepingTexts = false;
std::vector<video::ShownText> shownTexts;

[[noreturn]] void fail(const char* what) { throw std::runtime_error(std::string(what) + ": " + SDL_GetError()); }

int noteLostDevice(void*, SDL_Event* event) {
    if (event->type == SDL_RENDER_DEVICE_RESET || event->type == SDL_RENDER_TARGETS_RESET) deviceLost = true;
    return 0;
}

void dropDevice() {
    if (renderer) {
        // If the frame were still the target of drawing, SDL would never free its memory.
        SDL_SetRenderTarget(renderer, nullptr);
        SDL_DestroyRenderer(renderer);
    }
    renderer = nullptr;
    frame = nullptr;
}

void makeFrame() {
    if (frame) SDL_DestroyTexture(frame);
    frame = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, frameWidth, frameHeight);
    if (!frame) fail("no frame");
    SDL_SetTextureBlendMode(frame, SDL_BLENDMODE_NONE);
    SDL_SetTextureScaleMode(frame, SDL_ScaleModeLinear);
    SDL_SetRenderTarget(renderer, frame);
    clips.assign(1, Clip{{0, 0, frameWidth, frameHeight}, 0, 0});
}

// Does OpenGL run without a graphics chip? SDL's own drawing is then twice as fast, and starts sooner.
bool isOpenGlEmulated() {
    SDL_RendererInfo info;
    if (SDL_GetRendererInfo(renderer, &info) != 0 || !std::string_view(info.name).starts_with("opengl")) return false;
    using GetString = const char* (*)(unsigned);
    const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    constexpr unsigned rendererName = 0x1F01;
    const char* name = getString ? getString(rendererName) : nullptr;
    if (!name) return false;
    for (const char* known : {"llvmpipe", "softpipe", "swrast", "SwiftShader"})
        if (std::string_view(name).find(known) != std::string_view::npos) return true;
    return false;
}

void makeDevice() {
    dropDevice();
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "nearest");
    renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_TARGETTEXTURE);
    if (renderer && isOpenGlEmulated()) dropDevice();
    if (!renderer) renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
    if (!renderer) fail("no renderer");
    currentDevice++;
    deviceLost = false;
    makeFrame();
}

// While this object lives, SDL applies the clip. Only lines and stretched pictures need that: fill() and draw() cut
// their rectangles themselves.
struct ClippedBySdl {
    ClippedBySdl() {
        const Box& seen = clips.back().seen;
        const SDL_Rect r{seen.x, seen.y, seen.w, seen.h};
        SDL_RenderSetClipRect(renderer, &r);
    }
    ~ClippedBySdl() { SDL_RenderSetClipRect(renderer, nullptr); }
};

void setPen(Argb color) {
    const auto alpha = uint8_t(color >> 24);
    SDL_SetRenderDrawBlendMode(renderer, alpha == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
    SDL_SetRenderDrawColor(renderer, uint8_t(color >> 16), uint8_t(color >> 8), uint8_t(color), alpha);
}

void setTint(SDL_Texture* copy, Argb tint) {
    SDL_SetTextureColorMod(copy, uint8_t(tint >> 16), uint8_t(tint >> 8), uint8_t(tint));
    SDL_SetTextureAlphaMod(copy, uint8_t(tint >> 24));
}

// Returns where a region of a picture lies once the whole picture is turned.
Box turned(const Box& region, int width, int height, int turn) {
    Box r = region;
    if (turn & SWAPPED) {
        std::swap(r.x, r.y);
        std::swap(r.w, r.h);
        std::swap(width, height);
    }
    if (turn & MIRRORED) r.x = width - r.x - r.w;
    if (turn & FLIPPED) r.y = height - r.y - r.h;
    return r;
}

}  // namespace

Box intersect(const Box& a, const Box& b) {
    const int x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.x + a.w, b.x + b.w) - x, std::min(a.y + a.h, b.y + b.h) - y};
}

size_t Texture::roomTaken(Origin origin) { return uploadsOf(origin).bytesTaken; }

std::shared_ptr<Texture> Texture::decode(const void* bytes, size_t size, Origin origin) {
    const std::span file(static_cast<const uint8_t*>(bytes), size);
    const auto sides = origin == BUILT_IN ? png::sizeOf(file) : png::check(file);
    if (!sides) return {};
    auto made = std::make_shared<Texture>(0, 0);
    made->w = sides->w;
    made->h = sides->h;
    made->file.assign(file.begin(), file.end());
    made->origin = origin;
    return made;
}

Texture::Texture(int width, int height, std::vector<Argb> pixels)
    : w(std::max(width, 0)), h(std::max(height, 0)), argb(std::move(pixels)) {
    argb.resize(size_t(w) * size_t(h));
}

Texture::~Texture() { dropCopies(); }

void Texture::dropCopies() {
    for (SDL_Texture*& copy : copies) {
        if (copy && device == currentDevice && renderer) SDL_DestroyTexture(copy);
        copy = nullptr;
    }
    if (bytesTaken == 0) return;
    uploadsOf(origin).pictures.erase(place);
    uploadsOf(origin).bytesTaken -= std::exchange(bytesTaken, 0);
}

std::vector<Argb> Texture::pixels() const { return file.empty() ? argb : png::pixels(file); }

void Texture::write(const Box& area, const Argb* pixels) {
    if (argb.empty() || area.empty() || intersect(area, {0, 0, w, h}) != area) return;
    for (int y = 0; y < area.h; y++)
        std::copy_n(pixels + ptrdiff_t(y) * area.w, area.w, argb.begin() + ptrdiff_t(area.y + y) * w + area.x);
    // The device's plain copy is updated. The turned copies are dropped, and made again when they are drawn.
    SDL_Texture* plain = std::exchange(copies[PLAIN], nullptr);
    dropCopies();
    if (!plain || device != currentDevice) return;
    copies[PLAIN] = plain;
    const SDL_Rect r{area.x, area.y, area.w, area.h};
    SDL_UpdateTexture(plain, &r, pixels, area.w * int(sizeof(Argb)));
    SDL_SetTextureBlendMode(plain, SDL_BLENDMODE_BLEND);
}

SDL_Texture* Texture::deviceCopy(int turn) {
    if (device != currentDevice) {
        dropCopies();
        device = currentDevice;
    }
    Uploads& all = uploadsOf(origin);
    // makeRoom() drops the first pictures of the list. A picture that is drawn moves to the end.
    if (bytesTaken > 0 && lastFrameDrawn != framesBegun) all.pictures.splice(all.pictures.end(), all.pictures, place);
    lastFrameDrawn = framesBegun;
    SDL_Texture*& copy = copies[size_t(turn & 7)];
    if (copy || !renderer || (argb.empty() && file.empty())) return copy;
    if (file.empty()) {
        copy = upload(turn);
        return copy;
    }

    // A built-in picture is shown even if there is no room.
    if (!makeRoom() && origin == OUTSIDE) {
        logUnlessRepeated("a picture is not shown: too many large ones at once");
        return nullptr;
    }
    copy = upload(turn);
    if (!copy) return nullptr;
    if (bytesTaken == 0) place = all.pictures.insert(all.pictures.end(), this);
    bytesTaken += copySize();
    all.bytesTaken += copySize();
    return copy;
}

// Makes room for one more copy by dropping the pictures that were not drawn for longest. Returns false when all that
// are left are in use.
bool Texture::makeRoom() {
    constexpr unsigned framesInUse = 15;  // a picture is in use for half a second after it was drawn
    Uploads& all = uploadsOf(origin);
    while (all.bytesTaken + copySize() > room) {
        if (all.pictures.empty() || framesBegun - all.pictures.front()->lastFrameDrawn <= framesInUse) return false;
        all.pictures.front()->dropCopies();
    }
    return true;
}

SDL_Texture* Texture::upload(int turn) {
    const Box all = turned({0, 0, w, h}, w, h, turn);
    SDL_Texture* copy = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, all.w, all.h);
    if (!copy) {
        logUnlessRepeated(std::string("a picture cannot be uploaded: ") + SDL_GetError());
        return nullptr;
    }
    const std::vector<Argb> plain = pixels();
    if (plain.empty()) {
        SDL_DestroyTexture(copy);
        file.clear();  // it is damaged, and is not tried again
        return nullptr;
    }
    // A turned picture is uploaded in bands, as a turned copy of the whole would take more memory.
    constexpr int band = 64;
    std::vector<Argb> turnedRows(turn == PLAIN ? 0 : size_t(all.w) * size_t(std::min(band, all.h)));
    if (turn == PLAIN) SDL_UpdateTexture(copy, nullptr, plain.data(), w * int(sizeof(Argb)));
    for (int top = 0; turn != PLAIN && top < all.h; top += band) {
        const SDL_Rect rows{0, top, all.w, std::min(band, all.h - top)};
        auto to = turnedRows.begin();
        for (int y = top; y < top + rows.h; y++)
            for (int x = 0; x < all.w; x++) {
                const auto u = size_t(turn & MIRRORED ? all.w - 1 - x : x);
                const auto v = size_t(turn & FLIPPED ? all.h - 1 - y : y);
                *to++ = plain[turn & SWAPPED ? u * size_t(w) + v : v * size_t(w) + u];
            }
        SDL_UpdateTexture(copy, &rows, turnedRows.data(), all.w * int(sizeof(Argb)));
    }
    const bool opaque = std::all_of(plain.begin(), plain.end(), [](Argb p) { return p >> 24 == 255; });
    SDL_SetTextureBlendMode(copy, opaque ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
    return copy;
}

namespace video {

bool findDisplay() {
    if (SDL_WasInit(SDL_INIT_VIDEO)) return true;
    // SDL may try all drivers but those that show nothing. The variable SDL_VIDEODRIVER can still ask for one of these.
    std::string drivers;
    for (int i = 0; i < SDL_GetNumVideoDrivers(); i++) {
        const std::string name = SDL_GetVideoDriver(i);
        const bool showsNothing = name == "offscreen" || name == "dummy" || name == "evdev";
        // Without XDG_RUNTIME_DIR this driver would only write an error to the terminal.
        const bool lacksFolder = name == "wayland" && !SDL_getenv("XDG_RUNTIME_DIR");
        if (!showsNothing && !lacksFolder) drivers += (drivers.empty() ? "" : ",") + name;
    }
    SDL_SetHint(SDL_HINT_VIDEODRIVER, drivers.c_str());
    return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
}

Box framePlaceIn(int width, int height) {
    if (frameWidth < 1) return {};
    const int w = std::min(width, height * frameWidth / frameHeight);
    const int h = std::min(height, width * frameHeight / frameWidth);
    return {(width - w) / 2, (height - h) / 2, w, h};
}

void open(int width, int height, const std::string& title) {
    frameWidth = std::max(width, 1);
    frameHeight = std::max(height, 1);
    if (window) {
        SDL_SetWindowTitle(window, title.c_str());
        SDL_SetWindowSize(window, frameWidth, frameHeight);
        makeFrame();
        return;
    }
    if (!findDisplay()) {
        // Without a display the game draws the same pixels into memory.
        SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
        if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("no video");
    }
    window =
        SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, frameWidth, frameHeight, 0);
    if (!window) fail("no window");
    SDL_AddEventWatch(noteLostDevice, nullptr);
    makeDevice();
}

void close() {
    if (!window) return;
    SDL_DelEventWatch(noteLostDevice, nullptr);
    dropDevice();
    SDL_DestroyWindow(window);
    window = nullptr;
    frameWidth = frameHeight = 0;
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

int width() { return frameWidth; }
int height() { return frameHeight; }

void begin() {
    if (!window) return;
    if (deviceLost) makeDevice();
    framesBegun++;
    closeClips(0);
    shownTexts.clear();
    setPen(0xFF000000);
    SDL_RenderClear(renderer);
}

void present() {
    if (!window) return;
    SDL_SetRenderTarget(renderer, nullptr);
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer, &width, &height);
    const Box place = framePlaceIn(width, height);
    if (place.w < width || place.h < height) {
        setPen(0xFF000000);
        SDL_RenderClear(renderer);
    }
    const SDL_Rect target{place.x, place.y, place.w, place.h};
    SDL_RenderCopy(renderer, frame, nullptr, &target);
    SDL_RenderPresent(renderer);
    SDL_SetRenderTarget(renderer, frame);
}

std::vector<Argb> pixels() {
    std::vector<Argb> read(size_t(frameWidth) * size_t(frameHeight));
    if (renderer && SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, read.data(),
                                         frameWidth * int(sizeof(Argb))) != 0)
        fail("the frame cannot be read");
    return read;
}

void screenshot(const std::string& path) {
    auto read = pixels();
    SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormatFrom(read.data(), frameWidth, frameHeight, 32,
                                                              frameWidth * int(sizeof(Argb)), SDL_PIXELFORMAT_ARGB8888);
    const bool saved = picture && IMG_SavePNG(picture, path.c_str()) == 0;
    SDL_FreeSurface(picture);
    if (!saved) fail("the screenshot cannot be saved");
}

void keepTexts(bool keep) { keepingTexts = keep; }

const std::vector<ShownText>& texts() { return shownTexts; }

void noteText(std::string_view text, const Box& area) {
    if (!keepingTexts) return;
    const Clip& clip = clips.back();
    const Box seen = intersect(clip.seen, {clip.x + area.x, clip.y + area.y, area.w, area.h});
    if (!seen.empty()) shownTexts.push_back({std::string(text), seen, seen.w < area.w});
}

void beginClip(const Box& area) {
    const Clip& outer = clips.back();
    const Box moved{outer.x + area.x, outer.y + area.y, area.w, area.h};
    clips.push_back({intersect(outer.seen, moved), moved.x, moved.y});
}

void endClip() {
    if (clips.size() > 1) clips.pop_back();
}

int clipDepth() { return int(clips.size()) - 1; }

void closeClips(int depth) {
    while (clipDepth() > std::max(depth, 0)) clips.pop_back();
}

void fill(const Box& area, Argb color) {
    const Clip& clip = clips.back();
    const Box seen = intersect(clip.seen, {clip.x + area.x, clip.y + area.y, area.w, area.h});
    if (seen.empty() || !renderer) return;
    setPen(color);
    const SDL_Rect r{seen.x, seen.y, seen.w, seen.h};
    SDL_RenderFillRect(renderer, &r);
}

void line(int x1, int y1, int x2, int y2, Argb color) {
    const Clip& clip = clips.back();
    if (clip.seen.empty() || !renderer) return;
    const ClippedBySdl clipped;
    setPen(color);
    SDL_RenderDrawLine(renderer, clip.x + x1, clip.y + y1, clip.x + x2, clip.y + y2);
}

void draw(Texture& picture, const Box& region, int x, int y, int turn, Argb tint) {
    const Clip& clip = clips.back();
    // A region may reach beyond its picture. That part is not drawn, and the rest stays in its place.
    const Box whole = turned({0, 0, picture.width(), picture.height()}, picture.width(), picture.height(), turn);
    const Box from = turned(region, picture.width(), picture.height(), turn);
    const int dx = clip.x + x - from.x, dy = clip.y + y - from.y;  // from the turned picture to the frame
    Box seen = intersect(intersect(from, whole), {clip.seen.x - dx, clip.seen.y - dy, clip.seen.w, clip.seen.h});
    if (seen.empty()) return;
    SDL_Texture* copy = picture.deviceCopy(turn);
    if (!copy) return;
    if (tint != WHITE) setTint(copy, tint);
    const SDL_Rect source{seen.x, seen.y, seen.w, seen.h};
    const SDL_Rect target{seen.x + dx, seen.y + dy, seen.w, seen.h};
    SDL_RenderCopy(renderer, copy, &source, &target);
    if (tint != WHITE) setTint(copy, WHITE);
}

void stretch(Texture& picture, const Box& region, float x, float y, float w, float h, bool mirrored, float degrees) {
    const Clip& clip = clips.back();
    const Box all{0, 0, picture.width(), picture.height()};
    const Box inPicture = intersect(region, all);
    if (inPicture.empty() || clip.seen.empty() || !(w > 0) || !(h > 0)) return;
    const int turn = mirrored ? MIRRORED : PLAIN;
    SDL_Texture* copy = picture.deviceCopy(turn);
    if (!copy) return;
    const Box from = turned(inPicture, all.w, all.h, turn);
    const SDL_Rect source{from.x, from.y, from.w, from.h};
    const SDL_FRect target{float(clip.x) + x, float(clip.y) + y, w, h};
    const ClippedBySdl clipped;
    // A picture that is made smaller is smoothed, as it would lose whole rows of pixels otherwise.
    SDL_SetTextureScaleMode(copy, w < float(region.w) ? SDL_ScaleModeLinear : SDL_ScaleModeNearest);
    if (degrees == 0)
        SDL_RenderCopyF(renderer, copy, &source, &target);
    else
        SDL_RenderCopyExF(renderer, copy, &source, &target, degrees, nullptr, SDL_FLIP_NONE);
}

}  // namespace video

}  // namespace engine
