/*
 * Draws rectangles, lines, pictures and texts through engine::video, converting logical to device
 * pixels. Functions that reach the engine add the current translation, then hold a Clip while they
 * draw and subtract its corner from their positions. Rectangle outlines, straight lines and the
 * map's shading all go through fillRect(), and whole pictures through drawRegion(). Texts pass
 * through mFont, which comes back here with a type face and a colour of its own.
 */
#include "platform/mGraphics.h"

#include <algorithm>
#include <cmath>

#include "engine/Video.h"
#include "map/LoadMap.h"
#include "platform/mFont.h"
#include "platform/mImage.h"
#include "ui/GameCanvas.h"

namespace {

// Cuts off fractions and limits the result, so an opacity of 0.5 gives 127 and setColor()'s 255
// gives 255, not 65025.
uint32_t byteOf(float share, float scale) { return uint32_t(std::clamp(int(share * scale), 0, 255)); }

// Null if the picture or its image is missing; the drawing functions then draw nothing.
engine::Texture* textureOf(const Ref<mImage>& img) { return img && img->image ? img->image->texture.get() : nullptr; }

// Builds the transforms from three flags. Mirroring and a half turn together amount to FLIPPED
// alone, for example. The quarter turns all contain SWAPPED, by which drawRegion() knows that
// width and height change places. Unknown numbers leave the picture as it is.
int turnOf(int transform) {
    using namespace engine;
    switch (transform) {
        case mGraphics::TRANS_MIRROR_ROT180:
            return FLIPPED;
        case mGraphics::TRANS_MIRROR:
            return MIRRORED;
        case mGraphics::TRANS_ROT180:
            return MIRRORED | FLIPPED;
        case mGraphics::TRANS_MIRROR_ROT270:
            return SWAPPED;
        case mGraphics::TRANS_ROT90:
            return SWAPPED | MIRRORED;
        case mGraphics::TRANS_ROT270:
            return SWAPPED | FLIPPED;
        case mGraphics::TRANS_MIRROR_ROT90:
        case 8:
            return SWAPPED | MIRRORED | FLIPPED;
        default:
            return PLAIN;
    }
}

// Halves go up below zero too, so that steps stay even: 2.5 gives 3 and -2.5 gives -2, where
// std::round would give -3.
int wholePixel(float x) { return int(std::floor(x + 0.5F)); }

}  // namespace

// Applies the clip during one drawing call, whose positions are then relative to the clip's corner.
struct mGraphics::Clip {
    // Without a clip, `x` and `y` stay 0, so callers can subtract them in either case. The object
    // has to be a named local that lives until the drawing is done, since its destructor ends the
    // clip.
    explicit Clip(const mGraphics& g) : on(g.isClip) {
        if (!on) return;
        x = g.clipX + (g.isTranslate ? g.clipTX : 0);
        y = g.clipY + (g.isTranslate ? g.clipTY : 0);
        engine::video::beginClip({x, y, g.clipW, g.clipH});
    }
    ~Clip() {
        if (on) engine::video::endClip();
    }
    // Kept from the start, so that each beginClip() gets exactly one endClip().
    const bool on;
    int x = 0, y = 0;
};

void mGraphics::setColor(int rgb) {
    r = float(rgb >> 16 & 255) / 256;
    g = float(rgb >> 8 & 255) / 256;
    b = float(rgb & 255) / 256;
    a = 255;
}

void mGraphics::setHalfTransparentColor(int color) {
    setColor(color);
    a = 0.5F;
}

// The factor 256 undoes setColor()'s division exactly: 200 / 256 * 256 is 200 again, whereas 255
// would give 199.
uint32_t mGraphics::argb() const {
    return byteOf(a, 255) << 24 | byteOf(r, 256) << 16 | byteOf(g, 256) << 8 | byteOf(b, 256);
}

int mGraphics::getIntByColor(const Color& c) {
    return (int(c.r * 255) & 255) << 16 | (int(c.g * 255) & 255) << 8 | (int(c.b * 255) & 255);
}

void mGraphics::setClip(int x, int y, int w, int h) {
    clipX = zoomLevel * x;
    clipY = zoomLevel * y;
    clipW = zoomLevel * w;
    clipH = zoomLevel * h;
    clipTX = translateX;
    clipTY = translateY;
    isClip = true;
}

// Works with absolute device pixels, translation included, which is why the saved translation
// becomes 0. A clip from 0 to 100 and a rectangle from 80 to 130 leave 80 to 100. If they don't
// meet, the size becomes 0 instead of negative. Without an earlier clip the rectangle itself
// becomes the clip.
void mGraphics::clipRect(int x, int y, int w, int h) {
    int left = deviceX(x), top = deviceY(y), right = deviceX(x + w), bottom = deviceY(y + h);
    if (isClip) {
        const int clipLeft = clipX + (isTranslate ? clipTX : 0), clipTop = clipY + (isTranslate ? clipTY : 0);
        left = std::max(left, clipLeft);
        top = std::max(top, clipTop);
        right = std::min(right, clipLeft + clipW);
        bottom = std::min(bottom, clipTop + clipH);
    }
    clipX = left;
    clipY = top;
    clipW = std::max(right - left, 0);
    clipH = std::max(bottom - top, 0);
    clipTX = clipTY = 0;
    isClip = true;
}

void mGraphics::translate(int tx, int ty) {
    translateX += zoomLevel * tx;
    translateY += zoomLevel * ty;
    isTranslate = translateX != 0 || translateY != 0;
}

int mGraphics::getTranslateX() const { return translateX / zoomLevel; }
int mGraphics::getTranslateY() const { return translateY / zoomLevel + addYWhenOpenKeyBoard; }

void mGraphics::reset() {
    translateX = translateY = 0;
    isClip = isTranslate = false;
}

void mGraphics::fillRect(int x, int y, int w, int h) {
    if (w <= 0 || h <= 0) return;
    const Clip clip(*this);
    engine::video::fill({deviceX(x) - clip.x, deviceY(y) - clip.y, zoomLevel * w, zoomLevel * h}, argb());
}

void mGraphics::drawRect(int x, int y, int w, int h) {
    fillRect(x, y, w, 1);
    fillRect(x, y, 1, h);
    // The extra pixel here and in the last line closes the bottom right corner.
    fillRect(x + w, y, 1, h + 1);
    fillRect(x, y + h, w + 1, 1);
}

void mGraphics::drawLine(int x1, int y1, int x2, int y2) {
    if (y1 == y2) return fillRect(std::min(x1, x2), y1, std::abs(x2 - x1), 1);
    if (x1 == x2) return fillRect(x1, std::min(y1, y2), 1, std::abs(y2 - y1));
    // A slanted line is made of several thin ones side by side, so that it looks as thick as an upright one.
    const int w = std::abs(x2 - x1), h = std::abs(y2 - y1), isSteep = h > w;
    // At zoom level 4, a line at 45 degrees needs 4 * 1.41, rounded to 6 thin lines. They are
    // shifted by -1 to 4 pixels, so the extra two are shared between both sides. Steep lines are
    // shifted sideways, others up and down.
    const int thinLines = wholePixel(float(zoomLevel) * std::hypot(float(w), float(h)) / float(std::max(w, h)));
    const Clip clip(*this);
    for (int i = 0; i < thinLines; i++) {
        const int aside = i - (thinLines - zoomLevel) / 2, dx = isSteep * aside - clip.x,
                  dy = !isSteep * aside - clip.y;
        // Slanted lines are opaque whatever the current opacity is.
        engine::video::line(deviceX(x1) + dx, deviceY(y1) + dy, deviceX(x2) + dx, deviceY(y2) + dy,
                            argb() | 0xFF000000);
    }
}

void mGraphics::drawRecAlpa(int x, int y, int w, int h, int color) {
    setHalfTransparentColor(color);
    fillRect(x, y, w, h);
}

// Needs a loaded map. The strips must not overlap, or the half transparent colour would be laid on
// twice. For a map of 480 by 240 and a rectangle of 80 by 40 at (100, 50) they measure 480 by 50,
// 100 by 190, 380 by 150 and 300 by 40. The last call covers 100 pixels above the map.
void mGraphics::fillRecAlpla(int x, int y, int w, int h, int color) {
    constexpr int tile = 24;
    const int mapW = GameCanvas::loadmap->mapW * tile, mapH = GameCanvas::loadmap->mapH * tile;
    setHalfTransparentColor(color);
    fillRect(0, 0, mapW, y);
    fillRect(0, y, x, mapH - y);
    fillRect(x, y + h, mapW - x, mapH - y - h);
    fillRect(x + w, y, mapW - x - w, h);
    fillRect(0, -100, mapW, 100);
}

void mGraphics::drawImage(const Ref<mImage>& img, int x, int y, int anchor) {
    // Has to come before the size is read from `img->image`.
    if (!textureOf(img)) return;
    drawRegion(img, 0, 0, mImage::getImageWidth(img->image), mImage::getImageHeight(img->image), TRANS_NONE, float(x),
               float(y), anchor);
}

// The anchor applies to the size after turning. A region of 10 by 20 at zoom level 2, turned by 90
// degrees, is shown 40 wide and 20 high, so BOTTOM | HCENTER moves it 20 device pixels left and 20
// up.
void mGraphics::drawRegion(const Ref<mImage>& img, int x0, int y0, int w, int h, int transform, float x, float y,
                           int anchor) {
    engine::Texture* texture = textureOf(img);
    if (!texture || w <= 0 || h <= 0) return;
    if (onCutOutside && (x0 < 0 || y0 < 0 || x0 + w > img->w || y0 + h > img->h)) onCutOutside(img, x0, y0, w, h);
    const engine::Box region{zoomLevel * x0, zoomLevel * y0, zoomLevel * w, zoomLevel * h};
    const int turn = turnOf(transform);
    int shownW = region.w, shownH = region.h;
    if (turn & engine::SWAPPED) std::swap(shownW, shownH);

    int left = wholePixel(x * float(zoomLevel)) + deviceX(0);
    int top = wholePixel(y * float(zoomLevel)) + deviceY(0);
    // Only the sums in these two switches are anchors. Any other number, even HCENTER alone, means the top left corner.
    switch (anchor) {
        case VCENTER | HCENTER:
        case TOP | HCENTER:
        case BOTTOM | HCENTER:
            left -= shownW / 2;
            break;
        case VCENTER | RIGHT:
        case TOP | RIGHT:
        case BOTTOM | RIGHT:
            left -= shownW;
            break;
        default:
            break;
    }
    switch (anchor) {
        case VCENTER | HCENTER:
        case VCENTER | LEFT:
        case VCENTER | RIGHT:
            top -= shownH / 2;
            break;
        case BOTTOM | HCENTER:
        case BOTTOM | LEFT:
        case BOTTOM | RIGHT:
            top -= shownH;
            break;
        default:
            break;
    }
    const Clip clip(*this);
    engine::video::draw(*texture, region, left - clip.x, top - clip.y, turn);
}

// Keeps fractions of device pixels, unlike drawRegion(). The anchor uses the scaled but unturned
// size: a width of 10 at zoom level 2 and scale 1.5 is 30, so centring moves it 15 left.
void mGraphics::drawRegionRot(const Ref<mImage>& img, int x0, int y0, int w, int h, float x, float y, bool flipX,
                              float rotateDeg, int anchor, float scaleW, float scaleH) {
    engine::Texture* texture = textureOf(img);
    if (!texture) return;
    const auto zoom = float(zoomLevel);
    const float shownW = zoom * float(w) * scaleW, shownH = zoom * float(h) * scaleH;
    float left = zoom * x + float(deviceX(0)), top = zoom * y + float(deviceY(0));
    if (anchor == (VCENTER | HCENTER) || anchor == (BOTTOM | HCENTER)) left -= shownW / 2;
    if (anchor == (TOP | RIGHT) || anchor == (BOTTOM | RIGHT)) left -= shownW;
    if (anchor == (VCENTER | HCENTER)) top -= shownH / 2;
    if (anchor == (BOTTOM | HCENTER) || anchor == (BOTTOM | RIGHT)) top -= shownH;
    const Clip clip(*this);
    engine::video::stretch(*texture, {zoomLevel * x0, zoomLevel * y0, zoomLevel * w, zoomLevel * h},
                           left - float(clip.x), top - float(clip.y), shownW, shownH, flipX, rotateDeg);
}

void mGraphics::drawString(std::string_view s, int x, int y, int anchor) {
    // Needs mFont::loadmFont() to have run.
    mFont::sans_7_white->drawString(*this, s, x, y - 8, anchor);
}

void mGraphics::drawString(engine::Font& font, std::string_view s, int x, int y, int align, const Color& color) {
    const Clip clip(*this);
    // Uses the given colour and leaves the current one alone. With 255.99, a part written as 235 /
    // 255 comes to 235.9 and is cut to 235.
    const uint32_t argb = byteOf(color.a, 255) << 24 | byteOf(color.r, 255.99F) << 16 | byteOf(color.g, 255.99F) << 8 |
                          byteOf(color.b, 255.99F);
    font.draw(s, deviceX(x) - clip.x, deviceY(y) - clip.y, argb, align);
}
