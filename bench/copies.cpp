/*
 * Times a scene against the same texture copies made without the game. SDL_RenderCopy here stands
 * before SDL's own and, while `catching` is set, stores copies with their colour before passing
 * them on. againstBareCopies() paints the scene once uncaught and once caught, and then has
 * ratio() time it against replaying the list.
 */
#include "copies.h"

#include <dlfcn.h>
#include <SDL.h>

#include <cstdint>
#include <vector>

#include "engine/Video.h"
#include "ratio.h"

namespace {

// The copies that a scene makes, caught on their way to SDL, to be made again without the game.
struct Copy {
    SDL_Renderer* renderer;
    SDL_Texture* texture;
    SDL_Rect from, to;
    uint8_t r, g, b;
};
std::vector<Copy> caught;
bool catching = false;

using CopyCall = int (*)(SDL_Renderer*, SDL_Texture*, const SDL_Rect*, const SDL_Rect*);
// RTLD_NEXT looks behind this program for SDL's function. Calling it by name would end in the
// replacement below, which would call itself.
const auto bareCopy = reinterpret_cast<CopyCall>(dlsym(RTLD_NEXT, "SDL_RenderCopy"));

}  // namespace

extern "C" int SDL_RenderCopy(SDL_Renderer* renderer, SDL_Texture* texture, const SDL_Rect* from, const SDL_Rect* to) {
    if (catching && from && to) {
        Copy c{renderer, texture, *from, *to, 0, 0, 0};
        SDL_GetTextureColorMod(texture, &c.r, &c.g, &c.b);
        caught.push_back(c);
    }
    return bareCopy(renderer, texture, from, to);
}

bool againstBareCopies(const char* name, double most, const std::function<void()>& scene) {
    const auto frame = [&] {
        engine::video::begin();
        scene();
        engine::video::present();
    };
    frame();  // pictures are uploaded
    caught.clear();
    catching = true;
    frame();
    // Catching must end before the timing, or the list would grow with every frame measured.
    catching = false;
    const auto bare = [] {
        engine::video::begin();
        for (const Copy& c : caught) {
            SDL_SetTextureColorMod(c.texture, c.r, c.g, c.b);
            bareCopy(c.renderer, c.texture, &c.from, &c.to);
        }
        engine::video::present();
    };
    return ratio(name, most, frame, bare);
}
