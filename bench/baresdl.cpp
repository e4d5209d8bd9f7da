#include "baresdl.h"

#include <dlfcn.h>
#include <SDL.h>

#include <cstdint>
#include <vector>

#include "engine/Video.h"
#include "ratio.h"

namespace {

// A call to SDL that a scene has made, recorded so that it can be repeated without the game. A filled rectangle is
// stored in `from` and again in `to`. A line has an empty `from`, and its `to` holds x1, y1, x2 and y2.
struct SdlCall {
    SDL_Renderer* renderer;
    SDL_Texture* texture;  // null for a rectangle or a line
    SDL_Rect from, to;
    uint8_t r = 0, g = 0, b = 0, a = 0;
    SDL_BlendMode blend = SDL_BLENDMODE_NONE;
};
std::vector<SdlCall> recorded;
bool isRecording = false;

// SDL's own functions. The game calls those of the same names below instead, which also record the calls.
using CopyCall = int (*)(SDL_Renderer*, SDL_Texture*, const SDL_Rect*, const SDL_Rect*);
const auto bareCopy = reinterpret_cast<CopyCall>(dlsym(RTLD_NEXT, "SDL_RenderCopy"));
using FillCall = int (*)(SDL_Renderer*, const SDL_Rect*);
const auto bareFill = reinterpret_cast<FillCall>(dlsym(RTLD_NEXT, "SDL_RenderFillRect"));
using LineCall = int (*)(SDL_Renderer*, int, int, int, int);
const auto bareLine = reinterpret_cast<LineCall>(dlsym(RTLD_NEXT, "SDL_RenderDrawLine"));

void recordShape(SDL_Renderer* renderer, const SDL_Rect& from, const SDL_Rect& to) {
    if (!isRecording) return;
    SdlCall c{renderer, nullptr, from, to};
    SDL_GetRenderDrawBlendMode(renderer, &c.blend);
    SDL_GetRenderDrawColor(renderer, &c.r, &c.g, &c.b, &c.a);
    recorded.push_back(c);
}

void repeatCall(const SdlCall& c) {
    if (c.texture) {
        SDL_SetTextureColorMod(c.texture, c.r, c.g, c.b);
        SDL_SetTextureAlphaMod(c.texture, c.a);
        bareCopy(c.renderer, c.texture, &c.from, &c.to);
        return;
    }
    SDL_SetRenderDrawBlendMode(c.renderer, c.blend);
    SDL_SetRenderDrawColor(c.renderer, c.r, c.g, c.b, c.a);
    const bool isRectangle = c.from.w;
    isRectangle ? bareFill(c.renderer, &c.to) : bareLine(c.renderer, c.to.x, c.to.y, c.to.w, c.to.h);
}

}  // namespace

extern "C" int SDL_RenderCopy(SDL_Renderer* renderer, SDL_Texture* texture, const SDL_Rect* from, const SDL_Rect* to) {
    if (isRecording && from && to) {
        SdlCall c{renderer, texture, *from, *to};
        SDL_GetTextureAlphaMod(texture, &c.a);
        SDL_GetTextureColorMod(texture, &c.r, &c.g, &c.b);
        recorded.push_back(c);
    }
    return bareCopy(renderer, texture, from, to);
}

extern "C" int SDL_RenderFillRect(SDL_Renderer* renderer, const SDL_Rect* area) {
    if (area) recordShape(renderer, *area, *area);
    return bareFill(renderer, area);
}

extern "C" int SDL_RenderDrawLine(SDL_Renderer* renderer, int x1, int y1, int x2, int y2) {
    recordShape(renderer, {}, {x1, y1, x2, y2});
    return bareLine(renderer, x1, y1, x2, y2);
}

bool compareWithBareSdl(const char* name, double most, const std::function<void()>& scene) {
    const auto frame = [&] {
        engine::video::begin();
        scene();
        engine::video::present();
    };
    frame();  // uploads the pictures
    recorded.clear();
    isRecording = true;
    frame();
    isRecording = false;
    const auto bare = [] {
        engine::video::begin();
        for (const SdlCall& c : recorded) repeatCall(c);
        engine::video::present();
    };
    return ratio(name, most, frame, bare);
}
