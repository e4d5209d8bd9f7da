#include <dlfcn.h>
#include <SDL.h>

#include "engine/Video.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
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
const auto bareCopy = reinterpret_cast<CopyCall>(dlsym(RTLD_NEXT, "SDL_RenderCopy"));

Ref<mImage> sprite(int w, int h, unsigned seed) {
    std::vector<engine::Argb> pixels(size_t(w) * size_t(h));
    for (int i = 0; i < w * h; i++) {
        const int x = 2 * (i % w) - w, y = 2 * (i / w) - h;
        const bool inside = x * x * h * h + y * y * w * w < w * w * h * h;
        pixels[size_t(i)] = inside ? 0xFF000000 | (seed * 2654435761U + unsigned(i) * 977) >> 8 : 0;
    }
    return make<mImage>(make<Image>(std::make_shared<engine::Texture>(w, h, std::move(pixels))));
}

}  // namespace

extern "C" int SDL_RenderCopy(SDL_Renderer* renderer, SDL_Texture* texture, const SDL_Rect* from, const SDL_Rect* to) {
    if (catching && from && to) {
        Copy c{renderer, texture, *from, *to, 0, 0, 0};
        SDL_GetTextureColorMod(texture, &c.r, &c.g, &c.b);
        caught.push_back(c);
    }
    return bareCopy(renderer, texture, from, to);
}

bool drawing() {
    constexpr int w = 480, h = 270, zoom = 2;
    mGraphics::zoomLevel = zoom;
    engine::video::open(w * zoom, h * zoom, "bench");
    mFont::loadmFont();
    std::vector<Ref<mImage>> sprites;
    for (int i = 0; i < 40; i++)
        sprites.push_back(sprite(zoom * (12 + i % 7 * 4), zoom * (12 + i % 5 * 6), unsigned(i)));

    const auto g = make<mGraphics>();
    const auto scene = [&] {
        engine::video::begin();
        g->reset();
        for (int i = 0; i < 2000; i++) {
            if (i % 100 == 0) g->setClip(i % 300, i % 90, 240, 180);
            const auto& img = sprites[size_t(i) % sprites.size()];
            g->drawRegion(img, 0, 0, img->w, img->h, i / 7 % 8, float(i * 37 % w), float(i * 53 % h), i % 2 ? 3 : 33);
        }
        g->setClip(0, 0, w, h);
        const Ref<mFont> fonts[] = {mFont::sans_7_white, mFont::sans_7b_yellow, mFont::sans_7_green, mFont::gI};
        for (int i = 0; i < 200; i++)
            fonts[i % 4]->drawString(*g, "Thuyền trưởng tìm kho báu 1234", i * 29 % w, i * 11 % h, i % 3);
        engine::video::present();
    };
    catching = true;
    scene();
    catching = false;
    const auto bare = [&] {
        engine::video::begin();
        for (const Copy& c : caught) {
            SDL_SetTextureColorMod(c.texture, c.r, c.g, c.b);
            bareCopy(c.renderer, c.texture, &c.from, &c.to);
        }
        engine::video::present();
    };
    const bool good = ratio("2000 sprites and 200 lines of text / the same copies bare", 1.5, scene, bare);
    engine::video::close();
    return good;
}
