/*
 * Times the painting of 2,000 sprites and 200 lines of text against the SDL calls that they lead
 * to. The sprites are generated here, and the scene is computed from loop counters alone, so every
 * frame asks for the same painting. The window is opened first, since the fonts, the sprites and
 * the comparison come after it, and is closed at the end.
 */
#include "baresdl.h"
#include "engine/Video.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"

namespace {

// Returns a picture of an ellipse on a transparent ground, in many colours.
Ref<mImage> sprite(int w, int h, unsigned seed) {
    std::vector<engine::Argb> pixels(size_t(w) * size_t(h));
    for (int i = 0; i < w * h; i++) {
        const int x = 2 * (i % w) - w, y = 2 * (i / w) - h;
        // This is (x/w)² + (y/h)² < 1, multiplied out to stay in integers. x and y are twice the
        // distance from the middle. The largest sprite here is 72 x 72, and 72 to the fourth is
        // about 27 million, which fits an int.
        const bool inside = x * x * h * h + y * y * w * w < w * w * h * h;
        // The shift by 8 leaves 24 bits of colour, so the alpha stays 0xFF.
        pixels[size_t(i)] = inside ? 0xFF000000 | (seed * 2654435761U + unsigned(i) * 977) >> 8 : 0;
    }
    return make<mImage>(make<Image>(std::make_shared<engine::Texture>(w, h, std::move(pixels))));
}

}  // namespace

bool measureDrawing() {
    constexpr int w = 480, h = 270, zoom = 2;
    mGraphics::zoomLevel = zoom;
    engine::video::open(w * zoom, h * zoom, "bench");
    mFont::loadmFont();
    std::vector<Ref<mImage>> sprites;
    for (int i = 0; i < 40; i++)
        sprites.push_back(sprite(zoom * (12 + i % 7 * 4), zoom * (12 + i % 5 * 6), unsigned(i)));

    const auto g = make<mGraphics>();
    const auto scene = [&] {
        g->reset();
        for (int i = 0; i < 2000; i++) {
            if (i % 100 == 0) g->setClip(i % 300, i % 90, 240, 180);
            const auto& img = sprites[size_t(i) % sprites.size()];
            // Anchor 3 is the picture's middle, 33 the middle of its lower edge.
            g->drawRegion(img, 0, 0, img->w, img->h, i / 7 % 8, float(i * 37 % w), float(i * 53 % h), i % 2 ? 3 : 33);
        }
        // The last sprites' clip would otherwise cut off part of the text.
        g->setClip(0, 0, w, h);
        const Ref<mFont> fonts[] = {mFont::sans_7_white, mFont::sans_7b_yellow, mFont::sans_7_green, mFont::gI};
        for (int i = 0; i < 200; i++)
            fonts[i % 4]->drawString(*g, "Thuyền trưởng tìm kho báu 1234", i * 29 % w, i * 11 % h, i % 3);
    };
    const bool good =
        compareWithBareSdl("2000 sprites and 200 lines of text / the same calls to SDL alone", 1.5, scene);
    engine::video::close();
    return good;
}
